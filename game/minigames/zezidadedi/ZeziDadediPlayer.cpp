/*
 * Turns the finger's way into velocity for the player's marble and lets the last push fade once
 * the finger lifts. OnStart fetches the current values and sets by the kinematic flag whether it
 * rolls; while that flag is set, or after a fall, finger moves and physics steps do nothing. A
 * fall freezes the body and calls back once, until Reset.
 */
#include "ZeziDadediPlayer.h"
#include "ZeziDadediConfig.h"
#include <engine/core/Time.h>

namespace RadazTrovapark::ZeziDadedi
{

REGISTER(ZeziDadediPlayer)

namespace
{

constexpr float PlayerFallHeight = -1;
// Compared with the squared speed, so the drive ends below about 0.32.
constexpr float SlowSquared = 0.1f; // from here on it is left to roll

}

void ZeziDadediPlayer::Initialize(Callback<> onPlayerFell, glm::vec3 startPosition)
{
	m_OnPlayerFell = std::move(onPlayerFell);
	Reset(startPosition);
}

void ZeziDadediPlayer::OnStart(bool isFree)
{
	const auto& values = ZeziDadediConfig::Values();
	m_Body->SetMass(values.PlayerMass);
	m_Body->SetDrag(values.PlayerDrag);
	m_PlayerMaxSpeed = values.PlayerMaxSpeed;
	m_PlayerAcceleration = values.PlayerAcceleration;
	m_PlayerDeceleration = values.PlayerDeceleration;
	m_Body->SetKinematic(!isFree);
}

void ZeziDadediPlayer::Reset(glm::vec3 position)
{
	m_Fell = false;
	MoveToNextArena(position);
	Owner().SetLocalAngles({0, 0, 0});
}

void ZeziDadediPlayer::MoveToNextArena(glm::vec3 location)
{
	m_GraduallyReduceVelocity = false;
	m_CurrentDirection = {0, 0, 0}; // or a finger that lifts later would still push
	m_Body->SetVelocity({0, 0, 0});
	m_Body->SetSpin({0, 0, 0});
	m_Body->SetKinematic(true);
	Owner().SetPosition(location);
	Owner().ShowHereAtOnce();
}

// The whole way of a finger gives the same speed at any frame rate; so does the push that is left when it lifts.
void ZeziDadediPlayer::OnFingerMove(glm::vec2 deltaPos)
{
	if (m_Fell || m_Body->IsKinematic()) return;
	m_GraduallyReduceVelocity = false;
	const glm::vec3 way(deltaPos.x, 0, deltaPos.y);
	AddVelocity(way);
	// Turns a frame's way into that of a physics step: 3 in a frame of 0.01 s becomes 6 for a step
	// of 0.02 s. The lower limit avoids dividing by zero.
	m_CurrentDirection = way * (Time::PhysicsStep() / std::max(Time::UnscaledFrame(), 0.001f));
}

void ZeziDadediPlayer::AddVelocity(glm::vec3 direction)
{
	glm::vec3 velocity = m_Body->Velocity() + direction * m_PlayerAcceleration * Time::PhysicsStep();
	const float speed = glm::length(velocity);
	// Scales the whole vector, so the cap changes the speed but not the heading.
	if (speed > m_PlayerMaxSpeed) velocity *= m_PlayerMaxSpeed / speed;
	m_Body->SetVelocity(velocity);
}

void ZeziDadediPlayer::OnPhysicsStep()
{
	if (m_Fell || m_Body->IsKinematic()) return;
	if (Owner().Position().y < PlayerFallHeight) return Fell();
	if (!m_GraduallyReduceVelocity) return;
	m_CurrentDirection *= m_PlayerDeceleration;
	AddVelocity(m_CurrentDirection);
	const glm::vec3 velocity = m_Body->Velocity();
	m_GraduallyReduceVelocity = glm::dot(velocity, velocity) >= SlowSquared;
}

void ZeziDadediPlayer::Fell()
{
	// Set before the callback, so that whatever it calls already finds IsAlive() false.
	m_Fell = true;
	m_Body->SetKinematic(true);
	m_OnPlayerFell();
}

}
