#pragma once
#include "Speech.h"

enum class Mood { Calm, Happy, Surprised, Cheeky, Crazy, Tired, Song };

// A line as the host says it: every syllable is a note, accents climb, the end comes home. 24000 samples a second.
struct Line
{
	std::u16string text;
	std::string language; // "en", "zh"
	Mood mood = Mood::Happy;
};

constexpr int VoiceRate = 24000;
std::vector<float> Sing(Speaker& speaker, const Line& line);
