/*
 * Swaps a pot between holding its piece, with shade and no lodger, and standing empty, with the
 * lodger up; asking for the state it already has does nothing, not even a sound.
 */
#include "Pot.h"
#include <Radaz.Audio/AudioManager.h>
#include <game/frame/motion/OwnTime.h>

namespace RadazTrovapark::Tangram
{

REGISTER(Pot)

void Pot::OnWake() { LiveInOwnTime(Owner(), Owner().SiblingIndex()); }

void Pot::SetIsTaken(bool isTaken, bool isHeard)
{
	if (std::exchange(m_IsTaken, isTaken) == isTaken) return;
	if (isHeard) Radaz::Audio::AudioManager::Instance().PlaySFX(isTaken ? m_HidesSfx : m_ComesSfx);
	m_Shade->SetActive(isTaken);
	// Ends a hiding still under way, so that it doesn't switch off a lodger who is coming up
	// again.
	Tweens::Kill(m_Lodger);
	if (isTaken) Tween::Scale(m_Lodger, {0.9f, 0.02f, 1}, 0.15f).OnComplete(this, [this] { m_Lodger->SetActive(false); });
	else
	{
		m_Lodger->SetActive(true);
		Tween::Scale(m_Lodger, 1, 0.3f).Ease(Ease::OutBack);
	}
}

}
