/*
 * Finds a game's leaderboard settings by a linear search through the loaded list; the first entry
 * with its id wins, and an unlisted game shares one fixed default.
 */
#include "LeaderboardConfig.h"

namespace RadazTrovapark::Leaderboards
{

const LeaderboardConfig::GameInfo& LeaderboardConfig::InfoOf(const eGames& game) const
{
	static const GameInfo usual{.HighScoreSeed = 300, .NoiseRangeRatio = 0.05f, .DailyIncreaseRatio = 0.5f, .MaxIncrease = 1, .ScoreMultiplier = 1};
	for (const GameInfo& info : m_Games.GameInfos) if (info.GameId == game.Value()) return info;
	return usual;
}

void LeaderboardConfig::LoadFromJsonFile(const JsonFile& configuration) { m_Games = FromJson<Games>(configuration.Values()); }

}
