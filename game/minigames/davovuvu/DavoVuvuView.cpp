#include "DavoVuvuView.h"
#include <game/frame/faces/Onlookers.h>
#include <game/frame/gameover/eGameOverState.h>

namespace RadazTrovapark::DavoVuvu
{

REGISTER(DavoVuvuView)

namespace { constexpr glm::vec2 HintShift{0, -20}; } // the ball and the tiles stay in sight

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

// A hand shows beginners the way over the first board.
void DavoVuvuView::StartRound()
{
	const auto& ball = m_GameController->Ball();
	if (m_GameController->CurrentLevel() == 1 && !ball.IsMoving()) m_Hint->Show(glm::vec2(ball.Owner().Position()) + HintShift, glm::vec2(-ball.Owner().Position().x, ball.Owner().Position().y) + HintShift);
}

void DavoVuvuView::OnLevelComplete(DavoVuvuGameOverSequencer& sequencer)
{
	GoToGameOverView(Parameters::Make({{GAME_KEY, GameKey()}, {"GAME_OVER_STATE", &GameOver::eGameOverState::LEVEL}, {LEVEL_INDEX_PARAMETER, m_GameController->CurrentLevel()},
		{LEVEL_COMPLETE_PARAMETER, true}, {UNLOCK_SEQUENCE_PARAMETER, Ref<GameOverSequencer>(&sequencer)}}));
}

}
