/*
 * Raises Clicked for a tap or a submit while active and interactable.
 */
#include "Button.h"

namespace Engine
{

REGISTER(Button)

void Button::OnPointerClick(const PointerEvent&) { Click(); }

void Button::OnSubmit()
{
	Selectable::OnSubmit();
	Click();
}

void Button::Click()
{
	if (IsActiveAndEnabled() && IsInteractable()) Clicked();
}

}
