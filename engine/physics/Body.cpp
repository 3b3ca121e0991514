#include "Body.h"
#include "PhysicsWorld.h"
#include <engine/core/Time.h>

namespace Engine
{

namespace
{

void CheckMass(float mass, const SceneObject& object)
{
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
	if (m_FirstVelocity != glm::vec3(0) || m_FirstSpin != glm::vec3(0)) Simulated()->SetVelocity(m_FirstVelocity, m_FirstSpin);
	m_FirstVelocity = m_FirstSpin = glm::vec3(0);
}

void Body::LeaveWorld() { if (m_Mover) World().Remove(*this); }

SimulatedBody* Body::Simulated() const { return m_Mover ? &World().Simulated(*m_Mover) : nullptr; }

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

void Body::SetDrag(float drag, float spinDrag)
{
	m_Drag = drag;
	m_SpinDrag = spinDrag;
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

bool Body::IsAsleep() const { return m_Mover && Simulated()->IsAsleep(); }
void Body::Sleep() { if (m_Mover) Simulated()->Sleep(); }
void Body::Wake() { if (m_Mover) Simulated()->Wake(); }

glm::vec3 Body::VelocityNow() const { return m_Mover ? Simulated()->Velocity() : m_FirstVelocity; }
glm::vec3 Body::SpinNow() const { return m_Mover ? Simulated()->Spin() : m_FirstSpin; }

void Body::SetVelocityNow(glm::vec3 velocity)
{
	CheckFinite(velocity, Owner());
	if (m_IsKinematic) return;
	if (!m_Mover) m_FirstVelocity = velocity;
	else
	{
		Wake();
		Simulated()->SetVelocity(velocity, SpinNow());
	}
}

void Body::SetSpinNow(glm::vec3 spin)
{
	CheckFinite(spin, Owner());
	if (m_IsKinematic) return;
	if (!m_Mover) m_FirstSpin = spin;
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
	if (kind == Force::Steady) force *= Time::PhysicsStep();
	if (kind == Force::VelocityChange) force *= m_Mass;
	if (!point || !m_Mover) return SetVelocityNow(VelocityNow() + force / m_Mass);
	Wake();
	Simulated()->Push(force, *point);
}

void Body::Twist(glm::vec3 force, Force kind)
{
	CheckFinite(force, Owner());
	if (m_IsKinematic) return;
	if (kind == Force::VelocityChange || !m_Mover) return SetSpinNow(SpinNow() + force);
	Wake();
	Simulated()->Turn(kind == Force::Steady ? force * Time::PhysicsStep() : force);
}

void Body::Explode(float strength, glm::vec3 centre, float radius, float lift)
{
	if (!m_Mover || m_IsKinematic) return;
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
	if (distance >= radius) return;

	const glm::vec3 from = centre - glm::vec3(0, lift, 0);
	const glm::vec3 away = (distance > 1e-5f ? *nearest : all.Centre()) - from; // it may go off inside
	const glm::vec3 direction = glm::length(away) > 1e-5f ? glm::normalize(away) : glm::vec3(0, 1, 0);
	Push(direction * strength * (1 - distance / radius), Force::Impulse, &*nearest);
}

void Body::CarryTo(std::optional<glm::vec3> position, std::optional<glm::quat> rotation)
{
	if (position) CheckFinite(*position, Owner());
	if (position) m_TargetPosition = position;
	if (rotation) m_TargetRotation = rotation;
	Wake();
}

}
