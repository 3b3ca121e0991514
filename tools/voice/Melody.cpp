/*
 * Works out the pitch of every sample of a line and which moment of the speech is heard there.
 * MelodyOf takes one of two ways: a song fits the first clause to a fixed tune and so moves the
 * speech to new times, while other moods keep its timing and give each syllable a step of a
 * five-note scale or, in Chinese, its tone. Either way there are as many semitones as places, and
 * the two are read with the same index. Smooth stands apart: it is a plain low-pass, used for
 * pitch and for sound alike.
 */
#include "Melody.h"
#include <algorithm>
#include <array>
#include <cmath>

namespace
{

constexpr std::array<int, 5> Steps{0, 2, 4, 7, 9}; // G A B D E, in semitones above home
constexpr double Eighth = 60. / 116 / 2;

// How the motif ends, as fast as the brass plays it when the show's name appears. He sings the name to it.
struct Note { double beat; int pitch; }; // in eighths and semitones
const std::vector<Note> NameTune{{0, 9}, {0.75, 7}, {1.5, 5}};

std::pair<float, float> Tone(int number) // Chinese: where it begins and ends
{
	switch (number)
	{
	case 55: return {5, 5};
	case 35: return {0, 5};
	case 214: return {-3, -2};
	case 21: return {-3, -3};
	case 51: return {6, -1};
	default: return {0, 0};
	}
}

struct Phrase
{
	const std::vector<Syllable>& syllables;
	int target; // the step on which it ends
	bool isShout;
};

// Accents take two steps in turn, syllables before them are a little lower, and the last accent leads to the end.
float StepOf(const Phrase& phrase, size_t index)
{
	// With six syllables, accents on the second and fifth, and target 0, the steps are 0, 1, -1,
	// 0, 1, 0. That makes 0, 2, -3, 0, 2, 0 semitones, as a step below the scale becomes -3.
	std::vector<size_t> accents;
	for (size_t i = 0; i < phrase.syllables.size(); ++i) if (phrase.syllables[i].stress == 2) accents.push_back(i);
	// Without an accent the last syllable counts as one. This needs a phrase of at least one
	// syllable.
	if (accents.empty()) accents.push_back(phrase.syllables.size() - 1);
	const auto accent = std::find_if(accents.begin(), accents.end(), [&](size_t each) { return each >= index; });
	if (accent == accents.end()) return float(Steps[size_t(phrase.target)]);
	const bool isLast = accent + 1 == accents.end();
	// The highest step is 3, from a question's target or a shout's 2 + 1, so it stays inside
	// Steps.
	int step = isLast ? std::max(phrase.target, 1) + phrase.isShout : 1 + int(accent - accents.begin()) % 2;
	if (*accent > index) step -= 1 + int(*accent - index - 1) % 2;
	return step >= 0 ? float(Steps[size_t(step)]) : -3;
}

void Fill(std::vector<float>& line, int from, int to, float first, float last)
{
	// Dividing by one less than the length lets the last sample reach the last value exactly; the
	// max is for a range of one sample.
	for (int i = from; i < to; ++i) line[size_t(i)] = first + (last - first) * float(i - from) / float(std::max(to - from - 1, 1));
}

std::vector<float> Spoken(const Speech& speech, bool isTonal, Mood mood)
{
	std::vector<float> line(speech.samples.size());
	std::vector<int> words;
	for (const Clause& clause : speech.clauses)
		for (const Syllable& syllable : clause.syllables) if (words.empty() || words.back() != syllable.word) words.push_back(syllable.word);
	for (const auto& [mark, syllables] : speech.clauses)
	{
		const Phrase phrase{syllables, mark == u'?' ? 3 : mark == u'!' ? 2 : mark == u',' ? 1 : 0, mark == u'!'};
		for (size_t i = 0; i < syllables.size(); ++i)
		{
			const Syllable& syllable = syllables[i];
			const bool isLast = i + 1 == syllables.size();
			std::pair<float, float> tone;
			if (isTonal) // a clause sinks a little, questions don't
			{
				// A statement's drift goes from 1 down to -1, while a question stays at 2.5.
				const float sink = phrase.target < 3 ? 2 * float(i) / float(std::max<size_t>(syllables.size() - 1, 1)) : 0, drift = float(phrase.target) / 2 + 1 - sink;
				tone = Tone(syllable.stress);
				tone.first += drift, tone.second += drift;
			}
			else
			{
				tone.first = StepOf(phrase, i);
				tone.second = isLast ? float(Steps[size_t(phrase.target)]) : tone.first;
			}
			if (mood == Mood::Crazy)
			{
				const size_t word = size_t(std::find(words.begin(), words.end(), syllable.word) - words.begin());
				const float jump = std::array<float, 5>{0, 4, -3, 2, -4}[word % 5] / (isTonal ? 2 : 1); // tones must stay clear
				tone.first += jump, tone.second += jump;
			}
			if (mood == Mood::Tired && isLast) tone.second -= 4;
			Fill(line, syllable.begin, syllable.vowel, tone.first, tone.first);
			Fill(line, syllable.vowel, syllable.end, tone.first, tone.second);
			// The tone is held to the very end and the next syllable writes over it. So syllables
			// must come in order, and a pause keeps the pitch before it.
			Fill(line, syllable.end, int(line.size()), tone.second, tone.second);
		}
	}
	if (mood == Mood::Surprised) // a hiccup on the first syllable
	{
		const size_t begin = size_t(speech.clauses[0].syllables[0].vowel);
		// The jump of 7 semitones shrinks to a hundredth in 0.35 seconds; halfway there 0.7 are
		// left.
		for (size_t i = begin; i < line.size(); ++i) line[i] += 7 * std::pow(0.01f, float(i - begin) / float(speech.rate) / 0.35f);
	}
	return line;
}

Melody Sung(const Speech& speech)
{
	struct Point { double time; int place, pitch; };
	std::vector<Point> points;
	const auto& syllables = speech.clauses[0].syllables;
	std::vector<Note> tune = NameTune;
	// Four syllables fall on beats 0, 0.5, 0.75 and 1.5, and a fifth on 2 with the last pitch.
	// With fewer than three the tune loses its end.
	if (syllables.size() > tune.size()) tune.insert(tune.begin() + 1, {0.5, tune[0].pitch}); // two share a note
	while (syllables.size() > tune.size()) tune.push_back({tune.back().beat + 0.5, tune.back().pitch});
	tune.resize(syllables.size());
	for (size_t i = 0; i < tune.size(); ++i)
	{
		const auto& [begin, vowel, end, stress, word] = syllables[i];
		const auto seconds = [&](int samples) { return double(samples) / speech.rate; };
		// The vowel falls on the beat and its consonant comes before it, for which the first note
		// has 0.15 seconds. Beat 0.75 is at 0.15 + 0.194 = 0.344 seconds.
		const double when = 0.15 + tune[i].beat * Eighth;
		const double following = i + 1 < tune.size() ? 0.15 + tune[i + 1].beat * Eighth - seconds(syllables[i + 1].vowel - syllables[i + 1].begin) : when + 1.5 * Eighth;
		points.push_back({when - seconds(vowel - begin), begin, tune[i].pitch});
		points.push_back({when, vowel, tune[i].pitch});
		// The vowel is stretched or squeezed to end 10 ms before the next consonant, but it gets
		// at least 50 ms.
		points.push_back({std::max(following - 0.01, when + 0.05), end, tune[i].pitch});
	}

	Melody melody;
	size_t next = 0;
	for (int i = 0; i < int((points.back().time + 0.1) * speech.rate); ++i)
	{
		const double time = double(i) / speech.rate;
		while (next < points.size() && points[next].time <= time) ++next;
		// The pitch changes where a syllable's consonant begins. Behind the last point the place
		// stands still, which holds the sound for 0.1 seconds more.
		melody.semitones.push_back(float(points[next ? next - 1 : 0].pitch));
		if (next == 0) melody.places.push_back(0);
		else if (next == points.size()) melody.places.push_back(float(points.back().place));
		else
		{
			const Point &a = points[next - 1], &b = points[next];
			melody.places.push_back(float(a.place + (b.place - a.place) * (time - a.time) / std::max(b.time - a.time, 1e-9)));
		}
	}
	return melody;
}

}

std::vector<float> Smooth(std::vector<float> line, double seconds, int rate)
{
	const double keep = std::exp(-1 / seconds / rate);
	// Starting from the first value avoids a glide up from zero.
	double value = line.empty() ? 0 : line[0];
	for (float& each : line) each = float(value = each + (value - each) * keep);
	return line;
}

Melody MelodyOf(const Speech& speech, const Line& line)
{
	if (line.mood == Mood::Song) return Sung(speech);
	Melody melody{Spoken(speech, line.language == "zh", line.mood), {}};
	for (size_t i = 0; i < speech.samples.size(); ++i) melody.places.push_back(float(i));
	return melody;
}
