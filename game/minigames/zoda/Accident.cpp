/*
 * Tips the pots over and lets the puddle rise with the swimmers of the colours still on the board,
 * until CleanUp takes it all back.
 */
#include "Accident.h"

namespace RadazTrovapark::Zoda
{

REGISTER(Accident)

namespace
{

constexpr float After = 0.45f; // the drop slides into it
constexpr float Depth = -330;  // units below its place
constexpr float PuddleRiseTime = 0.35f;

}

void Accident::Happen(const NodeController& board)
{
	m_HasHappened = true;
	m_Pots = board.ColorButtons();
	for (size_t i = 0; i < m_Pots.size(); ++i)
	{
		// Pots, swimmers and colours share one index, so m_Swimmers needs an entry for each pot.
		m_Pots[i]->TipOver(i % 2 == 0 ? 62.f : -48.f, After);
		m_Swimmers[i]->SetColor(board.GetColor(eNodeStates(i)));
		m_Swimmers[i]->Owner().Parent()->SetActive(board.HasState(eNodeStates(i)));
	}
	// A sinking puddle from CleanUp would otherwise switch itself off after this one has risen.
	Tweens::Kill(m_Puddle);
	m_Puddle->SetActive(true);
	m_Puddle->SetLocalPosition({0, Depth, m_Puddle->LocalPosition().z});
	Tween::MoveLocal(m_Puddle, Axis::Y, 0, PuddleRiseTime).After(After + 0.1f).Ease(Ease::OutBack);
}

void Accident::CleanUp()
{
	// Without an accident, or on a second call, nothing happens.
	if (!std::exchange(m_HasHappened, false)) return;
	for (const auto& pot : m_Pots) pot->StandUp();
	Tweens::Kill(m_Puddle);
	Tween::MoveLocal(m_Puddle, Axis::Y, Depth, PuddleRiseTime).Ease(Ease::InBack).OnComplete(this, [this] { m_Puddle->SetActive(false); });
}

}
