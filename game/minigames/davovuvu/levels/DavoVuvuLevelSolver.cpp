/*
 * Tries all slides from a start and counts the floor that stays unpainted. The constructor lays
 * the board out as a grid with an empty rim, and FindIntrudingCell clears its marks each time, so
 * one solver serves many starts.
 */
#include "DavoVuvuLevelSolver.h"

namespace RadazTrovapark::DavoVuvu
{

DavoVuvuLevelSolver::DavoVuvuLevelSolver(const Board& board)
{
	glm::ivec2 min = board.start, max = board.start;
	for (const glm::ivec2 cell : board.floor)
	{
		min = glm::min(min, cell);
		max = glm::max(max, cell);
	}
	m_Corner = min - 1;
	// Floor from x = 0 to 4 gives a corner at -1 and a width of 7. The rim ends each slide, so no
	// bounds are checked.
	m_Width = max.x - min.x + 3;
	m_Cells.resize(size_t(m_Width) * size_t(max.y - min.y + 3));
	// A cell listed twice is counted once, since exchange returns what was there before.
	for (const glm::ivec2 cell : board.floor) m_FloorCount += !std::exchange(At(cell).isFloor, true);
}

// The start has to be floor, because Paint lowers m_Unpainted for whatever cell it gets.
bool DavoVuvuLevelSolver::FindIntrudingCell(glm::ivec2 start)
{
	for (Cell& cell : m_Cells) cell.isPainted = cell.isStop = false;
	m_Unpainted = m_FloorCount;
	Paint(start);
	At(start).isStop = true;
	m_Stops = {start};
	while (!m_Stops.empty())
	{
		const glm::ivec2 stop = m_Stops.back();
		m_Stops.pop_back();
		for (const Direction direction : {Direction::Right, Direction::Left, Direction::Up, Direction::Down})
		{
			glm::ivec2 cell = stop;
			while (At(cell + StepOf(direction)).isFloor) Paint(cell += StepOf(direction));
			// Each stop is queued once, which is why the search ends.
			if (!std::exchange(At(cell).isStop, true)) m_Stops.push_back(cell);
		}
	}
	return m_Unpainted > 0;
}

void DavoVuvuLevelSolver::Paint(glm::ivec2 cell) { m_Unpainted -= !std::exchange(At(cell).isPainted, true); }

bool DavoVuvuLevelSolver::IsCompletable(const Board& board)
{
	DavoVuvuLevelSolver solver(board);
	return board.floor.size() > 1 && board.Has(board.start)
		&& std::none_of(board.floor.begin(), board.floor.end(), [&](glm::ivec2 cell) { return solver.FindIntrudingCell(cell); });
}

}
