#include "VeruVuvView.h"
#include <engine/animation/Tween.h>
#include <game/frame/scores/HighScoreManager.h>

namespace RadazTrovapark::VeruVuv
{

REGISTER(VeruVuvView)

namespace { constexpr float HintTime = 1.5f; } // seconds: the hand goes to and fro once

void VeruVuvView::OnViewLoaded(const SharedParameters& parameters)
{
	CustomCameraView::OnViewLoaded(parameters);
	m_GameManager->GameOver.Add(this, [this](int score) { EndRound(score); });
	m_GameManager->ResetGame();
	GoToStartGameView(Parameters::Make());
}

void VeruVuvView::StartRound()
{
	m_GameManager->PlayGame();
	if (HighScoreManager::Instance().LoadHighScore(*GameKey()) > 0) return;
	m_Hint->PlayAnimation(Hints::HintManager::HintType::SWIPE_LEFT_RIGHT);
	Tween::Delay(this, HintTime, {this, [this] { m_Hint->Stop(); }});
}

void VeruVuvView::StopRound() { m_GameManager->StopGame(); }

void VeruVuvView::LoseFocus(const SharedParameters& parameters)
{
	CustomCameraView::LoseFocus(parameters);
	Tweens::Kill(this);
	m_Hint->Stop();
}

}
