#include "../physics/Bodies.h"
#include <engine/physics2d/Body2D.h>
#include <engine/physics2d/Colliders2D.h>
#include <engine/physics2d/Physics2D.h>

namespace
{

SceneObject* Box(const char* name, glm::vec3 position, glm::vec2 size, bool isBody = true)
{
	SceneObject* box = isBody ? Put<BoxCollider2D, Body2D>(name, position) : Put<BoxCollider2D>(name, position);
	box->Get<BoxCollider2D>()->SetSize(size);
	return box;
}

class GateCollider : public BoxCollider2D
{
	void OnEnable() override { Owner().SetName("open gate"); }
};

}

TEST_CASE("A game's own kind of collider may have hooks of its own")
{
	TestRun run;
	SceneObject::New("gate")->Add<GateCollider>()->SetSize({2, 2});
	const auto found = Physics2D::OverlapPoint({0, 0});
	REQUIRE(found.size() == 1);
	CHECK(found[0]->Name() == "open gate");
}

TEST_CASE("Flat bodies rest on the surface at both sizes of world, and their objects keep their depth")
{
	for (const float unit : {1.f, 50.f})
	{
		TestRun run;
		if (unit == 1) Physics2D::SetUnitsPerMetre(0.5f);
		Physics2D::SetGravity({0, -9.8f * unit});
		Box("floor", {0, -unit, 0}, {100 * unit, 2 * unit}, false);
		SceneObject* box = Box("box", {0, unit, 7}, {unit, unit});
		SceneObject* onTop = Box("on top", {0, 2.2f * unit, 7}, {unit, unit});
		SceneObject* ball = Put<CircleCollider2D, Body2D>("ball", {5 * unit, unit, 3});
		ball->Get<CircleCollider2D>()->SetRadius(unit / 2);
		run.Frames(200, 0.02);
		CHECK(std::abs(box->Position().y / unit - 0.5f) < 0.005f);
		CHECK(std::abs(onTop->Position().y / unit - 1.5f) < 0.006f);
		CHECK(std::abs(ball->Position().y / unit - 0.5f) < 0.005f);
		CHECK(box->Position().z == 7);
		CHECK(box->Get<Body2D>()->IsAsleep());

		Destroy(box);
		run.Frames(100, 0.02);
		CHECK(std::abs(onTop->Position().y / unit - 0.5f) < 0.005f);
	}
}

TEST_CASE("A scene file makes colliders and bodies")
{
	TestRun run;
	run.AddFile("scenes/pond.xml", R"(<scene>
		<object name="Floor" position="0 -100"><PolygonCollider2D m_Points="-100 0, -100 -10, 100 -10, 100 0"/></object>
		<object name="Stone"><Body2D m_Mass="2" m_GravityFactor="50"/><CircleCollider2D m_Radius="10" m_Bounce="0"/></object>
	</scene>)");
	Scenes::Load("pond");
	run.Seconds(3);
	const auto found = Physics2D::OverlapPoint({0, -90});
	REQUIRE(found.size() == 1);
	CHECK(found[0]->Name() == "Stone");
	CHECK(found[0]->Owner().Position().y == doctest::Approx(-90).epsilon(0.002));
}

TEST_CASE("Flat contacts, triggers and pushes")
{
	TestRun run;
	Physics2D::SetGravity({0, 0});
	SceneObject* wall = Box("wall", {200, 0, 0}, {20, 400}, false);
	SceneObject* gate = Put<CircleCollider2D>("gate", {100, 0, 0});
	gate->Get<CircleCollider2D>()->SetRadius(20);
	gate->Get<CircleCollider2D>()->SetTrigger(true);
	SceneObject* fish = Box("fish", {0, 0, 0}, {40, 40});
	fish->SetAngles({0, 180, 0}); // looks to the left
	fish->Get<BoxCollider2D>()->SetSurface(0, 1);
	Witness* witness = fish->Add<Witness>();
	Body2D* body = fish->Get<Body2D>();
	body->SetMass(3);
	body->AddForce({900, 0}, Force::Impulse);
	Physics2D::SetUnitsPerMetre(20); // changes nothing that one sees
	CHECK(body->Velocity().x == doctest::Approx(300));
	run.Frames(40, 0.02);
	CHECK(witness->told == std::vector<std::string>{"enter gate", "exit gate", "begin wall", "end wall", "enter gate"});
	REQUIRE(witness->contacts.size() == 1);
	CHECK(witness->contacts[0].relativeVelocity.x == doctest::Approx(-300));
	CHECK(witness->contacts[0].impulse == doctest::Approx(1800).epsilon(0.01));
	CHECK(witness->contacts[0].points.front().position.x == doctest::Approx(190).epsilon(0.01));
	CHECK(body->Velocity().x == doctest::Approx(-300).epsilon(0.01));
	CHECK(fish->Right().x == doctest::Approx(-1));

	body->SetVelocity({0, 0});
	body->SetSpin(90);
	run.Frames(50, 0.02);
	CHECK(fish->Up().x == doctest::Approx(-1).epsilon(0.05)); // a quarter to the left
	CHECK(wall->Position().x == 200);
}

TEST_CASE("Two flat bodies that are moved by hand meet; one that is carried pushes")
{
	TestRun run;
	Physics2D::SetGravity({0, 0});
	SceneObject* virus = Box("virus", {0, 0, 0}, {20, 20});
	SceneObject* enemy = Box("enemy", {100, 0, 0}, {20, 20});
	Witness* witness = virus->Add<Witness>();
	for (SceneObject* each : {virus, enemy}) each->Get<Body2D>()->SetFree({0, 0, 0}, {0, 0, 0});
	int step = 0;
	while (witness->told.empty() && step < 100)
	{
		virus->SetPosition({float(++step), 0, 0});
		enemy->SetPosition({100 - float(step), 0, 0});
		run.Frame(0.02);
	}
	CHECK(std::abs(step - 40) <= 1);

	SceneObject* hand = Box("hand", {0, 500, 0}, {20, 20});
	hand->Get<Body2D>()->SetKinematic(true);
	SceneObject* box = Box("box", {50, 500, 0}, {20, 20});
	run.Frames(60, 0.02);
	for (int i = 1; i <= 50; ++i)
	{
		hand->Get<Body2D>()->MoveTo({float(i) * 2, 500});
		run.Frame(0.02);
	}
	CHECK(hand->Position().x == doctest::Approx(100));
	CHECK(box->Position().x > 119);
}

TEST_CASE("Flat shapes that the library can't hold are survived")
{
	TestRun run;
	for (const glm::vec2 size : {glm::vec2(0, 0), glm::vec2(0.01f, 50), glm::vec2(1e-4f, 1e-4f), glm::vec2(1e5f, 0.001f), glm::vec2(-20, 20)})
		Box("odd", {0, 0, 0}, size);
	SceneObject* sliver = Put<PolygonCollider2D, Body2D>("sliver", {0, 0, 0});
	sliver->Get<PolygonCollider2D>()->SetPoints({{0, 0}, {100, 0.01f}, {100, 0.02f}, {50, 0.02f}, {50, 0.02f}, {0, 0.001f}});
	SceneObject* knot = Put<PolygonCollider2D, Body2D>("knot", {0, 0, 0});
	knot->Get<PolygonCollider2D>()->SetPoints({{0, 0}, {50, 50}, {50, 0}, {0, 50}});
	Box("wall", {8, 300, 0}, {10, 100});
	SceneObject* fast = Box("fast", {0, 300, 0}, {10, 10});
	fast->Get<Body2D>()->SetVelocity({1e8f, 0});
	fast->Add<Witness>()->onContact = [fast] { DestroyNow(fast); };
	SceneObject* shrinking = Box("shrinking", {0, 600, 0}, {10, 10});
	run.Frames(30, 0.02);
	shrinking->SetLocalScale(0);
	run.Frames(30, 0.02);
	for (const char* name : {"odd", "sliver", "knot", "shrinking"}) CHECK_MESSAGE(std::isfinite(Scenes::FindObject(name)->Position().y), name);
	CHECK_FALSE(Scenes::FindObject("fast"));
	SceneObject* sound = Box("sound", {500, 600, 0}, {10, 10}); // all others fall as before
	run.Frames(30, 0.02);
	CHECK(sound->Position().y == doctest::Approx(600 - 0.5f * 9.8f * 0.36f).epsilon(0.001));
}
