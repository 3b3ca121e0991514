#include "DavoVuvuView.h"
#include <game/frame/faces/Onlookers.h>
#include <game/frame/gameover/eGameOverState.h>

namespace RadazTrovapark::DavoVuvu
{

REGISTER(DavoVuvuView)

void DavoVuvuView::OnViewLoaded(const SharedParameters& parameters)
{
	TrovaparkView::OnViewLoaded(parameters);
	m_GameController->Initialize({this, &DavoVuvuView::OnLevelComplete});
	m_GameController->Ball().OnMoveStart.Add(this, &DavoVuvuView::HideHint);
	Need<Onlookers>().Watch(m_GameController->Ball().Owner());
	GoToStartGameView(Parameters::Make());
}

void DavoVuvuView::GoToStartGameView(const SharedParameters& parameters)
{
	parameters->Set(LEVEL_NUMBER, m_GameController->CurrentLevel());
	TrovaparkView::GoToStartGameView(parameters);
}

void DavoVuvuView::StartRound()
{
	if (m_GameController->CurrentLevel() == 1 && !m_GameController->Ball().IsMoving()) m_Hint->PlayAnimation(Hints::HintManager::HintType::SWIPE_ALL);
}

void DavoVuvuView::HideHint(glm::ivec2)
{
	m_Hint->Stop(); // it would end its movement
	if (!Tweens::Any(&m_Hint->Owner())) Tween::Scale(&m_Hint->Owner(), 0, 0.15f);
}

void DavoVuvuView::OnLevelComplete(DavoVuvuGameOverSequencer& sequencer)
{
	GoToGameOverView(Parameters::Make({{GAME_KEY, GameKey()}, {"GAME_OVER_STATE", &GameOver::eGameOverState::LEVEL}, {LEVEL_INDEX_PARAMETER, m_GameController->CurrentLevel()},
		{LEVEL_COMPLETE_PARAMETER, true}, {UNLOCK_SEQUENCE_PARAMETER, Ref<GameOverSequencer>(&sequencer)}}));
}

}
