/*
 * Ties the parts of the game to the course of a round. Loading hands the same configuration values
 * to score, level and ball, resets them and goes to the start screen. Later the round's start,
 * stop and reset each run the base class first and then pass the news on to the parts.
 */
#include "VazeRezizView.h"
#include <engine/animation/Tween.h>
#include <game/frame/faces/Onlookers.h>
#include <game/frame/scores/HighScoreManager.h>
#include <game/frame/tuning/TuningMenu.h>
#include <game/meta/telemetry/Telemetry.h>

namespace RadazTrovapark::VazeReziz
{

REGISTER(VazeRezizView)

using Configurations::VazeRezizConfigurationValues;

namespace
{

constexpr float TimeUntilHint = 0.5f;
constexpr float BeginnersScore = 100; // at most: until then the hint's hand comes

// From the place of a value in the configuration to its save key; the number in a path is the
// index of the threshold. A member that is renamed there must be renamed here too.
const std::map<std::string, std::string> SavedAs = {
	{"GamePlayValues.BaseSpeed", "DebugVazeRezizBaseSpeed"},
	{"GamePlayValues.SpeedIncrease", "DebugVazeRezizSpeedIncrease"},
	{"GamePlayValues.BaseTargetScore", "DebugVazeRezizBaseTargetScore"},
	{"GamePlayValues.MaxCombo", "DebugVazeRezizMaxCombo"},
	{"GamePlayValues.GateScore", "DebugVazeRezizGateScore"},
	{"GamePlayValues.LevelThreshold.0.ScoreRequired", "DebugVazeRezizSegment1Threshold"},
	{"GamePlayValues.LevelThreshold.1.ScoreRequired", "DebugVazeRezizSegmentThreshold"},
};

}

void VazeRezizView::OnViewLoaded(const SharedParameters& parameters)
{
	CustomCameraView::OnViewLoaded(parameters);
	// Stands before the three Initialize calls, so the menu has been offered the values by the
	// time the parts take them.
	Owner().Add<TuningMenu>()->Offer(VazeRezizConfigurationValues::Document(), SavedAs);
	m_ScoreController->Initialize(VazeRezizConfigurationValues::Values().GamePlayValues);
	m_LevelGeneration->Initialize(VazeRezizConfigurationValues::Values().GamePlayValues);
	m_BallController->Initialize(VazeRezizConfigurationValues::Values().GamePlayValues);
	Need<Onlookers>().Watch(m_BallController->Owner());
	ResetRound();
	GoToStartGameView(Parameters::Make());
}

void VazeRezizView::StartRound()
{
	CustomCameraView::StartRound();
	Telemetry::SetExtraGameProperty(Telemetry::GATE_CLEARED_TELEMETRY_PROPERTY, "0");
	if (IsBeginner()) Tween::Delay(this, TimeUntilHint, [this] { ShowHint(); });
}

// A best score of exactly 100 still counts as a beginner's.
bool VazeRezizView::IsBeginner() const { return HighScoreManager::Instance().LoadAllTimeHighScore(*GameKey()) <= BeginnersScore; }

void VazeRezizView::ShowHint()
{
	// The round may have ended during the half second of delay.
	if (IsRunning()) m_TapHint->Show();
}

void VazeRezizView::StopRound()
{
	CustomCameraView::StopRound();
	m_BallController->StopGame();
	m_TapHint->Leave();
}

void VazeRezizView::ResetRound()
{
	CustomCameraView::ResetRound();
	m_ScoreController->Reset();
	m_LevelGeneration->ResetLevel();
	m_BallController->ResetGame();
}

}
