/*
 * Clamps place and visible part to 0 to 1, and places the handle before listeners are told.
 */
#include "Scrollbar.h"

namespace Engine
{

REGISTER(Scrollbar)

void Scrollbar::SetValue(float wanted, bool tells)
{
	wanted = std::clamp(wanted, 0.f, 1.f);
	if (value == wanted) return;
	value = wanted;
	ShowShare();
	if (tells) Changed(value);
}

void Scrollbar::SetSize(float wanted)
{
	size = std::clamp(wanted, 0.f, 1.f);
	ShowShare();
}

}
