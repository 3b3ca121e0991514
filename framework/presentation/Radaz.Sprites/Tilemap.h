#pragma once
#include "Tile.h"
#include <engine/core/Component.h>
#include <engine/drawing/MeshRenderer.h>

namespace Radaz::Sprites
{

// From the lower left cell to above and right of the last one, which doesn't belong to them.
struct CellBounds
{
	glm::ivec2 min{0}, max{0};

	glm::ivec2 Size() const { return max - min; }
	bool Contains(glm::ivec2 cell) const { return cell.x >= min.x && cell.y >= min.y && cell.x < max.x && cell.y < max.y; }
	bool operator==(const CellBounds&) const = default;
};

// A floor, a wall, a board: tiles on a grid, drawn as one thing. Cell (0, 0) stands right above its object's place. All tiles
// of a map lie in one atlas.
//
//     <Tilemap cellSize="50 50"/>
//     m_Floor->SetTile({3, 4}, m_FloorTile);               for Ref<Tile> m_FloorTile with m_FloorTile="davovuvu/Floor"
//     if (m_Floor->HasTile(m_Floor->CellAt(place))) ...
//
// A material that the game has put on its renderer stays, as with RadazSprite.
class Tilemap : public Component, public IMeshSource
{
public:
	void SetTile(glm::ivec2 cell, Tile* tile); // none clears it
	bool HasTile(glm::ivec2 cell) const { return TileAt(cell); }
	Tile* TileAt(glm::ivec2 cell) const;
	void Clear();

	Color ColorAt(glm::ivec2 cell) const;
	void SetColor(glm::ivec2 cell, const Color& color); // of a tile that is there; a new one is white
	void SetScale(glm::ivec2 cell, float scale);        // round its middle; a new one is as large as it was drawn

	const CellBounds& Cells() const;        // round all tiles, and no larger
	Bounds MeshBounds() const override;     // the same in the map's own units
	glm::ivec2 CellAt(glm::vec3 place) const;
	glm::vec3 PlaceOf(glm::ivec2 cell) const; // its middle, in the world

	const Mesh* MeshToDraw() const override { return m_Mesh; }

protected:
	void AddNeeded() override;
	void OnWake() override;
	void OnLateFrame() override;
	void OnDestroy() override;

private:
	struct Cell
	{
		Ref<Tile> tile;
		Color color;
		float scale = 1;
	};

	Cell* NeedTile(glm::ivec2 cell);
	const Cell* Find(glm::ivec2 cell) const;
	Cell& At(glm::ivec2 cell) { return m_Grid[size_t(cell.y - m_Room.min.y) * size_t(m_Room.Size().x) + size_t(cell.x - m_Room.min.x)]; }
	void MakeRoomFor(glm::ivec2 cell);
	uint8_t NeighboursOf(glm::ivec2 cell) const;
	void WriteIfChanged();
	void Write(const Mesh::Lists& to, const SpriteData& picture, glm::ivec2 cell, const Color& color);
	void ShowWith(const std::string& material);

	glm::vec2 cellSize{50};

	std::vector<Cell> m_Grid; // row by row
	CellBounds m_Room;        // that it has cells for
	mutable CellBounds m_Cells;
	mutable bool m_HasNewCells = false;
	bool m_IsWritten = false;
	float m_ScreenScale = 0;  // that it was written for
	std::vector<std::pair<glm::ivec2, const Tile::Pictures*>> m_Shown; // while it is written
	Ref<Mesh> m_Mesh;
	Ref<Material> m_Atlas;
	std::string m_AtlasPath;

	FIELDS(cellSize)
};

}
