/*
 * Flies a fixed set of wall pieces by its own small physics. Throw takes the next one in turn and
 * gives it place, colour, speed and spin; the physics steps then let it fall, turn and shrink
 * until its time is over. Whether its object is active is what tells a flying piece from a resting
 * one.
 */
#include "PropPool.h"
#include <engine/core/Time.h>

namespace RadazTrovapark::RiroZArar
{

REGISTER(PropPool)

namespace
{

constexpr float MAXIMUM_ROTATION = 8;                                          // degrees off their way
constexpr float MINIMUM_VELOCITY_FORCE = 0.9f, MAXIMUM_EXPLOSION_FORCE = 1.1f;
constexpr float MAXIMUM_ANGULAR_VELOCITY_FORCE = 1.5f;                         // radians a second
constexpr glm::vec3 Gravity{0, -9.8f, 0};                                      // the tunnel goes up
constexpr float LifeTime = 0.7f;
constexpr float ShrinksFrom = 0.5f;                                            // part of it

}

void PropPool::OnWake()
{
	for (int i = 0; i < m_PropAmount; ++i) m_ListOfProps.push_back({&Copy(*m_Prop, &Owner())->Owner()});
	ResetPropPool();
}

void PropPool::ResetPropPool() { for (const Prop& prop : m_ListOfProps) prop.object->SetActive(false); }

void PropPool::Throw(glm::vec3 from, float angle, float radius, int color)
{
	const auto turned = [&](float by) { return glm::vec3(std::sin(glm::radians(by)), 0, std::cos(glm::radians(by))); };
	// The counter only grows, and the remainder makes a circle of it: with 96 pieces the 97th
	// throw takes the first again, even in flight.
	Prop& prop = m_ListOfProps[m_Next++ % m_ListOfProps.size()];
	SceneObject& object = *prop.object;
	object.SetActive(true);
	object.Need<MeshRenderer>().SetSharedMaterial(m_Materials[size_t(color)]);
	object.SetPosition(from + turned(angle) * radius);
	object.SetLocalAngles({0, angle, 180});
	object.SetLocalScale(1);
	object.ShowHereAtOnce();

	const auto upToEitherSide = [&](float most) { return m_Random.Range(-most, most); };
	// Outwards, up to 8 degrees to either side, and up or down by at most sin(8°), about 0.14.
	const glm::vec3 way = turned(angle + upToEitherSide(MAXIMUM_ROTATION)) + glm::vec3(0, std::sin(glm::radians(upToEitherSide(MAXIMUM_ROTATION))), 0);
	prop.velocity = way * m_ExplosionForce * m_Random.Range(MINIMUM_VELOCITY_FORCE, MAXIMUM_EXPLOSION_FORCE);
	// The piece spins round its own line of flight. A force of 12 gives up to 12 * 1.5 = 18
	// radians, about 1031 degrees a second.
	prop.spin = way * glm::degrees(m_ExplosionForce * upToEitherSide(MAXIMUM_ANGULAR_VELOCITY_FORCE));
	prop.age = 0;
}

void PropPool::OnPhysicsStep()
{
	const float step = Time::PhysicsStep();
	for (Prop& prop : m_ListOfProps)
	{
		if (!prop.object->IsActive()) continue;
		prop.age += step;
		if (prop.age > LifeTime)
		{
			prop.object->SetActive(false);
			continue;
		}
		prop.velocity += Gravity * step;
		prop.object->Move(prop.velocity * step);
		prop.object->Turn(prop.spin * step);
		// Full size for the first half of its life, then evenly down to nothing: after 0.525 of
		// 0.7 seconds it is (1 - 0.75) / 0.5 = 0.5.
		prop.object->SetLocalScale(std::min((1 - prop.age / LifeTime) / (1 - ShrinksFrom), 1.f));
	}
}

}
