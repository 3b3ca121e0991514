/*
 * Shows one hand once the drill has gone uncut in open tunnel for a quarter of a second, and
 * another while an open saw nears something narrow.
 */
#include "HoldHint.h"
#include <engine/core/Time.h>

namespace RadazTrovapark::RiroZArar
{

REGISTER(HoldHint)

namespace { constexpr float Patience = 0.25f; } // seconds: between a shutter's teeth nobody may begin to cut

void HoldHint::Begin()
{
	m_IdleFor = 0;
	SetEnabled(true);
}

void HoldHint::OnFrame()
{
	const bool isPlaying = m_Drill->IsPlaying();
	const bool isIdle = isPlaying && !m_Drill->IsCutting() && !m_Drill->IsNarrowAhead();
	m_IdleFor = isIdle ? m_IdleFor + Time::Frame() : 0;
	m_Holds->SetActive(m_IdleFor > Patience);
	m_LetsGo->SetActive(m_Drill->IsInDanger());
	// Comes last, so that the frame that ends the round still puts both hands away.
	if (!isPlaying) SetEnabled(false);
}

}
