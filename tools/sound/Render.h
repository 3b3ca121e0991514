#pragma once
#include "Synthesiser.h"

struct Stereo
{
	Samples left, right;
	explicit Stereo(size_t count = 0) : left(count), right(count) {}
	size_t Count() const { return left.size(); }
	void Resize(size_t count) { left.resize(count); right.resize(count); }
	void Add(const Stereo& other)
	{
		for (size_t i = 0; i < Count(); ++i) left[i] += other.left[i], right[i] += other.right[i];
	}
};

// One sound file: a clip, moved by so many semitones, or without its extra tracks.
struct Version
{
	std::string name;
	double up = 0;
	bool isCalm = false;
};

std::vector<Version> VersionsOf(const Clip& clip);

// The finished sound: looped or led into a loop, at its loudness.
Stereo Render(const Scores& scores, const Clip& clip, const Version& version);
