#pragma once
#include <engine/core/Namespace.h>
#include <glm/glm.hpp>
#include <vector>

namespace Radaz::Mathematics
{

// Points on Bezier curves; t runs from 0 to 1 and is not held there.
class Bezier
{
public:
	template <class Vector> static Vector Quadratic(float t, Vector p0, Vector p1, Vector p2)
	{
		const float u = 1 - t;
		return u * u * p0 + 2 * u * t * p1 + t * t * p2;
	}

	template <class Vector> static Vector Cubic(float t, Vector p0, Vector p1, Vector p2, Vector p3)
	{
		const float u = 1 - t;
		return u * u * u * p0 + 3 * u * u * t * p1 + 3 * u * t * t * p2 + t * t * t * p3;
	}
};

// An endless line through two points: y = M x + B, or x = Constant when it is vertical. What doesn't exist is no number.
class Line
{
public:
	Line(glm::vec2 p1, glm::vec2 p2);

	glm::vec2 P1, P2;
	float M, B, Constant;

	bool IsVertical() const;
	float GetY(float x) const;
	float GetX(float y) const;

	static bool IsWithinSegment(glm::vec2 start, glm::vec2 end, glm::vec2 p); // in the box that the two points span
	static bool IsWithinSegment(const Line& line, glm::vec2 p) { return IsWithinSegment(line.P1, line.P2, p); }
	static glm::vec2 GetIntersection(const Line& line1, const Line& line2);
	static glm::vec2 GetIntersection(glm::vec2 a, glm::vec2 b, glm::vec2 c, glm::vec2 d) { return GetIntersection(Line(a, b), Line(c, d)); }
	static glm::vec2 GetNormalIntersectOnLine(glm::vec2 a, glm::vec2 b, glm::vec2 p); // not for level or upright lines
	static float Dot(const Line& line1, const Line& line2); // of their directions
};

enum class PlaneType { Xy, Yz, Xz };

class Plane
{
public:
	static glm::vec2 ToVector2(glm::vec3 vertice, PlaneType planeType);
};

class Triangle
{
public:
	static bool IsInside(glm::vec2 a, glm::vec2 b, glm::vec2 c, glm::vec2 p); // edges count; corners run counter-clockwise
	static glm::vec2 GetRandomPoint(glm::vec2 a, glm::vec2 b, glm::vec2 c);
};

}
