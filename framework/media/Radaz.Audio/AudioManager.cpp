/*
 * Sets up the sources for music, effects and voices, then each frame moves the ducking and clears
 * looping effects that have ended. DuckMusic and DuckMusicUnder only add entries to m_Ducks;
 * UpdateDucking drops those that are over, follows the lowest and writes the result to both music
 * sources. Losing focus pauses what still runs and notes how to wake it.
 */
#include "AudioManager.h"
#include <Radaz.Pausing/PauseManager.h>
#include <engine/core/Log.h>
#include <engine/core/Resources.h>
#include <engine/core/SceneObject.h>
#include <engine/core/Scenes.h>
#include <engine/core/Time.h>

namespace Radaz::Audio
{

REGISTER(AudioManager)

namespace
{

constexpr float VolumeUnderVoice = 0.25f, VoiceDuckingSpeed = 2, EffectsDuckingSpeed = 6;

}

void AudioManager::Initialize()
{
	if (!IsInstanceNull()) // all that sounds belongs to the first one
	{
		Log::Warning("AudioManager has already been initialized.", {}, this);
		// This one never gets tracks or sources, and handling focus would reach for them.
		ShouldHandleFocusChange = false;
		return SetEnabled(false);
	}
	SingletonComponent::Initialize();
	SceneObject* sources = SceneObject::New("MusicSources", &Owner());
	// The order counts, as the accessors take 0 and 1 for music and 2 for the UI.
	m_Tracks = {AddTrack("Music1", *sources), AddTrack("Music2", *sources), AddTrack("UIMusic", *sources)};
	UIMusicAudioSource().SetLooping(true);
	m_VOSource = Add<AudioSource>();
	m_Effects = DataAsset::New<AudioGroup>("Effects");
	m_UISFXSource = AddEffectSource();
	m_NarratorSource = Add<AudioSource>();
	m_VideoSource = Add<AudioSource>();
	Scenes::KeepAcrossLoads(Owner());
}

AudioManager::Track AudioManager::AddTrack(const char* name, SceneObject& parent)
{
	SceneObject* object = SceneObject::New(name, &parent);
	Track track{object->Add<AudioSource>(), object->Add<AudioLowPassFilter>()};
	track.filter->SetEnabled(false);
	return track;
}

void AudioManager::OnFrame()
{
	UpdateDucking();
	RemoveEndedLooping();
}

AudioClip* AudioManager::FindClip(std::string_view path, std::string_view defaultPath)
{
	if (path.empty()) return nullptr;
	// For effects, "gem" is tried as "Audio/SFX/gem" and then as plain "gem", so full paths work
	// too.
	if (auto* clip = Resources::Load<AudioClip>(std::string(defaultPath).append(path))) return clip;
	return Resources::Load<AudioClip>(path);
}

// What stands still already, because a game has paused it, isn't woken when the player comes back.
void AudioManager::OnAppFocus(bool hasFocus)
{
	if (!ShouldHandleFocusChange) return;
	if (hasFocus)
	{
		// The list is emptied before the calls, so each pause is undone once.
		for (const auto resume : std::exchange(m_ResumeWithFocus, {})) (this->*resume)();
	}
	else if (!Pausing::PauseManager::IsAnyPaused() && m_ResumeWithFocus.empty())
	{
		const auto pause = [this](bool isPaused, void (AudioManager::*begin)(), void (AudioManager::*end)())
		{
			if (isPaused) return;
			(this->*begin)();
			m_ResumeWithFocus.push_back(end);
		};
		pause(m_IsLoopingPaused, &AudioManager::PauseAllLoopingSFX, &AudioManager::ResumeAllLoopingSFX);
		pause(m_IsMusicPaused, &AudioManager::PauseMusic, &AudioManager::PlayMusic);
		pause(m_IsSFXPaused, &AudioManager::PauseSFX, &AudioManager::ResumeSFX);
		// UI music is judged by whether it plays now; if it is silent, it isn't started when focus
		// returns.
		pause(!UIMusicAudioSource().IsPlaying(), &AudioManager::PauseUIMusic, &AudioManager::PlayUIMusic);
		pause(m_IsUISFXPaused, &AudioManager::PauseUISFX, &AudioManager::ResumeUISFX);
		pause(m_IsVOPaused, &AudioManager::PauseVOSFX, &AudioManager::ResumeVOSFX);
	}
	ApplicationFocusChanged(hasFocus);
}

void AudioManager::StopAllAudio()
{
	StopAllLoopingSFX();
	StopSFX();
	StopMusic(false);
	StopUIMusic(false);
}

void AudioManager::ResetVolume()
{
	SetMusicVolume(m_MusicVolume);
	SetUIMusicVolume(1);
	m_VOSource->SetVolume(m_VOVolume);
	m_UISFXSource->SetVolume(m_SFXVolume);
	for (AudioSource* source : m_Pool) source->SetVolume(m_SFXVolume);
}

void AudioManager::DuckMusic(float duckedVolume, float duckingInterval, float volumeChangePerSecond)
{
	if (!(volumeChangePerSecond > 0)) return;
	const float volume = PlayingMusicAudioSource().Volume();
	if (duckedVolume >= volume) return;
	// At volume 0.8, ducking to 0.2 at 2 per second gives share 0.25, speed 2.5 and a fall of 0.3
	// s. An interval of 1 s ends the duck after 0.7 s, leaving 0.3 s to rise again.
	const float share = std::max(duckedVolume, 0.f) / volume, speed = volumeChangePerSecond / volume, fall = (1 - share) / speed;
	m_Ducks.push_back({share, speed, Time::SinceStart() + std::max(duckingInterval - fall, fall)}); // all the way down, however short it is
}

void AudioManager::DuckMusicUnder(AudioSource& voice)
{
	if (voice.Volume() > 0 && !voice.IsMuted()) m_Ducks.push_back({VolumeUnderVoice, VoiceDuckingSpeed, 0, &voice});
}

void AudioManager::UpdateDucking()
{
	// A duck under a voice has end 0, so it lasts just as long as the voice does.
	std::erase_if(m_Ducks, [now = Time::SinceStart()](const Duck& duck) { return now >= duck.end && !IsAudioSourcePlaying(duck.under); });
	// With no duck left, the music heads for 1 at the speed it last used.
	Duck lowest{1, m_DuckingSpeed, 0};
	for (const Duck& duck : m_Ducks) if (duck.share < lowest.share) lowest = duck;

	const bool isSpeaking = std::ranges::any_of(m_Ducks, [](const Duck& duck) { return duck.under; });
	// Effects come before the early return, since they may still be moving when the music has
	// arrived. From 1 to 0.25 they need 0.125 s at 6 per second.
	const float effects = m_Effects->Value("Volume"), effectsStep = EffectsDuckingSpeed * Time::Frame();
	m_Effects->SetValue("Volume", effects + std::clamp((isSpeaking ? VolumeUnderVoice : 1) - effects, -effectsStep, effectsStep));
	if (lowest.share == m_Ducking) return;

	m_DuckingSpeed = lowest.speed;
	const float step = m_DuckingSpeed * Time::Frame();
	m_Ducking += std::clamp(lowest.share - m_Ducking, -step, step);
	MusicAudioSource1().SetDucking(m_Ducking);
	MusicAudioSource2().SetDucking(m_Ducking);
}

}
