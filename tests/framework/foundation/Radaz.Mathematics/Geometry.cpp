/*
 * Checks lines and triangles, including the cases without a proper answer, which come back as
 * infinity or NaN instead of an error.
 */
#include "TestRun.h"
#include <Radaz.Mathematics/Geometry.h>

using Radaz::Mathematics::Triangle;

TEST_CASE("Lines meet, also when one is vertical")
{
	using Radaz::Mathematics::Line;
	const Line slope({0, 0}, {2, 2}), vertical({1, 0}, {1, 5});
	CHECK(slope.GetY(3) == 3);
	CHECK(vertical.GetX(7) == 1);
	CHECK(std::isinf(vertical.GetY(1)));
	CHECK(std::isnan(vertical.GetY(2)));
	CHECK(Line::GetIntersection(slope, vertical) == glm::vec2(1, 1));
	// Parallel lines have no intersection, so the result is NaN.
	CHECK(std::isnan(Line::GetIntersection(slope, Line({0, 1}, {1, 2})).x));
	// The perpendicular from (2, 0) meets the diagonal at (1, 1).
	CHECK(Line::GetNormalIntersectOnLine({0, 0}, {2, 2}, {2, 0}) == glm::vec2(1, 1));
}

TEST_CASE("Random points of a triangle lie in it")
{
	TestRun run;
	// Many draws are made, since a single point could lie inside by luck.
	for (int i = 0; i < 200; ++i)
		CHECK(Triangle::IsInside({0, 0}, {4, 0}, {0, 2}, Triangle::GetRandomPoint({0, 0}, {4, 0}, {0, 2})));
	CHECK_FALSE(Triangle::IsInside({0, 0}, {0, 2}, {4, 0}, {1, 0.5f})); // clockwise ones contain nothing
}
