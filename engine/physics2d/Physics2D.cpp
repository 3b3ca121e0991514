/*
 * Answers questions about the flat world and holds its settings, by lifting 2D values to z = 0 and
 * handing them to one PhysicsWorld over a Box2D simulation. That world is made when World is first
 * called, with the settings of that moment. The frame loop steps it in its physics phase, and
 * hinges are held through a hook before the simulation.
 */
#include "Physics2D.h"
#include "Box2DSimulation.h"
#include "Hinge2D.h"
#include <engine/core/Claims.h>
#include <engine/core/FrameLoop.h>
#include <engine/core/PerRun.h>
#include <engine/physics/PhysicsWorld.h>

namespace Engine
{

namespace
{

constexpr float FirstUnitsPerMetre = 16;
constexpr float Slack = 1e-5f; // asking shapes are this much smaller, or rounding makes them touch what they stand on

struct State
{
	float unitsPerMetre = FirstUnitsPerMetre;
	bool isContinuous = true;
	std::unique_ptr<PhysicsWorld> world;
};

PerRun<State> s_State;

// Doesn't go through World, so a game that never asks for the flat world doesn't get one.
void Step() { if (s_State->world) s_State->world->Step(); }
const LoadHook s_AddStep(LoadPoint::AfterCodeLoad, [] { FrameLoop::Add<Physics2D>(FramePhase::Physics, &Step); });

// Stops at 0, so a point, asked for as radius 0, doesn't get a negative radius.
Convex Circle(glm::vec2 centre, float radius) { return Convex::Ball(glm::dvec3(centre, 0), std::max(radius - Slack, 0.f)); }
// Takes half sizes: a size of 2 by 4 becomes 1 by 2, less the slack on each side.
Convex Box(glm::vec2 centre, glm::vec2 size, float degrees) { return Convex::FlatBox(centre, glm::max(size / 2.f - Slack, 0.f), degrees); }

}

PhysicsWorld& Physics2D::World()
{
	auto& world = s_State->world;
	if (world) return *world;
	world = std::make_unique<PhysicsWorld>(NewBox2DSimulation(s_State->unitsPerMetre, s_State->isContinuous), glm::vec3(0, -9.8f, 0));
	world->beforeSimulation = &Hinge2D::HoldAll;
	return *world;
}

Colliders Physics2D::OverlapPoint(glm::vec2 point, const QueryFilter& filter)
{
	return World().Overlapping(Circle(point, 0), filter);
}

Colliders Physics2D::OverlapCircle(glm::vec2 centre, float radius, const QueryFilter& filter)
{
	return World().Overlapping(Circle(centre, radius), filter);
}

Colliders Physics2D::OverlapBox(glm::vec2 centre, glm::vec2 size, float degrees, const QueryFilter& filter)
{
	return World().Overlapping(Box(centre, size, degrees), filter);
}

Hits Physics2D::CircleCast(glm::vec2 centre, float radius, glm::vec2 way, const QueryFilter& filter)
{
	return World().Cast(Circle(centre, radius), glm::vec3(way, 0), filter);
}

Hits Physics2D::BoxCast(glm::vec2 centre, glm::vec2 size, float degrees, glm::vec2 way, const QueryFilter& filter)
{
	return World().Cast(Box(centre, size, degrees), glm::vec3(way, 0), filter);
}

Hits Physics2D::RayCast(glm::vec2 origin, glm::vec2 direction, float length, const QueryFilter& filter)
{
	// A direction without length can't be normalized.
	if (glm::length(direction) == 0) return {};
	// The direction gives just the way, not how far: (3, 4) with length 10 casts along (6, 8). The
	// cap keeps infinite lengths out of the product.
	return World().Cast(Circle(origin, 0), glm::vec3(glm::normalize(direction) * std::min(length, Endless), 0), filter, false);
}

glm::vec2 Physics2D::Gravity() { return World().Gravity(); }
void Physics2D::SetGravity(glm::vec2 gravity) { World().SetGravity(glm::vec3(gravity, 0)); }
void Physics2D::SetLayersTouch(int a, int b, bool doTouch) { World().SetLayersTouch(a, b, doTouch); }
void Physics2D::SetPairTouches(const Collider& a, const Collider& b, bool doTouch) { World().SetPairTouches(a, b, doTouch); }

float Physics2D::UnitsPerMetre() { return s_State->unitsPerMetre; }

void Physics2D::SetUnitsPerMetre(float units)
{
	// Written as a negated range, so NaN is refused too, as its comparisons are false.
	if (!(units > 0 && units < 1e6f)) throw std::invalid_argument("a metre can't have this many units: " + std::to_string(units));
	// The new value is stored before the comparison with the old one; setting the same value again
	// keeps the simulation.
	if (std::exchange(s_State->unitsPerMetre, units) != units) World().ReplaceSimulation(NewBox2DSimulation(units, s_State->isContinuous));
}

bool Physics2D::IsContinuous() { return s_State->isContinuous; }
void Physics2D::SetContinuous(bool isContinuous) { s_State->isContinuous = isContinuous; }

Claim Physics2D::ClaimGravity(glm::vec2 gravity)
{
	// Static, so that all callers share one set of claims, which reads and writes gravity through
	// the two functions given here.
	static PerRun<Claims<glm::vec2>> s_Claims{{&Physics2D::Gravity, &Physics2D::SetGravity}};
	return s_Claims->Add(gravity);
}

Claim Physics2D::ClaimUnitsPerMetre(float units)
{
	static PerRun<Claims<float>> s_Claims{{&Physics2D::UnitsPerMetre, &Physics2D::SetUnitsPerMetre}};
	return s_Claims->Add(units);
}

Claim Physics2D::ClaimContinuous(bool isContinuous)
{
	static PerRun<Claims<bool>> s_Claims{{&Physics2D::IsContinuous, &Physics2D::SetContinuous}};
	return s_Claims->Add(isContinuous);
}

}
