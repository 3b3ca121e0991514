#include "TangramView.h"
#include <game/frame/gameover/eGameOverState.h>

namespace RadazTrovapark::Tangram
{

REGISTER(TangramView)

void TangramView::OnViewLoaded(const SharedParameters& parameters)
{
	TrovaparkView::OnViewLoaded(parameters);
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
	auto* sequence = Copy(*m_PayoffSequence);
	sequence->Initialize({}, *m_GameController);
	GoToGameOverView(Parameters::Make({{GAME_KEY, GameKey()}, {"GAME_OVER_STATE", &GameOver::eGameOverState::LEVEL}, {LEVEL_INDEX_PARAMETER, m_GameController->CurrentLevel()},
		{LEVEL_COMPLETE_PARAMETER, true}, {UNLOCK_SEQUENCE_PARAMETER, Ref<GameOverSequencer>(sequence)}}));
}

}
