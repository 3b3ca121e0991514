/*
 * Keeps reports as numbered files and posts them oldest first, one at a time. Send writes a file
 * and calls SendWaiting, and OnAnswered removes the file and calls it again, so the folder empties
 * itself until a post fails or the minute's limit is reached. While m_Sending holds a path, no
 * second post begins.
 */
#include "ReportSender.h"
#include <algorithm>
#include <engine/core/Log.h>
#include <engine/core/Time.h>
#include <engine/files/FileAccess.h>
#include <fmt/format.h>
#include <fstream>
#include <sstream>

namespace Radaz::CrashReports
{

namespace { std::filesystem::path WaitingFolder() { return AppFolders::Get().persistent / "reports"; } }

bool MinuteLimit::Allows(int most)
{
	const int minute = int(Time::RealSinceStart() / 60);
	// A new minute starts the count again. With a limit of 2, the third call within one minute
	// gives 3 <= 2 and is refused.
	if (minute != std::exchange(m_Minute, minute)) m_Count = 0;
	return ++m_Count <= most;
}

void ReportSender::SetServer(const std::string& address, int reportsPerMinute)
{
	const bool isSafe = address.starts_with("https://");
	if (!isSafe && !address.empty()) Log::Warning("reports are only sent to an address that begins with https://", "CrashReports");
	m_Address = isSafe ? address : "";
	m_ReportsPerMinute = reportsPerMinute;
	SendWaiting();
}

std::vector<std::filesystem::path> ReportSender::Waiting()
{
	std::vector<std::filesystem::path> files;
	std::error_code none;
	for (const auto& each : std::filesystem::directory_iterator(WaitingFolder(), none)) files.push_back(each.path());
	// The folder is listed in no particular order. The padded numbers sort by age: 00000009.json
	// comes before 00000010.json.
	std::sort(files.begin(), files.end());
	return files;
}

// A disk that is full loses the report, and nobody reports that.
void ReportSender::Send(const std::string& report)
{
	if (!HasServer()) return;
	const auto waiting = Waiting();
	const int number = waiting.empty() ? 0 : std::atoi(waiting.back().stem().c_str()) + 1;
	std::error_code none;
	if (waiting.size() >= MostWaiting) std::filesystem::remove(waiting.front(), none);
	std::filesystem::create_directories(WaitingFolder(), none);
	std::ofstream(WaitingFolder() / fmt::format("{:08}.json", number)) << report;
	SendWaiting();
}

void ReportSender::SendWaiting()
{
	if (!HasServer() || !m_Sending.empty()) return;
	const auto waiting = Waiting();
	// The limit is asked last, as asking already counts as a post.
	if (waiting.empty() || !m_Limit.Allows(m_ReportsPerMinute)) return;
	m_Sending = waiting.front();
	std::ostringstream report;
	report << std::ifstream(m_Sending).rdbuf();
	WebRequest::Post(m_Address, report.str())->Send({this, &ReportSender::OnAnswered});
}

void ReportSender::OnAnswered(WebRequest& request)
{
	const auto sent = std::exchange(m_Sending, {});
	const bool isNeverTaken = request.ResponseCode() == 400 || request.ResponseCode() == 413; // it would keep all others waiting
	if (request.Result() != WebResult::Success && !isNeverTaken) return;
	std::error_code none;
	std::filesystem::remove(sent, none); // unless newer ones have taken its place meanwhile
	// A file that could not be removed would be posted again at once, so the chain ends here.
	if (!none) SendWaiting();
}

}
