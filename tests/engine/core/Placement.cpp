/*
 * Checks rotation, parenting and the smoothing between physics steps with numbers that can be
 * worked out by hand. Pusher moves its object by 1 in each step of 0.02 seconds, so a position
 * tells how many steps have run. DrawnMatrix may lag behind Position, as what is drawn lies
 * between the last two steps.
 */
#include "TestRun.h"
#include <engine/core/Class.h>
#include <engine/core/Numbers.h>

namespace
{

struct Pusher : Component
{
	void OnPhysicsStep() override { Owner().Move({1, 0, 0}); }
};

}

TEST_CASE("Angles turn about z, then x, then y, and are read back the same")
{
	TestRun run;
	SceneObject* object = SceneObject::New("a");
	// The last one looks along the pole, where turns about y and z fall together; it must still be
	// read back with z at 0.
	for (const glm::vec3 angles : {glm::vec3(0, 0, 90), glm::vec3(30, 200, 300), glm::vec3(350, 10, 0), glm::vec3(90, 40, 0)})
	{
		object->SetAngles(angles);
		CHECK(glm::distance(object->Angles(), angles) < 0.05f);
	}
	object->SetAngles({0, 0, 90});
	CHECK(glm::distance(object->Right(), glm::vec3(0, 1, 0)) < 1e-6f); // counter-clockwise as seen
	object->SetAngles({90, 0, 90});
	// The turn about z takes the right side to y, then the one about x takes it on to z. In the
	// other order it would end at y.
	CHECK(glm::distance(object->Right(), glm::vec3(0, 0, 1)) < 1e-6f);
}

TEST_CASE("A new parent keeps the place in the world or the place below it")
{
	TestRun run;
	SceneObject* parent = SceneObject::New("parent");
	parent->SetPosition({10, 0, 0});
	parent->SetLocalAngles({0, 0, 90});
	parent->SetLocalScale(2);
	SceneObject* child = SceneObject::New("child");
	child->SetPosition({1, 2, 3});
	child->SetParent(parent, Keep::World);
	CHECK(glm::distance(child->Position(), glm::vec3(1, 2, 3)) < 1e-5f);
	CHECK(glm::distance(child->WorldScale(), glm::vec3(1)) < 1e-5f);
	CHECK(child->Angles().z < 0.01f);
	child->SetParent(nullptr, Keep::World);
	child->SetParent(parent, Keep::Local);
	// (1, 2, 3) doubled is (2, 4, 6), turned by 90 degrees (-4, 2, 6), and moved by 10 (6, 2, 6).
	CHECK(glm::distance(child->Position(), glm::vec3(6, 2, 6)) < 1e-5f);
	// A parent below its own child would close a circle.
	CHECK_THROWS(parent->SetParent(child, Keep::World));
}

TEST_CASE("What moves in a physics step is drawn between its last two steps")
{
	TestRun run;
	SceneObject* object = SceneObject::New("a");
	object->Add<Pusher>();
	SceneObject* child = SceneObject::New("child", object);
	const auto drawn = [&] { return child->DrawnMatrix()[3].x; };
	run.Frame(0.02);
	CHECK(object->Position().x == 1);
	CHECK(drawn() == doctest::Approx(0));
	run.Frame(0.01);
	CHECK(drawn() == doctest::Approx(0.5));
	run.Frame(0.015);
	CHECK(object->Position().x == 2);
	// 0.045 seconds make two steps and a quarter, so it is drawn a quarter of the way from 1 to 2.
	CHECK(drawn() == doctest::Approx(1.25));
	object->SetPosition(object->Position()); // held where it is, it glides on
	CHECK(drawn() == doctest::Approx(1.25));
	object->SetPosition({7, 0, 0}); // a jump outside a step shows at once
	CHECK(drawn() == 7);
}

TEST_CASE("A copy that is made in a physics step is drawn where it stands, not on its way there")
{
	struct Copier : Component
	{
		Ref<SceneObject> original, copy;
		void OnPhysicsStep() override
		{
			if (copy) return;
			copy = Copy(*original);
			copy->SetPosition({7, 0, 0});
		}
	};
	TestRun run;
	auto* copier = SceneObject::New("copier")->Add<Copier>();
	copier->original = SceneObject::New("original");
	copier->original->SetLocalScale(0.01f);
	// One step and a half: blending from the original's place would draw the copy at 3.5.
	run.Frame(0.03);
	CHECK(copier->copy->DrawnMatrix()[0].x == doctest::Approx(0.01));
	CHECK(copier->copy->DrawnMatrix()[3].x == 7);
}

TEST_CASE("Smooth-damp arrives without swinging over")
{
	float value = 0, velocity = 0, highest = 0;
	// Two seconds in steps of a sixtieth; the velocity is carried from call to call.
	for (int i = 0; i < 120; ++i) highest = std::max(highest, value = SmoothDamp(value, 10, velocity, 0.3f, 1 / 60.f));
	CHECK(value == doctest::Approx(10).epsilon(0.001));
	CHECK(highest <= 10);
	CHECK(RoundToInt(2.5f) == 2);
	// Infinity has no int, and a plain cast would be undefined.
	CHECK(RoundToInt(INFINITY) == INT32_MIN);
	// The short way leads up across 360, and the result is not wrapped to 0.
	CHECK(MoveAngleTowards(350, 20, 10) == 360);
}
