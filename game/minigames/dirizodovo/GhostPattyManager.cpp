#include "GhostPattyManager.h"
#include <engine/core/Time.h>

namespace RadazTrovapark::DirizodOvo
{

REGISTER(GhostPattyManager)

void GhostPattyManager::OnFrame()
{
	m_Timer += Time::Frame();
	if (m_Timer < m_GhostingInterval) return;
	m_Timer = 0;
	const Patty* patty = m_PattyManager->ActivePatty();
	std::rotate(m_GhostPool.begin(), m_GhostPool.end() - 1, m_GhostPool.end());
	if (patty && patty->WasFlipped() && patty->IsFlying()) m_GhostPool.front()->SetPoints(patty->DrawnPoints());
	else m_GhostPool.front()->Clear();
	for (size_t i = 0; i < m_GhostPool.size(); ++i)
	{
		Line& ghost = *m_GhostPool[i];
		ghost.startColor.a = ghost.endColor.a = m_AlphaRange.Lerp(1 - float(i) / float(m_GhostPool.size() - 1));
	}
}

}
