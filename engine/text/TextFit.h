#pragma once
#include "TextLayout.h"

namespace Engine
{

// The room that a text has. Sizes of letters are factors of its style's size.
struct TextBox
{
	glm::vec2 size{0};        // without a width the text is as large as it likes; without a height it may have any number of lines
	bool isMultiline = false; // or it stays on one line, whose line feeds become blanks
	float largest = 1;
	float smallest = 0.02f;
	float step = 0.05f;       // by which the letters get smaller until all lines have room
};

// How a text finds room in a box, whatever it says and in whatever language: it breaks lines, then the letters get smaller.
// Lines are about as long as each other, and Chinese ones end with a phrase where that costs little size.
struct TextFit
{
	std::string text; // with its line feeds
	float factor = 1; // of the style's size

	static TextFit Of(std::string_view text, const FontFile& font, const TextStyle& style, const TextBox& box);
};

}
