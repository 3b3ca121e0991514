#include "AimHint.h"
#include <engine/core/Scenes.h>
#include <game/frame/trials/Autopilot.h>

namespace RadazTrovapark::RodeZerer
{

namespace
{

constexpr float Speed = 150; // degrees a second

// Grabs whatever the ring closes round.
class PegGrabber : public Autopilot
{
	void Play() override
	{
		if (!m_Aim) m_Aim = Scenes::FindOne<AimHint>();
		const auto degrees = m_Aim->DegreesToNext();
		if (degrees && *degrees / Speed < Ahead()) Tap();
	}

	Ref<AimHint> m_Aim;
};

const AutopilotFor<PegGrabber> s_Climber("RODE_ZERER");

}

}
