#include "LetGoLesson.h"
#include <engine/core/Time.h>

namespace RadazTrovapark::RiroZArar
{

REGISTER(LetGoLesson)

namespace { constexpr float Slowness = 0.3f; }

void LetGoLesson::OnFrame()
{
	const bool isOn = m_SlowTime.Stands(), isNeeded = m_IsDue && m_Drill->IsInDanger();
	if (isOn == isNeeded) return;
	m_Hand->SetActive(isNeeded);
	m_SlowTime = isNeeded ? Time::ClaimScale(Slowness) : Claim();
	m_IsDue = isNeeded; // once is enough
}

}
