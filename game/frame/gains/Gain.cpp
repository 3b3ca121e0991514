/*
 * Sets off everything that one gain brings; score, burst, praise and vibration are each left out
 * when they aren't set.
 */
#include "Gain.h"
#include <Radaz.Audio/AudioManager.h>

namespace RadazTrovapark
{

REGISTER(Gain)

void Gain::At(glm::vec3 place, int points, bool vibrates)
{
	AddTime(place, points);
	if (m_Score) m_Score->UpdateScore(m_Score->Score() + points);
	if (m_Burst) m_Burst->At(place);
	if (m_Praise) m_Praise->PulseText();
	Radaz::Audio::AudioManager::Instance().PlaySFX(m_Sound);
	if (vibrates && m_Vibration) Vibrate(*m_Vibration);
}

}
