/*
 * Checks the level editor's sheet: that it writes stored levels back unchanged, names what a level
 * still lacks, and turns a picture into coloured blocks. Use applies a tool by its name, as the
 * editor would, and the cases read the result from Fault, Text or the picture.
 */
#include "../../../TestRun.h"
#include <engine/drawing/Picture.h>
#include <game/minigames/ravozuza/editor/RavoZuzaEditMode.h>

using namespace RadazTrovapark::RavoZuza;

namespace
{

LevelSheet SheetOf(int number) { return LevelSheet(Resources::Need<RavoZuzaLevelData>(fmt::format("Prefabs/ravozuza/Level_{}", number))); }

// The name has to match one of the mode's tools exactly, because the search result is used
// unchecked. With isFirst false the cell continues the stroke of the call before.
void Use(LevelSheet& level, const RavoZuzaEditMode& mode, std::string_view tool, int stage, glm::ivec2 cell, bool isFirst = true)
{
	std::ranges::find(mode.tools, tool, &Tool::name)->use({level, stage, 'A', cell, isFirst});
}

}

TEST_CASE("The drawing board writes each level as it was")
{
	TestRun run;
	for (int number = 0; number < 10; ++number)
	{
		const LevelSheet level = SheetOf(number);
		CHECK(level.Fault() == "");
		CHECK(level.Text() == ReadTextFile(AssetFiles::Find(fmt::format("templates/ravozuza/Level_{}", number), {".xml"})));
	}
}

TEST_CASE("A level can be drawn from nothing, and isn't whole before anybody could play it")
{
	TestRun run;
	LevelSheet level;
	CHECK(level.Fault() == "There is no saw yet.");
	Use(level, RavoZuzaObstacleEditMode, "Small saw", 1, {2, 20});
	// Continues the stroke from column 2 to 14, which gives the saw its movement of 12 in the text
	// below.
	Use(level, RavoZuzaObstacleEditMode, "Small saw", 1, {14, 20}, false);
	CHECK(level.Fault() == "There is no stage yet.");
	for (int column = 10; column < 13; ++column) Use(level, RavoZuzaPuzzleEditMode, "Draw", 1, {column, 40});
	for (int column = 10; column < 12; ++column) Use(level, RavoZuzaPuzzleEditMode, "To stage", 1, {column, 40});
	CHECK(level.Fault() == "The piece of stage 1 has no centre.");
	Use(level, RavoZuzaPuzzleEditMode, "Centre", 1, {11, 40});
	CHECK(level.Fault() == "Stage 1 has no slab.");
	for (int column = 4; column < 8; ++column) Use(level, RavoZuzaBreakableEditMode, "Draw", 1, {column, 3});
	Use(level, RavoZuzaBreakableEditMode, "Erase", 1, {4, 3});
	// The piece has its centre in its right block, so at column 0 the left one would be at -1. At
	// column 9 it covers 8 and 9, next to the slab in 5 to 7, which gives "###PC" with the centre
	// 4 from the corner at 5.
	Use(level, RavoZuzaBreakableEditMode, "Place piece", 1, {0, 3});
	CHECK(level.Fault() == "The piece of stage 1 reaches over the board.");
	Use(level, RavoZuzaBreakableEditMode, "Place piece", 1, {9, 3});

	const std::string text = level.Text();
	CHECK(text.find("position=\"2 0 20\"><RavoZuzaObstacle m_MovementMax=\"12 0 0\" m_Duration=\"2\"/>") != text.npos);
	CHECK(text.find("m_Corner=\"5 3\" m_PuzzleCenterPiece=\"4 2\" m_Cells=\"\n\t\t\t###PC\n") != text.npos);

	Use(level, RavoZuzaPuzzleEditMode, "To stage", 2, {11, 40}); // another stage takes the centre away
	CHECK(level.Fault() == "The piece of stage 1 has no centre.");
	level.ClearPuzzle();
	CHECK(level.Fault() == "Stage 1 frees no block of the picture.");
}

TEST_CASE("A picture of any size is drawn in blocks, in its middle")
{
	TestRun run;
	Picture picture(22, 11);
	// Only the two top pixel rows are red, which is one block at two pixels a block. The
	// transparent first pixel column leaves block 0 empty.
	for (int x = 0; x < 22; ++x) for (int y = 0; y < 11; ++y) picture.Set(x, y, y > 8 ? glm::u8vec4(250, 10, 0, 255) : glm::u8vec4(0, 0, 240, x == 0 ? 0 : 255));
	LevelSheet level;
	const std::array<BlockColor, 2> colors{{{'R', Color::FromHex(0xFF2828)}, {'U', Color::FromHex(0x5B3DC4)}}};
	ColorFromTexture(level, picture, colors);
	std::string columns, rows;
	for (int i = 0; i < 11; ++i)
	{
		columns += level.picture[{i, 5}].color;
		rows += level.picture[{5, i}].color;
	}
	CHECK(columns == ".UUUUUUUUUU");
	// Eleven pixel rows fill five blocks, which leaves three empty rows above and three below.
	CHECK(rows == "...RUUUU...");
}
