#include "FlatShapes.h"
#include <cmath>
#include <glm/gtc/constants.hpp>

namespace Engine
{

namespace { constexpr int StepsOfCorner = 12; }

glm::vec2 Direction(float angle) { return {std::cos(angle), std::sin(angle)}; }

uint32_t FlatShapes::Add(glm::vec2 point, Color color)
{
	m_Points.emplace_back(point, 0);
	m_Colors.push_back(color);
	return uint32_t(m_Points.size() - 1);
}

void FlatShapes::Convex(const std::vector<glm::vec2>& outline, Color color)
{
	glm::vec2 middle(0);
	for (const glm::vec2 point : outline) middle += point / float(outline.size());
	const uint32_t centre = Add(middle, color);
	const uint32_t first = uint32_t(m_Points.size());
	const int count = int(outline.size());
	for (int i = 0; i < count; ++i)
	{
		const glm::vec2 along = glm::normalize(outline[(i + 1) % count] - outline[(i + count - 1) % count]);
		const glm::vec2 outwards(along.y, -along.x);
		Add(outline[i] - outwards * m_Pixel * 0.5f, color);
		Add(outline[i] + outwards * m_Pixel * 0.5f, color.WithAlpha(0));
	}
	for (int i = 0; i < count; ++i)
	{
		const uint32_t inner = first + 2 * i, next = first + 2 * ((i + 1) % count);
		m_Triangles.insert(m_Triangles.end(), {centre, inner, next, inner, inner + 1, next + 1, inner, next + 1, next});
	}
}

void FlatShapes::RoundedRectangle(glm::vec2 middle, glm::vec2 size, float corner, Color color)
{
	std::vector<glm::vec2> outline;
	const glm::vec2 reach = size * 0.5f - corner;
	for (int quarter = 0; quarter < 4; ++quarter)
	{
		const glm::vec2 at = middle + reach * glm::vec2(quarter == 0 || quarter == 3 ? 1 : -1, quarter < 2 ? 1 : -1);
		for (int i = 0; i <= StepsOfCorner; ++i) outline.push_back(at + Direction(glm::half_pi<float>() * (float(quarter) + float(i) / StepsOfCorner)) * corner);
	}
	outline.erase(std::unique(outline.begin(), outline.end(), [](glm::vec2 a, glm::vec2 b) { return glm::distance(a, b) < 0.01f; }), outline.end());
	if (glm::distance(outline.front(), outline.back()) < 0.01f) outline.pop_back();
	Convex(outline, color);
}

void FlatShapes::Stroke(const std::vector<glm::vec2>& way, float width, Color color)
{
	if (way.empty()) return;
	Disc(way.front(), width / 2, color);
	if (way.size() < 2) return;
	Disc(way.back(), width / 2, color);

	const float edges[] = {-width / 2 - m_Pixel / 2, -width / 2 + m_Pixel / 2, width / 2 - m_Pixel / 2, width / 2 + m_Pixel / 2};
	for (size_t i = 0; i < way.size(); ++i)
	{
		const glm::vec2 along = glm::normalize(way[std::min(i + 1, way.size() - 1)] - way[i ? i - 1 : 0]), across(-along.y, along.x);
		const uint32_t row = uint32_t(m_Points.size());
		for (int edge = 0; edge < 4; ++edge) Add(way[i] + across * edges[edge], edge == 0 || edge == 3 ? color.WithAlpha(0) : color);
		if (i) for (uint32_t edge = row; edge < row + 3; ++edge)
			m_Triangles.insert(m_Triangles.end(), {edge - 4, edge - 3, edge + 1, edge - 4, edge + 1, edge});
	}
}

void FlatShapes::WriteTo(Mesh& mesh) const
{
	mesh.Clear();
	mesh.SetPoints(m_Points);
	mesh.SetColors(m_Colors);
	mesh.SetTriangles(m_Triangles);
}

}
