/*
 * Turns the component's values and calls into orders for its Voice, which does the playing.
 * Volume, pitch, pan and the like are gathered in m_Settings and handed over together by Apply.
 * Each play asks the clip for its next version, and nothing new starts when that would come too
 * soon. A clip that is queued waits in m_Next until the voice has gone over to it; Clip notices
 * this, so it has to be called before m_Clip is relied on.
 */
#include "AudioSource.h"
#include "Audio.h"
#include "Voice.h"
#include <algorithm>
#include <cmath>
#include <engine/core/Log.h>
#include <engine/core/Resources.h>

namespace Engine
{

REGISTER(AudioGroup)
REGISTER(AudioSource)
REGISTER(AudioLowPassFilter)

AudioGroup::AudioGroup() : m_Voices(std::make_shared<VoiceGroup>()) {}
AudioGroup::~AudioGroup() = default;

bool AudioGroup::SetValue(std::string_view name, float value)
{
	// The lower limit keeps speed and tone above 0, so that each has a reciprocal: a Pitch of 2
	// with a PitchShift of 0.5 keeps the tone.
	if (name == "Volume") m_Voices->volume = std::clamp(value, 0.f, 1.f);
	else if (name == "Pitch" || name == "PitchShift") (name == "Pitch" ? m_Voices->speed : m_Voices->tone) = std::clamp(value, 0.01f, 100.f);
	else return false;
	return true;
}

// An unknown name gives 0, which a volume can be as well; only SetValue tells them apart.
float AudioGroup::Value(std::string_view name) const
{
	return name == "Pitch" ? m_Voices->speed.load() : name == "PitchShift" ? m_Voices->tone.load() : name == "Volume" ? m_Voices->volume.load() : 0;
}

AudioSource::AudioSource() : m_Voice(std::make_unique<Voice>(Audio::Output())) {}
AudioSource::~AudioSource() = default;

// Hands over what the fields hold by now, which needn't have come through the setters.
void AudioSource::OnWake()
{
	Apply();
	m_Voice->SetGroup(m_Group ? m_Group->Voices() : nullptr);
}

void AudioSource::OnDisable() { Stop(); }

void AudioSource::Apply()
{
	// The two are kept apart, so Volume still says 0.8 while a ducking of 0.5 lets 0.4 through,
	// and the old loudness returns with a share of 1.
	m_Settings.volume = m_Volume * m_Ducking;
	m_Settings.pitch = m_Pitch;
	m_Settings.pan = m_Pan;
	m_Settings.isLooping = m_IsLooping;
	m_Settings.isMuted = m_IsMuted;
	m_Voice->Set(m_Settings);
}

AudioClip* AudioSource::Clip() const
{
	// When the voice has nothing more to come, the queued clip is the one it went over to. Nobody
	// reports this, so it is caught up with here, on asking, which is why both fields are mutable.
	if (m_Next && !m_Voice->IsNextToCome()) m_Clip = std::exchange(m_Next, nullptr);
	return m_Clip;
}

void AudioSource::SetClip(AudioClip* clip)
{
	// The same clip plays on undisturbed, but setting none always stops.
	if (Clip() == clip && clip) return;
	Stop();
	m_Clip = clip;
}

void AudioSource::SetVolume(float volume) { m_Volume = std::clamp(volume, 0.f, 1.f); Apply(); }
void AudioSource::SetDucking(float share) { m_Ducking = std::clamp(share, 0.f, 1.f); Apply(); }
void AudioSource::SetPitch(float pitch) { m_Pitch = pitch; Apply(); }
void AudioSource::SetPan(float pan) { m_Pan = std::clamp(pan, -1.f, 1.f); Apply(); }
void AudioSource::SetLooping(bool isLooping) { m_IsLooping = isLooping; Apply(); }
void AudioSource::SetMuted(bool isMuted) { m_IsMuted = isMuted; Apply(); }

void AudioSource::SetGroup(AudioGroup* group)
{
	m_Group = group;
	m_Voice->SetGroup(group ? group->Voices() : nullptr);
}

void AudioSource::SetLowPass(bool isOn, float cutoff, float resonance)
{
	m_Settings.hasLowPass = isOn;
	m_Settings.cutoff = cutoff;
	m_Settings.resonance = resonance;
	Apply();
}

void AudioSource::Play()
{
	if (m_Voice->IsPaused()) m_Voice->Resume();
	else PlayScheduled(0);
}

static bool IsThere(const AudioClip* clip, const AudioSource& source)
{
	if (!clip) Log::Warning(source.Name() + " shall play a clip that there is not", "AudioSource", &source);
	return clip;
}

void AudioSource::PlayScheduled(double time)
{
	if (!IsThere(Clip(), *this)) return;
	auto version = m_Clip->NextVersion();
	// Too soon after the last play: what sounds now goes on, and a queued clip stays queued.
	if (!version) return;
	m_Next = nullptr;
	m_Voice->Play(std::move(version), time);
}

void AudioSource::PlayNext(AudioClip* clip)
{
	// The clip is remembered only if the voice takes it. Its turn among the versions has moved on
	// even if the voice doesn't.
	if (IsThere(clip, *this) && m_Voice->PlayNext(clip->NextVersion())) m_Next = clip;
}

void AudioSource::PlayDelayed(float seconds) { PlayScheduled(Audio::Now() + std::max(seconds, 0.f)); }
void AudioSource::SetScheduledEnd(double time) { m_Voice->SetEnd(time); }

void AudioSource::PlayOneShot(AudioClip* clip, float volume)
{
	if (IsThere(clip, *this)) m_Voice->PlayOnce(clip->NextVersion(), volume);
}

void AudioSource::Pause() { m_Voice->Pause(); }
void AudioSource::UnPause() { m_Voice->Resume(); }
void AudioSource::Stop()
{
	// A queued clip that already plays must become the current one before m_Next is cleared, or
	// the source would fall back to the clip before it.
	Clip();
	m_Next = nullptr;
	m_Voice->Stop();
}
bool AudioSource::IsPlaying() const { return m_Voice->IsPlaying(); }

// Without a clip the output's rate steps in, so Position has something to divide by. At 44100 a
// second, sample 22050 is 0.5 s.
int AudioSource::Frequency() const { return Clip() ? m_Clip->Frequency() : Audio::OutputRate(); }
float AudioSource::Position() const { return float(m_Voice->Position() / Frequency()); }
void AudioSource::SetPosition(float seconds) { m_Voice->SetPosition(std::round(double(seconds) * Frequency())); }
int AudioSource::SamplePosition() const { return int(m_Voice->Position()); }
void AudioSource::SetSamplePosition(int samples) { m_Voice->SetPosition(samples); }
void AudioSource::ReadOutput(std::span<float> latest) const { m_Voice->ReadOutput(latest); }
void AudioSource::SetFilter(std::function<void(std::span<float>)> filter) { m_Voice->SetFilter(std::move(filter)); }

void AudioLowPassFilter::AddNeeded() { if (!Get<AudioSource>()) Add<AudioSource>(); }
void AudioLowPassFilter::OnEnable() { Apply(true); }
void AudioLowPassFilter::OnDisable() { Apply(false); }
// A filter that is off keeps the new value for later and leaves the source unmuffled.
void AudioLowPassFilter::SetCutoff(float hertz) { m_Cutoff = std::clamp(hertz, 0.f, 22000.f); Apply(IsActiveAndEnabled()); }
void AudioLowPassFilter::SetResonance(float q) { m_Resonance = std::clamp(q, 1.f, 10.f); Apply(IsActiveAndEnabled()); }
void AudioLowPassFilter::Apply(bool isOn) { if (auto* source = Get<AudioSource>()) source->SetLowPass(isOn, m_Cutoff, m_Resonance); }

}
