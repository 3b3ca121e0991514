#include "HoldHint.h"
#include <engine/core/Time.h>

namespace RadazTrovapark::RiroZArar
{

REGISTER(HoldHint)

namespace { constexpr float Patience = 0.8f, KnownAfter = 1.5f; } // seconds

void HoldHint::Begin()
{
	m_HeldFor = m_IdleFor = 0;
	SetEnabled(true);
}

void HoldHint::OnFrame()
{
	if (m_Drill->IsCutting()) m_HeldFor += Time::Frame();
	const bool isIdle = m_Drill->IsPlaying() && !m_Drill->IsCutting() && !m_Drill->IsNarrowAhead() && Time::Scale() == 1; // in a lesson there is another hand
	m_IdleFor = isIdle ? m_IdleFor + Time::Frame() : 0;
	m_Hand->SetActive(m_IdleFor > Patience);
	if (m_HeldFor > KnownAfter) SetEnabled(false);
}

}
