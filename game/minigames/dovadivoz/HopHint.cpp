#include "HopHint.h"
#include <game/frame/hints/TapHint.h>

namespace RadazTrovapark::DovaDivoz
{

REGISTER(HopHint)

namespace
{

constexpr int Lessons = 10;      // rings
constexpr float TapTime = 0.42f; // of the finger
constexpr float TouchesAt = 0.12f; // the same

}

void HopHint::OnFrame()
{
	if (m_Scores->CurrentPlatforms() >= Lessons) return Need<Hints::TapHint>().Leave();
	const DovaDivozPlatform* next = m_Game->NextPlatform(m_Hopper->SecondsUntilLanding() > 0); // in the air it is about the one behind that
	const float begun = next && next->IsMoving() ? (TouchesAt - next->SecondsToHop()) / TapTime : 0;
	m_Hand->Sample({}, begun > 1 ? 0 : begun);
}

}
