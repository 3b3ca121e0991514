#pragma once
#include "levels/Board.h"
#include <Radaz.Sprites/Tilemap.h>

namespace RadazTrovapark::DavoVuvu
{

// The board that is played: its floor, the paint on it, and the light on the paint.
class DavoVuvuLevel : public Component
{
public:
	void Show(const Board& board);
	float FitInto(glm::vec2 room, float largestScale); // its middle comes to its parent's place; answers its scale

	glm::ivec2 StartPosition() const { return m_StartPosition; }
	Radaz::Sprites::Tilemap& FloorTilemap() const { return *m_FloorTilemap; }
	Radaz::Sprites::Tilemap& PaintedFloorTilemap() const { return *m_PaintedFloorTilemap; }
	Radaz::Sprites::Tilemap& PaintedFloorLightenedColor() const { return *m_PaintedFloorLightenedColor; }

private:
	Ref<Radaz::Sprites::Tile> m_FloorTile;
	Ref<Radaz::Sprites::Tilemap> m_FloorTilemap, m_PaintedFloorTilemap, m_PaintedFloorLightenedColor;
	glm::ivec2 m_StartPosition{0};

	FIELDS(m_FloorTile, m_FloorTilemap, m_PaintedFloorTilemap, m_PaintedFloorLightenedColor)
};

}
