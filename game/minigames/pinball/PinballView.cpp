/*
 * Runs a round from the view's loading to its close. OnViewLoaded claims gravity, connects the
 * events and prepares the first round; ResetRound sets up level, ball, camera and pickups, and
 * StartRound starts clock, buttons and ball. From then on physics steps watch the time, while
 * events bring in hits, finished levels and lapsed targets. Clock, target and ball controller all
 * end the round through OnGameOver, and StopRound quiets the parts.
 */
#include "PinballView.h"
#include <Radaz.Audio/AudioManager.h>
#include <Radaz.Saving/SaveManager.h>
#include <engine/animation/Tween.h>
#include <engine/physics2d/Physics2D.h>
#include <game/frame/haptics/HapticFeedbackGenerator.h>
#include <game/frame/texts/ClockText.h>
#include <game/frame/tuning/TuningMenu.h>

namespace RadazTrovapark::Pinball
{

REGISTER(PinballView)

using GameEvents::BaseGameEvent;
using GameEvents::GameEventDispatcher;
using GameEvents::ScoreEvent;
using Radaz::Saving::SaveManager;

namespace
{

constexpr float GAME_PHYSICS_GRAVITY = -24;
constexpr const char* PINBALL_HIGH_SCORE_KEY = "PINBALL_HIGH_SCORE_KEY";
constexpr float CheeringTime = 0.7f;
constexpr float FirstTargetAfter = 4; // seconds, in which one tries the buttons

}

void PinballView::OnViewLoaded(const SharedParameters& parameters)
{
	TrovaparkView::OnViewLoaded(parameters);
	Owner().Add<TuningMenu>()->Offer(PinballConfigs::Document());
	m_Random = Radaz::SeededRandom::Root::GetRandomInstance(*this);
	if (!m_Random) m_Random = std::make_shared<Radaz::SeededRandom::Random>(1); // the scene was opened without the app's start
	m_Gravity = Physics2D::ClaimGravity({0, GAME_PHYSICS_GRAVITY});
	m_Units = Physics2D::ClaimUnitsPerMetre(1);
	// Connected before ResetRound calls the ball controller's Init, so that a ball assigned there
	// would reach the camera.
	m_BallController->m_OnMainBallAssigned.Add(m_PinBallCamera.Get(), &PinballCamera::AssignBallToFollow);
	GameEventDispatcher::AddEventHandler<BaseGameEvent>({this, &PinballView::HandleEvent});
	GameEventDispatcher::AddEventHandler<ScoreEvent>({this, &PinballView::OnTargetHit});
	m_Spectators->Watch(*m_SeenBall);
	ResetRound();
	GoToStartGameView(Parameters::Make());
}

void PinballView::OnViewClosed()
{
	// Both claims end with the view, so its gravity and scale do not outlast it.
	m_Gravity.End();
	m_Units.End();
	TrovaparkView::OnViewClosed();
}

void PinballView::ResetRound()
{
	TrovaparkView::ResetRound();
	m_Clock->Owner().SetActive(false);
	m_Configs = PinballConfigs::Values();
	m_TotalTime = m_Configs.InitialTimeLeft;
	m_LevelController->Init(*m_Random, m_Configs, *m_Inputs);
	m_BallController->Init({this, &PinballView::OnGameOver});
	EnterLevel();
	m_PinBallCamera->Init();
	m_PickUpController->Init();
	m_Spectators->Rest();
}

void PinballView::StartRound()
{
	TrovaparkView::StartRound();
	m_Clock->Owner().SetActive(true);
	m_ShownSeconds = -1;
	ShowTime();
	m_Inputs->OnGameStart();
	m_BallController->LaunchBall();
	if (IsBeginner()) for (const auto& hint : m_TapHints) hint->Show();
}

void PinballView::OnPhysicsStep()
{
	if (!IsRunning()) return;
	ShowTime();
	// After the first one, the pickup controller itself replaces targets that are hit; this line
	// just covers the start.
	if (!m_PickUpController->Target() && RunTime() >= FirstTargetAfter) m_PickUpController->SpawnTarget();
	if (RunTime() <= m_TotalTime) return;
	Radaz::Audio::AudioManager::Instance().PlaySFX("pinball/pin_time");
	OnGameOver();
}

// Once the camera sees nothing below the current level's start, the old sections can go; repeating
// this finds an empty list.
void PinballView::OnLateFrame() { if (m_PinBallCamera->LowestSeen() > m_LevelController->LevelStart()) m_LevelController->OnPreviousLevelHidden(); }

void PinballView::ShowTime()
{
	// Rounding up shows 1 with 0.2 seconds left, and 0 when the time is up.
	const int seconds = std::max(int(std::ceil(m_TotalTime - RunTime())), 0);
	if (std::exchange(m_ShownSeconds, seconds) != seconds) m_TimeDisplay->text = ClockText(seconds);
}

void PinballView::HandleEvent(const BaseGameEvent& gameEvent)
{
	if (gameEvent.Key == PinballTarget::FAILED_TO_GET_TARGET_EVENT) OnGameOver();
	if (gameEvent.Key != PinballTeleporter::ON_LEVEL_COMPLETE_EVENT_KEY) return;
	if (IsRunning()) OnLevelComplete();
	else m_BallController->MainBall()->DestroyBall(); // after the round there is no next level that could hold it
}

void PinballView::OnTargetHit(const ScoreEvent& hit)
{
	AddScore(hit.ScoreValue);
	if (SaveManager::Instance().Load(PINBALL_HIGH_SCORE_KEY, 0) < CurrentScore()) SaveManager::Instance().Save(PINBALL_HIGH_SCORE_KEY, CurrentScore());
	m_Spectators->Show("cheer");
	// Drops the Rest still due from an earlier hit: after hits at 0 and 0.5 seconds the cheering
	// lasts until 1.2, not 0.7.
	Tweens::Kill(m_Spectators.Get());
	Tween::Delay(m_Spectators.Get(), CheeringTime, {m_Spectators.Get(), &Onlookers::Rest});
}

void PinballView::OnLevelComplete()
{
	m_TotalTime += m_Configs.TimeGainedPerLevelComplete;
	// This comes before OnLevelCompleted, while GeneratedPosition is still the top of the finished
	// level.
	m_AddedTime->At({0, m_LevelController->GeneratedPosition(), 0}, int(m_Configs.TimeGainedPerLevelComplete));
	Tween::PunchScale(&m_TimeDisplay->Owner(), glm::vec3(0.3f), 0.4f, 2);
	Vibrate(Outcome::SUCCESS);
	m_LevelController->OnLevelCompleted();
	EnterLevel();
	m_PickUpController->BringTarget();
}

void PinballView::OnGameOver()
{
	// Time and target may both run out; the second call must not end the round again.
	if (!IsRunning()) return;
	EndRun();
	// Otherwise a Rest due from the last hit would wipe out the startled faces.
	Tweens::Kill(m_Spectators.Get());
	m_Spectators->Rest();
	m_Spectators->Show("startled");
	m_Clock->Leave();
}

void PinballView::StopRound()
{
	TrovaparkView::StopRound();
	KeepBest(CurrentScore()); // who goes home before the end has still made these points
	m_Inputs->OnGameOver();
	m_PickUpController->OnGameOver();
	m_PinBallCamera->OnGameOver();
	for (const auto& hint : m_TapHints) hint->Leave();
}

}
