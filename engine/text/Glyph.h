#pragma once
#include <cstdint>

namespace Engine
{

// Lengths of letters are parts of the font's size, so that they serve any size.
struct Glyph
{
	float advance = 0;          // from this letter to the next
	float left = 0, bottom = 0; // of its picture, from where the letter stands on its line
	float width = 0, height = 0; // nothing for blanks
	uint16_t x = 0, y = 0;      // of its picture on the page, from the upper left corner, in pixels
	uint16_t pixelWidth = 0, pixelHeight = 0;
	uint16_t page = 0;
};

}
