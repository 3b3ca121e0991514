/*
 * Runs a pinball round from Init through OnGameStart to OnGameOver. Init sets up the parts and
 * their callbacks; the start shows the clock and launches the ball, and physics steps then count
 * the time down. The time running out, the last ball being destroyed and a failed target all lead
 * to OnGameOver, while a completed level adds time and moves the marks on. m_HasStarted keeps
 * steps and game events without effect outside a round.
 */
#include "PinballGameController.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/animation/Tween.h>
#include <engine/core/Time.h>
#include <game/frame/haptics/HapticFeedbackGenerator.h>
#include <game/frame/texts/ClockText.h>

namespace RadazTrovapark::Pinball
{

REGISTER(PinballGameController)

using GameEvents::BaseGameEvent;
using GameEvents::GameEventDispatcher;
using GameEvents::ScoreEvent;

namespace
{

constexpr float CheeringTime = 0.7f;
constexpr float FirstTargetAfter = 4; // seconds, in which one tries the buttons

}

void PinballGameController::Init(Radaz::SeededRandom::Random& random)
{
	m_HasStarted = false;
	m_Clock->Owner().SetActive(false);
	m_Configs = PinballConfigs::Values();
	m_Inputs->Init();
	m_LevelController->Init(random, m_Configs, *m_Inputs);
	m_BallController->Init({this, &PinballGameController::OnGameOver});
	// Taken off before it is added, so that another Init does not subscribe the camera twice.
	m_BallController->m_OnMainBallAssigned.RemoveAllOf(m_PinBallCamera.Get());
	m_BallController->m_OnMainBallAssigned.Add(m_PinBallCamera.Get(), &PinballCamera::AssignBallToFollow);
	// Needs the level controller set up, as it reads LevelStart from it.
	EnterLevel();
	m_PinBallCamera->Init();
	m_PickUpController->Init();
	m_ScoreController->Init();
	m_TimeLeft = m_Configs.InitialTimeLeft;
	GameEventDispatcher::AddEventHandler<BaseGameEvent>({this, &PinballGameController::HandleEvent});
	GameEventDispatcher::AddEventHandler<ScoreEvent>({this, &PinballGameController::OnTargetHit});
	m_Spectators->Watch(*m_SeenBall);
	m_Spectators->Rest();
}

void PinballGameController::EnterLevel() { m_LevelMarks->SetPosition({0, m_LevelController->LevelStart(), 0}); }

void PinballGameController::OnGameStart()
{
	m_HasStarted = true;
	m_Clock->Owner().SetActive(true);
	// No shown time is negative, so ShowTime is sure to write the text at the start.
	m_ShownSeconds = -1;
	ShowTime();
	m_Inputs->OnGameStart();
	m_BallController->LaunchBall();
}

void PinballGameController::OnPhysicsStep()
{
	if (!m_HasStarted) return;
	m_TimeLeft -= Time::PhysicsStep();
	ShowTime();
	// Measured on the clock itself: with 60 seconds at first, the target comes once 56 are left.
	if (!m_PickUpController->Target() && m_TimeLeft <= m_Configs.InitialTimeLeft - FirstTargetAfter) m_PickUpController->SpawnTarget();
	if (m_TimeLeft >= 0) return;
	Radaz::Audio::AudioManager::Instance().PlaySFX("pinball/pin_time");
	OnGameOver();
}

// The level below can go when even the lowest visible point is above the present one's start. This
// holds for many frames, so OnPreviousLevelHidden has to bear repeated calls.
void PinballGameController::OnLateFrame() { if (m_PinBallCamera->LowestSeen() > m_LevelController->LevelStart()) m_LevelController->OnPreviousLevelHidden(); }

void PinballGameController::ShowTime()
{
	// Rounded up, so that 0.2 seconds left still show as 1 and zero appears only at the end. The
	// text is made anew only when the whole second changes.
	const int seconds = std::max(int(std::ceil(m_TimeLeft)), 0);
	if (std::exchange(m_ShownSeconds, seconds) != seconds) m_TimeDisplay->text = ClockText(seconds);
}

void PinballGameController::HandleEvent(const BaseGameEvent& gameEvent)
{
	if (!m_HasStarted) return;
	if (gameEvent.Key == PinballTarget::FAILED_TO_GET_TARGET_EVENT) OnGameOver();
	if (gameEvent.Key == ON_LEVEL_COMPLETE_EVENT_KEY) OnLevelComplete();
}

void PinballGameController::OnTargetHit(const ScoreEvent&)
{
	m_Spectators->Show("cheer");
	// With two hits 0.5 seconds apart, the first delay would otherwise end the second cheer after
	// 0.2 seconds.
	Tweens::Kill(m_Spectators.Get());
	Tween::Delay(m_Spectators.Get(), CheeringTime, {m_Spectators.Get(), &Onlookers::Rest});
}

void PinballGameController::OnLevelComplete()
{
	m_TimeLeft += m_Configs.TimeGainedPerLevelComplete;
	m_AddedTime->At({0, m_LevelController->GeneratedPosition(), 0}, int(m_Configs.TimeGainedPerLevelComplete));
	Tween::PunchScale(&m_TimeDisplay->Owner(), glm::vec3(0.3f), 0.4f, 2);
	Vibrate(Outcome::SUCCESS);
	// The level controller moves on first, so that EnterLevel puts the marks at the new level's
	// start.
	m_LevelController->OnLevelCompleted();
	EnterLevel();
	m_PickUpController->BringTarget();
}

void PinballGameController::StopGame()
{
	m_HasStarted = false;
	m_Inputs->OnGameOver();
	m_PickUpController->OnGameOver();
	m_PinBallCamera->OnGameOver();
}

void PinballGameController::OnGameOver()
{
	// Several endings can follow each other, as when the ball's removal is reported after the time
	// has run out. StopGame clears the flag, so RoundIsOver is called once a round.
	if (!m_HasStarted) return;
	StopGame();
	// A Rest still waiting from the last cheer would wipe out the startled look.
	Tweens::Kill(m_Spectators.Get());
	m_Spectators->Rest();
	m_Spectators->Show("startled");
	m_Clock->Leave();
	RoundIsOver();
}

void PinballGameController::OnDestroy()
{
	GameEventDispatcher::RemoveEventHandler<BaseGameEvent>({this, &PinballGameController::HandleEvent});
	GameEventDispatcher::RemoveEventHandler<ScoreEvent>({this, &PinballGameController::OnTargetHit});
}

}
