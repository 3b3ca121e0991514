/*
 * Runs small 3D scenes step by step and compares what bodies, colliders and queries do with
 * results worked out from sizes, masses and times. Several tests open a new TestRun inside a loop,
 * so that each setting or repetition starts with a fresh scene. Witness components collect the
 * contact and trigger messages, which the tests read afterwards as lists. Unless a test sets
 * gravity, falls are reckoned with about 9.8, and 50 frames of 0.02 make one second.
 */
#include "../physics/Bodies.h"
#include <engine/physics3d/Body3D.h>
#include <engine/physics3d/Colliders3D.h>
#include <engine/physics3d/Physics3D.h>

namespace
{

SceneObject* NewBlock(const char* name, glm::vec3 position, glm::vec3 size)
{
	SceneObject* block = Put<BoxCollider3D, Body3D>(name, position);
	block->Get<BoxCollider3D>()->SetSize(size);
	return block;
}

// The centre lies half the thickness below zero, so the top is at y = 0 and a block rests with its
// centre at half its height. Without a Body3D it stays where it is.
SceneObject* Floor()
{
	SceneObject* floor = Put<BoxCollider3D>("floor", {0, -0.5f, 0});
	floor->Get<BoxCollider3D>()->SetSize({100, 1, 100});
	return floor;
}

}

TEST_CASE("Bodies fall as far as they should and rest on the surface, small ones too")
{
	TestRun run;
	Floor();
	SceneObject* falling = Put<SphereCollider3D, Body3D>("falling", {50, 100, 0});
	std::vector<SceneObject*> cubes;
	for (const float size : {0.05f, 0.15f, 1.f, 4.f}) cubes.push_back(NewBlock("cube", {float(cubes.size()) * 6, size, 0}, glm::vec3(size)));
	run.Frames(50, 0.02);
	CHECK(falling->Position().y == doctest::Approx(100 - 4.9).epsilon(0.002));
	CHECK(falling->Get<Body3D>()->Velocity().y == doctest::Approx(-9.8).epsilon(0.001));
	run.Frame(0.01); // drawn between the last two steps
	// The body falls 9.8 * 0.02 = 0.196 a step by now; halfway back to the step before, it is
	// 0.098 higher.
	CHECK(falling->DrawnMatrix()[3].y == doctest::Approx(falling->Position().y + 0.098).epsilon(1e-5));
	run.Frames(100, 0.02);
	for (SceneObject* cube : cubes)
	{
		const float half = cube->Get<BoxCollider3D>()->Size().y / 2;
		CHECK(std::abs(cube->Position().y - half) < 0.001f);
		CHECK(cube->Get<Body3D>()->IsAsleep());
	}
}

TEST_CASE("Forces, drag and frozen axes change speeds as told")
{
	TestRun run;
	Physics3D::SetGravity({0, 0, 0});
	Body3D* body = NewBlock("body", {0, 0, 0}, glm::vec3(1))->Get<Body3D>();
	body->SetMass(2);
	// With mass 2, a steady 10 acts for one step: 10 / 2 * 0.02 = 0.1. An impulse is divided by
	// the mass alone, and a change of velocity by nothing.
	struct { Force kind; float speed; } cases[] = {{Force::Steady, 0.1f}, {Force::Impulse, 5}, {Force::VelocityChange, 10}};
	for (const auto& each : cases)
	{
		body->SetVelocity({0, 0, 0});
		body->AddForce({10, 0, 0}, each.kind);
		CHECK(body->Velocity().x == doctest::Approx(each.speed));
	}
	// The last case has left a speed of 10, of which drag takes 0.5 * 0.02, a hundredth. The spin
	// is held at 50 radians a second, though far more is asked for.
	body->SetDrag(0.5f);
	body->SetSpin({0, 100000, 0});
	run.Frame(0.02);
	CHECK(body->Velocity().x == doctest::Approx(9.9));
	CHECK(body->Spin().y == doctest::Approx(glm::degrees(50.f)));

	body->SetDrag(0);
	// A 0 locks an axis, first for moving and then for turning. The explosion sits below and to
	// the left, so of its push along x and y only the part along y may show.
	body->SetFree({0, 1, 1}, {0, 0, 0});
	const float x = body->Owner().Position().x;
	body->AddExplosion(10, {-1, -1, 0}, 4);
	run.Frames(5, 0.02);
	CHECK(body->Owner().Position().x == doctest::Approx(x));
	CHECK(body->Owner().Position().y > 0.1f);
	CHECK(body->Spin() == glm::vec3(0));
}

TEST_CASE("What lies holds on by its static friction, what slides is slowed by the other")
{
	TestRun run;
	Floor()->Get<BoxCollider3D>()->SetSurface(0.4f, 0);
	// Lets a block run for 0.1 seconds, changes its static friction, pushes for one second and
	// returns the way covered in that second. DestroyNow clears the place at once for the next
	// block.
	const auto slideFrom = [&](float speed, float staticFriction)
	{
		SceneObject* block = NewBlock("block", {0, 0.5f, 0}, glm::vec3(1));
		block->Get<BoxCollider3D>()->SetSurface(0.4f, 0);
		block->Get<Body3D>()->SetVelocity({speed, 0, 0});
		run.Frames(5, 0.02);
		block->Get<BoxCollider3D>()->SetStaticFriction(staticFriction); // also counts for one that already lies there
		const float begin = block->Position().x;
		// A force lasts one step and has to be renewed in each. Friction of 0.4 holds back 3.9
		// against the push of 5, while 0.8, the mean of 1.2 and the floor's 0.4, holds back 7.8.
		for (int i = 0; i < 50; ++i) block->Get<Body3D>()->AddForce({5, 0, 0}), run.Frame(0.02); // more than 0.4 holds, less than 0.8
		const float way = block->Position().x - begin;
		DestroyNow(block);
		return way;
	};
	CHECK(slideFrom(0, 1.2f) < 0.02f);
	CHECK(slideFrom(0, 0.4f) > 0.3f);
	// Already sliding, so the static 1.2 doesn't count: at about 1.6 after the first frames, and
	// still gaining, it covers some 2 units.
	CHECK(slideFrom(2, 1.2f) > 1.5f);
}

TEST_CASE("How slow a body must be to fall asleep can be set")
{
	for (const float threshold : {0.005f, 0.5f})
	{
		TestRun run;
		Physics3D::SetGravity({0, 0, 0});
		Physics3D::SetSleepThreshold(threshold);
		Body3D* body = NewBlock("drifting", {0, 0, 0}, glm::vec3(1))->Get<Body3D>();
		body->SetVelocity({0.5f, 0, 0});
		run.Seconds(1);
		CHECK(body->IsAsleep() == (threshold > 0.1f));
	}
}

TEST_CASE("A tower sleeps without moving until its support goes")
{
	TestRun run;
	Floor();
	std::vector<SceneObject*> blocks;
	for (int row = 0; row < 8; ++row)
		for (int i = 0; i < 15; ++i)
		{
			// Each row is a ring of 15 blocks, 24 degrees apart. Odd rows are turned by half of
			// that, so that above the lowest row a block rests on two others.
			const float angle = (float(i) + (row % 2 ? 0.5f : 0.f)) * 24;
			const glm::quat turn = RotationFromAngles({0, angle, 0});
			blocks.push_back(NewBlock("block", turn * glm::vec3(0, 0, 4) + glm::vec3(0, 0.5f + float(row), 0), {1.5f, 1, 0.8f}));
			blocks.back()->SetRotation(turn);
		}
	for (SceneObject* block : blocks) block->Get<Body3D>()->Sleep();
	std::vector<glm::vec3> places;
	for (SceneObject* block : blocks) places.push_back(block->Position());
	run.Frames(500, 0.02);
	// Exact equality is meant: a sleeping body must not move by even the smallest rounding.
	for (size_t i = 0; i < blocks.size(); ++i) REQUIRE(blocks[i]->Position() == places[i]);

	Destroy(blocks[3]);
	Destroy(blocks[4]);
	run.Frames(150, 0.02);
	// Starts above the lowest row, whose blocks 3 and 4 are destroyed. They stood at 72 and 96
	// degrees; block 18 is number 3 of the second row, at 3.5 * 24 = 84, so it alone loses both
	// supports and drops by its height of 1.
	for (size_t i = 15; i < blocks.size(); ++i)
	{
		const float fallen = places[i].y - blocks[i]->Position().y;
		if (i == 18) CHECK(fallen == doctest::Approx(1).epsilon(0.01)); // the one that stood on both
		else REQUIRE(glm::distance(blocks[i]->Position(), places[i]) < 0.005f);
	}
}

TEST_CASE("Blocks that stand exactly face to face neither drop nor knock when they wake")
{
	TestRun run;
	Physics3D::SetGravity({0, -8, 0});
	Floor();
	std::vector<SceneObject*> blocks;
	float hardest = 0;
	for (int layer = 0; layer < 10; ++layer)
	{
		blocks.push_back(NewBlock("block", {0, 0.075f + float(layer) * 0.15f, 0}, {0.22f, 0.15f, 0.276f}));
		blocks.back()->Get<Body3D>()->Sleep();
		auto* witness = blocks.back()->Add<Witness>();
		// Keeps the greatest speed of a contact. A single step of free fall would bring 8 * 0.02 =
		// 0.16, more than the 0.05 allowed below.
		witness->onContact = [&hardest, witness] { hardest = std::max(hardest, glm::length(witness->contacts.back().relativeVelocity)); };
	}
	run.Frame(0.02);
	for (SceneObject* block : blocks) block->Get<Body3D>()->Wake();
	float deepest = 0;
	for (int step = 0; step < 50; ++step)
	{
		run.Frame(0.02);
		for (size_t i = 0; i < blocks.size(); ++i) deepest = std::max(deepest, std::abs(blocks[i]->Position().y - 0.075f - float(i) * 0.15f));
	}
	CHECK(deepest < 0.001f);
	CHECK(hardest < 0.05f);
}

TEST_CASE("A ring that sweeps into a standing figure hits it once, in the step in which they meet")
{
	for (const float speed : {24.f, 86.f})
	{
		TestRun run;
		SceneObject* standing = Put<BoxCollider3D>("standing ring", {0, 0, 98});
		standing->Get<BoxCollider3D>()->SetSize({1.7f, 0.7f, 1.7f});
		SceneObject* centre = SceneObject::New("centre");
		SceneObject* sweeping = SceneObject::New("sweeping ring", centre);
		// The sweeping ring's underside is at 0.711 - 0.35 = 0.361, just 0.011 above the top of
		// the standing one, and level with the feet of the figure that is cast below.
		sweeping->SetLocalPosition({0, 0.711f, 98});
		sweeping->Add<BoxCollider3D>()->SetSize({1.7f, 0.7f, 1.7f});
		const float start = -10;
		centre->SetAngles({0, start, 0});

		std::string hits;
		float angle = start;
		for (int step = 0; step < 200 && hits.empty(); ++step)
		{
			// At the faster speed a step is 1.72 degrees, nearly 3 units at a distance of 98. No
			// frame runs in between, so the cast has to see the collider where the new angle puts
			// it.
			angle += speed * 0.02f;
			centre->SetAngles({0, angle, 0});
			for (const float side : {-0.005f, 0.005f})
				for (const Hit& hit : Physics3D::BoxCast({0, 0.35f + 0.545f + 0.011f, 98}, {0.5f, 1.09f, 0.5f}, glm::quat(1, 0, 0, 0), {side, 0, 0})) hits = hit.Object().Name();
		}
		CHECK(hits == "sweeping ring");
		const float meeting = -glm::degrees(std::atan((0.25f + 0.85f) / 98)); // about: the boxes are nearly parallel there
		// Approx multiplies epsilon with the value, so the division leaves at least speed * 0.025
		// degrees, a little more than one step of speed * 0.02.
		CHECK(angle == doctest::Approx(meeting).epsilon(speed * 0.025 / std::abs(meeting)));
	}
}

TEST_CASE("A figure that the game carries can be knocked away, and stands still when it is taken back")
{
	TestRun run;
	SceneObject* figure = NewBlock("figure", {0, 10, 0}, {0.5f, 1.09f, 0.5f});
	Body3D* body = figure->Get<Body3D>();
	figure->Get<Collider>()->SetTrigger(true);
	body->SetKinematic(true);
	for (int i = 0; i < 2; ++i)
	{
		figure->SetPosition({0, 10, 0});
		run.Frames(10, 0.02);
		CHECK(figure->Position() == glm::vec3(0, 10, 0));
		body->SetVelocity({5, 0, 0}); // ignored
		body->SetKinematic(false);
		CHECK(body->Velocity() == glm::vec3(0));
		body->SetVelocity({10, 0.5f, 0});
		body->SetSpin({0, 0, -30});
		run.Frames(10, 0.02);
		// 0.2 seconds at 10 make 2 along x. Upwards 0.5 gives 0.1, from which the fall takes half
		// of 9.8 * 0.2 * 0.2, about 0.2.
		CHECK(figure->Position().x == doctest::Approx(2).epsilon(0.01));
		CHECK(figure->Position().y == doctest::Approx(10 + 0.1 - 0.2).epsilon(0.01));
		CHECK(body->Spin().z == doctest::Approx(-30).epsilon(0.02));
		body->SetKinematic(true);
		figure->SetRotation(glm::quat(1, 0, 0, 0));
	}
	body->SetKinematic(false);
	body->AddForce({0, -1000, 0}); // once
	CHECK(body->Velocity().y == doctest::Approx(-20));
}

TEST_CASE("A body that the game moves by hand reports what it runs into")
{
	TestRun run;
	SceneObject* pillar = Put<BoxCollider3D>("pillar", {5, 0, 0});
	Witness* ofPillar = pillar->Add<Witness>();
	SceneObject* ball = Put<SphereCollider3D, Body3D>("ball", {0, 0, 0});
	Body3D* body = ball->Get<Body3D>();
	body->SetGravityFactor(0);
	// With its axes locked and no gravity the ball moves by SetPosition alone, and the pillar
	// can't push it back. It is still a body that isn't kinematic.
	body->SetFree({0, 0, 0}, {0, 0, 0});
	Witness* ofBall = ball->Add<Witness>();
	int met = 0;
	for (int step = 1; step <= 60; ++step)
	{
		ball->SetPosition({float(step) * 0.1f, 0, 0});
		run.Frame(0.02);
		if (!met && !ofBall->told.empty()) met = step;
	}
	CHECK(std::abs(met - 40) <= 1); // its surface arrives at 4.5
	CHECK(ofBall->told == std::vector<std::string>{"begin pillar"});
	CHECK(ofPillar->told == std::vector<std::string>{"begin ball"});
	REQUIRE(ofBall->contacts.size() == 1);
	// On both sides the normal points away from the other object: to the left for the ball, to the
	// right for the pillar.
	CHECK(ofBall->contacts[0].points.front().normal.x < -0.9f);
	CHECK(ofPillar->contacts[0].points.front().normal.x > 0.9f);
	ball->SetPosition({0, 0, 0});
	run.Frames(2, 0.02);
	CHECK(ofBall->told.back() == "end pillar");
}

TEST_CASE("A carried scoop takes sleeping cubes along; one that is placed by hand goes through them and shoots none away")
{
	for (const bool isPlaced : {false, true})
	{
		TestRun run;
		Floor();
		SceneObject* scoop = NewBlock("scoop", {-2, 0.5f, 0}, {0.2f, 1, 4});
		scoop->Get<Body3D>()->SetKinematic(true);
		std::vector<SceneObject*> cubes;
		for (int i = 0; i < 5; ++i) cubes.push_back(NewBlock("cube", {0, 0.076f, float(i) * 0.3f - 0.6f}, glm::vec3(0.15f)));
		run.Frames(60, 0.02);
		CHECK(cubes[0]->Get<Body3D>()->IsAsleep());
		for (int step = 1; step <= 100; ++step)
		{
			const glm::vec3 place(-2 + float(step) * 0.05f, 0.5f, 0);
			// 0.05 in 0.02 seconds is a speed of 2.5. The limit of 8 below leaves room for that,
			// but not for a cube that is squeezed out.
			if (isPlaced) scoop->SetPosition(place);
			else scoop->Get<Body3D>()->MoveTo(place);
			run.Frame(0.02);
			for (SceneObject* cube : cubes) REQUIRE(glm::length(cube->Get<Body3D>()->Velocity()) < 8);
		}
		CHECK(scoop->Position().x == doctest::Approx(3));
		for (SceneObject* cube : cubes)
		{
			CHECK(cube->Position().x > (isPlaced ? 0 : 3.1f));
			CHECK(cube->Position().y > 0.05f);
		}
	}
}

TEST_CASE("Triggers tell both sides once, for every kind of body, and say nothing when one is hidden")
{
	TestRun run;
	SceneObject* gate = Put<BoxCollider3D>("gate", {0, 0, 0});
	gate->Get<BoxCollider3D>()->SetTrigger(true);
	Witness* ofGate = gate->Add<Witness>();
	SceneObject* scenery = Put<BoxCollider3D>("scenery", {0.2f, 0, 0});
	SceneObject* runner = SceneObject::New("runner");
	runner->SetPosition({5, 0, 0});
	runner->Add<Body3D>()->SetKinematic(true);
	SceneObject* foot = SceneObject::New("foot", runner);
	foot->Add<SphereCollider3D>()->SetTrigger(true);
	// Sits on the runner and hears what its child's collider meets, while the gate is told the
	// name of the foot.
	Witness* ofRunner = runner->Add<Witness>();

	run.Frames(3, 0.02);
	CHECK(ofGate->told.empty());
	runner->SetPosition({0, 0, 0});
	run.Frames(3, 0.02);
	CHECK(ofGate->told == std::vector<std::string>{"enter foot"});
	CHECK(ofRunner->told == std::vector<std::string>{"enter gate", "enter scenery"});
	runner->SetPosition({5, 0, 0});
	run.Frames(3, 0.02);
	CHECK(ofGate->told.back() == "exit foot");
	runner->SetPosition({0, 0, 0});
	run.Frame(0.02);
	// Hidden while the foot is inside the gate: the list must not get another "exit foot" for it.
	runner->SetActive(false);
	run.Frames(3, 0.02);
	CHECK(ofGate->told == std::vector<std::string>{"enter foot", "exit foot", "enter foot"});
	CHECK(scenery->Position().x == doctest::Approx(0.2));
}

TEST_CASE("Layers and pairs that don't touch pass through each other, also when that changes in between")
{
	TestRun run;
	SceneObject* floor = Floor();
	SceneObject* one = NewBlock("one", {0, 0.5f, 0}, glm::vec3(1));
	SceneObject* other = NewBlock("other", {3, 0.5f, 0}, glm::vec3(1));
	SceneObject* third = NewBlock("third", {6, 0.5f, 0}, glm::vec3(1));
	SceneObject* button = NewBlock("button", {-3, 0.5f, 0}, glm::vec3(1));
	other->SetLayer(Layers::Number("Walls"));
	button->SetLayer(Layers::Number("GUI")); // of the screen, not of the world
	// The blocks come to rest first, so that the changes have to undo contacts that already exist.
	run.Frames(60, 0.02);
	Physics3D::SetLayersTouch(Layers::Default, Layers::Number("Walls"), false);
	Physics3D::SetPairTouches(*third->Get<Collider>(), *floor->Get<Collider>(), false);
	run.Frames(60, 0.02);
	CHECK(one->Position().y == doctest::Approx(0.5).epsilon(0.01));
	CHECK(other->Position().y < -2);
	CHECK(third->Position().y < -2);
	CHECK(button->Position().y < -2);
}

TEST_CASE("Handlers may destroy, hide and free bodies; bad values are refused or survived")
{
	TestRun run;
	Floor();
	for (int i = 0; i < 12; ++i)
	{
		SceneObject* cube = NewBlock("cube", {float(i % 4), 2 + float(i / 4) * 1.1f, 0}, glm::vec3(0.9f));
		Witness* witness = cube->Add<Witness>();
		// The column picks the reaction: destroy the object, hide it, remove just its body, or
		// hold it in place. Each happens while a contact is being reported, and the cubes above
		// then fall onto what is left.
		witness->onContact = [cube, i]
		{
			if (i % 4 == 0) DestroyNow(cube);
			else if (i % 4 == 1) cube->SetActive(false);
			else if (i % 4 == 2) DestroyNow(cube->Get<Body3D>());
			else cube->Get<Body3D>()->SetKinematic(true);
		};
	}
	run.Frames(100, 0.02);

	SceneObject* odd = NewBlock("odd", {20, 5, 0}, {0, 0, 0});
	CHECK_THROWS_WITH(odd->Get<Body3D>()->SetMass(0), doctest::Contains("odd: a body's mass must be above 0"));
	CHECK_THROWS(odd->Get<Body3D>()->SetVelocity(glm::vec3(NAN)));
	odd->Get<Body3D>()->SetVelocity(glm::vec3(1e8f));
	SceneObject* flat = NewBlock("flat", {30, 5, 0}, {1, 1, 1});
	flat->SetLocalScale({1, 0, 1});
	SceneObject* lost = NewBlock("lost", {40, 5, 0}, {1, 1, 1});
	run.Frame(0.02);
	lost->SetPosition(glm::vec3(NAN));
	run.Frames(100, 0.02);
	CHECK(run.Logged("lost: its collider is out of the world"));
	CHECK(std::abs(flat->Position().y) < 0.01f);
}

TEST_CASE("A mesh stops bodies and rays, and takes a new shape at once")
{
	TestRun run;
	Mesh* slope = Mesh::New();
	slope->SetPoints({{-5, 0, -5}, {5, 0, -5}, {5, 0, 5}, {-5, 0, 5}});
	slope->SetTriangles({0, 1, 2, 0, 2, 3});
	auto* collider = SceneObject::New("mesh")->Add<MeshCollider3D>();
	collider->SetMesh(slope);
	SceneObject* ball = Put<SphereCollider3D, Body3D>("ball", {1, 1, 2});
	Witness* witness = ball->Add<Witness>();
	run.Frames(60, 0.02);
	REQUIRE(witness->contacts.size() == 1); // it fell half a unit
	// From 1 down to its radius it falls 0.5, which ends at sqrt(2 * 9.8 * 0.5) = 3.13; with mass
	// 1 the impulse is the same number.
	CHECK(witness->contacts[0].relativeVelocity.y == doctest::Approx(3.13).epsilon(0.05));
	CHECK(witness->contacts[0].impulse == doctest::Approx(3.13).epsilon(0.2));
	CHECK(ball->Position().y == doctest::Approx(0.5).epsilon(0.01));

	// Height of the mesh at x = 3, from a line that starts at 10 and looks for this collider
	// alone. at(0) throws if there is no hit.
	const auto height = [&] { return 10 - Physics3D::LineCast({3, 10, 0.5f}, {3, -10, 0.5f}, {.only = collider}).at(0).distance; };
	CHECK(height() == doctest::Approx(0).epsilon(0.001));
	slope->SetPoints({{-5, 0, -5}, {5, 1, -5}, {5, 1, 5}, {-5, 0, 5}});
	collider->SetMesh(slope);
	// The slope rises from 0 at x = -5 to 1 at x = 5, so at 3 it is 8 / 10 high.
	CHECK(height() == doctest::Approx(0.8));

	Mesh* broken = Mesh::New();
	broken->SetPoints({{0, 0, 0}});
	broken->SetTriangles({0, 1, 2});
	collider->SetMesh(broken);
	ball->SetPosition({1, 5, 2});
	run.Frames(10, 0.02);
	CHECK(run.Logged("in MeshCollider3D"));
	CHECK(ball->Position().y < 5); // the world goes on without it
	collider->SetMesh(slope);
	CHECK(height() == doctest::Approx(0.8));
}

TEST_CASE("A body below a moved parent rides along, and the same run gives the same result")
{
	std::vector<glm::vec3> results[2];
	for (auto& result : results)
	{
		TestRun run;
		Floor();
		SceneObject* cart = NewBlock("cart", {0, 0.5f, 0}, {4, 1, 4});
		cart->Get<Body3D>()->SetKinematic(true);
		SceneObject* rider = NewBlock("rider", {0, 1.5f, 0}, glm::vec3(1));
		rider->SetParent(cart, Keep::World);
		run.Frames(60, 0.02);
		cart->Move({10, 0, 0});
		run.Frames(10, 0.02);
		CHECK(glm::distance(rider->Position(), glm::vec3(10, 1.5f, 0)) < 0.01f);
		std::vector<SceneObject*> heap;
		for (int i = 0; i < 40; ++i) heap.push_back(NewBlock("cube", {float(i % 3) * 0.3f, 1 + float(i) * 0.4f, float(i % 5) * 0.2f}, glm::vec3(0.4f)));
		run.Frames(100, 0.02);
		for (SceneObject* cube : heap) result.push_back(cube->Position());
	}
	// Compared exactly: the falling cubes push each other, so a tiny difference in order or
	// rounding would grow until it shows.
	CHECK(results[0] == results[1]);
}
