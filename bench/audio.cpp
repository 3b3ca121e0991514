/*
 * Plays many looping voices into one mixer and unpacks a short film, and prints how much of a core
 * each takes. In both cases the timed work stands for one second of playing, so the time in
 * milliseconds divided by ten is the percentage: 25 ms of 1000 are 2.5 %.
 */
#include "Measure.h"
#include <cmath>
#include <engine/audio/Voice.h>
#include <engine/files/FileAccess.h>
#include <engine/packing/FilmPacker.h>
#include <engine/video/FilmDecoder.h>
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
		// The voices are made on the mixer, which is declared before them and so outlives them
		// when the function returns.
		voices.push_back(std::make_unique<Voice>(mixer));
		voices.back()->Set(settings);
		voices.back()->Play(recording);
	}
	std::vector<float> second(2 * Mixer::Rate);
	const double milliseconds = Median(Times(9, [&] { mixer.Mix(second); }));
	Print(std::to_string(count) + " voices" + (hasLowPass ? " with low-pass" : "") + ", pitch " + std::to_string(pitch).substr(0, 4), milliseconds / 10, "% core", allowed);
}

// How much of one core it takes to unpack a film's pictures. The first one is whole, the others say what has moved.
static void MeasureFilm()
{
	constexpr int Width = 540, Height = 960, Rate = 30;
	FilmPacker packer(Width, Height, Rate);
	for (int picture = 0; picture < Rate; ++picture)
	{
		// The sums below stay between 8 and 248, so no colour wraps round in its byte. The fourth
		// byte of a pixel stays 0.
		std::vector<uint8_t> pixels(Width * Height * 4);
		for (int y = 0; y < Height; ++y)
			for (int x = 0; x < Width; ++x)
				for (int color = 0; color < 3; ++color)
					pixels[size_t(y * Width + x) * 4 + size_t(color)] = uint8_t(128 + 60 * std::sin((x + 6 * picture) * 0.05 + color) + 60 * std::sin(y * 0.03 + picture * 0.2));
		packer.AddPicture(pixels);
	}
	const auto file = std::filesystem::temp_directory_path() / "trovapark-bench.ogv";
	WriteFile(file, packer.Finish(nullptr));
	const VideoClip film(file);
	// The clip is decoded after its file is gone, so it must not need to open it by name again.
	std::filesystem::remove(file);
	const double milliseconds = Median(Times(9, [&]
	{
		// A new decoder in each run starts from the first picture again; making it is part of the
		// time.
		FilmDecoder decoder(film);
		for (int picture = 0; picture < film.FrameCount(); ++picture)
		{
			decoder.GoTo(picture);
			decoder.Pixels();
		}
	}));
	Print("film of 540 x 960 at 30 pictures a second", milliseconds / 10, "% core", "33");
}

int main()
{
	MeasureFilm();
	Measure(64, 1, true, "3");
	Measure(64, 1.1f, true, "");
	Measure(64, 1, false, "");
	Measure(8, 1, false, "");
}
