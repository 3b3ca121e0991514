#pragma once
#include "LevelSheet.h"
#include <span>

namespace Engine { struct Picture; }

namespace RadazTrovapark::RavoZuza
{

// A finger on a drawing board.
struct Stroke
{
	LevelSheet& level;
	int stage;       // that is being edited, from 1
	char color;      // for blocks of the picture
	glm::ivec2 cell; // of the board; the picture lies beyond its last row
	bool isFirst;    // the finger has just come down

	LevelSheet::Stage& Stage() const { return level.stages.at(size_t(stage - 1)); }
	glm::ivec2 Block() const { return cell - glm::ivec2(RavoZuzaConstants::PUZZLE_COLUMN, RavoZuzaConstants::PUZZLE_ROW); }
};

struct Tool
{
	const char* name;
	void (*use)(const Stroke& stroke); // for each cell that the finger comes to
};

// One of the things that a level is made of, with the tools for it.
struct RavoZuzaEditMode
{
	const char* name;
	std::span<const Tool> tools;
};

extern const RavoZuzaEditMode RavoZuzaBreakableEditMode, RavoZuzaObstacleEditMode, RavoZuzaPuzzleEditMode;

// Makes the level's picture of another one, whose colours become those of the nearest blocks. Where it is clear there are none.
struct BlockColor
{
	char letter;
	Color color;
};
void ColorFromTexture(LevelSheet& level, const Picture& texture, std::span<const BlockColor> colors);

}
