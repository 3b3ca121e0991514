#include "PinballBallController.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/core/GlobalRandom.h>

namespace RadazTrovapark::Pinball
{

REGISTER(PinballBallController)

using Radaz::Audio::AudioManager;
using BallPool = Radaz::Patterns::Pooling::Generic::Pool<PinballBall*>;

namespace
{

constexpr int PINBALL_BALL_POOL_SIZE = 1;
constexpr float LAUNCH_FORCE = 5; // units a second

}

void PinballBallController::Init(Callback<> onLastBallDestroyed)
{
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

void PinballBallController::ResetController() { while (PinballBall* ball = MainBall()) m_BallPool->Release(ball); }

void PinballBallController::LaunchBall()
{
	PinballBall* ball = m_BallPool->Get();
	ball->Owner().SetPosition(m_SpawnZone->Position());
	ball->Owner().ShowHereAtOnce();
	m_ActiveBalls.push_back(ball);
	ball->OnSpawned({GlobalRandom::Value() > 0.5f ? LAUNCH_FORCE : -LAUNCH_FORCE, 0, 0});
	AudioManager::Instance().PlaySFX("pinball/pin_launch");
	m_OnMainBallAssigned(ball);
}

void PinballBallController::OnPhysicsStep()
{
	PinballBall* ball = MainBall();
	if (!ball || ball->AwaitingRemoval() || ball->Owner().Position().y > m_DeathThreshold->Position().y) return;
	ball->DestroyBall();
	m_Gulp->Swallow();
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
