/*
 * Fits a text into its rectangle and writes its letters into the mesh. FitInto does the fitting
 * and keeps the last result for a box, once for the whole text on one line and once for the real
 * rectangle. NaturalSize answers the layout from these, and LaidOut uses the same fit to place
 * letters and links round the object; Write and LinkAt both start from LaidOut, so a link is
 * touched where it is seen. A changed field has to go through ForgetFit, or the old fit stays.
 */
#include "CanvasText.h"
#include <engine/text/FontFile.h>
#include <engine/text/LetterMesh.h>

namespace Engine
{

REGISTER(CanvasText)

namespace
{

constexpr float WidthRounding = 0.05f; // a text that got the width it asked for stays on one line

}

TextStyle CanvasText::LayoutStyle() const
{
	// White and upper left on purpose: the graphic's colour is multiplied in later, and LaidOut
	// sets the real anchor itself.
	return {fontSize, lineSpacing, TextAnchor::UpperLeft, TextAlignment(int(alignment) % 3), richText, Color::White};
}

void CanvasText::ForgetFit()
{
	// A box of -1 matches no box that is asked for, so the next FitInto works anew.
	m_Fitted.box = m_OneLine.box = glm::vec2(-1);
	MarkMeshAndLayout();
}

const CanvasText::Fitted& CanvasText::FitInto(Fitted& kept, glm::vec2 box) const
{
	// The box is the only key; text, font and sizes are not compared. Past this line a font is
	// needed, which NaturalSize, Write and LinkAt check before they come here.
	if (kept.box == box) return kept;
	const FontFile& letters = GetFont()->Letters();
	TextStyle style = LayoutStyle();
	kept.box = box;
	// As a part of fontSize: 28 of 44 gives 0.64. A smallest size above fontSize counts as 1, so
	// letters never grow.
	const float smallest = smallestSize > 0 ? std::min(smallestSize / fontSize, 1.f) : 1;
	// A text that neither wraps nor shrinks has no use for the width, and 0 is passed for it.
	const float width = box.x > 0 && (wraps || smallest < 1) ? box.x + WidthRounding : 0;
	kept.fit = TextFit::Of(text, letters, style, {{width, box.y}, wraps, 1, smallest});
	style.size *= kept.fit.factor;
	kept.size = TextLayout::Of(kept.fit.text, letters, style).bounds.Size();
	return kept;
}

// Of the width it wants one line; of the height what its lines need in the width that it has got.
LayoutSize CanvasText::NaturalSize(int axis) const
{
	if (text.empty() || !GetFont()) return {};
	if (axis == 0)
	{
		const float whole = FitInto(m_OneLine, {0, 0}).size.x;
		return {wraps || smallestSize > 0 ? 0 : whole, whole, 0};
	}
	// Height 0 in the box, for the height is what is being asked.
	const float height = FitInto(m_Fitted, {Rect().Size().x, 0}).size.y;
	return {smallestSize > 0 ? 0 : height, height, 0};
}

Material* CanvasText::UsualMaterial() const { return GetFont() ? GetFont()->GetMaterial() : nullptr; }

namespace
{

// Links are underlined, with dashes that overlap: so the line has the letters' colour, and no mesh of its own.
void UnderlineLinks(TextLayout& layout, const FontFile& font)
{
	constexpr float Depth = 0.17f, Drawn = 0.8f; // below the letters' feet, in parts of their size; of a dash's advance
	const auto found = font.glyphs.find(U'\u2014');
	if (found == font.glyphs.end()) return;
	const Glyph& dash = found->second;
	// Counted before dashes are added, so that the search for a link's first letter doesn't find
	// the dashes of an earlier link.
	const size_t letters = layout.glyphs.size();
	for (const TextLayout::Link& link : layout.links)
	{
		const auto isInside = [&](const PlacedGlyph& glyph) { return link.place.Contains(glyph.place + glm::vec2(0.1f * glyph.size, 0)); };
		const auto end = layout.glyphs.begin() + long(letters), first = std::find_if(layout.glyphs.begin(), end, isInside);
		if (first == end) continue;
		// A copy, since push_back may move the glyphs. The dashes take their size and colour from
		// this letter.
		PlacedGlyph line = *first;
		// The dash is taken to fill the middle 0.8 of its advance, so it starts 0.1 of the advance
		// further left for its ink to begin at the link's edge.
		const float length = dash.advance * Drawn * line.size, left = link.place.x - dash.advance * (1 - Drawn) / 2 * line.size;
		const int count = std::max(int(std::ceil(link.place.width / (length * 0.9f))), 1);
		line.glyph = &dash;
		line.place.y -= (Depth + dash.bottom + dash.height / 2) * line.size;
		for (int i = 0; i < count; ++i)
		{
			// Spread evenly, so the last dash ends with the link. Width 100 and length 30 give 4
			// dashes, at 0, 23.3, 46.7 and 70.
			line.place.x = left + (count > 1 ? float(i) * (link.place.width - length) / float(count - 1) : 0);
			layout.glyphs.push_back(line);
		}
	}
}

}

const TextFit& CanvasText::ShownFit() const
{
	const glm::vec2 size = Rect().Size();
	// While letters keep their size, this is the box that NaturalSize used for the height, and its
	// fit is reused.
	return FitInto(m_Fitted, {size.x, smallestSize > 0 ? size.y : 0}).fit;
}

TextLayout CanvasText::LaidOut() const
{
	const Rectangle whole = Rect().Rect();
	const FontFile& letters = GetFont()->Letters();
	const TextFit& fit = ShownFit();
	TextStyle style = LayoutStyle();
	style.size *= fit.factor;
	style.anchor = alignment;
	TextLayout layout = TextLayout::Of(fit.text, letters, style);
	// The anchor's number holds column and row: 5 is column 2 and row 1, so the text hangs from
	// the right edge at half the height.
	const glm::vec2 move(whole.x + whole.width * float(int(alignment) % 3) / 2, whole.Top() - whole.height * float(int(alignment) / 3) / 2);
	for (PlacedGlyph& glyph : layout.glyphs)
	{
		glyph.place += move;
		glyph.isBold = glyph.isBold || int(fontStyle) & int(FontStyle::Bold);
		glyph.isItalic = glyph.isItalic || int(fontStyle) & int(FontStyle::Italic);
	}
	for (TextLayout::Link& link : layout.links)
	{
		link.place.x += move.x;
		link.place.y += move.y;
	}
	UnderlineLinks(layout, letters);
	return layout;
}

void CanvasText::Write(Mesh& mesh) const
{
	if (text.empty() || !GetFont()) return;
	const TextLayout layout = LaidOut();
	const bool hasOutline = outlineWidth > 0;
	LetterMesh letters(mesh, layout.glyphs.size() * (hasOutline ? 2 : 1));
	// All outlines come before the first letter, so that no outline covers a neighbour.
	if (hasOutline) for (const PlacedGlyph& each : layout.glyphs) letters.Add(each, outlineWidth, outlineColor);
	for (const PlacedGlyph& each : layout.glyphs) letters.Add(each, 0, each.color);
}

std::string CanvasText::LinkAt(glm::vec3 worldPoint) const
{
	if (text.empty() || !GetFont()) return {};
	const glm::vec2 point(Owner().ToLocal(worldPoint));
	for (const TextLayout::Link& link : LaidOut().links) if (link.place.Contains(point)) return link.id;
	return {};
}

}
