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

void DovaDivozView::StartRound()
{
	m_Game->PlayButtonPressed();
	AudioManager::Instance().StopLoopingSFX(AMBIANCE_TAG, false);
}

void DovaDivozView::LoseFocus(const SharedParameters& parameters)
{
	TrovaparkView::LoseFocus(parameters);
	if (Radaz::Flow::FlowManager::Instance().LastUsedActionKey != GO_TO_GAME_OVER) return;
	AudioManager::Instance().StopMusic();
	AudioManager::Instance().PlayLoopingSFX(AMBIANCE_TAG, m_Ambiance, 1);
}

}
