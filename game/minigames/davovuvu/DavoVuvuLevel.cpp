#include "DavoVuvuLevel.h"

namespace RadazTrovapark::DavoVuvu
{

REGISTER(DavoVuvuLevel)

void DavoVuvuLevel::Show(const Board& board)
{
	for (const auto& map : {m_FloorTilemap, m_PaintedFloorTilemap, m_PaintedFloorLightenedColor}) map->Clear();
	for (const glm::ivec2 cell : board.floor) m_FloorTilemap->SetTile(cell, m_FloorTile);
	m_StartPosition = board.start;
}

// A small board grows as far as it may or not at all, so that most tiles are of one size.
float DavoVuvuLevel::FitInto(glm::vec2 room, float largestScale)
{
	const Bounds floor = m_FloorTilemap->MeshBounds();
	const glm::vec2 unit(m_FloorTilemap->Owner().LocalScale());
	const glm::vec2 free = room / (glm::vec2(floor.max - floor.min) * unit);
	float scale = std::min(free.x, free.y);
	if (scale > 1) scale = scale > largestScale ? largestScale : 1;
	Owner().SetLocalScale({scale, scale, 1});
	Owner().SetLocalPosition({-glm::vec2(floor.min + floor.max) / 2.f * unit * scale, 0});
	return scale;
}

}
