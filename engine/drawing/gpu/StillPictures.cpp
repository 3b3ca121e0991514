/*
 * Replaces runs of blended meshes that look the same for several frames by one picture of them.
 * Replace splits the sorted list into runs that can be kept, and Find gives each run a key made of
 * the camera, the viewport and the looks. Once a key has lasted long enough, Draw paints the run
 * into a texture of its own, and Cells turns the parts that aren't empty into a mesh. Until then,
 * or if it saves too little, the run is drawn as it came. Entries that a call to Replace doesn't
 * use are dropped at its end.
 */
#include "StillPictures.h"
#include "Painter.h"
#include "Gl.h"
#include "TextureArrays.h"
#include <algorithm>
#include <span>

namespace Engine
{

namespace
{

constexpr int CellSize = 16;        // pixels
constexpr float LeastSaved = 0.08f; // of the viewport, else the picture isn't worth a draw call of its own
constexpr float CostOfCopy = 0.6f;  // of a pixel that is copied, against one of a sprite
constexpr int FramesBefore = 3;     // in which the same things have followed each other

// Drawn into once, then copied pixel by pixel.
struct PixelCopy : Texture
{
	PixelCopy(int width, int height) : Texture(width, height, Filter::Nearest) {}
};

bool CanBeKept(const SortedMesh& mesh)
{
	// Zero stands for a look that can't be compared from frame to frame.
	if (mesh.stillLook == 0) return false;
	const MaterialLook& look = MaterialLook::Of(*mesh.drawn.material);
	// What is drawn into can change without a new stillLook, so a picture of it could be out of
	// date.
	const auto isDrawnInto = [](const Ref<Texture>& texture) { return texture && TextureArrays::SlotOf(*texture).isTarget; };
	if (isDrawnInto(look.texture) || std::any_of(look.moreTextures.begin(), look.moreTextures.end(), isDrawnInto)) return false;
	// With this blending, layers can first be put together on a transparent ground and then laid
	// on the background as one, with the same result. Other factors would need the background
	// already while the picture is drawn.
	return look.timeAt < 0 && !look.glitch && look.stretch == 0 && look.brush.sourceFactor == uint32_t(BlendFactor::One)
		&& look.brush.targetFactor == uint32_t(BlendFactor::OneMinusSourceAlpha);
}

uint64_t LookOf(const Texture* texture)
{
	if (!texture) return 0;
	const TextureSlot& slot = TextureArrays::SlotOf(*texture);
	// SlotOf has finished the upload by now, so the number is that of the present pixels. Moving
	// to another array changes neither the slot's address nor uploadedAt, and so costs no picture.
	return MixHash(uint64_t(reinterpret_cast<uintptr_t>(&slot)), slot.uploadedAt);
}

// Where in the viewport things lie, and how many pixels of it they paint, those that are painted twice counted twice.
struct Extent
{
	glm::vec2 low, high{0};
	float painted = 0;

	// Low starts at the far corner and high at zero, so that the first triangle seen sets both. If
	// none is seen they stay crossed, and painted stays 0.
	Extent(std::span<const SortedMesh> meshes, const Pass& pass) : low(pass.viewport.z, pass.viewport.w)
	{
		const glm::vec2 whole = low;
		for (const SortedMesh& each : meshes)
		{
			const glm::mat4 camera = pass.camera * each.drawn.placed;
			const auto& triangles = each.drawn.mesh->Triangles();
			const auto pixel = [&](uint32_t corner)
			{
				const glm::vec4 place = camera * glm::vec4(each.drawn.mesh->Points()[corner], 1);
				return (glm::vec2(place) / std::max(place.w, 1e-6f) * 0.5f + 0.5f) * whole;
			};
			for (size_t i = 0; i + 2 < triangles.size(); i += 3)
			{
				const glm::vec2 a = pixel(triangles[i]), b = pixel(triangles[i + 1]), c = pixel(triangles[i + 2]);
				const glm::vec2 from = glm::min(a, glm::min(b, c)), to = glm::max(a, glm::max(b, c));
				const glm::vec2 seenFrom = glm::max(from, glm::vec2(0)), seenTo = glm::min(to, whole), seen = seenTo - seenFrom;
				// Also keeps the divisions below from zero: a box without width or height has
				// nothing to be seen either.
				if (seen.x <= 0 || seen.y <= 0) continue;
				// The triangle's area times the share of its box that is in view. One of 5000
				// pixels whose box is half outside to the left counts as 2500; that is an
				// estimate, as the triangle isn't really cut.
				painted += std::abs((b.x - a.x) * (c.y - a.y) - (b.y - a.y) * (c.x - a.x)) / 2 * (seen.x / (to.x - from.x)) * (seen.y / (to.y - from.y));
				low = glm::min(low, seenFrom);
				high = glm::max(high, seenTo);
			}
		}
	}
};

// Which squares of a picture are empty, and which let nothing shine through.
class Cells
{
public:
	// Counts are rounded up: 100 pixels make 7 squares, the last of them 4 pixels wide. Reading
	// waits until the picture has been drawn.
	Cells(const LayerTarget&, glm::ivec2 size) // which is being read
		: m_Size(size), m_Count((size + CellSize - 1) / CellSize), m_Cover(size_t(m_Count.x) * m_Count.y)
	{
		std::vector<uint32_t> rows(size_t(size.x) * CellSize); // few enough for the processor's cache
		for (int row = 0; row < m_Count.y; ++row)
		{
			const int top = row * CellSize, height = std::min(CellSize, size.y - top);
			glReadPixels(0, top, size.x, height, GL_RGBA, GL_UNSIGNED_BYTE, rows.data());
			for (int column = 0; column < m_Count.x; ++column)
			{
				const int left = column * CellSize, width = std::min(CellSize, size.x - left);
				uint32_t all = ~0u, any = 0;
				for (int y = 0; y < height; ++y)
					for (int x = 0; x < width; ++x)
					{
						const uint32_t pixel = rows[size_t(y) * size.x + left + x];
						all &= pixel;
						any |= pixel;
					}
				// Alpha is the highest byte. ANDed together it stays 255 only if each pixel has
				// 255, and ORed it is 0 only if each has 0. Alphas of 255 and 254 give 254, so
				// that square is Something.
				At({column, row}) = all >> 24 == 255 ? Everything : any >> 24 ? Something : Nothing;
			}
		}
	}

	// Squares cut by the picture's edge count as whole ones. To be asked before MoveInto, which
	// empties the squares it takes.
	float Painted() const { return float(std::count_if(m_Cover.begin(), m_Cover.end(), [](Cover cover) { return cover != Nothing; })) * CellSize * CellSize; }

	// As rectangles where the camera sees them, the picture's corner lying so far from the viewport's. What is solid is drawn
	// only as such.
	void MoveInto(Mesh& mesh, const Pass& pass, glm::ivec2 corner)
	{
		const glm::mat4 toWorld = glm::inverse(pass.camera);
		std::vector<glm::vec3> points;
		std::vector<glm::vec2> places;
		std::vector<uint32_t> triangles, solid;
		for (glm::ivec2 from(0); from.y < m_Count.y; ++from.y)
			for (from.x = 0; from.x < m_Count.x; ++from.x)
			{
				const Cover cover = At(from);
				if (cover == Nothing) continue;
				const glm::ivec2 to = TakeAlike(from, cover);
				const auto first = uint32_t(points.size());
				for (const glm::ivec2 cell : {from, glm::ivec2(to.x, from.y), to, glm::ivec2(from.x, to.y)})
				{
					// The last squares may reach beyond the picture, so they end at its edge.
					const glm::vec2 pixel = glm::min(cell * CellSize, m_Size);
					// From pixels to the camera's -1 to 1, then back into the world: with a
					// viewport 800 wide and a corner at 200, pixel 0 lies at -0.5. The same camera
					// then brings it back to that pixel, which is why Replace places the mesh with
					// a matrix of one.
					const glm::vec4 world = toWorld * glm::vec4((pixel + glm::vec2(corner)) / glm::vec2(pass.viewport.z, pass.viewport.w) * 2.f - 1.f, 0, 1);
					points.push_back(glm::vec3(world) / world.w);
					// Rows are read from the bottom up, while places count the other way, so the
					// lowest row gets 1.
					places.emplace_back(pixel.x / float(m_Size.x), 1 - pixel.y / float(m_Size.y));
				}
				auto& list = cover == Everything ? solid : triangles;
				list.insert(list.end(), {first, first + 1, first + 2, first, first + 2, first + 3});
			}
		mesh.SetPoints(std::move(points));
		mesh.SetPlaces(places);
		mesh.SetTriangles(std::move(triangles));
		mesh.SetSolidTriangles(std::move(solid));
	}

private:
	enum Cover : uint8_t { Nothing, Something, Everything };

	Cover& At(glm::ivec2 cell) { return m_Cover[size_t(cell.y) * m_Count.x + cell.x]; }

	// The largest rectangle that begins there, first to the right, then down; answers the cell behind its last one.
	glm::ivec2 TakeAlike(glm::ivec2 from, Cover cover)
	{
		// Squares before this one are taken or empty already, so growing right and down is enough.
		// A block of 3 by 2 alike squares answers from + (3, 2).
		glm::ivec2 to = from + 1;
		while (to.x < m_Count.x && At({to.x, from.y}) == cover) ++to.x;
		const auto isAlike = [&](int row) { return std::all_of(&At({from.x, row}), &At({from.x, row}) + (to.x - from.x), [cover](Cover each) { return each == cover; }); };
		while (to.y < m_Count.y && isAlike(to.y)) ++to.y;
		// Taken squares become Nothing, so that MoveInto passes over them and no two rectangles
		// overlap, which would blend pixels twice.
		for (int row = from.y; row < to.y; ++row) std::fill_n(&At({from.x, row}), to.x - from.x, Nothing);
		return to;
	}

	glm::ivec2 m_Size, m_Count;
	std::vector<Cover> m_Cover;
};

}

void StillPictures::Replace(std::vector<SortedMesh>& sorted, const Pass& pass, const Eye& eye, float time)
{
	// With pictures left from before it goes on even if nothing can be kept now, so that they are
	// dropped below.
	if (m_Kept.empty() && std::none_of(sorted.begin(), sorted.end(), CanBeKept)) return;
	for (Kept& kept : m_Kept) kept.isUsed = false;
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
		// Good only until the next Find, which may make m_Kept grow. The mesh and material behind
		// it stay where they are, so m_Replaced can point to them.
		const Kept& kept = Find(from, to, pass, eye, time);
		// The picture stands where the first of its run stood, which keeps the order of drawing.
		if (kept.mesh) m_Replaced.push_back({{kept.mesh.get(), kept.material.get(), glm::mat4(1)}, from->depth, from->order});
		else m_Replaced.insert(m_Replaced.end(), from, to);
		from = to;
	}
	std::erase_if(m_Kept, [](const Kept& kept) { return !kept.isUsed; });
	sorted.swap(m_Replaced);
}

const StillPictures::Kept& StillPictures::Find(Run from, Run to, const Pass& pass, const Eye& eye, float time)
{
	// The camera is part of the key: when it moves, each run gets a new entry and starts counting
	// again.
	uint64_t key = MixHash(HashOf(&pass.camera, sizeof pass.camera), HashOf(&pass.viewport, sizeof pass.viewport));
	for (auto each = from; each != to; ++each)
	{
		const MaterialLook& look = MaterialLook::Of(*each->drawn.material);
		key = MixHash(MixHash(key, each->stillLook), LookOf(look.texture.Get()));
		for (const auto& texture : look.moreTextures) key = MixHash(key, LookOf(texture.Get()));
	}
	auto found = std::find_if(m_Kept.begin(), m_Kept.end(), [key](const Kept& kept) { return kept.key == key; });
	if (found == m_Kept.end()) found = m_Kept.insert(m_Kept.end(), Kept{key});
	Kept& kept = *found;
	kept.isUsed = true;
	// Three frames only count, and the fourth draws. If another run has drawn in this call, the
	// count stays at 3 and this one tries again in the next.
	if (kept.frames < FramesBefore) ++kept.frames;
	else if (kept.frames == FramesBefore && !m_HasDrawn) Draw(kept, from, to, pass, eye, time);
	return kept;
}

void StillPictures::Draw(Kept& kept, Run from, Run to, const Pass& pass, const Eye& eye, float time)
{
	// Beyond FramesBefore, so that a run is tried once, whether or not a picture comes of it.
	++kept.frames;
	const Extent extent({from, to}, pass);
	const float leastSaved = LeastSaved * float(pass.viewport.z) * float(pass.viewport.w);
	// Returns before the size is worked out, which would be negative if nothing is seen. In a
	// viewport of 1000 by 1000 the least is 80,000 pixels.
	if (extent.painted < leastSaved) return;
	const glm::ivec2 corner(glm::floor(extent.low)), size = glm::ivec2(glm::ceil(extent.high)) - corner;
	auto picture = std::make_unique<PixelCopy>(size.x, size.y);

	const uint32_t target = TextureArrays::SlotOf(*picture).array->Name();
	Pass once = pass;
	once.targetArray = target;
	once.targetSize = uint64_t(size.x) << 32 | uint64_t(size.y);
	// Keeps the viewport's size and only shifts it, so that things fall on the same pixels as on
	// the screen, with the corner at the picture's 0, 0.
	once.viewport = {-corner, pass.viewport.z, pass.viewport.w};
	// Transparent, so that squares where nothing is painted are found empty.
	once.clearColor = glm::vec4(0);
	once.clearsColor = once.clearsDepth = 1;
	// A copy, because WriteView sorts and thins out the list it gets. It is given no StillPictures
	// here, so it doesn't come back to Replace.
	std::vector<SortedMesh> run(from, to);
	FramePlan plan;
	WriteView(plan, once, eye, run, time);
	Painter::Draw(plan);
	Painter::Forget(target); // keeps the picture, but no depth
	m_HasDrawn = true;

	Cells cells(LayerTarget(target, 0), size);
	// 150,000 pixels painted into squares of 150,000 save 150,000 - 0.6 * 150,000 = 60,000, too
	// few for a million pixels of viewport. 300,000 painted into 250,000 save 150,000 and are
	// kept.
	if (extent.painted - CostOfCopy * cells.Painted() < leastSaved) return;
	// From here on Replace finds a mesh and shows the picture, already in this frame.
	kept.mesh = std::make_unique<Mesh>();
	cells.MoveInto(*kept.mesh, pass, corner);
	kept.material = std::make_unique<Material>(nullptr, picture.get());
	kept.picture = std::move(picture);
}

}
