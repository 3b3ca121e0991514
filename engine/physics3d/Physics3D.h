#pragma once
#include <engine/physics/Hit.h>

namespace Engine
{

class Claim;
class PhysicsWorld;

// The spatial world: everything with a 3D collider. Ask what is where, at any time; answers see every change that was made
// before, come nearest first and say also what the asking shape touches from the start. Sizes are whole, from side to side.
//
//     for (const Hit& hit : Physics3D::BoxCast(place, size, rotation, way, {.withTriggers = false})) ...
//     for (const Hit& hit : Physics3D::RayCast(camera->ScreenRay(finger))) ...
class Physics3D
{
public:
	static constexpr float Endless = 1e6f;

	static Colliders OverlapBox(glm::vec3 centre, glm::vec3 size, glm::quat rotation, const QueryFilter& filter = {});
	static Colliders OverlapSphere(glm::vec3 centre, float radius, const QueryFilter& filter = {});

	static Hits BoxCast(glm::vec3 centre, glm::vec3 size, glm::quat rotation, glm::vec3 way, const QueryFilter& filter = {});
	static Hits SphereCast(glm::vec3 centre, float radius, glm::vec3 way, const QueryFilter& filter = {});
	// Rays leave out the collider they begin in.
	static Hits RayCast(const Ray& ray, float length = Endless, const QueryFilter& filter = {});
	static Hits LineCast(glm::vec3 from, glm::vec3 to, const QueryFilter& filter = {});

	// Who needs a value of the whole world otherwise for a while claims it: see engine/core/Claims.h.
	static glm::vec3 Gravity();
	static void SetGravity(glm::vec3 gravity);
	static Claim ClaimGravity(glm::vec3 gravity);
	static void SetLayersTouch(int a, int b, bool doTouch);
	static void SetPairTouches(const Collider& a, const Collider& b, bool doTouch);

	// Whose speed squared and halved stays below this for half a second falls asleep.
	static float SleepThreshold();
	static void SetSleepThreshold(float energy);
	static Claim ClaimSleepThreshold(float energy);

	static PhysicsWorld& World();
};

}
