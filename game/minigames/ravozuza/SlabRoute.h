#pragma once
#include "RavoZuzaGameController.h"

namespace RadazTrovapark::RavoZuza
{

// Thinks ahead for a slab: where it can go without a saw getting at the piece. Saws that travel count wherever they may be.
class SlabRoute
{
public:
	SlabRoute(const RavoZuzaLevelData& level, std::vector<glm::ivec2> piece);

	// A way of the slide to where saws get at many blocks, and soon; cell by cell, with both ends. Empty when there is none.
	// Who is careful keeps the piece so many cells away from all saws.
	std::vector<glm::ivec2> ToNextCut(glm::ivec2 from, const std::vector<glm::ivec2>& blocks, int margin = 0) const;
	bool IsBitten(glm::ivec2 cell) const; // a block there
	bool IsSafe(glm::ivec2 slide, int margin = 0) const;

private:
	struct Saw
	{
		glm::vec2 middle, reach; // of its way, and half of its length
		float radius;
	};
	bool IsReached(glm::vec2 cell, float width) const;

	std::vector<Saw> m_Saws;
	std::vector<glm::ivec2> m_Piece;
};

}
