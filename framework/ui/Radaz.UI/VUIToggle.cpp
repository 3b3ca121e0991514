/*
 * Adds a button's events and a style to the engine's toggle, and tells derived types when to
 * change colours. Presses, releases and selections reach Toggle first and then Tell(), which
 * raises the event and calls ShowColors(). A new value comes by way of Changed, heard only while
 * enabled, and goes out as ValueChanged.
 */
#include "VUIToggle.h"
#include <engine/canvas/ToggleGroup.h>

namespace Radaz::UI
{

REGISTER(VUIToggle)

using Interfaces::IVUIButton;

void VUIToggle::SetStyle(Styles::VUIStyleResource* style)
{
	_style = style;
	// Worked out here and not when asked for, so a change to the mask fields counts only after the
	// next SetStyle().
	_activeStyleMask = PlatformSpecificStyleMasks.ForThisPlatform(DefaultStyleMask);
}

void VUIToggle::OnEnable()
{
	Changed.Add(this, &VUIToggle::OnValueChanged);
	ShowColors(State::Normal, false);
}

// ---- whoever hears of an event may destroy the toggle ----

void VUIToggle::Tell(const Event<IVUIButton&>& event, State look, bool isInstant)
{
	const Ref<VUIToggle> self(this);
	if (IsInteractable()) event(*this);
	// The look follows even when the toggle isn't interactable and no event was raised.
	if (self) ShowColors(look, isInstant);
}

void VUIToggle::OnValueChanged(bool value)
{
	const Ref<VUIToggle> self(this);
	ValueChanged(value);
	if (self) ShowColors(State::Normal, false);
}

void VUIToggle::OnPointerEnter(const PointerEvent& event)
{
	Toggle::OnPointerEnter(event);
	_isPointerInside = true;
	ShowColors(State::Highlighted, false);
}

void VUIToggle::OnPointerExit(const PointerEvent& event)
{
	Toggle::OnPointerExit(event);
	_isPointerInside = false;
	ShowColors(State::Normal, false);
}

void VUIToggle::OnPointerDown(const PointerEvent& event)
{
	Toggle::OnPointerDown(event);
	Tell(Pressed, State::Pressed);
}

void VUIToggle::OnPointerUp(const PointerEvent& event)
{
	Toggle::OnPointerUp(event);
	// A finger that has left or is dragging raises no Released, but the resting look must still
	// come back.
	if (_isPointerInside && !event.isDragging) Tell(Released, State::Normal);
	else ShowColors(State::Normal, false);
}

void VUIToggle::OnSelect()
{
	Toggle::OnSelect();
	Tell(Selected, State::Highlighted);
}

void VUIToggle::OnDeselect()
{
	Toggle::OnDeselect();
	Tell(Deselected, State::Normal, true);
}

void VUIToggle::OnSubmit()
{
	const Ref<VUIToggle> self(this);
	Toggle::OnSubmit();
	// Toggle's part may change the value, and a listener to that may have destroyed the toggle
	// before Released.
	if (self) Tell(Released, State::Pressed);
}

}
