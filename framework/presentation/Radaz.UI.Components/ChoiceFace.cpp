/*
 * Shows the sprite "choice-" plus the state, and darkens the text for "on", white otherwise.
 */
#include "ChoiceFace.h"
#include <Radaz.Colors/Palette.h>

namespace Radaz::UI::Components
{

REGISTER(ChoiceFace)

void ChoiceFace::SwitchSprite(const std::string& state)
{
	SetCurrentSprite("choice-" + state);
	if (m_Text) m_Text->color = state == "on" ? Colors::Palette::Night : Color::White;
}

}
