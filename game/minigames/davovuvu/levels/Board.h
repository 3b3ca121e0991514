#pragma once
#include <algorithm>
#include <glm/glm.hpp>
#include <vector>

namespace RadazTrovapark::DavoVuvu
{

enum class Direction { Left, Right, Up, Down, None };

inline glm::ivec2 StepOf(Direction direction)
{
	constexpr int Steps[][2] = {{-1, 0}, {1, 0}, {0, 1}, {0, -1}, {0, 0}};
	return {Steps[int(direction)][0], Steps[int(direction)][1]};
}

// The floor of a level: its cells in the order in which they were laid, and the one on which the ball starts.
struct Board
{
	glm::ivec2 start{0};
	std::vector<glm::ivec2> floor;

	bool Has(glm::ivec2 cell) const { return std::find(floor.begin(), floor.end(), cell) != floor.end(); }
};

}
