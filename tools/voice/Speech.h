#pragma once
#include <filesystem>
#include <string>
#include <vector>

// What the synthesiser has spoken, with the place of each syllable. All times count samples.
struct Syllable
{
	int begin, vowel, end;
	int stress; // 2 is an accent; in Chinese the tone's number
	int word;   // where in the text it begins
};

struct Clause
{
	char16_t mark; // . ! ? or a comma
	std::vector<Syllable> syllables;
};

struct Speech
{
	std::vector<float> samples;
	int rate = 0;
	std::vector<Clause> clauses;
};

// The synthesiser, with a voice of our own: higher than a man's, and at one constant pitch, so that the chain behind it can
// sing without having to look for the pitch first. There can be one in a process.
class Speaker
{
public:
	static constexpr double Pitch = 241; // Hz

	explicit Speaker(const std::filesystem::path& folder); // for its data
	Speech Speak(const std::u16string& text, const std::string& voice, int wordsPerMinute);

private:
	int m_Rate = 0;
};
