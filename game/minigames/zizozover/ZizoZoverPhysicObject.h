#pragma once
#include "PopUpValues.h"
#include <engine/physics2d/Body2D.h>
#include <engine/physics2d/Colliders2D.h>

namespace RadazTrovapark::ZizoZover
{

constexpr float UNIT = 53;            // crabs, blocks and coins fill a square of it
constexpr float GROUND_HEIGHT = -300; // where the middle of a crab is that stands on the ground

// Something that the picture carries along. It falls, stands and bumps by rules of the game's own: in each physics step it
// feels for what is right below and right before it, and is set exactly on that or against it. So no tower ever wobbles.
// Only what a block knocks away is left to the laws of physics.
class ZizoZoverPhysicObject : public Component
{
public:
	bool IsAlive() const { return m_IsAlive; }
	bool IsGrounded() const { return m_IsGrounded; }
	float VerticalVelocity() const { return m_CurrentVerticalVelocity; } // units in a physics step, up is positive

	virtual void ResetObject();

protected:
	virtual bool CanRaycastGround() const { return true; }
	virtual void GroundHit(Collider& ground);
	virtual void ObstacleHit(Collider& obstacle);
	virtual void ApplyGravity();

	void OnWake() override;
	void OnPhysicsStep() override;

	bool IsAboveCrab() const { return m_IsAboveCrab; }
	void SetAlive(bool isAlive) { m_IsAlive = isAlive; }
	void StopFalling() { m_CurrentVerticalVelocity = 0; }

private:
	void RaycastEnvironnement();
	Colliders FeelGround() const;
	Colliders FeelObstacles() const;
	void StandOnNearest();
	void BumpIntoAll();
	void KnockAwayFrom(const Collider& obstacle);

	Ref<Body2D> m_Rigidbody;
	uint32_t m_GroundLayers = 0, m_ObstacleLayers = 0;
	bool m_IsAlive = false;
	bool m_IsGrounded = false;
	bool m_IsAboveCrab = false;
	float m_CurrentVerticalVelocity = 0;
};

}
