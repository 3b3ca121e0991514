#include "RiroZArarView.h"
#include <game/frame/scores/HighScoreManager.h>

namespace RadazTrovapark::RiroZArar
{

REGISTER(RiroZArarView)

namespace { constexpr float FirstPoints = 250; } // of two or three sections

void RiroZArarView::OnViewLoaded(const SharedParameters& parameters)
{
	CustomCameraView::OnViewLoaded(parameters);
	m_GameManager->GameOver.Add(this, [this](int score) { EndRound(score); });
	m_GameManager->ResetGame();
	GoToStartGameView(Parameters::Make());
}

bool RiroZArarView::IsBeginner() const { return HighScoreManager::Instance().LoadAllTimeHighScore(*GameKey()) < FirstPoints; }

void RiroZArarView::StartRound()
{
	if (IsBeginner()) m_HoldHint->Begin();
	m_GameManager->PlayGame();
}

}
