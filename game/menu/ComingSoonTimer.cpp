#include "ComingSoonTimer.h"
#include <Radaz.Ntp/ValidatedTime.h>
#include <fmt/format.h>
#include <game/meta/schedule/GameScheduleService.h>
#include <game/meta/schedule/QZKSession.h>

namespace RadazTrovapark::MainMenu
{

REGISTER(ComingSoonTimer)

using Radaz::Ntp::ValidatedTime;

namespace
{

// In the first days games come overnight.
std::chrono::seconds TimeLeft()
{
	const auto next = GameSchedule::GameScheduleService::GetNextGameUpdateStartDate();
	const auto left = Sessions::QZKSession::HasGoneLive() && next ? *next - ValidatedTime::UtcTime() : Sessions::QZKSession::TimeUntilNextSession();
	return std::max(std::chrono::ceil<std::chrono::seconds>(left), std::chrono::seconds(0));
}

}

void ComingSoonTimer::OnFrame()
{
	const auto left = TimeLeft();
	if (std::exchange(m_ComingSoonTime, left) == left) return;
	const int64_t seconds = left.count(), parts[] = {seconds / 86400, seconds / 3600 % 24, seconds / 60 % 60, seconds % 60};
	for (size_t i = 0; i < m_Numbers.size() && i < std::size(parts); ++i) m_Numbers[i]->text = fmt::format("{:02}", parts[i]);
}

}
