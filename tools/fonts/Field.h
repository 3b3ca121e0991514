#pragma once
#include <cstdint>
#include <vector>

// Grey pixels, 255 inside a shape, top row first.
struct GreyPicture
{
	int width = 0;
	int height = 0;
	std::vector<uint8_t> pixels;
};

// How far each place lies inside the shape (outside: below zero), in pixels of the answer. That is `finer` times smaller than
// the picture; where the edge runs between the picture's pixels is taken from their grey.
struct Field
{
	int width = 0;
	int height = 0;
	std::vector<float> distances;
};

Field FieldOf(const GreyPicture& picture, int finer);
