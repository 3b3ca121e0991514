#pragma once
#include "RavoZuzaMovementController.h"
#include <game/frame/turning/DiveruVivarGameplayButton.h>

namespace RadazTrovapark::RavoZuza
{

// Lets a finger slide the slab: each stretch of its way, so many units long, is a cell. It needn't be lifted in between.
class RavoZuzaButton : public Component
{
protected:
	void OnWake() override;

private:
	using TouchEvent = DiveruVivar::DiveruVivarGameplayButton::TouchEvent;
	void OnTouchBegan(TouchEvent) { m_MoveAmount = {0, 0}; }
	void OnTouchMoved(TouchEvent touch);

	Ref<RavoZuzaMovementController> m_MovementController;
	float m_MoveThreshold = 24; // in a picture 540 units wide

	glm::vec2 m_MoveAmount{0};  // since the last cell

	FIELDS(m_MovementController, m_MoveThreshold)
};

}
