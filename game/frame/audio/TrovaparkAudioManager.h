#pragma once
#include <Radaz.Patterns/Singleton/SingletonComponent.h>
#include <engine/audio/AudioSource.h>
#include <engine/drawing/Camera.h>

// What the games want of sound beyond AudioManager: music that goes on from where it was, a beginning that leads into a
// loop, effects that are heard from where they happen.
//
//     TrovaparkAudioManager::Instance().PlayTwoMusic(m_Intro, m_Loop);
//     TrovaparkAudioManager::Instance().PlayPanningSFX(m_Splash, fish->Position());
class TrovaparkAudioManager : public Radaz::Patterns::Singleton::SingletonComponent<TrovaparkAudioManager>
{
public:
	// Times are seconds from the clip's beginning. With a time for the loop its beginning counts as over.
	void PlayTwoMusic(AudioClip* start, AudioClip* loop);
	void PlayTwoMusicAt(AudioClip* startClip, float startClipTime, AudioClip* loopClip, float loopClipTime, bool crossfade);
	void StopTwoMusic();
	void FadeOutMusic(float seconds); // as long as the picture takes to go
	void PlayMusicAt(AudioClip* audioClip, float time, bool crossfade);
	float GetPlaybackTimeForClip(const AudioClip* audioClip) const; // 0 when it isn't playing

	void PlaySFX(float startPosition, AudioClip* audioClip);
	void PlayDelayedUISFX(AudioClip* sfx, float delay);
	void StopDelayedUISFX(); // those that still wait
	bool IsSFXPlaying(std::string_view name) const;
	bool CanPlaySFX(const std::vector<Ref<AudioClip>>& clips, int maxPlayCount) const; // fewer than so many of them are heard now

	void AssignMusicMixer(AudioGroup* mixerOutput);
	void ClearMusicMixer() { AssignMusicMixer(nullptr); }

	// Left and right as the camera sees it, softer at its upper and lower edge. Without one: the panning camera, else the main one.
	void SetPanningCamera(Camera* camera) { m_PanningCamera = camera; }
	void ClearPanningCamera() { m_PanningCamera = nullptr; }
	AudioSource* PlayPanningSFX(AudioClip* clip, glm::vec3 position, Camera* camera = nullptr); // none while effects are muted

private:
	void ContinueWith(AudioClip* start, AudioClip* loop);
	AudioSource& FreePanningSource();

	std::vector<Ref<AudioSource>> m_PanningAudioSources;
	Ref<Camera> m_PanningCamera;

	FIELDS()
};
