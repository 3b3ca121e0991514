#pragma once
#include <cstdint>
#include <filesystem>
#include <string>
#include <vector>

// Pixels with colours multiplied with their opacity, the top row first.
struct Pixels
{
	int width = 0;
	int height = 0;
	std::vector<uint32_t> data; // red is the lowest byte, opacity the highest

	Pixels() = default;
	Pixels(int width, int height) : width(width), height(height), data(size_t(width) * height) {}
	uint32_t& At(int x, int y) { return data[size_t(y) * width + x]; }
	uint32_t At(int x, int y) const { return data[size_t(y) * width + x]; }
	bool IsClear(int x, int y) const { return At(x, y) >> 24 == 0; }
	bool IsSolid(int x, int y) const { return At(x, y) >> 24 == 255; }
};

// Turns SVG texts into pixels; it sees only the project's own fonts. Several threads may use it.
class SvgRenderer
{
public:
	SvgRenderer(const std::filesystem::path& fonts, const std::filesystem::path& workFolder);
	Pixels Render(const std::string& svg, const std::string& nameForErrors) const;
};
