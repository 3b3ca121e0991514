#pragma once
#include <engine/core/Namespace.h>
#include <glm/glm.hpp>
#include <vector>

namespace RadazTrovapark::Tangram
{

// What is covered of a square of the grid: all, or the half with its right angle in that corner.
enum class eTriangles { Full, TopLeft, TopRight, BottomLeft, BottomRight };

struct PieceCell
{
	glm::ivec2 square; // counted from any one, y up
	eTriangles triangle;
};
using PieceCells = std::vector<PieceCell>;

enum class PieceType { Square, Diamond, Rectangle, SmallTriangle, MediumTriangle, LargeTriangle, Parallelogram };

struct Piece
{
	PieceType type;
	int angle; // 0, 90, 180 or 270 degrees to the left
	PieceCells cells;
};

bool AreTrianglesCompatible(eTriangles current, eTriangles triangleToPlace); // together they fill the square
PieceCells CellsOf(PieceType type);
void TurnLeft(PieceCells& cells); // by 90 degrees
PieceCells Moved(PieceCells cells, glm::ivec2 by);
bool AreNeighbours(const PieceCells& a, const PieceCells& b); // by a side, or within a square

struct Extent
{
	glm::ivec2 least, most;

	explicit Extent(const PieceCells& cells);
	glm::ivec2 Size() const { return most - least + 1; }
	glm::vec2 Middle() const { return glm::vec2(least + most) / 2.f; }
};

}
