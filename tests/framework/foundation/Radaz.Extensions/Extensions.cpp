/*
 * Checks vectors as text, the paths, search and scale of nested objects, and the mirroring of a
 * mesh. A text that can't be parsed doesn't throw: it gives a zero vector and leaves a message in
 * the log.
 */
#include "TestRun.h"
#include <Radaz.Types/Errors.h>
#include <Radaz.Extensions/DrawingExtensions.h>
#include <Radaz.Extensions/SceneExtensions.h>
#include <Radaz.Extensions/VectorExtensions.h>

using namespace Radaz::Extensions;

TEST_CASE("Vectors are read from and written as text")
{
	TestRun run;
	CHECK(Vector3Extensions::Parse("(1, 2, 3)") == glm::vec3(1, 2, 3));
	// A three-part vector needs three numbers. The message quotes the text without its brackets.
	CHECK(Vector3Extensions::Parse("(1, 2)") == glm::vec3(0));
	CHECK(run.Logged("Cannot parse text: 1, 2"));
	// 4.0 is accepted because it is whole. With 4.5 the entire vector becomes zero, including the
	// valid 2.
	CHECK(Vector2IntExtensions::Parse("(4.0,-2)") == glm::ivec2(4, -2));
	CHECK(Vector2IntExtensions::Parse("(4.5, 2)") == glm::ivec2(0));
	CHECK(run.Logged("Cannot parse text: 4.5, 2"));
	CHECK(Vector2Extensions::ToStringInvariant({1.5f, -2}) == "(1.5, -2)");
	// A right angle still counts as the same direction; anything wider doesn't.
	CHECK(Vector2Extensions::IsSameDirection({1, 0}, {0, 1}));
	CHECK_FALSE(Vector2Extensions::IsSameDirection({1, 0}, {-1, 0.01f}));
	CHECK(Vector3Extensions::GetCubeVertices(2)[1] == glm::vec3(-1, -1, 1));
	CHECK_FALSE(QuaternionExtensions::IsValid(glm::quat(0, 0, 0, 0)));
}

TEST_CASE("Objects are found by parts of their names, and take their scale in the world")
{
	TestRun run;
	SceneObject* a = SceneObject::New("A");
	SceneObject* b = SceneObject::New("Body", a);
	SceneObject* arm = SceneObject::New("ARMbody", b);
	CHECK(TransformExtensions::GetRelativePath(*arm, a) == "Body/ARMbody");
	CHECK(TransformExtensions::GetRelativePath(*arm, nullptr) == "A/Body/ARMbody");
	std::vector<SceneObject*> found;
	// Both names match in spite of their case, and the search reaches arm, which is a grandchild.
	TransformExtensions::FindChildrenByName(*a, found, "body", true);
	CHECK(found == std::vector{b, arm});
	a->SetLocalScale(4);
	// The parents already scale by 4, so a scale of 2 in the world needs 2 / 4 = 0.5 locally.
	TransformExtensions::SetLossyScale(*arm, glm::vec3(2));
	CHECK(arm->LocalScale() == glm::vec3(0.5f));
}

TEST_CASE("A mirrored mesh is a copy")
{
	TestRun run;
	Mesh* quad = Mesh::NewQuad({0, 0, 1, 1}, {0, 0, 0.25f, 1});
	const float before = quad->Places()[0].x;
	CHECK(MeshExtensions::MirrorU(*quad, 0, 0)->Places()[0].x == 1 - before);
	CHECK(quad->Places()[0].x == before);
	CHECK_THROWS_AS(MeshExtensions::MirrorU(*quad, 0, 8), Radaz::ArgumentOutOfRangeError);
}
