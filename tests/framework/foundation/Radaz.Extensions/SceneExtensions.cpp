/*
 * Checks paths, search by name and world scale on a chain of three nested objects, A, Body and
 * ARMbody.
 */
#include "TestRun.h"
#include <Radaz.Extensions/SceneExtensions.h>

using namespace Radaz::Extensions;

TEST_CASE("Objects are found by parts of their names, and take their scale in the world")
{
	TestRun run;
	SceneObject* a = SceneObject::New("A");
	SceneObject* b = SceneObject::New("Body", a);
	SceneObject* arm = SceneObject::New("ARMbody", b);
	CHECK(TransformExtensions::GetRelativePath(*arm, a) == "Body/ARMbody");
	// With a given ancestor the path begins below it; with null it begins at the root and includes
	// A.
	CHECK(TransformExtensions::GetRelativePath(*arm, nullptr) == "A/Body/ARMbody");
	std::vector<SceneObject*> found;
	TransformExtensions::FindChildrenByName(*a, found, "body", true);
	CHECK(found == std::vector{b, arm});
	a->SetLocalScale(4);
	TransformExtensions::SetLossyScale(*arm, glm::vec3(2));
	CHECK(arm->LocalScale() == glm::vec3(0.5f));
}
