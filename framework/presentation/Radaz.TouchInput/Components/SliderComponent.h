/*
 * Passes the touches of a single finger on to its owner, which decides at the start whether it
 * wants the finger.
 */
#pragma once
#include "BaseTouchComponent.h"

namespace Radaz::TouchInput::Components
{

// Hands on all that one finger does; a second one is declined.
class SliderComponent : public BaseTouchComponent
{
public:
	template <class Touchable> explicit SliderComponent(Touchable& owner) : BaseTouchComponent(owner), DraggableObj(&owner) {}

	// The claimed touches are looked at first, so the owner never hears of a finger that is
	// declined for being the second.
	bool FingerBegin(const TouchEvent& touch) override { return GetTouchHandler().ClaimedTouches().empty() && DraggableObj->OnTouchBegan(touch); }
	void FingerCancel(const TouchEvent& touch) override { FingerEnd(touch); }
	void FingerEnd(const TouchEvent& touch) override { if (DraggableObj) DraggableObj->OnTouchEnded(touch); }
	void FingerMove(const TouchEvent& touch) override { if (DraggableObj) DraggableObj->OnTouchMoved(touch); }

private:
	Ref<ITouchable> DraggableObj;
};

}
