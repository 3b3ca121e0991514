/*
 * Plays rounds, moves time on and counts the tickets that the player then has. SomeTickets writes
 * a recharge document and starts the two services; the fixture does neither by itself, so each
 * test calls Begin before anything else. Wait lets time pass within a frame, while
 * ValidatedTime::Travel only shifts the clock, and the tests let a Frame follow before they count.
 * Another EnergyManager::Init stands for the next opening of the app and has to pick up what was
 * saved.
 */
#include "TestRun.h"
#include <Radaz.Ntp/ValidatedTime.h>
#include <engine/text/TextMesh.h>
#include <game/frame/scores/HighScoreManager.h>
#include <game/meta/energy/EnergyManager.h>
#include <game/meta/leaderboards/LeaderboardService.h>

using RadazTrovapark::eGames;
using namespace RadazTrovapark::Energy;

namespace
{

const eGames& PlayedGame = eGames::ZADO_ZUZ;

struct SomeTickets : TestRun
{
	void Begin(const std::string& document)
	{
		AddFile("Configs/Tix.json", document);
		RadazTrovapark::Leaderboards::LeaderboardService::Init();
		EnergyManager::Init();
	}
	void Wait(std::chrono::minutes time) { Frame(double(std::chrono::seconds(time).count())); }
};

}

TEST_CASE_FIXTURE(SomeTickets, "Rounds cost tickets, all of which come back some time after the first was taken")
{
	Begin(R"({"FreePlaysPerActivity": 1, "RechargePeriod": "3:00:00"})");
	CHECK(EnergyManager::CurrentEnergy() == 40);
	AddFile("scenes/tickets.xml", R"(<scene uses="Engine RadazTrovapark.Energy"><object name="Text" id="text"><TextMesh/><EnergyDisplay m_EnergyText="#text"/></object></scene>)");
	Scenes::Load("tickets");
	Wait(std::chrono::hours(5)); // no clock runs while there are all
	// A paid round costs one ticket, so three rounds leave 38. The second round is the first to
	// take one, and the three hours run from there.
	for (int expected : {40, 39, 38}) // the first round is free
	{
		EnergyManager::StartedGame(PlayedGame);
		CHECK(EnergyManager::CurrentEnergy() == expected);
		CHECK(Scenes::FindObject("Text")->Get<TextMesh>()->text == fmt::format("{}/40", expected));
	}
	// 170 of the 180 minutes bring back nothing, not even a part. Init must then go on with the
	// running period and tell of the ten minutes left, instead of starting three new hours.
	Wait(std::chrono::minutes(170));
	CHECK(EnergyManager::CurrentEnergy() == 38);
	EnergyManager::Init(); // the app has been opened again
	CHECK(EnergyManager::TimeLeftUntilNextRecharge() == std::chrono::minutes(10));
	Wait(std::chrono::minutes(10));
	CHECK(EnergyManager::CurrentEnergy() == 40);

	int missing = 0;
	EnergyManager::OnNotEnoughEnergy().Add([&] { ++missing; });
	// One more than the 40 there are: the event fires once, and none are taken.
	EnergyManager::LoseEnergy(41);
	CHECK(missing == 1);
	CHECK(EnergyManager::CurrentEnergy() == 40);
	EnergyManager::SetTix(0);
	EnergyManager::StartedGame(PlayedGame); // and yet it can be played
	CHECK(missing == 1);
	CHECK(EnergyManager::CurrentEnergy() == 0);
}

TEST_CASE_FIXTURE(SomeTickets, "Where a new best score gives a round's tickets back, it does so once, however often the round betters it")
{
	Begin(R"({"HighScoreRefund": true})");
	// Fewer than the full 40, so that a ticket given back shows in the count.
	EnergyManager::SetTix(10);
	auto& scores = RadazTrovapark::HighScoreManager::Instance();
	// Each score beats the one before, but only the first pays: 10 becomes 11. NewHighScoreGame
	// has to be cleared before the 8 can earn another.
	for (const int score : {5, 6, 7}) scores.Save(PlayedGame, score);
	CHECK(EnergyManager::CurrentEnergy() == 11);
	scores.NewHighScoreGame = nullptr; // the next start screen
	scores.Save(PlayedGame, 8);
	CHECK(EnergyManager::CurrentEnergy() == 12);
}

TEST_CASE_FIXTURE(SomeTickets, "Other schemes give some after each period, also for the time away, or all at one time of the day")
{
	// doctest runs the whole case anew for each subcase, with a new fixture.
	SUBCASE("after each period")
	{
		Begin(R"({"RechargeScheme": "Continuous", "RechargeValue": 10, "RechargePeriod": "3:00:00"})");
		EnergyManager::SetTix(0);
		// Seven hours are two full periods and one hour: 2 x 10 tickets, and two hours left of the
		// third period.
		Radaz::Ntp::ValidatedTime::Travel(std::chrono::hours(7));
		EnergyManager::Init(); // the app has been opened again
		Frame();
		CHECK(EnergyManager::CurrentEnergy() == 20);
		CHECK(EnergyManager::TimeLeftUntilNextRecharge() == std::chrono::hours(2));
	}
	SUBCASE("at one time of the day")
	{
		Begin(R"({"RechargeScheme": "Fixed", "RechargeTimeOfDay": "6:00:00"})");
		EnergyManager::SetTix(3);
		const auto left = EnergyManager::TimeLeftUntilNextRecharge();
		// The cast drops odd seconds, so this stops at least a minute early, and the two minutes
		// after it surely pass the time of day.
		Wait(std::chrono::duration_cast<std::chrono::minutes>(left) - std::chrono::minutes(1));
		CHECK(EnergyManager::CurrentEnergy() == 3);
		Wait(std::chrono::minutes(2));
		CHECK(EnergyManager::CurrentEnergy() == 40);
		const auto sinceMidnight = EnergyManager::Now() - std::chrono::floor<std::chrono::days>(EnergyManager::Now());
		CHECK(std::chrono::floor<std::chrono::hours>(sinceMidnight) == std::chrono::hours(10)); // six o'clock, four hours behind
	}
}

TEST_CASE("Durations are read with and without days and seconds")
{
	// Two parts are hours and minutes, a third is seconds, and days stand before a dot: 1.12:30:15
	// is 86400 + 43200 + 1800 + 15 = 131415. The -1 stands for no value.
	const struct { const char* text; int seconds; } cases[] = {{"3:00:00", 10800}, {"0:30", 1800}, {"1.12:30:15", 131415}, {"3", -1}, {"24:00", -1}, {"a:b", -1}, {"", -1}, {"1:2:3:4", -1}};
	for (const auto& [text, seconds] : cases) CHECK_MESSAGE(int(ReadDuration(text).value_or(std::chrono::seconds(-1)).count()) == seconds, text);
}

TEST_CASE_FIXTURE(SomeTickets, "Tickets come back also after the clock was a year ahead")
{
	for (const char* scheme : {"Continuous", "ContinuousToFull", "Fixed"})
	{
		CAPTURE(scheme);
		Begin(fmt::format(R"({{"RechargeScheme": "{}"}})", scheme));
		// The tickets are lost while the clock is wrong, so a time noted then lies a year ahead.
		// Once the clock is right again, one day must do for all five, whatever the scheme.
		Radaz::Ntp::ValidatedTime::Travel(std::chrono::days(365));
		Frame();
		EnergyManager::LoseEnergy(5);
		Radaz::Ntp::ValidatedTime::Travel(-std::chrono::days(365));
		Frame();
		Radaz::Ntp::ValidatedTime::Travel(std::chrono::days(1));
		Frame();
		CHECK(EnergyManager::CurrentEnergy() == 40);
	}
}
