/*
 * Reads three clocks: the device's for Unix times, the validated one for dates, and the engine's
 * time source for the stopwatch. A stopwatch that hasn't begun has no start value and reads 0.
 */
#include "Timestamp.h"
#include <Radaz.Extensions/SystemExtensions.h>
#include <Radaz.Ntp/ValidatedTime.h>
#include <engine/core/Time.h>

namespace Radaz::Downloads::Requests
{

using namespace std::chrono;

double Timestamp::GetUnixTimestamp() { return double(Extensions::DateTimeExtensions::ToUnixTime(Time::Utc())); }
double Timestamp::GetUnixTimestampMilliseconds() { return double(floor<milliseconds>(Time::Utc()).time_since_epoch().count()); }
Date Timestamp::GetUTCDateTime() { return Ntp::ValidatedTime::UtcTime(); }
Date Timestamp::GetDateTime() { return floor<days>(GetUTCDateTime()); }

void DurationTracker::BeginInMilliseconds() { m_Start = Time::Source()->Seconds(); }
double DurationTracker::Elapsed() const { return m_Start ? Time::Source()->Seconds() - *m_Start : 0; }
double DurationTracker::CurrentTimeElapsed() const { return std::floor(Elapsed()); }

double DurationTracker::End()
{
	const double seconds = CurrentTimeElapsed();
	m_Start.reset();
	return seconds;
}

// Rounds down after multiplying, so 1.2346 seconds give 1234; going through CurrentTimeElapsed
// would give 1000.
double DurationTracker::EndInMilliseconds()
{
	const double milliseconds = std::floor(Elapsed() * 1000);
	m_Start.reset();
	return milliseconds;
}

}
