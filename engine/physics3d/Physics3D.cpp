/*
 * Answers questions about the 3D world by turning them into convex shapes and handing them to one
 * PhysicsWorld, which is made at the first call of World() and stepped in the physics phase of the
 * frame. The sleep threshold lies beside the world, not in it, so it can be read and set without
 * making one.
 */
#include "Physics3D.h"
#include "BulletSimulation.h"
#include <engine/core/Claims.h>
#include <engine/core/FrameLoop.h>
#include <engine/core/PerRun.h>
#include <engine/physics/PhysicsWorld.h>

namespace Engine
{

namespace
{

constexpr float Slack = 1e-5f; // asking shapes are this much smaller, or rounding makes them touch what they stand on

struct State
{
	// The simulation is given a reference to this, so it must outlive the world: it stands first
	// and is therefore destroyed last.
	float restEnergy = 0.005f;
	std::unique_ptr<PhysicsWorld> world;
};

PerRun<State> s_State;

// Does nothing until somebody has called World().
void Step() { if (s_State->world) s_State->world->Step(); }
const LoadHook s_AddStep(LoadPoint::AfterCodeLoad, [] { FrameLoop::Add<Physics3D>(FramePhase::Physics, &Step); });

// Never below 0, so that a radius of 0 gives a point, as the rays need.
Convex Sphere(glm::vec3 centre, float radius) { return Convex::Ball(centre, std::max(radius - Slack, 0.f)); }
// The size is halved before the slack goes off: a side of 1 reaches 0.49999 from the centre.
Convex Box(glm::vec3 centre, glm::vec3 size, glm::quat rotation) { return Convex::Box(centre, glm::max(size / 2.f - Slack, 0.f), rotation); }

}

PhysicsWorld& Physics3D::World()
{
	auto& world = s_State->world;
	if (!world) world = std::make_unique<PhysicsWorld>(NewBulletSimulation(s_State->restEnergy), glm::vec3(0, -9.8f, 0));
	return *world;
}

Colliders Physics3D::OverlapBox(glm::vec3 centre, glm::vec3 size, glm::quat rotation, const QueryFilter& filter)
{
	return World().Overlapping(Box(centre, size, rotation), filter);
}

Colliders Physics3D::OverlapSphere(glm::vec3 centre, float radius, const QueryFilter& filter)
{
	return World().Overlapping(Sphere(centre, radius), filter);
}

Hits Physics3D::BoxCast(glm::vec3 centre, glm::vec3 size, glm::quat rotation, glm::vec3 way, const QueryFilter& filter)
{
	return World().Cast(Box(centre, size, rotation), way, filter);
}

Hits Physics3D::SphereCast(glm::vec3 centre, float radius, glm::vec3 way, const QueryFilter& filter)
{
	return World().Cast(Sphere(centre, radius), way, filter);
}

Hits Physics3D::RayCast(const Ray& ray, float length, const QueryFilter& filter)
{
	// The limit also keeps an infinite length out, which times a direction's zero would give NaN.
	return World().Cast(Sphere(ray.origin, 0), ray.direction * std::min(length, Endless), filter, false);
}

Hits Physics3D::LineCast(glm::vec3 from, glm::vec3 to, const QueryFilter& filter)
{
	return World().Cast(Sphere(from, 0), to - from, filter, false);
}

glm::vec3 Physics3D::Gravity() { return World().Gravity(); }
void Physics3D::SetGravity(glm::vec3 gravity) { World().SetGravity(gravity); }
void Physics3D::SetLayersTouch(int a, int b, bool doTouch) { World().SetLayersTouch(a, b, doTouch); }
void Physics3D::SetPairTouches(const Collider& a, const Collider& b, bool doTouch) { World().SetPairTouches(a, b, doTouch); }

float Physics3D::SleepThreshold() { return s_State->restEnergy; }
// Enough for a running simulation too, because it reads this very value.
void Physics3D::SetSleepThreshold(float energy) { s_State->restEnergy = energy; }

Claim Physics3D::ClaimGravity(glm::vec3 gravity)
{
	// Static, so all callers share one list of claims, which works through the plain getter and
	// setter.
	static PerRun<Claims<glm::vec3>> s_Claims{{&Physics3D::Gravity, &Physics3D::SetGravity}};
	return s_Claims->Add(gravity);
}

Claim Physics3D::ClaimSleepThreshold(float energy)
{
	static PerRun<Claims<float>> s_Claims{{&Physics3D::SleepThreshold, &Physics3D::SetSleepThreshold}};
	return s_Claims->Add(energy);
}

}
