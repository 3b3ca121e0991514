#include "SlabRoute.h"

namespace RadazTrovapark::RavoZuza
{

namespace
{

constexpr glm::ivec2 Lowest{-11, -17};
constexpr float Patience = 4; // steps that it goes for a few blocks more
constexpr int RouteColumns = 25, RouteRows = 37; // that the slide can be at

size_t NumberOf(glm::ivec2 slide) { return size_t(slide.x - Lowest.x + RouteColumns * (slide.y - Lowest.y)); }

}

SlabRoute::SlabRoute(const RavoZuzaLevelData& level, std::vector<glm::ivec2> piece) : m_Piece(std::move(piece))
{
	for (const auto& saw : level.Obstacles()) m_Saws.push_back({(saw->TravelFrom() + saw->TravelTo()) / 2.f, glm::abs(saw->TravelTo() - saw->TravelFrom()) / 2.f, saw->Radius()});
}

bool SlabRoute::IsReached(glm::vec2 cell, float width) const
{
	return std::any_of(m_Saws.begin(), m_Saws.end(), [&](const Saw& saw)
	{
		return glm::length(glm::max(glm::abs(cell - saw.middle) - saw.reach - width / 2, glm::vec2(0))) <= saw.radius;
	});
}

bool SlabRoute::IsBitten(glm::ivec2 cell) const { return IsReached(cell, 0.96f); }
bool SlabRoute::IsSafe(glm::ivec2 slide, int margin) const
{
	return std::none_of(m_Piece.begin(), m_Piece.end(), [&](glm::ivec2 cell) { return IsReached(cell + slide, float(1 + 2 * margin)); });
}

std::vector<glm::ivec2> SlabRoute::ToNextCut(glm::ivec2 from, const std::vector<glm::ivec2>& blocks, int margin) const
{
	std::vector<glm::ivec2> visited{from};
	std::vector<size_t> cameFrom{0};
	std::vector<float> steps{0};
	std::vector<bool> isKnown(RouteColumns * RouteRows);
	isKnown[NumberOf(from)] = true;
	size_t best = 0;
	float bestWorth = 0;
	for (size_t i = 0; i < visited.size(); ++i)
	{
		const auto bitten = std::count_if(blocks.begin(), blocks.end(), [&](glm::ivec2 cell) { return IsBitten(cell + visited[i]); });
		if (const float worth = float(bitten) / (steps[i] + Patience); worth > bestWorth)
		{
			bestWorth = worth;
			best = i;
		}
		for (const glm::ivec2 side : Sides)
		{
			const glm::ivec2 next = visited[i] + side;
			if (!RavoZuzaMovementController::IsWithinBounds(next) || isKnown[NumberOf(next)]) continue;
			isKnown[NumberOf(next)] = true;
			if (!IsSafe(next, margin)) continue;
			visited.push_back(next);
			cameFrom.push_back(i);
			steps.push_back(steps[i] + 1);
		}
	}
	if (bestWorth <= 0) return {};
	std::vector<glm::ivec2> way{visited[best]};
	for (size_t at = best; at != 0; at = cameFrom[at]) way.push_back(visited[cameFrom[at]]);
	std::reverse(way.begin(), way.end());
	return way;
}

}
