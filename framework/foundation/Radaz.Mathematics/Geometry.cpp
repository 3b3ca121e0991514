/*
 * Answers questions about flat lines and triangles in floats. A Line works out its slope form
 * once, in the constructor, and GetY, GetX and GetIntersection read only M, B and Constant, so a
 * later change to P1 or P2 doesn't reach them. Dot goes by the two points instead. The triangle
 * functions keep nothing between calls.
 */
#include "Geometry.h"
#include <cmath>
#include <engine/core/GlobalRandom.h>
#include <engine/core/Numbers.h>
#include <limits>

namespace Radaz::Mathematics
{

namespace
{

constexpr float None = std::numeric_limits<float>::quiet_NaN();

float Cross(glm::vec2 u, glm::vec2 v) { return u.x * v.y - u.y * v.x; }

}

Line::Line(glm::vec2 p1, glm::vec2 p2) : P1(p1), P2(p2), M(None), B(None), Constant(None)
{
	// Two equal points end up here too and count as a vertical line.
	if (p2.x == p1.x)
	{
		Constant = p1.x;
		return;
	}
	M = (p2.y - p1.y) / (p2.x - p1.x);
	B = p1.y - p1.x * M;
}

bool Line::IsVertical() const { return std::isnan(M) && std::isnan(B) && !std::isnan(Constant); }

float Line::GetY(float x) const
{
	if (!IsVertical()) return M * x + B;
	// On the line itself every y fits, which infinity stands for.
	return x == Constant ? std::numeric_limits<float>::infinity() : None;
}

float Line::GetX(float y) const { return IsVertical() ? Constant : (y - B) / M; }

bool Line::IsWithinSegment(glm::vec2 start, glm::vec2 end, glm::vec2 p)
{
	return glm::all(glm::greaterThanEqual(p, glm::min(start, end))) && glm::all(glm::lessThanEqual(p, glm::max(start, end)));
}

glm::vec2 Line::GetIntersection(const Line& line1, const Line& line2)
{
	if (line1.IsVertical() && line2.IsVertical()) return {None, None};
	if (line1.IsVertical()) return {line1.Constant, line2.GetY(line1.Constant)};
	if (line2.IsVertical()) return {line2.Constant, line1.GetY(line2.Constant)};
	// Parallel lines have no single meeting point, and neither have two that coincide.
	if (line1.M == line2.M) return {None, None};
	// y = x and y = -x + 4 give 4 / 2, so they meet at x = 2.
	const float x = (line2.B - line1.B) / (line1.M - line2.M);
	return {x, line1.GetY(x)};
}

glm::vec2 Line::GetNormalIntersectOnLine(glm::vec2 a, glm::vec2 b, glm::vec2 p)
{
	// n is the slope of the perpendicular through p. For a (0, 0), b (2, 2) and p (2, 0), m is 1,
	// n is -1 and the foot is (1, 1).
	const float m = (b.y - a.y) / (b.x - a.x), n = -1 / m;
	const float x = (a.x * m - a.y - (p.x * n - p.y)) / (m - n);
	return {x, n * x - (p.x * n - p.y)};
}

float Line::Dot(const Line& line1, const Line& line2)
{
	return glm::dot(Normalized(line1.P2 - line1.P1), Normalized(line2.P2 - line2.P1));
}

glm::vec2 Plane::ToVector2(glm::vec3 vertice, PlaneType planeType)
{
	switch (planeType)
	{
		case PlaneType::Xy: return {vertice.x, vertice.y};
		case PlaneType::Yz: return {vertice.y, vertice.z};
		case PlaneType::Xz: return {vertice.x, vertice.z};
	}
	return {0, 0};
}

bool Triangle::IsInside(glm::vec2 a, glm::vec2 b, glm::vec2 c, glm::vec2 p)
{
	return Cross(c - b, p - b) >= 0 && Cross(b - a, p - a) >= 0 && Cross(a - c, p - c) >= 0;
}

glm::vec2 Triangle::GetRandomPoint(glm::vec2 a, glm::vec2 b, glm::vec2 c)
{
	float r1 = GlobalRandom::Value(), r2 = GlobalRandom::Value();
	if (r1 + r2 >= 1) // the other half of the parallelogram, folded back
	{
		r1 = 1 - r1;
		r2 = 1 - r2;
	}
	return a + (b - a) * r1 + (c - a) * r2;
}

}
