/*
 * Checks hinges between 2D bodies, and with them what it means to take a body out of the
 * simulation or to cast a whole body ahead. Small helpers put a collider and a Body2D on one
 * object and pin one object to another. Each test opens a TestRun, sets up its physics, builds a
 * scene, lets simulated time pass and then reads places, speeds or the log. Expected places follow
 * from the sizes and anchors given at the start.
 */
#include "../physics/Bodies.h"
#include <engine/physics2d/Colliders2D.h>
#include <engine/physics2d/Hinge2D.h>
#include <engine/physics2d/Physics2D.h>

namespace
{

SceneObject* Wheel(const char* name, glm::vec2 place, float radius)
{
	SceneObject* wheel = Put<CircleCollider2D, Body2D>(name, glm::vec3(place, 0));
	wheel->Get<CircleCollider2D>()->SetRadius(radius);
	return wheel;
}

SceneObject* HingeBox(const char* name, glm::vec2 place, glm::vec2 size)
{
	SceneObject* box = Put<BoxCollider2D, Body2D>(name, glm::vec3(place, 0));
	box->Get<BoxCollider2D>()->SetSize(size);
	return box;
}

// The anchor counts from the centre of `object` in its own space: {-20, 0} on a box 40 wide is the
// middle of its left edge. A null `to` is handed on as a null body.
Hinge2D* Pin(SceneObject* object, SceneObject* to, glm::vec2 anchor = {0, 0})
{
	auto* hinge = object->Add<Hinge2D>();
	hinge->SetAnchor(anchor);
	hinge->SetTo(to ? to->Get<Body2D>() : nullptr);
	return hinge;
}

// Brings the angle to between -180 and 180, so 181 is read as -179.
float AngleOf(SceneObject* object) { return std::remainder(object->Angles().z, 360.f); }

}

TEST_CASE("A bike rolls over an outline of 200 points without a bump, and its wheels stay where they are pinned")
{
	TestRun run;
	Physics2D::SetUnitsPerMetre(0.5f);
	Physics2D::SetContinuous(false);
	Physics2D::SetGravity({0, -20});
	std::vector<glm::vec2> outline; // clockwise, as a hill's mesh has it: flat, then hills
	// The top runs from x = 0 to 98. At i = 50 the cosine is 1, so the hills, up to 4 high, begin
	// at height 0 without a step.
	for (int i = 0; i < 99; ++i) outline.emplace_back(float(i), i < 50 ? 0.f : 2 - 2 * std::cos(float(i - 50) * 0.25f));
	// Back from right to left, half a unit below: outline[i] is still the top point with the same
	// x.
	for (int i = 99; i-- > 0;) outline.emplace_back(float(i), outline[i].y - 0.5f);
	Put<PolygonCollider2D>("ground", {0, 0, 0})->Get<PolygonCollider2D>()->SetPoints(outline);

	SceneObject* frame = HingeBox("frame", {3, 1.2f}, {1.6f, 0.4f});
	SceneObject* wheels[] = {Wheel("back", {2.2f, 0.5f}, 0.5f), Wheel("front", {3.8f, 0.5f}, 0.5f)};
	for (SceneObject* wheel : wheels) Pin(wheel, frame);
	float highest = 0, widestGap = 0;
	const auto ride = [&]
	{
		for (SceneObject* each : {frame, wheels[0], wheels[1]}) each->Get<Body2D>()->SetVelocity({12, each->Get<Body2D>()->Velocity().y});
		run.Frame(0.02);
		if (wheels[1]->Position().x > 6) highest = std::max(highest, std::abs(wheels[1]->Position().y - 0.5f));
		widestGap = std::max(widestGap, std::abs(glm::distance(wheels[0]->Position(), wheels[1]->Position()) - 1.6f));
	};
	// The time limit ends the loop if the bike gets stuck; 87 units at 12 a second need little
	// more than 7 seconds.
	const auto rideTo = [&](float x)
	{
		while (frame->Position().x < x && Time::SinceStart() < 20) ride();
		REQUIRE(frame->Position().x >= x);
	};
	rideTo(48);
	// The front wheel is 0.8 ahead of the frame and thus still before the hills at 50, so its
	// centre should have stayed at the height of its radius, 0.5.
	CHECK(highest < 0.01f);
	CHECK(wheels[0]->Get<Body2D>()->IsTouching());
	CHECK_FALSE(wheels[0]->Get<Body2D>()->IsTouching(Layers::Bit(5)));
	glm::vec3 normal(0);
	wheels[0]->Get<Body2D>()->ForEachContact(Layers::Bit(0), [&](const Contact& contact) { normal = contact.points.front().normal; });
	CHECK(normal.y == doctest::Approx(1));
	wheels[0]->Get<Body2D>()->ForEachContact(Layers::All, [](const Contact&) { throw std::runtime_error("a game's own trouble"); });
	CHECK(run.Logged("a game's own trouble")); // and the ride goes on
	rideTo(90);
	CHECK(widestGap < 0.05f);
}

TEST_CASE("A chain bends at each hinge as far as its limits, also upside down, and survives being put elsewhere")
{
	TestRun run;
	Physics2D::SetGravity({0, -600});
	std::vector<SceneObject*> pieces;
	for (int i = 0; i < 7; ++i)
	{
		pieces.push_back(HingeBox("piece", {float(i) * 40, 0}, {40, 30}));
		if (i) Pin(pieces[i], pieces[i - 1], {-20, 0})->SetLimits(-5, 5);
	}
	pieces[0]->Get<Body2D>()->SetKinematic(true); // the others hang from it
	const auto areBentBy = [&](float degrees)
	{
		for (int i = 1; i < 7; ++i)
		{
			// Two angles on either side of 180 would differ by nearly a whole turn: 179 - (-179) =
			// 358 becomes -2.
			const float bend = std::remainder(AngleOf(pieces[i]) - AngleOf(pieces[i - 1]), 360.f);
			if (std::abs(bend - degrees) > 1.5f) FAIL_CHECK("hinge " << i << " is bent by " << bend);
		}
	};
	run.Seconds(4);
	areBentBy(-5);

	for (int i = 0; i < 7; ++i) // upside down: some angles pass 180 degrees, others don't
	{
		pieces[i]->SetPosition({-40 * float(i), 500, 0});
		// Turned by half a circle, the left edge with the anchor points to the right, to the piece
		// before. The chain now hangs off to the left and so bends the other way, by +5.
		pieces[i]->SetAngles({0, 0, i % 2 ? 179.f : 181.f});
	}
	run.Seconds(4);
	areBentBy(5);
}

TEST_CASE("A hinge holds again when its bodies are back, and tells when one is gone for good")
{
	TestRun run;
	Physics2D::SetGravity({0, -600});
	SceneObject* post = HingeBox("post", {0, 0}, {20, 20});
	post->Get<Body2D>()->SetKinematic(true);
	SceneObject* flap = HingeBox("flap", {50, 0}, {80, 20});
	// The pin lies in the middle of the post, so however the flap swings, its centre stays 50
	// away.
	Pin(flap, post, {-50, 0});
	run.Seconds(1);
	CHECK(glm::length(flap->Position()) == doctest::Approx(50).epsilon(0.02));
	Physics2D::SetUnitsPerMetre(20);
	post->SetActive(false);
	run.Seconds(0.5);
	CHECK(glm::length(flap->Position()) > 60);
	flap->SetPosition({0, -50, 0});
	post->SetActive(true);
	run.Seconds(1);
	CHECK(glm::length(flap->Position()) == doctest::Approx(50).epsilon(0.02));

	Destroy(post);
	run.Seconds(1);
	CHECK(run.Logged("flap: the body that its hinge held is gone"));
	CHECK(flap->Position().y < -200);
}

TEST_CASE("A body out of the simulation stands still, touches nothing, and goes on with its speed")
{
	TestRun run;
	Physics2D::SetGravity({0, 0});
	SceneObject* gate = Put<CircleCollider2D>("gate", {200, 0, 0});
	gate->Get<CircleCollider2D>()->SetRadius(30);
	gate->Get<CircleCollider2D>()->SetTrigger(true);
	SceneObject* ball = Wheel("ball", {0, 0}, 10);
	Witness* witness = ball->Add<Witness>();
	auto* body = ball->Get<Body2D>();
	body->SetVelocity({300, 0});
	body->SetSpin(90);
	run.Frames(5, 0.02);
	body->SetSimulated(false);
	const glm::vec3 frozenAt = ball->Position();
	SceneObject* passing = Wheel("passing", {frozenAt.x, 50}, 10);
	passing->Get<Body2D>()->SetVelocity({0, -300});
	run.Frames(20, 0.02);
	CHECK(ball->Position() == frozenAt);
	CHECK(passing->Position().x == frozenAt.x);
	CHECK(Physics2D::OverlapPoint(frozenAt).empty());
	ball->SetPosition({200, 0, 0});
	run.Frames(5, 0.02);
	CHECK(witness->told.empty());

	// Back in, it starts in the middle of the gate and covers 120 units in 0.4 seconds, which
	// takes it past the gate's edge at 230 to 320.
	body->SetSimulated(true);
	CHECK(body->Velocity().x == doctest::Approx(300));
	CHECK(body->Spin() == doctest::Approx(90).epsilon(0.02));
	run.Frames(20, 0.02);
	CHECK(witness->told == std::vector<std::string>{"enter gate", "exit gate"});
	CHECK(ball->Position().x == doctest::Approx(320).epsilon(0.01));
}

TEST_CASE("A whole body can be sent ahead, without meeting itself")
{
	TestRun run;
	Physics2D::SetGravity({0, 0});
	SceneObject* pan = HingeBox("pan", {0, 0}, {200, 10});
	SceneObject* rim = Put<BoxCollider2D>("rim", {95, 15, 0});
	rim->Get<BoxCollider2D>()->SetSize({10, 20});
	rim->SetParent(pan, Keep::World);
	HingeBox("patty", {0, 40}, {50, 10});
	HingeBox("high", {95, 60}, {10, 10});
	// Both gaps are 30: from the pan's top at 5 to the patty's underside at 35, and from the rim's
	// top at 25 to 55. The rim has no body of its own and counts as part of its parent's.
	const auto hits = pan->Get<Body2D>()->Cast({0, 100});
	REQUIRE(hits.size() == 2);
	CHECK(hits[0].Object().Name() == "patty");
	CHECK(hits[0].distance == doctest::Approx(30).epsilon(0.001));
	CHECK(hits[1].distance == doctest::Approx(30).epsilon(0.001));
	CHECK(pan->Get<Body2D>()->Cast({0, -100}).empty());
	CHECK(Physics2D::RayCast({95, 30}, {0, 1}).size() == 1);
}
