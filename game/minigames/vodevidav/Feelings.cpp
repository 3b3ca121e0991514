/*
 * Reads the balls on the table at short intervals and sets their mood and glance from distance,
 * colour and state. A shot makes its like hop at once; it is then remembered in m_Shot until it
 * merges, leaves play or slows down, which decides whether it is sorry. Sleep stops the regular
 * look, so that nothing overwrites the sleeping faces.
 */
#include "Feelings.h"
#include <engine/core/Time.h>

namespace RadazTrovapark::VodevIdav
{

REGISTER(Feelings)

namespace
{

constexpr float LookInterval = 0.15f; // seconds
constexpr float Fright = 3.2f;        // units from a bomb
constexpr float SlowShot = 2;         // units a second
constexpr float Past = 1.9f;          // units from its like
constexpr float SorryTime = 1.1f;

}

void Feelings::OnWake() { m_Game->Cue().BallFired.Add(this, &Feelings::OnBallFired); }

void Feelings::OnBallFired(VodevIdavBall& shot)
{
	m_Shot = &shot;
	for (const auto& ball : m_Game->Balls()) if (ball.Get() != &shot && ball->IsInteractable() && ball->BallColor() == shot.BallColor()) ball->Look().Hop();
}

void Feelings::OnFrame()
{
	if (m_AreAsleep || (m_TimeToLook -= Time::Frame()) > 0) return;
	m_TimeToLook = LookInterval;
	for (const auto& ball : m_Game->Balls()) if (ball->BallColor() != eBallColor::BOMB) Feel(*ball);
	WatchShot();
}

void Feelings::Feel(VodevIdavBall& ball)
{
	// Puffed comes before startled: a ball about to burst keeps that look even beside a bomb.
	ball.Look().Feel(ball.IsPuffed() ? "puffed" : ball.IsInteractable() && IsNearBomb(ball) ? "startled" : "calm");
	VodevIdavBall* like = NearestLike(ball);
	ball.Look().LookAt(like ? &like->Owner() : nullptr);
}

// Balls not in play count too, such as one waiting at the cue, so WatchShot tests IsInteractable
// itself. Null if there is no other of the colour.
VodevIdavBall* Feelings::NearestLike(const VodevIdavBall& ball) const
{
	VodevIdavBall* nearest = nullptr;
	float distance = 1e9f;
	for (const auto& other : m_Game->Balls())
	{
		if (other.Get() == &ball || other->BallColor() != ball.BallColor()) continue;
		const float apart = glm::distance(other->Owner().Position(), ball.Owner().Position());
		if (apart >= distance) continue;
		nearest = other;
		distance = apart;
	}
	return nearest;
}

bool Feelings::IsNearBomb(const VodevIdavBall& ball) const
{
	return std::ranges::any_of(m_Game->Balls(), [&](const auto& other)
	{
		return other->BallColor() == eBallColor::BOMB && glm::distance(other->Owner().Position(), ball.Owner().Position()) < Fright;
	});
}

void Feelings::WatchShot()
{
	if (!m_Shot) return;
	// A shot that has merged is either larger than 1 or out of play. Both end the watch without
	// regret.
	const bool isAlone = m_Shot->IsInteractable() && m_Shot->Size() == 1;
	// Still rolling, it may yet meet its like, so the decision waits for a later look.
	if (isAlone && m_Shot->VelocityMagnitude() > SlowShot) return;
	VodevIdavBall* like = isAlone ? NearestLike(*m_Shot) : nullptr;
	if (like && like->IsInteractable() && glm::distance(like->Owner().Position(), m_Shot->Owner().Position()) < Past)
		for (VodevIdavBall* ball : {like, m_Shot.Get()}) ball->Look().Face().Show("sorry", SorryTime);
	m_Shot = nullptr;
}

void Feelings::FallAsleep()
{
	m_AreAsleep = true;
	for (const auto& ball : m_Game->Balls()) ball->Look().Feel("asleep");
}

}
