/*
 * Lays out text by moving a pen from letter to letter, with a stack of looks that tags open and
 * close. Write places glyphs and links line by line and shifts them at the end, since alignment
 * and anchor need the widest line. Lines moves the same pen only to measure, and returns ranges of
 * the text that Wrap joins with line feeds. A Writer's state isn't reset, so each call makes its
 * own.
 */
#include "TextLayout.h"
#include "FontFile.h"
#include <algorithm>
#include <charconv>
#include <engine/files/Unicode.h>
#include <optional>

namespace Engine
{

namespace
{

constexpr char32_t ZeroWidthSpace = 0x200B;
constexpr std::u32string_view OpeningMarks = U"([{«‹‘“¡¿〈《「『【（", ClosingMarks = U"!%),.:;?]}»›’”…、。〉》」』】！％），－．：；？］｝＞⋯";

bool IsBlank(char32_t character) { return character == ' ' || character == ZeroWidthSpace; }
bool IsWide(char32_t character) { return character >= 0x2E80 && character < 0xFFF0; } // Chinese and Japanese, with their marks
// Forbids a line's end behind an opening mark and before a closing one.
bool HoldTogether(char32_t before, char32_t after) { return OpeningMarks.find(before) != OpeningMarks.npos || ClosingMarks.find(after) != ClosingMarks.npos; }

struct Look
{
	float size;
	Color color;
	bool isBold = false;
	bool isItalic = false;
	std::string_view link;
};

std::optional<uint32_t> ReadNumber(std::string_view text)
{
	uint32_t value = 0;
	const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
	// The whole text must be the number: "12px" gives nothing.
	if (text.empty() || error != std::errc() || end != text.data() + text.size()) return {};
	return value;
}

class Writer
{
public:
	// The style's own look lies at the bottom and is never popped, so m_Looks.back() is there at
	// any time.
	Writer(const FontFile& font, const TextStyle& style) : m_Font(font), m_Style(style), m_Looks{{style.size, style.color}} {}

	TextLayout Write(std::string_view text)
	{
		m_LineSize = m_Style.size;
		while (!text.empty())
		{
			// A tag that isn't understood is left in place, and its < is written like any letter.
			if (m_Style.isRich && text.front() == '<' && TakeTag(text)) continue;
			const char32_t character = TakeCharacter(text);
			if (character == '\n') EndLine();
			else if (character != '\r') Put(character);
		}
		// The last line has no line feed to end it; even an empty text gets one line here.
		EndLine();
		MoveToAnchor();
		return std::move(m_Layout);
	}

	// Fills each line as far as it goes and breaks at the last gap before the letter that is too
	// much. The pen runs on over such a break: with a width of 100, a blank ending at 95 and a
	// letter reaching 101, the line ends before the blank, and the next counts from 95.
	std::vector<TextLayout::Line> Lines(const std::string_view text, float width, bool keepsPhrases)
	{
		struct Gap // where the line may end; what stands in it goes then
		{
			// Bytes in the text, with tags counted, so that the ranges can be cut out of it
			// directly.
			size_t begin = std::string_view::npos, end = 0;
			float x = 0; // where the next line begins
			bool IsThere() const { return begin != std::string_view::npos; }
		};
		// A text with zero-width spaces says itself where its wide letters may be divided, so they
		// aren't divided freely elsewhere.
		const bool hasMarks = text.find("\u200B") != text.npos;
		std::vector<TextLayout::Line> lines{{0, text.size()}};
		const auto endLine = [&](size_t end, size_t nextBegin)
		{
			lines.back().end = end;
			lines.push_back({nextBegin, text.size()});
		};
		Gap gap;
		float lineBegin = 0;
		char32_t before = 0;
		for (std::string_view rest = text; !rest.empty();)
		{
			if (m_Style.isRich && rest.front() == '<' && TakeTag(rest)) continue;
			const size_t at = text.size() - rest.size();
			const char32_t character = TakeCharacter(rest);
			const size_t after = text.size() - rest.size();
			if (character == '\n')
			{
				EndLine();
				endLine(at, after);
				gap = {};
				lineBegin = 0;
				before = 0;
				continue;
			}
			// A closing mark ends a phrase. With keepsPhrases, wide letters are parted only behind
			// one, while ordinary blanks still count.
			const bool isInPhrase = ClosingMarks.find(before) == ClosingMarks.npos;
			if (IsBlank(character))
			{
				Put(character);
				if (character == ZeroWidthSpace && keepsPhrases && isInPhrase) continue;
				// Blanks in a row widen one gap: those at bytes 5 and 6 make it 5 to 7, and all of
				// it goes. A blank at the beginning of the text or behind a line feed opens none,
				// nor does one at the end.
				if (gap.IsThere() && gap.end == at) gap = {gap.begin, after, m_X};
				else if (before && !(rest.empty() || HoldTogether(before, PeekCharacter(rest)))) gap = {at, after, m_X};
				continue;
			}
			// Between wide letters the gap is empty, so nothing is lost there. It isn't set right
			// behind a blank, whose gap already ends here.
			if (before && (!gap.IsThere() || gap.end != at) && (IsWide(before) || IsWide(character)) && !HoldTogether(before, character)
				&& !(isInPhrase && (hasMarks || keepsPhrases))) gap = {at, at, m_X};
			Put(character);
			before = character;
			// A word without a gap before it isn't cut; it sticks out of the width.
			if (!gap.IsThere() || m_X - lineBegin <= width) continue;
			endLine(gap.begin, gap.end);
			lineBegin = gap.x;
			gap = {};
		}
		return lines;
	}

private:
	struct Line
	{
		// Counted from the start of the layout, so a line's glyphs begin where those of the line
		// before end.
		size_t end; // of its glyphs
		size_t linkEnd;
		float width;
	};

	static char32_t PeekCharacter(std::string_view text) { return TakeCharacter(text); }

	// Leaves the text as it was when it returns false. Only the innermost open tag can be closed:
	// in "<b><i></b>" the last part stays as text.
	bool TakeTag(std::string_view& text)
	{
		const auto end = text.find('>');
		if (end == text.npos) return false;
		std::string_view tag = text.substr(1, end - 1);
		if (tag.starts_with('/'))
		{
			tag.remove_prefix(1);
			if (m_Open.empty() || m_Open.back() != tag) return false;
			m_Open.pop_back();
			m_Looks.pop_back();
		}
		else
		{
			const auto equals = tag.find('=');
			std::string_view value = equals == tag.npos ? "" : tag.substr(equals + 1);
			tag = tag.substr(0, equals);
			if (value.size() > 1 && value.front() == '"' && value.back() == '"') value = value.substr(1, value.size() - 2);
			const auto look = LookAfter(tag, value);
			if (!look) return false;
			// Grows together with m_Looks, and both shrink together. The names are views, so the
			// text must outlive the Writer.
			m_Open.push_back(tag);
			m_Looks.push_back(*look);
		}
		text.remove_prefix(end + 1);
		return true;
	}

	std::optional<Look> LookAfter(std::string_view tag, std::string_view value) const
	{
		// Starts from the look around it, so nested tags add up.
		Look look = m_Looks.back();
		if (tag == "b" && value.empty()) look.isBold = true;
		else if (tag == "i" && value.empty()) look.isItalic = true;
		else if (tag == "link" && !value.empty()) look.link = value;
		else if (const auto size = ReadNumber(value); tag == "size" && size) look.size = float(*size);
		else if (const auto color = Color::FromHex(value); tag == "color" && color)
		{
			look.color = *color;
			look.color.a *= m_Style.color.a; // so that a text can fade as a whole
		}
		else return {};
		return look;
	}

	void Put(char32_t character)
	{
		// Returns before m_Last changes, so the letters on both sides are still kerned as
		// neighbours.
		if (character == ZeroWidthSpace) return;
		auto found = m_Font.glyphs.find(character);
		if (found == m_Font.glyphs.end())
		{
			m_Layout.missing.push_back(character);
			// Glyph 0 stands in for a missing character; a font without it shows nothing and the
			// pen stays where it is.
			found = m_Font.glyphs.find(0);
			if (found == m_Font.glyphs.end()) return;
		}
		const Glyph& glyph = found->second;
		const Look& look = m_Looks.back();
		// Kerning is a part of the size: 0.05 at size 40 moves the pen back by 2.
		if (const auto pair = m_Font.kerning.find(FontFile::Pair(m_Last, character)); pair != m_Font.kerning.end()) m_X -= pair->second * look.size;
		// Blanks have no picture and only move the pen. The height is 0 until EndLine knows it.
		// The layout points into the font, which must outlive it.
		if (glyph.pixelWidth) m_Layout.glyphs.push_back({&glyph, {m_X, 0}, look.size, look.color, look.isBold, look.isItalic});
		if (!look.link.empty()) PutIntoLink(look.link, glyph.advance * look.size);
		m_X += glyph.advance * look.size;
		m_Last = character;
		m_LineSize = std::max(m_LineSize, look.size);
	}

	void PutIntoLink(std::string_view id, float advance)
	{
		auto& links = m_Layout.links;
		// An area grows only while it is on the same line, has the same id and reaches the pen,
		// give or take 0.01. A link over two lines therefore gets two areas.
		const bool goesOn = links.size() > (m_Lines.empty() ? 0 : m_Lines.back().linkEnd) && links.back().id == id && links.back().place.Right() > m_X - 0.01f;
		if (!goesOn) links.push_back({std::string(id), {m_X, 0, 0, 0}});
		links.back().place.width = m_X + advance - links.back().place.x;
	}

	void EndLine()
	{
		// The top of the text is 0 and y falls: with size 40, ascent 0.8, line height 1.2 and
		// spacing 1, the baselines are -32 and -80. The largest letter of a line decides, but
		// never less than the style's size.
		if (!m_Lines.empty()) m_Baseline -= m_LineSize * m_Font.lineHeight * m_Style.lineSpacing;
		else m_Baseline = -m_LineSize * m_Font.ascent;
		for (size_t i = m_Lines.empty() ? 0 : m_Lines.back().end; i < m_Layout.glyphs.size(); ++i) m_Layout.glyphs[i].place.y = m_Baseline;
		for (size_t i = m_Lines.empty() ? 0 : m_Lines.back().linkEnd; i < m_Layout.links.size(); ++i)
		{
			m_Layout.links[i].place.y = m_Baseline - m_LineSize * m_Font.descent;
			m_Layout.links[i].place.height = m_LineSize * (m_Font.ascent + m_Font.descent);
		}
		m_Lines.push_back({m_Layout.glyphs.size(), m_Layout.links.size(), m_X});
		m_Width = std::max(m_Width, m_X);
		m_Bottom = m_Baseline - m_LineSize * m_Font.descent;
		m_X = 0;
		// Keeps the next line's first letter from being kerned against this line's last.
		m_Last = 0;
		m_LineSize = m_Style.size;
	}

	void MoveToAnchor()
	{
		// The anchor counts through three rows of three: 4 gives half and half, so a text 200 wide
		// and 88 high gets its upper left corner at -100, 44.
		const float column = float(int(m_Style.anchor) % 3) / 2, row = float(int(m_Style.anchor) / 3) / 2;
		const glm::vec2 corner(-m_Width * column, -m_Bottom * row); // the upper left one
		size_t i = 0, link = 0;
		for (const Line& line : m_Lines)
		{
			// With alignment 1, a line of 120 in a text 200 wide moves right by 40.
			const glm::vec2 move = corner + glm::vec2((m_Width - line.width) * float(m_Style.alignment) / 2, 0);
			for (; i < line.end; ++i) m_Layout.glyphs[i].place += move;
			for (; link < line.linkEnd; ++link)
			{
				m_Layout.links[link].place.x += move.x;
				m_Layout.links[link].place.y += move.y;
			}
		}
		// The bounds start at the lower edge, hence the negative bottom as height. A text without
		// width keeps the default ones.
		if (m_Width > 0) m_Layout.bounds = {corner.x, corner.y + m_Bottom, m_Width, -m_Bottom};
	}

	const FontFile& m_Font;
	const TextStyle& m_Style;
	TextLayout m_Layout;
	std::vector<Look> m_Looks; // the last one counts
	std::vector<std::string_view> m_Open;
	std::vector<Line> m_Lines;
	char32_t m_Last = 0;
	float m_X = 0;
	float m_LineSize = 0;
	float m_Baseline = 0;
	float m_Width = 0;
	float m_Bottom = 0;
};

}

TextLayout TextLayout::Of(std::string_view text, const FontFile& font, const TextStyle& style)
{
	return Writer(font, style).Write(text);
}

std::vector<TextLayout::Line> TextLayout::Lines(std::string_view text, const FontFile& font, const TextStyle& style, float width, bool keepsPhrases)
{
	return Writer(font, style).Lines(text, width, keepsPhrases);
}

std::string TextLayout::Wrap(std::string_view text, const FontFile& font, const TextStyle& style, float width, bool keepsPhrases)
{
	std::string wrapped;
	wrapped.reserve(text.size() + 8);
	for (const Line& line : Lines(text, font, style, width, keepsPhrases))
	{
		// Every line but the first begins behind 0, so this restores the text's own line feeds,
		// which the ranges leave out, and adds the new ones.
		if (line.begin > 0) wrapped += '\n';
		wrapped.append(text.substr(line.begin, line.end - line.begin));
	}
	return wrapped;
}

}
