/*
 * Joins the manager while the component is enabled and turns each finger call into two notices:
 * first the calls that the scene lists, then the event for listeners in code. OnWake has to set
 * the delegate before OnEnable, since the manager throws without one.
 */
#include "TouchHandlerBehaviour.h"
#include "Components/TouchBlocker.h"
#include "TouchManager.h"

namespace Radaz::TouchInput
{

REGISTER(TouchHandlerBehaviour)
REGISTER(Components::TouchBlocker)

void TouchHandlerBehaviour::OnEnable() { TouchManager::Instance().AddTouchHandler(_handler); }
// The manager may be gone before this object is, and then there is nothing to leave.
void TouchHandlerBehaviour::OnDisable() { if (!TouchManager::IsInstanceNull()) TouchManager::Instance().RemoveTouchHandler(_handler); }

bool TouchHandlerBehaviour::FingerBegin(const TouchEvent& touch)
{
	if (Filter && !Filter(touch)) return false;
	_touchStarted.Invoke(touch);
	TouchStarted(*this, touch);
	return true;
}

void TouchHandlerBehaviour::FingerMove(const TouchEvent& touch)
{
	_touchMoved.Invoke(touch);
	TouchMoved(*this, touch);
}

void TouchHandlerBehaviour::FingerEnd(const TouchEvent& touch)
{
	_touchEnded.Invoke(touch);
	TouchEnded(*this, touch);
}

void TouchHandlerBehaviour::FingerCancel(const TouchEvent& touch)
{
	_touchCancelled.Invoke(touch);
	TouchCancelled(*this, touch);
}

}
