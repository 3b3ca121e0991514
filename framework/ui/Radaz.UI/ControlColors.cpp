/*
 * Picks colours for a control's state and fades its label to them.
 */
#include "ControlColors.h"

namespace Radaz::UI
{

// Serves as a mark for "none given": FadeLabel compares with it and leaves the label alone.
ColorBlock NoColors() { return {Color::Clear, Color::Clear, Color::Clear, Color::Clear, Color::Clear, 0, 0}; }

Color ColorIn(Selectable::State state, const ColorBlock& colors)
{
	if (state == Selectable::State::Highlighted) return colors.highlighted;
	if (state == Selectable::State::Pressed) return colors.pressed;
	return state == Selectable::State::Disabled ? colors.disabled : colors.normal;
}

void FadeLabel(VUIText* label, Selectable::State state, const ColorBlock& colors, float seconds)
{
	if (!label || colors == NoColors()) return;
	// White underneath lets the tint alone decide the colour.
	label->SetColor(Color::White);
	label->FadeTint(ColorIn(state, colors), seconds);
}

}
