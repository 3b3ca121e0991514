#pragma once
#include "TouchableComponent.h"

namespace Radaz::TouchInput::Components
{

struct TouchRules // of its TouchHandler
{
	TouchPriority Priority = TouchPriority::Lowest; // behind all buttons
	bool SwallowsTouches = true;
	bool HandleMultipleTouch = false;
	bool ShouldCancelPreviousTouches = false;
};

// Base of what takes fingers as they come, to drag, to aim or to swipe. Whatever has a collider on its object can be touched,
// from this call on until the object goes:
//
//     void Cue::OnWake() { BeginTouching({.ShouldCancelPreviousTouches = true}); }
class TouchArea : public Component, public ITouchable
{
public:
	using TouchEvent = TouchInput::TouchEvent;

	void CancelTouches() { if (m_Touch) m_Touch->GetTouchHandler().CancelAllTouches(); }

protected:
	void BeginTouching(const TouchRules& rules = {});
	void EndTouching() { m_Touch.reset(); }

	void OnDestroy() override { EndTouching(); }

private:
	std::unique_ptr<TouchableComponent> m_Touch;

	FIELDS()
};

}
