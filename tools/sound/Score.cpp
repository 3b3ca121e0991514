/*
 * Turns the text of .score files into instruments and clips, in two passes. First a Reader takes
 * each file line by line: an unindented line begins an instrument, phrase or clip, and what
 * follows adds layers or tracks to it. Only when all files are read does Check look up loops and
 * instruments, since a clip may use an instrument from a file that is read later. The parsing
 * helpers throw std::invalid_argument without a place; Reader and Check turn it into a ScoreError
 * with file and line.
 */
#include "Score.h"
#include "Notes.h"
#include <algorithm>
#include <filesystem>
#include <fstream>
#include <set>
#include <sstream>

namespace
{

using Phrases = std::map<std::string, std::vector<std::string>>;

const std::set<std::string> KnownWords{
	"level", "env", "low", "band", "high", "q", "bend", "vib", "drive", "echo", "room", "wide", "ratio", "cents", "fade",
	"from", "db", "pan", "ring", "up", "floor", "tempo", "swing", "step", "key", "loop", "into", "loud", "copies", "climb", "apart", "as"};

std::string Trimmed(const std::string& text, const char* ends = " \t\r")
{
	const size_t first = text.find_first_not_of(ends);
	return first == text.npos ? "" : text.substr(first, text.find_last_not_of(ends) - first + 1);
}

std::vector<std::string> Split(const std::string& text, char separator)
{
	std::vector<std::string> parts;
	std::istringstream stream(text);
	for (std::string part; std::getline(stream, part, separator);) parts.push_back(part);
	return parts;
}

// The text before the separator; `text` keeps what follows it.
std::string TakeUntil(std::string& text, char separator)
{
	// Without a separator the whole text is taken and `text` ends up empty, so a missing word
	// reads as "".
	const size_t end = text.find(separator);
	const std::string taken = text.substr(0, end);
	text = end == text.npos ? "" : text.substr(end + 1);
	return taken;
}

int ReadCount(const std::string& text)
{
	if (text.empty()) return 1;
	// At most three digits keep std::stoi from overflowing, so a count lies between 1 and 999.
	if (text.size() > 3 || !std::all_of(text.begin(), text.end(), isdigit) || std::stoi(text) == 0)
		throw std::invalid_argument("\"" + text + "\" is no count");
	return std::stoi(text);
}

// "% 7" is the last bar seven times more, "%4" the last four bars again, "$hook" a phrase.
std::vector<std::string> ReadBars(const std::string& text, const Phrases& phrases)
{
	std::vector<std::string> bars;
	for (std::string bar : Split(Trimmed(Trimmed(text), "|"), '|'))
	{
		if (bar.starts_with('%'))
		{
			bar.erase(0, 1);
			// In "% 7" nothing stands before the blank, so the count is 1 and the 7 stays in `bar`
			// as the times. In "%4" the count is 4, and the empty rest means once.
			const size_t count = ReadCount(TakeUntil(bar, ' '));
			if (count > bars.size()) throw std::invalid_argument("there are not so many bars to repeat");
			// Copied first, because a vector may not insert a range of its own elements.
			const std::vector<std::string> again(bars.end() - long(count), bars.end());
			for (int times = ReadCount(bar); times > 0; --times) bars.insert(bars.end(), again.begin(), again.end());
		}
		else if (bar.starts_with('$'))
		{
			// Phrases are stored with their own repeats and phrases already written out, so one
			// lookup is enough, and a phrase can only use what stands above it.
			const auto phrase = phrases.find(bar.substr(1));
			if (phrase == phrases.end()) throw std::invalid_argument("there is no phrase \"" + bar.substr(1) + "\"");
			bars.insert(bars.end(), phrase->second.begin(), phrase->second.end());
		}
		else bars.push_back(bar);
	}
	if (bars.empty()) throw std::invalid_argument("there are no bars");
	return bars;
}

// Moves `at` past the letter and its sign, so that the caller reads on from there. The result may
// leave the octave: "Cb" gives -1 and "B#" 12.
int ReadRoot(const std::string& text, size_t& at)
{
	static const std::map<char, int> letters{{'C', 0}, {'D', 2}, {'E', 4}, {'F', 5}, {'G', 7}, {'A', 9}, {'B', 11}};
	const auto letter = at < text.size() ? letters.find(text[at]) : letters.end();
	if (letter == letters.end()) throw std::invalid_argument("\"" + text + "\" is no chord");
	++at;
	if (at < text.size() && text[at] == '#') return ++at, letter->second + 1;
	if (at < text.size() && text[at] == 'b') return ++at, letter->second - 1;
	return letter->second;
}

// "Am7/G": the notes of A minor 7 over G
Chord ReadChord(const std::string& text)
{
	static const std::map<std::string, std::vector<int>> kinds{
		{"", {0, 4, 7}}, {"m", {0, 3, 7}}, {"7", {0, 4, 7, 10}}, {"m7", {0, 3, 7, 10}}, {"maj7", {0, 4, 7, 11}},
		{"6", {0, 4, 7, 9}}, {"m6", {0, 3, 7, 9}}, {"add9", {0, 2, 4, 7}}, {"sus", {0, 5, 7}}, {"dim", {0, 3, 6}}};
	size_t at = 0;
	Chord chord;
	const int root = chord.bass = ReadRoot(text, at);
	const size_t slash = text.find('/', at);
	// In "Am7/G" the root ends at 1 and the slash is at 3, so the kind is "m7", the notes are 9,
	// 12, 16 and 19, and the bass becomes 7.
	const auto kind = kinds.find(text.substr(at, slash == text.npos ? slash : slash - at));
	if (kind == kinds.end()) throw std::invalid_argument("\"" + text + "\" is no chord");
	for (int step : kind->second) chord.notes.push_back(root + step);
	if (slash != text.npos) chord.bass = ReadRoot(text, at = slash + 1);
	return chord;
}

Layer ReadLayer(std::string text)
{
	static const std::map<std::string, Layer::Wave> waves{{"sine", Layer::Wave::Sine}, {"tri", Layer::Wave::Triangle},
		{"saw", Layer::Wave::Saw}, {"noise", Layer::Wave::Noise}};
	text = Trimmed(text);
	const std::string wave = TakeUntil(text, ' ');
	if (!waves.contains(wave)) throw std::invalid_argument("expected sine, tri, saw or noise, found \"" + wave + "\"");
	// The added "level" gives a bare number after the wave a word to belong to: "saw -6 low 800"
	// is read as "level -6 low 800".
	return {waves.at(wave), Words("level " + text)};
}

// Reads one file into the scores. An indented line goes on with what the last unindented one began.
class Reader
{
public:
	Reader(Scores& scores, const std::filesystem::path& file) : m_Scores(scores), m_Place{file.string(), 0}, m_Folder(file.stem().string() + "/") {}

	void Read()
	{
		std::ifstream stream(m_Place.file);
		for (std::string line; std::getline(stream, line);)
		{
			++m_Place.line;
			line = WithoutComment(line);
			if (line.empty()) continue;
			try { ReadLine(line); }
			catch (const std::invalid_argument& error) { throw ScoreError(m_Place, error.what()); }
		}
	}

private:
	static std::string WithoutComment(const std::string& line) // "# " starts one, F# does not
	{
		// The indentation is kept, since ReadLine tells by it whether something new begins. In "F#
		// A" the sign follows a letter, so the search goes on behind it.
		for (size_t at = line.find("# "); at != line.npos; at = line.find("# ", at + 1))
			if (at == 0 || isspace(line[at - 1])) return Trimmed(line.substr(0, at)).empty() ? "" : line.substr(0, at);
		return Trimmed(line).empty() ? "" : line;
	}

	void ReadLine(std::string line)
	{
		if (!isspace(line[0])) line = Begin(line);
		for (const std::string& part : Split(line, ';'))
		{
			if (Trimmed(part).empty()) continue;
			if (m_Instrument)
			{
				m_Instrument->layers.push_back(ReadLayer(part));
				m_Instrument->source += part + ";";
			}
			else if (m_Clip) ReadTrack(part);
			else throw std::invalid_argument("nothing was begun that this could belong to");
		}
	}

	// Answers what follows the colon.
	std::string Begin(std::string line)
	{
		// Each call shortens `line`, so the order matters. The bars of a phrase land in `head`,
		// just as the words of an instrument or clip do.
		const std::string kind = TakeUntil(line, ' '), ownName = TakeUntil(line, ' '), name = m_Folder + ownName;
		const std::string head = TakeUntil(line, ':');
		if (ownName.empty()) throw std::invalid_argument("a name is missing");
		if (m_Scores.instruments.contains(name) || m_Scores.Find(name))
			throw std::invalid_argument("\"" + ownName + "\" exists already");
		// Cleared before anything new begins, so that indented lines below a phrase throw instead
		// of joining the instrument or clip above it.
		m_Instrument = nullptr;
		m_Clip = nullptr;
		if (kind == "phrase") m_Phrases[ownName] = ReadBars(head, m_Phrases);
		else if (kind == "instrument")
		{
			m_Instrument = &m_Scores.instruments[name];
			m_Instrument->words = Words(head);
			m_Instrument->source = head + ":";
			if (!m_Instrument->words.Has("env")) throw std::invalid_argument("an instrument needs env");
		}
		else if (kind == "tune" || kind == "sound")
		{
			m_Clip = &m_Scores.clips.emplace_back(Clip{name, Words(head), {}, {}, {}, head + ":", m_Place});
			const Words& words = m_Clip->words;
			if (const auto& loops = words.Texts("into"); !loops.empty()) m_Clip->loop = m_Folder + loops.front();
			// Exactly one of step and tempo must be there. The missing one counts as 0, so the sum
			// is the given number, and the negated test turns away NaN too.
			if (words.Texts("loud").empty() || words.Has("step") == words.Has("tempo") || !(words.Number("step", 0) + words.Number("tempo", 0) > 0))
				throw std::invalid_argument("a clip needs loud, and tempo or step, each with its number");
		}
		else throw std::invalid_argument("expected instrument, phrase, tune or sound, found \"" + kind + "\"");
		return line;
	}

	void ReadTrack(std::string text)
	{
		std::string head = Trimmed(TakeUntil(text, '|'));
		const std::string given = head;
		std::string name = TakeUntil(head, ' ');
		const std::vector<std::string> bars = ReadBars(text, m_Phrases);
		m_Clip->source += "\n" + given;
		// Repeats and phrases go into the source written out, so a changed phrase also changes the
		// source of the clips that use it.
		for (const std::string& bar : bars) m_Clip->source += "|" + bar;
		if (name == "chords")
		{
			for (const std::string& bar : bars)
			{
				std::vector<Chord>& chords = m_Clip->chords.emplace_back();
				for (const std::string& chord : Split(bar, ' ')) if (!chord.empty()) chords.push_back(ReadChord(chord));
				if (chords.empty()) throw std::invalid_argument("a bar has no chord");
			}
			return;
		}
		const bool isExtra = name.starts_with('+');
		if (isExtra) name.erase(0, 1);
		m_Clip->tracks.push_back({name, isExtra, Words(head), bars, m_Place});
	}

	Scores& m_Scores;
	Place m_Place;
	const std::string m_Folder; // before the names of all clips and instruments
	Phrases m_Phrases; // they hold within their file
	// At most one of these two is set. m_Clip points into a vector, so it holds only until the
	// next clip is added, and Begin replaces it in that same step.
	Instrument* m_Instrument = nullptr;
	Clip* m_Clip = nullptr;
};

// A track takes the instrument of its own file before that of the band.
void Check(const Scores& scores, Clip& clip)
{
	if (clip.tracks.empty()) throw ScoreError(clip.place, "\"" + clip.name + "\" has no tracks");
	if (const Clip* loop = scores.Find(clip.loop); !clip.loop.empty() && (!loop || !loop->IsLoop()))
		throw ScoreError(clip.place, "there is no loop \"" + clip.words.Texts("into").front() + "\" to go into");
	for (Track& track : clip.tracks)
	{
		// For the clip "gem/theme" and the instrument "bass" this tries "gem/bass", then
		// "instruments/bass". The track then keeps the full name, which is a key of
		// scores.instruments.
		const std::string own = clip.name.substr(0, clip.name.find('/') + 1) + track.instrument, shared = "instruments/" + track.instrument;
		if (!scores.instruments.contains(own) && !scores.instruments.contains(shared))
			throw ScoreError(track.place, "there is no instrument \"" + track.instrument + "\"");
		track.instrument = scores.instruments.contains(own) ? own : shared;
		try { ReadNotes(clip, track); }
		catch (const std::invalid_argument& error) { throw ScoreError(track.place, error.what()); }
	}
}

}

Words::Words(const std::string& text)
{
	std::istringstream stream(text);
	std::vector<std::string>* values = nullptr;
	std::string previous;
	for (std::string token; stream >> token; previous = token)
	{
		const bool isWord = std::all_of(token.begin(), token.end(), [](char c) { return c >= 'a' && c <= 'z'; });
		// In "key F loop", key gets the value F and loop gets none. After "into" even lowercase
		// letters are a value, since the name of a clip can look like a word.
		if (isWord && previous != "into")
		{
			if (!KnownWords.contains(token)) throw std::invalid_argument("unknown word \"" + token + "\"");
			values = &m_Values[token];
			values->clear();
		}
		else if (!values) throw std::invalid_argument("\"" + token + "\" belongs to no word");
		else values->push_back(token);
	}
	static const std::set<std::string> texts{"key", "floor", "into", "as"};
	// Called only for what it throws, so that a wrong number shows while its line is being read
	// and not when it is used.
	for (const auto& [word, list] : m_Values)
		if (!texts.contains(word)) for (size_t i = 0; i < list.size(); ++i) Number(word, 0, i);
}

double Words::Number(const std::string& word, double fallback, size_t index) const
{
	const auto found = m_Values.find(word);
	if (found == m_Values.end() || index >= found->second.size()) return fallback;
	const std::string& text = found->second[index];
	size_t read = 0;
	double number = 0;
	try { number = std::stod(text, &read); }
	catch (const std::exception&) {}
	// A failed std::stod leaves `read` at 0, and no stored value is empty, so this one test
	// catches "x1" as well as "12x", where 2 of 3 characters are read.
	if (read != text.size()) throw std::invalid_argument("\"" + text + "\" after " + word + " is no number");
	return number;
}

const std::vector<std::string>& Words::Texts(const std::string& word) const
{
	static const std::vector<std::string> none;
	const auto found = m_Values.find(word);
	return found == m_Values.end() ? none : found->second;
}

void Words::Set(const std::string& word, double value) { m_Values[word] = {std::to_string(value)}; }

Words Words::With(const Words& stronger) const
{
	Words both = stronger;
	// insert skips words that are there already, so a stronger word wins with its whole list: "env
	// 5" over "env 2 300" leaves just the 5.
	both.m_Values.insert(m_Values.begin(), m_Values.end());
	return both;
}

const Clip* Scores::Find(const std::string& name) const
{
	const auto found = std::find_if(clips.begin(), clips.end(), [&](const Clip& clip) { return clip.name == name; });
	return found == clips.end() ? nullptr : &*found;
}

Scores ReadScores(const std::string& folder)
{
	std::vector<std::string> files;
	for (const auto& entry : std::filesystem::directory_iterator(folder))
		if (entry.path().extension() == ".score") files.push_back(entry.path());
	// A directory is listed in no fixed order; sorting gives the clips the same order on each run.
	std::sort(files.begin(), files.end());
	Scores scores;
	for (const std::string& file : files) Reader(scores, file).Read();
	for (Clip& clip : scores.clips) Check(scores, clip);
	return scores;
}
