#pragma once
#include "LoopingSFX.h"
#include <Radaz.Patterns/Singleton/SingletonComponent.h>
#include <engine/core/GlobalRandom.h>
#include <engine/core/Resources.h>
#include <map>

namespace Radaz::Audio
{

// All sound of the app.
//
//     AudioManager::Instance().PlaySFX("dozevorez/gem");        // "gem" in assets/sounds/dozevorez.score; or a clip
//     AudioManager::Instance().PlayMusic("tunes/menu");         // fades over from what played
//     AudioManager::Instance().PlayUISFX("show/button_down");
//     AudioManager::Instance().PlayLoopingSFX("cheer", "show/crowd_in", "show/crowd", "show/crowd_out");
//
// A clip that there is not plays nothing. Music goes on while the PauseManager is paused, effects don't; all of it waits
// while the app is in the background.
class AudioManager : public Patterns::Singleton::SingletonComponent<AudioManager>
{
public:
	static constexpr const char* DefaultMusicPath = "Audio/Music/";
	static constexpr const char* DefaultSFXPath = "Audio/SFX/";
	static constexpr const char* DefaultVOPath = "Audio/VO/";
	static constexpr float DefaultFadeTime = 1;
	static constexpr int MaxSFXAudioSorce = 10;

	Event<bool> OnMusicStatusChanged, OnSFXStatusChanged; // whether it is muted now
	Event<bool> ApplicationFocusChanged;
	Event<> VOSFXComplete;                                // the voice clip has stopped
	bool ShouldHandleFocusChange = true;                  // off: sound goes on in the background

	// --- Music: one piece at a time, on two sources that fade into each other. It plays once unless it is set looping.

	void PlayMusic(AudioClip* clip, bool crossFade, float volume, bool playOneShot = false, int timeSamples = 0);
	void PlayMusic(AudioClip* clip, bool crossFade = true) { PlayMusic(clip, crossFade, m_MusicVolume); }
	void PlayMusic(AudioClip* clip, float volume) { PlayMusic(clip, true, volume); }
	void PlayMusic(std::string_view path, bool crossFade, float volume) { PlayMusic(FindMusic(path), crossFade, volume); }
	void PlayMusic(std::string_view path, bool crossFade = true) { PlayMusic(FindMusic(path), crossFade); }
	void PlayMusic(std::string_view path, float volume) { PlayMusic(FindMusic(path), volume); }
	void PlayMusicAtTime(std::string_view path, float time);
	void PlayMusicInSync(AudioClip* clip, bool crossFade); // from where the music is now: for another version of a tune
	void PlayMusic();                                       // goes on after PauseMusic
	void PauseMusic();
	void StopMusic(bool fadeOut = true);
	void MuteMusic(bool mute = true);
	void SetMusicAsLooping(bool loop);

	// By name, unless it plays already; and a beginning that leads into a loop without a seam.
	void PlayBackgroundMusic(std::string_view name, float volume = 1, float adjustment = 0);
	void PlayTwoBackgroundMusic(std::string_view once, std::string_view loop, float volumeOnce = 1, float volumeLoop = 1);

	void EnableMusicLowPassFilter(float cutoffFrequency = 5000, float lowpassResonanceQ = 1); // muffled, as if behind a wall
	void DisableMusicLowPassFilter();
	void EnableUIMusicLowPassFilter(float cutoffFrequency = 5000, float lowpassResonanceQ = 1);
	void DisableUIMusicLowPassFilter();

	bool IsPlayingMusic() const;
	bool IsMusicMuted() const { return m_IsMusicMuted; }
	bool MusicPaused() const { return m_IsMusicPaused; }
	AudioSource& MusicAudioSource1() const { return *m_Tracks[0].source; }
	AudioSource& MusicAudioSource2() const { return *m_Tracks[1].source; }
	AudioSource& PlayingMusicAudioSource() const { return *m_Tracks[m_CurrentTrack].source; }
	AudioClip* PlayingMusicClip() const { return PlayingMusicAudioSource().Clip(); }
	std::string PlayingMusicClipName() const { return PlayingMusicClip() ? PlayingMusicClip()->Name() : ""; }

	float MusicVolume() const { return m_MusicVolume; }
	void SetVolumeOfNewMusic(float volume);  // what begins from now on
	void SetMusicVolume(float volume);       // of what plays now; after a mute it is as loud as it began
	void FadeMusicVolume(float initialVolume, float fadeVolume);
	float FadeTime() const { return m_FadeTime; }
	void SetFadeTime(float seconds) { if (seconds > 0) m_FadeTime = seconds; }
	void ResetFadeTime() { m_FadeTime = DefaultFadeTime; }

	// Music of screens that lie over a game: a source of its own, looping.
	void PlayUIMusic(AudioClip* clip, bool fadeIn = true);
	void PlayUIMusic(std::string_view path, bool fadeIn = true) { PlayUIMusic(FindMusic(path), fadeIn); }
	void PlayUIMusic();
	void PauseUIMusic();
	void StopUIMusic(bool fadeOut = true);
	void SetUIMusicVolume(float volume);
	AudioSource& UIMusicAudioSource() const { return *m_Tracks[2].source; }

	// --- Effects

	void PlaySFX(std::string_view path, bool localized = false, float delay = 0, float volume = 1);
	void PlaySFX(AudioClip* clip, float delay, float volume); // a second one that waits takes the place of the first
	void PlaySFX(AudioClip* clip, float delay = 0) { PlaySFX(clip, delay, m_SFXVolume); }
	void PlaySFXAtVolume(AudioClip* clip, float volume) { PlaySFX(clip, 0, volume); }
	void PlayRandomSFX(const std::vector<Ref<AudioClip>>& clips);
	void PlayRandomSFX(const std::vector<std::string>& paths, bool localized = false, float delay = 0);
	void PlaySFXOnAudioSource(AudioClip* clip, float volume);
	bool IsSFXPlaying(const AudioClip* clip) const;
	void StopSFX(const AudioClip* clip);
	void StopSFX();
	void PauseSFX();  // those that are played meanwhile are left out
	void ResumeSFX();
	void PauseAllSFX(bool isPaused);
	void MuteSFX(bool mute = true);
	bool IsSFXMuted() const { return m_IsSFXMuted; }
	bool IsPausedSFX() const { return m_IsSFXPaused; }
	float SFXVolume() const { return m_SFXVolume; }
	void SetSFXVolume(float volume) { if (volume >= 0 && volume <= 1) m_SFXVolume = volume; }
	const std::vector<Ref<AudioSource>>& SFXAudioSourceList() const { return m_Pool; }
	int CurrentSFXAudioSource() const { return m_PoolIndex; }
	AudioSource* GetCurrentSFXAudioSource() const;
	static bool IsAudioSourcePlaying(const AudioSource* source); // or paused in the middle

	// Those of buttons and screens have a source of their own. Pausing effects doesn't hold them back.
	void PlayUISFX(AudioClip* clip, bool playOneShot = true);
	void PlayUISFX(std::string_view path) { PlayUISFX(LoadSFXClip(path)); }
	void PauseUISFX();
	void ResumeUISFX();
	void StopUISFX();
	bool IsUISFXPlaying() const { return m_UISFXSource->IsPlaying(); }

	// Effects that last until they are stopped, each under a tag.
	void PlayLoopingSFX(const std::string& tag, AudioClip* begin, AudioClip* loop, AudioClip* end, float volume, bool fadeIn);
	void PlayLoopingSFX(const std::string& tag, AudioClip* loop, float volume, bool fadeIn = true) { PlayLoopingSFX(tag, nullptr, loop, nullptr, volume, fadeIn); }
	void PlayLoopingSFX(const std::string& tag, std::string_view path, float volume, bool fadeIn = true) { PlayLoopingSFX(tag, FindSFX(path), volume, fadeIn); }
	void PlayLoopingSFX(const std::string& tag, std::string_view begin, std::string_view loop, std::string_view end, float volume = 1, bool fadeIn = false);
	void StopLoopingSFX(const std::string& tag, bool fadeOut);
	void RemoveLoopingSFX(const std::string& tag); // at once, without its end
	void PauseLoopingSFX(const std::string& tag);
	void ResumeLoopingSFX(const std::string& tag);
	void PauseAllLoopingSFX();
	void ResumeAllLoopingSFX();
	void StopAllLoopingSFX();
	bool IsPausedLoopingSFX() const { return m_IsLoopingPaused; }
	bool IsLoopingSFXPlaying(const std::string& tag) const { return m_Looping.contains(tag); } // or paused, or ending

	void StopAllAudio();
	void ResetVolume(); // of all that plays now, to what is set for new music, effects and voices; the narrator keeps his

	// A single spoken clip, without the priorities of the voice-over scheduler.
	void PlayVOSFX(AudioClip* clip, float volumeAdjustment = 1);
	void PlayVOSFX(std::string_view path);
	bool UseLocalizedVO = true; // those that are named by a path: in the player's language, where there is one
	void StopVOSFX(); // VOSFXComplete tells of it, also when another clip takes its place
	void PauseVOSFX();
	void ResumeVOSFX();
	bool IsVOSFXPlaying() const { return m_VOSource->IsPlaying(); }
	bool IsVOSFXPaused() const { return m_IsVOPaused; }
	void EnableVO(bool enable = true);
	bool IsVOEnabled() const { return m_IsVOEnabled; }
	float VOSFXVolume() const { return m_VOVolume; }
	void SetVOSFXVolume(float volume) { m_VOVolume = std::clamp(volume, 0.f, 1.f); }

	// --- Lowering the music for a while. Where several do so at once the lowest counts, and the music returns to where it was.

	void DuckMusic(float duckedVolume, float duckingInterval, float volumeChangePerSecond = 2);
	void DuckMusicUnder(AudioSource& voice); // as long as it speaks; effects go down with it
	void PlaySFXWithMusicDucking(AudioClip* clip, float duckedVolume, float volumeChangePerSecond = 2);

	AudioSource& NarratorAudioSource() const { return *m_NarratorSource; } // the host's voice

	// The sound of films has a source of its own, which falls silent with the music. RadazVideoPlayer leads it; whoever shows
	// pictures in another way plays their sound so.
	AudioSource& VideoAudioSource() const { return *m_VideoSource; }
	void PlayVideoSource(AudioClip* clip, bool looping = false);
	void StopVideoSource() { m_VideoSource->Stop(); }
	void PauseVideoSource() { m_VideoSource->Pause(); }
	void ResumeVideoSource() { m_VideoSource->UnPause(); }

	static AudioClip* FindClip(std::string_view path, std::string_view defaultPath);
	static AudioClip* FindMusic(std::string_view path) { return FindClip(path, DefaultMusicPath); }
	static AudioClip* FindSFX(std::string_view path) { return FindClip(path, DefaultSFXPath); }
	static AudioClip* LoadSFXClip(std::string_view path, bool isLocalized = false);
	static AudioClip* FindVO(std::string_view path, bool isLocalized = true, std::string_view locale = {}); // in this language first; also an address
	static std::vector<std::string> GetFallbackLocaleIdentifiers(); // the languages that the player understands, the best first

	// An asset of any kind in the first of these languages that has it: LoadLocalizedResource<Sprite>("signs/{0}/stop").
	template <class T> static T* LoadLocalizedResource(std::string_view pathFormat)
	{
		for (const std::string& path : LocalizedPaths(pathFormat)) if (T* found = Resources::Load<T>(path)) return found;
		return nullptr;
	}

protected:
	void Initialize() override;
	void OnFrame() override;
	void OnAppFocus(bool hasFocus) override;

private:
	// A source of music and what fades it.
	struct Track
	{
		Ref<AudioSource> source;
		Ref<AudioLowPassFilter> filter;
		RoutineHandle fade = {};
		float volume = 1; // that it began with
		bool isFadingOut = false;
		bool isLoopingForNow = false; // what comes after it plays once again

		void Stop();
		void Muffle(float cutoff, float resonance);
	};
	struct Duck
	{
		float share, speed;
		double end;                  // when the music begins to rise again,
		Ref<AudioSource> under = {}; // unless that depends on a voice
	};

	static std::vector<std::string> LocalizedPaths(std::string_view pathFormat);
	static Track AddTrack(const char* name, SceneObject& parent);
	void FadeIn(Track& track, float from, float to);
	void FadeOut(Track& track);
	Routine Fade(Ref<AudioSource> source, float from, float to);
	Routine FadeToEnd(Track* track);
	Routine FadeAndStop(Ref<AudioSource> source);
	void SetVolume(Track& track, float volume);
	Routine SetVolumeOfNext(Track* track, Ref<AudioClip> clip, float volume);
	void UpdateDucking();
	AudioSource* AddEffectSource();
	Routine PlaySFXLater(Ref<AudioClip> clip, float delay, float volume);
	void PlayLooping(LoopingSFX& effect, float volume, bool fadeIn);
	void RemoveEndedLooping();

	std::array<Track, 3> m_Tracks; // "Music1", "Music2", "UIMusic"
	size_t m_CurrentTrack = 0;
	float m_MusicVolume = 1, m_FadeTime = DefaultFadeTime;
	bool m_IsMusicMuted = false, m_IsMusicPaused = false;
	std::vector<Duck> m_Ducks;
	float m_Ducking = 1, m_DuckingSpeed = 2;
	Ref<AudioGroup> m_Effects;

	std::vector<Ref<AudioSource>> m_Pool;
	int m_PoolIndex = -1;
	RoutineHandle m_LaterSFX;
	std::map<std::string, LoopingSFX> m_Looping;
	Ref<AudioSource> m_VOSource, m_UISFXSource, m_NarratorSource, m_VideoSource;
	float m_SFXVolume = 1, m_VOVolume = 1;
	bool m_IsSFXMuted = false, m_IsSFXPaused = false, m_IsUISFXPaused = false, m_IsLoopingPaused = false;
	bool m_IsVOEnabled = true, m_IsVOPaused = false;
	RandomGenerator m_Random; // its own: levels depend on the app's
	std::vector<void (AudioManager::*)()> m_ResumeWithFocus;

	FIELDS()
};

}
