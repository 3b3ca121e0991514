#include "NextPeg.h"
#include "RodeZererPlayerContext.h"
#include <engine/core/Scenes.h>
#include <game/frame/trials/Autopilot.h>

namespace RadazTrovapark::RodeZerer
{

namespace
{

constexpr float TooLate = 0.05f;  // seconds: then it waits until the hand comes round again
constexpr float TapTime = 0.08f;  // the hand grabs when the finger is lifted

// Grabs whatever the free hand gets to next.
class PegGrabber : public Autopilot
{
	void Play() override
	{
		if (!m_Next) m_Next = Scenes::FindOne<NextPeg>();
		if (!m_Player) m_Player = Scenes::FindOne<RodeZererPlayerContext>();
		const auto degrees = m_Next->Degrees();
		const float early = degrees ? *degrees / m_Player->RotationSpeed() - TapTime - Ahead() : 1;
		if (early < 0 && early > -TooLate) Tap();
	}

	Ref<NextPeg> m_Next;
	Ref<RodeZererPlayerContext> m_Player;
};

const AutopilotFor<PegGrabber> s_Climber("RODE_ZERER");

}

}
