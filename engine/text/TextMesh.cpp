#include "TextMesh.h"
#include <algorithm>
#include <engine/core/Log.h>
#include <engine/core/PerRun.h>
#include <fmt/format.h>
#include <set>

namespace Engine
{

REGISTER(TextMesh)

namespace
{

constexpr float BoldWeight = 0.015f; // parts of the letters' size that bold ones are thicker, on each side
constexpr float Slant = 0.2f;       // of italic ones
constexpr float SoftEdge = 3;       // pixels of the page that a small letter needs round it to fade out

PerRun<std::set<char32_t>> s_Missing; // named once

void Report(const TextLayout& layout, const TextMesh& text)
{
	for (const char32_t each : layout.missing)
		if (s_Missing->insert(each).second)
			Log::Warning(fmt::format("the font has no character {:04X}, wanted by {}", uint32_t(each), text.Owner().Path()), "Text", &text);
}

// Lists of a mesh in the making.
class Quads
{
public:
	explicit Quads(size_t count)
	{
		points.reserve(count * 4);
		places.reserve(count * 4);
		colors.reserve(count * 4);
		edges.reserve(count * 4);
		triangles.reserve(count * 6);
	}

	// Only as much of the letter's picture as its rim reaches: empty pixels cost as much time as others.
	void Add(const PlacedGlyph& placed, float rim, const Color& color)
	{
		const Glyph& glyph = *placed.glyph;
		const float thicker = rim / placed.size + (placed.isBold ? BoldWeight : 0);
		const float reach = std::min(thicker * FontFile::LetterSize, FontFile::Reach - 1.5f);
		const float unused = std::max(FontFile::Reach - reach - SoftEdge, 0.f);
		const float left = glyph.x + unused, right = glyph.x + glyph.pixelWidth - unused;
		const float top = glyph.y + unused, bottom = glyph.y + glyph.pixelHeight - unused;
		const auto first = uint32_t(points.size());
		for (const glm::vec2 corner : {glm::vec2(left, bottom), glm::vec2(right, bottom), glm::vec2(right, top), glm::vec2(left, top)})
		{
			const float scale = placed.size / FontFile::LetterSize;
			glm::vec2 point(glyph.left * placed.size + (corner.x - glyph.x) * scale, (glyph.bottom + glyph.height) * placed.size - (corner.y - glyph.y) * scale);
			if (placed.isItalic) point.x += point.y * Slant;
			points.emplace_back(placed.place + point, 0);
			places.emplace_back(corner.x / FontFile::PageSize, 1 - corner.y / FontFile::PageSize, glyph.page, 0);
			colors.push_back(color);
			edges.push_back(0.5f - reach / (2 * FontFile::Reach));
		}
		for (const uint32_t corner : {0, 1, 2, 0, 2, 3}) triangles.push_back(first + corner);
	}

	std::vector<glm::vec3> points;
	std::vector<glm::vec4> places;
	std::vector<Color> colors;
	std::vector<float> edges;
	std::vector<uint32_t> triangles;
};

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
	if (!Owner().IsActiveInHierarchy()) return {};
	Update();
	if (m_Bounds.width == 0) return {};
	return {{m_Bounds.x, m_Bounds.y, 0}, {m_Bounds.Right(), m_Bounds.Top(), 0}};
}

TextStyle TextMesh::Style() const
{
	return {fontSize * characterSize, lineSpacing, anchor, alignment, richText, color};
}

void TextMesh::Update() const
{
	Font* used = UsedFont();
	const TextStyle style = Style();
	if (m_Written.text == text && m_Written.style == style && m_Written.font == used && m_Written.outlineWidth == outlineWidth
		&& m_Written.outlineColor == outlineColor) return;
	if (m_Written.font != used && Renderer() && m_Written.font && Renderer()->SharedMaterial() == m_Written.font->GetMaterial())
		Renderer()->SetSharedMaterial(used ? used->GetMaterial() : nullptr);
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
	Quads quads(layout.glyphs.size() * (hasOutline ? 2 : 1));
	if (hasOutline)
		for (const PlacedGlyph& each : layout.glyphs) quads.Add(each, outlineWidth * characterSize, outlineColor.WithAlpha(outlineColor.a * color.a));
	for (const PlacedGlyph& each : layout.glyphs) quads.Add(each, 0, each.color);
	m_Mesh.SetPoints(std::move(quads.points));
	m_Mesh.SetPlaces(std::move(quads.places));
	m_Mesh.SetColors(std::move(quads.colors));
	m_Mesh.SetLetterEdges(std::move(quads.edges));
	m_Mesh.SetTriangles(std::move(quads.triangles));
}

}
