/*
 * Stands in for a played round between the start view and the game-over view. Loading opens the
 * start view for the chosen game; once focus comes back, a button ends the round through End,
 * which hands over game, state and score. Returning from the game-over view leads to the start
 * view again, with the same game until TakeNextGame moves on.
 */
#include "TrialRound.h"
#include <game/frame/gameover/eGameOverState.h>
#include <game/frame/scores/HighScoreManager.h>

namespace RadazTrovapark::Gallery
{

REGISTER(TrialRound)

using GameOver::eGameOverState;

namespace
{

constexpr int Level = 12;

const eGames& GameAt(int index) { return *eGames::Find(eGames::ALL_GAMES[index]); }

}

void TrialRound::OnViewLoaded(const SharedParameters& parameters)
{
	TrovaparkView::OnViewLoaded(parameters);
	m_Lose->ButtonFiredResponse.Add(this, &TrialRound::Lose);
	m_BeatRecord->ButtonFiredResponse.Add(this, &TrialRound::BeatRecord);
	m_FinishLevel->ButtonFiredResponse.Add(this, &TrialRound::FinishLevel);
	m_FailLevel->ButtonFiredResponse.Add(this, &TrialRound::FailLevel);
	m_NextGame->ButtonFiredResponse.Add(this, &TrialRound::TakeNextGame);
	GoToStartGameView(Parameters::Make());
}

void TrialRound::GainFocus(const SharedParameters& parameters)
{
	TrovaparkView::GainFocus(parameters);
	// Has to come before the jump below, which switches the buttons off again; the other way round
	// they would stay on under the start view.
	m_Buttons->SetActive(true);
	if (CameFrom(GAME_OVER_VIEW)) GoToStartGameView(parameters);
}

void TrialRound::GoToStartGameView(const SharedParameters& parameters)
{
	m_Buttons->SetActive(false);
	parameters->Set(GAME_KEY, &GameAt(m_Game));
	if (GetStartGameState() == eStartGameUIState::LEVEL_STATE) parameters->Set(LEVEL_NUMBER, Level);
	TrovaparkView::GoToStartGameView(parameters);
}

eStartGameUIState TrialRound::GetStartGameState() const
{
	// A negative level ID means the game has no levels, so the start view shows its high score and
	// gets no level number.
	const bool hasLevels = HighScoreManager::Instance().LoadCurrentLevelID(GameAt(m_Game)) >= 0;
	return hasLevels ? eStartGameUIState::LEVEL_STATE : eStartGameUIState::HIGH_SCORE_STATE;
}

void TrialRound::Lose() { End("SCORE", 2390); }
void TrialRound::FinishLevel() { End("LEVEL", Level); }
void TrialRound::FailLevel() { End("LEVEL_FAILED", Level); }

void TrialRound::BeatRecord()
{
	auto& scores = HighScoreManager::Instance();
	const int best = int(scores.LoadAllTimeHighScore(GameAt(m_Game)));
	// With nothing saved the first press gives 2450, the next one 2600.
	const int score = best + (best == 0 ? 2450 : 150); // a leap, then small steps
	scores.Save(GameAt(m_Game), score);
	End("SCORE", score);
}

void TrialRound::End(const char* state, int score)
{
	// Compared as text, since two equal literals need not share an address.
	const auto kind = std::string_view(state) == "SCORE" ? SCORE : LEVEL_INDEX_PARAMETER;
	GoToGameOverView(Parameters::Make({{GAME_KEY, &GameAt(m_Game)}, {GAME_OVER_STATE, &eGameOverState::CastedImplicitOperator<eGameOverState>(state)}, {kind, score}}));
}

void TrialRound::TakeNextGame()
{
	m_Game = (m_Game + 1) % int(eGames::ALL_GAMES.size());
	GoToStartGameView(Parameters::Make());
}

}
