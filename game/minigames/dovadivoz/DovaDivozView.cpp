#include "DovaDivozView.h"
#include <Radaz.Audio/AudioManager.h>
#include <Radaz.Flow/FlowManager.h>
#include <engine/animation/Tween.h>
#include <game/frame/scores/HighScoreManager.h>
#include <game/frame/tuning/TuningMenu.h>

namespace RadazTrovapark::DovaDivoz
{

REGISTER(DovaDivozView)

using Radaz::Audio::AudioManager;

namespace
{

constexpr const char* AMBIANCE_TAG = "ZUZIVI_VEDUZ_AMB";
constexpr float HintDelay = 0.9f; // then the first ring can be seen
constexpr float FirstPoints = 50; // as many as the first, slow rings are worth

}

void DovaDivozView::OnViewLoaded(const SharedParameters& parameters)
{
	TrovaparkView::OnViewLoaded(parameters);
	Owner().Add<TuningMenu>()->Offer(DovaDivozValueController::Document());
	m_Game->GameOver.Add(this, [this](int score) { EndRound(score); });
	m_Game->ResetGame();
	GoToStartGameView(Parameters::Make());
}

bool DovaDivozView::IsBeginner() const { return HighScoreManager::Instance().LoadAllTimeHighScore(*GameKey()) < FirstPoints; }

void DovaDivozView::StartRound()
{
	AudioManager::Instance().StopLoopingSFX(AMBIANCE_TAG, false);
	m_Game->PlayButtonPressed();
	if (IsBeginner()) Tween::Delay(this, HintDelay, {this, [this] { m_TapHint->Show(); }});
}

void DovaDivozView::StopRound()
{
	Tweens::Kill(this);
	m_TapHint->Leave();
	m_Game->StopGame();
}

void DovaDivozView::LoseFocus(const SharedParameters& parameters)
{
	TrovaparkView::LoseFocus(parameters);
	if (Radaz::Flow::FlowManager::Instance().LastUsedActionKey != GO_TO_GAME_OVER) return;
	m_TapHint->Leave();
	AudioManager::Instance().StopMusic();
	AudioManager::Instance().PlayLoopingSFX(AMBIANCE_TAG, m_Ambiance, 1);
}

}
