/*
 * Puts the level's number on the panels for a solved or failed level and picks the hero for the
 * solved one. The base Initialize comes first and hides a state that isn't the chosen one.
 */
#include "GameOverLevelStates.h"
#include "GameOverContext.h"
#include <Radaz.Extensions/StringExtensions.h>

namespace RadazTrovapark::GameOver
{

using Radaz::Extensions::StringExtensions;
using Radaz::Sprites::RadazSpriteAtlasData;

REGISTER(GameOverLevelState)
REGISTER(GameOverLevelFailedState)

void GameOverLevelState::Initialize(const eGameOverState& state, int score)
{
	GameOverState::Initialize(state, score);
	if (!IsFor(state)) return;
	m_LevelNumber->text = std::to_string(score);
	const std::string key = StringExtensions::ToPascalCaseInvariant(m_GameOverContext->GameId().Value());
	// A hero from the context keeps his local placement below the usual one's object. Otherwise
	// the sprite comes from the game's own atlas, and stays unchanged if that can't be loaded.
	if (SceneObject* hero = m_GameOverContext->Hero()) hero->SetParent(&m_Hero->Owner(), Keep::Local);
	else if (auto* atlas = Resources::Load<RadazSpriteAtlasData>(fmt::format("SpriteAtlases/GameTiles/{0}/{0}Data", key)))
		m_Hero->SwitchCollectionAndSprite(atlas, "GameHero_" + key);
	Prepare(*m_Director);
}

void GameOverLevelState::SetupLayoutBackground()
{
	GameOverState::SetupLayoutBackground();
	m_LevelCompleteTextBackground->SetColor(eGames::GetStageColor(m_GameOverContext->GameId()));
}

void GameOverLevelFailedState::Initialize(const eGameOverState& state, int score)
{
	GameOverState::Initialize(state, score);
	m_LevelNumber->text = std::to_string(score);
}

}
