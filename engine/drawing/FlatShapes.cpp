/*
 * Collects coloured triangles for flat shapes and hands them to a mesh. Triangles refer to points
 * by index, so points are only ever appended, each with its colour. The soft edge comes from a
 * second row of points with opacity 0, a pixel away from the full colour. Discs and rectangles are
 * outlines for Fill, and FadeOut goes through Shade, which changes the opacity of what is there
 * already.
 */
#include "FlatShapes.h"
#include "Triangles.h"
#include <algorithm>
#include <cmath>
#include <glm/gtc/constants.hpp>

namespace Engine
{

glm::vec2 Direction(float angle) { return {std::cos(angle), std::sin(angle)}; }

namespace
{

constexpr float StepsOfTurn = 48; // for a whole circle

// Each corner becomes part of a circle, a smaller one where its sides are too short.
std::vector<glm::vec2> Rounded(const std::vector<glm::vec2>& outline, float radius)
{
	std::vector<glm::vec2> rounded;
	for (size_t i = 0, count = outline.size(); i < count; ++i)
	{
		const glm::vec2 corner = outline[i], back = outline[(i + count - 1) % count] - corner, on = outline[(i + 1) % count] - corner;
		// Half the angle between the two sides. At a square corner that is 45 degrees, its tangent
		// 1, and the cut as long as the radius.
		const float half = std::acos(std::clamp(glm::dot(glm::normalize(back), glm::normalize(on)), -1.f, 1.f)) / 2;
		// No cut goes past the middle of a side, so the arcs of two neighbouring corners can meet
		// but not overlap.
		const float cut = std::min({radius / std::tan(half), glm::length(back) / 2, glm::length(on) / 2});
		if (cut < 0.001f * radius) // nearly straight
		{
			rounded.push_back(corner);
			continue;
		}
		const glm::vec2 from = corner + glm::normalize(back) * cut, to = corner + glm::normalize(on) * cut;
		// The middle between the two ends lies cut * cos(half) from the corner and the centre cut
		// / cos(half), hence the square.
		const glm::vec2 centre = corner + ((from + to) / 2.f - corner) / (std::cos(half) * std::cos(half));
		const float begin = std::atan2(from.y - centre.y, from.x - centre.x), end = std::atan2(to.y - centre.y, to.x - centre.x);
		const float turn = std::remainder(end - begin, glm::two_pi<float>());
		// A quarter turn takes 12 steps; the 0.01 keeps a rounding error from making it 13.
		const int steps = std::max(1, int(std::ceil(std::abs(turn) / glm::two_pi<float>() * StepsOfTurn - 0.01f)));
		for (int step = 0; step <= steps; ++step)
		{
			const glm::vec2 point = centre + Direction(begin + turn * float(step) / float(steps)) * glm::distance(from, centre);
			// In a disc each arc begins where the last one ended; a point that came twice would
			// give the outline a side without length.
			if (rounded.empty() || glm::distance(rounded.back(), point) > 0.001f * radius) rounded.push_back(point);
		}
	}
	if (glm::distance(rounded.front(), rounded.back()) <= 0.001f * radius) rounded.pop_back();
	return rounded;
}

}

uint32_t FlatShapes::Add(glm::vec2 point, Color color)
{
	m_Points.emplace_back(point, 0);
	m_Colors.push_back(color);
	return uint32_t(m_Points.size() - 1);
}

void FlatShapes::Fill(std::vector<glm::vec2> outline, Color color, float corner)
{
	if (corner > 0) outline = Rounded(outline, corner);
	const int count = int(outline.size());
	std::vector<glm::vec2> inner, outer;
	for (int i = 0; i < count; ++i)
	{
		const glm::vec2 along = glm::normalize(outline[(i + 1) % count] - outline[(i + count - 1) % count]);
		// Counter-clockwise, the right-hand side of the way is outside: along the bottom, (1, 0)
		// gives (0, -1).
		const glm::vec2 outwards = glm::vec2(along.y, -along.x) * m_Pixel * 0.5f;
		inner.push_back(outline[i] - outwards);
		outer.push_back(outline[i] + outwards);
	}
	std::vector<glm::ivec3> triangles;
	try { triangles = Triangulated(inner); }
	catch (const std::runtime_error&)
	{
		Triangulated(outline); // throws again if the outline is wrong
		return;                // else it is thinner than its soft edge somewhere, as a thing that shrinks away for its last frame
	}
	// Inner points come first, so the outer partner of each is count further on.
	const uint32_t first = uint32_t(m_Points.size());
	for (const glm::vec2 point : inner) Add(point, color);
	for (const glm::vec2 point : outer) Add(point, color.WithAlpha(0));
	for (const glm::ivec3& triangle : triangles) for (int i = 0; i < 3; ++i) m_Triangles.push_back(first + triangle[i]);
	for (int i = 0; i < count; ++i)
	{
		const uint32_t here = first + i, next = first + (i + 1) % count;
		m_Triangles.insert(m_Triangles.end(), {here, here + count, next + count, here, next + count, next});
	}
}

void FlatShapes::RoundedRectangle(glm::vec2 middle, glm::vec2 size, float corner, Color color)
{
	const glm::vec2 reach = size / 2.f;
	Fill({middle - reach, middle + glm::vec2(reach.x, -reach.y), middle + reach, middle + glm::vec2(-reach.x, reach.y)}, color, corner);
}

void FlatShapes::Stroke(const std::vector<glm::vec2>& way, float width, Color color)
{
	if (way.empty()) return;
	const bool isRing = way.size() > 3 && way.front() == way.back();
	if (!isRing) Disc(way.front(), width / 2, color);
	if (way.size() < 2) return;
	if (!isRing) Disc(way.back(), width / 2, color);

	const float edges[] = {-width / 2 - m_Pixel / 2, -width / 2 + m_Pixel / 2, width / 2 - m_Pixel / 2, width / 2 + m_Pixel / 2};
	for (size_t i = 0; i < way.size(); ++i)
	{
		// A ring's last point repeats its first, so both take the same two neighbours and the seam
		// closes: of five points, 0 and 4 look at 3 and 1.
		const size_t last = way.size() - 1, before = i ? i - 1 : isRing ? last - 1 : 0, after = i < last ? i + 1 : isRing ? 1 : last;
		const glm::vec2 along = glm::normalize(way[after] - way[before]), across(-along.y, along.x);
		const uint32_t row = uint32_t(m_Points.size());
		for (int edge = 0; edge < 4; ++edge) Add(way[i] + across * edges[edge], edge == 0 || edge == 3 ? color.WithAlpha(0) : color);
		// Each row of four is tied to the one before, whose points lie 4 indices lower.
		if (i) for (uint32_t edge = row; edge < row + 3; ++edge)
			m_Triangles.insert(m_Triangles.end(), {edge - 4, edge - 3, edge + 1, edge - 4, edge + 1, edge});
	}
}

void FlatShapes::FadeOut(glm::vec2 from, glm::vec2 to)
{
	const glm::vec2 way = to - from;
	// From 0 to 10, a point at 4 keeps 0.6 of its opacity; what lies before the start keeps all,
	// past the end none.
	Shade([&](glm::vec2 point) { return std::clamp(1 - glm::dot(point - from, way) / glm::dot(way, way), 0.f, 1.f); });
}

void FlatShapes::Shade(const std::function<float(glm::vec2)>& strengthAt)
{
	for (size_t i = 0; i < m_Points.size(); ++i) m_Colors[i].a *= strengthAt(glm::vec2(m_Points[i]));
}

void FlatShapes::WriteTo(Mesh& mesh) const
{
	mesh.Clear();
	mesh.SetPoints(m_Points);
	mesh.SetColors(m_Colors);
	mesh.SetTriangles(m_Triangles);
}

}
