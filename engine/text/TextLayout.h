#pragma once
#include "Glyph.h"
#include <engine/core/Geometry.h>
#include <engine/drawing/Color.h>
#include <string>
#include <string_view>
#include <vector>

namespace Engine
{

struct FontFile;

// Which point of the text stands at its object's place.
enum class TextAnchor
{
	UpperLeft, UpperCenter, UpperRight, MiddleLeft, MiddleCenter, MiddleRight, LowerLeft, LowerCenter, LowerRight
};

enum class TextAlignment { Left, Center, Right }; // of the lines to each other

struct TextStyle
{
	float size = 50;       // from line to line it is a little more
	float lineSpacing = 1; // a factor
	TextAnchor anchor = TextAnchor::UpperLeft;
	TextAlignment alignment = TextAlignment::Left;
	bool isRich = true;    // knows tags
	Color color;

	bool operator==(const TextStyle&) const = default;
};

struct PlacedGlyph
{
	const Glyph* glyph;
	glm::vec2 place; // where it stands on its line
	float size;
	Color color;
	bool isBold;
	bool isItalic;
};

// Where each letter of a text goes. Lines break only where the text says so. In a rich text these tags work, one inside
// the other, and whatever else looks like a tag is written as it is:
//
//     <b>bold</b>  <i>italic</i>  <size=30>smaller</size>  <color=#F9B700>amber</color>, also with opacity: #F9B70080
//     <link=terms>what can be tapped</link>, which looks like all else
struct TextLayout
{
	struct Link // one for each line that it stands on
	{
		std::string id;
		Rectangle place; // as high as the line
	};

	struct Line // its first byte in the text, and the one behind its last
	{
		size_t begin, end;
	};

	std::vector<PlacedGlyph> glyphs; // those that can be seen
	Rectangle bounds;                // as wide as the letters' advances, as high as the lines; of an empty text nothing
	std::vector<char32_t> missing;   // characters that the font lacks
	std::vector<Link> links;

	static TextLayout Of(std::string_view text, const FontFile& font, const TextStyle& style);

	// The text with line feeds where its lines would else be wider than that. They break at blanks and behind Chinese commas
	// and full stops; else between any two Chinese characters or, if the text has any, only at its zero-width spaces. Marks
	// stay with their word; one that is too long stays whole. Chinese phrases can stay whole, too.
	static std::string Wrap(std::string_view text, const FontFile& font, const TextStyle& style, float width, bool keepsPhrases = false);

	// The same lines by their places in the text. What stands in a gap between two belongs to none.
	static std::vector<Line> Lines(std::string_view text, const FontFile& font, const TextStyle& style, float width, bool keepsPhrases = false);
};

}
