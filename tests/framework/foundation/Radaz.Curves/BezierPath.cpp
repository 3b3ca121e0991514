/*
 * Checks a path from its control points to its sampled points. Sampling is a step of its own:
 * after points or settings have changed, PreCalculatePoints has to run before PathPoints or
 * GetPointOnPath reflect them. The last case tests the helper keys of the path tool without any
 * path.
 */
#include "TestRun.h"
#include <Radaz.Curves/BezierHelperFunction.h>
#include <Radaz.Curves/BezierPath.h>

using namespace Radaz::Curves;

static BezierPath* NewPath(std::vector<glm::vec3> points = {})
{
	auto* path = SceneObject::New("path")->Add<BezierPath>();
	if (!points.empty()) path->SetPoints(std::move(points));
	return path;
}

TEST_CASE("A path is sampled and asked by ratio")
{
	TestRun run;
	BezierPath* path = NewPath();
	CHECK_THROWS(path->GetPointOnPath(0.5f, Space::Local)); // too early
	path->PreCalculatePoints();
	CHECK(path->PathPoints().size() == 51);
	CHECK(path->GetPointOnPath(0, Space::Local) == glm::vec3(0));
	// A ratio beyond 1 is held at the end of the path.
	CHECK(path->GetPointOnPath(5, Space::Local) == glm::vec3(1, 0, 0));
	path->Owner().SetPosition({10, 0, 0});
	CHECK(path->GetPointOnPath(0.5f, Space::World).x == doctest::Approx(10.5).epsilon(0.01));
	CHECK(path->GetNearestPoint({10.5f, 2, 0}, 0.01f, Space::World) == doctest::Approx(0.5).epsilon(0.03));
}

TEST_CASE("A path in a scene needs its control points only")
{
	TestRun run;
	run.AddFile("scenes/road.xml", "<scene><object><BezierPath _points=\"0 0 0, 1 0 0, 2 0 0, 3 0 0\"/></object></scene>");
	Scenes::Load("road");
	auto* path = Scenes::FindOne<BezierPath>();
	path->PreCalculatePoints();
	CHECK(path->GetPointOnPath(0.5f, Space::Local).x == doctest::Approx(1.5).epsilon(0.02));
}

TEST_CASE("Points at equal distances")
{
	TestRun run;
	BezierPath* path = NewPath({{0, 0, 0}, {1, 0, 0}, {2, 0, 0}, {3, 0, 0}});
	CHECK(path->Length() == doctest::Approx(2.97));
	path->CurveDefinition = CurveDefinition::Distance;
	path->PreCalculatePoints();
	// At 0, 1, 2 and 3 along the straight line, both ends included.
	REQUIRE(path->PathPoints().size() == 4);
	CHECK(path->PathPoints()[2].x == doctest::Approx(2));
	path->PointDistance = 1e-6f; // too short to get anywhere
	path->PreCalculatePoints();
	CHECK(path->PathPoints().size() == 2);
	// Near 10000 neighbouring floats lie about 0.001 apart, so adding 0.0001 gives the same number
	// again, and a walk by such steps would never end.
	path->PointDistance = 1e-4f; // and this is, far from the middle
	path->SetPoints({{10000, 0, 0}, {10001, 0, 0}, {10002, 0, 0}, {10003, 0, 0}});
	path->PreCalculatePoints();
	CHECK(path->PathPoints().size() == 2);
	path->PointDistance = 1;
	path->SetPoints({});
	CHECK_THROWS(path->Add({1, 0, 0}));
}

TEST_CASE("Anchors are added without changing the curve, and taken away")
{
	TestRun run;
	BezierPath* path = NewPath();
	path->PreCalculatePoints();
	const glm::vec3 before = path->GetPointOnPath(0.3f, Space::Local);
	path->Add({0.5f, 0.75f, 0});
	// A new anchor brings two handles, so 4 points become 7. The first Reduce takes the three away
	// again, and the second must leave the last curve's 4 alone.
	CHECK(path->Points().size() == 7);
	path->PreCalculatePoints();
	CHECK(glm::distance(path->GetPointOnPath(0.3f, Space::Local), before) < 0.02f);
	path->Reduce();
	path->Reduce();
	CHECK(path->Points().size() == 4);
	path->GenerateFourPointBezier({{0, 0, 0}}, 1, Space::Local);
	CHECK(run.Logged("not enough nodes"));
	path->GenerateFourPointBezier({{0, 0, 0}, {4, 0, 0}}, 3, Space::Local);
	// The first handle stands a third of the way from 0 to 4.
	CHECK(glm::distance(path->Points()[1], glm::vec3(4 / 3., 2, 0)) < 1e-5f);
}

TEST_CASE("A key of the path tool works while it is held")
{
	BezierHelperFunction snap(Key::Space, "snap", [](glm::vec3 pointer) { return glm::round(pointer); });
	snap.ProcessHelperFunction(Key::Tab);
	CHECK_FALSE(snap.IsBeingUsed);
	snap.ProcessHelperFunction(Key::Space);
	// Each part is rounded by itself, so (1.2, 0.9, 0) snaps to (1, 1, 0).
	snap.ProcessHelperFunction(glm::vec3(1.2f, 0.9f, 0));
	CHECK(snap.OutputPosition == glm::vec3(1, 1, 0));
	// Given Tab instead of Space, the check takes the helper's key as let go.
	snap.CheckFunctionRelease(Key::Tab);
	CHECK_FALSE(snap.IsBeingUsed);

	BezierHelperFunction nowhere(Key::Space, "nowhere", [] { return glm::vec3(NAN, 0, 0); });
	// A result that is not a number must not switch the helper on, even with the right key.
	nowhere.ProcessHelperFunction(Key::Space);
	CHECK_FALSE(nowhere.IsBeingUsed);
}
