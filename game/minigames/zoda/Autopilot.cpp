/*
 * Plays the paint game by itself: it solves the board as it stands, taps the pot of the first move
 * and then the disc, and thinks again for the next move.
 */
#include "NodeController.h"
#include "flood/Flood.h"
#include <engine/core/Scenes.h>
#include <game/frame/trials/Autopilot.h>

namespace RadazTrovapark::Zoda
{

namespace
{

constexpr size_t Foresight = 12;

class Painter : public Autopilot
{
protected:
	void OnWake() override { m_Board = Scenes::FindOne<NodeController>(); }

	void Play() override
	{
		if (m_Board->IsInTransition() || m_Board->IsFlooding()) return;
		if (!m_HasPlan) Think();
		if (!m_HasPlan) return;
		// A move takes two turns of Play. The plan is kept after the pot is tapped, so that a
		// later turn finds the colour chosen and taps the disc.
		if (m_Board->CurrentlySelectedState() != eNodeStates(m_Move.colour)) return Tap(m_Board->ColorButtons()[size_t(m_Move.colour)]->Owner());
		m_HasPlan = false;
		Tap(m_Board->Nodes()[size_t(m_Move.cell)]->Owner());
	}

private:
	void Think()
	{
		const std::vector<int> states = m_Board->States();
		const auto way = Flood(states, Level::Rows).Solve(Foresight);
		if (way.empty()) return;
		m_HasPlan = true;
		m_Move = way.front();
		if (std::abs(Mistake()) > 0.3f) m_Move = SomeMove(states);
	}

	Flood::Move SomeMove(const std::vector<int>& states)
	{
		const auto some = [&] { return int(m_Random.Next() % states.size()); };
		Flood::Move move{some(), 0};
		while (!Node::IsColour(eNodeStates(states[size_t(move.cell)]))) move.cell = some();
		// Colours are drawn from the board's own cells, until one differs from the chosen cell.
		// The board must hold two colours, or this wouldn't end.
		do move.colour = states[size_t(some())]; while (!Node::IsColour(eNodeStates(move.colour)) || move.colour == states[size_t(move.cell)]);
		return move;
	}

	Ref<NodeController> m_Board;
	Flood::Move m_Move;
	bool m_HasPlan = false;
};

const AutopilotFor<Painter> s_Painter("ZODA"), s_PainterWithFewMoves("ZODA_EX");

}

}
