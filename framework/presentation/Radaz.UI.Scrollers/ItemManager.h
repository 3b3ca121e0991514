#pragma once
#include "ScrollItemController.h"
#include "ScrollTouchController.h"

namespace Radaz::UI::Scrollers
{

// Base of whoever wants to know what happens in a list, each thing by a call of its own. SubjectsList names the scrollers.
class ItemManager : public Patterns::Observer::SubjectObserver
{
public:
	void OnNotify(Patterns::Observer::ISubject& subject, const std::any& args) override;

protected:
	using UIButton = Components::UIButton;

	virtual void OnItemTouchBegin(ItemContainer&) {}
	virtual void OnItemTouchTap(ItemContainer&) {}
	virtual void OnItemTouchDrag(ItemContainer&) {}
	virtual void OnItemTouchDrop(ItemContainer&) {}
	virtual void OnItemTouchCancel(ItemContainer&) {}

	virtual void OnButtonDown(UIButton&) {} // of one in an entry
	virtual void OnButtonUp(UIButton&) {}
	virtual void OnButtonFire(UIButton&) {}

	virtual void OnScrollTouchBegin(ScrollTouchController&) {}
	virtual void OnScrollTouchMove(ScrollTouchController&) {}
	virtual void OnScrollTouchEnd(ScrollTouchController&) {}
	virtual void OnScrollTouchCancel(ScrollTouchController&) {} // it was neither a scroll nor a touch of an entry

	virtual void OnScrollSelectItem(ScrollDataItem*) {}
	virtual void OnItemSnap(ScrollDataItem*) {}
	virtual void OnScrollStarted(ScrollDataItem*) {}
	virtual void OnScrollFinished() {}

	Ref<Scrollers::ScrollData> ScrollData;

private:
	void Tell(ScrollTouchController& touch);
	void Tell(ItemContainer& container);
	void Tell(UIButton& button);
	void Tell(ScrollItemNotifyState state, ScrollItemController& scroller);

	ItemContainerTouchSubStates _lastItemContainerSubState = ItemContainerTouchSubStates::TouchFail;

	FIELDS(ScrollData)
};

}
