/*
 * Turns the written bars of a track into notes with times in seconds, pitches in semitones and
 * volumes in dB. BarReader cuts a bar into steps and checks their spelling; Player then counts the
 * steps, places each in time and works out its pitches from the key and, for digits and "*", from
 * the chords of the same bar. The Line grows bar by bar, and its seconds so far are where the next
 * bar begins. What can't be read throws std::invalid_argument.
 */
#include "Notes.h"
#include <algorithm>
#include <cmath>
#include <cstring>

namespace
{

// strchr finds the closing zero too, so the '\0' that Next() gives at the end of a bar is ruled
// out first.
bool IsIn(char letter, const char* letters) { return letter && std::strchr(letters, letter); }
// From 0 up to but without 12, for negative numbers too: -5 becomes 7.
double Wrapped(double semitones) { return semitones - 12 * std::floor(semitones / 12); }
int Octaves(const std::string& text) { return int(std::count(text.begin(), text.end(), '\'') - std::count(text.begin(), text.end(), ',')); }

double KeyOf(const Clip& clip)
{
	// Semitones from C by the shorter way: G goes 5 down, not 7 up.
	static const std::map<std::string, int> keys{{"C", 0}, {"D", 2}, {"E", 4}, {"F", 5}, {"G", -5}, {"A", -3}, {"B", -1}};
	const auto& names = clip.words.Texts("key");
	if (names.empty()) return 0;
	if (!keys.contains(names[0])) throw std::invalid_argument("there is no key " + names[0]);
	return keys.at(names[0]);
}

// One step of a bar: what is played, and how many steps it is held. "{-12>0}" takes no time.
struct Step
{
	std::string text;
	int holds = 0;
	int Length() const { return text[0] == '{' ? 0 : holds + !text.empty(); } // without a text it only holds
};

class BarReader
{
public:
	explicit BarReader(const std::string& bar) : m_Bar(bar) {}

	std::vector<Step> Read()
	{
		std::vector<Step> steps;
		while (m_At < m_Bar.size())
		{
			const size_t begin = m_At;
			ReadStep();
			Step step{m_Bar.substr(begin, m_At - begin)};
			// Dashes after a rest or a volume become a step without text, which lengthens the last
			// note: "C{-6}--" holds C for 3 steps in all.
			const bool canBeHeld = !IsIn(step.text[0], ".{");
			while (canBeHeld && Next() == '-') ++m_At, ++step.holds;
			steps.push_back(step);
		}
		return steps;
	}

private:
	char Next() const { return m_At < m_Bar.size() ? m_Bar[m_At] : '\0'; }
	[[noreturn]] void Fail() const { throw std::invalid_argument("cannot read bar \"" + m_Bar + "\" from \"" + m_Bar.substr(m_At) + "\" on"); }

	void ReadStep()
	{
		const char first = Next();
		if (first == '-') return; // only holds
		if (IsIn(first, ".xXo")) { ++m_At; return; }
		if (first == '{') return ReadVolume();
		if (first == '[')
		{
			++m_At;
			// Each round must read a pitch, so an empty bracket fails here, and so does one that
			// is never closed.
			do ReadPitchText(); while (Next() != ']');
			++m_At;
		}
		else if (isdigit(first) || first == '*')
		{
			++m_At;
			while (IsIn(Next(), "',")) ++m_At;
		}
		else
		{
			ReadPitchText();
			if (Next() == '/') ++m_At, ReadPitchText();
		}
		if (IsIn(Next(), "!?")) ++m_At;
	}

	void ReadVolume()
	{
		const size_t end = m_Bar.find('}', m_At);
		if (end == m_Bar.npos) Fail();
		m_At = end + 1;
	}

	void ReadPitchText()
	{
		if (IsIn(Next(), "^_")) ++m_At;
		if (!IsIn(Next(), "ABCDEFGabcdefg")) Fail();
		++m_At;
		while (IsIn(Next(), "',")) ++m_At;
	}

	const std::string& m_Bar;
	size_t m_At = 0;
};

// Turns the bars of one track into notes.
class Player
{
public:
	Player(const Clip& clip, const Track& track) : m_Clip(clip), m_Track(track)
	{
		m_Key = KeyOf(clip) + clip.words.Number("up", 0) + track.words.Number("up", 0);
		const auto& floor = track.words.Texts("floor");
		m_Floor = ReadPitch(floor.empty() ? "G," : floor[0]);
		m_Pair = clip.words.Number("swing", 8);
		m_Late = clip.words.Number("swing", 50, 1);
	}

	// Works once, as it gives m_Line away. Bars repeat until the chords are filled: 2 bars play 4
	// times under 8 bars of chords, but 3 would throw.
	Line Play()
	{
		const size_t own = m_Track.bars.size(), whole = m_Clip.chords.empty() ? own : m_Clip.chords.size();
		if (whole % own) throw std::invalid_argument(std::to_string(own) + " bars do not fill " + std::to_string(whole));
		// Gives every later change a level to start from; -1 lies before the 0.001 s that
		// ChangeVolume reaches back.
		m_Line.volume.push_back({-1, 0});
		for (m_Bar = 0; m_Bar < whole; ++m_Bar) PlayBar(m_Track.bars[m_Bar % own]);
		return std::move(m_Line);
	}

private:
	void PlayBar(const std::string& bar)
	{
		const std::vector<Step> steps = BarReader(bar).Read();
		m_Count = 0;
		// Counted before anything is played, as When() divides by it.
		for (const Step& step : steps) m_Count += step.Length();
		static const std::vector<int> even{1, 2, 3, 4, 6, 8, 12, 16, 24, 32};
		if (!m_Count || (m_Clip.IsTune() && std::find(even.begin(), even.end(), m_Count) == even.end()))
			throw std::invalid_argument("bar \"" + bar + "\" has " + std::to_string(m_Count) + " steps");
		// A tune's bar lasts 240 / tempo, 2 s at 120, however many steps it has. In other clips
		// the steps have a fixed length: 5 of 80 ms make 0.4 s.
		m_Length = m_Clip.IsTune() ? 240 / m_Clip.words.Number("tempo", 120) : m_Count * m_Clip.words.Number("step", 0) / 1000;

		int at = 0;
		for (const Step& step : steps)
		{
			PlayStep(step, at);
			at += step.Length();
		}
		m_Line.seconds += m_Length;
	}

	// Swing: the middle of each pair of notes comes late.
	double When(int step) const
	{
		const double part = double(step) / m_Count;
		// With m_Pair 8 a bar has 4 pairs. If m_Late is 60, step 1 of 8 moves from 0.125 to 0.15
		// of the bar, which is 60% of its pair; 50 moves nothing. The ends of pairs stay in place,
		// and bars whose steps divide by 3 aren't swung.
		const double pairs = m_Count % 3 ? part * m_Pair / 2 : 0, within = pairs - std::floor(pairs);
		return m_Line.seconds + m_Length * (part + std::min(within, 1 - within) * (m_Late / 50 - 1) * 2 / m_Pair);
	}

	void PlayStep(const Step& step, int at)
	{
		const double begin = When(at), end = When(at + step.Length());
		if (step.text[0] == '{') return ChangeVolume(step.text.substr(1, step.text.size() - 2), begin);
		if (step.text[0] == '.') return;
		if (step.text.empty())
		{
			if (m_Line.notes.empty()) throw std::invalid_argument("there is no note to hold");
			// The note may have begun in an earlier bar: its begin counts from the start of the
			// track.
			m_Line.notes.back().seconds = end - m_Line.notes.back().begin;
			return;
		}
		Note note{begin, end - begin, {}, {}, Accent(step)};
		ReadPitches(step.text, double(at) / m_Count, note);
		m_Line.notes.push_back(note);
	}

	// The last character decides first, so a short note with "!" gets 3 dB, not -2.
	double Accent(const Step& step) const
	{
		if (IsIn(step.text.back(), "!X")) return 3;
		if (IsIn(step.text.back(), "?o")) return -6;
		return m_Clip.IsTune() && !step.holds && !IsIn(step.text[0], "x*") ? -2 : 0; // short notes are played lighter
	}

	void ChangeVolume(const std::string& text, double begin)
	{
		const size_t arrow = text.find('>');
		const auto read = [](const std::string& part)
		{
			char* end = nullptr;
			const double value = std::strtod(part.c_str(), &end);
			if (part.empty() || *end) throw std::invalid_argument("\"" + part + "\" is no volume");
			return value;
		};
		// Repeats the old level 1 ms earlier, else the volume would slide all the way from the
		// point before.
		m_Line.volume.push_back({begin - 0.001, m_Line.volume.back().decibels});
		m_Line.volume.push_back({begin, read(text.substr(0, arrow))});
		// Stops 2 ms before the bar ends, so that a change at the start of the next, which reaches
		// back 1 ms, still comes later.
		if (arrow != text.npos) m_Line.volume.push_back({When(m_Count) - 0.002, read(text.substr(arrow + 1))});
	}

	void ReadPitches(const std::string& text, double position, Note& note) const
	{
		if (IsIn(text[0], "xXo")) note.pitches = {60};
		else if (isdigit(text[0]) || text[0] == '*') ReadChordNotes(text, position, note);
		else
		{
			for (size_t at = 0; at < text.size();)
			{
				const size_t begin = at;
				while (at < text.size() && !isalpha(text[at])) ++at;
				if (at == text.size()) break;
				++at;
				while (at < text.size() && IsIn(text[at], "',")) ++at;
				// Keeps the accidental but not the bracket or slash: "[^FA]" gives "^F" and "A".
				const size_t sign = text.find_first_not_of("[/", begin);
				note.pitches.push_back(ReadPitch(text.substr(sign, at - sign)) + m_Key);
			}
			if (text.find('/') == text.npos) return;
			note.target = note.pitches.back();
			note.pitches.resize(1);
		}
	}

	// 0: the chord's bass note, from the low E up. 1 2 3 ...: its notes, counted up from the floor. *: all of them.
	void ReadChordNotes(const std::string& text, double position, Note& note) const
	{
		if (m_Clip.chords.empty()) throw std::invalid_argument("\"" + text + "\" needs chords");
		const auto& chords = m_Clip.chords[m_Bar];
		// The position is below 1, so the index stays in range; the second of two chords begins at
		// 0.5.
		const Chord& chord = chords[size_t(position * double(chords.size()))];
		const int octaves = 12 * Octaves(text);
		if (text[0] == '0')
		{
			// The lowest such note from 40 up: a bass of 7 with m_Key 0 gives 43.
			note.pitches = {40 + Wrapped(chord.bass + m_Key - 40) + octaves};
			return;
		}
		std::vector<double> close;
		// With m_Floor 55 and m_Key 0, the notes 0, 4 and 7 become 60, 64 and 55, then sorted 55,
		// 60 and 64. "1" is 55, and "4" starts over an octave higher, at 67.
		for (int each : chord.notes) close.push_back(m_Floor + Wrapped(each + m_Key - m_Floor) + octaves);
		std::sort(close.begin(), close.end());
		const size_t index = size_t(text[0] - '1');
		if (text[0] == '*') note.pitches = close;
		else note.pitches = {close[index % close.size()] + 12. * double(index / close.size())};
	}

	const Clip& m_Clip;
	const Track& m_Track;
	Line m_Line;
	double m_Key = 0, m_Floor = 0, m_Pair = 8, m_Late = 50;
	double m_Length = 0; // of the bar that is played, in seconds
	int m_Count = 0;     // its steps
	size_t m_Bar = 0;
};

}

// Small letters lie an octave above capitals: "C" is 60, "c" 72, "G," 55 and "_B" 70.
int ReadPitch(const std::string& text)
{
	static const std::map<char, int> letters{{'C', 0}, {'D', 2}, {'E', 4}, {'F', 5}, {'G', 7}, {'A', 9}, {'B', 11}};
	const size_t at = text.find_first_not_of("^_");
	const auto letter = at == text.npos ? letters.end() : letters.find(char(toupper(text[at])));
	if (letter == letters.end()) throw std::invalid_argument("\"" + text + "\" is no note");
	const int sign = int(std::count(text.begin(), text.end(), '^') - std::count(text.begin(), text.end(), '_'));
	return 60 + letter->second + sign + 12 * ((islower(text[at]) ? 1 : 0) + Octaves(text));
}

Line ReadNotes(const Clip& clip, const Track& track) { return Player(clip, track).Play(); }
