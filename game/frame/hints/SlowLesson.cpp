#include "SlowLesson.h"
#include <engine/core/Time.h>

namespace RadazTrovapark::Hints
{

namespace { constexpr float Slowness = 0.3f; }

void SlowLesson::OnFrame()
{
	const bool isNeeded = m_TimesLeft > 0 && IsNeeded();
	if (IsOn() == isNeeded) return;
	m_Hand->SetActive(isNeeded);
	m_SlowTime = isNeeded ? Time::ClaimScale(Slowness) : Claim();
	if (!isNeeded) --m_TimesLeft;
}

}
