#pragma once
#include <engine/physics/Hit.h>

namespace Engine
{

class Claim;
class PhysicsWorld;

// The flat world: everything with a 2D collider, seen along z. Ask what is where, at any time; answers see every change
// that was made before, come nearest first and say also what the asking shape touches from the start.
//
//     for (const Hit& hit : Physics2D::CircleCast(place, 20, way, {.layers = Layers::Mask({"Obstacles"})})) ...
//     if (!Physics2D::OverlapPoint(finger).empty()) ...
class Physics2D
{
public:
	static constexpr float Endless = 1e6f;

	static Colliders OverlapPoint(glm::vec2 point, const QueryFilter& filter = {});
	static Colliders OverlapCircle(glm::vec2 centre, float radius, const QueryFilter& filter = {});
	static Colliders OverlapBox(glm::vec2 centre, glm::vec2 size, float degrees = 0, const QueryFilter& filter = {});

	static Hits CircleCast(glm::vec2 centre, float radius, glm::vec2 way, const QueryFilter& filter = {});
	static Hits BoxCast(glm::vec2 centre, glm::vec2 size, float degrees, glm::vec2 way, const QueryFilter& filter = {});
	// Rays leave out the collider they begin in.
	static Hits RayCast(glm::vec2 origin, glm::vec2 direction, float length = Endless, const QueryFilter& filter = {});

	// Who needs a value of the whole world otherwise for a while claims it: see engine/core/Claims.h.
	static glm::vec2 Gravity();
	static void SetGravity(glm::vec2 gravity);
	static Claim ClaimGravity(glm::vec2 gravity);
	static void SetLayersTouch(int a, int b, bool doTouch);
	static void SetPairTouches(const Collider& a, const Collider& b, bool doTouch);

	// Bodies behave best when they are about a metre large. The default suits pictures 768 units wide; a game whose
	// things are about one unit large sets 0.5.
	static float UnitsPerMetre();
	static void SetUnitsPerMetre(float units);
	static Claim ClaimUnitsPerMetre(float units);

	// Stops fast things on their way, before they get into others. It pulls the hinges of what lands hard apart: a game of
	// wheels switches it off.
	static bool IsContinuous();
	static void SetContinuous(bool isContinuous);
	static Claim ClaimContinuous(bool isContinuous);

	static PhysicsWorld& World();
};

}
