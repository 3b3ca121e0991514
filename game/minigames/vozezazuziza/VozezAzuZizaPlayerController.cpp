/*
 * Moves the comet up and sideways in physics steps and tells its listeners what it meets. A press
 * while it clings to a wall starts a dash, which lasts until the other wall or a thorn ends it.
 * Reset leaves it still, and StartGame sets it going.
 */
#include "VozezAzuZizaPlayerController.h"
#include <engine/core/Time.h>
#include <engine/physics3d/Physics3D.h>

namespace RadazTrovapark::VozezAzuZiza
{

REGISTER(VozezAzuZizaPlayerController)

namespace { constexpr float PLAYER_JUMP_SPEED = 30; } // sideways, units a second

void VozezAzuZizaPlayerController::OnWake()
{
	m_PlayerCollider = &Need<SphereCollider3D>();
	m_JumpButton->Pressed.Add(this, &VozezAzuZizaPlayerController::OnJump);
}

void VozezAzuZizaPlayerController::Reset()
{
	m_IsPlayerAlive = m_IsJumping = false;
	// StartGame dashes to the left, so the first press after it leads to the right.
	m_JumpDirection = -1;
	m_PlayTime = 0;
	Owner().SetPosition({0, 0, Owner().Position().z});
	Owner().ShowHereAtOnce();
}

void VozezAzuZizaPlayerController::StartGame()
{
	m_IsPlayerAlive = true;
	Dash(-1);
}

void VozezAzuZizaPlayerController::OnJump()
{
	if (!m_IsPlayerAlive) return;
	if (m_IsJumping) PressedInDash();
	else Dash(-m_JumpDirection);
}

void VozezAzuZizaPlayerController::Dash(int direction)
{
	m_IsJumping = true;
	m_JumpDirection = direction;
	Dashed(direction);
}

// The curve turns the share of the time to full speed into a share of the way between both speeds;
// with a straight curve, half the time gives their mean. Later the speed stays at its highest.
float VozezAzuZizaPlayerController::GetCurrentSpeed() const
{
	const auto& values = ZivudOvavaConfig::Values();
	const float time = std::clamp(m_PlayTime / values.MaxSpeedReachedAt, 0.f, 1.f);
	return glm::mix(values.StartSpeed, values.MaxSpeed, std::clamp(m_SpeedCurve(time), 0.f, 1.f));
}

void VozezAzuZizaPlayerController::OnPhysicsStep()
{
	if (!m_IsPlayerAlive) return;
	const float step = Time::PhysicsStep();
	m_PlayTime += step;
	const glm::vec3 from = Owner().Position();
	glm::vec3 way{0, step * GetCurrentSpeed(), 0};
	// The last step is cut at the wall: from 1.5, a step of 0.6 would lead to 2.1, so way.x
	// becomes 0.2.
	if (m_IsJumping) way.x = std::clamp(from.x + step * PLAYER_JUMP_SPEED * float(m_JumpDirection), -WallBounds, WallBounds) - from.x;
	Owner().Move(way);
	if (m_IsJumping && (from.x + way.x) * float(m_JumpDirection) >= WallBounds)
	{
		m_IsJumping = false;
		WallReached(m_JumpDirection);
	}
	DetectCollisions(from, way);
}

// All along the way: a dash covers its own width in a step.
void VozezAzuZizaPlayerController::DetectCollisions(glm::vec3 from, glm::vec3 way)
{
	// The cast starts where the step began, though the comet has been moved already. Energy lets
	// it go on, but the first thorn in the list ends the search, so a run has one hit.
	for (const Hit& hit : Physics3D::SphereCast(from, Radius(), way, {.layers = m_HitLayers, .most = 5}))
	{
		auto& obstacle = hit.Object().Need<VozezAzuZizaObstacle>();
		if (obstacle.IsEnergy())
		{
			EnergyReached(obstacle);
			continue;
		}
		m_IsPlayerAlive = m_IsJumping = false;
		// Back to where it touched the thorn, instead of the end of the step inside or behind it.
		Owner().SetPosition(from + glm::normalize(way) * hit.distance);
		ObstacleHit(obstacle);
		return;
	}
}

}
