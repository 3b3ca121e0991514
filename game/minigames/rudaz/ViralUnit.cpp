/*
 * Gives each unit its shape, its appearance and its aimless swimming. Distances treat it as a line
 * with a radius round it. OnSpawned sets place, heading and state; after that Step moves it only
 * while it wanders, and the other states are left to the derived classes.
 */
#include "ViralUnit.h"
#include <engine/animation/Tween.h>
#include <engine/core/GlobalRandom.h>
#include <engine/core/Numbers.h>
#include <engine/core/Time.h>

namespace RadazTrovapark::Rudaz
{

namespace
{

constexpr float WANDER_HEADING_CHANGE_RATE = 2;
constexpr float WANDER_HEADING_MAX_CHANGE_DELTA = 60;
constexpr float GrowTime = 0.3f; // in a tall window they appear inside the picture

float FromSegment(glm::vec2 place, glm::vec2 from, glm::vec2 to)
{
	const glm::vec2 way = to - from;
	const float square = glm::dot(way, way);
	// Clamped to stay between the ends; a round unit has a line of no length, and 0 avoids the
	// division.
	const float along = square > 0 ? std::clamp(glm::dot(place - from, way) / square, 0.f, 1.f) : 0;
	return glm::distance(place, from + way * along);
}

}

// From the middle to the centre of a round end: a length of 60 and a radius of 12.5 give 17.5. A
// length of 0 gives 0, a circle.
glm::vec2 ViralUnit::HalfLength() const { return WayOf(m_Heading) * std::max(m_Length / 2 - m_Radius, 0.f); }
float ViralUnit::Distance(glm::vec2 place) const { return FromSegment(place, Place() - HalfLength(), Place() + HalfLength()) - m_Radius; }

// They are thick enough that two can't cross without an end of one being inside the other.
float ViralUnit::Distance(const ViralUnit& other) const
{
	const glm::vec2 half = HalfLength(), otherHalf = other.HalfLength();
	// Each end is measured against the other's line. The inner call takes off one radius, the
	// outer subtraction the other: two circles of 12.5 with middles 30 apart are 5 apart.
	return std::min({Distance(other.Place() + otherHalf) - other.m_Radius, Distance(other.Place() - otherHalf) - other.m_Radius,
		other.Distance(Place() + half) - m_Radius, other.Distance(Place() - half) - m_Radius});
}

void ViralUnit::OnSpawned(glm::vec2 place, float heading)
{
	Owner().SetPosition({place, Owner().Position().z});
	m_Heading = heading;
	if (m_RotationAnchor) m_RotationAnchor->SetLocalAngles({0, 0, heading});
	Owner().ShowHereAtOnce();
	// Units are used again, so a tween from the last time mustn't work against the new one.
	Tweens::Kill(&Owner());
	Tween::Appear(&Owner(), 1, GrowTime);
	if (m_Type == eUnitType::STATIC) m_State = eUnitState::STATIC;
	else StartWander();
}

void ViralUnit::StartWander(float heading)
{
	m_State = eUnitState::WANDERING;
	m_CurrentWanderHeading = heading;
	m_WanderTime = WANDER_HEADING_CHANGE_RATE;
}

void ViralUnit::Step()
{
	if (m_State != eUnitState::WANDERING) return;
	if ((m_WanderTime -= Time::PhysicsStep()) <= 0)
	{
		m_WanderTime += WANDER_HEADING_CHANGE_RATE;
		m_CurrentWanderHeading += GlobalRandom::Range(-WANDER_HEADING_MAX_CHANGE_DELTA, WANDER_HEADING_MAX_CHANGE_DELTA);
	}
	MoveAndRotate(m_CurrentWanderHeading);
}

void ViralUnit::MoveAndRotate(float angle)
{
	// Turns first, then moves along the new heading, which makes it swim in curves. A turn rate of
	// 2 with steps of 0.02 seconds covers 4% of the difference.
	m_Heading = BlendAngles(m_Heading, angle, m_CurrentTurnRate * Time::PhysicsStep());
	if (m_RotationAnchor) m_RotationAnchor->SetLocalAngles({0, 0, m_Heading});
	Owner().Move({WayOf(m_Heading) * m_CurrentMovementSpeed * Time::PhysicsStep(), 0});
}

// Only the state changes; the unit stays where it is until its owner returns it.
void ViralUnit::DestroyUnit() { m_State = eUnitState::DEAD; }

}
