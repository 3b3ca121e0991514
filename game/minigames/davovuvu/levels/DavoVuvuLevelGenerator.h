#pragma once
#include "Board.h"

namespace RadazTrovapark::DavoVuvu
{

// Makes a board of a seed: a ball slides about on an empty grid, leaves floor behind it, and a wall that nobody sees where it
// stops. The lists of levels hold seeds, so neither the order of its random numbers nor anything else here may change.
class DavoVuvuLevelGenerator
{
public:
	static constexpr int MAX_AMOUNT_OF_MOVES = 150;

	Board GenerateLevel(int seed, int gridSizeX, int gridSizeY); // unless both are given, the seed decides how large it is
	bool IsLevelCompletable(int seed, int gridSizeX, int gridSizeY);

private:
	struct Cell
	{
		glm::ivec2 place;
		std::vector<Direction> visitedDirections;
	};

	bool Move();
	Cell& CurrentStop();
	static Direction PickDirection(const Cell& stop);
	void LetBallStop(Direction direction);
	int GetMaxDistanceForDirection(Direction direction) const;
	int GetNumberOfCellsOnSpawnedPath(Direction direction) const;
	void AddFloor(glm::ivec2 cell);

	glm::ivec2 m_GridSize{0};
	int m_MovesRemaining = 0;
	glm::ivec2 m_CurrentCell{0};
	std::vector<Cell> m_EndCells; // where the ball has stopped and can still go another way
	std::vector<glm::ivec2> m_WallsCreated, m_FloorsCreated;
};

}
