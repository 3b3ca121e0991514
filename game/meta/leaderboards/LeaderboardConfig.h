#pragma once
#include <Radaz.Configurations/DynamicConfiguration.h>
#include <engine/core/JsonMapper.h>
#include <game/frame/registry/eGames.h>

namespace RadazTrovapark::Leaderboards
{

// How good the rivals of each game are: assets/Configs/Leaderboard.json.
class LeaderboardConfig : public Radaz::Configurations::DynamicConfiguration
{
public:
	static constexpr int EMPTY_ENERGY_COST = -1; // as much as any game

	struct GameInfo
	{
		std::string GameId;
		int HighScoreSeed = 0;        // what the best rival reaches in the end; also the seed of all their scores
		int MinScore = 0;
		float NoiseRangeRatio = 0;    // how uneven they are, as a share of HighScoreSeed
		float DailyIncreaseRatio = 0; // the share of it that the best one gets with each day of the season, the first one too
		float MaxIncrease = 0;        // up to this one
		int ActivitySeed = 0;         // for a game that makes its levels from it
		int ScoreMultiplier = 0;      // what all scores of the game are multiples of
		int EnergyCost = EMPTY_ENERGY_COST; // tickets for a round

		FIELDS(GameId, HighScoreSeed, MinScore, NoiseRangeRatio, DailyIncreaseRatio, MaxIncrease, ActivitySeed, ScoreMultiplier, EnergyCost)
	};

	std::string Key() const override { return "Leaderboard"; }
	const GameInfo& InfoOf(const eGames& game) const; // of one that the document doesn't list: the usual

protected:
	void LoadFromJsonFile(const JsonFile& configuration) override;

private:
	struct Games
	{
		std::vector<GameInfo> GameInfos;
		FIELDS(GameInfos)
	};

	Games m_Games;
};

}
