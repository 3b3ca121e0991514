#include "DovozOdevoBee.h"
#include "ZovIrorConfig.h"
#include <engine/core/Scenes.h>
#include <engine/drawing/Camera.h>
#include <engine/physics3d/Physics3D.h>
#include <game/frame/trials/Autopilot.h>

namespace RadazTrovapark::DovozOdevo
{

namespace
{

constexpr float Still = 0.1f; // units a second: she lies
constexpr float Ball = 0.13f;
constexpr float Turn = 0.22f; // widths of the picture: the next side of the tower

// Lets the bee come to rest, turns the tower until she can be seen, and bursts what is seen below her. Without skill it taps
// somewhere on the tower, whatever she does.
class Breaker : public Autopilot
{
protected:
	void OnWake() override { m_Bee = &Scenes::FindOne<DovozOdevoBee>()->Need<Body3D>(); }

	void Play() override
	{
		if (glm::length(m_Bee->Velocity()) > Still && m_Random.Value() < skill) return;
		const glm::vec3 bee = m_Bee->Owner().Position(), below = bee - glm::vec3(0, Ball + HEX_HEIGHT / 2, 0);
		if (IsHidden(bee) && m_Random.Value() < skill) Swipe({Turn, 0});
		else Tap(SeenAt(below) + Widths({Mistake() * 0.2f, Mistake() * 0.4f}));
	}

private:
	static bool IsHidden(glm::vec3 place)
	{
		const Camera* camera = Camera::ThatShows(Layers::Default); // none behind the curtain
		return camera && !Physics3D::LineCast(camera->Owner().Position(), place, {.layers = Layers::Mask({"PS_Cube"}), .most = 1}).empty();
	}

	Ref<Body3D> m_Bee;
};

const AutopilotFor<Breaker> s_Breaker("DOVOZ_ODEVO");

}

}
