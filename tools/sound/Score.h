#pragma once
#include <array>
#include <map>
#include <optional>
#include <stdexcept>
#include <string>
#include <vector>

// What the *.score files say: instruments and clips. docs/sound.md explains the notation.

// The words that describe an instrument, a track or a clip, each with its values: "env 2 300 0 80 key F loop".
class Words
{
public:
	Words() = default;
	explicit Words(const std::string& text);

	bool Has(const std::string& word) const { return m_Values.contains(word); }
	double Number(const std::string& word, double fallback, size_t index = 0) const;
	const std::vector<std::string>& Texts(const std::string& word) const; // empty when it isn't there
	void Set(const std::string& word, double value);
	Words With(const Words& stronger) const;

private:
	std::map<std::string, std::vector<std::string>> m_Values;
};

struct Layer
{
	enum class Wave { Sine, Triangle, Saw, Noise } wave;
	Words words;
};

struct Instrument
{
	Words words;
	std::vector<Layer> layers;
	std::string source; // its text: when that changes, the clips that use it are rendered anew
};

struct Chord
{
	std::vector<int> notes; // semitones from C
	int bass = 0;
};

struct Place
{
	std::string file;
	int line = 0;
};

struct Track
{
	std::string instrument;
	bool isExtra = false; // left out of the calm version
	Words words;
	std::vector<std::string> bars;
	Place place;
};

struct Clip
{
	std::string name; // "dozevorez/gem": that of its file, and its own
	Words words;
	std::vector<std::vector<Chord>> chords; // of each bar
	std::vector<Track> tracks;
	std::string loop; // that it leads into, or nothing
	std::string source;
	Place place;

	bool IsTune() const { return words.Has("tempo"); }
	bool IsLoop() const { return words.Has("loop"); }
};

struct Scores
{
	std::map<std::string, Instrument> instruments; // by the name of their file and their own, as clips
	std::vector<Clip> clips;

	const Clip* Find(const std::string& name) const;
};

struct ScoreError : std::runtime_error
{
	ScoreError(const Place& place, const std::string& what)
		: std::runtime_error(place.file + ":" + std::to_string(place.line) + ": " + what) {}
};

// Reads all *.score files of a folder and tries every track, so that a mistake shows before anything is rendered.
Scores ReadScores(const std::string& folder);

int ReadPitch(const std::string& text); // as in ABC notation; middle C is 60
