/*
 * Carries the rope from shot to release. Shoot starts the tip at the ball, each physics step
 * brings it nearer to the ring, and Bite makes CanSwing true, on which the movement begins to
 * circle. m_Obstacle says whether a rope is out and m_HasBitten whether it holds; Anchor may be
 * asked for only while one is out. Shoot and Hang call LetGo first, so that the ring before is
 * freed. OnLateFrame draws the line, and for a moment what is left of a loose one.
 */
#include "BallGrapple.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/core/Numbers.h>

namespace RadazTrovapark::VazeReziz
{

REGISTER(BallGrapple)

using Radaz::Audio::AudioManager;

namespace
{

constexpr float LONG_SWING_MIN_SEC = 1;
constexpr float LONG_SWING_SFX_COOLDOWN = 5;
constexpr float HumTime = 0.3f, HumWidth = 0.09f, HumWaves = 4;
constexpr float SlackTime = 0.14f; // in which a loose rope is pulled up
constexpr float TrailFadeTime = 0.35f;

}

void BallGrapple::Hang(Obstacle& obstacle)
{
	LetGo();
	// LetGo may just have set this to 1, and nothing of the old rope should be drawn after the new
	// one.
	m_Slack = 0;
	m_Obstacle = &obstacle;
	m_Radius = glm::distance(Owner().Position(), Anchor());
	m_LineRendererTarget->SetPosition(Anchor());
	m_LineRendererTarget->ShowHereAtOnce();
	m_HasBitten = true;
	obstacle.Hold(true);
	m_TrailLeft = 0;
	m_TrailRenderer->isEmitting = false;
}

void BallGrapple::Shoot(Obstacle* obstacle)
{
	LetGo();
	AudioManager::Instance().PlaySFX("vazereziz/rope_shot");
	m_Obstacle = obstacle;
	// Without a ring he has no rope, and CanSwing stays false.
	if (!obstacle) return;
	m_Slack = 0;
	m_SwingTime = 0;
	m_Radius = glm::distance(Owner().Position(), Anchor());
	m_LineRendererTarget->SetPosition(Owner().Position());
	m_LineRendererTarget->ShowHereAtOnce();
	m_TrailLeft = 1;
	m_TrailRenderer->seconds = m_TrailTime;
	m_TrailRenderer->isEmitting = true;
}

void BallGrapple::LetGo()
{
	if (!m_Obstacle) return;
	m_Obstacle->Hold(false);
	m_Obstacle = nullptr;
	// A rope that held shrinks up to its ring; one still in flight shrinks back to his hand.
	m_ComesBack = !std::exchange(m_HasBitten, false);
	m_Slack = 1;
	// He flies on, so the place where his hand was drawn is kept as the lower end of the loose
	// rope.
	m_LooseEnd = glm::vec3(m_Hand->DrawnMatrix()[3]);
}

void BallGrapple::OnPhysicsStep()
{
	if (!m_Obstacle) return;
	if (!m_HasBitten)
	{
		// At 25 units a second, a ring 5 units away is reached in 0.2 seconds.
		m_LineRendererTarget->SetPosition(MoveTowards(m_LineRendererTarget->Position(), Anchor(), m_LineSpeed * Time::PhysicsStep()));
		if (AboutEqual(m_LineRendererTarget->Position(), Anchor())) Bite();
	}
	const float before = std::exchange(m_SwingTime, m_SwingTime + Time::PhysicsStep());
	// Gets past here only in the step in which the time since the shot crosses one second, so the
	// sound comes at most once for a rope.
	if (before >= LONG_SWING_MIN_SEC || m_SwingTime < LONG_SWING_MIN_SEC || !m_TrailRenderer->isEmitting || Time::SinceStart() < m_QuietUntil) return;
	AudioManager::Instance().PlaySFX("vazereziz/long_swing");
	m_QuietUntil = Time::SinceStart() + LONG_SWING_SFX_COOLDOWN;
}

void BallGrapple::Bite()
{
	m_HasBitten = true;
	m_Hum = 1;
	m_Obstacle->Hold(true);
	AudioManager::Instance().PlaySFX("vazereziz/rope_bites");
}

// It goes along with him and gets shorter. If he left it behind, a white chip would hang in the air.
void BallGrapple::FadeTrail()
{
	m_TrailLeft = std::max(m_TrailLeft - Time::Frame() / TrailFadeTime, 0.f);
	m_TrailRenderer->seconds = m_TrailTime * m_TrailLeft;
	m_TrailRenderer->isEmitting = m_TrailLeft > 0;
}

void BallGrapple::OnLateFrame()
{
	if (!m_Obstacle) FadeTrail();
	const glm::vec3 tip = m_LineRendererTarget->DrawnMatrix()[3], hand = m_Hand->DrawnMatrix()[3];
	m_Hook->SetActive(m_Obstacle && !m_HasBitten);
	if (m_Obstacle)
	{
		const glm::vec3 way = hand - tip;
		m_Hook->SetAngles({0, 0, glm::degrees(std::atan2(way.x, -way.y))});
		m_Hum = std::max(m_Hum - Time::Frame() / HumTime, 0.f);
		// Sways across the rope, four waves in all, and gets narrower as m_Hum runs from 1 to 0.
		// Both inner points go to the same side, while the ends stay put.
		const glm::vec3 aside = Normalized(glm::vec3(-way.y, way.x, 0)) * (HumWidth * m_Hum * std::sin(m_Hum * HumWaves * 6.28f));
		return m_LineRenderer->SetPoints({tip, tip + way * 0.33f + aside, tip + way * 0.67f + aside, hand});
	}
	if (m_Slack > 0) m_ComesBack ? m_LineRenderer->SetPoints({hand, glm::mix(hand, tip, m_Slack)}) : m_LineRenderer->SetPoints({tip, glm::mix(tip, m_LooseEnd, m_Slack)});
	else if (!m_LineRenderer->Points().empty()) m_LineRenderer->Clear();
	m_Slack -= Time::Frame() / SlackTime;
}

}
