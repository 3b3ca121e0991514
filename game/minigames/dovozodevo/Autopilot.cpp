#include "DovozOdevoBee.h"
#include "ZovIrorConfig.h"
#include <engine/core/Scenes.h>
#include <game/frame/trials/Autopilot.h>

namespace RadazTrovapark::DovozOdevo
{

namespace
{

constexpr float Still = 0.1f;  // units a second: she lies
constexpr float Ball = 0.13f;

// Lets her come to rest, then bursts what she lies on. Without skill it taps somewhere on the tower, whatever she does.
class Breaker : public Autopilot
{
protected:
	void OnWake() override { m_Bee = &Scenes::FindOne<DovozOdevoBee>()->Need<Body3D>(); }

	void Play() override
	{
		if (glm::length(m_Bee->Velocity()) > Still && m_Random.Value() < skill) return;
		const glm::vec3 below = m_Bee->Owner().Position() - glm::vec3(0, Ball + HEX_HEIGHT / 2, 0);
		Tap(SeenAt(below) + Widths({Mistake() * 0.2f, Mistake() * 0.4f}));
	}

private:
	Ref<Body3D> m_Bee;
};

const AutopilotFor<Breaker> s_Breaker("DOVOZ_ODEVO");

}

}
