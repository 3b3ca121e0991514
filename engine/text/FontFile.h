#pragma once
#include "Glyph.h"
#include <cstdint>
#include <filesystem>
#include <unordered_map>

namespace Engine
{

// What the pages of letters hold. A letter is kept as a field: each pixel says how far it lies from the letter's edge, so
// that edges are sharp at any size and rims can be of any width. Alpha reaches Reach pixels far, for the rims; red has finer
// steps instead, or large letters would be jagged. 128 is the edge itself, more lies inside. Every second page lies on the
// layer of the one before it, in blue and green.
struct FontFile
{
	static constexpr int PageSize = 1024;
	static constexpr float LetterSize = 48; // pixels that the font's size has on the pages
	static constexpr float Reach = 12;
	static constexpr float FineSteps = 4;

	float ascent = 0;     // of a line, above the letters' feet
	float descent = 0;    // below them, also positive
	float lineHeight = 0; // from line to line
	std::unordered_map<char32_t, Glyph> glyphs; // 0: what stands for a letter that is missing
	std::unordered_map<uint64_t, float> kerning; // how much closer a pair of letters stands

	static uint64_t Pair(char32_t first, char32_t second) { return uint64_t(first) << 32 | second; }

	static FontFile Read(const std::filesystem::path& file); // throws when it is damaged
	void Write(const std::filesystem::path& file) const;     // appears complete or not at all
};

}
