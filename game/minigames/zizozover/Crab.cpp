#include "Crab.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/animation/Tween.h>
#include <engine/core/Time.h>

namespace RadazTrovapark::ZizoZover
{

namespace
{

constexpr float SwayByCrab = 2;      // units that each one sways more than the one below
constexpr float SwaysLater = 0.3f;   // than the one below, in radians
constexpr float SwaySpeed = 3.4f;    // radians a second
constexpr float Stretch = 0.018f;    // for each unit a step that it falls
constexpr float LandingSpeed = 4;    // units a step, from which on it is a landing
constexpr float SquashTime = 0.32f;
constexpr float Jolt = 0.09f, JoltLater = 0.03f; // than in the crab above
constexpr int ManyCrabs = 6;         // to carry
constexpr float HoleDepth = -430;    // down there is somebody's mouth

}

void Crab::OnWake()
{
	ZizoZoverPhysicObject::OnWake();
	m_AnimationController = Owner().GetBelow<CrabAnimationController>(true);
}

void Crab::ResetObject()
{
	ZizoZoverPhysicObject::ResetObject();
	m_CrabsBelow = 0;
	m_IsInHole = false;
}

void Crab::OnPhysicsStep()
{
	ZizoZoverPhysicObject::OnPhysicsStep();
	if (m_IsInHole || Owner().Position().y > HoleDepth) return;
	m_IsInHole = true;
	FellIntoHole(*this);
}

void Crab::GroundHit(Collider& ground)
{
	const float speed = -VerticalVelocity();
	ZizoZoverPhysicObject::GroundHit(ground);
	if (!IsAlive()) return;
	const Crab* below = IsAboveCrab() ? ground.Owner().Get<Crab>() : nullptr;
	m_CrabsBelow = below ? below->m_CrabsBelow + 1 : 0;
	if (speed > LandingSpeed) Land(speed);
	if (below) m_AnimationController->PlayIdle();
	else m_AnimationController->PlayWalk();
}

void Crab::Land(float speed)
{
	Squash(std::min(speed * Stretch, 0.25f));
	Radaz::Audio::AudioManager::Instance().PlaySFX("zizozover/crab_land");
}

void Crab::ObstacleHit(Collider& obstacle)
{
	ZizoZoverPhysicObject::ObstacleHit(obstacle);
	m_AnimationController->PlayDeath();
	Bumped(*this, obstacle.Owner());
}

void Crab::ApplyGravity()
{
	ZizoZoverPhysicObject::ApplyGravity();
	if (!IsGrounded()) m_AnimationController->PlayFall();
}

void Crab::OnTriggerEnter(Collider& other)
{
	if (IsAlive() && other.Owner().Tag() == "Coin") CollectableGrabbed(other.Owner());
}

// ---- how it looks

void Crab::OnFrame()
{
	const float sway = IsAlive() ? std::sin(float(Time::SinceStart()) * SwaySpeed - float(m_CrabsBelow) * SwaysLater) * float(m_CrabsBelow) * SwayByCrab : 0;
	const float stretch = IsAlive() ? 1 - std::min(VerticalVelocity(), 0.f) * Stretch : 1;
	m_Feet->SetLocalPosition({sway, -UNIT / 2, 0});
	const float width = std::lerp(1.f, m_WidthInHole, std::clamp((GROUND_HEIGHT - Owner().Position().y) / UNIT, 0.f, 1.f));
	m_Feet->SetLocalScale({width / stretch, stretch, 1});
}

// The jolt runs down the tower.
void Crab::Carry(int crabs)
{
	Squash(Jolt, float(crabs) * JoltLater);
	if (crabs >= ManyCrabs) m_AnimationController->ShowEffort();
}

void Crab::Squash(float by, float after)
{
	Tween::PunchScale(&m_AnimationController->Owner(), {by, -by, 0}, SquashTime, 3, 0.7f).After(after);
}

}
