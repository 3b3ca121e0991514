#pragma once
#include <cstdint>
#include <filesystem>
#include <span>
#include <vector>

namespace Engine
{

// A picture as the app wants it on disk: it goes to the screen's memory as it lies there. Sprites and letters are packed
// onto pages that are 1024 pixels wide (2048 for the largest scale) and at most as high: in memory they stand above each
// other on square layers, so that all of them can be drawn in one go.
//
// The file: "PAGE", then version, width, height, number of layers, number of runs and two unused numbers, each of 32 bits;
// then the pixels of layer after layer, four bytes each, colours multiplied with their opacity, the top row first. They are
// stored as runs (PixelRuns.h), and these packed by Zstandard where that takes more than half of them away.
struct PageFile
{
	int width = 0;
	int height = 0;
	int layers = 1;
	std::vector<uint8_t> pixels;
	bool isSeenToItsEdges = false; // a picture of its own: beside others in memory it would take on a little of their colour

	PageFile() = default;
	PageFile(int width, int height, int layers = 1)
		: width(width), height(height), layers(layers), pixels(LayerSize() * layers) {}

	size_t LayerSize() const { return size_t(width) * height * 4; }
	uint8_t* Layer(int number) { return pixels.data() + LayerSize() * number; }
	const uint8_t* Layer(int number) const { return pixels.data() + LayerSize() * number; }

	std::span<uint32_t> AsNumbers() { return {reinterpret_cast<uint32_t*>(pixels.data()), pixels.size() / 4}; } // one a pixel

	static PageFile Read(const std::filesystem::path& file); // throws when the file isn't what its head says
	void Write(const std::filesystem::path& file) const;     // appears complete or not at all
};

struct Picture;
PageFile PageOf(Picture picture); // of a picture of its own; threads that read one do this, too

}
