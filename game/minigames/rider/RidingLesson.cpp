#include "RidingLesson.h"
#include <engine/core/Time.h>

namespace RadazTrovapark::Rider
{

REGISTER(RidingLesson)

namespace
{

constexpr float LongestIdle = 1.2f;    // seconds
constexpr int Gaps = 3;                // in a ride; then he knows
constexpr float Slowness = 0.08f;
constexpr float HeldSpeed = 400;       // degrees a second, of who holds on
constexpr float LateStart = 0.15f, LateStop = 0.13f; // seconds, until he turns so fast, and not any more
constexpr float MostBack = 55, MostAhead = 85; // degrees from upright: so he can still land
constexpr float LeastTime = 0.25f;     // seconds to the landing: later it's of no use

bool CanLand(float angle)
{
	const float tilt = std::remainder(angle, 360.f);
	return tilt < MostBack && tilt > -MostAhead;
}

}

void RidingLesson::Begin()
{
	m_IsGoingOn = true;
	m_GapsLeft = Gaps;
	m_Idle = 0;
}

void RidingLesson::End()
{
	m_IsGoingOn = false;
	m_SlowTime.End();
	m_LetsGo->SetActive(false);
	m_Holds->Leave();
}

void RidingLesson::OnFrame()
{
	if (!m_IsGoingOn) return;
	m_Idle = m_Car->IsOnGround() && !m_Car->IsButtonPressed() ? m_Idle + Time::Frame() : 0;
	if (m_Idle > LongestIdle && !m_Holds->Owner().IsActive()) m_Holds->Show();
	if (m_Car->CanTurn()) m_Holds->Leave(); // in the air holding would turn him over

	const bool isOn = m_SlowTime.Stands(), isNeeded = MustLetGo();
	if (isOn == isNeeded) return;
	m_LetsGo->SetActive(isNeeded);
	m_SlowTime = isNeeded ? Time::ClaimScale(Slowness) : Claim();
	if (!m_Car->IsButtonPressed()) --m_GapsLeft;
}

bool RidingLesson::MustLetGo() const
{
	if (m_GapsLeft == 0 || !m_Car->IsButtonPressed() || !m_Car->CanTurn()) return false;
	const float angle = m_Car->Owner().Angles().z, spin = m_Car->CurrentSpin(), left = m_Car->TimeToLanding();
	const float turnsOn = HeldSpeed * left - (HeldSpeed - spin) * LateStart;
	return left > LeastTime && CanLand(angle + spin * LateStop) && !CanLand(angle + turnsOn);
}

}
