/*
 * Checks how play time is counted from one app start to the next and within a session. The first
 * test starts the app repeatedly on one device folder with a set clock, so each round builds on
 * what the last one wrote. The second lets a tracker add minutes to the record.
 */
#include "../../app/Radaz.Saving/SavingRun.h"
#include <Radaz.Advertisements/PlayTimeTracker.h>
#include <Radaz.Analytics/Services/TelemetryServiceManager.h>
#include <engine/files/NumberText.h>

using Radaz::Advertisements::Telemetry::PlayTimeTrackerEvents;
using Radaz::Advertisements::Utilities::PlayTimeTracker;
using Radaz::Analytics::Services::TelemetryServiceManager;

TEST_CASE("Days, months and periods of thirty days count once for each in which the app was started")
{
	struct Start
	{
		const char* day;
		int days, months, periods, sessions;
	};
	// Exactly 30 days after a period began, as on 2026-02-09, still belongs to it; the 31st opens
	// the next. Months without a start add nothing, and a date that lies back counts as new.
	const Start starts[] = {{"2026-01-10", 1, 1, 1, 1}, {"2026-01-10", 1, 1, 1, 2}, {"2026-02-09", 2, 2, 1, 3}, {"2026-02-10", 3, 2, 2, 4},
		{"2026-12-16", 4, 3, 3, 5}, {"2027-01-15", 5, 4, 3, 6}, {"2027-01-16", 6, 4, 4, 7}, {"2026-12-31", 7, 5, 5, 8}}; // at last the clock was set back
	const TestDevice device;
	for (const Start& start : starts)
	{
		INFO(start.day);
		SavingRun run(device.path);
		run.clock->SetUtc(*ReadDate(start.day) + std::chrono::hours(12));
		run.Saves().Load();
		if (&start != starts) run.Saves().Save("FirstLaunch", false);
		PlayTimeTrackerEvents::Initialize();
		const auto& record = *PlayTimeTrackerEvents::PlayTimeTracking();
		CHECK(record.ActiveDays == start.days);
		CHECK(record.ActiveCalendarMonths == start.months);
		CHECK(record.Active30DayMonths == start.periods);
		CHECK(record.SessionsCurrentInstall == start.sessions);
		run.Write();
	}
}

TEST_CASE("Minutes are counted also while the game stands still, and are reported")
{
	TestRun run;
	run.AddFile("empty", "");
	PlayTimeTracker tracker(60);
	tracker.StartTimer();
	// This minute passes before Initialize and isn't counted, so three of the four are reported.
	run.Frames(61, 1);
	CHECK(run.Logged("not initialized"));
	PlayTimeTrackerEvents::Initialize();
	Time::SetScale(0);
	run.Frames(3 * 61, 1);
	CHECK(PlayTimeTrackerEvents::PlayTimeTracking()->TotalPlaytime == 3);
	CHECK(TelemetryServiceManager::GetUserProperty("DAILY_PLAYTIME") == "3");
}
