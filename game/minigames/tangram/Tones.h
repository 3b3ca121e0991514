#pragma once
#include "Piece.h"
#include <engine/drawing/Color.h>

namespace RadazTrovapark::Tangram
{

// The colours of a figure's pieces: each level has one family, and pieces that touch each other never look the same.
std::vector<Color> TonesOf(int level, const std::vector<Piece>& figure);

}
