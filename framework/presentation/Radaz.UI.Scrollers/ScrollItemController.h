#pragma once
#include "Behaviours/ScrollBehaviour.h"
#include "ItemContainer.h"
#include <engine/drawing/Camera.h>

namespace Radaz::UI::Scrollers
{

class ScrollTouchController;

// A list that is scrolled, from top to bottom or from left to right, between two points. However long it is, only as many
// places exist as can be seen; an entry's object stands in one of them while it is in sight. Entries may join and leave its data at
// any time.
//
//     <copy of="Prefabs/UI/List" name="Songs"> ... </copy>      shows how its parts belong together
//
// Observers hear of selections, scrolls, and of what happens to entries and their buttons: derive them from ItemManager.
class ScrollItemController : public Patterns::Observer::SubjectObserver
{
public:
	Ref<Scrollers::ScrollData> InitialScrollData;
	std::vector<Ref<AudioClip>> SFXSelectionItems; // one of them when another entry comes to the middle
	bool HandleMultipleTouch = true;
	float MoveThreshold = 0;                       // share of the picture that a finger may move on an entry; 0: any way
	float MaxScrollableAngleInDegrees = 30;        // between a finger's way and the list that still scrolls it

	bool LogButtonEvents = false;                  // taps on buttons of its entries are reported
	Ref<Camera> AssignedCamera;                    // that shows it; none: the interface's

	Scrollers::ScrollData* ScrollData() const { return _scrollData; }
	virtual void SetScrollData(Scrollers::ScrollData* data);
	void ResetScrollController(); // reads its data anew, and begins with the first entry

	// ---- moving ----
	void ScrollTo(float velocity, int index, bool scrollToClosest = true, bool ignoreCurrentIndex = false);
	void ScrollTo(float velocity, const std::string& name, bool scrollToClosest = true, bool ignoreCurrentIndex = false);
	void ScrollToNext() { ScrollToNeighbour(1); }
	void ScrollToPrevious() { ScrollToNeighbour(-1); }
	void ScrollToNearest();
	void SnapToItem(int index); // at once
	void SnapToItem(const std::string& name);
	void ScrollLoop(float velocity, bool upward); // 0: at ScrollVelocity
	void Scroll360Momentum();
	void StopScroll();
	bool CanScrollToIndex(int index);

	bool IsScrollable() const { return m_Behaviour && m_Behaviour->IsScrollable; }
	bool IsHeld() const { return m_Behaviour && m_Behaviour->IsHeld(); } // by a finger
	bool IsScrolling() const { return m_Behaviour && m_Behaviour->IsScrolling(); }
	bool IsScrollingMomentum() const { return m_Behaviour && m_Behaviour->IsScrollingMomentum(); }
	bool IsItemControllerMoved() const { return m_Behaviour && m_Behaviour->IsScrollControllerMoved(); }
	virtual bool IsItemContainerDragged() const { return false; }
	bool IsCaught() const { return m_Behaviour && m_Behaviour->IsCaught(); } // a finger has stopped it, and presses nothing in it
	Behaviours::ScrollBehaviour* CurrentScrollBehaviour() const { return m_Behaviour.get(); }
	void SetCurrentScrollBehaviour(std::unique_ptr<Behaviours::ScrollBehaviour> behaviour); // one of the game's own; none: that of its type
	void SetScrollBehaviourType(ScrollItemBehaviour type)
	{
		_scrollBehaviourType = type;
		SetCurrentScrollBehaviour(nullptr);
	}

	// ---- the selected entry: the one nearest to the middle ----
	ScrollDataItem* GetSelectedComponent();
	int GetSelectedComponentIndex();
	int CurrentDataItemIndex() const { return DataIndexOf(m_SelectedEntry); }
	int PreviousDataItemIndex() const { return m_PreviouslySelected; }
	int GetItemIndexByItemId(std::string_view itemId) const;              // 0, too, when there is none
	int GetItemIndexByScrollDataItem(const ScrollDataItem* item) const;   // the same
	int GetItemContainerIndex(int dataIndex) const;                       // among the ItemContainers; 0, too, when it is out of sight
	float GetSelectedItemSpace() const;        // twice its length, and a gap: a pager measures pulls by it
	float CalculateScrollerDistance() const { return m_Length; } // of the whole list
	unsigned GetVisibleCount() const { return unsigned(m_Items.size()); } // entries that aren't left out
	const std::vector<Ref<ItemContainer>>& ItemContainers() const { return m_Containers; }

	// What is in sight before or after a place of the world, and the nearest of it: where something that is dropped belongs.
	std::vector<ItemContainer*> GetItemContainersBefore(glm::vec3 place) const { return Beyond(place, -1); }
	std::vector<ItemContainer*> GetItemContainersAfter(glm::vec3 place) const { return Beyond(place, 1); }
	ItemContainer* GetItemContainerBefore(glm::vec3 place, std::string_view excludedId = {}) const { return NextTo(place, excludedId, -1); }
	ItemContainer* GetItemContainerAfter(glm::vec3 place, std::string_view excludedId = {}) const { return NextTo(place, excludedId, 1); }

	// ---- how it is set; what changes is seen at once ----
	bool IsVertical() const { return _isVertical; }
	bool IsLoopable() const { return _isLoopable && m_IsLongEnoughForLoop; }
	void SetIsLoopable(bool isLoopable) { ArrangeWith(_isLoopable, isLoopable); }
	void SetUseFixedSpacing(bool isFixed) { ArrangeWith(_useFixedSpacing, isFixed); }
	void SetEvenlySpaceNonScrollable(bool isEven) { ArrangeWith(_evenlySpaceNonScrollable, isEven); }
	void SetAreLimitItemsCentered(bool areCentered) { ArrangeWith(_areLimitItemsCentered, areCentered); }
	void SetFixedColliderSize(glm::vec2 size)
	{
		_fixedColliderSize = size;
		if (_scrollData && !m_Items.empty()) TakeUpChanges();
	}
	void SetFirstItemAtBegin(bool isAtBegin) { _firstItemAtBegin = isAtBegin; } // from the next SnapToItem on
	void SetBeginClippingPoint(SceneObject* point) { _beginClippingPoint = point; }
	void SetEndClippingPoint(SceneObject* point) { _endClippingPoint = point; }
	void SetCenterPoint(SceneObject* point) { _centerPoint = point; }
	bool SnapItems() const { return _snapItems; }
	void SetSnapItems(bool snaps) { _snapItems = snaps; }
	float FixedPadding() const { return _fixedPadding; }
	void SetFixedPadding(float padding) { ArrangeWith(_fixedPadding, padding); }
	float ScrollVelocity() const { return _scrollVelocity; }
	void SetScrollVelocity(float velocity);
	float SnapSpeed() const { return std::max(_snapSpeed, 0.f); }
	void SetSnapSpeed(float speed) { _snapSpeed = speed; }
	float Decceleration() const { return std::max(std::abs(_decceleration), 1.f); }
	void SetDecceleration(float decceleration) { _decceleration = decceleration; }
	float VelocityThreshold() const { return std::abs(_velocityThreshold); }
	void SetVelocityThreshold(float velocity) { _velocityThreshold = velocity; }
	float ScrollThreshold() const { return std::clamp(_scrollThreshold, 0.01f, 0.5f); }
	void SetScrollThreshold(float share) { _scrollThreshold = share; }
	bool IgnoreTapOnScrollingMomentum() const { return _ignoreTapOnScrollingMomentum; } // what stops the list opens nothing in it
	void SetIgnoreTapOnScrollingMomentum(bool ignores) { _ignoreTapOnScrollingMomentum = ignores; }
	bool AllowInputOnControllerMove() const { return _allowInputOnControllerMove; }
	bool DetectButtonsInItemContainer() const { return _detectButtonsInItemContainer; }
	void SetDetectButtonsInItemContainer(bool detects);
	TouchInput::TouchPriority TouchPriority() const { return _touchPriority; }
	void SetTouchPriority(TouchInput::TouchPriority priority); // of its entries; the area in which it is dragged takes it when it starts
	float MaxScrollableAngleRatio() const { return std::tan(glm::radians(std::clamp(MaxScrollableAngleInDegrees, 0.f, 89.f))); }

	// ---- for its parts ----
	glm::vec3 PlaceOf(const TouchInput::TouchEvent& touch) const; // in the world
	glm::vec2 SeenSize() const;                                   // of the picture, in units
	bool OnTouchStart(ScrollTouchController& touch);
	void OnTouchMoved(ScrollTouchController& touch, glm::vec2 way);
	void OnTouchEnd(ScrollTouchController& touch);
	void OnMoveBegin(); // by itself
	virtual void OnItemContainerButtonClick(Components::UIButton& button) { NotifyObservers(&button); }

	// Entries are counted on when the list goes round: with ten, 10 is the first one again.
	int EntryCount() const { return int(m_Items.size()); }
	int SelectedEntry() const { return m_SelectedEntry; }
	int DataIndexOf(int entry) const { return m_Items.empty() ? 0 : ItemAt(entry).index; }
	int EntryFor(int index, bool isClosest, bool isAnotherTurn) const; // the one to go to
	float PositionOf(int entry) const;      // of the list, with that entry in its place
	float ListPosition() const { return m_Position; }
	void SetListPosition(float position);
	float LimitedPosition(float position) const; // within the ends
	float StretchLength() const { return m_Stretch; }
	float ListPlaceOf(glm::vec3 point) const { return Along(point); } // from the beginning of the stretch

protected:
	void OnStart() override;
	void OnFrame() override;
	void OnDestroy() override;
	virtual ItemContainer* CreateItemContainer(SceneObject& object) { return object.Add<ItemContainer>(); }

private:
	struct Shown // an entry as it is measured
	{
		Ref<ScrollDataItem> item;
		int index = 0;   // in the data
		glm::vec2 size{0}, centre{0};
		float start = 0; // from the list's beginning
		float length = 0;
	};

	void Initialize();
	void InitializeIfAwake() { if (IsActiveAndEnabled()) Initialize(); } // whoever starts before it may use it already
	void Build(int firstIndex);
	void ReadEntries();
	bool HaveEntriesChanged() const;
	void TakeUpChanges();
	void ClearScrollController();
	void InitBehaviour();
	Shown Measure(ScrollDataItem& item, int index) const;
	bool MeasureStretch(); // whether it has changed
	void Arrange();
	void ArrangeAgain();
	template <class Setting> void ArrangeWith(Setting& setting, Setting value)
	{
		setting = value;
		if (!m_Items.empty()) ArrangeAgain();
	}
	std::vector<ItemContainer*> Beyond(glm::vec3 place, float side) const;
	ItemContainer* NextTo(glm::vec3 place, std::string_view excludedId, float side) const;
	void ScrollToNeighbour(int side);
	const Camera& SeenBy() const;
	int MostSeenAtOnce() const;
	void AdjustContainers();
	void PlaceContainers();
	void ClipContainer(const ItemContainer& container) const;
	void ClipAll(); // when the list has been moved
	void PlaceContainer(ItemContainer& container, int entry);
	void FindSelectedComponent();
	int EntryOf(int dataIndex) const;
	int FirstEntryFrom(float position) const; // that ends beyond it
	float StartOf(int entry) const;
	float CentreOf(int entry) const { return StartOf(entry) + ItemAt(entry).length / 2; }
	const Shown& ItemAt(int entry) const;
	float Along(glm::vec3 point) const; // from the beginning of the stretch

	bool _firstItemAtBegin = true;     // else the first entry stands in the middle
	glm::vec2 _fixedColliderSize{0};   // above 0: entries are taken for so large
	TouchInput::TouchPriority _touchPriority = TouchInput::TouchPriority::Interface6;
	bool _allowInputOnControllerMove = false;
	Ref<SceneObject> _beginClippingPoint, _endClippingPoint, _centerPoint; // without the last one: the middle between them
	bool _isVertical = false;
	bool _detectButtonsInItemContainer = false;
	float _fixedPadding = 50;
	bool _isLoopable = false;
	bool _snapItems = false;
	ScrollItemBehaviour _scrollBehaviourType = ScrollItemBehaviour::Standard;
	float _scrollVelocity = 1136, _snapSpeed = 0, _decceleration = 5000; // units a second; 0: snaps at once
	bool _ignoreTapOnScrollingMomentum = true;
	bool _areLimitItemsCentered = false;
	float _velocityThreshold = 1136, _scrollThreshold = 0.25f;           // of a pager: a swipe, and the share of a page that turns it
	bool _useFixedSpacing = true;      // else they fill the stretch
	bool _evenlySpaceNonScrollable = true;
	bool _clipsItems = true;           // cuts them off at the two points

	Ref<Scrollers::ScrollData> _scrollData;
	std::unique_ptr<Behaviours::ScrollBehaviour> m_Behaviour;
	std::vector<std::unique_ptr<Behaviours::ScrollBehaviour>> m_FormerBehaviours; // until the next frame: one may just be telling of something
	std::vector<Ref<ItemContainer>> m_Containers;
	std::vector<Shown> m_Items;
	Ref<SceneObject> m_Holder;     // of the places
	float m_Gap = 0, m_Length = 0; // of the whole list, gaps and all
	bool m_IsLongEnoughForLoop = false;
	float m_Begin = 0, m_Stretch = 1, m_Middle = 0; // along the holder's axis; the others count from the beginning
	float m_Position = 0;
	glm::vec3 m_ClippedFrom{0};    // in the world
	int m_PreviouslySelected = 0, m_SelectedEntry = 0;

	FIELDS(InitialScrollData, SFXSelectionItems, HandleMultipleTouch, MoveThreshold, MaxScrollableAngleInDegrees, LogButtonEvents, AssignedCamera, _firstItemAtBegin,
		_fixedColliderSize, _touchPriority, _allowInputOnControllerMove, _beginClippingPoint, _endClippingPoint, _centerPoint, _isVertical,
		_detectButtonsInItemContainer, _fixedPadding, _isLoopable, _snapItems, _scrollBehaviourType, _scrollVelocity, _snapSpeed, _decceleration,
		_ignoreTapOnScrollingMomentum, _areLimitItemsCentered, _velocityThreshold, _scrollThreshold, _useFixedSpacing, _evenlySpaceNonScrollable, _clipsItems)
};

}
