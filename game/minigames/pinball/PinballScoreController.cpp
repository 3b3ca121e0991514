/*
 * Adds the value of each score event to the round's count and saves the count whenever it beats
 * the stored best.
 */
#include "PinballScoreController.h"
#include <Radaz.Saving/SaveManager.h>

namespace RadazTrovapark::Pinball
{

REGISTER(PinballScoreController)

using GameEvents::GameEventDispatcher;
using GameEvents::ScoreEvent;
using Radaz::Saving::SaveManager;

namespace { constexpr const char* PINBALL_HIGH_SCORE_KEY = "PINBALL_HIGH_SCORE_KEY"; }

void PinballScoreController::Init()
{
	GameEventDispatcher::AddEventHandler<ScoreEvent>({this, &PinballScoreController::HandleEvent});
	m_CurrentScore = 0;
	if (m_ScoreUI) m_ScoreUI->UpdateScore(0);
}

int PinballScoreController::GetHighScore() const { return SaveManager::Instance().Load(PINBALL_HIGH_SCORE_KEY, 0); }

void PinballScoreController::AddScore(int score)
{
	m_CurrentScore += score;
	// Saved at once, not at the end, so a round that is broken off still keeps its best.
	if (GetHighScore() < m_CurrentScore) SaveManager::Instance().Save(PINBALL_HIGH_SCORE_KEY, m_CurrentScore);
	if (m_ScoreUI) m_ScoreUI->UpdateScore(m_CurrentScore);
}

// This must name the same object and method as Init does.
void PinballScoreController::OnDestroy() { GameEventDispatcher::RemoveEventHandler<ScoreEvent>({this, &PinballScoreController::HandleEvent}); }

}
