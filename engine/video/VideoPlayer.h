#pragma once
#include "FilmDecoder.h"
#include <engine/audio/AudioSource.h>
#include <engine/core/Class.h>
#include <engine/core/Component.h>
#include <engine/drawing/Texture.h>

namespace Engine
{

// Plays a film. Its sound goes to an audio source, and the pictures follow that, so that both stay in step. Whoever shows
// it draws CurrentTexture.
//
//     player->SetClip(Resources::Load<VideoClip>("Videos/trailer"));
//     player->Play();
class VideoPlayer : public Component
{
public:
	Event<> Started;   // its first picture is there
	Event<> Ended;     // once each time round when it loops
	Event<int> FrameReady;   // the texture shows this picture now
	Event<int> FrameDropped; // so many were left out to keep up
	Event<> SeekCompleted;   // the picture of the place that was set is there

	VideoClip* Clip() const { return m_Clip; }
	void SetClip(VideoClip* clip); // stops what plays
	void SetSource(AudioSource* source) { m_Source = source; }
	void SetSound(AudioClip* sound) { m_Sound = sound; } // instead of the film's own, from the next time it begins
	bool IsLooping = false;
	float Speed = 1;
	bool FollowsGameTime = false; // slows down and stops with Time::Scale, the sound too

	void Play();               // on after a pause
	void Pause();
	void Stop();
	bool IsPlaying() const { return m_State == State::Playing; }
	bool IsPaused() const { return m_State == State::Paused; }

	double Position() const { return m_Position; } // in seconds
	void SetPosition(double seconds);
	int Frame() const { return m_Shown; }          // the picture that is seen; -1 before the first
	Texture* CurrentTexture() const { return m_Texture; } // none before the first picture

protected:
	void OnFrame() override;
	void OnDisable() override { Stop(); }
	void OnDestroy() override { Destroy(m_Texture); }

private:
	enum class State { Stopped, Playing, Paused };

	AudioClip* Sound() const { return m_Sound ? m_Sound.Get() : m_Clip ? m_Clip->Sound() : nullptr; }
	AudioSource* Source() const { return Sound() ? m_Source.Get() : nullptr; }
	float SpeedNow() const;
	void BeginSound();
	void Show(int picture);
	void End();

	Ref<VideoClip> m_Clip;
	Ref<AudioSource> m_Source;
	Ref<AudioClip> m_Sound;
	Ref<Texture> m_Texture;
	std::unique_ptr<FilmDecoder> m_Decoder;
	State m_State = State::Stopped;
	double m_Position = 0, m_AudioTime = 0;
	int m_Shown = -1;
	bool m_IsSeeking = false;

	FIELDS(m_Clip, m_Source, IsLooping, Speed)
};

}
