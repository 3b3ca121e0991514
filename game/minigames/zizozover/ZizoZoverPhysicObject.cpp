/*
 * Moves an object by box checks of its own, as long as it is alive. Each physics step feels below
 * and ahead of it, settles hits on ground and blocks, and then applies gravity. GroundHit puts it
 * on top of what it touched and ObstacleHit in front of it; a bump also hands the body over to the
 * physics engine. m_IsGrounded carries the result of the checks to gravity.
 */
#include "ZizoZoverPhysicObject.h"
#include <engine/core/Time.h>
#include <engine/physics2d/Physics2D.h>

namespace RadazTrovapark::ZizoZover
{

namespace
{

constexpr float RAYCAST_OFFSET = 27.03f; // from the middle: just outside
constexpr float RAYCAST_WIDTH = 51.94f;  // a little less than it is large, so that neighbours don't count
constexpr float RAYCAST_DISTANCE = 0.53f;
constexpr float DEATH_HIT_VELOCITY = 100;
constexpr size_t MostHits = 3;

// How much of the rectangle it covers, 0 to 1.
float OverlapRatio(glm::vec2 lowest, glm::vec2 size, const Collider& collider)
{
	const Bounds box = collider.Bounds();
	// Cut off at 0 on each axis: for boxes that lie apart both ways, two negative sides would
	// multiply to a positive share.
	const glm::vec2 common = glm::max(glm::min(lowest + size, glm::vec2(box.max)) - glm::max(lowest, glm::vec2(box.min)), 0.f);
	return common.x * common.y / (size.x * size.y);
}

}

void ZizoZoverPhysicObject::OnWake()
{
	m_Rigidbody = &Need<Body2D>();
	m_GroundLayers = Layers::Mask({"NoSelfCollision", "Walls", "Obstacles"});
	m_ObstacleLayers = Layers::Mask({"Walls", "Obstacles"});
}

void ZizoZoverPhysicObject::ResetObject()
{
	m_Rigidbody->SetKinematic(true);
	m_Rigidbody->SetVelocity({0, 0});
	m_IsAlive = m_IsGrounded = m_IsAboveCrab = false;
	m_CurrentVerticalVelocity = 0;
}

void ZizoZoverPhysicObject::OnPhysicsStep()
{
	if (!m_IsAlive) return;
	RaycastEnvironnement();
	// Asked again, since a bump in the checks may have ended its life.
	if (m_IsAlive) ApplyGravity();
}

// ---- what it touches

Colliders ZizoZoverPhysicObject::FeelGround() const
{
	const glm::vec2 below = glm::vec2(Owner().Position()) - glm::vec2(0, RAYCAST_OFFSET);
	return Physics2D::OverlapBox(below, {RAYCAST_WIDTH, RAYCAST_DISTANCE}, 0, {.layers = m_GroundLayers, .withTriggers = false, .most = MostHits});
}

Colliders ZizoZoverPhysicObject::FeelObstacles() const
{
	const glm::vec2 ahead = glm::vec2(Owner().Position()) + glm::vec2(RAYCAST_OFFSET, 0);
	return Physics2D::OverlapBox(ahead, {RAYCAST_DISTANCE, RAYCAST_WIDTH}, 0, {.layers = m_ObstacleLayers, .withTriggers = false, .most = MostHits});
}

// Where it touches both ground and a block, the one that it touches more comes first. Then it feels for the other again, for
// it may stand otherwise now: who comes down on a block's edge is lifted on it and doesn't bump.
void ZizoZoverPhysicObject::RaycastEnvironnement()
{
	const Colliders grounds = CanRaycastGround() ? FeelGround() : Colliders();
	const Colliders obstacles = FeelObstacles();
	// When the ground isn't asked, the last answer stands, so whoever stood doesn't begin to fall.
	if (CanRaycastGround()) m_IsGrounded = false;
	if (grounds.empty() && obstacles.empty()) return;
	if (obstacles.empty()) return GroundHit(*grounds[grounds.size() - 1]);
	Collider& obstacle = *obstacles[obstacles.size() - 1];
	if (grounds.empty()) return ObstacleHit(obstacle);

	Collider& ground = *grounds[grounds.size() - 1];
	const glm::vec2 place = Owner().Position();
	const float groundRatio = OverlapRatio(place - glm::vec2(0, RAYCAST_OFFSET), {RAYCAST_WIDTH, 1}, ground);
	const float obstacleRatio = OverlapRatio(place + glm::vec2(RAYCAST_OFFSET, 0), {1, RAYCAST_WIDTH}, obstacle);
	if (groundRatio == 0 && obstacleRatio == 0) return;
	// Equal shares count as a bump.
	if (obstacleRatio < groundRatio)
	{
		GroundHit(ground);
		BumpIntoAll();
	}
	else
	{
		ObstacleHit(obstacle);
		StandOnNearest();
	}
}

void ZizoZoverPhysicObject::StandOnNearest()
{
	// The bump has moved it back, so the ground felt before may not be below it any more.
	m_IsGrounded = false;
	if (const Colliders grounds = FeelGround(); !grounds.empty()) GroundHit(*grounds[0]);
}

void ZizoZoverPhysicObject::BumpIntoAll()
{
	for (const auto& obstacle : FeelObstacles()) if (m_IsAlive) ObstacleHit(*obstacle); // nobody is knocked out twice
}

// ---- what comes of it

void ZizoZoverPhysicObject::GroundHit(Collider& ground)
{
	m_IsGrounded = true;
	m_IsAboveCrab = ground.Owner().Layer() == Owner().Layer();
	const glm::vec3 place = Owner().Position();
	Owner().SetPosition({place.x, ground.Bounds().max.y + UNIT / 2, place.z});
	// Comes into play when a bump has just ended its life and StandOnNearest finds ground: on
	// plain ground its velocity is taken away, on another crab it isn't.
	if (!m_IsAlive && !m_IsAboveCrab) m_Rigidbody->SetVelocity({0, 0});
}

void ZizoZoverPhysicObject::ObstacleHit(Collider& obstacle)
{
	const glm::vec3 place = Owner().Position();
	Owner().SetPosition({obstacle.Bounds().min.x - UNIT / 2, place.y, place.z});
	m_Rigidbody->SetKinematic(false);
	// Not thrown if GroundHit has put it on plain ground; with a crab below, or m_IsGrounded still
	// cleared, it is.
	if (m_IsAboveCrab || !m_IsGrounded) KnockAwayFrom(obstacle);
}

void ZizoZoverPhysicObject::KnockAwayFrom(const Collider& obstacle)
{
	const Bounds box = obstacle.Bounds();
	// From 30 units left of the block's middle and 40 above it, the direction is (-0.6, 0.8) and
	// the push (-60, 80).
	const glm::vec2 away = Owner().Position() - (box.min + box.max) / 2.f;
	m_Rigidbody->AddForce(glm::normalize(away) * DEATH_HIT_VELOCITY, Force::Impulse);
}

void ZizoZoverPhysicObject::ApplyGravity()
{
	if (m_IsGrounded) return StopFalling();
	const float fastest = PopUpValues::Values().MaximumVerticalVelocity;
	// The speed is in units a step, so Move takes it as it is. With Gravity at -50 and steps of
	// 0.02 seconds it falls 1 unit, then 2, then 3, up to the limit.
	m_CurrentVerticalVelocity = std::clamp(m_CurrentVerticalVelocity + PopUpValues::Values().Gravity * Time::PhysicsStep(), -fastest, fastest);
	Owner().Move({0, m_CurrentVerticalVelocity, 0});
}

}
