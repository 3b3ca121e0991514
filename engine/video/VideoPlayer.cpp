#include "VideoPlayer.h"
#include <cmath>
#include <engine/audio/Audio.h>
#include <engine/core/SceneObject.h>
#include <engine/drawing/Picture.h>

namespace Engine
{

REGISTER(VideoPlayer)

void VideoPlayer::SetClip(VideoClip* clip)
{
	if (m_Clip == clip) return;
	Stop();
	m_Clip = clip;
	m_Decoder = nullptr;
}

void VideoPlayer::Play()
{
	if (!m_Clip || m_State == State::Playing) return;
	if (!m_Decoder) m_Decoder = std::make_unique<FilmDecoder>(*m_Clip);
	const bool wasPaused = std::exchange(m_State, State::Playing) == State::Paused;
	m_AudioTime = Audio::Now();
	if (AudioSource* sound = Sound(); sound && wasPaused) sound->UnPause();
	else BeginSound();
}

void VideoPlayer::BeginSound()
{
	AudioSource* sound = Sound();
	if (!sound) return;
	sound->SetClip(m_Clip->Sound());
	sound->SetLooping(false);
	sound->SetPosition(float(m_Position));
	if (m_Position < m_Clip->Sound()->Length()) sound->Play();
}

void VideoPlayer::Pause()
{
	if (m_State != State::Playing) return;
	m_State = State::Paused;
	if (AudioSource* sound = Sound()) sound->Pause();
}

void VideoPlayer::Stop()
{
	if (m_State == State::Stopped) return;
	m_State = State::Stopped;
	m_Position = 0;
	m_Shown = -1;
	if (AudioSource* sound = Sound(); sound && sound->Clip() == m_Clip->Sound()) sound->SetClip(nullptr);
}

void VideoPlayer::SetPosition(double seconds)
{
	if (!m_Clip) return;
	m_Position = std::clamp(seconds, 0., m_Clip->Length());
	if (m_State == State::Playing) BeginSound();
	else if (AudioSource* sound = Sound(); sound && m_State == State::Paused) sound->SetPosition(float(m_Position));
}

void VideoPlayer::OnFrame()
{
	const double now = Audio::Now(), passed = now - std::exchange(m_AudioTime, now);
	if (m_State != State::Playing) return;
	if (!m_Clip) return Stop();
	const AudioSource* sound = Sound();
	m_Position = sound && sound->IsPlaying() ? double(sound->Position()) : m_Position + passed; // the sound may be shorter

	const int due = int(m_Position * m_Clip->FrameRate() + 1e-6);
	const bool isFirst = m_Shown < 0;
	if (due != m_Shown && due < m_Clip->FrameCount()) Show(due);
	if (isFirst) Started();
	if (m_Position >= m_Clip->Length()) End();
}

void VideoPlayer::Show(int picture)
{
	if (picture > m_Shown + 1) m_Dropped += picture - m_Shown - 1;
	m_Shown = picture;
	m_Decoder->GoTo(picture);
	if (!m_Texture || m_Texture->Width() != m_Clip->Width() || m_Texture->Height() != m_Clip->Height())
	{
		Destroy(m_Texture);
		m_Texture = Texture::New(Picture(m_Clip->Width(), m_Clip->Height()), "Film");
	}
	m_Texture->SetFilmPicture(m_Decoder->Pixels());
}

void VideoPlayer::End()
{
	if (IsLooping)
	{
		m_Position = 0;
		m_Shown = -1;
		BeginSound();
	}
	else Stop();
	Ended();
}

}
