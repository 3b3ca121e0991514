/*
 * Adds up a finger's movement and passes it to the movement controller whenever it gets longer
 * than the threshold.
 */
#include "RavoZuzaButton.h"

namespace RadazTrovapark::RavoZuza
{

REGISTER(RavoZuzaButton)

void RavoZuzaButton::OnWake()
{
	auto& area = Need<DiveruVivar::DiveruVivarGameplayButton>();
	area.TouchBeginCallback.Add(this, &RavoZuzaButton::OnTouchBegan);
	area.TouchMovedCallback.Add(this, &RavoZuzaButton::OnTouchMoved);
}

void RavoZuzaButton::OnTouchMoved(TouchEvent touch)
{
	m_MoveAmount += touch.DeltaPosition * DiveruVivar::DiveruVivarGameplayButton::ScreenUnits(1);
	// The sum goes on whole and starts again at zero: with a threshold of 24, steps of 10, 10 and
	// 10 give one move of 30.
	if (glm::length(m_MoveAmount) > m_MoveThreshold) m_MovementController->Move(std::exchange(m_MoveAmount, glm::vec2(0)));
}

}
