#include "StillPictures.h"
#include "Canvas.h"
#include "TextureArrays.h"
#include <algorithm>

namespace Engine
{

namespace
{

constexpr int CellSize = 32;        // pixels
constexpr float LeastSaved = 0.08f; // of the viewport, else the picture isn't worth a draw call of its own
constexpr float CostOfCopy = 0.6f;  // of a pixel that is copied, against one of a sprite
constexpr int FramesBefore = 3;       // in which the same things have followed each other

// Drawn into once, then copied pixel by pixel.
struct PixelCopy : Texture
{
	PixelCopy(int width, int height) : Texture(width, height, Filter::Nearest) {}
};

bool CanBeKept(const SortedMesh& mesh)
{
	if (mesh.stillLook == 0) return false;
	const MaterialLook& look = MaterialLook::Of(*mesh.drawn.material);
	const auto isDrawnInto = [](const Ref<Texture>& texture) { return texture && TextureArrays::SlotOf(*texture).isTarget; };
	if (isDrawnInto(look.texture) || std::any_of(look.moreTextures.begin(), look.moreTextures.end(), isDrawnInto)) return false;
	return look.timeAt < 0 && !look.glitch && look.stretch == 0 && look.brush.sourceFactor == uint32_t(BlendFactor::One)
		&& look.brush.targetFactor == uint32_t(BlendFactor::OneMinusSourceAlpha);
}

uint64_t LookOf(const Texture* texture)
{
	if (!texture) return 0;
	const TextureSlot& slot = TextureArrays::SlotOf(*texture);
	return MixHash(uint64_t(reinterpret_cast<uintptr_t>(&slot)), slot.uploadedAt);
}

// Which parts of the screen things cover, and where nothing shines through them.
class Cells
{
public:
	enum Cover : uint8_t { Nothing, Something, Everything };

	explicit Cells(const Pass& pass)
		: m_Pass(pass), m_Columns((pass.viewport.z + CellSize - 1) / CellSize), m_Rows((pass.viewport.w + CellSize - 1) / CellSize), m_Cover(size_t(m_Columns) * m_Rows)
	{
	}

	void Add(const DrawnMesh& drawn)
	{
		const auto& triangles = drawn.mesh->Triangles();
		for (size_t i = 0; i + 2 < triangles.size(); i += 3) AddTriangle(Pixel(drawn, triangles[i]), Pixel(drawn, triangles[i + 1]), Pixel(drawn, triangles[i + 2]));
		if (!HasSolidInside(drawn) || !MaterialLook::Of(*drawn.material).keeps.empty()) return; // what is cut off shows nothing
		const auto& solid = drawn.mesh->SolidTriangles();
		for (size_t i = 0; i + 5 < solid.size(); i += 6) AddSolid(drawn, &solid[i]);
	}

	// What copying the picture costs less than drawing its parts, as a share of the viewport.
	float Saved() const
	{
		const auto copied = float(std::count_if(m_Cover.begin(), m_Cover.end(), [](uint8_t cover) { return cover != Nothing; }));
		return (m_Drawn - CostOfCopy * copied) / float(m_Cover.size());
	}

	Cover At(int column, int row) const { return Cover(m_Cover[size_t(row) * m_Columns + column]); }
	int Columns() const { return m_Columns; }
	int Rows() const { return m_Rows; }

private:
	glm::vec2 Pixel(const DrawnMesh& drawn, uint32_t corner) const
	{
		const glm::vec4 place = m_Pass.camera * (drawn.placed * glm::vec4(drawn.mesh->Points()[corner], 1));
		return (glm::vec2(place) / std::max(place.w, 1e-6f) * 0.5f + 0.5f) * glm::vec2(m_Pass.viewport.z, m_Pass.viewport.w);
	}

	template <class Visit> void InBox(glm::vec2 low, glm::vec2 high, const Visit& visit)
	{
		const glm::ivec2 last(m_Columns - 1, m_Rows - 1);
		const glm::ivec2 from = glm::clamp(glm::ivec2(glm::floor(glm::clamp(low, -1e6f, 1e6f) / float(CellSize))), glm::ivec2(0), last + 1);
		const glm::ivec2 to = glm::min(glm::ivec2(glm::floor(glm::clamp(high, -1e6f, 1e6f) / float(CellSize))), last);
		for (int row = from.y; row <= to.y; ++row)
			for (int column = from.x; column <= to.x; ++column) visit(glm::vec2(column, row) * float(CellSize), m_Cover[size_t(row) * m_Columns + column]);
	}

	void AddTriangle(glm::vec2 a, glm::vec2 b, glm::vec2 c)
	{
		const auto cross = [](glm::vec2 x, glm::vec2 y) { return x.x * y.y - x.y * y.x; };
		if (cross(b - a, c - a) < 0) std::swap(b, c);
		const auto isBeyond = [&](glm::vec2 from, glm::vec2 to, glm::vec2 cell) // all of the cell
		{
			const glm::vec2 side = to - from, nearest = cell + glm::vec2(side.y < 0 ? CellSize : 0, side.x > 0 ? CellSize : 0);
			return cross(side, nearest - from) < 0;
		};
		const glm::vec2 low = glm::min(a, glm::min(b, c)), high = glm::max(a, glm::max(b, c)), size = high - low;
		const glm::vec2 seen = glm::max(glm::min(high, glm::vec2(m_Pass.viewport.z, m_Pass.viewport.w)) - glm::max(low, glm::vec2(0)), glm::vec2(0));
		if (size.x > 0 && size.y > 0) m_Drawn += cross(b - a, c - a) / 2 * (seen.x / size.x) * (seen.y / size.y) / float(CellSize * CellSize);
		InBox(low, high, [&](glm::vec2 cell, uint8_t& cover)
		{
			if (isBeyond(a, b, cell) || isBeyond(b, c, cell) || isBeyond(c, a, cell)) return;
			cover = std::max<uint8_t>(cover, Something);
		});
	}

	// Two triangles that make a level rectangle; others are left out.
	void AddSolid(const DrawnMesh& drawn, const uint32_t* corners)
	{
		glm::vec2 low(1e9f), high(-1e9f);
		for (int i = 0; i < 6; ++i)
		{
			const glm::vec2 at = Pixel(drawn, corners[i]);
			low = glm::min(low, at);
			high = glm::max(high, at);
		}
		for (int i = 0; i < 6; ++i)
		{
			const glm::vec2 at = Pixel(drawn, corners[i]), off = glm::min(at - low, high - at);
			if (std::max(off.x, off.y) > 0.01f) return;
		}
		InBox(low, high, [&](glm::vec2 cell, uint8_t& cover)
		{
			const glm::vec2 end = glm::min(cell + float(CellSize), glm::vec2(m_Pass.viewport.z, m_Pass.viewport.w));
			if (cell.x >= low.x && cell.y >= low.y && end.x <= high.x && end.y <= high.y) cover = Everything;
		});
	}

	const Pass& m_Pass;
	int m_Columns, m_Rows;
	std::vector<uint8_t> m_Cover;
	float m_Drawn = 0;
};

// The cells of a picture that lies so far from the viewport's corner, where the camera sees them.
void WriteCells(Mesh& mesh, const Cells& cells, const Pass& pass, glm::ivec4 part)
{
	const glm::mat4 toWorld = glm::inverse(pass.camera);
	std::vector<glm::vec3> points;
	std::vector<glm::vec2> places;
	std::vector<uint32_t> triangles, solid;
	for (int row = 0; row < cells.Rows(); ++row)
		for (int column = 0, end; column < cells.Columns(); column = end)
		{
			const Cells::Cover cover = cells.At(column, row);
			for (end = column + 1; end < cells.Columns() && cells.At(end, row) == cover;) ++end;
			if (cover == Cells::Nothing) continue;
			const auto first = uint32_t(points.size());
			for (const glm::ivec2 corner : {glm::ivec2(column, row), glm::ivec2(end, row), glm::ivec2(end, row + 1), glm::ivec2(column, row + 1)})
			{
				const glm::vec2 pixel(glm::min(corner * CellSize, glm::ivec2(pass.viewport.z, pass.viewport.w)));
				const glm::vec4 world = toWorld * glm::vec4(pixel / glm::vec2(pass.viewport.z, pass.viewport.w) * 2.f - 1.f, 0, 1);
				points.push_back(glm::vec3(world) / world.w);
				places.emplace_back((pixel.x - float(part.x)) / float(part.z), 1 - (pixel.y - float(part.y)) / float(part.w));
			}
			for (auto* list : {&triangles, &solid})
				if (list == &triangles || cover == Cells::Everything) list->insert(list->end(), {first, first + 1, first + 2, first, first + 2, first + 3});
		}
	mesh.SetPoints(std::move(points));
	mesh.SetPlaces(places);
	mesh.SetTriangles(std::move(triangles));
	mesh.SetSolidTriangles(std::move(solid));
}

}

void StillPictures::Replace(std::vector<SortedMesh>& sorted, const Pass& pass, const Eye& eye, float time)
{
	if (m_Kept.empty() && std::none_of(sorted.begin(), sorted.end(), CanBeKept)) return;
	for (const auto& kept : m_Kept) kept->isUsed = false;
	m_HasDrawn = false;
	m_Replaced.clear();
	for (auto from = sorted.cbegin(); from != sorted.cend();)
	{
		const auto to = std::find_if_not(from, sorted.cend(), CanBeKept);
		if (to == from)
		{
			m_Replaced.push_back(*from++);
			continue;
		}
		const Kept& kept = Find(from, to, pass, eye, time);
		if (kept.mesh) m_Replaced.push_back({{kept.mesh.get(), kept.material.get(), glm::mat4(1)}, from->depth, from->order});
		else m_Replaced.insert(m_Replaced.end(), from, to);
		from = to;
	}
	std::erase_if(m_Kept, [](const auto& kept) { return !kept->isUsed; });
	sorted.swap(m_Replaced);
}

const StillPictures::Kept& StillPictures::Find(Run from, Run to, const Pass& pass, const Eye& eye, float time)
{
	uint64_t key = MixHash(HashOf(&pass.camera, sizeof pass.camera), HashOf(&pass.viewport, sizeof pass.viewport));
	for (auto each = from; each != to; ++each)
	{
		const MaterialLook& look = MaterialLook::Of(*each->drawn.material);
		key = MixHash(MixHash(key, each->stillLook), LookOf(look.texture.Get()));
		for (const auto& texture : look.moreTextures) key = MixHash(key, LookOf(texture.Get()));
	}
	auto found = std::find_if(m_Kept.begin(), m_Kept.end(), [key](const auto& kept) { return kept->key == key; });
	if (found == m_Kept.end()) found = m_Kept.insert(m_Kept.end(), std::make_unique<Kept>(Kept{key}));
	Kept& kept = **found;
	kept.isUsed = true;
	if (kept.frames < FramesBefore) ++kept.frames;
	else if (kept.frames == FramesBefore && !m_HasDrawn) Draw(kept, from, to, pass, eye, time);
	return kept;
}

void StillPictures::Draw(Kept& kept, Run from, Run to, const Pass& pass, const Eye& eye, float time)
{
	++kept.frames;
	Cells cells(pass);
	for (auto each = from; each != to; ++each) cells.Add(each->drawn);
	if (cells.Saved() < LeastSaved) return;

	glm::ivec2 low(cells.Columns(), cells.Rows()), high(0);
	for (int row = 0; row < cells.Rows(); ++row)
		for (int column = 0; column < cells.Columns(); ++column)
		{
			if (cells.At(column, row) == Cells::Nothing) continue;
			low = glm::min(low, {column, row});
			high = glm::max(high, {column + 1, row + 1});
		}
	const glm::ivec2 corner = low * CellSize, size = glm::min(high * CellSize, glm::ivec2(pass.viewport.z, pass.viewport.w)) - corner;
	kept.picture = std::make_unique<PixelCopy>(size.x, size.y);
	kept.material = std::make_unique<Material>(nullptr, kept.picture.get());
	kept.mesh = std::make_unique<Mesh>();
	WriteCells(*kept.mesh, cells, pass, {corner, size});

	const uint32_t target = TextureArrays::SlotOf(*kept.picture).array->Name();
	Pass once = pass;
	once.targetArray = target;
	once.targetSize = uint64_t(size.x) << 32 | uint64_t(size.y);
	once.viewport = {-corner, pass.viewport.z, pass.viewport.w};
	once.clearColor = glm::vec4(0);
	once.clearsColor = once.clearsDepth = 1;
	std::vector<SortedMesh> run(from, to);
	FramePlan plan;
	WriteView(plan, once, eye, run, time);
	Canvas::Draw(plan);
	Canvas::Forget(target); // keeps the picture, but no depth
	m_HasDrawn = true;
}

}
