/*
 * Stands between TouchManager and a delegate: its switches decide whether a new finger is offered
 * at all, and the rest is passed on. The manager enters a finger in _claimedTouches only after
 * TouchBegan has returned true, so what is found there during that call are older fingers. Both
 * cancelling methods tell the delegate first and empty the map last.
 */
#include "TouchHandler.h"
#include "TouchManager.h"

namespace Radaz::TouchInput
{

TouchHandler::TouchHandler() = default;
TouchHandler::~TouchHandler() = default;
bool TouchHandler::Holds(int fingerId) const { return _claimedTouches.contains(fingerId); }
void TouchHandler::ForgetAllTouches() { _claimedTouches.clear(); }

bool TouchHandler::TouchBegan(const TouchEvent& touch)
{
	if (!IsEnabled || !Delegate || (!HandleMultipleTouch && TouchManager::Instance().IsAnotherPlaying(touch.FingerId))) return false;
	if (ShouldCancelPreviousTouches && !_claimedTouches.empty() && Touches::IsThumb(touch.FingerId)) return false; // a thumb takes nobody's place
	if (HandleMultipleTouch && ShouldCancelPreviousTouches) CancelPreviousTouches(touch);
	return Delegate->FingerBegin(touch);
}

void TouchHandler::CancelAllTouches()
{
	// A copy, as the delegate may cause the map to change while it is told; Holds then skips
	// fingers that have gone meanwhile.
	const std::map<int, TouchEvent> held = _claimedTouches;
	for (auto [fingerId, touch] : held)
	{
		if (!Holds(fingerId)) continue;
		touch.Phase = TouchPhase::Cancelled;
		TouchCanceled(touch);
	}
	_claimedTouches.clear();
}

void TouchHandler::CancelPreviousTouches(const TouchEvent& currentTouch)
{
	const std::map<int, TouchEvent> held = _claimedTouches;
	for (auto [fingerId, touch] : held)
	{
		if (fingerId == currentTouch.FingerId) continue;
		touch.Phase = TouchPhase::Cancelled;
		TouchCanceled(touch);
	}
	_claimedTouches.clear();
}

std::string TouchHandler::ToString() const
{
	const std::string owner = Delegate ? fmt::format("{}, depth={}", Delegate->Owner().Name(), Delegate->Owner().Position().z) : "NULL, depth=NaN";
	return fmt::format("[TouchHandler: priority={}, owner={}]", EnumName(_priority), owner);
}

}
