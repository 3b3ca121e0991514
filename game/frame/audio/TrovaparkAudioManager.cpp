/*
 * Adds to AudioManager music in two parts, starts at a given second, and delayed or panned sounds.
 * A lead-in is started first; then ContinueWith looks for the music source that holds it and
 * queues the loop there. Panned sounds have sources of their own, which are used again once they
 * are silent.
 */
#include "TrovaparkAudioManager.h"
#include <Radaz.Audio/AudioManager.h>
#include <Radaz.Cameras/CameraManager.h>
#include <Radaz.Utilities/DelayCall.h>

REGISTER(TrovaparkAudioManager)

using Radaz::Audio::AudioManager;
using Radaz::Utilities::DelayCall;

namespace
{

constexpr float MIN_VOLUME = 0.2f;
constexpr float FALL_OFF_RATIO = 0.1f;
constexpr const char* DelayedTag = "TrovaparkDelayedUISFX";

AudioSource* MusicSourceWith(const AudioClip* clip)
{
	auto& audio = AudioManager::Instance();
	// A null clip is ruled out, since it would match a source that has no clip.
	for (AudioSource* source : {&audio.MusicAudioSource1(), &audio.MusicAudioSource2()}) if (clip && source->Clip() == clip) return source;
	return nullptr;
}

}

void TrovaparkAudioManager::PlayTwoMusic(AudioClip* start, AudioClip* loop)
{
	AudioManager& audio = AudioManager::Instance();
	audio.PlayMusic(start);
	audio.SetMusicVolume(audio.MusicVolume()); // what played before fades out, but a fade would swallow its first notes
	ContinueWith(start, loop);
}

void TrovaparkAudioManager::PlayTwoMusicAt(AudioClip* startClip, float startClipTime, AudioClip* loopClip, float loopClipTime, bool crossfade)
{
	// A loop time above 0 means that the lead-in is over, so the loop goes on alone. At 0 the
	// lead-in plays from its own time and the loop follows.
	if (loopClipTime > 0) return PlayMusicAt(loopClip, loopClipTime, crossfade);
	PlayMusicAt(startClip, startClipTime, crossfade);
	ContinueWith(startClip, loopClip);
}

void TrovaparkAudioManager::ContinueWith(AudioClip* start, AudioClip* loop)
{
	AudioSource* source = MusicSourceWith(start);
	if (!source || !loop) return;
	source->SetLooping(true);
	source->PlayNext(loop);
}

void TrovaparkAudioManager::StopTwoMusic() { AudioManager::Instance().StopMusic(true); }

void TrovaparkAudioManager::FadeOutMusic(float seconds)
{
	AudioManager& audio = AudioManager::Instance();
	// The fade time is changed for this one stop and reset right after, so that later fades keep
	// their usual length.
	audio.SetFadeTime(seconds);
	audio.StopMusic();
	audio.ResetFadeTime();
}

void TrovaparkAudioManager::PlayMusicAt(AudioClip* audioClip, float time, bool crossfade)
{
	// The start is handed over in samples: 2.5 s at 44100 Hz is 110250.
	if (audioClip) AudioManager::Instance().PlayMusic(audioClip, crossfade, 1, false, int(time * float(audioClip->Frequency())));
}

float TrovaparkAudioManager::GetPlaybackTimeForClip(const AudioClip* audioClip) const
{
	const AudioSource* source = MusicSourceWith(audioClip);
	return source ? source->Position() : 0;
}

void TrovaparkAudioManager::PlaySFX(float startPosition, AudioClip* audioClip)
{
	AudioManager::Instance().PlaySFX(audioClip);
	AudioSource* source = AudioManager::Instance().GetCurrentSFXAudioSource();
	// The current source may hold another sound if this one didn't get to play, hence the
	// comparison. A start at or beyond the clip's length is ignored.
	if (audioClip && source && source->Clip() == audioClip && startPosition < audioClip->Length()) source->SetPosition(startPosition);
}

void TrovaparkAudioManager::PlayDelayedUISFX(AudioClip* sfx, float delay)
{
	// All delayed sounds share one tag, so StopDelayedUISFX cancels every one that is still
	// waiting.
	if (delay > 0) DelayCall::BySeconds(delay, {this, [clip = Ref(sfx)] { AudioManager::Instance().PlayUISFX(clip); }}, DelayedTag);
	else AudioManager::Instance().PlayUISFX(sfx);
}

void TrovaparkAudioManager::StopDelayedUISFX() { DelayCall::CancelWithTag(DelayedTag); }

bool TrovaparkAudioManager::IsSFXPlaying(std::string_view name) const
{
	const auto& sources = AudioManager::Instance().SFXAudioSourceList();
	return std::any_of(sources.begin(), sources.end(), [&](auto& source) { return source->IsPlaying() && source->Clip() && source->Clip()->Name() == name; });
}

bool TrovaparkAudioManager::CanPlaySFX(const std::vector<Ref<AudioClip>>& clips, int maxPlayCount) const
{
	const auto& sources = AudioManager::Instance().SFXAudioSourceList();
	const auto playsOne = [&](auto& source) { return source->IsPlaying() && std::find(clips.begin(), clips.end(), source->Clip()) != clips.end(); };
	// Counts the sources playing any of the clips, all together: with a limit of 2, one playing
	// allows another and two don't. A limit below 1 counts as 1.
	return std::count_if(sources.begin(), sources.end(), playsOne) < std::max(maxPlayCount, 1);
}

void TrovaparkAudioManager::AssignMusicMixer(AudioGroup* mixerOutput)
{
	AudioManager::Instance().MusicAudioSource1().SetGroup(mixerOutput);
	AudioManager::Instance().MusicAudioSource2().SetGroup(mixerOutput);
}

AudioSource* TrovaparkAudioManager::PlayPanningSFX(AudioClip* clip, glm::vec3 position, Camera* camera)
{
	// Callers have to expect null while effects are muted.
	if (AudioManager::Instance().IsSFXMuted()) return nullptr;
	if (!camera) camera = m_PanningCamera ? m_PanningCamera.Get() : Radaz::Cameras::CameraManager::Instance().MainCamera();
	// Turns the viewport's 0 to 1 into -1 to 1 around the middle: 0.75 across becomes a pan of
	// 0.5.
	const glm::vec2 fromMiddle = glm::vec2(camera->WorldToViewport({position.x, position.y, 0})) * 2.f - 1.f;
	AudioSource& source = FreePanningSource();
	source.SetClip(clip);
	source.SetPosition(0);
	source.SetPan(std::clamp(fromMiddle.x, -1.f, 1.f));
	// At the upper or lower edge the volume is 1 - 0.1 = 0.9; it falls to its floor of 0.2 at 8
	// times that distance from the middle.
	source.SetVolume(std::clamp(1 - FALL_OFF_RATIO * std::abs(fromMiddle.y), MIN_VOLUME, 1.f));
	source.Play();
	return &source;
}

AudioSource& TrovaparkAudioManager::FreePanningSource()
{
	for (const Ref<AudioSource>& source : m_PanningAudioSources) if (!source->IsPlaying()) return *source;
	// The list grows only when all its sources are playing, so it holds as many as have sounded at
	// once.
	return *m_PanningAudioSources.emplace_back(Add<AudioSource>());
}
