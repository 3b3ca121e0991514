#include "ZeziDadediView.h"
#include <engine/animation/Tween.h>
#include <game/frame/scores/HighScoreManager.h>

namespace RadazTrovapark::ZeziDadedi
{

REGISTER(ZeziDadediView)

namespace { constexpr float HintTime = 3; }

void ZeziDadediView::OnViewLoaded(const SharedParameters& parameters)
{
	CustomCameraView::OnViewLoaded(parameters);
	m_GameController->Initialize({this, [this] { EndRound(m_GameController->CurrentScore()); }});
	GoToStartGameView(Parameters::Make());
}

void ZeziDadediView::StartRound()
{
	m_GameController->StartGame();
	if (HighScoreManager::Instance().LoadHighScore(*GameKey()) > 0) return;
	m_Hint->Owner().SetActive(true);
	m_Hint->PlayAnimation(Hints::HintManager::HintType::SWIPE_ALL);
	Tween::Delay(this, HintTime, {this, [this] { m_Hint->Stop(); }});
}

void ZeziDadediView::LoseFocus(const SharedParameters& parameters)
{
	CustomCameraView::LoseFocus(parameters);
	Tweens::Kill(this);
	m_Hint->Stop();
	m_Hint->Owner().SetActive(false); // at once, in the middle of its way
}

}
