#pragma once
#include "ScrollData.h"
#include <Radaz.Patterns/Observer/Observer.h>
#include <Radaz.TouchInput/Components/TouchableComponent.h>
#include <Radaz.UI.Components/UIButton.h>

namespace Radaz::UI::Scrollers
{

class ScrollItemController;

// One place of a list: it shows an entry for as long as that can be seen, and hears of the fingers on it.
class ItemContainer : public Patterns::Observer::SubjectObserver, public TouchInput::ITouchable
{
public:
	std::string ItemID;
	Ref<AudioClip> SfxTouchBegin, SfxTouchEnded, SfxTap;
	glm::vec3 FeedbackPositionOffset{0}, FeedbackScaleOffset{0}; // while it is pressed

	ItemContainerTouchStates TouchState() const { return m_TouchState; }
	ItemContainerTouchSubStates TouchSubState() const { return m_TouchSubState; }
	bool IsTapping() const { return m_TouchState == ItemContainerTouchStates::TouchStart && m_TouchSubState == ItemContainerTouchSubStates::TouchFail; }
	const glm::vec3& CurrentTouchedPosition() const { return m_CurrentTouchedPosition; } // in the world
	bool IsAnimating() const { return m_IsAnimating; }
	void SetIsAnimating(bool isAnimating); // it takes no touch meanwhile, and fires no button
	void CancelTouches(); // also of the buttons in it
	void CancelButtons();

	Scrollers::ScrollDataItem* ScrollDataItem() const { return _scrollDataItem; }
	SceneObject* Item() const { return _item; } // what it shows
	ScrollItemController& ScrollController() const { return *_scrollController; }

	bool OnTouchBegan(const TouchInput::TouchEvent& touch) override;
	void OnTouchMoved(const TouchInput::TouchEvent& touch) override;
	void OnTouchEnded(const TouchInput::TouchEvent& touch) override;
	void OnNotify(Patterns::Observer::ISubject& subject, const std::any& args) override;

protected:
	void OnStart() override;
	void OnDestroy() override;
	virtual void OnScrollDataItemChanged() {}

	void RemoveTappedFeedback();
	void Tell(ItemContainerTouchStates state, ItemContainerTouchSubStates subState);
	bool MayBeTouched() const;
	bool IsTap(const TouchInput::TouchEvent& touch) const;

	Ref<ScrollItemController> _scrollController;
	Ref<Scrollers::ScrollDataItem> _scrollDataItem;
	Ref<SceneObject> _item;
	std::unique_ptr<TouchInput::Components::TouchableComponent> m_Touch;
	ItemContainerTouchStates m_TouchState = ItemContainerTouchStates::TouchEnd;
	ItemContainerTouchSubStates m_TouchSubState = ItemContainerTouchSubStates::TouchFail;
	glm::vec3 m_CurrentTouchedPosition{0}, m_TouchBeganAt{0};

private:
	friend class ScrollItemController;
	void Show(Scrollers::ScrollDataItem* item); // none: nothing
	void GiveBack();
	void TakeTouchSettings();

	std::vector<Ref<Components::UIButton>> m_Buttons; // in what it shows
	int m_Index = -1;                                 // of the entry; in lists that go round it counts on
	bool _isUsingTouchFeedback = false, m_IsAnimating = false;
};

}
