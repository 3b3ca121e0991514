/*
 * Turns a duration into a text of days, hours, minutes and seconds.
 */
#pragma once
#include <chrono>
#include <fmt/format.h>

namespace RadazTrovapark
{

struct TimerUtilities
{
	static constexpr const char* TIMER_DAY_KEY = "MM_TIMER_DAY";
	static constexpr const char* TIMER_HOUR_KEY = "MM_TIMER_HOUR";
	static constexpr const char* TIMER_MINUTES_KEY = "MM_TIMER_MINUTE";

	static std::string GetFullTimeString(std::chrono::seconds time) // days, hours, minutes, seconds: "01:02:03:04"
	{
		const long long seconds = time.count();
		// 93784 seconds give 01:02:03:04; the days have no upper limit and may take more than two
		// digits.
		return fmt::format("{:02}:{:02}:{:02}:{:02}", seconds / 86400, seconds / 3600 % 24, seconds / 60 % 60, seconds % 60);
	}
};

}
