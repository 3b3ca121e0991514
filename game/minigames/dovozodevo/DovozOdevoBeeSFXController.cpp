/*
 * Plays the bee's sounds: drop and concern share one delay timer, so either holds back both, while
 * landing and the last fall go past it.
 */
#include "DovozOdevoBeeSFXController.h"
#include <Radaz.Audio/AudioManager.h>

namespace RadazTrovapark::DovozOdevo
{

REGISTER(DovozOdevoBeeSFXController)

using Radaz::Audio::AudioManager;

void DovozOdevoBeeSFXController::PlayNowAndThen(AudioClip* clip)
{
	if (m_DelayTimer.IsStarted()) return;
	m_DelayTimer.Start(m_DelayTime);
	PlaySFX(clip);
}

void DovozOdevoBeeSFXController::PlaySFX(AudioClip* clip)
{
	// A clip that is still playing isn't started over.
	if (!AudioManager::Instance().IsSFXPlaying(clip)) AudioManager::Instance().PlaySFX(clip);
}

void DovozOdevoBeeSFXController::PlayFallingSFX()
{
	for (AudioClip* clip : {m_DropSFX.Get(), m_ConcernedSFX.Get()}) AudioManager::Instance().StopSFX(clip);
	PlaySFX(m_FallSFX);
}

}
