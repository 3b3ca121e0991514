/*
 * Translates the end of a level into the parameters the game-over screen expects. Giving up takes
 * the same path as failing, after the round has been stopped.
 */
#include "LevelGameView.h"
#include "eGameOverState.h"

namespace RadazTrovapark
{

using GameOver::eGameOverState;

void LevelGameView::GoToStartGameView(const SharedParameters& parameters)
{
	parameters->Set(LEVEL_NUMBER, LevelToPlay());
	TrovaparkView::GoToStartGameView(parameters);
}

void LevelGameView::GiveUp()
{
	StopRound();
	EndLevel(LevelToPlay(), false);
}

void LevelGameView::EndLevel(int level, bool isSolved, GameOverSequencer* sequencer)
{
	// A solved level is reported as a best only if the game agrees; a failed one never is.
	const auto parameters = Parameters::Make({{GAME_KEY, GameKey()}, {GAME_OVER_STATE, isSolved ? &eGameOverState::LEVEL : &eGameOverState::LEVEL_FAILED},
		{LEVEL_INDEX_PARAMETER, level}, {LEVEL_COMPLETE_PARAMETER, isSolved && IsSolvedLevelABest()}});
	if (!isSolved) parameters->Set(LEVEL_NUMBER, LevelToPlay()); // it is still the same
	if (sequencer) parameters->Set(UNLOCK_SEQUENCE_PARAMETER, Ref<GameOverSequencer>(sequencer));
	GoToGameOverView(parameters);
}

}
