#pragma once
#include "Singer.h"

constexpr double Home = 196; // Hz: the melody's home, G below middle C

// For every sample of what is heard: how many semitones above home, and which moment of the speech sounds there.
struct Melody
{
	std::vector<float> semitones;
	std::vector<float> places;
};

Melody MelodyOf(const Speech& speech, const Line& line);
std::vector<float> Smooth(std::vector<float> line, double seconds, int rate); // each value is reached with this time constant
