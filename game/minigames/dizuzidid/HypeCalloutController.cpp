/*
 * Picks one of twelve praise texts and shows its banner for a set time.
 */
#include "HypeCalloutController.h"
#include <engine/core/Whims.h>
#include <fmt/format.h>

namespace RadazTrovapark::DizuZidid
{

REGISTER(HypeCalloutController)

namespace { constexpr int Words = 12; }

void HypeCalloutController::Praise()
{
	m_Word = Whims().Other(m_Word, Words);
	// m_Word counts from 0 and the keys from 01, so 4 gives RUZUVEZOR_SUCCESS_05.
	m_Text->SetKey(fmt::format("RUZUVEZOR_SUCCESS_{:02}", 1 + m_Word));
	m_Banner->ShowFor(m_AnimationTime);
}

}
