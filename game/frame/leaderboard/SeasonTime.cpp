/*
 * Keeps a season's name and its remaining time up to date while the board is enabled. OnEnable
 * notes the season's end and shows the name; OnFrame then compares the end each frame, and renews
 * name and board when it has changed. Before the player's first season a fixed text takes the
 * place of the time.
 */
#include "SeasonTime.h"
#include "GameOverLeaderboard.h"
#include <Radaz.Ntp/ValidatedTime.h>
#include <game/meta/schedule/GameScheduleService.h>
#include <game/meta/schedule/QZKSession.h>

namespace RadazTrovapark::GameOver
{

REGISTER(SeasonTime)

using GameSchedule::GameScheduleService;
using Radaz::Ntp::ValidatedTime;
using Radaz::UI::Components::Text::LocalizedTextUtility;
using Sessions::eSessionSteps;
using Sessions::QZKSession;

namespace
{

constexpr const char* LEADERBOARD_TITLE_KEY = "LBD_TOP_TITLE";
constexpr const char* LEADERBOARD_LAST_HOUR_KEY = "LBD_LAST_HOUR";
constexpr const char* LEADERBOARD_SEASON_START_SOON = "LBD_SEASON_START_01";
constexpr const char* UsualSeason = "LBD_SEASON_MONTH_13";

// The first season begins with its podium; until then all boards wait for it.
bool KnowsSeasons() { return !QZKSession::IsCurrentStepBefore(eSessionSteps::SESSION_4_STEP_2); }

std::string Text(const char* key) { return LocalizedTextUtility::GetLocalizedText(key, ""); }

std::string TimeText(std::chrono::minutes left)
{
	const auto part = [](int64_t number, const char* unit) { return fmt::format("{:02}{}", number, Text(unit)); };
	// Just the two largest units are shown: 1530 minutes give 01 day and 01 hour, the 30 minutes
	// are dropped; 125 minutes give 02 hours and 05 minutes.
	const int64_t minutes = left.count(), hours = minutes / 60;
	if (hours >= 24) return part(hours / 24, "MM_TIMER_DAY") + ", " + part(hours % 24, "MM_TIMER_HOUR");
	return part(hours, "MM_TIMER_HOUR") + ", " + part(minutes % 60, "MM_TIMER_MINUTE");
}

}

void SeasonTime::OnEnable()
{
	// No time left is ever negative, so the first text is written even if 0 minutes are left.
	m_Shown = std::chrono::minutes(-1);
	m_End = GameScheduleService::GetCurrentSeasonEndDate();
	ShowName();
}

void SeasonTime::ShowName()
{
	if (m_NewSeasonText) m_NewSeasonText->SetKey(KnowsSeasons() && m_End ? GameScheduleService::GetCurrentSeasonLocalizationKey(UsualSeason) : LEADERBOARD_TITLE_KEY);
}

void SeasonTime::OnFrame()
{
	const bool isNew = !KnowsSeasons();
	const auto end = GameScheduleService::GetCurrentSeasonEndDate();
	// The exchange stands first so that the new end is stored even where there is no name to
	// change.
	if (std::exchange(m_End, end) != end && m_NewSeasonText) // midnight, before an open board
	{
		ShowName();
		Need<GameOverLeaderboard>().Renew();
	}
	m_SeasonTextAnchor->SetActive(isNew || end);
	if (!isNew && !end) return;
	// New players may have no end date, so it isn't read for them. An end already passed counts as
	// 0.
	const auto left = isNew ? std::chrono::minutes(0) : std::max(std::chrono::duration_cast<std::chrono::minutes>(*end - ValidatedTime::Now()), std::chrono::minutes(0));
	// Whole minutes are compared, so the text is laid out again once a minute and not each frame.
	// 60 minutes still show as time, 59 begin the last hour.
	if (std::exchange(m_Shown, left) == left) return;
	const bool isLastHour = !isNew && left < std::chrono::hours(1);
	m_TimeRemainingText->SetTextColor(isLastHour ? m_LastHourColor : Color::White);
	m_TimeRemainingText->UpdateText(isNew ? Text(LEADERBOARD_SEASON_START_SOON) : isLastHour ? Text(LEADERBOARD_LAST_HOUR_KEY) : TimeText(left));
}

}
