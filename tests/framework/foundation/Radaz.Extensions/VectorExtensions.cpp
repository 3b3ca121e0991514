/*
 * Checks vectors as text, the comparison of directions, the order in which combinations are
 * listed, and which quaternions count as valid rotations.
 */
#include "TestRun.h"
#include <Radaz.Extensions/VectorExtensions.h>

using namespace Radaz::Extensions;

TEST_CASE("Vectors are read from and written as text")
{
	TestRun run;
	CHECK(Vector3Extensions::Parse("(1, 2, 3)") == glm::vec3(1, 2, 3));
	CHECK(Vector3Extensions::Parse("(1, 2)") == glm::vec3(0));
	CHECK(run.Logged("Cannot parse text: 1, 2"));
	CHECK(Vector2IntExtensions::Parse("(4.0,-2)") == glm::ivec2(4, -2));
	// One part that isn't whole spoils the whole vector: y becomes 0 too, though 2 could be read.
	CHECK(Vector2IntExtensions::Parse("(4.5, 2)") == glm::ivec2(0));
	CHECK(run.Logged("Cannot parse text: 4.5, 2"));
	CHECK(Vector2Extensions::ToStringInvariant({1.5f, -2}) == "(1.5, -2)");
}

TEST_CASE("Directions agree up to a right angle")
{
	CHECK(Vector2Extensions::IsSameDirection({1, 0}, {0, 1}));
	// The slight turn towards y doesn't help, as the angle is still far beyond 90 degrees.
	CHECK_FALSE(Vector2Extensions::IsSameDirection({1, 0}, {-1, 0.01f}));
	CHECK(Vector2Extensions::IsSameDirection({0, 0}, {-1, 0})); // nowhere agrees with everything
}

TEST_CASE("Combinations change their last axis fastest")
{
	CHECK(Vector2Extensions::GetCartesianProduct({1, 2}, {3, 4}) == std::vector<glm::vec2>{{1, 3}, {1, 4}, {2, 3}, {2, 4}});
	// A side of 2 puts the corners at -1 and 1. Index 1 differs from the corner (-1, -1, -1) in z
	// alone, the axis that changes first.
	CHECK(Vector3Extensions::GetCubeVertices(2)[1] == glm::vec3(-1, -1, 1));
}

TEST_CASE("A turn of all zeros or no numbers is none")
{
	CHECK(QuaternionExtensions::IsValid(glm::quat(1, 0, 0, 0)));
	CHECK_FALSE(QuaternionExtensions::IsValid(glm::quat(0, 0, 0, 0)));
	CHECK_FALSE(QuaternionExtensions::IsValid(glm::quat(1, NAN, 0, 0)));
}
