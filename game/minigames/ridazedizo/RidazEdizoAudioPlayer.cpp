/*
 * Gives each event of the game its sound by name and passes it to the audio manager. It keeps no
 * state of its own; just the sound for placed pixels depends on how many there are and on what is
 * playing.
 */
#include "RidazEdizoAudioPlayer.h"
#include <Radaz.Audio/AudioManager.h>
#include <game/frame/audio/TrovaparkAudioManager.h>

namespace RadazTrovapark::RidazEdizo
{

namespace { void Play(std::string_view name) { Radaz::Audio::AudioManager::Instance().PlaySFX(name); } }

void RidazEdizoAudioPlayer::OnPixelPlaced(int amount)
{
	const char* cue = amount <= 3 ? "QZJ_RidazEdizo_InPlace_S" : amount <= 8 ? "QZJ_RidazEdizo_InPlace_M" : "QZJ_RidazEdizo_InPlace_L";
	// Pixels can land in quick succession, so a cue that still sounds isn't started again. The
	// three sizes are checked apart: an M may start while an S is playing.
	if (!TrovaparkAudioManager::Instance().IsSFXPlaying(cue)) Play(cue);
}

void RidazEdizoAudioPlayer::OnPixelIntroCrash() { Play("QZJ_RidazEdizo_IntroCrash"); }
void RidazEdizoAudioPlayer::OnLevelComplete() { Play("QZJ_RidazEdizo_PayoffWhoosh"); }
void RidazEdizoAudioPlayer::OnNextLevel() { Play("QZJ_RidazEdizo_Next"); }
void RidazEdizoAudioPlayer::OnTouch() { Play("ridazedizo/cube_touch"); }
void RidazEdizoAudioPlayer::OnCubeJoins() { Play("ridazedizo/cube_join"); }
void RidazEdizoAudioPlayer::OnFling() { Play("ridazedizo/cube_fling"); }
void RidazEdizoAudioPlayer::OnNewWave() { Play("ridazedizo/cube_wave"); }
void RidazEdizoAudioPlayer::OnFewLeft() { Play("ridazedizo/cube_few"); }
void RidazEdizoAudioPlayer::OnCubeLost() { Play("ridazedizo/cube_out"); }

}
