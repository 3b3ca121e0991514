/*
 * Adds up the voices in stereo blocks and counts the mixed samples as its clock. Mix and Skip cut
 * their work into pieces of at most one Block, and the lock is released between them so that other
 * threads get a turn.
 */
#include "Mixer.h"
#include "Voice.h"
#include <algorithm>
#include <cmath>

namespace Engine
{

// Quiet samples pass unchanged and the bend sets in without a kink: 0.3 stays 0.3, while 1 becomes
// about 0.82.
float BentUnderCeiling(float sample)
{
	constexpr float half = 0.8912509f / 2;
	const float size = std::abs(sample);
	return size <= half ? sample : std::copysign(half + half * std::tanh((size - half) / half), sample);
}

void Mixer::Mix(std::span<float> stereo)
{
	while (!stereo.empty())
	{
		const size_t count = std::min(stereo.size(), 2 * Block);
		MixBlock(stereo.first(count));
		stereo = stereo.subspan(count);
	}
}

void Mixer::MixBlock(std::span<float> stereo)
{
	const std::lock_guard lock(m_Lock);
	std::fill(stereo.begin(), stereo.end(), 0.f);
	for (size_t i = 0; i < m_Voices.size(); ++i) m_Voices[i]->AddTo(stereo, m_Mixed);
	for (float& sample : stereo) sample = BentUnderCeiling(sample * m_Volume);
	// Moved on only after the voices, which are all given the time at which the block begins.
	m_Mixed += stereo.size() / 2;
}

void Mixer::Skip(size_t count)
{
	float unheard[2 * Block];
	while (count)
	{
		{
			const std::lock_guard lock(m_Lock);
			// Asked anew before each block, so the rest is jumped over as soon as the last voice
			// falls silent.
			if (std::all_of(m_Voices.begin(), m_Voices.end(), [](Voice* voice) { return voice->IsSilent(); }))
			{
				m_Mixed += count;
				return;
			}
		}
		const size_t next = std::min(count, Block);
		MixBlock({unheard, 2 * next});
		count -= next;
	}
}

void Mixer::Reset()
{
	const std::lock_guard lock(m_Lock);
	m_Mixed = 0;
	m_Volume = 1;
}

double Mixer::Now() const
{
	const std::lock_guard lock(m_Lock);
	return double(m_Mixed) / Rate;
}

float Mixer::Volume() const
{
	const std::lock_guard lock(m_Lock);
	return m_Volume;
}

void Mixer::SetVolume(float volume)
{
	const std::lock_guard lock(m_Lock);
	m_Volume = std::clamp(volume, 0.f, 1.f);
}

}
