/*
 * Lets a finger that moves across a list take a copy of the touched entry along. A container
 * passes moves to its base class until IsPulledOut agrees; PullOut then makes the copy, and later
 * moves place it under the finger. The end of the touch destroys the copy or leaves it lying, and
 * clears m_Dragged in both cases. TouchMove together with TouchDrag marks a drag, and the list
 * goes by that when it asks its containers.
 */
#include "DraggableScrollItemController.h"
#include <Radaz.Audio/AudioManager.h>
#include <Radaz.UI.Components/ClipShaders.h>

namespace Radaz::UI::Scrollers::Draggable
{

REGISTER(DraggableScrollDataItem)
REGISTER(DraggableItemContainer)
REGISTER(DraggableScrollItemController)

namespace { constexpr float AboveTheList = 20, Anywhere = 100000; } // in depth, and for what isn't cut off any more

void DraggableScrollItemController::OnStart()
{
	// The manager holds one list: where several share it, the last to start is the one it knows.
	if (ItemContainersManager) ItemContainersManager->ScrollController = this;
	ScrollItemController::OnStart();
}

ItemContainer* DraggableScrollItemController::CreateItemContainer(SceneObject& object)
{
	if (ItemContainerIsDraggable) return object.Add<DraggableItemContainer>();
	return ScrollItemController::CreateItemContainer(object);
}

bool DraggableScrollItemController::IsItemContainerDragged() const
{
	return std::any_of(ItemContainers().begin(), ItemContainers().end(), [](ItemContainer* container)
	{
		const auto* draggable = dynamic_cast<DraggableItemContainer*>(container);
		return draggable && draggable->IsDragging();
	});
}

// ---- one of its places ----

static const DraggableScrollItemController& ListOf(const ItemContainer& container)
{
	// Throws std::bad_cast for any other kind of list, so these containers must belong to a
	// DraggableScrollItemController.
	return dynamic_cast<const DraggableScrollItemController&>(container.ScrollController());
}

void DraggableItemContainer::OnDestroy()
{
	if (m_Dragged) Destroy(m_Dragged.Get());
	ItemContainer::OnDestroy();
}

SceneObject* DraggableItemContainer::TakeDraggedItem()
{
	SceneObject* taken = m_Dragged;
	m_Dragged = nullptr;
	return taken;
}

bool DraggableItemContainer::OnTouchBegan(const TouchInput::TouchEvent& touch)
{
	const auto& list = ListOf(*this);
	return (list.HandleTouchesOutOfBounds || list.IsWithinStretch(list.PlaceOf(touch))) && ItemContainer::OnTouchBegan(touch);
}

bool DraggableItemContainer::IsPulledOut(glm::vec2 way) const
{
	const auto* entry = dynamic_cast<DraggableScrollDataItem*>(ScrollDataItem());
	// Once the base class has made a scroll of the touch, IsTapping is false and nothing can be
	// pulled out until the next touch.
	if (!entry || !entry->IsDraggable || !IsTapping() || !MayBeTouched()) return false;
	const auto& list = ListOf(*this);
	// Only the way across counts: with a tolerance of 30 in a vertical list, (31, 200) pulls the
	// entry out and (30, 200) doesn't.
	return list.IsVertical() ? std::abs(way.x) > list.ItemDragDeltaTolerance.x : std::abs(way.y) > list.ItemDragDeltaTolerance.y;
}

void DraggableItemContainer::OnTouchMoved(const TouchInput::TouchEvent& touch)
{
	const glm::vec3 place = ListOf(*this).PlaceOf(touch);
	if (!m_Dragged)
	{
		if (!IsPulledOut(glm::vec2(place - m_TouchBeganAt))) return ItemContainer::OnTouchMoved(touch);
		PullOut();
	}
	if (!m_Dragged) return; // who heard of it has taken it already
	m_CurrentTouchedPosition = place;
	m_Dragged->SetPosition(glm::vec3(glm::vec2(place + m_Offset), m_Dragged->Position().z));
	Tell(ItemContainerTouchStates::TouchMove, ItemContainerTouchSubStates::TouchDrag);
}

void DraggableItemContainer::PullOut()
{
	// Must come first: the item lies in this container, so its position and the copy would
	// otherwise include the pressed offset and scale.
	RemoveTappedFeedback();
	OnItemDraggedOut(*this);
	m_TouchState = ItemContainerTouchStates::TouchMove;
	m_TouchSubState = ItemContainerTouchSubStates::TouchDrag;
	const auto& list = ListOf(*this);
	DraggableItemContainerManager* const manager = list.ItemContainersManager;
	// Measured from where the touch began: item at (100, 50), touch at (90, 45) gives (10, 5), so
	// a finger at (130, 45) puts the copy at (140, 50).
	m_Offset = Item()->Position() - m_TouchBeganAt;
	m_Dragged = manager ? manager->Clone(*Item()) : Copy(*Item(), list.Owner().Parent(), Keep::World);
	SceneObject& dragged = *m_Dragged;
	dragged.SetName(Item()->Name());
	dragged.SetPosition(Item()->Position() - glm::vec3(0, 0, manager ? manager->DraggableItemContainerZoffset : AboveTheList));
	dragged.SetActive(true);
	Components::Clip(dragged, list.IsVertical(), list.IsVertical() ? Anywhere : -Anywhere, list.IsVertical() ? -Anywhere : Anywhere);
	Audio::AudioManager::Instance().PlaySFX(SfxTouchBegin);
	if (manager) manager->OnItemCloned(dragged);
	ContainerCloned(dragged);
}

void DraggableItemContainer::OnTouchEnded(const TouchInput::TouchEvent& touch)
{
	if (TouchSubState() != ItemContainerTouchSubStates::TouchDrag) return ItemContainer::OnTouchEnded(touch);
	const bool isDropped = touch.Phase == TouchPhase::Ended;
	if (isDropped) Audio::AudioManager::Instance().PlaySFX(SfxTouchEnded);
	// Told before the copy is destroyed, so that an observer can still call TakeDraggedItem, which
	// empties m_Dragged and so keeps the copy. A cancelled touch destroys an untaken copy even
	// when AutoDestroyDraggableItemContainer is off.
	Tell(ItemContainerTouchStates::TouchEnd, isDropped ? ItemContainerTouchSubStates::TouchDrag : ItemContainerTouchSubStates::TouchFail);
	if (m_Dragged && (ListOf(*this).AutoDestroyDraggableItemContainer || !isDropped)) Destroy(m_Dragged.Get());
	m_Dragged = nullptr;
	m_TouchState = ItemContainerTouchStates::TouchFail;
	m_TouchSubState = ItemContainerTouchSubStates::TouchFail;
}

}
