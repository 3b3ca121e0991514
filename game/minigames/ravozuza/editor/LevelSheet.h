#pragma once
#include <game/minigames/ravozuza/RavoZuzaLevelData.h>
#include <optional>

namespace RadazTrovapark::RavoZuza
{

template <class Visit> void ForEachCell(glm::ivec2 size, const Visit& visit)
{
	for (int row = 0; row < size.y; ++row) for (int column = 0; column < size.x; ++column) visit(glm::ivec2(column, row));
}

// A level while it is drawn: a picture, which of its blocks each stage frees, the slabs round them, and the saws.
class LevelSheet
{
public:
	static constexpr int MostStages = 5;
	static constexpr char Nothing = RavoZuzaLevelData::Nothing;

	struct Block
	{
		char color = Nothing; // the letter of a shape, Shapes/ravozuza/CellA and so on
		int stage = 0;        // that frees it, from 1; 0: none
	};

	struct Stage
	{
		Grid<bool> slab;
		std::optional<glm::ivec2> centre;           // the block of the picture by which its piece is put into the slab
		glm::ivec2 start{RavoZuzaConstants::GRID_WIDTH / 2, RavoZuzaConstants::GRID_HEIGHT / 2}; // where that one lies at first
	};

	struct Saw
	{
		ObstacleType type;
		glm::ivec2 place, way{0}; // there and back, if it travels
		float duration = 0;       // seconds, one way
	};

	std::string name, image; // the drawing that lies faintly in the frame, if the level has one of its own
	Grid<Block, RavoZuzaConstants::PUZZLE_SIZE, RavoZuzaConstants::PUZZLE_SIZE> picture;
	std::array<Stage, MostStages> stages;
	std::vector<Saw> saws;

	LevelSheet() = default;
	explicit LevelSheet(const RavoZuzaLevelData& level);

	void Assign(glm::ivec2 block, int stage);
	void ClearPuzzle(); // for another picture; the slabs and saws stay
	char SignAt(int stage, glm::ivec2 cell) const; // as levels write it: # of the slab, P of the piece, C its centre

	std::string Fault() const; // why nobody could play it; empty when all is there
	std::string Text() const;  // its template

private:
	using Corners = std::pair<glm::ivec2, glm::ivec2>;
	std::optional<Corners> CornersOf(int stage) const; // of all signs; none when there is nothing
};

}
