/*
 * Grows a board from a seed by letting a ball slide about on an empty grid. GenerateLevel repeats
 * Move, which picks an untried way from the current stop, lays floor along it and has LetBallStop
 * put a wall where the ball halts. Floor and walls limit the later slides, and m_EndCells
 * remembers which ways each stop has used up. Each random draw depends on those before it, so an
 * added, dropped or swapped draw changes the boards of all seeds.
 */
#include "DavoVuvuLevelGenerator.h"
#include "DavoVuvuLevelSolver.h"
#include <engine/core/AnyOf.h>
#include <engine/core/GlobalRandom.h>

namespace RadazTrovapark::DavoVuvu
{

using Engine::GlobalRandom;

namespace
{

constexpr int SmallestSide = 6, LargestSide = 17;

bool Contains(const std::vector<glm::ivec2>& cells, glm::ivec2 cell) { return std::find(cells.begin(), cells.end(), cell) != cells.end(); }

}

Board DavoVuvuLevelGenerator::GenerateLevel(int seed, int gridSizeX, int gridSizeY)
{
	// Put back at the end, so that making a board doesn't disturb the random numbers of others.
	const auto random = GlobalRandom::GetState();
	GlobalRandom::Seed(seed);
	m_EndCells.clear();
	m_WallsCreated.clear();
	m_FloorsCreated.clear();

	m_GridSize = {gridSizeX, gridSizeY};
	// One missing side is enough for both to be drawn, each from 6 to 17.
	if (gridSizeX == 0 || gridSizeY == 0) for (int axis = 0; axis < 2; ++axis) m_GridSize[axis] = GlobalRandom::Range(SmallestSide, LargestSide + 1);
	m_MovesRemaining = std::clamp(m_GridSize.x * m_GridSize.y, 1, MAX_AMOUNT_OF_MOVES);
	for (int axis = 0; axis < 2; ++axis) m_CurrentCell[axis] = GlobalRandom::Range(0, m_GridSize[axis]);
	AddFloor(m_CurrentCell);
	// The move comes before the test, and 0 still passes: a 6 by 6 grid starts at 36 and gets 38
	// moves that count.
	while (Move() && m_MovesRemaining-- >= 0) {}

	GlobalRandom::SetState(random);
	// The start is the first floor cell because it was added before any move.
	return {m_FloorsCreated.front(), m_FloorsCreated};
}

bool DavoVuvuLevelGenerator::IsLevelCompletable(int seed, int gridSizeX, int gridSizeY)
{
	return DavoVuvuLevelSolver::IsCompletable(GenerateLevel(seed, gridSizeX, gridSizeY));
}

// One slide. Attempts that lead nowhere don't count as moves. False when every way has been tried.
bool DavoVuvuLevelGenerator::Move()
{
	// A reference into m_EndCells, so it mustn't be used after the erase below.
	Cell& stop = CurrentStop();
	const Direction direction = PickDirection(stop);
	if (direction == Direction::None)
	{
		std::erase_if(m_EndCells, [this](const Cell& cell) { return cell.place == m_CurrentCell; });
		if (m_EndCells.empty()) return false;
		// Makes up for the one that the loop in GenerateLevel takes off.
		++m_MovesRemaining;
		m_CurrentCell = AnyOf(m_EndCells).place;
		return true;
	}
	const int distance = GetMaxDistanceForDirection(direction);
	// The least is the floor already there, so the ball never halts in the middle of it. With two
	// cells laid and room for five, it goes two to five.
	const int count = distance == 0 ? 0 : GlobalRandom::Range(GetNumberOfCellsOnSpawnedPath(direction), distance + 1);
	if (count == 0) ++m_MovesRemaining;
	// A way without room counts as tried. One with room for which 0 was drawn doesn't, and may
	// come up again.
	if (distance == 0 || count > 0) stop.visitedDirections.push_back(direction);
	for (int i = 0; i < count; ++i) AddFloor(m_CurrentCell += StepOf(direction));
	if (count > 0) LetBallStop(direction);
	return true;
}

DavoVuvuLevelGenerator::Cell& DavoVuvuLevelGenerator::CurrentStop()
{
	const auto known = std::find_if(m_EndCells.begin(), m_EndCells.end(), [this](const Cell& cell) { return cell.place == m_CurrentCell; });
	return known != m_EndCells.end() ? *known : m_EndCells.emplace_back(Cell{m_CurrentCell, {}});
}

Direction DavoVuvuLevelGenerator::PickDirection(const Cell& stop)
{
	std::vector<Direction> left;
	// This order decides what a random pick hits, so it is part of what a seed means.
	for (const Direction direction : {Direction::Left, Direction::Right, Direction::Up, Direction::Down})
		if (std::find(stop.visitedDirections.begin(), stop.visitedDirections.end(), direction) == stop.visitedDirections.end()) left.push_back(direction);
	return left.empty() ? Direction::None : AnyOf(left);
}

// It needs a wall in front of it, and slides on over floor that is already there.
void DavoVuvuLevelGenerator::LetBallStop(Direction direction)
{
	// One step more than there is room for, so that the last look falls on the wall or just
	// outside the grid. There a wall is noted even beyond the edge.
	const int reach = GetMaxDistanceForDirection(direction) + 1;
	for (int i = 0; i < reach; ++i)
	{
		const glm::ivec2 next = m_CurrentCell + StepOf(direction);
		if (!Contains(m_FloorsCreated, next))
		{
			if (!Contains(m_WallsCreated, next)) m_WallsCreated.push_back(next);
			return;
		}
		m_CurrentCell = next;
	}
}

int DavoVuvuLevelGenerator::GetMaxDistanceForDirection(Direction direction) const
{
	const glm::ivec2 toUpperRight = m_GridSize - 1 - m_CurrentCell;
	// In the order of Direction, whose value is the index; None has no entry. At x = 2 in a grid 6
	// wide there are 2 cells to the left and 3 to the right.
	const int toEdges[] = {m_CurrentCell.x, toUpperRight.x, toUpperRight.y, m_CurrentCell.y};
	const int toEdge = toEdges[int(direction)];
	for (int distance = 0; distance < toEdge; ++distance)
		if (Contains(m_WallsCreated, m_CurrentCell + StepOf(direction) * (distance + 1))) return distance;
	return toEdge;
}

int DavoVuvuLevelGenerator::GetNumberOfCellsOnSpawnedPath(Direction direction) const
{
	int count = 0;
	while (Contains(m_FloorsCreated, m_CurrentCell + StepOf(direction) * (count + 1))) ++count;
	return count;
}

void DavoVuvuLevelGenerator::AddFloor(glm::ivec2 cell)
{
	if (!Contains(m_FloorsCreated, cell)) m_FloorsCreated.push_back(cell);
}

}
