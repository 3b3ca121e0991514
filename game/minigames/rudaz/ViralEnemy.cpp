/*
 * Lets an enemy wander until its target comes within the chase radius, then follow it until it has
 * got away. Step() acts by the state, and face, animation and sound change along with it.
 * InitEnemy() names the target; without one, no chase begins. The attack sound keeps itself going:
 * whenever the timer is done, PlayAttackSound() plays it and starts the timer again.
 */
#include "ViralEnemy.h"
#include <engine/animation/Tween.h>
#include <game/frame/audio/TrovaparkAudioManager.h>

namespace RadazTrovapark::Rudaz
{

REGISTER(ViralEnemy)

using Radaz::Animations::WrapMode;

namespace
{

constexpr float CHASE_STOPPAGE_BUFFER = 10;
constexpr float LeaveTime = 0.25f;

const char* const IDLE_ANIMATION = "Idle";
const char* const ATTACK_ANIMATION = "Attack";

}

void ViralEnemy::OnWake() { m_AnimationTimer.OnDone.Add(this, &ViralEnemy::PlayAttackSound); }

void ViralEnemy::InitEnemy(SceneObject& target, float chaseRadius, float speed, float turnRate)
{
	m_Target = &target;
	m_ChaseRadius = chaseRadius;
	m_CurrentMovementSpeed = speed;
	m_CurrentTurnRate = turnRate;
}

void ViralEnemy::OnSpawned(glm::vec2 place, float heading)
{
	Owner().SetActive(true);
	m_Face->Rest();
	ViralUnit::OnSpawned(place, heading);
	CalmDown();
}

void ViralEnemy::Step()
{
	if (m_State == eUnitState::CHASING) Chase();
	else if (m_State == eUnitState::WANDERING)
	{
		ViralUnit::Step();
		SearchForPlayer();
	}
	m_AnimationTimer.Update();
}

void ViralEnemy::SearchForPlayer() { if (m_Target && glm::distance(Place(), glm::vec2(m_Target->Position())) < m_ChaseRadius) TriggerChase(); }

void ViralEnemy::TriggerChase()
{
	m_State = eUnitState::CHASING;
	m_Face->Show("attack");
	// Without an animator there is no attack sound either, since the length of the attack clip
	// sets its rhythm.
	if (!m_Animator) return;
	m_Animator->Play(ATTACK_ANIMATION, {.WrapMode = WrapMode::Loop});
	PlayAttackSound();
}

void ViralEnemy::PlayAttackSound()
{
	// Outside a chase the timer is not started again, which ends the repetition.
	if (m_State != eUnitState::CHASING) return;
	TrovaparkAudioManager::Instance().PlayPanningSFX(m_AttackSound, Owner().Position());
	m_AnimationTimer.Start(m_Animator->GetAnimationClipLength(ATTACK_ANIMATION));
}

void ViralEnemy::Chase()
{
	const glm::vec2 way = glm::vec2(m_Target->Position()) - Place();
	// Chases end a little farther out than they begin. With a radius of 300 one starts below 300
	// and stops beyond 310, so a target on the edge does not make the enemy waver between the two.
	if (glm::length(way) > m_ChaseRadius + CHASE_STOPPAGE_BUFFER) StopChase();
	else MoveAndRotate(HeadingOf(way));
}

void ViralEnemy::StopChase()
{
	StartWander();
	m_Face->Rest();
	CalmDown();
}

void ViralEnemy::CalmDown()
{
	m_AnimationTimer.Stop();
	if (m_Animator) m_Animator->Play(IDLE_ANIMATION, {.WrapMode = WrapMode::Loop});
}

void ViralEnemy::DestroyUnit()
{
	ViralUnit::DestroyUnit();
	m_AnimationTimer.Stop();
	m_Target = nullptr;
	m_Face->Show("dizzy");
	Tweens::Kill(&Owner());
	Tween::Vanish(&Owner(), LeaveTime);
}

void ViralEnemy::OnReturnedToPool()
{
	// A vanishing that is still under way would otherwise run on into the enemy's next use.
	Tweens::Kill(&Owner());
	m_AnimationTimer.Stop();
	ViralUnit::OnReturnedToPool();
}

void ViralEnemy::OnGameOver()
{
	if (!IsAlive() || !m_Target) return;
	// Goes before StopChase(), which sets the enemy wandering again: with no target,
	// SearchForPlayer() cannot start another chase.
	m_Target = nullptr;
	StopChase();
}

}
