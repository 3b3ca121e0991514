/*
 * Turns the notifications of a ScrollItemController into calls of handlers that a subclass
 * overrides. OnNotify picks a Tell overload by the type of the argument, and Tell reads the
 * sender's state to choose the handler. Touches of entries and of the list share one field, the
 * last state an entry reported, by which the end of a list touch tells whether an entry had a part
 * in it.
 */
#include "ItemManager.h"

namespace Radaz::UI::Scrollers
{

void ItemManager::OnNotify(Patterns::Observer::ISubject& subject, const std::any& args)
{
	auto* scroller = dynamic_cast<ScrollItemController*>(&subject);
	if (!scroller) return;
	// any_cast matches the exact type, so a pointer must be sent as ScrollTouchController*,
	// ItemContainer* or UIButton*; one of a derived type would match nothing here.
	if (auto* touch = std::any_cast<ScrollTouchController*>(&args)) Tell(**touch);
	if (auto* container = std::any_cast<ItemContainer*>(&args)) Tell(**container);
	if (auto* button = std::any_cast<UIButton*>(&args)) Tell(**button);
	if (auto* state = std::any_cast<ScrollItemNotifyState>(&args)) Tell(*state, *scroller);
}

void ItemManager::Tell(ScrollTouchController& touch)
{
	const bool isScroll = touch.TouchSubState() == ScrollTouchSubStates::TouchScroll;
	switch (touch.TouchState())
	{
		case ScrollTouchStates::TouchStart:
			// Forgets the entry of the touch before; otherwise a tap from then would keep
			// OnScrollTouchCancel from being called for this touch.
			_lastItemContainerSubState = ItemContainerTouchSubStates::TouchFail;
			return OnScrollTouchBegin(touch);
		case ScrollTouchStates::TouchMove:
			if (isScroll) OnScrollTouchMove(touch);
			return;
		case ScrollTouchStates::TouchEnd:
			if (isScroll) OnScrollTouchEnd(touch);
			else if (_lastItemContainerSubState == ItemContainerTouchSubStates::TouchFail) OnScrollTouchCancel(touch);
			return;
		default: return;
	}
}

void ItemManager::Tell(ItemContainer& container)
{
	_lastItemContainerSubState = container.TouchSubState();
	const bool isDrag = _lastItemContainerSubState == ItemContainerTouchSubStates::TouchDrag;
	switch (container.TouchState())
	{
		case ItemContainerTouchStates::TouchStart: return OnItemTouchBegin(container);
		case ItemContainerTouchStates::TouchMove:
			if (isDrag) OnItemTouchDrag(container);
			return;
		case ItemContainerTouchStates::TouchEnd:
			if (isDrag) return OnItemTouchDrop(container);
			if (_lastItemContainerSubState == ItemContainerTouchSubStates::TouchTap) return OnItemTouchTap(container);
			return OnItemTouchCancel(container);
		default: return;
	}
}

void ItemManager::Tell(UIButton& button)
{
	using Moment = TouchInput::Components::ButtonComponentState;
	switch (button.ButtonComponentState())
	{
		case Moment::ButtonDown: return OnButtonDown(button);
		case Moment::ButtonUp:
		// A press that is called off is told as a release, so a handler that pairs down with up
		// isn't left waiting.
		case Moment::ButtonCancel: return OnButtonUp(button);
		case Moment::ButtonFire: return OnButtonFire(button);
		default: return;
	}
}

void ItemManager::Tell(ScrollItemNotifyState state, ScrollItemController& scroller)
{
	switch (state)
	{
		case ScrollItemNotifyState::ItemSelected: return OnScrollSelectItem(scroller.GetSelectedComponent());
		case ScrollItemNotifyState::ItemSnapped: return OnItemSnap(scroller.GetSelectedComponent());
		case ScrollItemNotifyState::ScrollStarted: return OnScrollStarted(scroller.GetSelectedComponent());
		case ScrollItemNotifyState::ScrollFinished: return OnScrollFinished();
	}
}

}
