#include "Measure.h"
#include <cmath>
#include <engine/audio/Voice.h>
#include <memory>

using namespace Engine;

// How much of one core the mixer takes while so many voices sound, each with its own low-pass.
static void Measure(int count, float pitch, bool hasLowPass, const std::string& allowed)
{
	Mixer mixer;
	std::vector<int16_t> samples(2 * 96000);
	for (size_t i = 0; i < samples.size(); ++i) samples[i] = int16_t(8000 * std::sin(double(i) / 30));
	const auto recording = Recording::Make(std::move(samples), 2, Mixer::Rate);
	std::vector<std::unique_ptr<Voice>> voices;
	for (int i = 0; i < count; ++i)
	{
		Voice::Settings settings;
		settings.volume = 0.02f;
		settings.pitch = pitch;
		settings.isLooping = true;
		settings.hasLowPass = hasLowPass;
		voices.push_back(std::make_unique<Voice>(mixer));
		voices.back()->Set(settings);
		voices.back()->Play(recording);
	}
	std::vector<float> second(2 * Mixer::Rate);
	const double milliseconds = Median(Times(9, [&] { mixer.Mix(second); }));
	Print(std::to_string(count) + " voices" + (hasLowPass ? " with low-pass" : "") + ", pitch " + std::to_string(pitch).substr(0, 4), milliseconds / 10, "% core", allowed);
}

int main()
{
	Measure(64, 1, true, "3");
	Measure(64, 1.1f, true, "");
	Measure(64, 1, false, "");
	Measure(8, 1, false, "");
}
