#include "TestRun.h"
#include <Radaz.Saving/SaveManager.h>
#include <engine/device/Device.h>
#include <game/meta/leaderboards/LeaderboardService.h>
#include <game/meta/schedule/GameScheduleService.h>

using RadazTrovapark::eGames;
using RadazTrovapark::Leaderboards::LeaderboardService;

namespace
{

const eGames& RankedGame = eGames::ZADO_ZUZ;
const eGames& Unlisted = eGames::PINBALL;

struct SomeRivals : TestRun
{
	SomeRivals()
	{
		AddFile("Configs/Leaderboard.json", R"({"GameInfos": [{"GameId": "ZADO_ZUZ", "HighScoreSeed": 5000, "MinScore": 100, "NoiseRangeRatio": 0.02,
			"DailyIncreaseRatio": 0.5, "MaxIncrease": 1, "ScoreMultiplier": 10}]})");
		LeaderboardService::Init();
	}
};

std::vector<int> AllScores(const eGames& game)
{
	std::vector<int> scores;
	for (int i = 1; i <= LeaderboardService::GetLeaderboardEntryCount(game); ++i) scores.push_back(LeaderboardService::GetScore(game, i));
	return scores;
}

}

TEST_CASE_FIXTURE(SomeRivals, "Each game has a hundred rivals as good as its document says, the same on every start, and the player below them")
{
	const std::vector<int> scores = AllScores(RankedGame);
	REQUIRE(scores.size() == 101);
	CHECK(std::ranges::is_sorted(scores, std::greater()));
	CHECK(scores.front() > 2300);
	CHECK(scores.front() <= 2600);
	CHECK(scores[99] >= 100);
	CHECK(scores[100] == 0);
	CHECK(std::ranges::all_of(scores, [](int score) { return score % 10 == 0; }));
	LeaderboardService::LoadScores();
	CHECK(AllScores(RankedGame) == scores);
	CHECK(AllScores(Unlisted).front() <= 165);
	CHECK(LeaderboardService::GetActivityEnergyCost(RankedGame) == -1);
}

TEST_CASE_FIXTURE(SomeRivals, "A better score moves the player up, above those he has caught up with, and is kept for the season")
{
	const int rival = LeaderboardService::GetScore(RankedGame, 40);
	CHECK(LeaderboardService::GetPosition(RankedGame, 0) == 101);
	CHECK(LeaderboardService::IsNewHighScore(RankedGame, rival));
	const int place = LeaderboardService::GetPosition(RankedGame, rival);
	CHECK(place <= 40);
	CHECK(LeaderboardService::GetScore(RankedGame, place + 1) == rival);
	CHECK(LeaderboardService::GetLeaderboardEntryCount(RankedGame) == 101);
	CHECK_FALSE(LeaderboardService::IsNewHighScore(RankedGame, rival));
	CHECK(LeaderboardService::IsNewHighScore(RankedGame, 100000));
	CHECK(LeaderboardService::IsNewHighScore(RankedGame, 100010));
	CHECK(LeaderboardService::GetPosition(RankedGame, 100010) == 1);
	CHECK(LeaderboardService::GetScore(RankedGame, 2) < 100000); // he is there once

	LeaderboardService::SetLeaderboardViewed("ZADO_ZUZ");
	LeaderboardService::Init(); // the next start
	CHECK(LeaderboardService::GetHighScore(RankedGame) == 100010);
	CHECK(LeaderboardService::HasViewedLeaderboard("ZADO_ZUZ"));
	LeaderboardService::OnNewSeasonStart();
	CHECK(LeaderboardService::GetHighScore(RankedGame) == 0);
	CHECK_FALSE(LeaderboardService::HasViewedLeaderboard("ZADO_ZUZ"));

	CHECK(LeaderboardService::GetHighScore(eGames::DAVAREZ) == -1); // levels have no board
	CHECK(LeaderboardService::GetPosition(eGames::DAVAREZ, 5) == 1);
	CHECK_FALSE(LeaderboardService::IsNewHighScore(eGames::DAVAREZ, 5));
}

TEST_CASE_FIXTURE(SomeRivals, "A saved score that can't be read costs no other")
{
	Radaz::Saving::SaveManager::Instance().Save("PlayerLeaderboardScores", R"({"PINBALL":"many", "ZADO_ZUZ":120})");
	LeaderboardService::Init();
	CHECK(LeaderboardService::GetHighScore(RankedGame) == 120);
	CHECK(LeaderboardService::GetHighScore(Unlisted) == 0);
	CHECK(Logged("expected a number, found \"many\""));
}

TEST_CASE("Rivals get better from day to day and keep their names; without the internet nobody climbs")
{
	TestRun run;
	run.AddFile("Configs/Leaderboard.json", R"({"GameInfos": [{"GameId": "ZADO_ZUZ", "HighScoreSeed": 3000, "StartRatio": 0.5, "DailyIncreaseRatio": 0.02, "MaxIncrease": 1}]})");
	run.AddFile("Configs/GameSchedules.json", R"({"Events": [{"Type": "SEASON_UPDATE", "StartDate": "2020-06-01", "EventDetails": {"EndDate": "2020-07-01"}}]})");
	RadazTrovapark::GameSchedule::GameScheduleService::Init();
	LeaderboardService::Init();
	const std::string best = LeaderboardService::GetName(RankedGame, 1);
	int before = LeaderboardService::GetScore(RankedGame, 1);
	CHECK(before == doctest::Approx(1560).epsilon(0.01));
	for (int day = 2; day <= 25; ++day)
	{
		Time::MoveDate(std::chrono::days(1));
		const int today = LeaderboardService::GetScore(RankedGame, 1);
		CHECK(today > before);
		CHECK(LeaderboardService::GetName(RankedGame, 1) == best);
		before = today;
	}
	Device::SetInternetReachability(Reachability::None);
	CHECK_FALSE(LeaderboardService::IsNewHighScore(RankedGame, 5000));
}

TEST_CASE("A season begins with its first minute, whatever screen the player is on, and the scores made from then on stay")
{
	TestRun run;
	run.AddFile("Configs/GameSchedules.json", R"({"Events": [{"Type": "SEASON_UPDATE", "StartDate": "2020-06-01", "EventDetails": {"EndDate": "2020-07-01"}},
		{"Type": "SEASON_UPDATE", "StartDate": "2020-07-01", "EventDetails": {"EndDate": "2020-08-01"}}]})");
	RadazTrovapark::GameSchedule::GameScheduleService::Init();
	LeaderboardService::Init();
	CHECK(LeaderboardService::IsNewHighScore(RankedGame, 5000));
	Time::MoveDate(std::chrono::days(30)); // the same day of the next season
	CHECK(LeaderboardService::IsNewHighScore(RankedGame, 60));
	LeaderboardService::Init(); // the next start
	CHECK(LeaderboardService::GetHighScore(RankedGame) == 60);
	Time::MoveDate(-std::chrono::days(30)); // a clock that is set back ends no season
	CHECK(LeaderboardService::GetHighScore(RankedGame) == 60);
}
