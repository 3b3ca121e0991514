#include "GameOverLevelStates.h"
#include "GameOverContext.h"

namespace RadazTrovapark::GameOver
{

REGISTER(GameOverLevelState)
REGISTER(GameOverLevelFailedState)

void GameOverLevelState::Initialize(const eGameOverState& state, int score)
{
	GameOverState::Initialize(state, score);
	m_LevelNumber->text = std::to_string(score);
}

void GameOverLevelState::SetupLayoutBackground()
{
	GameOverState::SetupLayoutBackground();
	m_LevelCompleteTextBackground->SetColor(eGames::GetGameColor(m_GameOverContext->GameId()));
}

void GameOverLevelFailedState::Initialize(const eGameOverState& state, int score)
{
	GameOverState::Initialize(state, score);
	m_LevelNumber->text = std::to_string(score);
}

}
