/*
 * Answers which event of a type is running, came before or comes next. The document is a template
 * written around a base year; Data moves it to the current year and sorts copies of the events by
 * type and start, and the queries search these lists. They are rebuilt when the UTC year changes
 * or a document is loaded, so event pointers handed out before are no longer valid then.
 */
#include "GameScheduleConfig.h"
#include <engine/core/Log.h>
#include <engine/core/Time.h>

namespace RadazTrovapark::GameSchedule
{

REGISTER(GameScheduleConfig)

namespace
{

using ScheduleEvent = GameScheduleConfig::ScheduleEvent;

int ThisYear() { return int(std::chrono::year_month_day(std::chrono::floor<std::chrono::days>(Time::Utc())).year()); }

// Where the year has no 29th of February, the 28th.
Date InYear(Date date, int year)
{
	const auto midnight = std::chrono::floor<std::chrono::days>(date);
	const std::chrono::year_month_day day(midnight);
	const auto moved = std::chrono::year(year) / day.month() / day.day();
	// The time of day is cut off for the calendar calculation and added back here.
	return std::chrono::sys_days(moved.ok() ? moved : std::chrono::year(year) / day.month() / std::chrono::last) + (date - midnight);
}

Date InCalendar(Date date, int thisYear)
{
	const int offset = int(std::chrono::year_month_day(std::chrono::floor<std::chrono::days>(date)).year()) - GameScheduleConfig::CONFIG_BASE_YEAR;
	// The years just before and after the base year move along with it, so an event that runs over
	// New Year keeps its length. Dates further away are taken literally.
	return std::abs(offset) <= 1 ? InYear(date, thisYear + offset) : date;
}

const ScheduleEvent* NoneEarlier(const std::vector<ScheduleEvent>& events)
{
	if (!events.empty()) Log::Warning(fmt::format("No event found. No {} event earlier than the current event.", EnumName(events[0].Type)));
	return nullptr;
}

}

std::string ScheduleEvent::Detail(const std::string& key) const
{
	const auto found = EventDetails.find(key);
	return found == EventDetails.end() ? "" : found->second;
}

std::optional<Date> ScheduleEvent::EndDate() const { return ReadDate(Detail(END_DATE)); }
bool ScheduleEvent::HasStarted() const { return StartDate < Time::Utc(); }

bool ScheduleEvent::IsRunning() const
{
	const auto end = EndDate();
	// An event without an end runs on for good once it has started; the end itself no longer
	// belongs to it.
	return HasStarted() && (!end || Time::Utc() < *end);
}

void GameScheduleConfig::LoadFromJsonFile(const JsonFile& configuration)
{
	m_Template = FromJson<ScheduleData>(configuration.Values());
	if (m_Template.Events.empty()) Log::Error("No events were loaded.");
	// No real year matches, so the next call of Data rebuilds the lists.
	m_Year = 0;
}

const GameScheduleConfig::ScheduleData& GameScheduleConfig::Data()
{
	const int year = ThisYear();
	if (std::exchange(m_Year, year) == year) return m_ScheduleData;
	// Starts from the untouched template, because the offset is measured from the base year and
	// dates already moved would give a wrong one.
	m_ScheduleData = m_Template;
	for (auto& updates : m_SortedUpdates) updates.clear();
	for (ScheduleEvent& event : m_ScheduleData.Events)
	{
		event.StartDate = InCalendar(event.StartDate, year);
		if (const auto end = event.EndDate()) event.EventDetails[END_DATE] = IsoText(InCalendar(*end, year));
		// Copied only after both dates have been moved. A type beyond the lists stays in Events
		// but can't be found by type.
		if (size_t(event.Type) < std::size(m_SortedUpdates)) m_SortedUpdates[size_t(event.Type)].push_back(event);
	}
	for (auto& updates : m_SortedUpdates) std::ranges::stable_sort(updates, {}, &ScheduleEvent::StartDate);
	return m_ScheduleData;
}

const std::vector<ScheduleEvent>& GameScheduleConfig::EventsOf(eEventTypes type)
{
	Data();
	return m_SortedUpdates[size_t(type)];
}

const ScheduleEvent* GameScheduleConfig::GetCurrentEventOfType(eEventTypes type)
{
	const auto& events = EventsOf(type);
	// Searched from the end, so where events overlap the one that started last wins.
	const auto found = std::find_if(events.rbegin(), events.rend(), [](const ScheduleEvent& event) { return event.IsRunning(); });
	return found == events.rend() ? nullptr : &*found;
}

const ScheduleEvent* GameScheduleConfig::GetPreviousEventOfType(eEventTypes type)
{
	const auto& events = EventsOf(type);
	const auto found = std::find_if(events.rbegin(), events.rend(), [](const ScheduleEvent& event) { return event.HasStarted(); });
	if (found == events.rend()) return NoneEarlier(events);
	// With A over and B running this gives A, and once B is over, B. If the first event is the one
	// running, it is returned itself.
	const bool hasOneBefore = found->IsRunning() && std::next(found) != events.rend();
	return hasOneBefore ? &*std::next(found) : &*found;
}

const ScheduleEvent* GameScheduleConfig::GetTwoEventAgoOfType(eEventTypes type)
{
	const auto& events = EventsOf(type);
	for (size_t i = events.size(); i-- > 0;)
	{
		if (!events[i].HasStarted()) continue;
		// With A, B and C, a running C gives A and a finished C gives B. A running B has only A
		// before it, so that is the answer too.
		if (events[i].IsRunning() && i >= 2) return &events[i - 2];
		if (i >= 1) return &events[i - 1];
	}
	return NoneEarlier(events);
}

const ScheduleEvent* GameScheduleConfig::GetNextEventOfType(eEventTypes type)
{
	const auto& events = EventsOf(type);
	const auto found = std::ranges::find_if(events, [](const ScheduleEvent& event) { return event.StartDate > Time::Utc(); });
	if (found != events.end()) return &*found;
	if (!events.empty()) Log::Warning(fmt::format("No event found. End of {} events in GameScheduleConfig", EnumName(events[0].Type)));
	return nullptr;
}

std::chrono::minutes GameScheduleConfig::LastChanceDuration(const ScheduleEvent& vote)
{
	// The vote's own value comes before the general one. Both are in days and may be fractions:
	// 0.5 gives 720 minutes.
	const double days = ReadNumber(vote.Detail(LAST_CHANCE_DURATION)).value_or(Data().LastChanceDuration);
	return std::chrono::minutes(std::lround(days * 24 * 60));
}

}
