#pragma once
#include "Score.h"

struct Note
{
	double begin = 0, seconds = 0;
	std::vector<double> pitches;    // 60 is middle C
	std::optional<double> target;   // glides there
	double decibels = 0;
};

struct VolumePoint
{
	double time = 0, decibels = 0;
};

// A track as it is played.
struct Line
{
	std::vector<Note> notes;
	std::vector<VolumePoint> volume;
	double seconds = 0;
};

// Throws std::invalid_argument when a bar can't be read.
Line ReadNotes(const Clip& clip, const Track& track);
