#pragma once
#include "TouchEvent.h"
#include <engine/core/Class.h>
#include <map>

namespace Radaz::TouchInput
{

// What receives fingers. Whoever accepts one gets all that it does from then on, wherever it goes.
class ITouchHandler
{
public:
	virtual ~ITouchHandler() = default;
	virtual bool FingerBegin(const TouchEvent& touch) = 0; // true: accepts it
	virtual void FingerCancel(const TouchEvent& touch) = 0;
	virtual void FingerEnd(const TouchEvent& touch) = 0;
	virtual void FingerMove(const TouchEvent& touch) = 0;
	virtual SceneObject& Owner() const = 0;                // whose colliders are touched
	virtual bool MayBeHeld() const { return false; }       // true: a finger that lies still on it means something, wherever that is
};

// How an object takes part in touching: TouchManager knows one for each object that can be touched.
class TouchHandler : public Object
{
public:
	bool SwallowsTouches = false;             // a finger that it accepts is offered to nobody behind it
	bool IsEnabled = true;                    // off: it declines every new finger
	Ref<ITouchHandler> Delegate;              // must be there before it is registered
	bool HandleMultipleTouch = false;         // may hold several fingers
	bool ShouldCancelPreviousTouches = false; // the newest finger takes the place of those held before

	TouchHandler();
	~TouchHandler() override;

	TouchPriority Priority() const { return _priority; }
	void SetPriority(TouchPriority priority) { _priority = priority; }

	const std::map<int, TouchEvent>& ClaimedTouches() const { return _claimedTouches; } // the fingers it holds, as they began
	bool Holds(int fingerId) const;

	bool TouchBegan(const TouchEvent& touch);
	void TouchMoved(const TouchEvent& touch) { if (Delegate) Delegate->FingerMove(touch); }
	void TouchEnded(const TouchEvent& touch) { if (Delegate) Delegate->FingerEnd(touch); }
	void TouchCanceled(const TouchEvent& touch) { if (Delegate) Delegate->FingerCancel(touch); }

	void CancelAllTouches();
	void CancelPreviousTouches(const TouchEvent& currentTouch);
	void ForgetAllTouches(); // without telling

	std::string ToString() const; // for logs

private:
	friend class TouchManager;

	TouchPriority _priority = TouchPriority::Lowest;
	std::map<int, TouchEvent> _claimedTouches;

	FIELDS(SwallowsTouches, IsEnabled, HandleMultipleTouch, ShouldCancelPreviousTouches, _priority)
};

}
