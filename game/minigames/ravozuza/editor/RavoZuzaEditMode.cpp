/*
 * Holds the tools of the three edit modes and the conversion of an image into blocks. A tool is a
 * plain function without state of its own: it gets a Stroke for each cell the finger comes to and
 * changes the sheet through it. Strokes may lie anywhere, so the tools check that a cell or block
 * exists before they touch it.
 */
#include "RavoZuzaEditMode.h"
#include <engine/drawing/Picture.h>

namespace RadazTrovapark::RavoZuza
{

namespace
{

constexpr float CellsASecond = 6; // of a saw that travels
constexpr float Reach = 2.5f;     // cells from a saw that is meant

// ---- the slab ----

void SetSlab(const Stroke& stroke, bool isThere)
{
	auto& slab = stroke.Stage().slab;
	if (slab.Has(stroke.cell)) slab[stroke.cell] = isThere;
}

constexpr Tool SlabTools[]{
	{"Draw", [](const Stroke& stroke) { SetSlab(stroke, true); }},
	{"Erase", [](const Stroke& stroke) { SetSlab(stroke, false); }},
	{"Place piece", [](const Stroke& stroke) { if (stroke.Stage().slab.Has(stroke.cell)) stroke.Stage().start = stroke.cell; }},
};

// ---- saws ----

// It stands where the finger comes down, and travels to where it is pulled.
template <ObstacleType type> void PutSaw(const Stroke& stroke)
{
	// Asks only whether the cell is on the board, not whether there is slab on it.
	if (!stroke.Stage().slab.Has(stroke.cell)) return;
	auto& saws = stroke.level.saws;
	if (stroke.isFirst) return saws.push_back({type, stroke.cell});
	if (saws.empty()) return;
	// Later cells of the stroke set the way of the last saw in the list. A way of (3, 4) is 5
	// cells long and takes 5 / 6, about 0.83 seconds.
	saws.back().way = stroke.cell - saws.back().place;
	saws.back().duration = glm::length(glm::vec2(saws.back().way)) / CellsASecond;
}

void EraseSaw(const Stroke& stroke)
{
	// Measured from where a saw stands, not along its way: one that is (2, 1) away, about 2.24
	// cells, goes, one at (2, 2), about 2.83, stays. Every saw within reach goes.
	std::erase_if(stroke.level.saws, [&](const LevelSheet::Saw& saw) { return glm::distance(glm::vec2(saw.place), glm::vec2(stroke.cell)) < Reach; });
}

constexpr Tool SawTools[]{
	{"Small saw", &PutSaw<ObstacleType::SmallSaw>},
	{"Large saw", &PutSaw<ObstacleType::LargeSaw>},
	{"Wheel", &PutSaw<ObstacleType::SleepyWheel>},
	{"Erase", &EraseSaw},
};

// ---- the picture ----

void DrawBlock(const Stroke& stroke)
{
	auto& picture = stroke.level.picture;
	if (picture.Has(stroke.Block())) picture[stroke.Block()].color = stroke.color;
}

void EraseBlock(const Stroke& stroke)
{
	auto& picture = stroke.level.picture;
	if (!picture.Has(stroke.Block())) return;
	// Through Assign, so that a stage whose centre this was loses it.
	stroke.level.Assign(stroke.Block(), 0);
	picture[stroke.Block()].color = LevelSheet::Nothing;
}

template <bool isChosen> void SelectForStage(const Stroke& stroke)
{
	const auto& picture = stroke.level.picture;
	// Blocks without a colour can't be given to a stage, as a piece would have a hole there that
	// still counts as a block.
	if (picture.Has(stroke.Block()) && picture[stroke.Block()].color != LevelSheet::Nothing) stroke.level.Assign(stroke.Block(), isChosen ? stroke.stage : 0);
}

void SelectCentre(const Stroke& stroke)
{
	auto& picture = stroke.level.picture;
	if (!picture.Has(stroke.Block())) return;
	if (picture[stroke.Block()].color == LevelSheet::Nothing) DrawBlock(stroke);
	// Before the centre is set: if the block was another stage's centre, Assign takes it from that
	// one.
	stroke.level.Assign(stroke.Block(), stroke.stage);
	stroke.Stage().centre = stroke.Block();
}

constexpr Tool PictureTools[]{
	{"Draw", &DrawBlock},
	{"Erase", &EraseBlock},
	{"To stage", &SelectForStage<true>},
	{"To none", &SelectForStage<false>},
	{"Centre", &SelectCentre},
};

}

const RavoZuzaEditMode RavoZuzaBreakableEditMode{"Slab", SlabTools};
const RavoZuzaEditMode RavoZuzaObstacleEditMode{"Saws", SawTools};
const RavoZuzaEditMode RavoZuzaPuzzleEditMode{"Picture", PictureTools};

void ColorFromTexture(LevelSheet& level, const Picture& texture, std::span<const BlockColor> colors)
{
	constexpr int Size = RavoZuzaConstants::PUZZLE_SIZE;
	// Every step-th pixel is taken, and the result is centred. If Size were 10, an image of 40 by
	// 20 would have step 4 and give 10 by 5 blocks from corner (0, 2). At least 1, so small images
	// are not enlarged.
	const int step = std::max(1, std::max(texture.width, texture.height) / Size);
	const glm::ivec2 size(texture.width / step, texture.height / step), corner = (Size - size) / 2;
	for (int row = 0; row < size.y; ++row)
		for (int column = 0; column < size.x; ++column)
		{
			const glm::ivec2 block = corner + glm::ivec2(column, row);
			// Row 0 of the blocks comes from the last line of the image.
			const glm::vec4 pixel = glm::vec4(texture.At(step * column, texture.height - 1 - step * row)) / 255.f;
			// Sizes that Size doesn't divide can give more columns or rows than fit; those are
			// dropped.
			if (pixel.a == 0 || !level.picture.Has(block)) continue;
			const auto difference = [&](const BlockColor& color) { return glm::distance(glm::vec3(color.color.Vector()), glm::vec3(pixel)); };
			level.picture[block].color = std::ranges::min_element(colors, {}, difference)->letter;
		}
}

}
