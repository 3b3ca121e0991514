/*
 * Joins the game controller to the frame of the level game and guides the player over the first
 * board. The hint goes when the ball starts and is worked out anew when it stops or a round
 * starts.
 */
#include "DavoVuvuView.h"
#include <game/frame/faces/Onlookers.h>
#include <game/frame/tuning/TuningMenu.h>

namespace RadazTrovapark::DavoVuvu
{

REGISTER(DavoVuvuView)

namespace
{

constexpr glm::vec2 HintShift{0, -20}; // the ball and the tiles stay in sight
constexpr float HintWay = 130;

}

void DavoVuvuView::OnViewLoaded(const SharedParameters& parameters)
{
	LevelGameView::OnViewLoaded(parameters);
	Owner().Add<TuningMenu>()->Offer(DavoVuvuConfigs::Document());
	m_GameController->Initialize({this, &DavoVuvuView::OnLevelComplete});
	m_GameController->Ball().OnMoveStart.Add(this, &DavoVuvuView::HideHint);
	m_GameController->Ball().OnMoveDone.Add(this, &DavoVuvuView::ShowWay);
	Need<Onlookers>().Watch(m_GameController->Ball().Owner());
	GoToStartGameView(Parameters::Make());
}

// A hand shows beginners the way over the first board, stroke by stroke.
void DavoVuvuView::ShowWay()
{
	const auto& ball = m_GameController->Ball();
	const Direction way = m_GameController->CurrentLevel() == 1 && !ball.IsMoving() ? m_GameController->NextWay() : Direction::None;
	if (way == Direction::None) return;
	const glm::vec2 from = glm::vec2(ball.Owner().Position()) + HintShift;
	// For a ball at (0, 0) and a step of (1, 0), the hand goes from (0, -20) to (130, -20).
	m_Hint->Show(from, from + glm::vec2(StepOf(way)) * HintWay);
}

}
