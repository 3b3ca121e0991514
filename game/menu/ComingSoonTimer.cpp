/*
 * Chooses the moment to count down to, and writes the numbers only when the full second changes.
 */
#include "ComingSoonTimer.h"
#include <Radaz.Ntp/ValidatedTime.h>
#include <fmt/format.h>
#include <game/meta/schedule/GameScheduleService.h>
#include <game/meta/schedule/QZKSession.h>

namespace RadazTrovapark::MainMenu
{

REGISTER(ComingSoonTimer)

using Radaz::Ntp::ValidatedTime;

// In the first days games come overnight.
void ComingSoonTimer::InitializeTimer()
{
	// Before going live, or when the calendar has no date, the next session counts instead.
	const auto next = Sessions::QZKSession::HasGoneLive() ? GameSchedule::GameScheduleService::GetNextGameUpdateStartDate() : std::nullopt;
	m_NextGame = next ? *next : ValidatedTime::Now() + Sessions::QZKSession::TimeUntilNextSession();
}

void ComingSoonTimer::OnFrame()
{
	// Rounded up, so 0 appears only when the moment has come: 0.4 seconds left show as 1.
	const auto left = std::max(std::chrono::ceil<std::chrono::seconds>(m_NextGame - ValidatedTime::Now()), std::chrono::seconds(0));
	if (std::exchange(m_ComingSoonTime, left) == left) return;
	// 93784 seconds become 01, 02, 03 and 04.
	const int64_t seconds = left.count(), parts[] = {seconds / 86400, seconds / 3600 % 24, seconds / 60 % 60, seconds % 60};
	for (size_t i = 0; i < m_Numbers.size() && i < std::size(parts); ++i) m_Numbers[i]->text = fmt::format("{:02}", parts[i]);
}

}
