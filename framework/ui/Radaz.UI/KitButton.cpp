/*
 * Stores what a screen says about a button and has the derived class draw it anew through Show
 * after each change.
 */
#include "KitButton.h"
#include <Radaz.Colors/Palette.h>

namespace Radaz::UI
{

void KitButton::SetColor(const std::string& value)
{
	color = value;
	Show();
}

void KitButton::SetText(const std::string& value)
{
	text = value;
	// Plain text replaces a key, while SetKey leaves the text stored.
	key.clear();
	Show();
}

void KitButton::SetKey(const std::string& value)
{
	key = value;
	Show();
}

void KitButton::SetIcon(const std::string& value)
{
	icon = value;
	Show();
}

const Color& KitButton::PrintColor() const { return color == "violet" ? Color::White : Colors::Palette::Night; }

}
