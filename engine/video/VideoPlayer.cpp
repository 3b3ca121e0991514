/*
 * Plays a film as a small state machine that OnFrame drives. While the audio source plays, its
 * position is the film's; otherwise the audio clock moves it on. From the position follows the
 * picture that is due, which Show has decoded and puts into the texture, and at the end the film
 * stops or begins again.
 */
#include "VideoPlayer.h"
#include <cmath>
#include <engine/audio/Audio.h>
#include <engine/core/SceneObject.h>
#include <engine/core/Time.h>
#include <engine/drawing/Picture.h>

namespace Engine
{

REGISTER(VideoPlayer)

void VideoPlayer::SetClip(VideoClip* clip)
{
	if (m_Clip == clip) return;
	// Must come before the clip changes: Stop knows its sound in the source by comparing it with
	// Sound(), which may be the old clip's. The decoder refers to the old clip, too, and goes with
	// it.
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
	if (AudioSource* source = Source(); source && wasPaused) source->UnPause();
	else BeginSound();
}

float VideoPlayer::SpeedNow() const { return FollowsGameTime ? Speed * Time::Scale() : Speed; }

void VideoPlayer::BeginSound()
{
	AudioSource* source = Source();
	if (!source) return;
	source->SetClip(Sound());
	source->SetLooping(false);
	source->SetPitch(SpeedNow());
	source->SetPosition(float(m_Position));
	// When a film of 60 seconds has 50 of sound, a start at 55 leaves the source silent and
	// OnFrame counts the time itself.
	if (m_Position < Sound()->Length()) source->Play();
}

void VideoPlayer::Pause()
{
	if (m_State != State::Playing) return;
	m_State = State::Paused;
	if (AudioSource* source = Source()) source->Pause();
}

void VideoPlayer::Stop()
{
	if (m_State == State::Stopped) return;
	m_State = State::Stopped;
	m_Position = 0;
	m_Shown = -1;
	m_IsSeeking = false;
	if (AudioSource* source = Source(); source && source->Clip() == Sound()) source->SetClip(nullptr);
}

void VideoPlayer::SetPosition(double seconds)
{
	if (!m_Clip) return;
	m_Position = std::clamp(seconds, 0., m_Clip->Length());
	// Set in a pause as well, so that OnFrame runs once more and shows the new place. When
	// stopped, the position just waits for Play.
	m_IsSeeking = m_State != State::Stopped;
	if (m_State == State::Playing) BeginSound();
	else if (AudioSource* source = Source(); source && m_State == State::Paused) source->SetPosition(float(m_Position));
}

void VideoPlayer::OnFrame()
{
	// Read even when nothing plays, or the first frame after a pause would count the whole pause
	// as played.
	const double now = Audio::Now(), passed = now - std::exchange(m_AudioTime, now);
	if (m_State != State::Playing && !m_IsSeeking) return;
	if (!m_Clip) return Stop();
	AudioSource* source = Source();
	if (source && source->IsPlaying())
	{
		m_Position = double(source->Position());
		if (source->Pitch() != SpeedNow()) source->SetPitch(SpeedNow());
	}
	else if (m_State == State::Playing) m_Position += passed * SpeedNow(); // the sound may be shorter

	// The small addition makes up for rounding: 0.29 * 100 is slightly below 29 and would give
	// picture 28. With 10 shown and 13 due, two were dropped.
	const int due = int(m_Position * m_Clip->FrameRate() + 1e-6), dropped = due - m_Shown - 1;
	const bool isFirst = m_Shown < 0, hasSought = std::exchange(m_IsSeeking, false);
	if (due != m_Shown && due < m_Clip->FrameCount()) Show(due);
	if (isFirst) Started();
	else if (dropped > 0 && !hasSought) FrameDropped(dropped);
	if (hasSought) SeekCompleted();
	if (m_State == State::Playing && m_Position >= m_Clip->Length()) End();
}

void VideoPlayer::Show(int picture)
{
	m_Shown = picture;
	m_Decoder->GoTo(picture);
	if (!m_Texture || m_Texture->Width() != m_Clip->Width() || m_Texture->Height() != m_Clip->Height())
	{
		Destroy(m_Texture);
		m_Texture = Texture::New(Picture(m_Clip->Width(), m_Clip->Height()), "Film");
	}
	m_Texture->SetFilmPicture(m_Decoder->Pixels());
	FrameReady(picture);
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
	// Comes last, so that a listener who calls Play or SetClip isn't undone by Stop.
	Ended();
}

}
