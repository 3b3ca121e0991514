/*
 * Turns calls for a tower's sounds into names that the shared AudioManager plays. Some pass a
 * fixed name. The others build a numbered one, with the number either picked from a fixed set of
 * variants or taken from the caller's count.
 */
#include "DiveruVivarAudioController.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/core/Whims.h>

namespace RadazTrovapark::DiveruVivar
{

namespace
{

void Play(std::string_view name) { Radaz::Audio::AudioManager::Instance().PlaySFX(name); }
// Builds the full name, so callers give just the middle: "Pop" and 3 become
// "QZJ_DiveruVivar_Pop_3".
void PlayNumber(std::string_view name, int number) { Play(fmt::format("QZJ_DiveruVivar_{}_{}", name, number)); }
void PlayAnyOf(std::string_view name, int count) { PlayNumber(name, Whims().Other(-1, count) + 1); }

}

void DiveruVivarAudioController::PlayShootSound() { Play("QZJ_DiveruVivar_Shoot"); }
void DiveruVivarAudioController::PlaySpecialSound() { Play("QZJ_DiveruVivar_Special"); }
void DiveruVivarAudioController::PlayPopSound() { PlayAnyOf("Pop", 8); }
void DiveruVivarAudioController::PlayMissSound() { PlayAnyOf("Booerns", 2); }
void DiveruVivarAudioController::PlayWrongColor() { Play("diveruvivar/bowl_rude"); }
void DiveruVivarAudioController::PlaySmallFall() { PlayAnyOf("SMarsh", 3); }
void DiveruVivarAudioController::PlayMediumFall() { PlayAnyOf("MMarsh", 2); }
void DiveruVivarAudioController::PlayBigFall() { PlayAnyOf("LMarsh", 4); }
// The clamp keeps the number within the names 1 to 5: a count of 7 plays "QZJ_DiveruVivar_Row_5",
// and 0 plays "QZJ_DiveruVivar_Row_1".
void DiveruVivarAudioController::PlayRowReveal(int count) { PlayNumber("Row", std::clamp(count, 1, 5)); }
void DiveruVivarAudioController::PlayIntro() { Play("QZJ_DiveruVivar_Intro"); }
void DiveruVivarAudioController::PlaySpoonSound() { Play("QZJ_DiveruVivar_SpoonIn"); }
void DiveruVivarAudioController::PlaySwap() { Play("diveruvivar/bowl_swap"); }
void DiveruVivarAudioController::PlayPowerUp() { Play("diveruvivar/bowl_power"); }
void DiveruVivarAudioController::PlayPrizeFalls() { Play("diveruvivar/bowl_prize"); }
void DiveruVivarAudioController::PlayWave() { Play("diveruvivar/bowl_wave"); }
void DiveruVivarAudioController::PlayLost() { Play("diveruvivar/bowl_lost"); }

}
