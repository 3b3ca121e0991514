#include "LetterMesh.h"
#include "FontFile.h"
#include <algorithm>

namespace Engine
{

namespace
{

constexpr float BoldWeight = 0.012f; // parts of the letters' size that bold ones are thicker, on each side
constexpr float Slant = 0.2f;        // of italic ones
constexpr float SoftEdge = 3;        // pixels of the page that a small letter needs round it to fade out

}

LetterMesh::LetterMesh(Mesh& mesh, size_t letters) : m_Lists(mesh.Rewrite())
{
	m_Lists.points.reserve(letters * 4);
	m_Lists.places.reserve(letters * 4);
	m_Lists.colors.reserve(letters * 4);
	m_Lists.letterEdges.reserve(letters * 4);
	m_Lists.triangles.reserve(letters * 6);
}

// Only as much of the letter's picture as its rim reaches: empty pixels cost as much time as others.
void LetterMesh::Add(const PlacedGlyph& placed, float rim, const Color& color)
{
	const Glyph& glyph = *placed.glyph;
	const float thicker = rim / placed.size + (placed.isBold ? BoldWeight : 0);
	const float reach = std::min(thicker * FontFile::LetterSize, FontFile::Reach - 1.5f);
	const float unused = std::max(FontFile::Reach - reach - SoftEdge, 0.f);
	const float left = glyph.x + unused, right = glyph.x + glyph.pixelWidth - unused;
	const float top = glyph.y + unused, bottom = glyph.y + glyph.pixelHeight - unused;
	const float scale = placed.size / FontFile::LetterSize;

	const auto first = uint32_t(m_Lists.points.size());
	for (const glm::vec2 corner : {glm::vec2(left, bottom), glm::vec2(right, bottom), glm::vec2(right, top), glm::vec2(left, top)})
	{
		glm::vec2 point(glyph.left * placed.size + (corner.x - glyph.x) * scale, (glyph.bottom + glyph.height) * placed.size - (corner.y - glyph.y) * scale);
		if (placed.isItalic) point.x += point.y * Slant;
		m_Lists.points.emplace_back(placed.place + point, 0);
		m_Lists.places.emplace_back(corner.x / FontFile::PageSize, 1 - corner.y / FontFile::PageSize, glyph.page, 0);
		m_Lists.colors.push_back(color);
		m_Lists.letterEdges.push_back(0.5f - reach / (2 * FontFile::Reach));
	}
	for (const uint32_t corner : {0, 1, 2, 0, 2, 3}) m_Lists.triangles.push_back(first + corner);
}

}
