/*
 * Finds gaps in the floor by trying rectangles of cells, and tells whether a single cell has floor
 * in all four directions. The upper bounds of a rectangle are exclusive, so its max is already the
 * row or column beyond it.
 */
#include "Holes.h"

namespace RadazTrovapark::DavoVuvu
{

using Radaz::Sprites::CellBounds;
using Radaz::Sprites::Tilemap;

namespace
{

bool IsFree(const Tilemap& floor, const CellBounds& part)
{
	for (int y = part.min.y; y < part.max.y; ++y) for (int x = part.min.x; x < part.max.x; ++x) if (floor.HasTile({x, y})) return false;
	return true;
}

// Floor all along each side, or the water would stand in the open.
bool IsEnclosed(const Tilemap& floor, const CellBounds& part)
{
	for (int x = part.min.x; x < part.max.x; ++x) if (!floor.HasTile({x, part.min.y - 1}) || !floor.HasTile({x, part.max.y})) return false;
	for (int y = part.min.y; y < part.max.y; ++y) if (!floor.HasTile({part.min.x - 1, y}) || !floor.HasTile({part.max.x, y})) return false;
	return true;
}

}

CellBounds LargestHole(const Tilemap& floor, glm::ivec2 least, glm::ivec2 most)
{
	CellBounds largest;
	const CellBounds cells = floor.Cells();
	for (int y = cells.min.y; y < cells.max.y; ++y)
		for (int x = cells.min.x; x < cells.max.x; ++x)
			for (int top = y + least.y; top < std::min(cells.max.y, y + most.y + 1); ++top)
				for (int right = x + least.x; right < std::min(cells.max.x, x + most.x + 1); ++right)
				{
					const CellBounds part{{x, y}, {right, top}};
					const auto area = [](const CellBounds& of) { return of.Size().x * of.Size().y; };
					// The area is compared first to spare the scans of the floor. Of equal holes
					// the first one found stays.
					if (area(part) > area(largest) && IsEnclosed(floor, part) && IsFree(floor, part)) largest = part;
				}
	return largest;
}

bool IsInHole(const Tilemap& floor, glm::ivec2 cell)
{
	const CellBounds cells = floor.Cells();
	const auto meetsFloor = [&](glm::ivec2 step)
	{
		glm::ivec2 next = cell;
		while (cells.Contains(next) && !floor.HasTile(next)) next += step;
		// Fails if the cell itself has floor or lies outside the bounds, as no step was taken, and
		// if the search left the bounds without meeting floor.
		return next != cell && cells.Contains(next);
	};
	return meetsFloor({1, 0}) && meetsFloor({-1, 0}) && meetsFloor({0, 1}) && meetsFloor({0, -1});
}

}
