/*
 * Checks the two things that decide which games a player sees: the sessions of her first days,
 * kept by QZKSession, and after them the calendar of game lists, seasons and votes, read by
 * GameScheduleService. ShowRun is one opening of the app at a given time; another one on the same
 * TestDevice finds the saves of the last. Within a run Travel moves the clock, and
 * RefreshSessionStatus then lets the next session begin. Tests that are about the calendar skip
 * the first days with DebugSetSessionStep. The last test goes through a year of the shipped
 * schedule instead of the small one here.
 */
#include "framework/app/Radaz.Saving/SavingRun.h"
#include <Radaz.Flow/FlowManager.h>
#include <Radaz.Ntp/ValidatedTime.h>
#include <game/meta/schedule/GameScheduleService.h>
#include <game/meta/schedule/QZKSession.h>

using namespace RadazTrovapark;
using namespace RadazTrovapark::GameSchedule;
using namespace RadazTrovapark::Sessions;
using namespace std::chrono_literals;
using Radaz::Ntp::ValidatedTime;
using enum GameScheduleService::eGameStatus;
using std::chrono::days;

namespace
{

// Two weeks in which Pinball rests, two in which Arrows does, and so on.
constexpr const char* Schedule = R"({"SessionLength": 86400, "LastChanceDuration": 2, "FtuxNewGame1": "VIRAL", "FtuxNewGame2": "PINBALL", "FtuxGames": ["ZADO_ZUZ", "ARROWS", "NO_GAME"],
	"Events": [
		{"Type": "SEASON_UPDATE", "StartDate": "2020-06-01", "EventDetails": {"EndDate": "2020-07-01", "LocalizedKey": "JUNE"}},
		{"Type": "SEASON_UPDATE", "StartDate": "2020-07-01", "EventDetails": {"EndDate": "2020-08-01", "LocalizedKey": "JULY"}},
		{"Type": "GAME_LIST_UPDATE", "StartDate": "2020-06-15", "GameList": ["ZADO_ZUZ", "VIRAL", "PINBALL"]},
		{"Type": "GAME_LIST_UPDATE", "StartDate": "2020-06-01", "GameList": ["ZADO_ZUZ", "VIRAL", "ARROWS"]},
		{"Type": "GAME_LIST_UPDATE", "StartDate": "2019-12-31", "GameList": ["ZADO_ZUZ", "ARROWS", "PINBALL"]},
		{"Type": "VOTE_UPDATE", "StartDate": "2020-06-01", "GameList": ["VIRAL", "ARROWS"], "EventDetails": {"EndDate": "2020-06-15", "LosingGame": "ARROWS"}}]})";

struct ShowRun : SavingRun
{
	explicit ShowRun(const std::filesystem::path& device, Date now = std::chrono::sys_days(std::chrono::year(2026) / 6 / 2) + 12h, const char* schedule = Schedule) : SavingRun(device)
	{
		// The time comes first, because both services look at it when they start.
		clock->SetUtc(now);
		AddFile("Configs/GameSchedules.json", schedule);
		QZKSession::Init();
		GameScheduleService::Init();
	}
	// The answer is dropped, since a test may bring a schedule that doesn't name NO_GAME.
	~ShowRun() { std::ignore = Logged("Could not parse Game Id NO_GAME"); }
};

std::string GameNames(const GameScheduleService::Games& games)
{
	std::string names;
	for (const eGames* game : games) names += game->Value() + " ";
	return names;
}

}

TEST_CASE("The first days lead from step to step, each session on a day of its own, until the show is live")
{
	const TestDevice device;
	std::string way;
	{
		ShowRun run(device.path);
		// Ten calls for seven steps: once the session is complete, further calls lead nowhere on
		// the same day.
		for (int i = 0; i < 10; ++i, QZKSession::GoToNextStep()) way += QZKSession::CurrentStep().Value() + " ";
		CHECK(way == "SESSION_1_STEP_1 SESSION_1_STEP_3 SESSION_1_STEP_4 SESSION_1_STEP_5_PART_1 SESSION_1_STEP_5_PART_2 SESSION_1_STEP_7 SESSION_1_STEP_8 "
			"SESSION_COMPLETE SESSION_COMPLETE SESSION_COMPLETE ");
		// A completed session counts as after all of its own steps, but still before the next
		// session.
		CHECK(QZKSession::IsCurrentStepBefore(eSessionSteps::SESSION_2_STEP_1));
		CHECK_FALSE(QZKSession::IsCurrentStepBefore(eSessionSteps::SESSION_1_STEP_8));
		CHECK(GameNames(GameScheduleService::GetActiveGames(true)) == "ZADO_ZUZ ARROWS ");
		// The first new game is the one for the next day, so it is announced; the second stays
		// locked until its turn.
		CHECK(GameScheduleService::GetGameStatus(eGames::VIRAL) == COMING_SOON);
		CHECK(GameScheduleService::GetGameStatus(eGames::PINBALL) == LOCKED);
		// Neither the travel nor the refresh would be enough alone: the day has to pass, and the
		// session has to be looked at again.
		ValidatedTime::Travel(days(1));
		QZKSession::RefreshSessionStatus();
		CHECK(QZKSession::CurrentStep() == eSessionSteps::SESSION_2_STEP_1);
		CHECK(GameNames(GameScheduleService::GetActiveGames(true)) == "ZADO_ZUZ ARROWS VIRAL ");
		QZKSession::GoToNextStep();
		QZKSession::CurrentSession()->SaveValue(FTUXSession2::SAVE_KEY_GAMES_PLAYED_BEFORE_STEP_2, 1);
	}
	ShowRun run(device.path, std::chrono::sys_days(std::chrono::year(2026) / 6 / 3) + 12h); // the app has been closed meanwhile
	CHECK(QZKSession::CurrentStep() == eSessionSteps::SESSION_2_STEP_2);
	CHECK(GameScheduleService::GetGameStatus(eGames::PINBALL) == COMING_SOON);
	// Step 6 of the first session never came up on the way above, yet the order still places it
	// behind her.
	CHECK_FALSE(QZKSession::IsCurrentStepBefore(eSessionSteps::SESSION_1_STEP_6));
	QZKSession::GoToNextStep();
	ValidatedTime::Travel(days(1));
	QZKSession::RefreshSessionStatus();
	CHECK(GameNames(GameScheduleService::GetActiveGames(true)) == "ZADO_ZUZ ARROWS VIRAL PINBALL ");
	QZKSession::GoToNextStep();
	CHECK_FALSE(QZKSession::HasGoneLive());
	ValidatedTime::Travel(days(1));
	QZKSession::RefreshSessionStatus();
	CHECK(QZKSession::HasGoneLive());
	// The season has been running for days, but it is new to a player who has only now gone live.
	CHECK(GameScheduleService::IsNewSeason());
	for (int i = 0; i < 3; ++i) QZKSession::GoToNextStep();
	CHECK(QZKSession::CurrentStep() == eSessionSteps::ALL_SESSIONS_COMPLETE);
	CHECK_FALSE(QZKSession::IsCurrentStepBefore(eSessionSteps::SESSION_4_STEP_3));
	// From here on the calendar decides. The list of 1 June is in force, so Pinball, won only a
	// day ago, rests again, and the games stand in the order of that list.
	CHECK(GameNames(GameScheduleService::GetActiveGames(true)) == "ZADO_ZUZ VIRAL ARROWS ");
}

TEST_CASE("The second day's session waits until the first one's has been gone through")
{
	const TestDevice device;
	ShowRun run(device.path);
	QZKSession::DebugSetSessionStep(eSessionSteps::SESSION_1_STEP_7);
	// On the same day a refresh changes nothing, and after a day it still may not skip what is
	// left of the session.
	QZKSession::RefreshSessionStatus();
	CHECK(QZKSession::CurrentStep() == eSessionSteps::SESSION_1_STEP_7);
	ValidatedTime::Travel(days(1));
	QZKSession::RefreshSessionStatus();
	CHECK(QZKSession::CurrentStep() == eSessionSteps::SESSION_1_STEP_7);
	// The first call leads to step 8, the second ends the session. As a day has gone by, the next
	// session opens at once, without SESSION_COMPLETE in between and without a refresh.
	for (int i = 0; i < 2; ++i) QZKSession::GoToNextStep();
	CHECK(QZKSession::CurrentStep() == eSessionSteps::SESSION_2_STEP_1);
}

TEST_CASE("An app that was ended while the last of the first days was being counted goes on with the show")
{
	const TestDevice device;
	ShowRun run(device.path);
	QZKSession::DebugSetSessionStep(eSessionSteps::SESSION_4_STEP_3);
	// Goes to the session directly, past QZKSession, which therefore hasn't counted it as done.
	// The next refresh has to catch up on that.
	QZKSession::CurrentSession()->GoToNextStep(); // saved by itself
	ValidatedTime::Travel(days(1));
	QZKSession::RefreshSessionStatus();
	CHECK(QZKSession::CurrentStep() == eSessionSteps::ALL_SESSIONS_COMPLETE);
}

TEST_CASE("The second day begins at midnight where the player is, if it isn't day elsewhere yet")
{
	const TestDevice device;
	ShowRun run(device.path); // at noon, in the evening in Beijing
	Time::SetLocalOffset(8h);
	QZKSession::DebugSetSessionStep(eSessionSteps::SESSION_1_STEP_8);
	QZKSession::GoToNextStep();
	for (const bool isNextDay : {false, true})
	{
		// Noon is 20:00 where the player is. Three hours later it is 23:00 and still the same day;
		// two more make it 01:00, while it is only 17:00 in UTC.
		ValidatedTime::Travel(isNextDay ? 2h : 3h);
		QZKSession::RefreshSessionStatus();
		CHECK((QZKSession::CurrentStep() == eSessionSteps::SESSION_2_STEP_1) == isNextDay);
	}
}

TEST_CASE("Games come and go with the calendar, which holds in every year, and the newest are announced once")
{
	const TestDevice device;
	const auto dayOf = [](int year, int month, int day) { return std::chrono::sys_days(std::chrono::year(year) / month / day) + 12h; };
	{
		ShowRun run(device.path, dayOf(2031, 6, 2));
		QZKSession::DebugSetSessionStep(eSessionSteps::ALL_SESSIONS_COMPLETE);
		// New is what the current list has and the one before it hadn't; coming soon is what only
		// the next one has.
		CHECK(GameScheduleService::GetNewGame() == &eGames::VIRAL);
		CHECK(GameScheduleService::GetComingSoonGame() == &eGames::PINBALL);
		CHECK(GameScheduleService::GetGameStatus(eGames::ARROWS) == DEFAULT);
		CHECK(GameScheduleService::GetNextGameUpdateStartDate() == std::chrono::sys_days(std::chrono::year(2031) / 6 / 15));
		// Leads to 13 June. The vote ends on the 15th and LastChanceDuration is 2, so the loser is
		// now shown as leaving.
		ValidatedTime::Travel(days(11)); // the last days of the vote
		CHECK(GameScheduleService::GetGameStatus(eGames::ARROWS) == LEAVING_SOON);
	}
	// The first start compares the list of 15 June with the one remembered in the run before and
	// announces the change. The second finds the new list already remembered and has nothing to
	// tell.
	for (const bool isFirst : {true, false})
	{
		ShowRun run(device.path, dayOf(2031, 6, 16));
		CHECK(GameScheduleService::AreNewGamesIncoming() == isFirst);
		CHECK(GameScheduleService::GameToRemove() == (isFirst ? &eGames::ARROWS : nullptr));
		CHECK(GameScheduleService::GetNewGame() == &eGames::PINBALL);
		CHECK(GameScheduleService::GetPreviousNewGame() == (isFirst ? &eGames::VIRAL : &eGames::PINBALL)); // from the second start on only one is new
	}
	{
		ShowRun run(device.path, dayOf(2031, 6, 14)); // the player has set the clock back
		// The list of 1 June is back in force and differs from the remembered one, so this counts
		// as a change as well.
		CHECK(GameScheduleService::AreNewGamesIncoming());
	}
	ShowRun run(device.path, dayOf(2032, 1, 5)); // between the years
	CHECK(GameNames(GameScheduleService::GetActiveGames(true)) == "ZADO_ZUZ ARROWS PINBALL ");
	// 180 days lead to early July, past two changes of the list, which are followed without a new
	// start.
	ValidatedTime::Travel(days(30 * 6)); // in one run
	CHECK(GameNames(GameScheduleService::GetActiveGames(true)) == "ZADO_ZUZ VIRAL PINBALL ");
}

TEST_CASE("Who never closes the app hears of a change, too, unless she sees all games for the first time, and before her first vote only of the one that leaves; both newest stay new")
{
	// The step counts at the time of the visit. Before her first vote, at step 1 of the fourth
	// session, she hears of nothing; at step 3 only of the game that leaves; afterwards of both.
	for (const auto* step : {&eSessionSteps::SESSION_4_STEP_1, &eSessionSteps::SESSION_4_STEP_3, &eSessionSteps::ALL_SESSIONS_COMPLETE})
	{
		const TestDevice device;
		ShowRun run(device.path);
		QZKSession::DebugSetSessionStep(*step);
		// Leads to 16 June, a day after Pinball has replaced Arrows.
		ValidatedTime::Travel(days(14));
		// The second visit sees no further change and must not wipe what the first one found.
		for (int visit = 0; visit < 2; ++visit) GameScheduleService::LookForOtherGames();
		// All three cases are asked at the same step, so that a difference can only come from the
		// visits.
		QZKSession::DebugSetSessionStep(eSessionSteps::ALL_SESSIONS_COMPLETE);
		CHECK(GameScheduleService::AreNewGamesIncoming() == (step == &eSessionSteps::ALL_SESSIONS_COMPLETE));
		CHECK(GameScheduleService::GameToRemove() == (step == &eSessionSteps::SESSION_4_STEP_1 ? nullptr : &eGames::ARROWS));
		CHECK(GameScheduleService::GetNewGame() == &eGames::PINBALL);
		CHECK(GameScheduleService::GetPreviousNewGame() == &eGames::VIRAL);
	}
}

TEST_CASE("Whoever is still in the first days when the calendar changes hears nothing of it later")
{
	const TestDevice device;
	// A temporary, so this run is over at the end of the line. It leaves a player in her first
	// days who has seen the list of 1 June.
	ShowRun(device.path);
	ShowRun run(device.path, std::chrono::sys_days(std::chrono::year(2026) / 6 / 16));
	QZKSession::DebugSetSessionStep(eSessionSteps::ALL_SESSIONS_COMPLETE);
	CHECK_FALSE(GameScheduleService::AreNewGamesIncoming());
	CHECK_FALSE(GameScheduleService::GameToRemove());
}

TEST_CASE("A season is new once; a player votes once a day, and not on the last ones")
{
	const TestDevice device;
	ShowRun run(device.path);
	QZKSession::DebugSetSessionStep(eSessionSteps::ALL_SESSIONS_COMPLETE);
	CHECK(GameScheduleService::IsNewSeason());
	GameScheduleService::RememberSeason();
	CHECK_FALSE(GameScheduleService::IsNewSeason());
	CHECK(GameScheduleService::GetCurrentSeasonLocalizationKey("") == "JUNE");
	CHECK(GameScheduleService::CanVote());
	GameScheduleService::SaveGameVote(eGames::VIRAL);
	CHECK_FALSE(GameScheduleService::CanVote());
	CHECK(GameScheduleService::LastVotedGame() == &eGames::VIRAL);
	// From noon to 01:00 of the next day: the vote hangs on the date, not on 24 hours.
	ValidatedTime::Travel(13h);
	CHECK(GameScheduleService::CanVote());
	CHECK_FALSE(GameScheduleService::LastVotedGame());
	GameScheduleService::SaveGameVote(eGames::ARROWS);
	// This is 13 June, within the last two days of the vote. The last one was cast ten days ago,
	// so only the closing vote can be in the way.
	ValidatedTime::Travel(days(10));
	CHECK_FALSE(GameScheduleService::CanVote());
	// Leads to 30 June, the last day before the season's EndDate.
	ValidatedTime::Travel(days(17));
	CHECK(GameScheduleService::IsLastSeasonDay());
	ValidatedTime::Travel(days(1));
	CHECK(GameScheduleService::IsNewSeason());
	GameScheduleService::RememberSeason();
	ValidatedTime::Travel(-days(20)); // a clock that was wrong wipes no scores
	CHECK_FALSE(GameScheduleService::IsNewSeason());
}

TEST_CASE("Nobody is locked out by a clock that was wrong, damaged values or a schedule without lists")
{
	const TestDevice device;
	const Date truth = std::chrono::sys_days(std::chrono::year(2026) / 6 / 2) + 12h;
	{
		// All that is saved in this run bears a date one year ahead.
		ShowRun run(device.path, truth + days(365));
		QZKSession::DebugSetSessionStep(eSessionSteps::SESSION_1_STEP_8);
		GameScheduleService::SaveGameVote(eGames::VIRAL);
		GameScheduleService::RememberSeason();
		QZKSession::GoToNextStep();
		run.Saves().Save("Radaz.Ntp.ValidatedTime.UtcServerTime", IsoText(truth)); // a time server has told it
	}
	{
		ShowRun run(device.path, truth); // the player has set it back
		QZKSession::RefreshSessionStatus();
		// The vote from the future counts as today's. It must not open a second one now, nor block
		// her until its date comes, which the next day shows.
		CHECK_FALSE(GameScheduleService::CanVote());
		CHECK_FALSE(GameScheduleService::IsNewSeason());
		ValidatedTime::Travel(days(1));
		QZKSession::RefreshSessionStatus();
		CHECK(QZKSession::CurrentStep() == eSessionSteps::SESSION_2_STEP_1);
		CHECK(GameScheduleService::CanVote());
		// Leads to 2 July. The season remembered a year ahead must not hide the real next one.
		ValidatedTime::Travel(days(29));
		CHECK(GameScheduleService::IsNewSeason());
		auto& saves = run.Saves();
		// The value is neither whole JSON nor a possible date or time, so whatever type a key is
		// read as, reading it fails.
		for (const char* key : {"QZKSession_PrevSessionCompleteTime", "FTUXSession2CurrentStep", "FTUXSession2CurrentStep_DICTIONARY", "LAST_DAY_VOTED_ON", "VOTED_GAME_ID",
			"SAVE_KEY_CURRENT_SEASON_CONFIG", "SAVE_KEY_CURRENT_GAMES_LIST", "SAVE_KEY_NEW_GAME"}) saves.Save(key, "{\"[01.13.2027 24:61");
		saves.Save("QZKSession_CurrentSession", 17);
	}
	// The usual schedule, one without events, a vote without games or details, and an unknown type
	// with a date that isn't one. All four use the damaged device, and there must be games to play
	// each time.
	for (const char* schedule : {Schedule, "{}", R"({"Events": [{"Type": "VOTE_UPDATE", "StartDate": "2020-01-01"}]})", R"({"Events": [{"Type": "PARTY", "StartDate": "soon"}]})"})
	{
		CAPTURE(schedule);
		ShowRun run(device.path, truth, schedule);
		CHECK_FALSE(GameScheduleService::GetActiveGames(true).empty());
		CHECK(GameScheduleService::GetGameStatus(eGames::VIRAL) <= LOCKED);
		// The answers depend on the schedule, so they are dropped; what counts is that both calls
		// come back.
		std::ignore = GameScheduleService::IsNewSeason();
		std::ignore = GameScheduleService::IsLastVotingDay();
		for (const char* problem : {"Could not parse Game Id", "No events were loaded", "PARTY"}) std::ignore = run.Logged(problem);
	}
}

TEST_CASE("The shipped schedule has every game that there is, and no other, on any day; who has been sent off is missed for weeks, and either game may lose a vote")
{
	TestRun run;
	auto& flow = Radaz::Flow::FlowManager::Instance();
	flow.Launch("XML/Flow", {}, "");
	// A game exists if the scene behind its view does; its name alone in the list of games isn't
	// enough.
	const auto exists = [&](const std::string& game) { return Scenes::Exists(flow.Views.at(eGames::Find(game)->ViewKey)->Name); };
	auto* config = Radaz::Configurations::DynamicConfiguration::Create<GameScheduleConfig>();
	config->Load();
	std::vector<std::string> first = *config->Data().FtuxGames; // that a player gets in her first days
	first.insert(first.end(), {config->Data().FtuxNewGame1, config->Data().FtuxNewGame2});
	std::set<std::string> played(first.begin(), first.end()), there;
	std::map<std::string, int> lastSeen;
	int losers[2] = {};
	// 366 days cover each date of a leap year, too, wherever the run starts.
	for (int day = 0; day < 366; ++day, Time::MoveDate(days(1)))
	{
		using enum GameScheduleConfig::eEventTypes;
		REQUIRE(config->GetCurrentEventOfType(SEASON_UPDATE));
		for (const auto type : {GAME_LIST_UPDATE, VOTE_UPDATE})
			if (const auto* event = config->GetCurrentEventOfType(type)) played.insert(event->GameList.begin(), event->GameList.end());
		const auto& wheel = config->GetCurrentEventOfType(GAME_LIST_UPDATE)->GameList;
		for (const std::string& game : first) REQUIRE(std::ranges::find(wheel, game) != wheel.end()); // never gone, so that it never comes back as new
		REQUIRE(config->GetNextEventOfType(GAME_LIST_UPDATE));
		for (const std::string& game : wheel)
		{
			const auto seen = lastSeen.find(game);
			// A game is there for the first time, was there yesterday, or has been away for 28
			// full days. Last seen on day 10, it may return on day 39 but not on day 38, where 10
			// < 10 fails.
			REQUIRE((seen == lastSeen.end() || seen->second == day - 1 || seen->second < day - 28));
			lastSeen[game] = day;
		}
		const auto* vote = config->GetCurrentEventOfType(VOTE_UPDATE);
		// The comparison serves as the index: 1 if the second game of the vote loses, otherwise 0.
		// Days are counted, not votes, so a long vote weighs more.
		++losers[vote->Detail(GameScheduleConfig::LOSING_GAME) == vote->GameList[1]];
	}
	for (const std::string& game : eGames::ALL_GAMES) if (exists(game)) there.insert(game);
	// Equal sets catch both mistakes: a scheduled game without a scene, and a finished one that no
	// list or vote ever offers.
	CHECK(played == there);
	CHECK(std::abs(losers[0] - losers[1]) < 30);
}
