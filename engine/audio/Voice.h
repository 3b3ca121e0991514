#pragma once
#include "Mixer.h"
#include "VoiceSettings.h"
#include <array>
#include <atomic>
#include <limits>

namespace Engine
{

// How fast, how high and how loud a group of voices plays. Speed 2 with tone 0.5 is twice as fast at the same pitch.
struct VoiceGroup
{
	std::atomic<float> speed = 1;
	std::atomic<float> tone = 1;
	std::atomic<float> volume = 1;
};

// One channel of the mixer: plays a recording, and others once over it. All of it may be called while it sounds.
// It belongs to the thread that made it; the mixer only reads it under its lock.
class Voice
{
public:
	static constexpr double Never = std::numeric_limits<double>::max();

	using Settings = VoiceSettings;

	explicit Voice(Mixer& mixer);
	~Voice();
	Voice(const Voice&) = delete;
	Voice& operator=(const Voice&) = delete;

	void Set(const Settings& settings);
	void SetGroup(std::shared_ptr<const VoiceGroup> group);
	void SetFilter(std::function<void(std::span<float> stereo)> filter); // runs on the sound thread, never after it was taken away

	// Starts at its position or, when it plays already, anew. At a time of the mixer's clock: exact to the sample.
	void Play(std::shared_ptr<const Recording> recording, double time = 0);
	void PlayOnce(std::shared_ptr<const Recording> recording, float volume); // over what it plays
	bool PlayNext(std::shared_ptr<const Recording> recording); // when what it plays is over; only this one is looped then. False when it plays nothing
	void Resume();               // goes on after a pause; one that was stopped stays so
	void Pause();                // its start and end, if they are still to come, move on by as much
	void Stop();                 // the position is 0 then, as at the end of the recording
	void SetEnd(double time);    // may be moved as often as wanted; Never takes it back

	bool IsPlaying() const;      // also while it waits for its start
	bool IsPaused() const;
	bool IsNextToCome() const;
	double Position() const;     // in samples of the recording
	void SetPosition(double samples);

	void ReadOutput(std::span<float> latest) const; // of the left channel, the newest sample last

private:
	friend class Mixer;
	enum class State { Stopped, Playing, Paused };

	// Plays a recording once. What is paused or cut off fades within a few milliseconds, so that it doesn't click.
	struct OneShot
	{
		std::shared_ptr<const Recording> recording;
		double position = 0;
		float left = 1, right = 1;
		float fade = 1;
		bool isPaused = false, isEnding = false;

		bool IsMeantToSound() const { return !isPaused && !isEnding; }
		bool IsSilent() const { return !IsMeantToSound() && fade <= 0; }
	};

	// Faster or slower at the same pitch: short grains that overlap, each begun where it continues the last one best.
	struct Grains
	{
		std::array<double, 2> positions{};
		int age = -1; // in samples; -1 before the first
	};

	float Speed() const { return m_Settings.pitch * (m_Group ? m_Group->speed.load() : 1.f); }
	float Tone() const { return m_Group ? m_Group->tone.load() : 1.f; }
	void AddTo(std::span<float> stereo, uint64_t now);
	void WaitFor(const Recording& recording, double position) const;
	bool IsSilent() const;
	void RenderMain(std::span<float> block, uint64_t now);
	size_t RenderRun(std::span<float> part, double step);
	void RenderStretched(std::span<float> block, double speed, double tone);
	void RenderOneShots(std::span<float> block, bool areEnding);
	void GlideTo(float left, float right, std::span<float> block);
	void Muffle(std::span<float> block);
	void LowPass(std::span<float> block);
	void KeepOutput(std::span<const float> block);
	void FadeOutMain(); // what it plays just now goes on as a one-shot that ends, at the volume that it has
	void End();
	bool GoOn(); // after the recording's end; false when nothing follows
	double NextGrain(double continued) const;

	Mixer& m_Mixer;
	Settings m_Settings;
	std::shared_ptr<const VoiceGroup> m_Group;
	std::function<void(std::span<float>)> m_Filter;
	std::shared_ptr<const Recording> m_Recording, m_Next;
	std::vector<OneShot> m_OneShots;
	State m_State = State::Stopped;
	double m_Position = 0, m_Start = 0, m_End = Never;
	double m_PausedAt = 0;
	bool m_WasPlaced = false;     // since it last sounded
	float m_FadeIn = 1;           // what goes on in the middle does so without a click
	Grains m_Grains;
	float m_Left = 1, m_Right = 1; // volumes of the last block, from which the next one glides
	bool m_HasVolumes = false;     // else nothing sounds, and what begins now needs no glide
	float m_Muffling = 0;          // how much of it is heard through the low-pass filter
	std::array<double, 4> m_LowPassMemory{};
	std::array<float, 2048> m_Output{};
	size_t m_OutputEnd = 0;
};

}
