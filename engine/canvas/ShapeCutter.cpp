/*
 * Clips the triangles of a mesh against straight lines that each keep one side. A triangle becomes
 * a polygon of point numbers, is cut by one line after the other and returns as a fan of
 * triangles. New corners are appended and old points stay, so numbers in use remain valid. The
 * working lists are static and shared by all cutters, so two cuts must not run at the same time.
 */
#include "ShapeCutter.h"
#include <engine/drawing/FlatShapes.h>
#include <numbers>

namespace Engine
{

namespace { constexpr float SoftEdge = 1.5f; } // units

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
	// A quarter clockwise gives angle 0: the end points right along (1, 0), and what lies above it
	// is still in.
	const float side = isClockwise ? 1 : -1, angle = std::numbers::pi_v<float> * (0.5f - 2 * part * side);
	const auto through = [&](glm::vec2 inside) { return Line{inside, glm::dot(middle, inside)}; };
	const glm::vec2 end = Direction(angle), stillIn = glm::vec2(-end.y, end.x) * side;
	const Line firstHalf = through({side, 0}), secondHalf = through({-side, 0}), upToEnd = through(stillIn), ahead = through(end);
	s_Before.swap(m_Shape.triangles);
	m_Shape.triangles.clear();
	if (part <= 0) return;
	for (size_t i = 0; i < s_Before.size(); i += 3)
	{
		const uint32_t* triangle = &s_Before[i];
		// Up to a half, the sector is where two half planes overlap. Beyond that it is no longer
		// convex, so the first half is kept whole and the rest is cut separately.
		if (part <= 0.5f) KeepTriangle(triangle, {firstHalf, upToEnd});
		else
		{
			KeepTriangle(triangle, {firstHalf});
			KeepTriangle(triangle, {secondHalf, upToEnd});
		}
		// The soft edge is a strip just past the end, at most 1.5 units wide, and only on the
		// end's side of the middle.
		Cut(triangle, {ahead, through(-stillIn), {stillIn, upToEnd.from - SoftEdge}});
		FadeBeyond(upToEnd);
		AddPolygon();
	}
}

// To nothing at the end of the soft edge.
void ShapeCutter::FadeBeyond(const Line& line)
{
	// AddBetween copies a colour only where the point has one, so each point gets white first.
	m_Shape.colors.resize(m_Shape.points.size(), Color::White);
	for (uint32_t& point : s_Polygon)
	{
		const float beyond = line.from - glm::dot(glm::vec2(m_Shape.points[point]), line.inside);
		point = AddBetween(point, point, 0); // a corner of the picture belongs to its neighbours, too
		// Full on the line, half at 0.75 units beyond it, nothing at 1.5.
		m_Shape.colors[point].a *= std::clamp(1 - beyond / SoftEdge, 0.f, 1.f);
	}
}

void ShapeCutter::KeepTriangle(const uint32_t* triangle, std::initializer_list<Line> inside)
{
	Cut(triangle, inside);
	AddPolygon();
}

void ShapeCutter::Cut(const uint32_t* triangle, std::initializer_list<Line> inside)
{
	s_Polygon.assign(triangle, triangle + 3);
	for (const Line& line : inside) CutAway(line);
}

void ShapeCutter::AddPolygon()
{
	// A triangle cut by lines stays convex, so a fan from its first corner fills it. Fewer than
	// three corners add nothing.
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
		// The edge crosses the line here: depths 2 and -1 put the new corner two thirds of the way
		// from a to b.
		if ((depthA < 0) != (depthB < 0)) s_Kept.push_back(AddBetween(a, b, depthA / (depthA - depthB)));
	}
	s_Polygon.swap(s_Kept);
}

uint32_t ShapeCutter::AddBetween(uint32_t a, uint32_t b, float t)
{
	const auto add = [&](auto& list) { if (b < list.size() && a < list.size()) list.push_back(list[a] + (list[b] - list[a]) * t); };
	add(m_Shape.points);
	add(m_Shape.places);
	if (b < m_Shape.colors.size() && a < m_Shape.colors.size()) m_Shape.colors.push_back(Blend(m_Shape.colors[a], m_Shape.colors[b], t));
	return uint32_t(m_Shape.points.size() - 1);
}

}
