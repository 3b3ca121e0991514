/*
 * Turns the events of a ride into calls on the shared AudioManager: single sounds are fired and
 * forgotten, loops are started and stopped under the names of their clips. Every method is static,
 * so nobody needs an object, and the one thing remembered here is the next pilon voice. A crash or
 * a fall into water first silences the ride through EndRide and then plays its own sound.
 */
#include "RiderAudioController.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/core/PerRun.h>
#include <engine/core/Whims.h>
#include <fmt/format.h>

namespace RadazTrovapark::Rider
{

using Radaz::Audio::AudioManager;

namespace
{

constexpr const char* Roll = "Audio/SFX/QZJ_DodAru_roll"; // loops go by the names of their clips
constexpr const char* Air = "Audio/SFX/QZJ_DodAru_Air_LOOP";
constexpr const char* Day = "Audio/SFX/QZJ_DodAru_DayAmb_LOOP";
constexpr const char* Night = "Audio/SFX/QZJ_DodAru_NightAmb_LOOP";

constexpr int FirstPilon = 2, LastPilon = 4;
// Names the clip to play next, not the last one played: 2, 3, 4, then 2 again.
PerRun<int> s_Pilon{FirstPilon};

void Play(const std::string& name) { AudioManager::Instance().PlaySFX("Audio/SFX/QZJ_DodAru_" + name); }
// Clip names count from 1, so a drawn index of 0 out of 3 plays "Collect_1".
void PlayOneOf(const char* name, int count) { Play(fmt::format("{}_{}", name, Whims().Other(-1, count) + 1)); }
bool IsPlaying(const char* loop) { return AudioManager::Instance().IsLoopingSFXPlaying(loop); }
void Stop(const char* loop, bool fadeOut) { if (IsPlaying(loop)) AudioManager::Instance().StopLoopingSFX(loop, fadeOut); }

}

void RiderAudioController::PlayBell() { AudioManager::Instance().PlaySFX("rider/bike_bell"); }
void RiderAudioController::PlayCollectPackage() { PlayOneOf("Collect", 3); }
void RiderAudioController::PlaySlidingSFX() { Play("Slide"); }
void RiderAudioController::PlayFlipBonusSFX() { Play("FlipBonus"); }

void RiderAudioController::PlayPostOfficeGate()
{
	Play("POPackage_Combined");
	Play("POGate");
}

void RiderAudioController::PlaySuccessfulLanding()
{
	StopAirLoop();
	PlayOneOf("Landing", 2);
}

void RiderAudioController::PlayCrashLanding()
{
	EndRide();
	PlayOneOf("LandFail", 2);
}

void RiderAudioController::PlayFallingInWater()
{
	EndRide();
	Play("WaterFail");
}

void RiderAudioController::PlayPilonSFX()
{
	Play(fmt::format("Pilon_{}", *s_Pilon));
	*s_Pilon = *s_Pilon == LastPilon ? FirstPilon : *s_Pilon + 1;
}

// Ends wheels, air and music together, but leaves the day or night ambience running; that takes
// StopAmbientLoops.
void RiderAudioController::EndRide()
{
	StopCycleLoop();
	StopAirLoop();
	AudioManager::Instance().StopMusic();
}

// Riding asks for this at every physics step, so a loop that is already heard must be left alone,
// or it would begin anew each time.
void RiderAudioController::PlayCycleLoop() { if (!IsPlaying(Roll)) AudioManager::Instance().PlayLoopingSFX(Roll, Roll, 1); }
void RiderAudioController::StopCycleLoop() { Stop(Roll, false); }
void RiderAudioController::PlayAirLoop() { if (!IsPlaying(Air)) AudioManager::Instance().PlayLoopingSFX(Air, "Audio/SFX/QZJ_DodAru_Air_START", Air, "Audio/SFX/QZJ_DodAru_Air_END"); }
void RiderAudioController::StopAirLoop() { Stop(Air, false); }

void RiderAudioController::PlayDayAmbientLoop()
{
	// Day and night exclude each other: whichever is asked for fades the other out first.
	Stop(Night, true);
	if (!IsPlaying(Day)) AudioManager::Instance().PlayLoopingSFX(Day, "Audio/SFX/QZJ_DodAru_DayAmb_START", Day, "Audio/SFX/QZJ_DodAru_DayAmb_END", 1, true);
}

void RiderAudioController::PlayNightAmbientLoop()
{
	Stop(Day, true);
	if (!IsPlaying(Night)) AudioManager::Instance().PlayLoopingSFX(Night, "Audio/SFX/QZJ_DodAru_NightAmb_START", Night, "Audio/SFX/QZJ_DodAru_NightAmb_END", 1, true);
}

void RiderAudioController::StopAmbientLoops()
{
	Stop(Day, true);
	Stop(Night, true);
}

}
