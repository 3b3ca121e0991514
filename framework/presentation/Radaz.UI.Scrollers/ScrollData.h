#pragma once
#include "ScrollStates.h"
#include <engine/audio/AudioClip.h>
#include <engine/core/Class.h>
#include <engine/core/Component.h>
#include <engine/physics3d/Colliders3D.h>

namespace Radaz::UI::Scrollers
{

// One entry of a list: what a scroller shows for it. It needs a BoxCollider3D, or a collider named here, to be measured by;
// without one it is shown for a moment.
class ScrollDataItem : public Component
{
public:
	Ref<SceneObject> ToBeDisplayed;       // none: the item's first child
	Ref<Collider> ItemCollider;
	Ref<AudioClip> SfxTouchBegin, SfxTouchEnded, SfxTap;
	ScrollDataItemAlignment Alignment = ScrollDataItemAlignment::Center; // which edge lies on the list's middle line
	float AlignmentPadding = 0;
	bool ItemIsHighlighted = false;
	bool ShowInTray = true;               // off: it keeps its index, but takes no place

	const std::string& ItemID() const { return _itemID; }
	void SetItemID(std::string id) { _itemID = std::move(id); }
	bool ItemTappedFeedbackEnabled() const { return _enableItemTappedFeedback; }
	const glm::vec3& FeedbackPositionOffset() const { return _feedbackPositionOffset; } // while it is pressed
	const glm::vec3& FeedbackScaleOffset() const { return _feedbackScaleOffset; }

	virtual int CompareTo(const ScrollDataItem& other) const; // below 0: it comes before the other. By the objects' names
	virtual void HighlightItem(bool enable);
	SceneObject* GetHighlightItem() const { return _highlightItem; } // what is shown then

protected:
	void OnWake() override;

private:
	std::string _itemID;
	Ref<SceneObject> _highlightItem;
	bool _enableItemTappedFeedback = false;
	glm::vec3 _feedbackPositionOffset{0}, _feedbackScaleOffset{0};

	FIELDS(ToBeDisplayed, ItemCollider, SfxTouchBegin, SfxTouchEnded, SfxTap, Alignment, AlignmentPadding, ShowInTray, _itemID, _highlightItem,
		_enableItemTappedFeedback, _feedbackPositionOffset, _feedbackScaleOffset)
};

// The entries of a list, in order. As a rule they stand below this component's object.
class ScrollData : public Component
{
public:
	std::vector<Ref<ScrollDataItem>> ComponentList;
	bool AutoFeedComponentList = true;   // finds them itself
	bool ShouldSortComponentList = true;

	const std::string& HighlightedItemId() const { return m_HighlightedItemId; }

	void Initialization(bool forceInitialized);
	void FeedComponentList();
	virtual void RefreshComponentList();

	int GetIndex(std::string_view itemId) const; // -1 when there is none
	ScrollDataItem* GetScrollDataItemItemByItemID(std::string_view itemId) const;
	void InsertBefore(ScrollDataItem* toInsert, const ScrollDataItem* nextItem); // none: at the end
	void InsertAfter(ScrollDataItem* toInsert, const ScrollDataItem* prevItem);  // none: at the beginning

	void HighlightItem(const std::string& itemId);
	void UnHighlightItem();
	void SetComponentVisible(ScrollDataItem* item, bool visible);
	virtual void HighlightData(ScrollDataItem& item) { item.HighlightItem(true); }
	virtual void UnhighlightData(ScrollDataItem& item) { item.HighlightItem(false); }

protected:
	void OnWake() override { Initialization(false); }

private:
	std::string m_HighlightedItemId;
	bool m_IsInitialized = false;

	FIELDS(ComponentList, AutoFeedComponentList, ShouldSortComponentList)
};

}
