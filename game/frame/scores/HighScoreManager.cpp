/*
 * Keeps the best score or the current level of each listed game in memory and in the saves.
 * LoadScores enters the listed games into two maps, and from then on the map that holds a game
 * decides how Save treats it. The score of the season comes from the leaderboard instead, and may
 * differ from the best one ever.
 */
#include "HighScoreManager.h"
#include <Radaz.Saving/SaveManager.h>
#include <engine/core/Log.h>
#include <engine/core/Numbers.h>
#include <game/meta/energy/EnergyManager.h>
#include <game/meta/leaderboards/LeaderboardService.h>

namespace RadazTrovapark
{

using Energy::EnergyManager;
using Leaderboards::LeaderboardService;
using Radaz::Saving::SaveManager;

namespace
{

std::string ScoreKey(const eGames& game) { return fmt::format(HighScoreManager::HIGH_SCORE_SAVE_KEY_FORMAT, game.Value()); }
std::string LevelKey(const eGames& game) { return fmt::format(HighScoreManager::LEVEL_SAVE_KEY_FORMAT, game.Value()); }

}

void HighScoreManager::LoadScores()
{
	auto& saves = SaveManager::Instance();
	for (const std::string& name : eGames::HIGH_SCORE_GAMES)
	{
		const eGames* game = eGames::Find(name);
		// A game never played is entered with 0 all the same, because Save refuses games without
		// an entry.
		m_AllTimeHighScore[game] = saves.Load(ScoreKey(*game), 0.f);
	}
	for (const std::string& name : eGames::LEVEL_GAMES)
	{
		const eGames* game = eGames::Find(name);
		m_CurrentLevels[game] = saves.Load(LevelKey(*game), 0);
	}
}

void HighScoreManager::Save(const eGames& game, float score)
{
	auto& saves = SaveManager::Instance();
	if (const auto best = m_AllTimeHighScore.find(&game); best != m_AllTimeHighScore.end())
	{
		if (LeaderboardService::IsNewHighScore(game, TruncateToInt(score)))
		{
			// The exchange returns the mark from before: if 50 and then 70 are both new high
			// scores, only the 50 brings the refund.
			const bool isFirstOfRound = std::exchange(NewHighScoreGame, &game) != &game; // some games keep each better score at once
			if (isFirstOfRound && EnergyManager::Config().HighScoreRefund) EnergyManager::AddEnergy(game);
		}
		if (score > best->second)
		{
			// Must follow the refund above, which would find the game already marked and give
			// nothing.
			NewHighScoreGame = NewAllTimeBestGame = &game;
			best->second = score;
			saves.Save(ScoreKey(game), score);
		}
	}
	else if (const auto level = m_CurrentLevels.find(&game); level != m_CurrentLevels.end())
	{
		// Fractions are cut off, and a lower level is accepted too.
		level->second = TruncateToInt(score);
		saves.Save(LevelKey(game), level->second);
	}
	else
	{
		Log::Warning(game.Value() + " does not exist in the save dictionaries.");
		return;
	}
	saves.Save();
}

float HighScoreManager::LoadHighScore(const eGames& game) const { return float(LeaderboardService::GetHighScore(game)); }

// A score of 0 counts as found; only a negative one means that there is none.
bool HighScoreManager::LoadHighScore(const eGames& game, float& highScore) const
{
	highScore = LoadHighScore(game);
	return highScore >= 0;
}

float HighScoreManager::LoadAllTimeHighScore(const eGames& game) const
{
	const auto best = m_AllTimeHighScore.find(&game);
	return best == m_AllTimeHighScore.end() ? -1 : best->second;
}

bool HighScoreManager::LoadAllTimeHighScore(const eGames& game, float& highScore) const
{
	highScore = LoadAllTimeHighScore(game);
	return highScore >= 0;
}

int HighScoreManager::LoadCurrentLevelID(const eGames& game) const
{
	const auto level = m_CurrentLevels.find(&game);
	// Level 0 is a real level, so -1 stands for a game that has none.
	return level == m_CurrentLevels.end() ? -1 : level->second;
}

}
