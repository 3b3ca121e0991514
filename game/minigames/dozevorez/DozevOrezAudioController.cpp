/*
 * Plays a sound for each event of the fish's round, and keeps a loop going from PlayAmbience to
 * PlayFail.
 */
#include "DozevOrezAudioController.h"
#include <Radaz.Audio/AudioManager.h>

namespace RadazTrovapark::DozevOrez
{

REGISTER(DozevOrezAudioController)

using Radaz::Audio::AudioManager;

namespace
{

// The loop is started and stopped by this name, so both calls must use the same one.
constexpr const char* Ambience = "DozevOrez.Ambience";

}

void DozevOrezAudioController::PlaySwim() { AudioManager::Instance().PlaySFX(m_SwimSound); }
void DozevOrezAudioController::PlayCollectGem() { AudioManager::Instance().PlaySFX(m_GemSound); }

void DozevOrezAudioController::PlayFail()
{
	AudioManager::Instance().StopLoopingSFX(Ambience, false);
	AudioManager::Instance().PlaySFX(m_DeathSound);
}

void DozevOrezAudioController::PlayAmbience()
{
	AudioManager::Instance().PlayLoopingSFX(Ambience, m_AmbienceStartSound, m_AmbienceLoopSound, nullptr, 1, false);
}

}
