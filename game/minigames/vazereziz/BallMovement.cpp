/*
 * Moves the ball in one of three ways each physics step: on a pendulum until Play, round the
 * anchor while the rope holds, and otherwise in free fall. Swing leaves its velocity behind, and
 * Fly goes on from there. After Stop he stays where he is until ResetGame.
 */
#include "BallMovement.h"
#include <engine/core/Numbers.h>

namespace RadazTrovapark::VazeReziz
{

REGISTER(BallMovement)

void BallMovement::Initialize(const Configurations::GamePlayValues& values)
{
	m_Grapple = &Need<BallGrapple>();
	m_Config = &values;
	m_StartPosition = Owner().Position();
}

void BallMovement::ResetGame(Obstacle& startObstacle)
{
	CurrentLevel = 1;
	m_Velocity = glm::vec3(0);
	m_IsPlaying = m_IsStopped = false;
	Owner().SetPosition(m_StartPosition);
	m_Grapple->Hang(startObstacle);
	// Hang has to come first, since the pendulum is made from its anchor and radius.
	m_Idle = {m_Grapple->Anchor(), m_Grapple->Radius(), glm::radians(m_MaxAngle)};
	Dangle();
	Owner().ShowHereAtOnce();
}

void BallMovement::OnPhysicsStep()
{
	if (m_IsStopped || !m_Grapple) return;
	if (!m_IsPlaying) return Dangle();
	if (m_Grapple->CanSwing()) Swing();
	else Fly();
	const float roll = Owner().LocalAngles().z;
	Owner().SetLocalAngles({0, 0, BlendAngles(roll, m_TargetAngle, m_RotationAngleStep * Time::PhysicsStep())});
}

void BallMovement::Dangle()
{
	m_Idle.Step();
	Owner().SetPosition(m_Idle.Position());
	Owner().SetLocalAngles({0, 0, glm::degrees(m_Idle.angle)});
}

void BallMovement::Swing()
{
	const float speed = m_Config->BaseSpeed + m_Config->SpeedIncrease * float(CurrentLevel);
	const glm::vec3 before = Owner().Position(), anchor = m_Grapple->Anchor();
	// Way divided by radius is an angle in radians: at speed 10, a step of 0.02 seconds and a
	// radius of 4 it is 0.05. It is positive, so he goes anticlockwise, to the right at the lowest
	// point.
	const float turn = speed * Time::PhysicsStep() / m_Grapple->Radius();
	const glm::vec3 position = anchor + glm::angleAxis(turn, glm::vec3(0, 0, 1)) * (before - anchor);
	Owner().SetPosition(position);
	m_Velocity = Normalized(position - before) * speed;
	m_TargetAngle = glm::degrees(std::atan2(position.x - anchor.x, anchor.y - position.y));
}

void BallMovement::Fly()
{
	m_Velocity.y -= Gravity * Time::PhysicsStep();
	Owner().Move(m_Velocity * Time::PhysicsStep());
	m_TargetAngle = 0;
}

}
