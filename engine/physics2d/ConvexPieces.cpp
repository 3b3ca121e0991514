/*
 * Cuts a simple outline into triangles ear by ear, then merges them greedily into larger convex
 * pieces. The outline is first turned counter-clockwise, because the ear test, the filter on
 * triangles and the convexity test all read a left turn as convex. Corners are copied and never
 * computed, so shared edges can be found by exact comparison.
 */
#include "ConvexPieces.h"
#include <engine/physics/Convex.h>

namespace Engine
{

namespace
{

using Outline = std::vector<glm::vec2>;

// Above 0 when the way from a over b to c turns left.
double Turn(glm::vec2 a, glm::vec2 b, glm::vec2 c)
{
	const glm::dvec2 one = glm::dvec2(b) - glm::dvec2(a), other = glm::dvec2(c) - glm::dvec2(b);
	return one.x * other.y - one.y * other.x;
}

// Signed: a fan from the first corner sums doubled triangle areas, so the counter-clockwise unit
// square gives (1 + 1) / 2 = 1 and the clockwise one -1.
double Area(const Outline& outline)
{
	double sum = 0;
	for (size_t i = 1; i + 1 < outline.size(); ++i) sum += Turn(outline[0], outline[i], outline[i + 1]);
	return sum / 2;
}

void DropNeedlessCorners(Outline& outline, double flatness)
{
	for (size_t i = 0; i < outline.size() && outline.size() > 2;)
	{
		const size_t count = outline.size();
		const bool isNeedless = std::abs(Turn(outline[(i + count - 1) % count], outline[i], outline[(i + 1) % count])) <= flatness;
		// The next corner slides into place i, so i stays.
		if (isNeedless) outline.erase(outline.begin() + long(i));
		else ++i;
	}
}

bool IsEar(const Outline& outline, size_t i)
{
	const size_t count = outline.size();
	const glm::vec2 a = outline[(i + count - 1) % count], b = outline[i], c = outline[(i + 1) % count];
	if (Turn(a, b, c) <= 0) return false;
	return std::none_of(outline.begin(), outline.end(), [&](glm::vec2 p)
	{
		// Compared by value, so another corner at the same place as a, b or c doesn't spoil the
		// ear; one on its edge does.
		return p != a && p != b && p != c && Turn(a, b, p) >= 0 && Turn(b, c, p) >= 0 && Turn(c, a, p) >= 0;
	});
}

std::vector<Outline> Triangles(Outline outline)
{
	std::vector<Outline> triangles;
	while (outline.size() > 3)
	{
		size_t ear = 0;
		while (ear < outline.size() && !IsEar(outline, ear)) ++ear;
		if (ear == outline.size()) ear = 0; // it crosses itself: cut anywhere, and cover about what is meant
		const size_t count = outline.size();
		triangles.push_back({outline[(ear + count - 1) % count], outline[ear], outline[(ear + 1) % count]});
		outline.erase(outline.begin() + long(ear));
	}
	triangles.push_back(outline);
	// A forced cut can yield triangles that are flat or clockwise.
	std::erase_if(triangles, [](const Outline& triangle) { return Area(triangle) <= 0; });
	return triangles;
}

// The two as one, when they share an edge and stay convex.
Outline Joined(const Outline& a, const Outline& b)
{
	for (size_t i = 0; i < a.size(); ++i)
		for (size_t j = 0; j < b.size(); ++j)
		{
			// Both run counter-clockwise, so a shared edge runs the opposite way in b.
			if (a[i] != b[(j + 1) % b.size()] || a[(i + 1) % a.size()] != b[j]) continue;
			Outline joined;
			for (size_t k = 1; k <= a.size(); ++k) joined.push_back(a[(i + k) % a.size()]);
			// Skips the two shared corners: two triangles give 3 + 1 = 4.
			for (size_t k = 2; k < b.size(); ++k) joined.push_back(b[(j + k) % b.size()]);
			const size_t count = joined.size();
			if (count > Convex::MostPoints) return {};
			for (size_t k = 0; k < count; ++k) if (Turn(joined[k], joined[(k + 1) % count], joined[(k + 2) % count]) < 0) return {};
			return joined;
		}
	return {};
}

}

std::vector<std::vector<glm::vec2>> ConvexPieces(std::vector<glm::vec2> outline)
{
	if (outline.size() < 3) return {};
	const double area = Area(outline);
	if (area < 0) std::reverse(outline.begin(), outline.end());
	// Grows with the outline: 100 by 100 gives 1e-5, compared with twice a triangle's area.
	DropNeedlessCorners(outline, std::abs(area) * 1e-9);
	if (outline.size() < 3) return {};

	std::vector<Outline> pieces;
	for (const Outline& triangle : Triangles(std::move(outline)))
	{
		bool isJoined = false;
		for (Outline& piece : pieces)
		{
			Outline joined = Joined(piece, triangle);
			if (joined.empty()) continue;
			piece = std::move(joined);
			isJoined = true;
			break;
		}
		if (!isJoined) pieces.push_back(triangle);
	}
	return pieces;
}

}
