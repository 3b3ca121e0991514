/*
 * Plays the marble game without a hand: it swipes for the velocity that the marble still lacks on
 * its way to the rival, or to the middle when it is near the edge.
 */
#include "ZeziDadediGameController.h"
#include <engine/core/Numbers.h>
#include <engine/core/Scenes.h>
#include <game/frame/trials/Autopilot.h>

namespace RadazTrovapark::ZeziDadedi
{

namespace
{

constexpr float ChargeSpeed = 2.4f;
constexpr float SafeEdge = 0.45f;  // from the middle of the disc: farther out he turns back
constexpr float WorstAim = 70;     // degrees
constexpr float StrokeForSpeed = 0.18f; // widths of the picture

class Pusher : public Autopilot
{
protected:
	void OnWake() override { m_Game = Scenes::FindOne<ZeziDadediGameController>(); }

	void Play() override
	{
		if (!m_Game->Opponent() || !m_Game->Player().IsAlive()) return;
		const glm::vec3 speed = m_Game->Player().Velocity(), marble = m_Game->Player().Owner().Position();
		const glm::vec3 fromCenter = marble - m_Game->CurrentArena().CameraCenterPoint().Position(), toRival = m_Game->Opponent()->Owner().Position() - marble;
		// Both have to hold: far out, but with the rival toward the middle, charging him leads
		// back anyway.
		const bool isTooFarOut = glm::length(fromCenter) > SafeEdge && glm::dot(fromCenter, toRival) > 0;
		// Already rolling at 1 straight toward the rival, with no mistake, it swipes for the
		// missing 1.4.
		const glm::vec3 missing = RotationFromAngles({0, Mistake() * WorstAim, 0}) * Normalized(isTooFarOut ? -fromCenter : toRival) * ChargeSpeed - speed;
		Swipe(Widths(glm::vec2(missing.x, missing.z) * StrokeForSpeed));
	}

private:
	Ref<ZeziDadediGameController> m_Game;
};

const AutopilotFor<Pusher> s_Pusher("ZEZI_DADEDI");

}

}
