/*
 * Keeps a record of play time, sessions, and active days and months, and publishes it as user
 * properties. Initialize has to run first: it reads the saved record, lets CountDays and the
 * session count bring it up to date and stores it in s_PlayTime. After that, each completed round
 * of the timer adds one to both play times. Report works out the daily average, sends all the
 * values and saves the record, at launch as well as after each round.
 */
#include "PlayTimeTracker.h"
#include <Radaz.Analytics/RadazTelemetry.h>
#include <Radaz.Debugging/Devorla.h>
#include <Radaz.Saving/SaveManager.h>
#include <Radaz.UserData/RadazUserData.h>
#include <engine/core/JsonMapper.h>
#include <engine/core/PerRun.h>
#include <engine/core/Time.h>

namespace Radaz::Advertisements
{

using Debugging::Devorla;
using Saving::SaveManager;
using UserData::UserDataManager;

namespace
{

constexpr const char* PlayTimeTag = "PlayTime";
constexpr auto PeriodLength = std::chrono::days(30);

// Empty until Initialize has run; PlayTimeTracking() then gives null, and UpdatePlayTimeTelemetry
// logs an error and counts nothing.
PerRun<std::optional<Telemetry::PlayTimeTracking>> s_PlayTime;

std::optional<std::chrono::sys_days> SavedDay(const char* key)
{
	const auto date = ReadDate(SaveManager::Instance().Load(key, ""));
	if (!date) return {};
	// The time of day is cut off, so that dates compare as whole days: 18:20 on 3 May becomes 3
	// May.
	return std::chrono::floor<std::chrono::days>(*date);
}

void SaveDay(const char* key, std::chrono::sys_days day) { SaveManager::Instance().Save(key, DateText(day, "MM/dd/yyyy HH:mm:ss")); }

Telemetry::PlayTimeTracking SavedRecord()
{
	const std::string text = UserDataManager::LoadString(Telemetry::PlayTimeTrackerEvents::RecordKey);
	// A text that can't be read is not fatal: after the warning the code goes on to the single
	// values below, as it does when there is no text.
	try { if (!text.empty()) return FromJson<Telemetry::PlayTimeTracking>(JsonValue::Read(text)); }
	catch (const JsonError& error) { Devorla::LogWarning(PlayTimeTag, std::string("The play time begins anew: ") + error.what()); }

	SaveManager& saves = SaveManager::Instance(); // what older versions kept
	Telemetry::PlayTimeTracking record;
	record.ActiveDays = saves.Load("ActiveDays", 1);
	record.TotalPlaytime = saves.Load("TotalPlayTime", 0);
	record.TotalPlaytimeCurrentInstall = saves.Load("TotalPlayTimeCurrentInstall", 0);
	record.SessionsCurrentInstall = saves.Load("SessionsCurrentInstall", 1);
	return record;
}

void CountDays(Telemetry::PlayTimeTracking& record)
{
	using namespace std::chrono;
	const sys_days today = Time::LocalToday();
	if (const auto last = SavedDay(Telemetry::PlayTimeTrackerEvents::LastLaunchDateKey))
	{
		const year_month_day then(*last), now(today);
		// The comparison adds 0 or 1. Several launches on one day add nothing, and a launch on 7
		// May after one on 3 May adds 1, not 4.
		record.ActiveDays += today != *last;
		// Calendar months count, not their length: 31 January to 1 February adds one. The year is
		// compared as well, or May to May of the next year would be missed.
		record.ActiveCalendarMonths += now.year() != then.year() || now.month() != then.month();
	}
	// Saved only after the comparison above, which needs the day of the launch before.
	SaveDay(Telemetry::PlayTimeTrackerEvents::LastLaunchDateKey, today);

	const auto start = SavedDay(Telemetry::PlayTimeTrackerEvents::PeriodStartKey);
	const bool isFromTheFuture = start && year_month_day(*start).year() > year_month_day(today).year(); // somebody has turned the clock back
	// Day 30 still belongs to the old period: one begun on 1 March lasts through 31 March, and a
	// launch on 1 April starts the next. Without the second condition, a start in a later year
	// would give a negative difference and hold the period open until the clock caught up.
	const bool isNewPeriod = start && (today - *start > PeriodLength || isFromTheFuture);
	record.Active30DayMonths += isNewPeriod;
	// The first launch saves a start without counting a period; the next line raises that count to
	// 1.
	if (!start || isNewPeriod) SaveDay(Telemetry::PlayTimeTrackerEvents::PeriodStartKey, today);
	// The day, month or period that is running counts itself, so none is left at 0. The Report
	// that follows in Initialize also divides by ActiveDays.
	for (int* count : {&record.ActiveDays, &record.ActiveCalendarMonths, &record.Active30DayMonths}) *count = std::max(*count, 1);
}

void Report()
{
	Telemetry::PlayTimeTracking& record = **s_PlayTime;
	// Whole numbers only: 125 over 3 days gives 41.
	record.DailyPlayTime = record.TotalPlaytime / record.ActiveDays;
	const std::pair<const char*, int> properties[] = {{"TOTAL_PLAYTIME_MIN", record.TotalPlaytime}, {"TOTAL_PLAYTIME_MIN_CURRENT_INSTALL", record.TotalPlaytimeCurrentInstall},
		{"DAILY_PLAYTIME", record.DailyPlayTime}, {"TOTAL_NB_SESSIONS_CURRENT_INSTALL", record.SessionsCurrentInstall}, {"TOTAL_NB_ACTIVE_DAYS", record.ActiveDays},
		{"TOTAL_PLAYTIME_CALENDAR_MONTHS", record.ActiveCalendarMonths}, {"TOTAL_PLAYTIME_30DAY_MONTHS", record.Active30DayMonths}};
	for (const auto& [key, value] : properties) Analytics::RadazTelemetry::SetUserProperty(key, std::to_string(value));
	UserDataManager::SaveString(Telemetry::PlayTimeTrackerEvents::RecordKey, ToJson(record).Write());
}

}

// Points into the live record, so its values change with later updates.
const Telemetry::PlayTimeTracking* Telemetry::PlayTimeTrackerEvents::PlayTimeTracking() { return *s_PlayTime ? &**s_PlayTime : nullptr; }

void Telemetry::PlayTimeTrackerEvents::Initialize()
{
	Telemetry::PlayTimeTracking record = SavedRecord();
	CountDays(record);
	// Only the two counts of this install start over; the total play time and the days and months
	// stay as the record has them.
	if (SaveManager::Instance().IsFirstLaunch())
	{
		record.SessionsCurrentInstall = 1;
		record.TotalPlaytimeCurrentInstall = 0;
	}
	else record.SessionsCurrentInstall++;
	*s_PlayTime = record;
	// Comes after the record is stored, because Report reads it from s_PlayTime.
	Report();
}

void Telemetry::PlayTimeTrackerEvents::UpdatePlayTimeTelemetry()
{
	if (!*s_PlayTime) return Devorla::LogError(PlayTimeTag, "PlayTimeTracking not initialized from Initialization.Launch");
	(*s_PlayTime)->TotalPlaytime++;
	(*s_PlayTime)->TotalPlaytimeCurrentInstall++;
	Report();
}

void Telemetry::PlayTimeTrackerEvents::Reset()
{
	if (*s_PlayTime) **s_PlayTime = {};
	UserDataManager::Remove(RecordKey);
}

// ---- the minutes ----

Utilities::PlayTimeTracker::PlayTimeTracker(float time) : m_AdTimer(time, true) { m_AdTimer.Completed.Add(this, &PlayTimeTracker::OnTimerDone); }
// A timer that is already running is left alone, so a second call doesn't lose the part of the
// round that has passed.
void Utilities::PlayTimeTracker::StartTimer() { if (!m_AdTimer.IsStarted()) m_AdTimer.Start(); }

void Utilities::PlayTimeTracker::OnTimerDone(Timing::ITimer& timer)
{
	Telemetry::PlayTimeTrackerEvents::UpdatePlayTimeTelemetry();
	// Starts the next round by hand. Each round adds exactly 1, whatever time the constructor was
	// given, so that time decides how much play one count stands for.
	timer.Start();
}

}
