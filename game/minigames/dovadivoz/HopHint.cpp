#include "HopHint.h"
#include <engine/core/Time.h>
#include <game/frame/hints/TapHint.h>

namespace RadazTrovapark::DovaDivoz
{

REGISTER(HopHint)

namespace
{

constexpr int Lessons = 3;       // rings
constexpr float Early = 1.16f;   // seconds before a ring arrives, for those who see the finger first and tap then
constexpr float TapTime = 0.42f; // of the finger
constexpr float TapsEvery = 1;   // seconds, while a ring waits

}

void HopHint::OnFrame()
{
	if (m_Scores->CurrentPlatforms() >= Lessons) return Need<Hints::TapHint>().Leave();
	const DovaDivozPlatform* next = m_Game->NextPlatform(m_Hopper->SecondsUntilLanding() > 0); // in the air it is about the one behind that
	m_WaitedFor = m_Game->IsWaiting() ? m_WaitedFor + Time::Frame() : 0;
	const float time = m_WaitedFor > 0 ? std::fmod(m_WaitedFor, TapsEvery) : next && next->IsMoving() ? Early - next->SecondsToFront() : 0;
	const float begun = time / TapTime;
	m_Hand->Sample({}, begun > 1 ? 0 : begun);
}

}
