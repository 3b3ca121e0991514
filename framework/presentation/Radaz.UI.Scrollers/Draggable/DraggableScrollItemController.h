#pragma once
#include "../ScrollItemController.h"
#include "DraggableItemContainerManager.h"

// A list whose entries can be pulled out, as from a tray: a finger that goes across the list takes a copy along.
namespace Radaz::UI::Scrollers::Draggable
{

class DraggableScrollDataItem : public ScrollDataItem
{
public:
	bool IsDraggable = true;

	FIELDS(IsDraggable)
};

class DraggableItemContainer : public ItemContainer
{
public:
	Event<ItemContainer&> OnItemDraggedOut;
	Event<SceneObject&> ContainerCloned; // what follows the finger

	bool IsDragging() const { return TouchState() == ItemContainerTouchStates::TouchMove && TouchSubState() == ItemContainerTouchSubStates::TouchDrag; }
	SceneObject* DraggedItem() const { return m_Dragged; }
	SceneObject* TakeDraggedItem(); // for who keeps it where it was dropped: in OnItemTouchDrop
	void CancelDragging() { CancelTouches(); }

	bool OnTouchBegan(const TouchInput::TouchEvent& touch) override;
	void OnTouchMoved(const TouchInput::TouchEvent& touch) override;
	void OnTouchEnded(const TouchInput::TouchEvent& touch) override;

protected:
	void OnDestroy() override;

private:
	bool IsPulledOut(glm::vec2 way) const;
	void PullOut();

	Ref<SceneObject> m_Dragged;
	glm::vec3 m_Offset{0}; // from the finger to it
};

class DraggableScrollItemController : public ScrollItemController
{
public:
	glm::vec2 ItemDragDeltaTolerance{30, 30};      // units across the list that pull an entry out; x for lists from top to bottom
	bool ItemContainerIsDraggable = true;
	bool AutoDestroyDraggableItemContainer = true; // what is let go vanishes, unless somebody takes it
	bool HandleTouchesOutOfBounds = true;          // also entries beyond the stretch
	Ref<DraggableItemContainerManager> ItemContainersManager; // of what is pulled out; none: that lies beside the list

	bool IsItemContainerDragged() const override;
	bool IsWithinStretch(glm::vec3 place) const { return ListPlaceOf(place) >= 0 && ListPlaceOf(place) <= StretchLength(); }

protected:
	void OnStart() override;
	ItemContainer* CreateItemContainer(SceneObject& object) override;

	FIELDS(ItemDragDeltaTolerance, ItemContainerIsDraggable, AutoDestroyDraggableItemContainer, HandleTouchesOutOfBounds, ItemContainersManager)
};

}
