#pragma once
#include "Recording.h"
#include <atomic>
#include <functional>
#include <mutex>

namespace Engine
{

class Voice;

// Adds up all voices. It knows no sound device and no scene: whoever wants sound pulls it, and its clock counts what was
// pulled. The device does so on a thread of its own; the lock is held for one short block at a time.
class Mixer
{
public:
	static constexpr int Rate = 48000;
	static constexpr size_t Block = 256;

	void Mix(std::span<float> stereo);
	void Skip(size_t count);  // the same in silence, at once when nothing plays
	void SetPatient(bool isPatient) { m_IsPatient = isPatient; } // waits for sounds that are still being unpacked
	void Reset();             // clock and volume as at first

	double Now() const;       // seconds mixed so far
	float Volume() const;     // of everything
	void SetVolume(float volume);

private:
	friend class Voice;
	void MixBlock(std::span<float> stereo);

	mutable std::recursive_mutex m_Lock; // a filter may ask for the time while its block is mixed
	std::vector<Voice*> m_Voices;
	uint64_t m_Mixed = 0;
	std::atomic<bool> m_IsPatient = true; // a sound card can't wait
	float m_Volume = 1;
};

// Bends what is louder than half the ceiling of -1 dB, so that nothing passes it.
float BentUnderCeiling(float sample);

}
