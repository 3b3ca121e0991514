/*
 * Moves an object with one finger by keeping the offset between the two from the start of the
 * touch.
 */
#include "DraggableComponent.h"

namespace Radaz::TouchInput::Components
{

namespace
{

glm::vec3 Along(DragAxis axis) // 1 for those that it moves along
{
	constexpr glm::vec3 Axes[] = {{1, 0, 0}, {0, 1, 0}, {0, 0, 1}, {1, 1, 0}, {1, 0, 1}, {0, 1, 1}, {1, 1, 1}};
	return Axes[int(axis)];
}

}

bool DraggableComponent::FingerBegin(const TouchEvent& touch)
{
	// The object is asked last, so that it hears only of a touch that can be followed.
	if (!GetTouchHandler().ClaimedTouches().empty() || !DraggableObj || !AssignedCamera || !DraggableObj->OnTouchBegan(touch)) return false;
	m_Depth = AssignedCamera->WorldToScreen(Owner().Position()).z;
	// Along x only, an object at (10, 20) and a finger at (4, 7) give (6, 20). With the finger at
	// (9, 30) the object goes to (15, 20).
	_offSet = Owner().Position() - PlaceOf(touch) * Along(_axis);
	return true;
}

void DraggableComponent::FingerMove(const TouchEvent& touch)
{
	if (!DraggableObj || !AssignedCamera) return;
	Owner().SetPosition(_offSet + PlaceOf(touch) * Along(_axis));
	DraggableObj->OnTouchMoved(touch);
}

}
