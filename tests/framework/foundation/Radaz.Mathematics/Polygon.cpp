/*
 * Checks how an outline is split into triangles and how the Polygon component uses them for its
 * mesh, its hit test and its collider. Changed vertices or depth take effect through Refresh, so
 * the cases call it before they look.
 */
#include "TestRun.h"
#include <Radaz.Mathematics/Polygon.h>
#include <engine/physics3d/Physics3D.h>

using Radaz::Mathematics::Polygon;

TEST_CASE("Outlines become triangles, unless they cross themselves")
{
	using Indices = std::vector<int>;
	// The outline runs counterclockwise here and clockwise below, yet both results have clockwise
	// triangles.
	CHECK(*Polygon::Triangulate({{0, 0}, {1, 0}, {1, 1}, {0, 1}}) == Indices{3, 2, 1, 1, 0, 3});
	CHECK(*Polygon::Triangulate({{0, 1}, {1, 1}, {1, 0}, {0, 0}}) == Indices{0, 1, 2, 2, 3, 0});
	CHECK_FALSE(Polygon::Triangulate({{0, 0}, {1, 1}, {1, 0}, {0, 1}}));
	CHECK_FALSE(Polygon::Triangulate({{0, 0}, {1, 1}}));
}

TEST_CASE("A polygon fills its mesh and knows what lies in it")
{
	TestRun run;
	SceneObject* object = SceneObject::New("field");
	auto* filter = object->Add<MeshFilter>();
	auto* polygon = object->Add<Polygon>();
	polygon->Vertices = {{0, 0, 0}, {2, 0, 0}, {2, 1, 0}, {0, 1, 0}};
	object->SetPosition({10, 0, 0});
	polygon->Refresh();
	CHECK(filter->SharedMesh()->Triangles().size() == 6);
	// The mesh keeps local places, without the object's offset of 10.
	CHECK(filter->SharedMesh()->Places()[2] == glm::vec4(2, 1, 0, 0));
	// The point is taken in the world: x 11 is 1 locally, and z plays no part.
	CHECK(polygon->IsInside({11, 0.5f, 7}));
	CHECK_FALSE(polygon->IsInside({1, 0.5f, 0}));
	// The closing edge isn't counted: 2 + 1 + 2 = 5.
	CHECK(polygon->Length() == 5);
	CHECK(polygon->IsInside({polygon->GetRandomPoint(), 0}));
}

TEST_CASE("A polygon can be hit from the front, and with a depth from the side too")
{
	TestRun run;
	SceneObject* object = SceneObject::New("field");
	object->Add<MeshFilter>();
	object->Add<MeshCollider3D>();
	auto* polygon = object->Add<Polygon>();
	polygon->Vertices = {{0, 0, 0}, {2, 0, 0}, {2, 1, 0}, {0, 1, 0}};
	polygon->Refresh();
	const Ray fromTheFront{{1, 0.5f, -5}, {0, 0, 1}}, fromTheSide{{-5, 0.5f, 1}, {1, 0, 0}};
	CHECK(Physics3D::RayCast(fromTheFront).front().distance == doctest::Approx(5));
	CHECK(Physics3D::RayCast(fromTheSide).empty());

	polygon->UseColliderDepth = true;
	polygon->ColliderDepth = 4;
	polygon->Refresh();
	// The depth of 4 spreads evenly round z 0, so the front moves to -2, which is 3 from the ray's
	// start at -5.
	CHECK(Physics3D::RayCast(fromTheFront).front().distance == doctest::Approx(3));
	CHECK(Physics3D::RayCast(fromTheSide).front().distance == doctest::Approx(5));
}
