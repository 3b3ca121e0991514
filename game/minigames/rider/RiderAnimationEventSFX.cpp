/*
 * Passes events of clips, and objects coming into view or leaving it, on to the audio manager.
 * Loops are started and stopped by tag, so both calls must use the same one.
 */
#include "RiderAnimationEventSFX.h"
#include "RiderAudioController.h"
#include <Radaz.Audio/AudioManager.h>

namespace RadazTrovapark::Rider
{

REGISTER(RiderAnimationEventSFX)
REGISTER(RiderAnimationEventPilon)
REGISTER(TriggerVisibleLoopingSFX)

using Radaz::Audio::AudioManager;

bool RiderAnimationEventSFX::IsSeen()
{
	if (!m_MustBeVisible) return true;
	// Looked up at first need and kept; an object without a renderer counts as not seen.
	if (!m_Renderer) m_Renderer = Owner().GetBelow<Renderer>();
	return m_Renderer && m_Renderer->IsVisible();
}

void RiderAnimationEventSFX::PlayStartSFX()
{
	if (!IsSeen()) return;
	if (m_StartSFXLooping && m_StartSFXLoop) AudioManager::Instance().PlayLoopingSFX(m_StartSFXTag, m_StartSFXStart, m_StartSFXLoop, m_StartSFXEnd, 1, false);
	else if (!m_StartSFXLooping && m_StartSFXStart) AudioManager::Instance().PlaySFX(m_StartSFXStart);
}

void RiderAnimationEventSFX::PlayExtraSFX() { if (m_ExtraSFX) AudioManager::Instance().PlaySFX(m_ExtraSFX); }

void RiderAnimationEventSFX::PlayEndSFX()
{
	if (m_EndSFX) AudioManager::Instance().PlaySFX(m_EndSFX);
	// Unlike the start, this does not ask whether the object is seen, so a loop also ends out of
	// the picture.
	AudioManager::Instance().StopLoopingSFX(m_StartSFXTag, false);
}

// Start and end sounds stay those of the base class.
void RiderAnimationEventPilon::PlayExtraSFX() { RiderAudioController::PlayPilonSFX(); }

void TriggerVisibleLoopingSFX::OnBecameVisible() { AudioManager::Instance().PlayLoopingSFX(m_Tag, m_StartSFX, m_LoopSFX, m_EndSFX, 1, false); }
void TriggerVisibleLoopingSFX::OnBecameInvisible() { AudioManager::Instance().StopLoopingSFX(m_Tag, false); }

}
