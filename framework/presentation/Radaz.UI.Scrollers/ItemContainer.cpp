/*
 * Shows one entry of a list at a time and turns the touches on it into states that the list passes
 * to its observers. Show takes the entry's item in as a child, and GiveBack returns it, so that
 * the container can go on to another entry. A touch runs from OnTouchBegan to OnTouchEnded, where
 * IsTap tells a tap from the rest. Buttons in the item are observed as well; their events reach
 * the list through OnNotify if it detects buttons.
 */
#include "ItemContainer.h"
#include "ScrollItemController.h"
#include <Radaz.Analytics/RadazTelemetry.h>
#include <Radaz.Audio/AudioManager.h>
#include <Radaz.TouchInput/TouchManager.h>

namespace Radaz::UI::Scrollers
{

REGISTER(ItemContainer)

using Moment = TouchInput::Components::ButtonComponentState;

void ItemContainer::OnStart()
{
	SubjectObserver::OnStart();
	m_Touch = std::make_unique<TouchInput::Components::TouchableComponent>(*this, true);
	TakeTouchSettings();
	m_Touch->RegisterTouchComponent(_scrollController->TouchPriority());
}

void ItemContainer::TakeTouchSettings()
{
	if (!m_Touch) return;
	TouchInput::TouchHandler& handler = m_Touch->GetTouchHandler();
	// When the list detects buttons, the touch isn't swallowed here, so that a button in the item
	// can get it too.
	handler.SwallowsTouches = !_scrollController->DetectButtonsInItemContainer();
	handler.HandleMultipleTouch = _scrollController->HandleMultipleTouch;
	handler.SetPriority(_scrollController->TouchPriority());
}

void ItemContainer::OnDestroy()
{
	// The item is a child of this object and would be destroyed along with it if it weren't handed
	// back first.
	GiveBack();
	SubjectObserver::OnDestroy();
	if (m_Touch) m_Touch->UnregisterTouchComponent();
}

// ---- what it shows ----

void ItemContainer::Show(Scrollers::ScrollDataItem* item)
{
	if (item == _scrollDataItem) return;
	// Has to come before GiveBack, which empties m_Buttons: a button still pressed could no longer
	// be cancelled after that.
	CancelTouches();
	GiveBack();
	_scrollDataItem = item;
	if (!item) return;
	_item = item->ToBeDisplayed;
	ItemID = item->ItemID();
	SfxTouchBegin = item->SfxTouchBegin;
	SfxTouchEnded = item->SfxTouchEnded;
	SfxTap = item->SfxTap;
	// Zero when feedback is off, so that OnTouchBegan and RemoveTappedFeedback can add and
	// subtract without asking.
	FeedbackPositionOffset = item->ItemTappedFeedbackEnabled() ? item->FeedbackPositionOffset() : glm::vec3(0);
	FeedbackScaleOffset = item->ItemTappedFeedbackEnabled() ? item->FeedbackScaleOffset() : glm::vec3(0);
	if (_item)
	{
		_item->SetParent(&Owner(), Keep::Local);
		_item->SetLocalPosition({0, 0, 0});
		if (auto* data = _scrollController->ScrollData()) data->SetComponentVisible(item, item->ShowInTray);
		for (auto* button : _item->GetAllBelow<Components::UIButton>(true)) m_Buttons.emplace_back(button);
		for (Components::UIButton* button : m_Buttons) button->RegisterObserver(*this);
	}
	OnScrollDataItemChanged();
}

void ItemContainer::GiveBack()
{
	for (Components::UIButton* button : m_Buttons) if (button) button->UnregisterObserver(*this);
	m_Buttons.clear();
	// An item that has been moved to another parent meanwhile is left alone there.
	if (_item && _item->Parent() == &Owner())
	{
		_item->SetActive(false);
		if (_scrollDataItem) _item->SetParent(&_scrollDataItem->Owner(), Keep::Local);
		else Destroy(_item.Get()); // its entry has gone meanwhile
	}
	_scrollDataItem = nullptr;
	_item = nullptr;
}

// ---- fingers ----

bool ItemContainer::MayBeTouched() const
{
	// Asked during a touch and at its end, too, so a list that starts to move under the finger can
	// keep it from being a tap.
	return !m_IsAnimating && !_scrollController->IsCaught() && (!_scrollController->IsItemControllerMoved() || _scrollController->AllowInputOnControllerMove());
}

bool ItemContainer::OnTouchBegan(const TouchInput::TouchEvent& touch)
{
	// One touch at a time: a further finger is refused until OnTouchEnded has reset the state.
	if (!MayBeTouched() || m_TouchState == ItemContainerTouchStates::TouchStart || m_TouchState == ItemContainerTouchStates::TouchMove) return false;
	m_CurrentTouchedPosition = m_TouchBeganAt = _scrollController->PlaceOf(touch);
	// The flag makes sure that the offsets are added once and taken off once; otherwise the
	// container would drift and grow with repeated touches.
	if (!_scrollController->DetectButtonsInItemContainer() && !std::exchange(_isUsingTouchFeedback, true))
	{
		Owner().SetPosition(Owner().Position() + FeedbackPositionOffset);
		Owner().SetLocalScale(Owner().LocalScale() + FeedbackScaleOffset);
	}
	Tell(ItemContainerTouchStates::TouchStart, ItemContainerTouchSubStates::TouchFail);
	return true;
}

void ItemContainer::OnTouchMoved(const TouchInput::TouchEvent& touch)
{
	// The way is a share of what is seen, averaged over both axes. With 800 by 600 seen and a
	// threshold of 0.05, 60 units sideways give 0.0375 and stay a tap; 100 give 0.0625 and make a
	// scroll.
	const glm::vec2 way = glm::abs(glm::vec2(_scrollController->PlaceOf(touch) - m_TouchBeganAt)) / _scrollController->SeenSize();
	const float threshold = _scrollController->MoveThreshold;
	if (!MayBeTouched() || threshold <= 0 || (way.x + way.y) / 2 <= threshold) return;
	RemoveTappedFeedback();
	// From here on IsTapping is false, so a finger that comes back to where it began is no tap
	// either.
	m_TouchState = ItemContainerTouchStates::TouchMove;
	m_CurrentTouchedPosition = _scrollController->PlaceOf(touch);
}

void ItemContainer::OnTouchEnded(const TouchInput::TouchEvent& touch)
{
	RemoveTappedFeedback();
	m_CurrentTouchedPosition = _scrollController->PlaceOf(touch);
	// Worked out before Tell, which overwrites the state that IsTapping reads.
	const bool isTap = IsTap(touch);
	if (isTap && SfxTap) Audio::AudioManager::Instance().PlaySFX(SfxTap);
	Tell(ItemContainerTouchStates::TouchEnd, isTap ? ItemContainerTouchSubStates::TouchTap : ItemContainerTouchSubStates::TouchFail);
	m_TouchState = ItemContainerTouchStates::TouchFail;
	m_TouchSubState = ItemContainerTouchSubStates::TouchFail;
}

// One that has become a scroll is none, whatever the list does by now.
bool ItemContainer::IsTap(const TouchInput::TouchEvent& touch) const
{
	// Needs exactly one finger on the container, lifted rather than cancelled and still over it; a
	// second one rules the tap out.
	return touch.Phase == TouchPhase::Ended && IsTapping() && MayBeTouched() && m_Touch->GetTouchHandler().ClaimedTouches().size() == 1
		&& TouchInput::TouchManager::Instance().IsOver(touch.FingerId, Owner());
}

void ItemContainer::RemoveTappedFeedback()
{
	if (!std::exchange(_isUsingTouchFeedback, false)) return;
	Owner().SetPosition(Owner().Position() - FeedbackPositionOffset);
	Owner().SetLocalScale(Owner().LocalScale() - FeedbackScaleOffset);
}

void ItemContainer::SetIsAnimating(bool isAnimating)
{
	m_IsAnimating = isAnimating;
	if (isAnimating) CancelButtons();
}

void ItemContainer::CancelTouches()
{
	if (m_Touch) m_Touch->GetTouchHandler().CancelAllTouches();
	CancelButtons();
}

void ItemContainer::CancelButtons()
{
	for (Components::UIButton* button : m_Buttons)
		if (button && button->TouchHandler() && !button->TouchHandler()->ClaimedTouches().empty()) button->CancelButton();
}

void ItemContainer::Tell(ItemContainerTouchStates state, ItemContainerTouchSubStates subState)
{
	m_TouchState = state;
	m_TouchSubState = subState;
	_scrollController->NotifyObservers(this);
}

// A button in it, which doesn't fire while the list moves.
void ItemContainer::OnNotify(Patterns::Observer::ISubject& subject, const std::any& args)
{
	auto* button = dynamic_cast<Components::UIButton*>(&subject);
	const Moment* moment = std::any_cast<Moment>(&args);
	if (!button || !moment || !_scrollController->DetectButtonsInItemContainer()) return;
	// Stopped as it goes down, and the list isn't told of the press.
	if (*moment == Moment::ButtonDown && !MayBeTouched()) return button->CancelButton();
	if (*moment == Moment::ButtonFire && _scrollController->LogButtonEvents) Analytics::RadazTelemetry::LogEvent(ItemID);
	_scrollController->OnItemContainerButtonClick(*button);
}

}
