/*
 * Gives each event of the game its sound, so that callers need not know the clip names. It keeps
 * no state; the combo sound depends on the passed number alone.
 */
#include "DovaDivozAudioController.h"
#include <Radaz.Audio/AudioManager.h>

namespace RadazTrovapark::DovaDivoz
{

REGISTER(DovaDivozAudioController)

using Radaz::Audio::AudioManager;

namespace { constexpr int HighestComboSound = 5; }

void DovaDivozAudioController::PlayJump() { AudioManager::Instance().PlaySFX("QZJ_DovaDivoz_Jump"); }
void DovaDivozAudioController::PlayLand() { AudioManager::Instance().PlaySFX("QZJ_DovaDivoz_Landing"); }
void DovaDivozAudioController::PlayHighScore() { AudioManager::Instance().PlaySFX("QZJ_DovaDivoz_ScoreLine"); }
void DovaDivozAudioController::PlayFail() { AudioManager::Instance().PlaySFX("QZJ_DovaDivoz_Fail"); }
void DovaDivozAudioController::PlayStartGame() { AudioManager::Instance().PlaySFX("QZJ_DovaDivoz_Start"); }

void DovaDivozAudioController::PlayLandCombo(int combo)
{
	// A combo of 0 is silent, 3 plays Perfect3, and from 5 on it stays at Perfect5.
	if (combo > 0) AudioManager::Instance().PlaySFX(fmt::format("QZJ_DovaDivoz_Perfect{}", std::min(combo, HighestComboSound)));
}

}
