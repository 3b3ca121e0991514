#include "TangramView.h"
#include <game/frame/faces/Onlookers.h>
#include <game/frame/gameover/eGameOverState.h>

namespace RadazTrovapark::Tangram
{

REGISTER(TangramView)

void TangramView::OnViewLoaded(const SharedParameters& parameters)
{
	TrovaparkView::OnViewLoaded(parameters);
	Need<Onlookers>().Watch(m_GameController->Hand());
	m_GameController->Initialize({this, &TangramView::OnPuzzleCompleted});
	GoToStartGameView(Parameters::Make());
}

void TangramView::GoToStartGameView(const SharedParameters& parameters)
{
	parameters->Set(LEVEL_NUMBER, m_GameController->CurrentLevel());
	TrovaparkView::GoToStartGameView(parameters);
}

void TangramView::OnPuzzleCompleted()
{
	GoToGameOverView(Parameters::Make({{GAME_KEY, GameKey()}, {LEVEL_INDEX_PARAMETER, m_GameController->CurrentLevel()}, {"GAME_OVER_STATE", &GameOver::eGameOverState::LEVEL}}));
}

}
