/*
 * At a fixed interval copies the drawn points of the flying patty into the oldest line of a pool
 * and fades the lines by age. When nothing flies, an empty line goes in instead, so the trail dies
 * out step by step.
 */
#include "GhostPattyManager.h"
#include <engine/core/Time.h>

namespace RadazTrovapark::DirizodOvo
{

REGISTER(GhostPattyManager)

namespace { constexpr float Slimmer = 0.9f; } // than the patty

void GhostPattyManager::OnFrame()
{
	m_Timer += Time::Frame();
	if (m_Timer < m_GhostingInterval) return;
	m_Timer = 0;
	const Patty* patty = m_PattyManager->ActivePatty();
	std::rotate(m_GhostPool.begin(), m_GhostPool.end() - 1, m_GhostPool.end());
	Line& newest = *m_GhostPool.front();
	if (patty && patty->IsFlying())
	{
		newest.SetPoints(patty->DrawnPoints());
		newest.startWidth = newest.endWidth = patty->Picture().Need<Line>().startWidth * Slimmer;
		newest.startColor = newest.endColor = m_Colors.at(size_t(patty->Type()));
	}
	else newest.Clear();
	for (size_t i = 0; i < m_GhostPool.size(); ++i)
	{
		Line& ghost = *m_GhostPool[i];
		// With five lines the shares are 1, 0.75, 0.5, 0.25 and 0. The divisor needs a pool of at
		// least two.
		ghost.startColor.a = ghost.endColor.a = m_AlphaRange.Lerp(1 - float(i) / float(m_GhostPool.size() - 1));
	}
}

}
