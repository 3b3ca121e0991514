#pragma once
#include <cstdint>
#include <filesystem>
#include <glm/glm.hpp>
#include <span>
#include <string>
#include <vector>

namespace Engine
{

// Pixels in memory: four bytes each (red, green, blue, opacity; not multiplied), the top row first.
struct Picture
{
	static constexpr int LargestSide = 8192; // a file that claims more is refused before anything is unpacked

	int width = 0;
	int height = 0;
	std::vector<uint8_t> pixels;

	Picture() = default;
	Picture(int width, int height) : width(width), height(height), pixels(size_t(width) * height * 4) {}

	// PNG and JPEG. Broken ones throw, and say what is wrong.
	static Picture Read(const std::filesystem::path& file);
	static Picture Decode(std::span<const uint8_t> bytes);

	void Write(const std::filesystem::path& file) const; // as PNG
	std::vector<uint8_t> Encode() const;

	glm::u8vec4 At(int x, int y) const; // counted from the upper left corner
	void Set(int x, int y, glm::u8vec4 color);

	// Drawing wants colours multiplied with their opacity; people and files don't.
	void Multiply();
	void Unmultiply();
};

}
