/*
 * Plays music on two tracks that take turns, and interface music on a third, m_Tracks[2].
 * PlayMusic switches m_CurrentTrack to the other track, so the old piece can fade out while the
 * new one fades in. A track holds one fade at a time, and starting another stops the running one
 * first. While isFadingOut is set, the track is on its way to Track::Stop, which readies it for
 * the next piece.
 */
#include "AudioManager.h"
#include <engine/core/Time.h>

namespace Radaz::Audio
{

void AudioManager::Track::Stop()
{
	fade.Stop();
	isFadingOut = false;
	source->Stop();
	source->SetClip(nullptr);
	// Looping is taken back only if PlayTwoBackgroundMusic had switched it on; a choice made by
	// SetMusicAsLooping stays.
	if (std::exchange(isLoopingForNow, false)) source->SetLooping(false);
}

void AudioManager::Track::Muffle(float cutoff, float resonance)
{
	filter->SetCutoff(cutoff);
	filter->SetResonance(resonance);
	filter->SetEnabled(true);
}

Routine AudioManager::Fade(Ref<AudioSource> source, float from, float to)
{
	const float length = m_FadeTime;
	// Moves the volume in a straight line: from 0 to 1 with a length of 2, time 0.5 gives 0.25. A
	// fade time of 0 skips the loop and goes straight to the end value.
	for (float time = Time::Frame(); source && time < length; time += Time::Frame())
	{
		source->SetVolume(from + (to - from) * time / length);
		co_await NextFrame();
	}
	if (source) source->SetVolume(to);
}

Routine AudioManager::FadeToEnd(Track* track)
{
	co_await Fade(track->source, track->source->Volume(), 0);
	track->Stop();
}

void AudioManager::FadeIn(Track& track, float from, float to)
{
	track.fade.Stop();
	track.isFadingOut = false;
	track.fade = StartRoutine(Fade(track.source, from, to));
}

void AudioManager::FadeOut(Track& track)
{
	if (track.isFadingOut) return;
	// What can't be heard needs no fade and stops at once.
	if (!track.source->IsPlaying() || track.source->IsMuted()) return track.Stop();
	track.fade.Stop();
	track.isFadingOut = true;
	track.fade = StartRoutine(FadeToEnd(&track));
}

void AudioManager::PlayMusic(AudioClip* clip, bool crossFade, float volume, bool playOneShot, int timeSamples)
{
	Track& before = m_Tracks[m_CurrentTrack];
	// A clip that already plays goes on undisturbed, unless it is fading out; then it starts anew
	// on the other track.
	if (!clip || (before.source->Clip() == clip && before.source->IsPlaying() && !before.isFadingOut)) return;

	// While the one before fades out the other track takes over; what was still fading out there gives way.
	const bool isFading = crossFade && !m_IsMusicPaused && !m_IsMusicMuted;
	if (isFading) FadeOut(before);
	else before.Stop();
	m_CurrentTrack = 1 - m_CurrentTrack;
	Track& track = m_Tracks[m_CurrentTrack];
	track.Stop();

	track.volume = volume;
	track.source->SetClip(clip);
	track.source->SetVolume(isFading ? 0 : volume);
	track.source->SetSamplePosition(timeSamples);
	if (playOneShot) track.source->PlayOneShot(clip);
	else track.source->Play();
	// While music is paused the new piece is started all the same and held at once, so that
	// PlayMusic() without a clip can let it go on.
	if (m_IsMusicPaused) track.source->Pause();
	if (isFading) FadeIn(track, 0, volume);
}

void AudioManager::PlayMusicAtTime(std::string_view path, float time)
{
	if (AudioClip* clip = FindMusic(path)) PlayMusic(clip, false, 1, false, int(float(clip->Frequency()) * time));
}

void AudioManager::PlayMusicInSync(AudioClip* clip, bool crossFade)
{
	if (!clip) return;
	const float time = IsPlayingMusic() ? PlayingMusicAudioSource().Position() : 0;
	// Starts where the running piece is: 3.5 seconds at 44100 Hz give sample 154350. If the new
	// clip is shorter than that time, it starts from 0.
	PlayMusic(clip, crossFade, m_MusicVolume, false, time <= clip->Length() ? int(std::lround(time * float(clip->Frequency()))) : 0);
}

void AudioManager::PlayMusic()
{
	m_IsMusicPaused = false;
	MusicAudioSource1().UnPause();
	MusicAudioSource2().UnPause();
}

void AudioManager::PauseMusic()
{
	m_IsMusicPaused = true;
	MusicAudioSource1().Pause();
	MusicAudioSource2().Pause();
}

void AudioManager::StopMusic(bool fadeOut)
{
	if (fadeOut) return FadeOut(m_Tracks[m_CurrentTrack]);
	m_Tracks[0].Stop();
	m_Tracks[1].Stop();
}

void AudioManager::MuteMusic(bool mute)
{
	if (mute == m_IsMusicMuted) return;
	m_IsMusicMuted = mute;
	for (Track& track : m_Tracks)
	{
		track.source->SetMuted(mute);
		// Unmuting returns to the volume kept in the track; a running fade sets its own and is
		// left alone.
		if (!mute && !track.fade.IsRunning()) track.source->SetVolume(track.volume);
	}
	m_VideoSource->SetMuted(mute);
	OnMusicStatusChanged(mute);
}

void AudioManager::SetMusicAsLooping(bool loop)
{
	// An explicit choice replaces the looping that was only for now, so Track::Stop won't undo it.
	m_Tracks[0].isLoopingForNow = m_Tracks[1].isLoopingForNow = false;
	MusicAudioSource1().SetLooping(loop);
	MusicAudioSource2().SetLooping(loop);
}

void AudioManager::EnableMusicLowPassFilter(float cutoffFrequency, float lowpassResonanceQ)
{
	m_Tracks[0].Muffle(cutoffFrequency, lowpassResonanceQ);
	m_Tracks[1].Muffle(cutoffFrequency, lowpassResonanceQ);
}

void AudioManager::DisableMusicLowPassFilter()
{
	m_Tracks[0].filter->SetEnabled(false);
	m_Tracks[1].filter->SetEnabled(false);
}

void AudioManager::EnableUIMusicLowPassFilter(float cutoffFrequency, float lowpassResonanceQ) { m_Tracks[2].Muffle(cutoffFrequency, lowpassResonanceQ); }
void AudioManager::DisableUIMusicLowPassFilter() { m_Tracks[2].filter->SetEnabled(false); }

bool AudioManager::IsPlayingMusic() const { return MusicAudioSource1().IsPlaying() || MusicAudioSource2().IsPlaying(); }

void AudioManager::SetVolumeOfNewMusic(float volume) { if (volume >= 0 && volume <= 1) m_MusicVolume = volume; }

void AudioManager::SetVolume(Track& track, float volume)
{
	// A new volume would break off the fade-out, and with it the Track::Stop at its end.
	if (track.isFadingOut || m_IsMusicMuted) return;
	track.fade.Stop();
	track.source->SetVolume(volume);
}

void AudioManager::SetMusicVolume(float volume) { SetVolume(m_Tracks[m_CurrentTrack], volume); }
void AudioManager::SetUIMusicVolume(float volume) { SetVolume(m_Tracks[2], volume); }

void AudioManager::FadeMusicVolume(float initialVolume, float fadeVolume)
{
	Track& track = m_Tracks[m_CurrentTrack];
	if (!track.isFadingOut && !m_IsMusicMuted) FadeIn(track, initialVolume, fadeVolume);
}

void AudioManager::PlayBackgroundMusic(std::string_view name, float volume, float adjustment)
{
	// An adjustment of 0 or less, or above 1, is ignored; a volume of 0.8 with 0.5 gives 0.4.
	if (PlayingMusicClip() != FindMusic(name)) PlayMusic(name, true, adjustment > 0 && adjustment <= 1 ? volume * adjustment : volume);
}

void AudioManager::PlayTwoBackgroundMusic(std::string_view once, std::string_view loop, float volumeOnce, float volumeLoop)
{
	AudioClip *first = FindMusic(once), *second = FindMusic(loop);
	if (!first) return;
	PlayMusic(first, true, volumeOnce);
	if (!second) return;
	// PlayMusic may have switched tracks, so the current one is looked up only now.
	Track& track = m_Tracks[m_CurrentTrack];
	track.isLoopingForNow |= !track.source->IsLooping();
	track.source->SetLooping(true);
	track.source->PlayNext(second);
	if (volumeLoop != volumeOnce) StartRoutine(SetVolumeOfNext(&track, second, volumeLoop));
}

Routine AudioManager::SetVolumeOfNext(Track* track, Ref<AudioClip> clip, float volume)
{
	const AudioClip* first = track->source->Clip();
	while (track->source->Clip() == first) co_await NextFrame();
	// The source may have gone on to another clip, or to none after a stop, and then the volume is
	// left alone. The track's own volume is set too, as MuteMusic returns to it.
	if (track->source->Clip() == clip) track->source->SetVolume(track->volume = volume);
}

void AudioManager::PlayUIMusic(AudioClip* clip, bool fadeIn)
{
	if (!clip) return;
	Track& track = m_Tracks[2];
	if (track.source->Clip() == clip && !track.isFadingOut) return PlayUIMusic();
	track.Stop();
	track.source->SetClip(clip);
	track.source->SetVolume(fadeIn ? 0 : 1);
	track.source->Play();
	if (fadeIn) FadeIn(track, 0, 1);
}

void AudioManager::PlayUIMusic() { if (UIMusicAudioSource().Clip() && !UIMusicAudioSource().IsPlaying()) UIMusicAudioSource().Play(); }
void AudioManager::PauseUIMusic() { UIMusicAudioSource().Pause(); }

void AudioManager::StopUIMusic(bool fadeOut)
{
	if (fadeOut) FadeOut(m_Tracks[2]);
	else m_Tracks[2].Stop();
}

}
