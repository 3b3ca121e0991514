/*
 * Fills the slab from a pool of blocks that grows to the largest slab so far, and keeps the
 * standing ones both in a list and by cell. UpdateBlockCount must take a block out before
 * CutOffWith searches round it, or the search would pass through the gap.
 */
#include "RavoZuzaBreakableController.h"

namespace RadazTrovapark::RavoZuza
{

REGISTER(RavoZuzaBreakableController)

namespace
{

constexpr float SecondsForEachCell = 0.03f; // the slab grows round the piece

template <class List, class T> bool Has(const List& list, const T& wanted) { return std::find(list.begin(), list.end(), wanted) != list.end(); }

}

void RavoZuzaBreakableController::AddBlocksToController(const std::vector<glm::ivec2>& cells, const std::vector<glm::ivec2>& piece, SceneObject& slide)
{
	ResetLevelData();
	const glm::vec2 middle(piece.at(piece.size() / 2));
	while (m_All.size() < cells.size()) m_All.emplace_back(Copy(*m_Block, &slide));
	for (size_t i = 0; i < cells.size(); ++i)
	{
		const bool touchesPiece = std::any_of(Sides.begin(), Sides.end(), [&](glm::ivec2 side) { return Has(piece, cells[i] + side); });
		// A block 10 cells from the middle appears after 0.3 seconds.
		m_All[i]->Initialize(cells[i], touchesPiece, glm::distance(glm::vec2(cells[i]), middle) * SecondsForEachCell);
		m_BlocksOnShape.push_back(m_All[i].Get());
		m_Cells[cells[i]] = m_All[i].Get();
	}
}

int RavoZuzaBreakableController::UpdateBlockCount(RavoZuzaBlock& block)
{
	m_Cells[block.GridCoordinates()] = nullptr;
	std::erase(m_BlocksOnShape, &block);
	return int(m_BlocksOnShape.size());
}

void RavoZuzaBreakableController::ResetLevelData()
{
	for (const auto& block : m_All) block->Owner().SetActive(false);
	m_BlocksOnShape.clear();
	m_Cells.Clear();
}

const std::vector<RavoZuzaBlock*>& RavoZuzaBreakableController::CutOffWith(RavoZuzaBlock& start)
{
	// Searches breadth first, with the list serving both as queue and as record of what was seen.
	// A single block beside the piece holds the whole part, so the answer is then empty. The next
	// call overwrites the list.
	m_BlocksChecked.assign(1, &start);
	for (size_t i = 0; i < m_BlocksChecked.size(); ++i)
	{
		if (m_BlocksChecked[i]->m_TouchesRoot)
		{
			m_BlocksChecked.clear();
			break;
		}
		for (const glm::ivec2 side : Sides)
		{
			RavoZuzaBlock* next = BlockAt(m_BlocksChecked[i]->GridCoordinates() + side);
			if (next && !Has(m_BlocksChecked, next)) m_BlocksChecked.push_back(next);
		}
	}
	return m_BlocksChecked;
}

}
