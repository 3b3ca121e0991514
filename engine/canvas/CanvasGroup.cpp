/*
 * Answers whether groups let an object be used or touched, and has the controls below show their
 * state anew when a group that puts them to sleep comes, goes or changes. IsInteractable walks up
 * all parents, so one sleeping group is enough, while IsCovered asks only the group on the nearest
 * canvas.
 */
#include "CanvasGroup.h"
#include "Canvas.h"
#include "Selectable.h"

namespace Engine
{

REGISTER(CanvasGroup)

void CanvasGroup::EnterWorld()
{
	Rect().Join(*this);
	// A group that lets its controls answer changes nothing for them by coming or going.
	if (!isInteractable) TellControls();
}

void CanvasGroup::LeaveWorld()
{
	Rect().Leave(*this);
	if (!isInteractable) TellControls();
}

void CanvasGroup::SetInteractable(bool value)
{
	if (isInteractable == value) return;
	isInteractable = value;
	// One that isn't active tells them in EnterWorld instead.
	if (IsActiveAndEnabled()) TellControls();
}

void CanvasGroup::TellControls() const
{
	for (Selectable* control : Owner().GetAllBelow<Selectable>()) control->ShowState();
}

bool CanvasGroup::IsInteractable(const SceneObject& object)
{
	for (const SceneObject* each = &object; each; each = each->Parent())
	{
		// Starts with the object itself, so a group beside the control counts too.
		const auto* group = each->Get<CanvasGroup>();
		if (group && group->IsActiveAndEnabled() && !group->isInteractable) return false;
	}
	return true;
}

bool CanvasGroup::IsCovered(const SceneObject& object)
{
	const auto* canvas = object.GetAbove<Canvas>();
	const auto* group = canvas ? canvas->Get<CanvasGroup>() : nullptr;
	return group && group->IsActiveAndEnabled() && !group->isTouchable;
}

}
