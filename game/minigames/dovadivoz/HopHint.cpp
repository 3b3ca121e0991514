#include "HopHint.h"
#include <game/frame/hints/TapHint.h>

namespace RadazTrovapark::DovaDivoz
{

REGISTER(HopHint)

namespace
{

constexpr int Lessons = 5;       // rings
constexpr float Early = 1.16f;   // seconds before a ring arrives, for those who see the finger first and tap then
constexpr float TapTime = 0.42f; // of the finger

}

void HopHint::OnFrame()
{
	if (m_Scores->CurrentPlatforms() >= Lessons) return Need<Hints::TapHint>().Leave();
	const DovaDivozPlatform* next = m_Game->NextPlatform(m_Hopper->SecondsUntilLanding() > 0); // in the air it is about the one behind that
	const float begun = next && next->IsMoving() ? (Early - next->SecondsToFront()) / TapTime : 0;
	m_Hand->Sample({}, begun > 1 ? 0 : begun);
}

}
