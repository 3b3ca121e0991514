#pragma once
#include "Board.h"

namespace RadazTrovapark::DavoVuvu
{

// Finds out where a ball gets that slides on until the floor ends.
class DavoVuvuLevelSolver
{
public:
	explicit DavoVuvuLevelSolver(const Board& board);

	bool FindIntrudingCell(glm::ivec2 start); // one that can't be painted from there

	// From wherever the ball is, all can be painted: no player gets stuck.
	static bool IsCompletable(const Board& board);

private:
	struct Cell
	{
		bool isFloor = false, isPainted = false, isStop = false;
	};

	Cell& At(glm::ivec2 cell) { return m_Cells[size_t(cell.y - m_Corner.y) * size_t(m_Width) + size_t(cell.x - m_Corner.x)]; }
	void Paint(glm::ivec2 cell);

	std::vector<Cell> m_Cells; // with an empty one on each side of the floor
	glm::ivec2 m_Corner{0};
	int m_Width = 0;
	int m_Unpainted = 0, m_FloorCount = 0;
	std::vector<glm::ivec2> m_Stops; // from which the ways are still to be tried
};

}
