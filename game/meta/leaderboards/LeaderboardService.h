#pragma once
#include <game/frame/registry/eGames.h>

namespace RadazTrovapark::Leaderboards
{

// Each scored game has a hundred rivals, who get better from day to day, and the player among them. They live on the device.
class LeaderboardService
{
public:
	static constexpr int LEADERBOARD_LENGTH = 100;

	static void Init();
	static void LoadScores(); // makes all boards anew
	static void OnNewSeasonStart(); // everybody begins at 0; with the calendar that happens by itself

	static bool IsNewHighScore(const eGames& game, int value); // after a round: if so, the player moves up
	static int GetHighScore(const eGames& game);               // the player's of this season; -1 where there is no board

	// Positions count from 1. Without a board, or beyond its ends, the score is 0 and the name any.
	static int GetPosition(const eGames& game, int score);
	static int GetScore(const eGames& game, int position);
	static std::string GetName(const eGames& game, int position);
	static int GetLeaderboardEntryCount(const eGames& game);

	static int GetActivitySeed(const eGames& game);
	static int GetScoreMultiplier(const eGames& game);
	static int GetActivityEnergyCost(const eGames& game);

	static bool HasViewedLeaderboard(const std::string& game);
	static void SetLeaderboardViewed(const std::string& game);
};

}
