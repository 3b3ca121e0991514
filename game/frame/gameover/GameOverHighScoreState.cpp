#include "GameOverHighScoreState.h"
#include "GameOverContext.h"
#include <Radaz.Audio/AudioManager.h>
#include <game/frame/scores/HighScoreManager.h>

namespace RadazTrovapark::GameOver
{

REGISTER(GameOverHighScoreState)

namespace
{

constexpr const char* ALL_TIME_BEST_KEY = "LBD_ALLTIMEBEST_01";
constexpr const char* HIGH_SCORE_NO_RANK_UP_KEY = "LBD_NEWBEST";
constexpr float LEADING_ZERO_SCORE_ALPHA = 0.5f;
constexpr float PunchDelay = 0.06f;

}

void GameOverHighScoreState::Initialize(const eGameOverState& state, int score)
{
	GameOverState::Initialize(state, score);
	m_CrownDirector->Owner().SetActive(IsFor(state));
	if (!IsFor(state)) return;
	const eGames& game = m_GameOverContext->GameId();
	m_HighScoreExtraText->SetKey(&game == HighScoreManager::Instance().NewAllTimeBestGame ? ALL_TIME_BEST_KEY : HIGH_SCORE_NO_RANK_UP_KEY);
	m_GameOverContext->ScoreTexts().Show(ScoreDigits::Written(score), eGames::GetGameScoreColor(game), eGames::GetStageColor(game).WithAlpha(LEADING_ZERO_SCORE_ALPHA));
}

// A wave runs through the number.
void GameOverHighScoreState::OnGameOverUIAppeared()
{
	ScoreDigits& digits = m_GameOverContext->ScoreTexts();
	for (size_t i = 0; i < digits.Count(); ++i) digits.Punch(i, float(i) * PunchDelay);
	Radaz::Audio::AudioManager::Instance().PlaySFX(m_DigitsSFX);
}

}
