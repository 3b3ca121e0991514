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
	if (std::max(std::abs(m_MoveAmount.x), std::abs(m_MoveAmount.y)) <= m_MoveThreshold) return; // along one axis, or a slanting drag would move by no cell
	const glm::vec2 moved(m_MovementController->Move(m_MoveAmount)); // what is left of the way counts for the next cell, or a slow picture would slide less
	m_MoveAmount = moved.x != 0 ? glm::vec2(m_MoveAmount.x - moved.x * m_MoveThreshold, 0) : glm::vec2(0, m_MoveAmount.y - moved.y * m_MoveThreshold);
}

}
