/*
 * Turns hand and slowed time on or off together, just when the need for the lesson changes.
 */
#include "SlowLesson.h"
#include <engine/core/Time.h>

namespace RadazTrovapark::Hints
{

void SlowLesson::OnFrame()
{
	const bool isNeeded = m_TimesLeft > 0 && IsNeeded();
	if (IsOn() == isNeeded) return;
	m_Hand->SetActive(isNeeded);
	m_SlowTime = isNeeded ? Time::ClaimScale(m_Slowness) : Claim();
	if (!isNeeded && HasLearned()) --m_TimesLeft;
}

}
