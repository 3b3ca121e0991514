/*
 * Runs the clock of a round down to TimeIsUp, and lets hits put time back on it.
 */
#include "ScoreController.h"
#include <engine/core/Time.h>

namespace RadazTrovapark::Direde
{

REGISTER(ScoreController)

void ScoreController::Reset()
{
	m_IsRunning = false;
	m_TimeLeft = ArrowsConfig::Values().StartTime;
	m_Countdown->Show(m_TimeLeft);
}

void ScoreController::StartTime() { m_IsRunning = true; }

int ScoreController::OnTargetHit(float distanceToTargetCenter)
{
	// Each CenterDistance is the border to the next ring inward, so they have to descend. With 3,
	// 2 and 1, a hit at 2.5 is in ring 1.
	int ring = 0;
	while (ring + 1 < int(ArrowsConfig::Values().Scores.size()) && Ring(ring).CenterDistance >= distanceToTargetCenter) ++ring;
	if (m_IsRunning) m_TimeLeft += Ring(ring).AddedTime;
	m_Countdown->Show(m_TimeLeft);
	return ring;
}

void ScoreController::OnPhysicsStep()
{
	if (!m_IsRunning) return;
	m_TimeLeft = std::max(m_TimeLeft - Time::PhysicsStep(), 0.f);
	m_Countdown->Show(m_TimeLeft);
	if (m_TimeLeft > 0) return;
	m_IsRunning = false;
	TimeIsUp();
}

}
