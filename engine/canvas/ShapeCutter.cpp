#include "ShapeCutter.h"
#include <engine/drawing/FlatShapes.h>
#include <numbers>

namespace Engine
{

std::vector<uint32_t> ShapeCutter::s_Before, ShapeCutter::s_Polygon, ShapeCutter::s_Kept;

void ShapeCutter::Keep(std::initializer_list<Line> inside)
{
	s_Before.swap(m_Shape.triangles);
	m_Shape.triangles.clear();
	for (size_t i = 0; i < s_Before.size(); i += 3) KeepTriangle(&s_Before[i], inside);
}

void ShapeCutter::KeepSector(glm::vec2 middle, float part, bool isClockwise)
{
	if (part >= 1) return;
	const float side = isClockwise ? 1 : -1, angle = std::numbers::pi_v<float> * (0.5f - 2 * part * side);
	const glm::vec2 end = Direction(angle), begun(side, 0), stillIn = glm::vec2(-end.y, end.x) * side;
	const Line firstHalf{begun, glm::dot(middle, begun)}, secondHalf{-begun, -firstHalf.from}, upToEnd{stillIn, glm::dot(middle, stillIn)};
	if (part <= 0.5f) return Keep({firstHalf, upToEnd});
	s_Before.swap(m_Shape.triangles);
	m_Shape.triangles.clear();
	for (size_t i = 0; i < s_Before.size(); i += 3)
	{
		KeepTriangle(&s_Before[i], {firstHalf});
		KeepTriangle(&s_Before[i], {secondHalf, upToEnd});
	}
}

void ShapeCutter::KeepTriangle(const uint32_t* triangle, std::initializer_list<Line> inside)
{
	s_Polygon.assign(triangle, triangle + 3);
	for (const Line& line : inside) CutAway(line);
	for (size_t i = 2; i < s_Polygon.size(); ++i) m_Shape.triangles.insert(m_Shape.triangles.end(), {s_Polygon[0], s_Polygon[i - 1], s_Polygon[i]});
}

void ShapeCutter::CutAway(const Line& line)
{
	const auto depth = [&](uint32_t point) { return glm::dot(glm::vec2(m_Shape.points[point]), line.inside) - line.from; };
	s_Kept.clear();
	for (size_t i = 0; i < s_Polygon.size(); ++i)
	{
		const uint32_t a = s_Polygon[i], b = s_Polygon[(i + 1) % s_Polygon.size()];
		const float depthA = depth(a), depthB = depth(b);
		if (depthA >= 0) s_Kept.push_back(a);
		if ((depthA < 0) != (depthB < 0)) s_Kept.push_back(AddBetween(a, b, depthA / (depthA - depthB)));
	}
	s_Polygon.swap(s_Kept);
}

uint32_t ShapeCutter::AddBetween(uint32_t a, uint32_t b, float t)
{
	const auto add = [&](auto& list) { if (b < list.size() && a < list.size()) list.push_back(list[a] + (list[b] - list[a]) * t); };
	add(m_Shape.points);
	add(m_Shape.places);
	if (!m_Shape.colors.empty()) m_Shape.colors.push_back(Blend(m_Shape.colors[a], m_Shape.colors[b], t));
	return uint32_t(m_Shape.points.size() - 1);
}

}
