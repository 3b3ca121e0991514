/*
 * Makes steady levels or tones as clips, plays them in a test run whose sound goes to a temporary
 * wav file, and reads that file back to measure it. Recording begins with the Listener. End() must
 * come before At() or LargestStep(), as heard is null until then.
 */
#pragma once
#include "TestRun.h"
#include <cmath>
#include <engine/audio/Audio.h>
#include <engine/audio/AudioSource.h>
#include <engine/core/SceneObject.h>
#include <numbers>

constexpr int Rate = 48000;

// A tone of so many Hz; 0 is a level that never changes, in which every gap and every click shows.
inline AudioClip* MakeClip(double seconds, float level, double hertz = 0)
{
	std::vector<int16_t> samples(size_t(std::lround(seconds * Rate)));
	for (size_t i = 0; i < samples.size(); ++i)
		samples[i] = int16_t(std::lround(32768 * level * (hertz ? std::sin(2 * std::numbers::pi * hertz * double(i) / Rate) : 1)));
	return Resources::Add(std::make_unique<AudioClip>(Recording::Make(std::move(samples), 1, Rate)));
}

// All that is heard while frames pass.
struct Listener : TestRun
{
	const std::filesystem::path file = std::filesystem::temp_directory_path() / ("trovapark-heard-" + std::to_string(getpid()) + ".wav");
	std::shared_ptr<const Recording> heard;

	Listener() { Audio::Record(file); }
	~Listener() { std::filesystem::remove(file); }

	AudioSource* Source(AudioClip* clip)
	{
		auto* source = SceneObject::New("Source")->Add<AudioSource>();
		source->SetClip(clip);
		return source;
	}

	void End()
	{
		Audio::Record({});
		heard = Recording::Read(file);
	}

	// The samples of two channels take turns and the first channel is read, so 0.5 seconds is
	// frame 24000 and sample 48000.
	float At(double seconds) const { return heard->Samples()[2 * size_t(std::lround(seconds * Rate))] / 32768.f; }

	float LargestStep(double from, double to) const
	{
		int largest = 0;
		// Begins one frame late, since a step is measured against the frame before it.
		for (size_t i = size_t(from * Rate) + 1; i < size_t(to * Rate); ++i)
			largest = std::max(largest, std::abs(heard->Samples()[2 * i] - heard->Samples()[2 * i - 2]));
		return float(largest) / 32768;
	}
};

inline bool IsNear(float a, float b) { return std::abs(a - b) < 0.002f; }
