/*
 * Colors a toggle's background and label so that it looks pressed for as long as it is on.
 * SetStyle takes the colors from the style, and both it and OnStateChanged end in ShowColors,
 * which puts the pressed look in place of the normal one while the toggle is on. The label is
 * optional: without one the text setters do nothing.
 */
#include "VUIToggleButton.h"
#include <engine/canvas/ToggleGroup.h>

namespace Radaz::UI
{

REGISTER(VUIToggleButton)

void VUIToggleButton::SetText(const std::string& text)
{
	if (_text) _text->SetValue(text);
}

void VUIToggleButton::SetLanguage(const Localization::Locales::Locale& language)
{
	if (_text) _text->SetLanguage(language);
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
	ShowColors(State::Normal, false);
}

void VUIToggleButton::ShowColors(State state, bool isInstant)
{
	if (IsOn() && state == State::Normal) state = State::Pressed;
	if (Target() && ShouldStyleBackground(ActiveStyleMask())) Target()->FadeTint(ColorIn(state, _backgroundColors), isInstant ? 0 : _backgroundColors.fadeDuration);
	if (ShouldStyleText(ActiveStyleMask())) FadeLabel(_text, state, _textColors, isInstant ? 0 : _textColors.fadeDuration);
}

void VUIToggleButton::OnStateChanged(State state, bool isInstant)
{
	VUIToggle::OnStateChanged(state, isInstant);
	const bool isTouched = state == State::Highlighted || state == State::Pressed;
	// A toggle that is on, or any state but Highlighted and Pressed, goes on as Normal, and
	// ShowColors makes Pressed of that if the toggle is on.
	ShowColors(isTouched && !IsOn() ? state : State::Normal, isInstant);
}

}
