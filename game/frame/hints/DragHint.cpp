/*
 * Runs a hand through a loop of 2.1 seconds, its place and size computed afresh from one clock in
 * each frame.
 */
#include "DragHint.h"
#include <engine/animation/Ease.h>
#include <engine/core/Time.h>
#include <cmath>

namespace RadazTrovapark::Hints
{

REGISTER(DragHint)

namespace { constexpr float ComesAfter = 0.1f, ComesFor = 0.25f, SetsOutAt = 0.45f, ArrivesAt = 1.35f, LeavesAt = 1.6f, BeginsAgainAt = 2.1f; } // seconds

void DragHint::Show(glm::vec2 from, glm::vec2 to)
{
	m_From = from;
	m_To = to;
	m_Time = -ComesAfter; // the start screen's hand goes first
	Owner().SetActive(true);
	OnFrame();
}

void DragHint::OnFrame()
{
	// From -0.1 the clock climbs through zero, as fmod keeps the sign; until then the hand stays
	// tiny.
	m_Time = std::fmod(m_Time + Time::Frame(), BeginsAgainAt);
	const auto part = [this](float from, float to) { return std::clamp((m_Time - from) / (to - from), 0.f, 1.f); };
	Owner().SetPosition({glm::mix(m_From, m_To, Eased(Ease::InOutSine, part(SetsOutAt, ArrivesAt))), Owner().Position().z});
	// Grows until 0.25, shrinks from 1.6 to 1.85.
	Owner().SetLocalScale(std::max(0.001f, part(0, ComesFor) - part(LeavesAt, LeavesAt + ComesFor)));
}

}
