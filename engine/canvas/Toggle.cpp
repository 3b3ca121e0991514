/*
 * Turns over by tap or submit, shows a mark while on, and heeds its group.
 */
#include "Toggle.h"
#include "ToggleGroup.h"

namespace Engine
{

REGISTER(Toggle)

void Toggle::EnterWorld()
{
	Selectable::EnterWorld();
	if (group) group->Add(*this);
	ShowMark();
}

void Toggle::LeaveWorld()
{
	if (group) group->Remove(*this);
	Selectable::LeaveWorld();
}

void Toggle::SetGroup(ToggleGroup* value)
{
	if (group == value) return;
	if (group) group->Remove(*this);
	group = value;
	// A hidden one joins later, in EnterWorld.
	if (group && IsActiveAndEnabled()) group->Add(*this);
}

void Toggle::SetOn(bool value)
{
	if (isOn == value || (!value && group && !group->MayTurnOff(*this))) return;
	// Set before the others are turned off, since the group lets them go only while another one is
	// on.
	isOn = value;
	ShowMark();
	// Listeners of the others may remove this toggle; then it must not be touched again.
	const Ref<Toggle> self(this);
	if (isOn && group) group->TurnOthersOff(*this);
	if (self) Changed(isOn);
}

void Toggle::ShowMark()
{
	if (mark) mark->SetEnabled(isOn);
}

void Toggle::OnPointerClick(const PointerEvent&) { TurnOver(); }

void Toggle::OnSubmit()
{
	Selectable::OnSubmit();
	TurnOver();
}

void Toggle::TurnOver()
{
	if (IsActiveAndEnabled() && IsInteractable()) SetOn(!isOn);
}

}
