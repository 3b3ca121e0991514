/*
 * Watches the ball's body and turns its movement into points and into what the animator shows.
 * ResetGame holds the body kinematic at its starting place until EnablePhysics lets it go; from
 * then on each physics step passes the velocity to WatchFall and to the animator. A fall that is
 * deep enough, and followed by enough rest, is sent out as a score event.
 */
#include "DovozOdevoBee.h"
#include "DovozOdevoEvents.h"
#include "ZovIrorConfig.h"
#include <engine/core/Time.h>
#include <engine/physics/Contact.h>
#include <engine/physics3d/Colliders3D.h>

namespace RadazTrovapark::DovozOdevo
{

REGISTER(DovozOdevoBee)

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

void DovozOdevoBee::Leave()
{
	m_Body->SetKinematic(true);
	m_Animator->Owner().SetActive(false);
}

void DovozOdevoBee::OnPhysicsStep()
{
	if (m_Body->IsKinematic()) return;
	const glm::vec3 velocity = m_Body->Velocity();
	WatchFall(glm::length(velocity), velocity.y);
	m_Animator->OnBeeUpdate(velocity);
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
	// A drop of no more than the least number of layers is forgotten, and the next fall starts
	// from its own height.
	if (drop <= float(values.MinLayersPerBeeToFall) * HEX_HEIGHT) return m_FallStart.reset();
	m_StillFor += Time::PhysicsStep();
	if (m_StillFor < values.BeeStabilityTime) return;
	// Cleared before the event goes out, so one fall counts once.
	m_FallStart.reset();
	m_Animator->Cheer();
	DovozOdevoBallScoreEvent fallen;
	fallen.Position = Owner().Position();
	// Rounded to whole layers, as she seldom rests exactly on one: a drop of 2.9 layers counts as
	// 3.
	fallen.LayersFallen = int(std::nearbyint(drop / HEX_HEIGHT));
	GameEvents::GameEventDispatcher::DispatchEvent(fallen);
}

void DovozOdevoBee::OnContactBegin(const Contact& contact) { m_Animator->OnBump(glm::length(contact.relativeVelocity)); }

}
