#include "ChoiceFace.h"

namespace Radaz::UI::Components
{

REGISTER(ChoiceFace)

void ChoiceFace::SwitchSprite(const std::string& state)
{
	SetCurrentSprite("choice-" + state);
	if (m_Text) m_Text->color = state == "on" ? Color::FromHex(0x1A0F3C) : Color::White;
}

}
