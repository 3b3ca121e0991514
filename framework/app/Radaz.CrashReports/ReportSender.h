#pragma once
#include <engine/core/Object.h>
#include <engine/web/WebRequest.h>

namespace Radaz::CrashReports
{

// How often something may happen in each minute.
class MinuteLimit
{
public:
	bool Allows(int most); // once more

private:
	int m_Minute = 0, m_Count = 0;
};

// Sends reports to a server, one after the other. Those that can't be sent wait beside the saved games, for the next report
// or the next start; without an address nothing is kept and nothing leaves the device.
class ReportSender : public Object
{
public:
	static constexpr size_t MostWaiting = 50; // the latest; as many as usually come in a minute, for they may come at once

	void SetServer(const std::string& address, int reportsPerMinute);
	bool HasServer() const { return !m_Address.empty(); }
	void Send(const std::string& report);
	void SendWaiting();

private:
	static std::vector<std::filesystem::path> Waiting(); // the oldest first
	void OnAnswered(WebRequest& request);

	std::string m_Address; // has the account's key in it, and so is never logged
	int m_ReportsPerMinute = 0;
	MinuteLimit m_Limit;
	std::filesystem::path m_Sending;
};

}
