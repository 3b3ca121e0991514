/*
 * Hands the start, stop and reset of a round on to the game manager, each time after the base
 * class has done its part. Loading resets too, before it goes to the start view.
 */
#include "RiroZArarView.h"
#include <game/frame/scores/HighScoreManager.h>

namespace RadazTrovapark::RiroZArar
{

REGISTER(RiroZArarView)

namespace { constexpr float FirstPoints = 250; } // of two or three sections

void RiroZArarView::OnViewLoaded(const SharedParameters& parameters)
{
	CustomCameraView::OnViewLoaded(parameters);
	ResetRound();
	GoToStartGameView(Parameters::Make());
}

bool RiroZArarView::IsBeginner() const { return HighScoreManager::Instance().LoadAllTimeHighScore(*GameKey()) < FirstPoints; }

void RiroZArarView::StartRound()
{
	CustomCameraView::StartRound();
	// The hint switches itself off once the drill no longer plays, so each round has to begin it
	// anew.
	if (IsBeginner()) m_HoldHint->Begin();
	m_GameManager->PlayGame();
}

void RiroZArarView::StopRound()
{
	CustomCameraView::StopRound();
	m_GameManager->StopGame();
}

void RiroZArarView::ResetRound()
{
	CustomCameraView::ResetRound();
	m_GameManager->ResetGame();
}

}
