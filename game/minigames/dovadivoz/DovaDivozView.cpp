#include "DovaDivozView.h"
#include <Radaz.Audio/AudioManager.h>
#include <Radaz.Flow/FlowManager.h>

namespace RadazTrovapark::DovaDivoz
{

REGISTER(DovaDivozView)

using Radaz::Audio::AudioManager;

namespace { constexpr const char* AMBIANCE_TAG = "ZUZIVI_VEDUZ_AMB"; }

void DovaDivozView::OnViewLoaded(const SharedParameters& parameters)
{
	TrovaparkView::OnViewLoaded(parameters);
	m_Game->GameOver.Add(this, &DovaDivozView::EndRound);
	m_Game->ResetGame();
	GoToStartGameView(Parameters::Make());
}

void DovaDivozView::GainFocus(const SharedParameters& parameters)
{
	TrovaparkView::GainFocus(parameters);
	if (CameFrom(START_GAME_VIEW))
	{
		m_Game->PlayButtonPressed();
		AudioManager::Instance().StopLoopingSFX(AMBIANCE_TAG, false);
	}
	if (CameFrom(GAME_OVER_VIEW))
	{
		m_Game->ResetGame();
		GoToStartGameView(parameters);
	}
}

void DovaDivozView::LoseFocus(const SharedParameters& parameters)
{
	TrovaparkView::LoseFocus(parameters);
	if (Radaz::Flow::FlowManager::Instance().LastUsedActionKey != GO_TO_GAME_OVER) return;
	AudioManager::Instance().StopMusic();
	AudioManager::Instance().PlayLoopingSFX(AMBIANCE_TAG, m_Ambiance, 1);
}

void DovaDivozView::StartClosingSequence()
{
	m_Game->StopGame();
	TrovaparkView::StartClosingSequence();
}

void DovaDivozView::GoToStartGameView(const SharedParameters& parameters)
{
	parameters->Set(GAME_KEY, &eGames::ZUZIVI_VEDUZ);
	TrovaparkView::GoToStartGameView(parameters);
}

void DovaDivozView::EndRound(int score) { GoToGameOverView(Parameters::Make({{GAME_KEY, &eGames::ZUZIVI_VEDUZ}, {SCORE, score}})); }

}
