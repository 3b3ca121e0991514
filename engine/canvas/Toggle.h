#pragma once
#include "Selectable.h"

namespace Engine
{

class ToggleGroup;

// On or off; each tap turns it over.
//
//     <Toggle isOn="true" mark="#tick"/>                 the tick is shown while it is on
//     <Toggle group="#languages"/>                       one of several
class Toggle : public Selectable
{
public:
	Event<bool> Changed;

	bool IsOn() const { return isOn; }
	void SetOn(bool value);
	ToggleGroup* Group() const { return group; }
	void SetGroup(ToggleGroup* value);

	void OnPointerClick(const PointerEvent& event) override;
	void OnSubmit() override;

protected:
	void EnterWorld() override;
	void LeaveWorld() override;

private:
	void TurnOver();
	void ShowMark();

	bool isOn = false;
	Ref<Graphic> mark;
	Ref<ToggleGroup> group;

	FIELDS(isOn, mark, group)
};

}
