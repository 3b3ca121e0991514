#pragma once
#include "Notes.h"
#include <cmath>

constexpr int Rate = 48000;

using Samples = std::vector<float>;

inline double Gain(double decibels) { return std::pow(10, decibels / 20); }

// What one instrument plays for one pitch, as mono samples.
struct NoteToPlay
{
	double pitch = 60;
	std::optional<double> target; // glides there
	double seconds = 0;
	double ring = 1;              // times the instrument's own decay
	int take = 0;                 // picks other noise
	auto operator<=>(const NoteToPlay&) const = default;
};

Samples PlayNote(const Instrument& instrument, const NoteToPlay& note);
