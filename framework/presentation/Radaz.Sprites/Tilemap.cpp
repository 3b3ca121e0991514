/*
 * Keeps tiles in a grid that grows as needed, and draws them as one mesh. Changes only mark the
 * map as unwritten; the next late frame writes the whole mesh once, however many there were. For
 * that it asks each tile for the pictures that fit its neighbours and appends them layer by layer.
 * One mesh is shown with one material, so all sprites must name the same.
 */
#include "Tilemap.h"
#include "AtlasDataResolution.h"
#include "RadazSprite.h"
#include <engine/core/Log.h>

namespace Radaz::Sprites
{

REGISTER(Tilemap)

namespace
{

// The grid is a full rectangle, so one far cell costs all those between. With the spare ones this
// keeps it to 2016 by 2016 cells.
constexpr int Farthest = 1000; // cells from the first one
constexpr int Spare = 8;       // that are made with each new one at the edge

std::string Text(glm::ivec2 cell) { return fmt::format("({}, {})", cell.x, cell.y); }

}

void Tilemap::AddNeeded()
{
	if (!Get<MeshRenderer>()) Add<MeshRenderer>();
}

void Tilemap::OnWake() { m_Mesh = Mesh::New("Tilemap"); }
void Tilemap::OnLateFrame() { WriteIfChanged(); }
void Tilemap::OnDestroy() { Destroy(m_Mesh); }

// ---- cells

const Tilemap::Cell* Tilemap::Find(glm::ivec2 cell) const
{
	// At() doesn't check its index, so the room has to be asked first. The cast only reaches At(),
	// and callers get the cell as const.
	return m_Room.Contains(cell) ? &const_cast<Tilemap*>(this)->At(cell) : nullptr;
}

Tile* Tilemap::TileAt(glm::ivec2 cell) const
{
	const Cell* found = Find(cell);
	return found ? found->tile.Get() : nullptr;
}

Color Tilemap::ColorAt(glm::ivec2 cell) const
{
	const Cell* found = Find(cell);
	return found ? found->color : Color::White;
}

void Tilemap::SetTile(glm::ivec2 cell, Tile* tile)
{
	if (glm::any(glm::greaterThan(glm::abs(cell), glm::ivec2(Farthest))))
		return Log::Error(Owner().Path() + ": no map reaches as far as the cell " + Text(cell), {}, this);
	if (!tile && !m_Room.Contains(cell)) return;
	MakeRoomFor(cell);
	// Replaces the whole cell, so that colour and scale of an earlier tile don't pass to the new
	// one.
	At(cell) = {tile, Color::White};
	m_HasNewCells = true;
	m_IsWritten = false;
}

Tilemap::Cell* Tilemap::NeedTile(glm::ivec2 cell)
{
	if (HasTile(cell)) return &At(cell);
	Log::Error(Owner().Path() + ": there is no tile to be changed in the cell " + Text(cell), {}, this);
	return nullptr;
}

void Tilemap::SetColor(glm::ivec2 cell, const Color& color)
{
	Cell* tile = NeedTile(cell);
	if (!tile || tile->color == color) return;
	tile->color = color;
	m_IsWritten = false;
}

void Tilemap::SetScale(glm::ivec2 cell, float scale)
{
	Cell* tile = NeedTile(cell);
	if (!tile || tile->scale == scale) return;
	tile->scale = scale;
	m_IsWritten = false;
}

void Tilemap::Clear()
{
	// The room stays as large as it was; only the tiles go.
	std::fill(m_Grid.begin(), m_Grid.end(), Cell());
	m_HasNewCells = true;
	m_IsWritten = false;
}

void Tilemap::MakeRoomFor(glm::ivec2 cell)
{
	if (m_Room.Contains(cell)) return;
	const CellBounds before = m_Room;
	const bool isFirst = m_Grid.empty();
	// The empty room at (0, 0) mustn't count, or a first cell far off would stretch the grid back
	// to there. A first cell (3, 4) gives a room from (-5, -4) up to, but without, (11, 12).
	m_Room.min = isFirst ? cell - Spare : glm::min(before.min, cell - Spare);
	m_Room.max = isFirst ? cell + Spare : glm::max(before.max, cell + Spare);
	std::vector<Cell> old(size_t(m_Room.Size().x) * size_t(m_Room.Size().y));
	old.swap(m_Grid);
	size_t next = 0;
	// At() already reckons with the new room, while the old cells are read in the row order in
	// which they were stored.
	for (int y = before.min.y; y < before.max.y; ++y)
		for (int x = before.min.x; x < before.max.x; ++x) At({x, y}) = std::move(old[next++]);
}

const CellBounds& Tilemap::Cells() const
{
	if (!std::exchange(m_HasNewCells, false)) return m_Cells;
	// Starts inside out, so that the first tile found sets both corners: one at (2, 3) alone gives
	// (2, 3) to (3, 4). If none is found it stays so, and is made empty below.
	m_Cells = {m_Room.max, m_Room.min};
	for (int y = m_Room.min.y; y < m_Room.max.y; ++y)
		for (int x = m_Room.min.x; x < m_Room.max.x; ++x)
			if (HasTile({x, y})) m_Cells = {glm::min(m_Cells.min, {x, y}), glm::max(m_Cells.max, {x + 1, y + 1})};
	if (m_Cells.min.x >= m_Cells.max.x) m_Cells = {};
	return m_Cells;
}

// ---- places

Bounds Tilemap::MeshBounds() const
{
	const CellBounds& cells = Cells();
	if (cells == CellBounds()) return {};
	return {glm::vec3(glm::vec2(cells.min) * cellSize, 0), glm::vec3(glm::vec2(cells.max) * cellSize, 0)};
}

// Rounds down and not towards zero: with cells of 50, a place at -10 lies in cell -1.
glm::ivec2 Tilemap::CellAt(glm::vec3 place) const { return glm::ivec2(glm::floor(glm::vec2(Owner().ToLocal(place)) / cellSize)); }
glm::vec3 Tilemap::PlaceOf(glm::ivec2 cell) const { return Owner().ToWorld(glm::vec3((glm::vec2(cell) + 0.5f) * cellSize, 0)); }

// ---- drawing

uint8_t Tilemap::NeighboursOf(glm::ivec2 cell) const
{
	// In the order of the bits that Tile expects, upper left first. Cells outside the room count
	// as having no tile.
	constexpr glm::ivec2 Ways[] = {{-1, 1}, {0, 1}, {1, 1}, {-1, 0}, {1, 0}, {-1, -1}, {0, -1}, {1, -1}};
	int neighbours = 0;
	for (int i = 0; i < 8; ++i) neighbours |= int(HasTile(cell + Ways[i])) << i;
	return uint8_t(neighbours);
}

void Tilemap::WriteIfChanged()
{
	if (m_IsWritten && m_ScreenScale == RadazSprite::ScreenScale()) return;
	// Set before the work, so that a map with sprites on two pages throws once and not in each
	// frame until something changes.
	m_IsWritten = true;
	m_ScreenScale = RadazSprite::ScreenScale();

	size_t layers = 0;
	m_Shown.clear();
	const CellBounds& cells = Cells();
	for (int y = cells.max.y; y-- > cells.min.y;) // what stands further down lies on top
		for (int x = cells.min.x; x < cells.max.x; ++x)
			if (const Tile* tile = TileAt({x, y}))
			{
				m_Shown.emplace_back(glm::ivec2(x, y), &tile->PicturesFor(NeighboursOf({x, y})));
				layers = std::max(layers, m_Shown.back().second->size());
			}

	const Mesh::Lists to = m_Mesh->Rewrite();
	const std::string* material = nullptr;
	// Layers outside, cells inside: tiles with two and three pictures are written as A1 B1 A2 B2
	// B3.
	for (size_t layer = 0; layer < layers; ++layer)
		for (const auto& [cell, pictures] : m_Shown)
		{
			if (layer >= pictures->size()) continue;
			const auto [sprite, isTinted] = (*pictures)[layer];
			if (material && *material != sprite->Material) throw std::runtime_error(Owner().Path() + ": " + sprite->Name + " lies on another page than the map's other sprites");
			material = &sprite->Material;
			const Color& color = At(cell).color;
			Write(to, *sprite, cell, isTinted ? color : Color::White.WithAlpha(color.a));
		}
	if (material) ShowWith(*material);
}

void Tilemap::Write(const Mesh::Lists& to, const SpriteData& picture, glm::ivec2 cell, const Color& color)
{
	const glm::vec3 middle((glm::vec2(cell) + 0.5f) * cellSize, 0);
	const float scale = At(cell).scale;
	// A picture's indices count from its own first point. After 8 points of others, its index 2
	// must become 10.
	const auto first = uint32_t(to.points.size());
	for (const glm::vec3& point : picture.Vertices) to.points.push_back(middle + point * scale);
	for (const glm::vec2& place : picture.Uvs) to.places.emplace_back(place, 0, 0);
	// Fills in only the points just added; earlier ones keep their colours.
	to.colors.resize(to.points.size(), color);
	for (const uint32_t index : picture.Indices) to.triangles.push_back(first + index);
}

void Tilemap::ShowWith(const std::string& material)
{
	// The renderer may still hold the material set last time. It is kept for comparison, or ours
	// would be taken for the game's own after a change of atlas.
	const Ref<Material> before = m_Atlas;
	if (!m_Atlas || m_AtlasPath != material) m_Atlas = &Resources::Need<Material>(material);
	m_AtlasPath = material;
	auto& renderer = Need<MeshRenderer>();
	const bool isOurs = !renderer.SharedMaterial() || renderer.SharedMaterial() == before;
	if (isOurs) renderer.SetSharedMaterial(m_Atlas);
	else renderer.SharedMaterial()->SetMainTexture(m_Atlas->GetTexture());
}

}
