/*
 * Plays a whole drag at once: every IDragged of the target gets the beginning before any gets the
 * next step.
 */
#include "CanvasExtensions.h"

namespace Radaz::Extensions
{

void UiEventDispatcherExtensions::SimulateDragAndDrop(EventSystem&, SceneObject& target)
{
	PointerEvent event;
	event.isDragging = true;
	for (const auto send : {&IDragged::OnDragBegin, &IDragged::OnDrag, &IDragged::OnDragEnd})
		for (IDragged* dragged : target.GetAll<IDragged>()) (dragged->*send)(event);
}

}
