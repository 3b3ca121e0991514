#include "AimHint.h"
#include <engine/core/Scenes.h>
#include <game/frame/trials/Autopilot.h>

namespace RadazTrovapark::RodeZerer
{

namespace
{

constexpr float Speed = 150;      // degrees a second
constexpr float TooLate = 0.05f; // seconds: then it waits until the hand comes round again

// Grabs whatever the ring closes round.
class PegGrabber : public Autopilot
{
	void Play() override
	{
		if (!m_Aim) m_Aim = Scenes::FindOne<AimHint>();
		const auto degrees = m_Aim->DegreesToNext();
		const float early = degrees ? *degrees / Speed - Ahead() : 1;
		if (early < 0 && early > -TooLate) Tap();
	}

	Ref<AimHint> m_Aim;
};

const AutopilotFor<PegGrabber> s_Climber("RODE_ZERER");

}

}
