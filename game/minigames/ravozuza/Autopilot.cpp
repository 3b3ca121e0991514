#include "SlabRoute.h"
#include <engine/core/Scenes.h>
#include <game/frame/trials/Autopilot.h>

namespace RadazTrovapark::RavoZuza
{

namespace
{

constexpr float CellOfFinger = 28 / 540.f; // widths of the picture
constexpr int LongestStroke = 6;           // cells
constexpr float LeastCare = 0.5f;
constexpr float Carelessness = 0.05f;       // a bad player goes too far in so many strokes,
constexpr int TooFar = 2;                  // by so many cells

// Slides along the way to the next saw, with one stroke for each straight part.
class Carpenter : public Autopilot
{
protected:
	void OnWake() override { m_Game = Scenes::FindOne<RavoZuzaGameController>(); }

	void Play() override
	{
		if (m_Game->IsAnimatingPiece() || m_Game->Slide().IsMoving()) return;
		std::vector<glm::ivec2> blocks;
		for (const RavoZuzaBlock* block : m_Game->Slab().BlocksOnShape()) if (!block->m_IsDoomed) blocks.push_back(block->GridCoordinates());
		const SlabRoute route(m_Game->Level(), m_Game->PieceCells());
		const std::vector<glm::ivec2> way = route.ToNextCut(m_Game->Slide().Goal(), blocks, std::max(skill, LeastCare));
		if (way.size() < 2) return; // it waits for a saw that travels
		const glm::ivec2 side = way[1] - way[0];
		int cells = 1;
		while (cells < LongestStroke && size_t(cells) + 1 < way.size() && way[size_t(cells) + 1] - way[size_t(cells)] == side) ++cells;
		const float more = route.IsSafe(way[size_t(cells)] + side) ? 0.5f : 0.2f; // of a cell: rather too short than into the saw
		if (m_Random.Value() < Carelessness * (1 - skill)) cells += TooFar;
		Swipe(Widths(glm::vec2(side) * ((float(cells) + more) * CellOfFinger)));
	}

private:
	Ref<RavoZuzaGameController> m_Game;
};

const AutopilotFor<Carpenter> s_Carpenter("RAVO_ZUZA");

}

}
