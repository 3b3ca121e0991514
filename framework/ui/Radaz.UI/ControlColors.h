#pragma once
#include "VUIText.h"
#include <engine/canvas/Selectable.h>

namespace Radaz::UI
{

ColorBlock NoColors(); // nobody has said any, so a label keeps its own

Color ColorIn(Selectable::State state, const ColorBlock& colors); // a selected control looks like any other
void FadeLabel(VUIText* label, Selectable::State state, const ColorBlock& colors, float seconds);

}
