#pragma once
#include "GameOverContext.h"
#include <Radaz.Flow/View.h>

namespace RadazTrovapark
{

// The screen at the end of every round. A game opens it with what has happened:
//
//     GoToGameOverView(Parameters::Make({{GAME_KEY, &eGames::ZADO_ZUZ}, {SCORE, 120}}));
//     GoToGameOverView(Parameters::Make({{GAME_KEY, &eGames::DAVAREZ}, {LEVEL_INDEX_PARAMETER, 7}, {GAME_OVER_STATE, &eGameOverState::LEVEL}}));
//
// "Again" leads back to the game, which lies below all the time; home leads to the main menu.
class GameOverView : public Radaz::Flow::View
{
public:
	void OnViewLoaded(const SharedParameters& parameters) override;
	void CloseView(const SharedParameters& parameters) override;
	void StartClosingSequence() override;

private:
	void CloseButtonFired();

	Ref<GameOver::GameOverContext> m_Context;

	FIELDS(m_Context)
};

}
