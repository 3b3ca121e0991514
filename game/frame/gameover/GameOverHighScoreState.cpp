#include "GameOverHighScoreState.h"
#include "GameOverContext.h"

namespace RadazTrovapark::GameOver
{

REGISTER(GameOverHighScoreState)

namespace { constexpr float LEADING_ZERO_SCORE_ALPHA = 0.5f; }

void GameOverHighScoreState::Initialize(const eGameOverState& state, int score)
{
	GameOverState::Initialize(state, score);
	if (!IsFor(state)) return;
	const eGames& game = m_GameOverContext->GameId();
	m_GameOverContext->ScoreTexts().Show(ScoreDigits::Written(score), eGames::GetGameScoreColor(game), eGames::GetGameColor(game).WithAlpha(LEADING_ZERO_SCORE_ALPHA));
}

}
