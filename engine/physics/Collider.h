#pragma once
#include "ColliderTree.h"
#include "Convex.h"
#include <engine/core/Class.h>
#include <engine/core/Component.h>

namespace Engine
{

class Body;
class PhysicsWorld;

// The solid shape of an object, for touches, queries and collisions. It takes place, turn and size from its object and
// exists while that is shown and the collider is switched on. With a Body on its object or above it moves along with
// that; without one it is part of the scenery.
//
// A trigger is not solid: it only notices who enters. See engine/physics2d and engine/physics3d for the shapes.
class Collider : public Component
{
public:
	void SetTrigger(bool isTrigger);

	// Two that touch take the means of their values in 3D; in 2D the root of the frictions and the higher bounce.
	void SetSurface(float friction, float bounce);
	float Friction() const { return m_Friction; }
	float Bounce() const { return m_Bounce; }

	// As it stands at this moment. Empty while it is hidden or switched off.
	Engine::Bounds Bounds() const;
	glm::vec3 NearestTo(glm::vec3 point) const; // the point itself when it lies inside, or when there is nothing
	bool Contains(glm::vec3 point) const;

	Engine::Body* Body() const; // none for scenery

protected:
	// Adds its parts as they stand in the world.
	virtual void Shape(std::vector<Convex>& parts) const = 0;
	virtual PhysicsWorld& World() const = 0;
	void ShapeHasChanged() { m_HasNewShape = true; }
	void SurfaceHasChanged(); // the simulation learns of it

	void EnterWorld() override;
	void LeaveWorld() override;

private:
	friend class PhysicsWorld;

	const std::vector<Convex>& PartsNow() const;
	Engine::Bounds BoundsOfParts() const;

	bool m_IsTrigger = false;
	float m_Friction = 0.6f;
	float m_Bounce = 0;

	// The world's notes about it.
	mutable std::vector<Convex> m_Parts;
	mutable uint32_t m_PartsPlacement = 0; // the version of its placement that the parts belong to
	mutable uint32_t m_PartsNumber = 0;    // counts up whenever the parts have been made again
	mutable bool m_HasNewShape = true;
	uint32_t m_NumberInTree = 0;           // which parts the search tree and the simulation know
	uint32_t m_NumberInMover = 0;
	struct Mover* m_Mover = nullptr;       // what it belongs to in the simulation; none when it isn't in the world
	ColliderTree::Leaf m_Leaf = nullptr;
	uint64_t m_Order = 0;                  // of its first coming into the world
	int m_Layer = 0;
	bool m_IsInTriggerTree = false;
	bool m_HasMoved = false;               // since triggers were last looked at

	FIELDS(m_IsTrigger, m_Friction, m_Bounce)
};

}
