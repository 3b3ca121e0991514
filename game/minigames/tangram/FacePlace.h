#pragma once
#include "Board.h"

namespace RadazTrovapark::Tangram
{

// Where a figure has its face: in the highest row with two whole squares side by side, and over two rows if it can;
// smaller where there is less room.
struct FacePlace
{
	std::vector<glm::ivec2> squares; // that it covers
	glm::vec2 middle{0};             // in squares
	float scale = 1;

	explicit FacePlace(const Board& board);
};

}
