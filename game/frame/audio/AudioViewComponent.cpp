/*
 * Plays the music and the loops of a mini-game as its view opens, gains or loses focus, and
 * closes. The action in the parameters and the last active view tell whether the start screen,
 * play or the game-over screen comes next. The positions of the clips are noted when play begins
 * and when it is over, and clips that are started by time go on from there.
 */
#include "AudioViewComponent.h"
#include "TrovaparkAudioManager.h"
#include <Radaz.Audio/AudioManager.h>
#include <Radaz.Flow/FlowManager.h>
#include <game/meta/transitions/SceneTransitionManager.h>

REGISTER(AudioViewComponent)

using Radaz::Audio::AudioManager;
using Radaz::Flow::FlowManager;

namespace
{

constexpr const char* AMBIENT_LOOP_TAG = "AMBIENT_LOOP_TAG";
constexpr const char* CHEER_TAG = "POST_CHEER";
constexpr const char* CHEER_START = "QZJ_MM_CheerAmb_START";
constexpr const char* CHEER_LOOP = "QZJ_MM_CheerAmb_LOOP";
constexpr const char* CHEER_END = "QZJ_MM_CheerAmb_END";

// Without parameters the action is empty and matches none of the names, so LoseFocus then does
// nothing.
std::string ActionOf(const SharedParameters& parameters) { return parameters ? parameters->Get<std::string>("ACTION") : std::string(); }

}

void AudioViewComponent::OnViewOpened()
{
	auto& audio = AudioManager::Instance();
	// Has to come before StartAmbience, whose loop it would stop as well.
	audio.StopAllLoopingSFX();
	audio.PlayMusic(m_OverallMusic);
	audio.SetMusicAsLooping(true);
	StartAmbience(false);
}

// The tune ends with the picture, not in the middle of a note.
void AudioViewComponent::CloseView(const SharedParameters&)
{
	TrovaparkAudioManager::Instance().FadeOutMusic(RadazTrovapark::Transitions::SceneTransitionManager::DEFAULT_TRANSITION_TIME);
}

void AudioViewComponent::OnViewClosed()
{
	auto& audio = AudioManager::Instance();
	audio.SetMusicAsLooping(false);
	audio.StopMusic(false);
	audio.StopAllLoopingSFX();
}

void AudioViewComponent::GainFocus(const SharedParameters& parameters)
{
	if (FlowManager::Instance().LastActiveViewKey == "START_GAME_VIEW" && ActionOf(parameters) != "GO_TO_COLLECTION") OnPlayBegins();
	// Follows OnPlayBegins on purpose: a clip for all screens replaces the in-game music started
	// there, and takes the time just noted there.
	if (!m_OverallMusic) return;
	AudioManager::Instance().SetMusicAsLooping(true);
	TrovaparkAudioManager::Instance().PlayMusicAt(m_OverallMusic, m_OverallMusicStartTime, false);
}

void AudioViewComponent::OnPlayBegins()
{
	// The times must be read before anything below starts a clip at them.
	SetMusicStartTimes(true);
	if (m_OnlyUseAmbianceInStartScreen) AudioManager::Instance().StopLoopingSFX(AMBIENT_LOOP_TAG, true);
	if (m_InGameMusicStart) PlayTwoMusic();
	else TrovaparkAudioManager::Instance().PlayMusicAt(m_InGameMusic, m_InGameMusicStartTime, false);
	AudioManager::Instance().SetMusicAsLooping(true);
}

void AudioViewComponent::PlayTwoMusic()
{
	TrovaparkAudioManager::Instance().PlayTwoMusicAt(m_InGameMusicStart, m_InGameStartMusicStartTime, m_InGameMusic, m_InGameMusicStartTime, true);
}

void AudioViewComponent::LoseFocus(const SharedParameters& parameters)
{
	const std::string action = ActionOf(parameters);
	if (action == "GO_TO_START_GAME" || action == "CLOSE") OnStartScreen();
	else if (action == "GO_TO_GAME_OVER") OnGameOver();
}

void AudioViewComponent::OnStartScreen()
{
	auto& audio = AudioManager::Instance();
	// Without m_ReplayMusicOnRestart only the first start screen gets music of its own; later ones
	// go on with the in-game clip from its noted time.
	if (!m_ReplayMusicOnRestart && !m_IsFirstStart)
	{
		audio.SetMusicAsLooping(true);
		TrovaparkAudioManager::Instance().PlayMusicAt(m_InGameMusic, m_InGameMusicStartTime, false);
	}
	else if (m_StartScreenMusic)
	{
		audio.SetMusicAsLooping(true);
		audio.PlayMusic(m_StartScreenMusic, false); // alone, and from its first note
	}
	else
	{
		if (FlowManager::Instance().LastActiveViewKey == "MAIN_MENU") audio.StopMusic();
		// With a clip for all screens nothing is started here, as OnViewOpened and GainFocus play
		// that one.
		if (m_InGameMusicStart && !m_OverallMusic) PlayTwoMusic();
		else if (!m_OverallMusic) audio.PlayMusic(m_InGameMusic);
	}
	m_IsFirstStart = false;
	if (m_OnlyUseAmbianceInStartScreen) StartAmbience(true);
	audio.StopLoopingSFX(CHEER_TAG, true);
}

void AudioViewComponent::OnGameOver()
{
	// Noted before the music is stopped, while the sources still tell where they are.
	SetMusicStartTimes(false);
	TrovaparkAudioManager::Instance().StopTwoMusic();
	auto& audio = AudioManager::Instance();
	audio.PlayLoopingSFX(CHEER_TAG, CHEER_START, CHEER_LOOP, CHEER_END, audio.SFXVolume(), true);
}

void AudioViewComponent::StartAmbience(bool fadeIn)
{
	auto& audio = AudioManager::Instance();
	audio.PlayLoopingSFX(AMBIENT_LOOP_TAG, m_AmbLoopStartSfx, m_AmbLoopSfx, m_AmbLoopEndSfx, audio.SFXVolume(), fadeIn);
}

void AudioViewComponent::SetMusicStartTimes(bool isGameStart)
{
	const bool beginsAnew = isGameStart && m_RestartMusicOnPlay;
	// A clip heard up to 12.5 s goes on at 12.5, or at 0 if play begins and m_RestartMusicOnPlay
	// is set. A clip that no music source holds gets 0 too.
	const auto timeOf = [&](const AudioClip* clip) { return beginsAnew ? 0 : TrovaparkAudioManager::Instance().GetPlaybackTimeForClip(clip); };
	m_InGameStartMusicStartTime = timeOf(m_InGameMusicStart);
	m_InGameMusicStartTime = timeOf(m_InGameMusic);
	m_OverallMusicStartTime = timeOf(m_OverallMusic);
	m_StartScreenMusicStartTime = timeOf(m_StartScreenMusic);
}
