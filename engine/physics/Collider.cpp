/*
 * Makes a collider's convex parts as they stand in the world and answers questions about place and
 * nearness from them. PartsNow keeps them until the shape or the object's placement changes, and
 * the other methods reach them through it. Changes of trigger or surface mark the mover as stale.
 */
#include "Collider.h"
#include "PhysicsWorld.h"
#include <engine/core/Log.h>

namespace Engine
{

void Collider::SetTrigger(bool isTrigger)
{
	m_IsTrigger = isTrigger;
	ShapeHasChanged();
	if (m_Mover) m_Mover->isStale = true;
}

void Collider::SetSurface(float friction, float bounce)
{
	if (friction == m_Friction && bounce == m_Bounce) return;
	m_Friction = friction;
	m_Bounce = bounce;
	SurfaceHasChanged();
}

void Collider::SurfaceHasChanged() { if (m_Mover) m_Mover->isStale = true; }

void Collider::EnterWorld() { World().Add(*this); }
void Collider::LeaveWorld() { if (m_Mover) World().Remove(*this); }

Body* Collider::Body() const { return World().BodyOf(Owner()); }

const std::vector<Convex>& Collider::PartsNow() const
{
	Owner().WorldMatrix(); // from here on a change of place counts as new
	if (!m_HasNewShape && m_PartsPlacement == Owner().PlacementVersion()) return m_Parts;
	// Asked before the parts are cleared: the error below is told when sound parts turn bad or the
	// first ones are, not again at each move.
	const bool wasSound = !m_Parts.empty() || m_PartsNumber == 0;
	m_Parts.clear();
	if (!Log::Guard(this, [this] { Shape(m_Parts); })) m_Parts.clear(); // a mesh may name points that it doesn't have
	m_PartsPlacement = Owner().PlacementVersion();
	m_PartsNumber++;
	m_HasNewShape = false;
	// One bad part drops them all. A shape without parts passes here, with no error.
	if (std::all_of(m_Parts.begin(), m_Parts.end(), [](const Convex& part) { return part.IsFinite(); })) return m_Parts;
	m_Parts.clear();
	if (wasSound) Log::Error(Owner().Path() + ": its collider is out of the world, for its place or size is no sensible number", {}, this);
	return m_Parts;
}

Engine::Bounds Collider::BoundsOfParts() const
{
	Engine::Bounds bounds;
	for (const Convex& part : PartsNow()) bounds.Add(part.Bounds());
	return bounds.IsEmpty() ? Engine::Bounds::Around(Owner().Position(), glm::vec3(0)) : bounds;
}

Engine::Bounds Collider::Bounds() const
{
	if (!IsEnabled() || !Owner().IsActiveInHierarchy() || PartsNow().empty()) return {};
	return BoundsOfParts();
}

glm::vec3 Collider::NearestTo(glm::vec3 point) const
{
	// Bounds also brings m_Parts up to date, which is why the loop may read them directly.
	if (Bounds().IsEmpty()) return point;
	glm::dvec3 nearest(point);
	double distance = std::numeric_limits<double>::max();
	for (const Convex& part : m_Parts)
	{
		const glm::dvec3 candidate = NearestOn(part, glm::dvec3(point));
		const double next = glm::distance(candidate, glm::dvec3(point));
		if (next < distance) { distance = next; nearest = candidate; }
	}
	return glm::vec3(nearest);
}

// Needs the first test, as NearestTo returns the point itself when there is nothing.
bool Collider::Contains(glm::vec3 point) const { return !Bounds().IsEmpty() && glm::distance(NearestTo(point), point) < 1e-5f; }

}
