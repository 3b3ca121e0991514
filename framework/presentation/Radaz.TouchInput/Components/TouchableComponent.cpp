/*
 * Passes an object's fingers on to its ITouchable and keeps the last phase in TouchComponentState,
 * by which an end after a cancel, or a cancel after an end, is dropped.
 */
#include "TouchableComponent.h"

namespace Radaz::TouchInput::Components
{

bool TouchableComponent::FingerBegin(const TouchEvent& touch)
{
	TouchComponentState = TouchableComponentState::TouchBegan;
	return DraggableObj->OnTouchBegan(touch);
}

void TouchableComponent::FingerMove(const TouchEvent& touch)
{
	TouchComponentState = TouchableComponentState::TouchMoved;
	if (DraggableObj) DraggableObj->OnTouchMoved(touch);
}

void TouchableComponent::FingerEnd(const TouchEvent& touch)
{
	if (TouchComponentState == TouchableComponentState::TouchCancel) return;
	TouchComponentState = TouchableComponentState::TouchEnded;
	if (DraggableObj) DraggableObj->OnTouchEnded(touch);
}

void TouchableComponent::FingerCancel(const TouchEvent& touch)
{
	if (TouchComponentState == TouchableComponentState::TouchEnded) return;
	TouchComponentState = TouchableComponentState::TouchCancel;
	// A cancel reaches the object through OnTouchEnded too; the phase in the event tells the two
	// apart.
	if (DraggableObj) DraggableObj->OnTouchEnded(touch);
}

}
