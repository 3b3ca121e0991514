/*
 * Searches the slide's places for the next worthwhile cut that keeps the piece whole. Each saw is
 * taken as the whole box that its way spans, so the answer holds at any moment of its travel.
 * ToNextCut spreads out from the start by cost, asks LeftAt what each place would cut off, and
 * traces the best one back.
 */
#include "SlabRoute.h"
#include <queue>

namespace RadazTrovapark::RavoZuza
{

namespace
{

constexpr float SurelyBitten = 0.96f; // width of a block
constexpr float Patience = 4; // steps that it goes for a few blocks more
constexpr float InDanger = 0.8f; // width of the piece's blocks for who must get away: saws forgive a scratch

}

SlabRoute::SlabRoute(const RavoZuzaLevelData& level, std::vector<glm::ivec2> piece) : m_Piece(std::move(piece))
{
	// A saw from (2, 5) to (8, 5) gets middle (5, 5) and reach (3, 0); one that stands has reach
	// 0.
	for (const auto& saw : level.Obstacles()) m_Saws.push_back({(saw->TravelFrom() + saw->TravelTo()) / 2.f, glm::abs(saw->TravelTo() - saw->TravelFrom()) / 2.f, saw->Radius()});
}

bool SlabRoute::IsReached(glm::vec2 cell, float width) const
{
	return std::any_of(m_Saws.begin(), m_Saws.end(), [&](const Saw& saw)
	{
		// With that saw, radius 1.62 and width 1, a cell at (10, 5) is 5 - 3 - 0.5 = 1.5 away and
		// so is reached.
		return glm::length(glm::max(glm::abs(cell - saw.middle) - saw.reach - width / 2, glm::vec2(0))) <= saw.radius;
	});
}

std::vector<glm::ivec2> SlabRoute::LeftAt(glm::ivec2 slide, const std::vector<glm::ivec2>& blocks) const
{
	Grid<bool> stands;
	bool isBitten = false;
	for (const glm::ivec2 cell : blocks)
	{
		stands[cell] = !IsReached(cell + slide, SurelyBitten);
		isBitten |= !stands[cell];
	}
	// Without a bite nothing crumbles, so the search for loose blocks is spared.
	if (!isBitten) return blocks;
	std::vector<glm::ivec2> left;
	const auto keepRound = [&](glm::ivec2 cell)
	{
		// Taking the mark away as a block is added keeps it from being added twice.
		for (const glm::ivec2 side : Sides) if (stands.Has(cell + side) && std::exchange(stands[cell + side], false)) left.push_back(cell + side);
	};
	for (const glm::ivec2 cell : m_Piece) keepRound(cell);
	// The list grows while it is walked, until no neighbour stands. The cell is copied, since
	// push_back may move the list.
	for (size_t i = 0; i < left.size(); ++i) keepRound(glm::ivec2(left[i]));
	return left;
}

bool SlabRoute::IsSafe(glm::ivec2 slide, float width) const
{
	return std::none_of(m_Piece.begin(), m_Piece.end(), [&](glm::ivec2 cell) { return IsReached(cell + slide, width); });
}

// Widening the piece's blocks to 5 or 3 cells tests how much room is left round them.
float SlabRoute::CostOf(glm::ivec2 slide) const { return IsSafe(slide, 5) ? 1 : IsSafe(slide, 3) ? 2 : IsSafe(slide) ? 6 : 20; }

std::vector<glm::ivec2> SlabRoute::ToNextCut(glm::ivec2 from, const std::vector<glm::ivec2>& blocks, float care) const
{
	struct Step
	{
		float cost; // up to here
		glm::ivec2 place, before;
		bool operator<(const Step& other) const { return cost > other.cost; } // the cheapest is looked at first
	};
	// If a saw already scratches the piece, the full width could bar every way out, so it is
	// narrowed.
	const float width = IsSafe(from) ? 1 : InDanger;
	Grid<std::optional<glm::ivec2>> cameFrom;
	std::priority_queue<Step> open;
	open.push({0, from, from});
	glm::ivec2 best = from;
	float bestWorth = 0;
	while (!open.empty())
	{
		const Step step = open.top();
		open.pop();
		// Shifted so that the lowest place becomes (0, 0). A place may wait in the queue several
		// times; the first one taken out is the cheapest, and the rest are skipped.
		auto& known = cameFrom[step.place - SlideBounds::Lowest];
		if (known) continue;
		known = step.before;
		const size_t gone = blocks.size() - LeftAt(step.place, blocks).size();
		// 6 blocks at cost 2 are worth 6 / (2 + 4) = 1, 10 blocks at cost 8 only 10 / 12, so the
		// nearer cut wins.
		if (const float worth = float(gone) / (step.cost + Patience); worth > bestWorth)
		{
			bestWorth = worth;
			best = step.place;
		}
		for (const glm::ivec2 side : Sides)
			if (const glm::ivec2 next = step.place + side; SlideBounds::Has(next) && !cameFrom[next - SlideBounds::Lowest] && IsSafe(next, width)) open.push({step.cost + glm::mix(1.f, CostOf(next), care), next, step.place});
	}
	if (bestWorth <= 0) return {};
	// Each place knows the one before it, so the way is gathered backwards and then turned round.
	// If the start itself is best, it is the only cell.
	std::vector<glm::ivec2> way{best};
	while (way.back() != from) way.push_back(*cameFrom[way.back() - SlideBounds::Lowest]);
	std::reverse(way.begin(), way.end());
	return way;
}

}
