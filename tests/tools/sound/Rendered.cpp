/*
 * Measures the sounds and tunes that the build has rendered against what their scores ask for.
 * ReadScores collects the first line of each clip, and ReadAll joins these with the index of
 * sounds and loads the recordings. The tests then go through the whole list and check loudness,
 * peaks, the seams of loops, gaps and the key of tunes. Words such as loud, loop, tempo and key in
 * a clip's first line decide which checks apply.
 */
#include "ContentFolder.h"
#include "TestRun.h"
#include <cmath>
#include <engine/audio/Recording.h>
#include <numbers>
#include <sstream>

// The sounds and tunes that the build has rendered, measured.
namespace
{

constexpr int SampleRate = 48000;

struct Rendered
{
	std::string name;
	std::string words; // of its first line in the score
	std::shared_ptr<const Recording> recording;

	// The spaces on both sides let only whole words match.
	bool Has(const std::string& word) const { return (" " + words + " ").find(" " + word + " ") != std::string::npos; }
	// Empty if the word is missing or stands last; std::stod would throw on that, so a clip
	// without "loud" fails its test.
	std::string After(const std::string& word) const
	{
		std::istringstream stream(words);
		for (std::string next; stream >> next;) if (next == word && stream >> next) return next;
		return {};
	}

	size_t Count() const { return recording->Count(); }
	// Samples of 16 bits lie in pairs, left and right. Dividing by 32768 brings them between -1
	// and 1.
	double Left(size_t i) const { return recording->Samples()[2 * i] / 32768.; }
	double Middle(size_t i) const { return (recording->Samples()[2 * i] + recording->Samples()[2 * i + 1]) / 65536.; }
};

// The lower limit makes silence -120 decibels instead of minus infinity.
double Decibels(double amplitude) { return 20 * std::log10(std::max(amplitude, 1e-6)); }

// The first lines of all clips in the scores, by name.
std::map<std::string, std::string> ReadScores()
{
	std::map<std::string, std::string> words;
	for (const auto& root : std::vector(AssetFiles::Roots()))
	{
		if (!std::filesystem::exists(root / "sounds")) continue;
		for (const auto& file : std::filesystem::directory_iterator(root / "sounds"))
		{
			if (file.path().extension() != ".score" || !IsChosenContent(file.path().filename().string())) continue;
			std::istringstream lines(AssetFiles::Read(file.path()));
			for (std::string line; std::getline(lines, line);)
			{
				std::istringstream stream(line);
				std::string kind, name;
				// A line "tune walk key D loud -24: ..." in park.score is kept under "park/walk",
				// up to the colon. Lines of other kinds are passed over.
				if (stream >> kind >> name && (kind == "tune" || kind == "sound")) words[file.path().stem().string() + "/" + name.substr(0, name.find(':'))] = line.substr(0, line.find(':'));
			}
		}
	}
	return words;
}

std::vector<Rendered> ReadAll()
{
	const auto scores = ReadScores();
	size_t found = 0;
	std::vector<Rendered> all;
	std::istringstream index(AssetFiles::Read(AssetFiles::Find("sounds/index", {".txt"})));
	for (std::string line; std::getline(index, line);)
	{
		std::istringstream stream(line);
		std::string name, climbs, apart;
		stream >> name >> climbs >> apart;
		// A calm form has no lines of its own in the scores and uses those of the clip it belongs
		// to.
		const auto score = scores.find(name.ends_with("_calm") ? name.substr(0, name.size() - 5) : name);
		if (score == scores.end()) continue; // another name of the same clip
		// Calm forms are left out of the count, so that at the end it equals the number of clips
		// only if each has been rendered.
		found += name == score->first;
		for (std::string file; stream >> file;) all.push_back({file, score->second, Recording::Read(AssetFiles::Find("sounds/" + file, {".wav", ".ogg"}))});
	}
	CHECK(found == scores.size());
	// The measurements read up to the last sample, so all have to be there first.
	for (const Rendered& sound : all) sound.recording->WaitFor(double(sound.Count()));
	return all;
}

// What a phone lets one hear: without the bass, of a loop the whole, else the loudest fifth of a second.
double Loudness(const Rendered& sound)
{
	// A low-pass at 250 Hz: the bass keeps about 0.968 of its difference from each new sample, and
	// what is left after subtracting it is heard.
	const double keep = std::exp(-2 * std::numbers::pi * 250 / SampleRate);
	constexpr size_t window = SampleRate / 5;
	double bass = 0, energy = 0, within = 0, loudest = 0;
	std::vector<double> heard(sound.Count());
	for (size_t i = 0; i < heard.size(); ++i)
	{
		bass = sound.Middle(i) + (bass - sound.Middle(i)) * keep;
		heard[i] = std::pow(sound.Middle(i) - bass, 2);
		energy += heard[i];
		// A sliding sum over 9600 samples: the new one comes in, the one that is a window old goes
		// out.
		within += heard[i] - (i >= window ? heard[i - window] : 0);
		loudest = std::max(loudest, within);
	}
	// The loudest stretch is divided by the full window even if the sound is shorter, so a steady
	// sound of 0.1 s counts 3 decibels less.
	return Decibels(std::sqrt(sound.Has("loop") ? energy / double(heard.size()) : loudest / window));
}

// How much bend there is in the curve at a sample: a click is a corner.
double Corner(double before, double at, double after) { return std::abs(before - 2 * at + after); }

// The share of a tune's melody and chords that lies on the seven notes of its key.
double ShareInKey(const Rendered& tune)
{
	constexpr size_t skip = 12, window = 400; // at 4000 samples a second, 0.1 s
	std::vector<double> samples(tune.Count() / skip);
	// Averaging 12 samples into one dampens what is too high for the lower rate. The highest note
	// looked for, about 1175 Hz, is well below its limit of 2000 Hz.
	for (size_t i = 0; i < samples.size(); ++i)
		for (size_t j = 0; j < skip; ++j) samples[i] += tune.Middle(i * skip + j) / skip;

	const std::string key = tune.After("key");
	const int first = key == "D" ? 2 : key == "F" ? 5 : key == "G" ? 7 : 0;
	// The major scale in half tones from its first note. Keys other than D, F and G are taken as
	// C.
	const std::string scale = "x.x.xx.x.x.x";
	double all = 0, inKey = 0;
	for (int note = -5; note <= 26; ++note) // from G below middle C
	{
		const double step = 2 * std::numbers::pi * 261.6256 * std::pow(2, note / 12.) * skip / SampleRate;
		for (size_t begin = 0; begin + window <= samples.size(); begin += window)
		{
			// Compares the window with a wave of the note's pitch; sine and cosine together make
			// the result independent of where the wave begins.
			double x = 0, y = 0;
			for (size_t i = 0; i < window; ++i) x += samples[begin + i] * std::cos(step * double(i)), y += samples[begin + i] * std::sin(step * double(i));
			all += x * x + y * y;
			// Adding 24 keeps the remainder from being negative: in G the lowest note gives -5 - 7
			// + 24 = 12, which is step 0, G itself.
			if (scale[size_t((note - first + 24) % 12)] == 'x') inKey += x * x + y * y;
		}
	}
	return inKey / all;
}

}

TEST_CASE("Every sound is as loud as its score says, and none clips, is silent or comes late")
{
	for (const Rendered& sound : ReadAll())
	{
		CAPTURE(sound.name);
		const double wanted = std::stod(sound.After("loud")) + (sound.name.ends_with("_calm") ? 2 : 0);
		CHECK(wanted >= -38);
		CHECK(wanted <= -18);
		// Makes the tolerance about 0.8 decibels at each level, as doctest multiplies it by the
		// value plus one: at -24 it is 0.8 / 24 * 25 = 0.83.
		CHECK(Loudness(sound) == doctest::Approx(wanted).epsilon(0.8 / std::abs(wanted)));
		double peak = 0;
		size_t first = 0;
		for (size_t i = 0; i < sound.Count(); ++i)
		{
			const double size = std::abs(sound.Left(i));
			peak = std::max(peak, size);
			if (!first && size > 0.002) first = i;
		}
		// Half of full scale is -6.02 decibels, so peaks may go just up to that.
		CHECK(Decibels(peak) < -5.99);
		// 240 samples, or 5 ms.
		CHECK(first < SampleRate / 200);
	}
}

TEST_CASE("Loops go round without a click, and tunes without a gap")
{
	for (const Rendered& sound : ReadAll())
	{
		CAPTURE(sound.name);
		if (sound.Has("loop"))
		{
			const size_t last = sound.Count() - 1;
			// The bend at the last and at the first sample, with the loop's other end as
			// neighbour.
			const double seam = std::max(Corner(sound.Left(last - 1), sound.Left(last), sound.Left(0)), Corner(sound.Left(last), sound.Left(0), sound.Left(1)));
			double usual = 0;
			const auto look = [&](size_t first, size_t end) // what is struck on the first beat has corners of its own
			{
				for (size_t i = first; i < end; ++i) usual = std::max(usual, Corner(sound.Left(i - 1), sound.Left(i), sound.Left(i + 1)));
			};
			look(last - 240, last);
			look(2, 240);
			// The seam may bend twice as much as the 5 ms on either side do. The small constant
			// keeps very quiet loops from failing over rounding.
			CHECK(seam < 2 * usual + 0.004);
		}
		if (!sound.Has("tempo") && !sound.Has("loop")) continue;
		constexpr size_t window = SampleRate / 20;
		double quietest = 1;
		for (size_t begin = 0; begin + window <= sound.Count(); begin += window)
		{
			double energy = 0;
			for (size_t i = begin; i < begin + window; ++i) energy += sound.Middle(i) * sound.Middle(i);
			quietest = std::min(quietest, energy / window);
		}
		// No twentieth of a second may fall to about 0.0005 of full scale or below.
		CHECK(Decibels(std::sqrt(quietest)) > -66);
	}
}

TEST_CASE("Tunes are in their key")
{
	// Notes spread evenly over all twelve half tones would reach only about 7 / 12 = 0.58.
	for (const Rendered& sound : ReadAll())
		if (sound.Has("tempo")) CHECK_MESSAGE(ShareInKey(sound) > 0.8, sound.name);
}
