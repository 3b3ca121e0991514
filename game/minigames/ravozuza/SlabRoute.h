#pragma once
#include "RavoZuzaGameController.h"

namespace RadazTrovapark::RavoZuza
{

// Thinks ahead for a slab: where it can go without a saw getting at the piece. Saws that travel count wherever they may be.
class SlabRoute
{
public:
	SlabRoute(const RavoZuzaLevelData& level, std::vector<glm::ivec2> piece);

	// A way of the slide to where many blocks go, and soon; cell by cell, with both ends. Empty when there is none.
	// Who takes no care goes close by saws.
	std::vector<glm::ivec2> ToNextCut(glm::ivec2 from, const std::vector<glm::ivec2>& blocks, float care = 1) const;
	std::vector<glm::ivec2> LeftAt(glm::ivec2 slide, const std::vector<glm::ivec2>& blocks) const; // once saws have bitten there and the rest has crumbled
	bool IsSafe(glm::ivec2 slide, float width = 1) const; // for the piece, if its blocks are so wide

private:
	struct Saw
	{
		glm::vec2 middle, reach; // of its way, and half of its length
		float radius;
	};
	float CostOf(glm::ivec2 slide) const; // in steps: it rather goes round than close by
	bool IsReached(glm::vec2 cell, float width) const;

	std::vector<Saw> m_Saws;
	std::vector<glm::ivec2> m_Piece;
};

}
