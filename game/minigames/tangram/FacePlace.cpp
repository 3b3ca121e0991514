/*
 * Finds where the face goes by giving each square of the hole a worth and taking the best, then
 * derives size, middle and shoulders from the room around it. The board must have at least one
 * square.
 */
#include "FacePlace.h"
#include <algorithm>

namespace RadazTrovapark::Tangram
{

namespace
{

constexpr float HangsBy = 0.15f;              // squares: the chin is farther from its middle than the brow
constexpr glm::vec2 ShoulderInset{0.2f, 0.2f}; // squares from the lower corner of the face's squares

}

FacePlace::FacePlace(const Board& board)
{
	const auto isWhole = [&](glm::ivec2 square)
	{
		const TangramCell* cell = board.Find(square);
		return cell && cell->RequiredTriangle == eTriangles::Full;
	};
	const auto isWide = [&](glm::ivec2 square) { return isWhole(square) && isWhole(square + glm::ivec2(1, 0)); };
	// Width outweighs wholeness, and both outweigh height: a wide square in row 2 gets 1102, a
	// lone whole one in row 4 gets 104.
	const auto worth = [&](const TangramCell& cell) { return isWhole(cell.square) * 100 + isWide(cell.square) * 1000 + cell.square.y; };
	const auto& cells = board.Cells();
	const glm::ivec2 square = std::max_element(cells.begin(), cells.end(), [&](const auto& a, const auto& b) { return worth(a) < worth(b); })->square;
	const int columns = isWide(square) ? 2 : 1, rows = isWide(square) && isWide(square - glm::ivec2(0, 1)) ? 2 : 1;
	scale = rows == 2 ? 0.86f : columns == 2 ? 0.6f : 0.42f;
	middle = glm::vec2(square) + glm::vec2(float(columns - 1), float(1 - rows)) / 2.f + glm::vec2(0, HangsBy * scale);
	// The middle was raised by HangsBy * scale, so that is taken off again here: over two rows and
	// columns the shoulder is at (0.8, -0.929).
	shoulder = glm::vec2(float(columns), float(-rows)) / 2.f + glm::vec2(-ShoulderInset.x, ShoulderInset.y - HangsBy * scale);
}

}
