#include "AimHint.h"
#include "RodeZererPlayerContext.h"
#include <engine/core/Scenes.h>
#include <game/frame/trials/Autopilot.h>

namespace RadazTrovapark::RodeZerer
{

namespace
{

constexpr float TooLate = 0.05f;  // seconds: then it waits until the hand comes round again
constexpr int StandsStill = 3;    // frames: the hand waits for it

// Grabs whatever the ring closes round.
class PegGrabber : public Autopilot
{
	void Play() override
	{
		if (!m_Aim) m_Aim = Scenes::FindOne<AimHint>();
		if (!m_Player) m_Player = Scenes::FindOne<RodeZererPlayerContext>();
		const auto degrees = m_Aim->DegreesToNext();
		const float early = degrees ? *degrees / m_Player->RotationSpeed() - Ahead() : 1;
		m_FramesAlike = degrees && degrees == std::exchange(m_LastDegrees, degrees) ? m_FramesAlike + 1 : 0;
		if ((early < 0 && early > -TooLate) || m_FramesAlike >= StandsStill) Tap();
	}

	Ref<AimHint> m_Aim;
	Ref<RodeZererPlayerContext> m_Player;
	std::optional<float> m_LastDegrees;
	int m_FramesAlike = 0;
};

const AutopilotFor<PegGrabber> s_Climber("RODE_ZERER");

}

}
