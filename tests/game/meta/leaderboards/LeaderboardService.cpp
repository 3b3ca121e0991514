/*
 * Checks the rivals on a game's board, the player's place among them and how long his scores last.
 * SomeRivals tests one run with a single listed game, while SeasonRun opens the app on a
 * TestDevice whose saves outlive the run, so that several in a row are the starts of several days.
 * Rivals are worked out when scores are loaded, by Init or LoadScores; a date that moves in
 * between changes none of them. The player's scores are bound to the season and go when the next
 * one comes.
 */
#include "framework/app/Radaz.Saving/SavingRun.h"
#include <Radaz.Core/CoreServices.h>
#include <Radaz.Localization/Services/LocalizationService.h>
#include <Radaz.Ntp/ValidatedTime.h>
#include <game/meta/leaderboards/LeaderboardService.h>
#include <game/meta/schedule/GameScheduleService.h>

using RadazTrovapark::eGames;
using RadazTrovapark::GameSchedule::GameScheduleService;
using RadazTrovapark::Leaderboards::LeaderboardService;

namespace
{

const eGames& RankedGame = eGames::ZADO_ZUZ;
const eGames& Unlisted = eGames::PINBALL;

struct SomeRivals : TestRun
{
	SomeRivals()
	{
		// On the first day the best rival has about DailyIncreaseRatio of the seed, 5000 x 0.5 =
		// 2500, and the noise moves him a little. MinScore is the least that a rival has, and
		// ScoreMultiplier makes all scores multiples of ten.
		AddFile("Configs/Leaderboard.json", R"({"GameInfos": [{"GameId": "ZADO_ZUZ", "HighScoreSeed": 5000, "MinScore": 100, "NoiseRangeRatio": 0.02,
			"DailyIncreaseRatio": 0.5, "MaxIncrease": 1, "ScoreMultiplier": 10}]})");
		LeaderboardService::Init();
	}
};

// The first day of the June season below, at noon, so that adding whole days never lands on the
// edge between two dates.
constexpr Date FirstOfJune = std::chrono::sys_days(std::chrono::year(2026) / 6 / 1) + std::chrono::hours(12);

// With two seasons, and rivals who have names.
struct SeasonRun : SavingRun
{
	SeasonRun(const std::filesystem::path& device, Date now) : SavingRun(device)
	{
		using Radaz::Localization::Services::ILocalizationService;
		// The clock is set before the services start, since both the season and the rivals'
		// progress depend on the date they find.
		clock->SetUtc(now);
		AddFile("Configs/Leaderboard.json", R"({"GameInfos": [{"GameId": "ZADO_ZUZ", "HighScoreSeed": 3000, "DailyIncreaseRatio": 0.25, "MaxIncrease": 1}]})");
		// The years differ from the clock's on purpose: the seasons count for the same days of
		// every year.
		AddFile("Configs/GameSchedules.json", R"({"Events": [{"Type": "SEASON_UPDATE", "StartDate": "2020-06-01", "EventDetails": {"EndDate": "2020-07-01"}},
			{"Type": "SEASON_UPDATE", "StartDate": "2020-07-01", "EventDetails": {"EndDate": "2020-08-01"}}]})");
		AddFile("Configs/Localization.json", R"({"SupportedLocales": ["en"]})");
		// Two words of each kind make only eight names, so many of the rivals share one.
		AddFile("Configs/Localization/en/names.json", R"({"TITLE_1": "Sir", "TITLE_2": "Captain", "ADJECTIVE_1": "Bubbly", "ADJECTIVE_2": "Fizzy", "NOUN_1": "Panda", "NOUN_2": "Waffle"})");
		const auto localization = std::make_shared<Radaz::Localization::Services::LocalizationService>();
		Radaz::Core::CoreServices::Set<ILocalizationService>(localization);
		localization->SetLocale(*Radaz::Localization::Locales::Locale::Parse("en"));
		GameScheduleService::Init();
		LeaderboardService::Init();
	}
};

std::vector<int> AllScores(const eGames& game)
{
	std::vector<int> scores;
	// Places count from 1, so the score at index i belongs to place i + 1.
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
	// Index 99 is the last of the hundred rivals; the player follows with 0 as long as he hasn't
	// played.
	CHECK(scores[99] >= 100);
	CHECK(scores[100] == 0);
	CHECK(std::ranges::all_of(scores, [](int score) { return score % 10 == 0; }));
	LeaderboardService::LoadScores();
	CHECK(AllScores(RankedGame) == scores);
	CHECK(AllScores(Unlisted).front() <= 165);
	// The document gives no cost, which is told as -1.
	CHECK(LeaderboardService::GetActivityEnergyCost(RankedGame) == -1);
}

TEST_CASE("In a player's first days the smallest score there is passes somebody, on each day of a season")
{
	TestRun run;
	GameScheduleService::Init();
	LeaderboardService::Init();
	// The least a player can score in each game above 0. A game that joins the schedule needs an
	// entry here, or the REQUIRE below stops the test.
	const std::map<std::string, int> smallest{{"ZUZIVI_VEDUZ", 10}, {"ZIZO_ZOVER", 1}, {"DEZUZADA", 1}, {"VOZOZOVUV", 5}, {"DARURUDUZ_UZUVOZ", 1}, {"DIVUZOV", 3}, {"VODEV_IDAV", 5},
		{"ZAZU_RAZAR", 1}, {"PINBALL", 1}, {"VADUZI_VORAZ", 10}, {"RUDU_DOROD", 1}, {"ZADO_ZUZ", 10}, {"ZID_OVIRI_Z_IZE", 5}, {"VUZ_I_ZORU", 11}};
	for (int day = 0; day < 31; ++day, Time::MoveDate(std::chrono::days(1)))
	{
		// The date alone changes no rival, so the scores are loaded again for each day.
		LeaderboardService::LoadScores();
		for (const eGames* game : GameScheduleService::GetActiveGames(false))
		{
			CAPTURE(game->Value());
			REQUIRE(smallest.contains(game->Value()));
			CHECK(LeaderboardService::GetPosition(*game, smallest.at(game->Value())) <= LeaderboardService::LEADERBOARD_LENGTH);
		}
	}
}

TEST_CASE_FIXTURE(SomeRivals, "A better score moves the player up, above those he has caught up with, and is kept for the season")
{
	const int rival = LeaderboardService::GetScore(RankedGame, 40);
	CHECK(LeaderboardService::GetPosition(RankedGame, 0) == 101);
	// IsNewHighScore also stores the score it is asked about, which is why the same question gets
	// a no a few lines later.
	CHECK(LeaderboardService::IsNewHighScore(RankedGame, rival));
	const int place = LeaderboardService::GetPosition(RankedGame, rival);
	// The player goes above rivals with an equal score. Several may share that of place 40, so he
	// can end up higher than 40, and the next place holds the score he has just reached.
	CHECK(place <= 40);
	CHECK(LeaderboardService::GetScore(RankedGame, place + 1) == rival);
	CHECK(LeaderboardService::GetLeaderboardEntryCount(RankedGame) == 101);
	CHECK_FALSE(LeaderboardService::IsNewHighScore(RankedGame, rival));
	CHECK(LeaderboardService::IsNewHighScore(RankedGame, 100000));
	CHECK(LeaderboardService::IsNewHighScore(RankedGame, 100010));
	CHECK(LeaderboardService::GetPosition(RankedGame, 100010) == 1);
	// Had the first big score stayed as an entry of its own, 100000 would now be in second place.
	CHECK(LeaderboardService::GetScore(RankedGame, 2) < 100000); // he is there once

	LeaderboardService::SetLeaderboardViewed("ZADO_ZUZ");
	LeaderboardService::Init(); // the next start
	CHECK(LeaderboardService::GetHighScore(RankedGame) == 100010);
	CHECK(LeaderboardService::HasViewedLeaderboard("ZADO_ZUZ"));
	// The new season takes both the score and the mark that the board has been looked at.
	LeaderboardService::OnNewSeasonStart();
	CHECK(LeaderboardService::GetHighScore(RankedGame) == 0);
	CHECK_FALSE(LeaderboardService::HasViewedLeaderboard("ZADO_ZUZ"));

	CHECK(LeaderboardService::GetHighScore(eGames::DAVAREZ) == -1); // levels have no board
	CHECK(LeaderboardService::GetPosition(eGames::DAVAREZ, 5) == 1);
	CHECK_FALSE(LeaderboardService::IsNewHighScore(eGames::DAVAREZ, 5));
}

TEST_CASE_FIXTURE(SomeRivals, "A saved score that can't be read costs no other")
{
	// A word where a number belongs, put before the good entry, so that reading has to go on after
	// the failure.
	Radaz::Saving::SaveManager::Instance().Save("PlayerLeaderboardScores", R"({"PINBALL":"many", "ZADO_ZUZ":120})");
	LeaderboardService::Init();
	CHECK(LeaderboardService::GetHighScore(RankedGame) == 120);
	CHECK(LeaderboardService::GetHighScore(Unlisted) == 0);
	CHECK(Logged("expected a number, found \"many\""));
}

TEST_CASE("Rivals get better from one day's start to the next, until they are at their best, and keep their names; without the internet nobody climbs")
{
	const TestDevice device;
	// A multiset, as names repeat. It leaves out the order, which may change from day to day, but
	// not how often each name occurs.
	std::multiset<std::string> names;
	// A quarter of 3000 is added with each start on a later day: 750, 1500, 2250, 3000.
	// MaxIncrease 1 stops it there, so the fifth day stays at 3000.
	for (int day = 0; const int expected : {750, 1500, 2250, 3000, 3000})
	{
		SeasonRun run(device.path, FirstOfJune + std::chrono::days(day++));
		const int score = LeaderboardService::GetScore(RankedGame, 1);
		CHECK(score == doctest::Approx(expected).epsilon(0.01));
		std::multiset<std::string> today;
		for (int i = 1; i <= 101; ++i) today.insert(LeaderboardService::GetName(RankedGame, i));
		if (names.empty()) names = today;
		CHECK(today == names);
		Time::MoveDate(std::chrono::days(1));
		CHECK(LeaderboardService::GetScore(RankedGame, 1) == score); // nobody moves while the player looks
		Device::SetInternetReachability(Reachability::None);
		// 5000 would beat even the best rival, so only the missing connection can be the reason
		// for the no.
		CHECK_FALSE(LeaderboardService::IsNewHighScore(RankedGame, 5000));
	}
	CHECK(names.count("Sir FizzyPanda") > 0);
}

TEST_CASE("Scores outlast a save that doesn't name their season yet, and a clock that was years ahead; the next season comes all the same")
{
	const TestDevice device;
	{
		SeasonRun run(device.path, FirstOfJune);
		LeaderboardService::IsNewHighScore(RankedGame, 5000);
		GameScheduleService::RememberSeason();
		// Leaves the score and the remembered season in place, but takes away the note of which
		// season the score belongs to. The next start has to keep the 5000 nevertheless.
		run.Saves().Remove("PlayerLeaderboardSeason");
	}
	{
		SeasonRun run(device.path, FirstOfJune);
		CHECK(LeaderboardService::GetHighScore(RankedGame) == 5000);
	}
	{
		// With the leap day of 2028 this is again the first of June, in 2029. The season is the
		// same by its dates, but not by its year, so the score is gone.
		SeasonRun run(device.path, FirstOfJune + std::chrono::days(3 * 365 + 1));
		CHECK(LeaderboardService::GetHighScore(RankedGame) == 0);
		LeaderboardService::IsNewHighScore(RankedGame, 700);
		run.Saves().Save("Radaz.Ntp.ValidatedTime.UtcServerTime", IsoText(FirstOfJune)); // a time server has told it
	}
	SeasonRun run(device.path, FirstOfJune);
	// The 700 was saved under a season that now lies years ahead. It must not be taken for an old
	// one and wiped.
	CHECK(LeaderboardService::GetHighScore(RankedGame) == 700);
	// Thirty days lead to the first of July and so into the next season, which clears the board
	// without another Init.
	Radaz::Ntp::ValidatedTime::Travel(std::chrono::days(30));
	CHECK(LeaderboardService::GetHighScore(RankedGame) == 0);
}

TEST_CASE("A season begins with its first minute, whatever screen the player is on, and the scores made from then on stay")
{
	TestRun run;
	run.AddFile("Configs/GameSchedules.json", R"({"Events": [{"Type": "SEASON_UPDATE", "StartDate": "2020-06-01", "EventDetails": {"EndDate": "2020-07-01"}},
		{"Type": "SEASON_UPDATE", "StartDate": "2020-07-01", "EventDetails": {"EndDate": "2020-08-01"}}]})");
	GameScheduleService::Init();
	LeaderboardService::Init();
	CHECK(LeaderboardService::IsNewHighScore(RankedGame, 5000));
	Time::MoveDate(std::chrono::days(30)); // the same day of the next season
	// 60 is far less than 5000, so it can only be new if the board was emptied by the question
	// itself; no service has been started again since the date moved.
	CHECK(LeaderboardService::IsNewHighScore(RankedGame, 60));
	// The new season has been noted by now, so this start must not empty the board a second time.
	LeaderboardService::Init(); // the next start
	CHECK(LeaderboardService::GetHighScore(RankedGame) == 60);
	Time::MoveDate(-std::chrono::days(30)); // a clock that is set back ends no season
	CHECK(LeaderboardService::GetHighScore(RankedGame) == 60);
}
