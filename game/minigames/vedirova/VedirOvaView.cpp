/*
 * Ties the game controller to the frame's rounds: starting, stopping and resetting run the base
 * class first and then the controller, whose events add score and end the run.
 */
#include "VedirOvaView.h"
#include <game/frame/faces/Onlookers.h>
#include <game/frame/haptics/HapticFeedbackGenerator.h>
#include <game/frame/tuning/TuningMenu.h>

namespace RadazTrovapark::VedirOva
{

REGISTER(VedirOvaView)

void VedirOvaView::OnViewLoaded(const SharedParameters& parameters)
{
	TrovaparkView::OnViewLoaded(parameters);
	Owner().Add<TuningMenu>()->Offer(DebuggerConfig::Document());
	m_GameController->PointsWon.Add(this, [this](int points)
	{
		AddScore(points);
		Vibrate(Impact::LIGHT);
	});
	m_GameController->GameIsLost.Add(this, [this](float overAfter) { EndRun(overAfter); });
	Need<Onlookers>().Watch(*m_Watched);
	// Calls the base class by name, since the override here would run ResetGame ahead of
	// InitializeGame.
	TrovaparkView::ResetRound();
	m_GameController->InitializeGame();
	GoToStartGameView(Parameters::Make());
}

void VedirOvaView::StartRound()
{
	TrovaparkView::StartRound();
	m_GameController->StartGame();
}

void VedirOvaView::StopRound()
{
	TrovaparkView::StopRound();
	m_GameController->StopGame();
}

void VedirOvaView::ResetRound()
{
	TrovaparkView::ResetRound();
	m_GameController->ResetGame();
}

}
