/*
 * Puts one season into the schedule, loads a board with a SeasonTime and moves the clock to read
 * what the text says. The clock is set before the services start. Two frames follow each jump, so
 * that the component can take in the new time.
 */
#include "framework/app/Radaz.Saving/SavingRun.h"
#include <engine/text/TextMesh.h>
#include <game/meta/schedule/GameScheduleService.h>
#include <game/meta/schedule/QZKSession.h>

using namespace RadazTrovapark;
using namespace std::chrono_literals;

TEST_CASE("A leaderboard says how long its season lasts, and nothing between two seasons")
{
	const TestDevice device;
	SavingRun run(device.path);
	const Date end = std::chrono::sys_days(std::chrono::year(2026) / 7 / 1);
	run.AddFile("Configs/GameSchedules.json", R"({"Events": [{"Type": "SEASON_UPDATE", "StartDate": "2026-06-01", "EventDetails": {"EndDate": "2026-07-01", "LocalizedKey": "JUNE"}}]})");
	run.AddFile("scenes/board.xml", R"(<scene><object name="Board"><SeasonTime m_SeasonTextAnchor="#time" m_TimeRemainingText="#time"/></object>
		<object name="Time" id="time"><TextMesh/><BoundedText/></object></scene>)");
	run.clock->SetUtc(end - 26h - 5min - 30s);
	Sessions::QZKSession::Init();
	Sessions::QZKSession::DebugSetSessionStep(Sessions::eSessionSteps::SESSION_4_STEP_3); // he has seen the first season begin
	GameSchedule::GameScheduleService::Init();
	Scenes::Load("board");
	const SceneObject& time = *Scenes::FindObject("Time");
	run.Frames(2);
	// With 26 hours and 5 minutes left the text gives days and hours, 1 and 2; below one day it
	// turns to hours and minutes, as in 05, 30.
	CHECK(time.Get<TextMesh>()->text == "01, 02");
	run.clock->SetUtc(end - 5h - 30min - 30s);
	run.Frames(2);
	CHECK(time.Get<TextMesh>()->text == "05, 30");
	run.clock->SetUtc(end + 1h);
	run.Frames(2);
	CHECK_FALSE(time.IsActive());
}
