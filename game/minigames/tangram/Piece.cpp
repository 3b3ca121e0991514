/*
 * Describes the pieces as cells on a grid and does the sums that the board and the faces need.
 * CellsOf gives a piece unturned, TurnLeft and Moved bring it to its place, and Extent measures
 * the result.
 */
#include "Piece.h"
#include <algorithm>
#include <utility>

namespace RadazTrovapark::Tangram
{

using enum eTriangles;

bool AreTrianglesCompatible(eTriangles current, eTriangles triangleToPlace)
{
	// Only opposite corners make a whole, in either order; Full goes with nothing.
	const auto are = [&](eTriangles a, eTriangles b) { return (current == a && triangleToPlace == b) || (current == b && triangleToPlace == a); };
	return are(TopLeft, BottomRight) || are(TopRight, BottomLeft);
}

PieceCells CellsOf(PieceType type)
{
	switch (type)
	{
	case PieceType::Square: return {{{0, 0}, Full}};
	case PieceType::Diamond: return {{{0, 1}, BottomRight}, {{1, 1}, BottomLeft}, {{0, 0}, TopRight}, {{1, 0}, TopLeft}};
	case PieceType::Rectangle: return {{{0, 0}, Full}, {{1, 0}, Full}};
	case PieceType::SmallTriangle: return {{{0, 0}, BottomLeft}};
	case PieceType::MediumTriangle: return {{{0, 0}, BottomRight}, {{1, 0}, BottomLeft}};
	case PieceType::LargeTriangle: return {{{0, 1}, BottomLeft}, {{0, 0}, Full}, {{1, 0}, BottomLeft}};
	case PieceType::Parallelogram: return {{{0, 0}, BottomRight}, {{1, 0}, TopLeft}};
	}
	return {};
}

void TurnLeft(PieceCells& cells)
{
	// Indexed by eTriangles, so it must keep that order. The turn is about square (0, 0), and
	// squares may become negative: (1, 0) with TopLeft becomes (0, 1) with BottomLeft.
	constexpr eTriangles Turned[] = {Full, BottomLeft, TopLeft, BottomRight, TopRight};
	for (PieceCell& cell : cells) cell = {{-cell.square.y, cell.square.x}, Turned[int(cell.triangle)]};
}

PieceCells Moved(PieceCells cells, glm::ivec2 by)
{
	for (PieceCell& cell : cells) cell.square += by;
	return cells;
}

bool AreNeighbours(const PieceCells& a, const PieceCells& b)
{
	return std::any_of(a.begin(), a.end(), [&](const PieceCell& cell)
	{
		return std::any_of(b.begin(), b.end(), [&](const PieceCell& other)
		{
			const glm::ivec2 way = glm::abs(cell.square - other.square);
			// 0 is the same square, 1 a common side; squares that touch at a corner have 2. Which
			// halves are covered isn't looked at.
			return way.x + way.y <= 1;
		});
	});
}

// Needs at least one cell. most starts from least, which is declared before it and so is set
// first.
Extent::Extent(const PieceCells& cells) : least(cells.front().square), most(least)
{
	for (const PieceCell& cell : cells)
	{
		least = glm::min(least, cell.square);
		most = glm::max(most, cell.square);
	}
}

}
