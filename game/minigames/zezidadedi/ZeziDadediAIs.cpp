/*
 * Steers the three kinds of opponent, each through Drive, which the base calls in physics steps
 * until the player has fallen. The keeper adds to its velocity, the chaser pushes itself along a
 * direction it renews at intervals, and the lunger goes through a cycle of aiming, crouching and
 * leaping.
 */
#include "ZeziDadediAIs.h"
#include <engine/core/Numbers.h>
#include <engine/core/Time.h>

namespace RadazTrovapark::ZeziDadedi
{

REGISTER(ZeziDadediMoveToCenterAI)
REGISTER(ZeziDadediChaseAI)
REGISTER(ZeziDadediDashAI)

// ---- to the middle

void ZeziDadediMoveToCenterAI::TakeValues(const Values& values) { m_Threshold = values.MoveToCenterAIStopThreshold; }

void ZeziDadediMoveToCenterAI::Drive()
{
	const glm::vec3 way = m_Target->Position() - Owner().Position();
	// Speed adds up from step to step; within the threshold it just rolls on with what it has.
	if (glm::length(way) > m_Threshold) m_Body->SetVelocity(m_Body->Velocity() + Normalized(way) * m_MoveSpeed);
}

// ---- after the player

void ZeziDadediChaseAI::TakeValues(const Values& values)
{
	m_TurnSpeed = values.ChaseAITurnSpeed;
	m_UpdateDirectionTime = values.ChaseAIUpdateDirectionTime;
}

void ZeziDadediChaseAI::Reset()
{
	ZeziDadediBaseAI::Reset();
	m_LastDirection = m_ForceDirection = {0, 0, 0};
	m_CurrentTime = m_UpdateDirectionTime; // it looks at once
}

void ZeziDadediChaseAI::Drive()
{
	m_CurrentTime += Time::PhysicsStep();
	if (m_CurrentTime > m_UpdateDirectionTime)
	{
		m_CurrentTime = 0;
		const glm::vec3 wanted = Normalized(m_PlayerTransform->Position() - Owner().Position());
		// The turn starts from the direction last wanted, not from that of the last push. With a
		// turn speed of 0.5 and the player 90 degrees round, it pushes 28.6 degrees round.
		m_ForceDirection = Normalized(RotateTowards(m_LastDirection, wanted, glm::degrees(m_TurnSpeed), 0));
		m_LastDirection = wanted;
	}
	m_Body->AddForce(m_ForceDirection * m_MoveSpeed, Force::Impulse);
}

// ---- lunging

void ZeziDadediDashAI::TakeValues(const Values& values)
{
	m_GracePeriod = values.DashAIGracePeriod;
	m_TimeBeforeDash = values.DashAITimeBeforeDash;
}

void ZeziDadediDashAI::Reset()
{
	ZeziDadediBaseAI::Reset();
	m_CurrentTime = 0;
	m_IsDashing = false;
}

void ZeziDadediDashAI::Drive()
{
	// With 2 seconds before the dash and 0.5 of grace, it aims until 1.5, crouches once, and after
	// 2 lunges at where the player was when the aim ended.
	const float aimTime = m_TimeBeforeDash - m_GracePeriod;
	const bool wasAiming = m_CurrentTime < aimTime;
	m_CurrentTime += Time::PhysicsStep();
	if (m_CurrentTime < aimTime) m_TargetPosition = m_PlayerTransform->Position();
	else if (wasAiming) m_Look->Crouch(m_GracePeriod); // there is time to get away
	if (!m_IsDashing) Stand();
	if (m_CurrentTime <= m_TimeBeforeDash) return;
	m_CurrentTime = 0;
	m_IsDashing = true;
	m_Body->AddForce(Normalized(m_TargetPosition - Owner().Position()) * m_MoveSpeed, Force::Impulse);
}

// On a bump it stops dead instead of being thrown back, and stands until its next lunge.
void ZeziDadediDashAI::ApplyForce()
{
	m_IsDashing = false;
	Stand();
}

// Still it falls, if it has been pushed over the edge.
void ZeziDadediDashAI::Stand() { m_Body->SetVelocity({0, std::min(m_Body->Velocity().y, 0.f), 0}); }

}
