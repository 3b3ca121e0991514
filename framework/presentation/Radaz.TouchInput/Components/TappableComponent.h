#pragma once
#include "BaseTouchComponent.h"

namespace Radaz::TouchInput::Components
{

// Tells of each finger that comes down, and of nothing more.
class TappableComponent : public BaseTouchComponent
{
public:
	template <class Tappable> explicit TappableComponent(Tappable& owner) : BaseTouchComponent(owner), TappableObj(&owner) {}

	bool FingerBegin(const TouchEvent& touch) override { return TappableObj->OnTapped(touch); }
	void FingerCancel(const TouchEvent&) override {}
	void FingerEnd(const TouchEvent&) override {}
	void FingerMove(const TouchEvent&) override {}

private:
	Ref<ITappable> TappableObj;
};

}
