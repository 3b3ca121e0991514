#include "VUIToggleButton.h"

namespace Radaz::UI
{

REGISTER(VUIToggleButton)

void VUIToggleButton::SetText(const std::string& text)
{
	if (_text) _text->SetValue(text);
}

void VUIToggleButton::SetFontStyle(Engine::FontStyle style)
{
	if (_text) _text->SetStyle(style);
}

void VUIToggleButton::OnWake()
{
	VUIToggle::OnWake();
	_backgroundColors = Colors();
}

void VUIToggleButton::OnEnable()
{
	VUIToggle::OnEnable();
	Rest();
}

void VUIToggleButton::SetStyle(Styles::VUIStyleResource* style)
{
	VUIToggle::SetStyle(style);
	if (!style) return;
	_backgroundColors = ShouldStyleBackground(ActiveStyleMask()) ? style->ToggleButtonColors : ColorBlock();
	if (ShouldStyleText(ActiveStyleMask()))
	{
		_textColors = style->ToggleButtonTextColors;
		FadeLabel(_text, State::Normal, _textColors, 0);
	}
	Rest();
}

void VUIToggleButton::ShowColors(State state, bool isInstant)
{
	if (Target() && ShouldStyleBackground(ActiveStyleMask())) Target()->FadeTint(ColorIn(state, _backgroundColors), isInstant ? 0 : _backgroundColors.fadeDuration);
	if (ShouldStyleText(ActiveStyleMask())) FadeLabel(_text, state, _textColors, isInstant ? 0 : _textColors.fadeDuration);
}

void VUIToggleButton::OnStateChanged(State state, bool isInstant)
{
	VUIToggle::OnStateChanged(state, isInstant);
	const bool isShown = state == State::Highlighted || state == State::Pressed;
	if (IsOn()) ShowColors(State::Pressed, isInstant);
	else ShowColors(isShown ? state : State::Normal, isInstant);
}

void VUIToggleButton::OnValueChanged(bool value)
{
	const Ref<VUIToggleButton> self(this);
	VUIToggle::OnValueChanged(value);
	if (self) Rest();
}

// ---- fingers and keys: listeners may destroy it ----

void VUIToggleButton::OnPointerEnter(const PointerEvent& event)
{
	VUIToggle::OnPointerEnter(event);
	ShowColors(State::Highlighted);
}

void VUIToggleButton::OnPointerExit(const PointerEvent& event)
{
	VUIToggle::OnPointerExit(event);
	Rest();
}

void VUIToggleButton::OnPointerDown(const PointerEvent& event)
{
	const Ref<VUIToggleButton> self(this);
	VUIToggle::OnPointerDown(event);
	if (self) ShowColors(State::Pressed);
}

void VUIToggleButton::OnPointerUp(const PointerEvent& event)
{
	const Ref<VUIToggleButton> self(this);
	VUIToggle::OnPointerUp(event);
	if (self) Rest();
}

void VUIToggleButton::OnSelect()
{
	const Ref<VUIToggleButton> self(this);
	VUIToggle::OnSelect();
	if (self) ShowColors(State::Highlighted);
}

void VUIToggleButton::OnDeselect()
{
	const Ref<VUIToggleButton> self(this);
	VUIToggle::OnDeselect();
	if (self) Rest(true);
}

void VUIToggleButton::OnSubmit()
{
	const Ref<VUIToggleButton> self(this);
	VUIToggle::OnSubmit();
	if (self) ShowColors(State::Pressed);
}

}
