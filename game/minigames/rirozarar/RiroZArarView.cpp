#include "RiroZArarView.h"

namespace RadazTrovapark::RiroZArar
{

REGISTER(RiroZArarView)

void RiroZArarView::OnViewLoaded(const SharedParameters& parameters)
{
	CustomCameraView::OnViewLoaded(parameters);
	m_GameManager->GameOver.Add(this, [this](int score) { EndRound(score); });
	m_GameManager->ResetGame();
	GoToStartGameView(Parameters::Make());
}

void RiroZArarView::StartRound()
{
	if (IsBeginner())
	{
		m_HoldHint->Begin();
		m_Lesson->Begin();
	}
	m_GameManager->PlayGame();
}

}
