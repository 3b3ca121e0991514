#include "DovozOdevoBee.h"
#include "DovozOdevoEvents.h"
#include "ZovIrorConfig.h"
#include <engine/core/Time.h>
#include <engine/physics/Contact.h>
#include <engine/physics3d/Colliders3D.h>

namespace RadazTrovapark::DovozOdevo
{

REGISTER(DovozOdevoBee)

namespace
{

constexpr float Edge = 0.25f, Beyond = 0.65f; // from the tower's axis
constexpr float Strength = 60;               // units a second, in each second, for each unit beyond the edge
constexpr float Tires = 2;                   // units deep: there she has a third of it left

}

void DovozOdevoBee::OnWake()
{
	m_Body = &Need<Body3D>();
	m_StartingPosition = Owner().Position();
}

void DovozOdevoBee::ResetGame()
{
	const auto& values = ZovIrorConfig::Values();
	m_FallStart.reset();
	m_Body->SetKinematic(true);
	Owner().SetPosition(m_StartingPosition);
	Owner().SetLocalRotation({1, 0, 0, 0});
	Owner().SetLocalScale(values.BeeScale);
	Owner().ShowHereAtOnce();
	auto& collider = Need<SphereCollider3D>();
	collider.SetSurface(values.BeeDynamicFriction, 0);
	collider.SetStaticFriction(values.BeeStaticFriction);
	Owner().SetActive(true);
	m_Animator->ResetGame();
}

void DovozOdevoBee::OnBallFell()
{
	m_Body->SetKinematic(true);
	m_Animator->OnBallFell();
}

void DovozOdevoBee::OnPhysicsStep()
{
	if (m_Body->IsKinematic()) return;
	RowBack();
	const glm::vec3 velocity = m_Body->Velocity();
	WatchFall(glm::length(velocity), velocity.y);
	m_Animator->OnBeeUpdate(velocity);
}

// Her wings bring her back from the edge, less and less: so it gets harder by and by.
void DovozOdevoBee::RowBack()
{
	const glm::vec3 place = Owner().Position(), aside(place.x, 0, place.z);
	const float distance = glm::length(aside), strength = Strength * std::exp((place.y - m_StartingPosition.y) / Tires);
	if (distance > Edge && distance < Beyond) m_Body->SetVelocity(m_Body->Velocity() - aside / distance * ((distance - Edge) * strength * Time::PhysicsStep()));
}

// A fall counts once she lies still; if she tumbles on, from where it began.
void DovozOdevoBee::WatchFall(float speed, float upwards)
{
	const auto& values = ZovIrorConfig::Values();
	const float height = Owner().Position().y;
	if (!m_FallStart)
	{
		m_StillFor = 0;
		if (upwards <= values.BeeFallSpeedForPoints) m_FallStart = height;
		return;
	}
	if (speed >= values.BeeStoppedMovingSpeedThreshold)
	{
		m_StillFor = 0;
		return;
	}
	const float drop = *m_FallStart - height;
	if (drop <= float(values.MinLayersPerBeeToFall) * HEX_HEIGHT) return m_FallStart.reset();
	m_StillFor += Time::PhysicsStep();
	if (m_StillFor < values.BeeStabilityTime) return;
	m_FallStart.reset();
	m_Animator->Cheer();
	DovozOdevoBallScoreEvent fallen;
	fallen.Position = Owner().Position();
	fallen.LayersFallen = int(std::nearbyint(drop / HEX_HEIGHT));
	GameEvents::GameEventDispatcher::DispatchEvent(fallen);
}

void DovozOdevoBee::OnContactBegin(const Contact& contact) { m_Animator->OnBump(glm::length(contact.relativeVelocity)); }

}
