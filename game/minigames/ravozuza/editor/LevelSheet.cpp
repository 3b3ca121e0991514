/*
 * Turns a level into a sheet that can be edited, and the sheet back into template text. The
 * constructor reads picture, stages and saws, Assign and ClearPuzzle change who owns which block,
 * Fault tells what is still lacking, and Text writes the result. The cells of a piece are not
 * stored on the board: SignAt derives them from the picture's blocks, the stage's start and its
 * centre, and CornersOf, Fault and Text build on it. Stages count from 1 for callers, but from 0
 * in the array.
 */
#include "LevelSheet.h"
#include <engine/core/EnumNames.h>
#include <fmt/format.h>

namespace RadazTrovapark::RavoZuza
{

namespace
{

constexpr glm::ivec2 BoardSize{RavoZuzaConstants::GRID_WIDTH, RavoZuzaConstants::GRID_HEIGHT}, PictureSize{RavoZuzaConstants::PUZZLE_SIZE};

// The farthest row first, as one sees them.
template <class SignOf> std::string Rows(glm::ivec2 lowest, glm::ivec2 highest, const SignOf& signOf)
{
	std::string text;
	for (int row = highest.y; row >= lowest.y; --row)
	{
		text += "\t\t\t";
		for (int column = lowest.x; column <= highest.x; ++column) text += signOf(glm::ivec2(column, row));
		text += '\n';
	}
	return text;
}

}

LevelSheet::LevelSheet(const RavoZuzaLevelData& level) : name(level.Name()), image(level.PuzzleImagePath())
{
	ForEachCell(PictureSize, [&](glm::ivec2 cell) { picture[cell].color = level.ColorOf(cell); });
	for (size_t i = 0; i < level.Stages().size(); ++i)
	{
		const RavoZuzaStageData& from = *level.Stages()[i];
		Stage& stage = stages.at(i);
		stage.start = from.PuzzleStart();
		stage.centre = from.PuzzleCenterPiece();
		for (const glm::ivec2 cell : from.SlabCells()) stage.slab[cell] = true;
		// From the board to the picture, the same shift as in SignAt: with start (5, 7) and centre
		// (2, 3), board cell (6, 7) is block (3, 3).
		for (const glm::ivec2 cell : from.PieceCells()) picture[cell - stage.start + *stage.centre].stage = int(i) + 1;
	}
	for (const auto& saw : level.Obstacles()) saws.push_back({saw->Type(), glm::round(saw->TravelFrom()), glm::round(saw->TravelTo() - saw->TravelFrom()), saw->Duration()});
}

// The block must lie in the picture. A centre has to belong to its own stage's piece, so a stage
// that loses the block by which its piece is held loses its centre, too.
void LevelSheet::Assign(glm::ivec2 block, int stage)
{
	const int before = std::exchange(picture[block].stage, stage);
	if (before == 0 || before == stage) return;
	if (auto& centre = stages.at(size_t(before - 1)).centre; centre == block) centre.reset();
}

void LevelSheet::ClearPuzzle()
{
	picture.Clear();
	for (Stage& stage : stages) stage.centre.reset();
}

// The piece covers the slab, so a slab cell below it gives P or C. Without a centre the piece has
// no place on the board, and only the slab shows.
char LevelSheet::SignAt(int stage, glm::ivec2 cell) const
{
	const Stage& from = stages.at(size_t(stage - 1));
	if (from.centre)
	{
		const glm::ivec2 block = cell - from.start + *from.centre;
		if (picture.Has(block) && picture[block].stage == stage) return cell == from.start ? 'C' : 'P';
	}
	return from.slab.Has(cell) && from.slab[cell] ? '#' : Nothing;
}

std::optional<LevelSheet::Corners> LevelSheet::CornersOf(int stage) const
{
	std::optional<Corners> corners;
	ForEachCell(BoardSize, [&](glm::ivec2 cell)
	{
		if (SignAt(stage, cell) == Nothing) return;
		if (!corners) corners = {cell, cell};
		// The first cell found is both corners; each later one can only widen them.
		corners = {glm::min(corners->first, cell), glm::max(corners->second, cell)};
	});
	return corners;
}

std::string LevelSheet::Fault() const
{
	if (saws.empty()) return "There is no saw yet.";
	bool hasStage = false;
	for (int stage = 1; stage <= MostStages; ++stage)
	{
		int blocks = 0, onBoard = 0, slab = 0;
		ForEachCell(PictureSize, [&](glm::ivec2 cell) { blocks += picture[cell].stage == stage; });
		ForEachCell(BoardSize, [&](glm::ivec2 cell)
		{
			const char sign = SignAt(stage, cell);
			slab += sign == '#';
			// Blocks that fall outside the board are never visited here, so a smaller count than
			// that of the blocks means that the piece reaches over the edge.
			onBoard += sign == 'P' || sign == 'C';
		});
		// A stage without blocks and slab is unused, which is no fault.
		if (blocks == 0 && slab == 0) continue;
		if (blocks == 0) return fmt::format("Stage {} frees no block of the picture.", stage);
		// Has to come before the next check: without a centre no block is on the board, and the
		// message would be misleading.
		if (!stages[size_t(stage - 1)].centre) return fmt::format("The piece of stage {} has no centre.", stage);
		if (onBoard < blocks) return fmt::format("The piece of stage {} reaches over the board.", stage);
		if (slab == 0) return fmt::format("Stage {} has no slab.", stage);
		hasStage = true;
	}
	return hasStage ? "" : "There is no stage yet.";
}

std::string LevelSheet::Text() const
{
	std::string text = fmt::format("<template uses=\"RadazTrovapark.RavoZuza\">\n\t<object name=\"{}\">\n", name);
	text += "\t\t<RavoZuzaLevelData m_LevelStages=\"#stage*\" m_Obstacles=\"#saw*\"";
	if (!image.empty()) text += fmt::format(" m_ImagePath=\"{}\"", image);
	text += " m_Puzzle=\"\n";
	text += Rows({0, 0}, PictureSize - 1, [&](glm::ivec2 cell) { return picture[cell].color; }) + "\t\t\t\"/>\n";
	for (size_t i = 0; i < saws.size(); ++i)
	{
		const Saw& saw = saws[i];
		text += fmt::format("\t\t<copy of=\"Prefabs/ravozuza/{}\" name=\"Saw{}\" id=\"saw{}\" position=\"{} 0 {}\"", EnumName(saw.type), i + 1, i + 1, saw.place.x, saw.place.y);
		text += saw.way == glm::ivec2(0) ? "/>\n" : fmt::format("><RavoZuzaObstacle m_MovementMax=\"{} 0 {}\" m_Duration=\"{:.3g}\"/></copy>\n", saw.way.x, saw.way.y, saw.duration);
	}
	// Empty stages are left out and the others numbered without gaps: if only 1 and 3 are drawn,
	// they are written as 1 and 2.
	for (int stage = 1, number = 1; stage <= MostStages; ++stage)
	{
		const auto corners = CornersOf(stage);
		if (!corners) continue;
		const auto [lowest, highest] = *corners;
		const glm::ivec2 centre = stages[size_t(stage - 1)].centre.value_or(glm::ivec2(0));
		text += fmt::format("\t\t<object name=\"Stage{}\" id=\"stage{}\"><RavoZuzaStageData m_Corner=\"{} {}\" m_PuzzleCenterPiece=\"{} {}\" m_Cells=\"\n", number, number, lowest.x, lowest.y, centre.x, centre.y);
		text += Rows(lowest, highest, [&](glm::ivec2 cell) { return SignAt(stage, cell); }) + "\t\t\t\"/></object>\n";
		++number;
	}
	return text + "\t</object>\n</template>\n";
}

}
