#include "TestRun.h"
#include <engine/physics2d/Colliders2D.h>
#include <engine/physics2d/Physics2D.h>
#include <engine/physics3d/Colliders3D.h>
#include <engine/physics3d/Physics3D.h>

namespace
{

template <class T> T* At(glm::vec3 position, const char* name = "thing")
{
	SceneObject* object = SceneObject::New(name);
	object->SetPosition(position);
	return object->Add<T>();
}

std::string Names(const std::vector<Ref<Collider>>& colliders)
{
	std::string names;
	for (const auto& collider : colliders) names += (names.empty() ? "" : " ") + collider->Name();
	return names;
}

std::string Names(const std::vector<Hit>& hits)
{
	std::string names;
	for (const Hit& hit : hits) names += (names.empty() ? "" : " ") + hit.Object().Name();
	return names;
}

}

TEST_CASE("Queries answer nearest first, then oldest first, and obey their filter")
{
	TestRun run;
	At<BoxCollider3D>({0, 0, 6}, "far");
	auto* trigger = At<SphereCollider3D>({0, 0, 4}, "trigger");
	trigger->SetTrigger(true);
	At<BoxCollider3D>({0.2f, 0, 2}, "near");
	At<CapsuleCollider3D>({-0.2f, 0, 2}, "twin")->SetSize(0.5f, 1);
	At<BoxCollider3D>({0, 0, 0}, "here")->Owner().SetLayer(Layers::Number("GUI"));

	const Ray ray{{0, 0, 0}, {0, 0, 1}};
	CHECK(Names(Physics3D::RayCast(ray)) == "near twin trigger far"); // not what it begins in
	CHECK(Names(Physics3D::RayCast(ray, 3)) == "near twin");
	CHECK(Names(Physics3D::RayCast(ray, 100, {.withTriggers = false, .most = 3})) == "near twin far");
	CHECK(Names(Physics3D::RayCast(ray, 100, {.only = trigger})) == "trigger");
	CHECK(Names(Physics3D::SphereCast({0, 0, 0}, 0.1f, {0, 0, 3})) == "here near twin");
	CHECK(Names(Physics3D::SphereCast({0, 0, 0}, 0.1f, {0, 0, 3}, {.layers = Layers::Mask({"GUI", "unknown"})})) == "here");
	CHECK(Names(Physics3D::OverlapSphere({0, 0, 3}, 0.6f)) == "trigger near twin");
	CHECK(Physics3D::RayCast(ray)[0].distance == doctest::Approx(1.5));
	CHECK(Physics3D::RayCast(ray)[0].normal == glm::vec3(0, 0, -1));
}

TEST_CASE("Queries and bounds see each change made before them")
{
	TestRun run;
	auto* box = At<BoxCollider2D>({100, 0, 50}, "box");
	box->SetSize({20, 40});
	const auto isAt = [](glm::vec2 point) { return !Physics2D::OverlapPoint(point).empty(); };
	CHECK(isAt({109, 19}));
	CHECK_FALSE(isAt({111, 0}));

	box->Owner().Move({10, 0, 0});
	CHECK(isAt({119, 0}));
	CHECK_FALSE(isAt({99, 0}));

	box->Owner().SetLocalScale({2, 1, 1});
	box->SetOffset({5, 0});
	CHECK(box->Bounds().Centre().x == doctest::Approx(120));
	CHECK(isAt({139, 0}));
	box->Owner().SetAngles({0, 180, 0}); // mirrored
	CHECK(isAt({81, 0}));
	CHECK_FALSE(isAt({121, 0}));

	SceneObject* parent = SceneObject::New("parent");
	box->Owner().SetParent(parent, Keep::World);
	parent->Move({0, 1000, 0});
	CHECK(isAt({81, 1000}));
	parent->SetActive(false);
	CHECK_FALSE(isAt({81, 1000}));
	CHECK(box->Bounds().IsEmpty());
	parent->SetActive(true);
	box->SetEnabled(false);
	CHECK_FALSE(isAt({81, 1000}));
}

TEST_CASE("A box that stands on another doesn't touch it, wherever in the world")
{
	TestRun run;
	auto* floor = At<BoxCollider3D>({0, 0, 0});
	floor->SetSize({3, 0.7f, 3});
	for (int i = 0; i < 200; ++i)
	{
		const float height = float(i) * 0.37f;
		floor->Owner().SetPosition({0, height, 0});
		floor->Owner().SetAngles({0, float(i) * 7, 0});
		const auto cast = [&](float gap) { return Physics3D::BoxCast({0, height + 0.35f + 0.545f + gap, 0}, {0.5f, 1.09f, 0.5f}, glm::quat(1, 0, 0, 0), {0.005f, 0, 0}); };
		REQUIRE(cast(0).empty());
		REQUIRE(cast(-0.001f).size() == 1);
	}
}

TEST_CASE("A concave outline is solid exactly where it is drawn, in either direction")
{
	TestRun run;
	std::vector<glm::vec2> comb; // teeth pointing up, 2 wide with gaps of 2
	for (int i = 0; i < 20; ++i) for (const glm::vec2 corner : {glm::vec2(0, 1), glm::vec2(0, 5), glm::vec2(2, 5), glm::vec2(2, 1)}) comb.push_back(corner + glm::vec2(i * 4, 0));
	comb.insert(comb.end(), {{80, 1}, {80, 0}, {40, 0}, {0, 0}});
	auto* collider = At<PolygonCollider2D>({0, 0, 0});
	for (const bool isReversed : {false, true})
	{
		if (isReversed) std::reverse(comb.begin(), comb.end());
		collider->SetPoints(comb);
		for (float x = 0.5f; x < 80; ++x)
		{
			REQUIRE(Physics2D::OverlapPoint({x, 0.5f}).size() == 1);
			REQUIRE(Physics2D::OverlapPoint({x, 3}).size() == (int(x) % 4 < 2));
		}
	}
	CHECK(Physics2D::OverlapCircle({3, 3}, 0.99f).empty());
	CHECK(Physics2D::OverlapCircle({3, 3}, 1.01f).size() == 1);
}
