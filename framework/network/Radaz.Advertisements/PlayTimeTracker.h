#pragma once
#include <Radaz.Timing/ITimer.h>
#include <engine/core/Class.h>

namespace Radaz::Advertisements
{

namespace Telemetry
{

// How long and how often the app has been played, kept as JSON under these names.
struct PlayTimeTracking
{
	int TotalPlaytime = 0, TotalPlaytimeCurrentInstall = 0; // minutes
	int DailyPlayTime = 0;
	int ActiveDays = 1, ActiveCalendarMonths = 1, Active30DayMonths = 1; // with a start at least
	int SessionsCurrentInstall = 1;

	FIELDS(TotalPlaytime, TotalPlaytimeCurrentInstall, DailyPlayTime, ActiveDays, ActiveCalendarMonths, Active30DayMonths, SessionsCurrentInstall)
};

class PlayTimeTrackerEvents
{
public:
	static constexpr const char* RecordKey = "PlayTimeTrackingTelemetry";
	static constexpr const char *LastLaunchDateKey = "LastLaunchDateTracker", *PeriodStartKey = "Last30DayPeriodStartTracker"; // "MM/dd/yyyy HH:mm:ss"

	static void Initialize(); // counts this start
	static const Telemetry::PlayTimeTracking* PlayTimeTracking(); // none before
	static void UpdatePlayTimeTelemetry(); // another minute
	static void Reset();
};

}

namespace Utilities
{

// Counts minutes, also while the game is paused.
class PlayTimeTracker : public Object, public Types::IDisposable
{
public:
	explicit PlayTimeTracker(float time); // seconds that count as one minute

	void StartTimer();
	void StopTimer() { m_AdTimer.Stop(); }
	void Dispose() override { m_AdTimer.Dispose(); }

private:
	void OnTimerDone(Timing::ITimer& timer);

	Timing::AutoTimer m_AdTimer;
};

}

}
