#include "Render.h"
#include <algorithm>
#include <array>
#include <numbers>

namespace
{

constexpr double Tail = 4;           // seconds rendered after the last step, for what still rings
constexpr double Ceiling = -6;       // dB that no clip exceeds
constexpr double PackingLifts = 0.8; // single peaks of a tune
constexpr double CalmGain = 2;       // dB more for the calm version of a tune: on a start screen nothing else plays
constexpr size_t FadeOut = Rate / 50;

double Decibels(double amplitude) { return 20 * std::log10(std::max(amplitude, 1e-6)); }

// Takes off treble: every sample averaged with its neighbours.
Samples Blurred(const Samples& sound)
{
	Samples result(sound.size());
	for (size_t i = 0; i < sound.size(); ++i)
		result[i] = ((i ? sound[i - 1] : 0) + 2 * sound[i] + (i + 1 < sound.size() ? sound[i + 1] : 0)) / 4;
	return result;
}

// Six repeats, right and left in turn, each 8 dB softer and duller than the one before.
Stereo Echo(Samples sent, double seconds)
{
	Stereo result(sent.size());
	const size_t delay = size_t(seconds * Rate);
	for (size_t repeat = 1; repeat <= 6; ++repeat)
	{
		sent = Blurred(Blurred(sent));
		if (repeat > 1) for (float& sample : sent) sample *= float(Gain(-8));
		Samples& side = repeat % 2 ? result.right : result.left;
		for (size_t i = repeat * delay; i < side.size(); ++i) side[i] += sent[i - repeat * delay];
	}
	return result;
}

// Eight delay lines that feed one another, heard left and right in turn; 60 dB down after so many seconds.
Stereo Room(const Samples& sent, double seconds)
{
	constexpr std::array<size_t, 8> delays{1009, 1301, 1571, 1867, 2143, 2459, 2749, 3061};
	constexpr size_t lead = 3062;
	std::array<Samples, 8> lines;
	std::array<float, 8> fades{};
	for (size_t line = 0; line < 8; ++line)
	{
		lines[line].resize(lead + sent.size());
		fades[line] = float(Gain(-60 * double(delays[line]) / Rate / seconds)) / 4;
	}
	Stereo result(sent.size());
	for (size_t i = 0; i < sent.size(); ++i)
	{
		std::array<float, 8> back{};
		float sum = 0;
		for (size_t line = 0; line < 8; ++line)
		{
			const float* at = &lines[line][lead + i - delays[line]];
			sum += back[line] = (at[-1] + 2 * at[0] + at[1]) * fades[line];
		}
		for (size_t line = 0; line < 8; ++line)
		{
			const float heard = back[line] - sum / 4;
			lines[line][lead + i] = sent[i] + heard;
			(line % 2 ? result.right : result.left)[i] += heard;
		}
	}
	return result;
}

double VolumeAt(const std::vector<VolumePoint>& points, size_t& next, double time)
{
	while (next < points.size() && points[next].time <= time) ++next;
	if (next == points.size()) return points.back().decibels;
	const VolumePoint &a = points[next - 1], &b = points[next];
	return a.decibels + (b.decibels - a.decibels) * (time - a.time) / (b.time - a.time);
}

// All tracks of a clip with echo and room.
class Mix
{
public:
	Mix(const Scores& scores, const Clip& clip, const Version& version) : m_Scores(scores), m_Clip(clip)
	{
		std::vector<std::pair<const Track*, Line>> lines;
		for (const Track& track : clip.tracks)
		{
			if (version.isCalm && track.isExtra) continue;
			lines.emplace_back(&track, ReadNotes(clip, track));
			length = std::max(length, size_t(std::lround(lines.back().second.seconds * Rate)));
		}
		const size_t count = length + size_t(Tail * Rate);
		sound = Stereo(count);
		m_ToEcho.resize(count);
		m_ToRoom.resize(count);
		for (const auto& [track, line] : lines) Play(*track, line);
		AddRooms();
	}

	Stereo sound;
	size_t length = 0; // without the tail

private:
	void Play(const Track& track, const Line& line)
	{
		const Instrument& instrument = m_Scores.instruments.at(track.instrument);
		const Words words = instrument.words.With(track.words);
		size_t pitches = 0;
		for (const Note& note : line.notes) pitches += note.pitches.size();
		const double wide = pitches > 1 ? words.Number("wide", 0) : 0, pan = words.Number("pan", 0);
		const bool isNoisy = std::any_of(instrument.layers.begin(), instrument.layers.end(),
			[](const Layer& layer) { return layer.wave == Layer::Wave::Noise; });

		Stereo played(sound.Count());
		std::map<NoteToPlay, Samples> kept; // most notes come again
		int count = 0;
		for (const Note& note : line.notes)
		{
			for (double pitch : note.pitches)
			{
				++count;
				const NoteToPlay wanted{pitch, note.target, std::round(note.seconds * 1e4) / 1e4, words.Number("ring", 1), isNoisy ? count % 5 : 0};
				Samples& samples = kept[wanted];
				if (samples.empty()) samples = PlayNote(instrument, wanted);
				AddNote(samples, note, pan + (count % 2 ? -wide : wide), played);
			}
		}
		AddTrack(played, line, words);
	}

	static void AddNote(const Samples& samples, const Note& note, double side, Stereo& played)
	{
		const size_t begin = size_t(note.begin * Rate), count = std::min(samples.size(), played.Count() - begin);
		const double angle = (side + 1) * std::numbers::pi / 4, gain = Gain(note.decibels);
		const float left = float(std::cos(angle) * gain), right = float(std::sin(angle) * gain);
		for (size_t i = 0; i < count; ++i)
		{
			played.left[begin + i] += samples[i] * left;
			played.right[begin + i] += samples[i] * right;
		}
	}

	void AddTrack(const Stereo& played, const Line& line, const Words& words)
	{
		const double level = words.Number("db", 0);
		const float echo = float(Gain(words.Number("echo", -99))) / 2, room = float(Gain(words.Number("room", -99))) / 2;
		const bool isEven = line.volume.size() == 1;
		float gain = float(Gain(level));
		size_t next = 1;
		for (size_t i = 0; i < played.Count(); ++i)
		{
			if (!isEven) gain = float(Gain(level + VolumeAt(line.volume, next, double(i) / Rate)));
			const float left = played.left[i] * gain, right = played.right[i] * gain;
			sound.left[i] += left;
			sound.right[i] += right;
			m_ToEcho[i] += (left + right) * echo;
			m_ToRoom[i] += (left + right) * room;
		}
	}

	void AddRooms()
	{
		if (!m_Clip.IsTune()) return sound.Add(Room(m_ToRoom, 0.3)); // effects stay short: no echo, a small room
		sound.Add(Echo(m_ToEcho, 45 / m_Clip.words.Number("tempo", 120)));
		for (size_t i = 0; i < m_ToRoom.size(); ++i) m_ToRoom[i] += m_ToEcho[i] / 3;
		sound.Add(Room(m_ToRoom, 0.9));
	}

	const Scores& m_Scores;
	const Clip& m_Clip;
	Samples m_ToEcho, m_ToRoom;
};

// What is heard on a phone, in dB: without the bass, of a loop the whole, else the loudest fifth of a second.
double Loudness(const Stereo& sound, bool isLoop)
{
	const double keep = std::exp(-2 * std::numbers::pi * 250 / Rate);
	constexpr size_t window = Rate / 5;
	double low = 0, sum = 0, energy = 0, within = 0, loudest = 0;
	std::vector<double> heard(sound.Count());
	for (size_t i = 0; i < heard.size(); ++i)
	{
		const double value = (sound.left[i] + sound.right[i]) / 2;
		low = value + (low - value) * keep;
		heard[i] = value - low;
		sum += heard[i];
		energy += heard[i] * heard[i];
		within += heard[i] * heard[i] - (i >= window ? heard[i - window] * heard[i - window] : 0);
		loudest = std::max(loudest, within);
	}
	const double count = double(heard.size());
	return Decibels(std::sqrt(isLoop ? energy / count - sum * sum / count / count : loudest / window));
}

// Leaves the lower half alone and bends what is above it, so that nothing passes the ceiling.
float BentUnder(double sample, double ceiling)
{
	const double half = Gain(ceiling) / 2, size = std::abs(sample);
	return float(size <= half ? sample : std::copysign(half + half * std::tanh((size - half) / half), sample));
}

// What still rings after the end sounds over the beginning.
void Fold(Stereo& sound, size_t length)
{
	for (size_t i = length; i < sound.Count(); ++i)
	{
		sound.left[i % length] += sound.left[i];
		sound.right[i % length] += sound.right[i];
	}
	sound.Resize(length);
}

// Where nothing is heard any more.
size_t AudibleEnd(const Stereo& sound)
{
	const auto size = [&](size_t i) { return std::max(std::abs(sound.left[i]), std::abs(sound.right[i])); };
	float peak = 0;
	for (size_t i = 0; i < sound.Count(); ++i) peak = std::max(peak, size(i));
	size_t end = sound.Count();
	while (end > 1 && size(end - 1) <= peak * 0.01f) --end;
	return end;
}

// How much is left of a sample that lies so far before the end.
float FadeAt(size_t left) { return std::min(float(left) / FadeOut, 1.f); }

}

std::vector<Version> VersionsOf(const Clip& clip)
{
	std::vector<Version> versions;
	const size_t copies = clip.words.Texts("copies").size();
	for (size_t i = 0; i < copies; ++i) versions.push_back({clip.name + "_" + std::to_string(i + 1), clip.words.Number("copies", 0, i)});
	if (!copies) versions.push_back({clip.name});
	if (std::any_of(clip.tracks.begin(), clip.tracks.end(), [](const Track& track) { return track.isExtra; }))
		versions.push_back({clip.name + "_calm", 0, true});
	return versions;
}

Stereo Render(const Scores& scores, const Clip& clip, const Version& version)
{
	Clip moved = clip;
	moved.words.Set("up", version.up);
	Mix mix(scores, moved, version);
	Stereo sound = std::move(mix.sound);
	if (clip.IsLoop()) Fold(sound, mix.length);
	else
	{
		sound.Resize(clip.loop.empty() ? AudibleEnd(sound) : mix.length);
		for (size_t i = 0, count = sound.Count(); i < count; ++i)
			sound.left[i] *= FadeAt(count - i), sound.right[i] *= FadeAt(count - i);
	}

	const double loudness = Loudness(sound, clip.IsLoop());
	if (!(loudness > -100)) throw ScoreError(clip.place, "nothing is heard of \"" + clip.name + "\"; perhaps an instrument has a 0 that should be more");
	const double gain = Gain(clip.words.Number("loud", 0) + (version.isCalm ? CalmGain : 0) - loudness);
	const double ceiling = clip.IsTune() ? Ceiling - PackingLifts : Ceiling;
	for (Samples* side : {&sound.left, &sound.right})
		for (float& sample : *side) sample = BentUnder(sample * gain, ceiling);
	if (clip.loop.empty()) return sound;

	// The end crosses over to the end of the loop, whose beginning follows: so the seam is the loop's own.
	const Clip& loop = *scores.Find(clip.loop);
	const Stereo next = Render(scores, loop, VersionsOf(loop)[0]);
	for (size_t left = 1; left <= std::min({FadeOut, next.Count(), sound.Count()}); ++left)
	{
		sound.left[sound.Count() - left] += next.left[next.Count() - left] * (1 - FadeAt(left));
		sound.right[sound.Count() - left] += next.right[next.Count() - left] * (1 - FadeAt(left));
	}
	return sound;
}
