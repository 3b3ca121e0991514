#include "DavoVuvuView.h"
#include <game/frame/faces/Onlookers.h>
#include <game/frame/tuning/TuningMenu.h>

namespace RadazTrovapark::DavoVuvu
{

REGISTER(DavoVuvuView)

namespace { constexpr glm::vec2 HintShift{0, -20}; } // the ball and the tiles stay in sight

void DavoVuvuView::OnViewLoaded(const SharedParameters& parameters)
{
	LevelGameView::OnViewLoaded(parameters);
	Owner().Add<TuningMenu>()->Offer(*DavoVuvuConfigs::Loaded<DavoVuvuConfigs>());
	m_GameController->Initialize({this, &DavoVuvuView::OnLevelComplete});
	m_GameController->Ball().OnMoveStart.Add(this, &DavoVuvuView::HideHint);
	Need<Onlookers>().Watch(m_GameController->Ball().Owner());
	GoToStartGameView(Parameters::Make());
}

// A hand shows beginners the way over the first board.
void DavoVuvuView::StartRound()
{
	const auto& ball = m_GameController->Ball();
	if (m_GameController->CurrentLevel() == 1 && !ball.IsMoving()) m_Hint->Show(glm::vec2(ball.Owner().Position()) + HintShift, glm::vec2(-ball.Owner().Position().x, ball.Owner().Position().y) + HintShift);
}

}
