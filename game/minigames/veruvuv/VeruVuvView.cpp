/*
 * Passes the stages of a round on to the game manager, each after the base view has done its own
 * part. Loading ends with a reset round behind the start view.
 */
#include "VeruVuvView.h"
#include <game/frame/tuning/TuningMenu.h>

namespace RadazTrovapark::VeruVuv
{

REGISTER(VeruVuvView)

void VeruVuvView::OnViewLoaded(const SharedParameters& parameters)
{
	CustomCameraView::OnViewLoaded(parameters);
	Owner().Add<TuningMenu>()->Offer(VeruVuvConfig::Document());
	ResetRound();
	GoToStartGameView(Parameters::Make());
}

void VeruVuvView::StartRound()
{
	CustomCameraView::StartRound();
	m_GameManager->PlayGame();
	if (IsBeginner()) m_Hint->Show();
}

void VeruVuvView::StopRound()
{
	CustomCameraView::StopRound();
	m_GameManager->StopGame();
}

void VeruVuvView::ResetRound()
{
	CustomCameraView::ResetRound();
	m_GameManager->ResetGame();
}

void VeruVuvView::LoseFocus(const SharedParameters& parameters)
{
	CustomCameraView::LoseFocus(parameters);
	// StopRound leaves the hint alone, so it goes here at the latest.
	m_Hint->Hide();
}

}
