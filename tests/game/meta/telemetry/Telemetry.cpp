/*
 * Drives the telemetry calls through a whole visit, from the menu to a replay, and checks the
 * event that a recorder saw last after each step. Two runs share one device path, so what the
 * first has saved is there when the second starts. That tells totals over all runs from values
 * that belong to a single stay or round.
 */
#include "framework/app/Radaz.Saving/SavingRun.h"
#include <Radaz.Analytics/RadazTelemetry.h>
#include <game/meta/leaderboards/LeaderboardService.h>
#include <game/meta/schedule/GameScheduleService.h>
#include <game/meta/telemetry/Telemetry.h>

using namespace Radaz::Analytics;

namespace
{

struct EventRecorder : Object, IEventHandler
{
	std::string name;
	TelemetryParameters last;
	int count = 0;

	void OnEventLogged(const std::string& event, const TelemetryParameters& parameters, bool) override
	{
		name = event;
		last = parameters;
		++count;
	}
};

}

TEST_CASE("Stays and rounds are reported once each, with what belongs to them, and counted over all runs")
{
	const TestDevice device;
	for (int run = 1; run <= 2; ++run)
	{
		SavingRun app(device.path);
		RadazTrovapark::GameSchedule::GameScheduleService::Init();
		RadazTrovapark::Leaderboards::LeaderboardService::Init();
		EventRecorder recorder;
		RadazTelemetry::AddEventHandler(&recorder);

		::Telemetry::EnterMainMenu();
		app.Seconds(3);
		::Telemetry::ExitMainMenu("ZADO_ZUZ");
		CHECK((recorder.name == "CloseMainMenu" && recorder.last["duration"] == "3" && recorder.last["destination"] == "ZADO_ZUZ"));
		::Telemetry::ExitMainMenu("ZADO_ZUZ");
		// The second exit finds no stay to report, and the count of 1 also shows that entering the
		// menu logs nothing.
		CHECK(recorder.count == 1);

		::Telemetry::EnterMiniGame();
		::Telemetry::StartMiniGame("ZADO_ZUZ");
		CHECK((recorder.last["entry_point"] == "MAIN_MENU" && recorder.last["game_status"] == "CURRENT"));
		::Telemetry::IncreaseExtraGameProperty("gates", 2);
		::Telemetry::IncreaseExtraGameProperty("gates");
		app.Seconds(10);
		::Telemetry::CompletedMiniGame("ZADO_ZUZ", "12.5", false, "");
		// 2 and the default step of 1 make 3 gates; the 3 seconds in the menu are not in the 10.
		CHECK((recorder.name == "CompleteMiniGame" && recorder.last["duration"] == "10" && recorder.last["score"] == "12.5" && recorder.last["gates"] == "3"));
		::Telemetry::ReplayMiniGame();
		::Telemetry::StartMiniGame("ZADO_ZUZ");
		CHECK((recorder.last["entry_point"] == "REPLAY" && recorder.last["nb_replay_in_a_row"] == "1"));
		::Telemetry::TixAmountChange(39, 40);
		// Two starts a run, the replay included, make 2 and then 4.
		CHECK(app.Saves().Load("TOTAL_NB_GAME_PLAYED", 0) == 2 * run);
		CHECK(app.Saves().Load("TIX_SPENT", 0) == run);
		CHECK(app.Saves().Load("TOTAL_UNIQUE_GAME_LIST_PLAYED", "") == "ZADO_ZUZ,");
	}
}
