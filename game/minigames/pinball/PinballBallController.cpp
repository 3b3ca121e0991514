/*
 * Launches balls from a pool and follows the height of the first active one in each physics step.
 * Init makes the pool, so it comes before LaunchBall. A ball below the death threshold destroys
 * itself after a delay and reports to OnBallDestroyed; releasing it takes it off m_ActiveBalls,
 * and once that is empty the owner is told.
 */
#include "PinballBallController.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/core/GlobalRandom.h>
#include <engine/core/Time.h>

namespace RadazTrovapark::Pinball
{

REGISTER(PinballBallController)

using Radaz::Audio::AudioManager;
using BallPool = Radaz::Patterns::Pooling::Generic::Pool<PinballBall*>;

namespace
{

constexpr int PINBALL_BALL_POOL_SIZE = 1;
constexpr float LAUNCH_FORCE = 5; // units a second
constexpr float SavedSpeed = 8;
constexpr float HighestOnFlipper = 3;
constexpr float StuckSpeed = 0.5f, NudgeSpeed = 4;
constexpr float Patience = 0.5f; // seconds

}

void PinballBallController::Init(Callback<> onLastBallDestroyed)
{
	// Init may run again: the pool and its release action are made once, while the callback is
	// replaced and balls still out are taken back.
	if (!m_BallPool)
	{
		m_BallPool = std::make_unique<BallPool>([this] { return CreateBall(); });
		m_BallPool->ActionOnRelease.Add(this, &PinballBallController::OnReleaseBall);
		m_BallPool->Fill(PINBALL_BALL_POOL_SIZE);
	}
	m_OnLastBallDestroyed = std::move(onLastBallDestroyed);
	ResetController();
}

PinballBall* PinballBallController::CreateBall()
{
	PinballBall* ball = Copy(*m_BallTemplate, &Owner());
	ball->Init({this, &PinballBallController::OnBallDestroyed});
	return ball;
}

// Ends because each release runs OnReleaseBall, which takes the ball off the list that MainBall
// reads.
void PinballBallController::ResetController() { while (PinballBall* ball = MainBall()) m_BallPool->Release(ball); }

void PinballBallController::LaunchBall()
{
	PinballBall* ball = m_BallPool->Get();
	ball->PutAt(m_SpawnZone->Position());
	m_ActiveBalls.push_back(ball);
	m_IsNearlyLost = false;
	m_Gulp->WaitFor(ball->Owner());
	ball->OnSpawned({GlobalRandom::Value() > 0.5f ? LAUNCH_FORCE : -LAUNCH_FORCE, 0, 0});
	AudioManager::Instance().PlaySFX("pinball/pin_launch");
	m_OnMainBallAssigned(ball);
}

void PinballBallController::OnPhysicsStep()
{
	PinballBall* ball = MainBall();
	// A destroyed ball stays on the list until its delay is over; without this it would be
	// destroyed and swallowed again in every step.
	if (!ball || ball->AwaitingRemoval()) return;
	const float height = ball->Owner().Position().y;
	if (height < m_LastChance->Position().y) m_IsNearlyLost = true;
	else if (ball->RigidBody().Velocity().y > SavedSpeed && std::exchange(m_IsNearlyLost, false)) m_Gulp->Miss();
	Nudge(*ball, height - m_LastChance->Position().y);
	if (height > m_DeathThreshold->Position().y) return;
	ball->DestroyBall();
	m_Gulp->Swallow();
}

// It may balance on a piece of the table, where no flipper gets at it.
void PinballBallController::Nudge(PinballBall& ball, float heightAboveFlippers)
{
	// Balls low enough to lie on a flipper are left to the player, and held or frozen ones rest on
	// purpose, so none of them counts as stuck.
	const bool isStuck = heightAboveFlippers > HighestOnFlipper && !ball.RigidBody().IsKinematic() && ball.RigidBody().IsSimulated() && glm::length(ball.RigidBody().Velocity()) < StuckSpeed;
	m_StuckTime = isStuck ? m_StuckTime + Time::PhysicsStep() : 0;
	// Upwards and towards the middle. The new speed is above StuckSpeed, which sets the timer back
	// in the next step if the ball gets free.
	if (m_StuckTime > Patience) ball.RigidBody().SetVelocity({ball.Owner().Position().x > 0 ? -NudgeSpeed : NudgeSpeed, NudgeSpeed});
}

void PinballBallController::OnBallDestroyed(PinballBall* ball)
{
	m_BallPool->Release(ball);
	if (m_ActiveBalls.empty()) m_OnLastBallDestroyed();
}

void PinballBallController::OnReleaseBall(PinballBall* ball)
{
	ball->OnReleased();
	std::erase_if(m_ActiveBalls, [&](const Ref<PinballBall>& each) { return each == ball; });
}

}
