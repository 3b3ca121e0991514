#include "VUIToggle.h"

namespace Radaz::UI
{

REGISTER(VUIToggle)

using Interfaces::IVUIButton;

void VUIToggle::SetStyle(Styles::VUIStyleResource* style)
{
	_style = style;
	_activeStyleMask = PlatformSpecificStyleMasks.ForThisPlatform(DefaultStyleMask);
}

void VUIToggle::Tell(const Event<IVUIButton&>& event)
{
	if (IsInteractable()) event(*this);
}

void VUIToggle::OnPointerEnter(const PointerEvent& event)
{
	Toggle::OnPointerEnter(event);
	_isPointerInside = true;
}

void VUIToggle::OnPointerExit(const PointerEvent& event)
{
	Toggle::OnPointerExit(event);
	_isPointerInside = false;
}

void VUIToggle::OnPointerDown(const PointerEvent& event)
{
	Toggle::OnPointerDown(event);
	Tell(Pressed);
}

void VUIToggle::OnPointerUp(const PointerEvent& event)
{
	Toggle::OnPointerUp(event);
	if (_isPointerInside && !event.isDragging) Tell(Released);
}

void VUIToggle::OnSelect()
{
	Toggle::OnSelect();
	Tell(Selected);
}

void VUIToggle::OnDeselect()
{
	Toggle::OnDeselect();
	Tell(Deselected);
}

void VUIToggle::OnSubmit()
{
	const Ref<VUIToggle> self(this);
	Toggle::OnSubmit();
	if (self) Tell(Released);
}

}
