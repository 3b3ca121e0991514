/*
 * Measures how long a beginner stands on the ground without pressing, and shows or hides the hand
 * accordingly.
 */
#include "RidingLesson.h"
#include <engine/core/Time.h>

namespace RadazTrovapark::Rider
{

REGISTER(RidingLesson)

namespace { constexpr float LongestIdle = 1.2f; } // seconds

void RidingLesson::Begin(bool isBeginner)
{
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
	const bool isIdle = m_IsForBeginner && m_Car->IsOnGround() && !m_Car->IsButtonPressed();
	// Any press or hop sets the time back to zero, so only an unbroken wait brings the hand.
	m_Idle = isIdle ? m_Idle + Time::Frame() : 0;
	if (m_Idle > LongestIdle && !m_Holds->Owner().IsActive()) m_Holds->Show();
	if (m_Car->CanTurn()) m_Holds->Leave(); // in the air holding would turn him over
}

}
