#include "VeruVuvView.h"
#include <game/frame/tuning/TuningMenu.h>

namespace RadazTrovapark::VeruVuv
{

REGISTER(VeruVuvView)

void VeruVuvView::OnViewLoaded(const SharedParameters& parameters)
{
	CustomCameraView::OnViewLoaded(parameters);
	Owner().Add<TuningMenu>()->Offer(VeruVuvConfig::Document());
	m_GameManager->GameOver.Add(this, [this](int score) { EndRound(score); });
	m_GameManager->ResetGame();
	GoToStartGameView(Parameters::Make());
}

void VeruVuvView::StartRound()
{
	m_GameManager->PlayGame();
	if (IsBeginner()) m_Hint->Show();
}

void VeruVuvView::StopRound() { m_GameManager->StopGame(); }

void VeruVuvView::LoseFocus(const SharedParameters& parameters)
{
	CustomCameraView::LoseFocus(parameters);
	m_Hint->Hide();
}

}
