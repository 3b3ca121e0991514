/*
 * Turns a path into a coloured mesh of strips: one for the whole road, then one for each dash. A
 * strip is a grid of slices along the way and bands across it, with colours blended between its
 * points. Paint moves the lists into the mesh, so a painter serves once.
 */
#include "PaintedRoad.h"
#include <engine/core/Numbers.h>

namespace RadazTrovapark::Rider
{

namespace
{

constexpr float Soft = 0.05f; // of the road's height, about a pixel: there one colour goes over into the next
constexpr float DashLength = 0.58f, BetweenDashes = 1.9f, DashEnd = 0.03f;

struct Band
{
	float height; // 0 is the lower edge, 1 the upper one
	Color color;
};

struct Slice // across the road
{
	glm::vec3 lower, upper;
	float opacity = 1;
};

class RoadPainter
{
public:
	explicit RoadPainter(const std::vector<glm::vec3>& path)
	{
		// The length is measured along the middle points, three entries apart.
		for (size_t i = 0; i < path.size(); i += 3)
		{
			m_Way.push_back(i == 0 ? 0 : m_Way.back() + glm::distance(path[i], path[i - 3]));
			m_Slices.push_back({path[i + 2], path[i + 1]});
		}
	}

	Mesh* Paint()
	{
		const Color edge = Color::FromHex(0xE8963C), top = Color::FromHex(0xFFE6B8), light = Color::FromHex(0xFFF6E0), dash = Color::FromHex(0xF4CE8E);
		// Two neighbouring bands of one colour give a flat area, two different ones a short blend,
		// as from 0.25 to 0.3. Zero alpha at both edges lets the road fade out softly.
		AddStrip(m_Slices, {{0, edge.WithAlpha(0)}, {Soft, edge}, {0.25f, edge}, {0.25f + Soft, top}, {0.81f, top}, {0.81f + Soft, light}, {1 - Soft, light}, {1, light.WithAlpha(0)}});
		// Dashes start at 0.95, 2.85 and so on; one that would reach past the end is left out.
		for (float from = BetweenDashes / 2; from + DashLength < m_Way.back(); from += BetweenDashes)
			AddStrip({SliceAt(from, 0), SliceAt(from + DashEnd, 1), SliceAt(from + DashLength - DashEnd, 1), SliceAt(from + DashLength, 0)},
				{{0.48f, dash.WithAlpha(0)}, {0.48f + Soft, dash}, {0.66f - Soft, dash}, {0.66f, dash.WithAlpha(0)}});
		Mesh* mesh = Mesh::New("PaintedRoad");
		mesh->SetPoints(std::move(m_Points));
		mesh->SetColors(std::move(m_Colors));
		mesh->SetTriangles(std::move(m_Triangles));
		return mesh;
	}

private:
	Slice SliceAt(float way, float opacity) const
	{
		// Without the first and last entries in the search, next and next - 1 are always valid,
		// given at least two slices. With lengths 0, 2, 5 and a way of 3, next is 2 and the blend
		// lies between the last two slices.
		const auto next = size_t(std::upper_bound(m_Way.begin() + 1, m_Way.end() - 1, way) - m_Way.begin());
		const float ratio = BlendRatio(m_Way[next - 1], m_Way[next], way);
		return {glm::mix(m_Slices[next - 1].lower, m_Slices[next].lower, ratio), glm::mix(m_Slices[next - 1].upper, m_Slices[next].upper, ratio), opacity};
	}

	void AddStrip(const std::vector<Slice>& slices, const std::vector<Band>& bands)
	{
		// Indices count from the points of earlier strips, as all share one mesh.
		const auto first = uint32_t(m_Points.size()), rows = uint32_t(bands.size());
		for (const Slice& slice : slices)
			for (const Band& band : bands)
			{
				m_Points.push_back(glm::mix(slice.lower, slice.upper, band.height));
				m_Colors.push_back(band.color.WithAlpha(band.color.a * slice.opacity));
			}
		for (uint32_t x = 0; x + 1 < slices.size(); ++x)
			for (uint32_t y = 0; y + 1 < rows; ++y)
			{
				// With 4 bands and first 0, the cell at x 1, y 2 has here 6 and next 10, giving 6,
				// 10, 7 and 7, 10, 11.
				const uint32_t here = first + x * rows + y, next = here + rows;
				m_Triangles.insert(m_Triangles.end(), {here, next, here + 1, here + 1, next, next + 1});
			}
	}

	std::vector<float> m_Way; // to each slice
	std::vector<Slice> m_Slices;

	std::vector<glm::vec3> m_Points;
	std::vector<Color> m_Colors;
	std::vector<uint32_t> m_Triangles;
};

}

Mesh* PaintedRoad(const std::vector<glm::vec3>& path) { return RoadPainter(path).Paint(); }

}
