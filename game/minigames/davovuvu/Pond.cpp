#include "Pond.h"

namespace RadazTrovapark::DavoVuvu
{

REGISTER(Pond)

using Radaz::Sprites::CellBounds;
using Radaz::Sprites::Tilemap;

namespace
{

constexpr int Narrowest = 2;             // cells
constexpr glm::vec2 Shore{21, 14};       // units of the hole that the floor's rim covers
constexpr float WaterLine = -11;         // the rim is seen from the front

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

CellBounds LargestHole(const Tilemap& floor)
{
	CellBounds largest;
	const CellBounds cells = floor.Cells();
	for (int y = cells.min.y; y < cells.max.y; ++y)
		for (int x = cells.min.x; x < cells.max.x; ++x)
			for (int top = y + Narrowest; top < cells.max.y; ++top)
				for (int right = x + Narrowest; right < cells.max.x; ++right)
				{
					const CellBounds part{{x, y}, {right, top}};
					const auto area = [](const CellBounds& of) { return of.Size().x * of.Size().y; };
					if (area(part) > area(largest) && IsEnclosed(floor, part) && IsFree(floor, part)) largest = part;
				}
	return largest;
}

}

void Pond::Fill(const Tilemap& floor)
{
	const CellBounds hole = LargestHole(floor);
	m_Water->Owner().SetActive(hole != CellBounds());
	if (hole == CellBounds()) return;
	const glm::vec3 from = floor.Owner().ToLocal(floor.PlaceOf(hole.min)), to = floor.Owner().ToLocal(floor.PlaceOf(hole.max));
	const glm::vec2 size(to - from), cell = size / glm::vec2(hole.Size());
	m_Water->SetSize(size - Shore);
	m_Water->Owner().SetLocalPosition({glm::vec2(from) - cell / 2.f + size / 2.f + glm::vec2(0, WaterLine), 0});
	m_Swimmer->SetLocalScale(std::min(1.3f, size.y / 150));
}

}
