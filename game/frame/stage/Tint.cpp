/*
 * Builds a grid of coloured points over the picture, each coloured by its distance from m_Middle.
 * SetColor makes the whole mesh anew.
 */
#include "Tint.h"

namespace RadazTrovapark
{

REGISTER(Tint)

namespace { constexpr glm::ivec2 Cells{8, 14}; }

void Tint::AddNeeded()
{
	if (!Get<MeshRenderer>()) Add<MeshRenderer>();
}

void Tint::OnWake()
{
	m_Mesh = Mesh::New("Tint");
	auto& renderer = Need<MeshRenderer>();
	if (!renderer.SharedMaterial()) renderer.SetSharedMaterial(&Resources::Need<Material>("Materials/Plain"));
	SetColor(m_Color);
}

void Tint::OnDestroy() { Destroy(m_Mesh); }

void Tint::SetColor(const Color& color)
{
	m_Color = color;
	// Before OnWake the colour is only kept; OnWake builds the mesh with it.
	if (!m_Mesh) return;
	std::vector<glm::vec3> points;
	std::vector<Color> colors;
	std::vector<uint32_t> triangles;
	for (int y = 0; y <= Cells.y; ++y)
		for (int x = 0; x <= Cells.x; ++x)
		{
			const glm::vec2 place = (glm::vec2(x, y) / glm::vec2(Cells) - 0.5f) * m_Size;
			// A row has 9 points, so the first cell becomes the triangles 0, 9, 1 and 1, 9, 10.
			// The last column and row start no cell.
			if (x < Cells.x && y < Cells.y)
				for (const int corner : {0, Cells.x + 1, 1, 1, Cells.x + 1, Cells.x + 2}) triangles.push_back(uint32_t(points.size()) + corner);
			points.emplace_back(place, 0);
			colors.push_back(At(place));
		}
	const bool isSolid = std::all_of(colors.begin(), colors.end(), [](const Color& each) { return each.a >= 1; });
	m_Mesh->SetPoints(std::move(points));
	m_Mesh->SetColors(std::move(colors));
	// This takes a copy, so it has to come before the triangles are moved away.
	m_Mesh->SetSolidTriangles(isSolid ? triangles : std::vector<uint32_t>());
	m_Mesh->SetTriangles(std::move(triangles));
}

Color Tint::At(glm::vec2 place) const
{
	const float distance = glm::length((place - m_Middle) / m_Radius), own = m_Color.a * m_Strength(distance);
	if (m_Veil.keys.empty()) return m_Color.WithAlpha(own);
	const Color veil = m_Veil.At(distance);
	// The veil lies over the colour: with 0.5 each, both is 0.75 and the veil's share of the blend
	// 0.67.
	const float both = veil.a + own * (1 - veil.a);
	return Blend(m_Color, veil, both > 0 ? veil.a / both : 0).WithAlpha(both);
}

}
