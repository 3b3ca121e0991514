#include "TextFit.h"
#include <algorithm>

namespace Engine
{

namespace
{

class Fitter
{
public:
	Fitter(std::string_view text, const FontFile& font, const TextStyle& style, const TextBox& box) : m_Text(text), m_Font(font), m_Style(style), m_Box(box) {}

	std::string FitLines(float& factor) const
	{
		const float step = std::max(m_Box.step, 0.001f); // none would never end
		std::string wrapped = Wrap(factor, m_Box.size.x);
		while (m_Box.size.y > 0 && factor > m_Box.smallest && SizeOf(wrapped, factor).y > m_Box.size.y)
		{
			factor = std::max(factor - step, m_Box.smallest);
			wrapped = Wrap(factor, m_Box.size.x);
		}
		const bool keepsPhrases = KeepPhrases(wrapped, factor);
		if (!IsParagraph(wrapped)) return Balanced(std::move(wrapped), factor, keepsPhrases, 0.5f);
		std::string filled = Balanced(wrapped, factor, keepsPhrases, 0.87f);
		if (!LeavesWordAlone(filled)) return filled;
		std::string balanced = Balanced(std::move(wrapped), factor, keepsPhrases, 0.5f);
		return LeavesWordAlone(balanced) ? filled : balanced;
	}

	glm::vec2 SizeOf(std::string_view text, float factor) const { return TextLayout::Of(text, m_Font, StyleAt(factor)).bounds.Size(); }

private:
	TextStyle StyleAt(float factor) const
	{
		TextStyle style = m_Style;
		style.size *= factor;
		return style;
	}

	std::string Wrap(float factor, float width, bool keepsPhrases = false) const
	{
		return TextLayout::Wrap(m_Text, m_Font, StyleAt(factor), width, keepsPhrases);
	}

	static auto LineFeeds(const std::string& wrapped) { return std::count(wrapped.begin(), wrapped.end(), '\n'); }

	// What is read line by line from its left edge nearly fills its lines; only headings and short notes look better when they are balanced.
	bool IsParagraph(const std::string& wrapped) const
	{
		return m_Style.alignment == TextAlignment::Left && LineFeeds(wrapped) >= 2;
	}

	// Chinese lines end with a phrase, if that makes the letters only a little smaller. A long text, whose box has no end, fills
	// its lines instead.
	bool KeepPhrases(std::string& wrapped, float& factor) const
	{
		constexpr float Smallest = 0.84f, Step = 0.05f;
		const float torn = factor;
		for (const float smallest = std::max(torn * Smallest, m_Box.smallest); factor >= smallest; factor -= Step)
		{
			std::string whole = Wrap(factor, m_Box.size.x, true);
			if (whole == wrapped) return true;
			if (m_Box.size.y <= 0 && IsParagraph(whole)) break;
			const glm::vec2 needed = SizeOf(whole, factor);
			if (needed.x > m_Box.size.x || (m_Box.size.y > 0 && needed.y > m_Box.size.y)) continue;
			wrapped = std::move(whole);
			return true;
		}
		factor = torn;
		return false;
	}

	static bool LeavesWordAlone(const std::string& wrapped) // in the last line; Chinese ones have no blanks
	{
		const size_t last = wrapped.rfind('\n');
		return wrapped.find(' ') < last && wrapped.find(' ', last) == wrapped.npos;
	}

	// As many lines, but all about as long, down to that part of the box's width. In a long text nobody would see it.
	std::string Balanced(std::string wrapped, float factor, bool keepsPhrases, float narrowest) const
	{
		constexpr int Attempts = 5, MostLines = 30;
		const auto lines = LineFeeds(wrapped);
		for (float shortest = m_Box.size.x * narrowest, width = m_Box.size.x, i = 0; lines > 0 && lines < MostLines && i < Attempts; ++i)
		{
			const float middle = (shortest + width) / 2;
			std::string narrower = Wrap(factor, middle, keepsPhrases);
			if (LineFeeds(narrower) > lines) shortest = middle;
			else
			{
				width = middle;
				wrapped = std::move(narrower);
			}
		}
		return wrapped;
	}

	std::string_view m_Text;
	const FontFile& m_Font;
	const TextStyle& m_Style;
	const TextBox& m_Box;
};

// Where lines may end doesn't matter any more once they do.
std::string WithoutZeroWidthSpaces(std::string text)
{
	constexpr std::string_view Space = "\u200B";
	for (size_t at = 0; (at = text.find(Space, at)) != text.npos;) text.erase(at, Space.size());
	return text;
}

}

TextFit TextFit::Of(std::string_view text, const FontFile& font, const TextStyle& style, const TextBox& box)
{
	TextFit fit{std::string(text), box.largest};
	if (box.size.x <= 0) return fit;
	const Fitter fitter(text, font, style, box);
	if (box.isMultiline) fit.text = WithoutZeroWidthSpaces(fitter.FitLines(fit.factor));
	else std::replace(fit.text.begin(), fit.text.end(), '\n', ' ');
	const float width = fitter.SizeOf(fit.text, fit.factor).x;
	if (width > box.size.x) fit.factor = std::min(fit.factor, std::max(box.smallest, fit.factor * box.size.x / width));
	return fit;
}

}
