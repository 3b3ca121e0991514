#pragma once
#include "Board.h"
#include <deque>

namespace RadazTrovapark::DavoVuvu
{

// The first of the fewest slides that lead the ball over a clean tile; None when there is none left.
template <class HasFloor, class IsPainted> Direction WayToPaint(glm::ivec2 ball, const HasFloor& hasFloor, const IsPainted& isPainted)
{
	struct Stop
	{
		glm::ivec2 cell;
		Direction first;
	};
	std::deque<Stop> stops{{ball, Direction::None}};
	std::vector<glm::ivec2> known{ball};
	for (; !stops.empty(); stops.pop_front())
		for (const Direction direction : {Direction::Left, Direction::Right, Direction::Up, Direction::Down})
		{
			const Direction first = stops.front().first == Direction::None ? direction : stops.front().first;
			glm::ivec2 cell = stops.front().cell;
			while (hasFloor(cell + StepOf(direction))) if (!isPainted(cell += StepOf(direction))) return first;
			if (std::find(known.begin(), known.end(), cell) != known.end()) continue;
			known.push_back(cell);
			stops.push_back({cell, first});
		}
	return Direction::None;
}

}
