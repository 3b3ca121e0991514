/*
 * Keeps a mesh of letters in step with a text's public fields. Writing a field triggers nothing:
 * MeshToDraw and MeshBounds call Update, which compares the fields with m_Written, what the mesh
 * was last made from, and lays the text out again when something differs. Mesh, bounds and
 * m_Written are mutable because this happens inside const calls. SizeOf, Wrap and Fit measure
 * other texts in the same style and leave that state alone.
 */
#include "TextMesh.h"
#include "LetterMesh.h"
#include <engine/core/Log.h>
#include <engine/core/PerRun.h>
#include <fmt/format.h>
#include <set>

namespace Engine
{

REGISTER(TextMesh)

namespace
{

PerRun<std::set<char32_t>> s_Missing; // named once

void Report(const TextLayout& layout, const TextMesh& text)
{
	for (const char32_t each : layout.missing)
		if (s_Missing->insert(each).second)
			Log::Warning(fmt::format("the font has no character {:04X}, wanted by {}", uint32_t(each), text.Owner().Path()), "Text", &text);
}

}

void TextMesh::AddNeeded()
{
	if (!Renderer()) Add<Engine::MeshRenderer>();
}

void TextMesh::OnWake()
{
	if (const Font* used = UsedFont(); used && !Renderer()->SharedMaterial()) Renderer()->SetSharedMaterial(used->GetMaterial());
}

const Mesh* TextMesh::MeshToDraw() const
{
	Update();
	return &m_Mesh;
}

Bounds TextMesh::MeshBounds() const
{
	// Asked before Update, so a hidden text isn't laid out just for its bounds.
	if (!Owner().IsActiveInHierarchy()) return {};
	Update();
	if (m_Bounds.width == 0) return {};
	return {{m_Bounds.x, m_Bounds.y, 0}, {m_Bounds.Right(), m_Bounds.Top(), 0}};
}

TextStyle TextMesh::Style(float usedCharacterSize) const
{
	return {fontSize * usedCharacterSize, lineSpacing, anchor, alignment, richText, color};
}

glm::vec2 TextMesh::SizeOf(std::string_view otherText, float otherCharacterSize) const
{
	const Font* used = UsedFont();
	if (!used) return {};
	const Rectangle bounds = TextLayout::Of(otherText, used->Letters(), Style(otherCharacterSize)).bounds;
	return {bounds.width, bounds.height};
}

std::string TextMesh::Wrap(std::string_view otherText, float otherCharacterSize, float width, bool keepsPhrases) const
{
	const Font* used = UsedFont();
	return used ? TextLayout::Wrap(otherText, used->Letters(), Style(otherCharacterSize), width, keepsPhrases) : std::string(otherText);
}

TextFit TextMesh::Fit(std::string_view otherText, const TextBox& box) const
{
	const Font* used = UsedFont();
	// Measured at character size 1, so that the factor found can be used as a character size
	// itself.
	return used ? TextFit::Of(otherText, used->Letters(), Style(1), box) : TextFit{std::string(otherText), box.largest};
}

void TextMesh::Update() const
{
	Font* used = UsedFont();
	const TextStyle style = Style(characterSize);
	if (m_Written.text == text && m_Written.style == style && m_Written.font == used && m_Written.outlineWidth == outlineWidth
		&& m_Written.outlineColor == outlineColor) return;
	// Needs the old font, so it must run before m_Written is overwritten. A material other than
	// the old font's was put there by someone else and stays.
	if (m_Written.font != used && Renderer() && m_Written.font && Renderer()->SharedMaterial() == m_Written.font->GetMaterial())
		Renderer()->SetSharedMaterial(used ? used->GetMaterial() : nullptr);
	// Noted even when there is no font, or such a text would be cleared again at every call.
	m_Written = {text, used, style, outlineColor, outlineWidth};
	m_Mesh.Clear();
	m_Bounds = {};
	if (!used) return;
	const TextLayout layout = TextLayout::Of(text, used->Letters(), style);
	m_Bounds = layout.bounds;
	Write(layout);
	Report(layout, *this);
}

// First the rims of all letters, then the letters, or each rim would cover a part of the letter before.
void TextMesh::Write(const TextLayout& layout) const
{
	const bool hasOutline = outlineWidth > 0;
	LetterMesh letters(m_Mesh, layout.glyphs.size() * (hasOutline ? 2 : 1));
	// The rim fades with the text: opacities of 0.8 and 0.5 give 0.4. It takes the text's own
	// colour field, so a colour tag doesn't change it.
	const Engine::Color rim = outlineColor.WithAlpha(outlineColor.a * color.a);
	if (hasOutline) for (const PlacedGlyph& each : layout.glyphs) letters.Add(each, outlineWidth * characterSize, rim);
	for (const PlacedGlyph& each : layout.glyphs) letters.Add(each, 0, each.color);
}

}
