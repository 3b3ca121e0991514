/*
 * Fills an outline by looking through the points that are left for a convex corner whose triangle
 * is free of the others, noting it and dropping its middle point. Each cut takes one point, so n
 * points give n - 2 triangles, and fewer than three give none.
 */
#include "Triangles.h"
#include <algorithm>
#include <stdexcept>

namespace Engine
{

namespace
{

float Cross(glm::vec2 a, glm::vec2 b) { return a.x * b.y - a.y * b.x; }

bool Contains(glm::vec2 a, glm::vec2 b, glm::vec2 c, glm::vec2 point)
{
	return Cross(b - a, point - a) >= 0 && Cross(c - b, point - b) >= 0 && Cross(a - c, point - c) >= 0;
}

}

// Cuts off one corner after the other that has no other point in it.
std::vector<glm::ivec3> Triangulated(const std::vector<glm::vec2>& outline)
{
	std::vector<int> left;
	for (size_t i = 0; i < outline.size(); ++i) left.push_back(int(i));
	std::vector<glm::ivec3> triangles;
	while (left.size() > 2)
	{
		const size_t count = left.size();
		const auto isEar = [&](size_t i)
		{
			const int a = left[(i + count - 1) % count], b = left[i], c = left[(i + 1) % count];
			// A negative value is a dent. Points in a straight line give 0 and may be cut off too,
			// as a triangle without area.
			if (Cross(outline[b] - outline[a], outline[c] - outline[b]) < 0) return false;
			return std::none_of(left.begin(), left.end(), [&](int other)
			{
				return other != a && other != b && other != c && Contains(outline[a], outline[b], outline[c], outline[other]);
			});
		};
		size_t ear = 0;
		while (ear < count && !isEar(ear)) ++ear;
		if (ear == count) throw std::runtime_error("the outline crosses itself or runs clockwise");
		triangles.emplace_back(left[(ear + count - 1) % count], left[ear], left[(ear + 1) % count]);
		left.erase(left.begin() + long(ear));
	}
	return triangles;
}

}
