#include "RidingLesson.h"
#include <engine/core/Time.h>

namespace RadazTrovapark::Rider
{

REGISTER(RidingLesson)

namespace
{

constexpr float LongestIdle = 1.2f;    // seconds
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

void RidingLesson::Begin(bool isBeginner)
{
	SlowLesson::Begin(isBeginner);
	m_IsForBeginner = isBeginner;
	m_Idle = 0;
}

void RidingLesson::End()
{
	m_IsForBeginner = false;
	m_Holds->Leave();
}

void RidingLesson::OnFrame()
{
	SlowLesson::OnFrame();
	const bool isIdle = m_IsForBeginner && m_Car->IsOnGround() && !m_Car->IsButtonPressed();
	m_Idle = isIdle ? m_Idle + Time::Frame() : 0;
	if (m_Idle > LongestIdle && !m_Holds->Owner().IsActive()) m_Holds->Show();
	if (m_Car->CanTurn()) m_Holds->Leave(); // in the air holding would turn him over
}

bool RidingLesson::IsNeeded() const
{
	if (!m_Car->IsButtonPressed() || !m_Car->CanTurn()) return false;
	const float angle = m_Car->Owner().Angles().z, spin = m_Car->CurrentSpin(), left = m_Car->TimeToLanding();
	const float turnsOn = HeldSpeed * left - (HeldSpeed - spin) * LateStart;
	return left > LeastTime && CanLand(angle + spin * LateStop) && !CanLand(angle + turnsOn);
}

}
