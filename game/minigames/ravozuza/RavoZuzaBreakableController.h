#pragma once
#include "RavoZuzaBlock.h"

namespace RadazTrovapark::RavoZuza
{

// The blocks of the slab that is being played. They are made once, and used again for the next one.
class RavoZuzaBreakableController : public Component
{
public:
	void AddBlocksToController(const std::vector<glm::ivec2>& cells, const std::vector<glm::ivec2>& piece, SceneObject& slide);
	int UpdateBlockCount(RavoZuzaBlock& block); // it is gone; answers how many stand
	void ResetLevelData();                      // none is left

	const std::vector<RavoZuzaBlock*>& BlocksOnShape() const { return m_BlocksOnShape; }
	RavoZuzaBlock* BlockAt(glm::ivec2 cell) const { return m_Cells.Has(cell) ? m_Cells[cell] : nullptr; } // none when none stands there

	// All blocks that hang together with this one, the nearest first; none when they hold on to the piece.
	const std::vector<RavoZuzaBlock*>& CutOffWith(RavoZuzaBlock& start);

private:
	Ref<RavoZuzaBlock> m_Block; // a template

	std::vector<Ref<RavoZuzaBlock>> m_All;
	std::vector<RavoZuzaBlock*> m_BlocksOnShape;
	Grid<RavoZuzaBlock*> m_Cells;
	std::vector<RavoZuzaBlock*> m_BlocksChecked;

	FIELDS(m_Block)
};

}
