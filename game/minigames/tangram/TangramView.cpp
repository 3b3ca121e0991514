/*
 * Sets up the controller when the view is loaded, and ends the level with a payoff sequence of its
 * own once the puzzle is completed.
 */
#include "TangramView.h"

namespace RadazTrovapark::Tangram
{

REGISTER(TangramView)

void TangramView::OnViewLoaded(const SharedParameters& parameters)
{
	LevelGameView::OnViewLoaded(parameters);
	m_GameController->Initialize({this, &TangramView::OnPuzzleCompleted});
	GoToStartGameView(Parameters::Make());
}

void TangramView::OnPuzzleCompleted()
{
	auto* sequence = Copy(*m_PayoffSequence);
	sequence->Initialize(*m_GameController);
	EndLevel(LevelToPlay(), true, sequence);
}

}
