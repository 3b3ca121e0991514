#include "TouchHandler.h"

namespace Radaz::TouchInput
{

namespace
{

bool IsOver(const Touch& touch) { return touch.phase == TouchPhase::Ended || touch.phase == TouchPhase::Cancelled; }

// Those who hold one finger at a time want no second one, unless it comes down in the very frame in which the first goes up.
bool IsOnlyFinger()
{
	const std::vector<Touch>& touches = Touches::All();
	if (touches.size() < 2) return true;
	if (touches.size() > 2) return false;
	return (touches[0].phase == TouchPhase::Began && IsOver(touches[1])) || (touches[1].phase == TouchPhase::Began && IsOver(touches[0]));
}

}

TouchHandler::TouchHandler() = default;
TouchHandler::~TouchHandler() = default;
bool TouchHandler::Holds(int fingerId) const { return _claimedTouches.contains(fingerId); }
void TouchHandler::ForgetAllTouches() { _claimedTouches.clear(); }

bool TouchHandler::TouchBegan(const TouchEvent& touch)
{
	if (!IsEnabled || !Delegate || (!HandleMultipleTouch && !IsOnlyFinger())) return false;
	if (HandleMultipleTouch && ShouldCancelPreviousTouches) CancelPreviousTouches(touch);
	return Delegate->FingerBegin(touch);
}

void TouchHandler::CancelAllTouches()
{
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
