#pragma once
#include "AudioClip.h"
#include "VoiceSettings.h"
#include <engine/core/Class.h>
#include <engine/core/Component.h>
#include <functional>
#include <span>

namespace Engine
{

class Voice;
struct VoiceGroup;

// Sources that are changed together, such as a game's music. "Pitch" is how fast they play; "PitchShift" changes how high
// it sounds: its reciprocal keeps the tone. "Volume" is a share of each source's own. All are 1 at first.
class AudioGroup : public DataAsset
{
public:
	AudioGroup();
	~AudioGroup() override;

	bool SetValue(std::string_view name, float value); // false when there is no value of this name
	float Value(std::string_view name) const;
	const std::shared_ptr<VoiceGroup>& Voices() const { return m_Voices; }

private:
	std::shared_ptr<VoiceGroup> m_Voices;

	FIELDS()
};

// Plays clips. A clip that ends and Stop set the position to 0; Pause keeps it. Disabling the source stops it.
class AudioSource : public Component
{
public:
	AudioSource();
	~AudioSource() override;

	AudioClip* Clip() const;
	void SetClip(AudioClip* clip); // another one than before stops what plays
	float Volume() const { return m_Volume; }
	void SetVolume(float volume);  // 0 to 1
	void SetDucking(float share);  // of its volume that is left for as long as something else shall be heard over it
	float Pitch() const { return m_Pitch; }
	void SetPitch(float pitch);
	float Pan() const { return m_Pan; }
	void SetPan(float pan);        // -1 is left, 1 is right
	bool IsLooping() const { return m_IsLooping; }
	void SetLooping(bool isLooping);
	bool IsMuted() const { return m_IsMuted; }
	void SetMuted(bool isMuted);
	AudioGroup* Group() const { return m_Group; }
	void SetGroup(AudioGroup* group);

	void Play();                   // from its position, on after a pause, anew while it plays
	void PlayDelayed(float seconds);
	void PlayScheduled(double time); // of Audio::Now(), exact to the sample
	void SetScheduledEnd(double time); // may be moved, also to the largest number and back
	void PlayOneShot(AudioClip* clip, float volume = 1); // over what plays; clip and position stay
	void PlayNext(AudioClip* clip); // without a seam when this one is over; a looping source repeats only the last one
	void Pause();                  // a start or end that is still to come waits as much longer
	void UnPause();                // one that was stopped stays so
	void Stop();

	bool IsPlaying() const;        // also while a start waits or a one-shot sounds
	float Position() const;        // in seconds
	void SetPosition(float seconds);
	int SamplePosition() const;
	void SetSamplePosition(int samples);

	void ReadOutput(std::span<float> latest) const; // what the left channel played last
	// Changes each block of interleaved samples on the sound thread. Take it away, with {}, before what it uses ends.
	void SetFilter(std::function<void(std::span<float> stereo)> filter);
	void SetLowPass(bool isOn, float cutoff, float resonance);

protected:
	void OnWake() override;
	void OnDisable() override;

private:
	void Apply();
	int Frequency() const;

	mutable Ref<AudioClip> m_Clip, m_Next;
	Ref<AudioGroup> m_Group;
	float m_Volume = 1, m_Ducking = 1, m_Pitch = 1, m_Pan = 0;
	bool m_IsLooping = false, m_IsMuted = false;
	VoiceSettings m_Settings;
	std::unique_ptr<Voice> m_Voice;

	FIELDS(m_Clip, m_Group, m_Volume, m_Pitch, m_Pan, m_IsLooping, m_IsMuted)
};

// Muffles the source on the same object while it is enabled.
class AudioLowPassFilter : public Component
{
public:
	void SetCutoff(float hertz); // 0 to 22000
	void SetResonance(float q);  // 1 to 10

protected:
	void AddNeeded() override;
	void OnEnable() override;
	void OnDisable() override;

private:
	void Apply(bool isOn);

	float m_Cutoff = 5000, m_Resonance = 1;
	FIELDS(m_Cutoff, m_Resonance)
};

}
