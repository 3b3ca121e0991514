/*
 * Stands between the game's calls and a body's counterpart in the simulation. While that exists,
 * speed and spin are read from it and written to it; otherwise they rest in the kept fields until
 * GoOn hands them over. Settings are stored here first and then sent as a whole through
 * TraitsHaveChanged. Pushes end as a change of speed or as an impulse, and a kinematic body
 * ignores them.
 */
#include "Body.h"
#include "PhysicsWorld.h"
#include <engine/core/Time.h>

namespace Engine
{

namespace
{

void CheckMass(float mass, const SceneObject& object)
{
	// Written as a negation so that a NaN, which fails both comparisons, is refused as well.
	if (!(mass > 0 && mass < 1e9f)) throw std::invalid_argument(object.Path() + ": a body's mass must be above 0, not " + std::to_string(mass));
}

void CheckFinite(glm::vec3 value, const SceneObject& object)
{
	if (!(glm::length(value) < 1e9f)) throw std::invalid_argument(object.Path() + ": no body can get such a speed or push");
}

}

void Body::EnterWorld()
{
	CheckMass(m_Mass, Owner());
	World().Add(*this);
	GoOn();
}

void Body::GoOn()
{
	if (m_KeptVelocity == glm::vec3(0) && m_KeptSpin == glm::vec3(0)) return;
	SimulatedBody* body = Simulated();
	if (!body) return;
	body->SetVelocity(m_KeptVelocity, m_KeptSpin);
	// Handed over once: left here, the old speed would come back at a later GoOn.
	m_KeptVelocity = m_KeptSpin = glm::vec3(0);
}

void Body::LeaveWorld() { if (m_Mover) World().Remove(*this); }

SimulatedBody* Body::Simulated() const { return m_Mover && m_IsSimulated ? &World().Simulated(*m_Mover) : nullptr; }

void Body::SetSimulated(bool isSimulated)
{
	if (isSimulated == m_IsSimulated) return;
	// Read before the flag falls: afterwards Simulated() gives none, and VelocityNow would only
	// return what had been kept earlier.
	if (!isSimulated)
	{
		m_KeptVelocity = VelocityNow();
		m_KeptSpin = SpinNow();
	}
	m_IsSimulated = isSimulated;
	if (m_Mover) World().SimulatedHasChanged(*m_Mover);
	if (isSimulated) GoOn();
}

bool Body::IsTouching(uint32_t layers) const
{
	bool isTouching = false;
	ForEachContact(layers, [&](const Contact&) { isTouching = true; });
	return isTouching;
}

void Body::FindContacts(uint32_t layers, const std::function<void(const Contact&)>& tell) const
{
	if (m_Mover) World().ForEachContact(*m_Mover, layers, tell);
}

Hits Body::CastAlong(glm::vec3 way, QueryFilter filter) const
{
	if (!m_Mover) return {};
	filter.except = this;
	return World().Cast(*m_Mover, way, filter);
}

BodyTraits Body::Traits() const
{
	return {m_IsKinematic ? Motion::Carried : Motion::Free, m_Mass, m_GravityFactor, m_FreeAxes, m_FreeTurns};
}

void Body::TraitsHaveChanged() { if (SimulatedBody* body = Simulated()) body->SetTraits(Traits()); }

void Body::SetKinematic(bool isKinematic)
{
	if (std::exchange(m_IsKinematic, isKinematic) != isKinematic) TraitsHaveChanged();
}

void Body::SetMass(float mass)
{
	CheckMass(mass, Owner());
	m_Mass = mass;
	TraitsHaveChanged();
}

void Body::SetGravityFactor(float factor)
{
	m_GravityFactor = factor;
	TraitsHaveChanged();
}

void Body::SetFree(glm::vec3 axes, glm::vec3 turns)
{
	m_FreeAxes = axes;
	m_FreeTurns = turns;
	TraitsHaveChanged();
}

bool Body::IsAsleep() const { return Simulated() && Simulated()->IsAsleep(); }
void Body::Sleep() { if (SimulatedBody* body = Simulated()) body->Sleep(); }
void Body::Wake() { if (SimulatedBody* body = Simulated()) body->Wake(); }

glm::vec3 Body::VelocityNow() const { return Simulated() ? Simulated()->Velocity() : m_KeptVelocity; }
glm::vec3 Body::SpinNow() const { return Simulated() ? Simulated()->Spin() : m_KeptSpin; }

void Body::SetVelocityNow(glm::vec3 velocity)
{
	CheckFinite(velocity, Owner());
	if (m_IsKinematic) return;
	if (!Simulated()) m_KeptVelocity = velocity;
	else
	{
		Wake();
		// The simulation takes both speeds together, so the spin is passed back unchanged.
		Simulated()->SetVelocity(velocity, SpinNow());
	}
}

void Body::SetSpinNow(glm::vec3 spin)
{
	CheckFinite(spin, Owner());
	if (m_IsKinematic) return;
	if (!Simulated()) m_KeptSpin = spin;
	else
	{
		Wake();
		Simulated()->SetVelocity(VelocityNow(), spin);
	}
}

void Body::Push(glm::vec3 force, Force kind, const glm::vec3* point)
{
	CheckFinite(force, Owner());
	if (m_IsKinematic) return;
	// Both kinds become an impulse, which the mass divides again. With mass 2 and a step of 0.02
	// s, a steady 10 gives 0.2 and so 0.1 more speed; a velocity change of 3 gives 6 and so 3.
	if (kind == Force::Steady) force *= Time::PhysicsStep();
	if (kind == Force::VelocityChange) force *= m_Mass;
	if (!point || !Simulated()) return SetVelocityNow(VelocityNow() + force / m_Mass);
	Wake();
	Simulated()->Push(force, *point);
}

void Body::Twist(glm::vec3 force, Force kind)
{
	CheckFinite(force, Owner());
	if (m_IsKinematic) return;
	if (kind == Force::VelocityChange || !Simulated()) return SetSpinNow(SpinNow() + force);
	Wake();
	Simulated()->Turn(kind == Force::Steady ? force * Time::PhysicsStep() : force);
}

void Body::Explode(float strength, glm::vec3 centre, float radius, float lift)
{
	if (!Simulated() || m_IsKinematic) return;
	std::optional<glm::vec3> nearest;
	Bounds all;
	for (const Collider* collider : m_Mover->colliders)
	{
		const glm::vec3 point = collider->NearestTo(centre);
		if (!nearest || glm::distance(point, centre) < glm::distance(*nearest, centre)) nearest = point;
		all.Add(collider->Bounds());
	}
	if (!nearest) return;
	const float distance = glm::distance(*nearest, centre);
	// A radius of 0 ends here too, so the division below is never by 0.
	if (distance >= radius) return;

	// The lift lowers the centre for the direction only, not for the distance. With lift 1 and the
	// nearest point 1 to the side, the push goes up at 45 degrees.
	const glm::vec3 from = centre - glm::vec3(0, lift, 0);
	const glm::vec3 away = (distance > 1e-5f ? *nearest : all.Centre()) - from; // it may go off inside
	const glm::vec3 direction = glm::length(away) > 1e-5f ? glm::normalize(away) : glm::vec3(0, 1, 0);
	// Fades evenly towards the radius: strength 8 at distance 3 of 4 leaves 2.
	Push(direction * strength * (1 - distance / radius), Force::Impulse, &*nearest);
}

void Body::CarryTo(std::optional<glm::vec3> position, std::optional<glm::quat> rotation)
{
	if (position) CheckFinite(*position, Owner());
	// A target that isn't given keeps its earlier value, so place and turn may come in separate
	// calls.
	if (position) m_TargetPosition = position;
	if (rotation) m_TargetRotation = rotation;
	Wake();
}

}
