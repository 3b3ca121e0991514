#pragma once
#include "Board.h"

namespace RadazTrovapark::Tangram
{

// Where a figure has its face: in the highest row with two whole squares side by side, and over two rows if it can;
// smaller where there is less room.
struct FacePlace
{
	glm::vec2 middle{0};   // in squares
	float scale = 1;
	glm::vec2 shoulder{0}; // the right one, counted from the middle; the left one lies opposite

	explicit FacePlace(const Board& board);
};

}
