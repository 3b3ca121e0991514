/*
 * Drops, stacks, joins and queries bodies in two and three dimensions and times single steps. Each
 * part calls Begin, which replaces the app and its clock, sets out colliders with Put and then
 * times Step; Queries alone makes no step. main ends the app once, after the last part. Where the
 * worst step is wanted, the last of the times is taken, which relies on Times giving them in
 * rising order.
 */
#include "Measure.h"
#include <engine/core/App.h>
#include <engine/core/Log.h>
#include <engine/physics2d/Body2D.h>
#include <engine/physics2d/Colliders2D.h>
#include <engine/physics2d/Hinge2D.h>
#include <engine/physics2d/Physics2D.h>
#include <engine/physics3d/Body3D.h>
#include <engine/physics3d/Colliders3D.h>
#include <engine/physics3d/Physics3D.h>

namespace
{

std::shared_ptr<VirtualClock> s_Clock;

void Begin()
{
	s_Clock = std::make_shared<VirtualClock>();
	App::Begin(s_Clock);
}

void Step() // one frame with one physics step; frames alone cost next to nothing here
{
	s_Clock->Advance(0.02);
	App::Frame();
}

// Without a BodyType the object gets a collider alone, as the ground does. The collider comes
// back, so its size can be set in the same line.
template <class ColliderType, class BodyType = void> ColliderType* Put(glm::vec3 position)
{
	SceneObject* object = SceneObject::New("object");
	object->SetPosition(position);
	auto* collider = object->Add<ColliderType>();
	if constexpr (!std::is_void_v<BodyType>) object->Add<BodyType>();
	return collider;
}

void Boxes2D()
{
	Begin();
	Physics2D::SetGravity({0, -500});
	Put<BoxCollider2D>({0, -50, 0})->SetSize({6000, 100});
	for (int i = 0; i < 500; ++i) Put<BoxCollider2D, Body2D>({float(i % 100) * 45 - 2250, 30 + float(i / 100) * 60, 0})->SetSize({40, 40});
	Print("500 flat bodies falling and piling up, a step", Median(Times(75, &Step)), "ms", "1.5");
	Times(300, &Step);
	Print("the same asleep", Median(Times(100, &Step)), "ms");
}

void Hinges()
{
	Begin();
	Physics2D::SetGravity({0, -500});
	Put<BoxCollider2D>({0, -50, 0})->SetSize({6000, 100});
	for (int chain = 0; chain < 20; ++chain)
	{
		Body2D* before = nullptr;
		for (int i = 0; i < 5; ++i)
		{
			auto* piece = Put<BoxCollider2D, Body2D>({float(chain) * 220 + float(i) * 40, 200, 0});
			piece->SetSize({40, 30});
			auto* hinge = before ? piece->Add<Hinge2D>() : nullptr;
			// The anchor at -20 is the left edge of a box 40 wide, where the piece before it ends.
			// The first piece of a chain has none before it and so no hinge: 20 chains of 5 have
			// 80.
			if (hinge) hinge->SetAnchor({-20, 0}), hinge->SetTo(before), hinge->SetLimits(-5, 5);
			before = piece->Get<Body2D>();
		}
	}
	Print("100 hinged bodies that fall and land, a step", Median(Times(60, &Step)), "ms", "1");
	Print("the worst one", Times(60, &Step).back(), "ms");
}

void Tower()
{
	Begin();
	Put<BoxCollider3D>({0, -0.5f, 0})->SetSize({100, 1, 100});
	for (int row = 0; row < 8; ++row)
		for (int i = 0; i < 15; ++i)
		{
			// 15 blocks 24 degrees apart close the ring; odd rows are turned by 12, so a block
			// lies across two of the row below.
			const glm::quat turn = RotationFromAngles({0, (float(i) + (row % 2 ? 0.5f : 0.f)) * 24, 0});
			auto* block = Put<BoxCollider3D, Body3D>(turn * glm::vec3(0, 0, 4) + glm::vec3(0, 0.5f + float(row), 0));
			block->SetSize({1.5f, 1, 0.8f});
			block->Owner().SetRotation(turn);
		}
	Times(100, &Step);
	Print("a tower of 120 sleeping blocks, a step", Median(Times(200, &Step)), "ms", "0.05");
	auto* ball = Put<SphereCollider3D, Body3D>({0, 4, -20});
	// At 40 a second the ball needs about 0.4 seconds, 20 steps, for the 16 to the ring, so the
	// hit falls within the 75 steps timed.
	ball->Get<Body3D>()->SetVelocity({0, 0, 40});
	Print("the same hit by a ball, the worst step", Times(75, &Step).back(), "ms");
}

void Cubes()
{
	Begin();
	Physics3D::SetGravity({0, -75, 0});
	Put<BoxCollider3D>({0, -0.5f, 0})->SetSize({100, 1, 100});
	// Layers of 7 x 7 with gaps of 0.01 between the cubes; 300 cubes fill six layers and put six
	// more on top.
	for (int i = 0; i < 300; ++i) Put<BoxCollider3D, Body3D>({float(i % 7) * 0.16f, 0.5f + float(i / 49) * 0.16f, float(i / 7 % 7) * 0.16f})->SetSize(glm::vec3(0.15f));
	Print("300 cubes thrown in one lump, a step of the first second", Median(Times(50, &Step)), "ms", "5");
	Times(200, &Step);
	Print("the same asleep", Median(Times(100, &Step)), "ms");
}

void Triggers()
{
	Begin();
	SceneObject* all = SceneObject::New("all");
	for (int i = 0; i < 1225; ++i)
	{
		auto* trigger = Put<BoxCollider3D>({float(i % 35) * 0.16f, 0, float(i / 35) * 0.16f});
		trigger->SetSize(glm::vec3(0.15f));
		trigger->SetTrigger(true);
		// Keep::World leaves the trigger where Put placed it; from then on it moves with the
		// parent.
		trigger->Owner().SetParent(all, Keep::World);
	}
	for (int i = 0; i < 35; ++i) Put<BoxCollider3D, Body3D>({float(i) * 0.16f, 0, 2})->Get<Body3D>()->SetKinematic(true);
	Print("1,225 triggers that all move, a step", Median(Times(100, [all] { all->Move({0, 0, 0.01f}); Step(); })), "ms");
}

template <class Ask> void PrintQuery(const char* name, Ask ask)
{
	constexpr int Count = 1000;
	// The factor 1000 turns milliseconds into microseconds, and Count shares them among the
	// queries: 0.5 ms for 1000 is 0.5 us each.
	Print(name, Median(Times(20, [&] { for (int i = 0; i < Count; ++i) ask(float(i)); })) * 1000 / Count, "us");
}

void Queries()
{
	Begin();
	for (int i = 0; i < 1000; ++i)
	{
		auto* box = Put<BoxCollider3D>({float(i % 10) * 3, float(i / 10 % 10) * 3, float(i / 100) * 3});
		box->Owner().SetAngles({float(i), float(i) * 2, float(i) * 3});
	}
	const glm::quat upright(1, 0, 0, 0);
	// fmod spreads the starting points over 0 to 30 in steps of 0.37, so the queries do not keep
	// asking at one place; i = 100 gives 7.
	PrintQuery("box cast over 1 among 1,000 boxes", [&](float i) { Physics3D::BoxCast({std::fmod(i * 0.37f, 30.f), 12.3f, 9.5f}, glm::vec3(1), upright, {1, 0, 0}); });
	PrintQuery("ray over 1,000 among 1,000 boxes", [&](float i) { Physics3D::RayCast({{-50, std::fmod(i * 0.37f, 30.f), 9.5f}, {1, 0, 0}}, 1000); });
	PrintQuery("sphere overlap among 1,000 boxes", [&](float i) { Physics3D::OverlapSphere({std::fmod(i * 0.37f, 30.f), 12.3f, 9.5f}, 1); });
}

}

int main()
{
	Boxes2D();
	Hinges();
	Tower();
	Cubes();
	Triggers();
	Queries();
	App::End();
}
