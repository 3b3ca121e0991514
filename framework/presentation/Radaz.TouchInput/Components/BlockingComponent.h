#pragma once
#include "BaseTouchComponent.h"

namespace Radaz::TouchInput::Components
{

// Takes every finger, so that nothing behind it is touched.
class BlockingComponent : public BaseTouchComponent
{
public:
	explicit BlockingComponent(Component& owner) : BaseTouchComponent(owner) { GetTouchHandler().HandleMultipleTouch = true; }

	bool FingerBegin(const TouchEvent&) override { return true; }
	void FingerCancel(const TouchEvent&) override {}
	void FingerEnd(const TouchEvent&) override {}
	void FingerMove(const TouchEvent&) override {}
};

}
