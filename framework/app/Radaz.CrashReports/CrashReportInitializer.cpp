#include "CrashReportInitializer.h"
#include <Radaz.Configurations/DataServerClient.h>
#include <Radaz.Core/CoreServices.h>
#include <Radaz.Extensions/DictionaryExtensions.h>
#include <Radaz.Flow/FlowManager.h>
#include <Radaz.Localization/Services/ILocalizationService.h>
#include <engine/core/Time.h>
#include <engine/device/Device.h>
#include <engine/files/FileAccess.h>
#include <fstream>

namespace Radaz::CrashReports
{

REGISTER(CrashReportSettingsConfiguration)
REGISTER(CrashReportInitializer)

using Extensions::IDictionaryExtensions;
using Wrapper::Attributes;
using Wrapper::BreadcrumbData;
using Wrapper::CrashReportWrapper;

namespace
{

constexpr size_t MostBreadcrumbs = 50;

class LocalClient : public Wrapper::ICrashReportClient
{
public:
	LocalClient(int reportsPerMinute, bool recordsBreadcrumbs) : m_ReportsPerMinute(reportsPerMinute), m_RecordsBreadcrumbs(recordsBreadcrumbs) {}

	void SetAttributes(const Attributes& attributes) override { for (const auto& [name, value] : attributes) m_Attributes[name] = value; }
	bool RecordsBreadcrumbs() const override { return m_RecordsBreadcrumbs; }

	void RecordBreadcrumb(const std::string& message, LogType logType, const std::optional<Attributes>& attributes) override
	{
		m_Breadcrumbs.emplace_back(message, logType, attributes);
		if (m_Breadcrumbs.size() > MostBreadcrumbs) m_Breadcrumbs.pop_front();
	}

	void Report(std::string_view text)
	{
		const int minute = int(Time::RealSinceStart() / 60);
		if (minute != std::exchange(m_Minute, minute)) m_ReportsInMinute = 0;
		if (++m_ReportsInMinute > m_ReportsPerMinute) return;

		JsonTable attributes;
		for (const auto& [name, value] : m_Attributes) attributes[name] = value;
		for (const auto& [name, value] : FrameworkAttributes()) attributes[name] = value;
		std::vector<JsonValue> breadcrumbs;
		for (const BreadcrumbData& breadcrumb : m_Breadcrumbs) breadcrumbs.emplace_back(breadcrumb.Message());
		std::ofstream(AppFolders::Get().persistent / CrashReportInitializer::FileName, std::ios::app) // a disk that is full loses the report, no more
			<< JsonValue(JsonTable{{"error", text}, {"attributes", attributes}, {"breadcrumbs", breadcrumbs}}).Write() << '\n';
	}

private:
	int m_ReportsPerMinute, m_Minute = 0, m_ReportsInMinute = 0;
	bool m_RecordsBreadcrumbs;
	Attributes m_Attributes;
	std::deque<BreadcrumbData> m_Breadcrumbs;
};

}

Attributes FrameworkAttributes()
{
	using Configurations::DataServerClient;
	Attributes attributes{{"radaz.hardware.kernel_version", Device::SystemText()}, {"radaz.configurations.data_country", DataServerClient::ClientCountryCode()},
		{"radaz.configurations.data_region", DataServerClient::ClientRegionCode()}};
	if (!Flow::FlowManager::IsInstanceNull())
	{
		const auto& flow = Flow::FlowManager::Instance();
		attributes["radaz.flow.active_scene"] = flow.CurrentView() ? flow.CurrentView()->Key : "Unavailable";
		attributes["radaz.flow.previous_active_scene"] = flow.LastActiveViewKey;
		attributes["radaz.flow.previous_action"] = flow.LastUsedActionKey;
	}
	const auto* localization = Core::CoreServices::Get<Localization::Services::ILocalizationService>();
	if (localization && localization->Locale()) attributes["radaz.localization.app_language"] = localization->Locale()->Language().Name;
	return attributes;
}

void CrashReportSettingsConfiguration::LoadFromJsonFile(const JsonFile& document)
{
	Enabled = IDictionaryExtensions::GetValue(document.Values(), "Enabled", false);
	ReportsPerMinute = IDictionaryExtensions::GetValue(document.Values(), "ReportsPerMinute", 50);
	EnableBreadcrumbs = IDictionaryExtensions::GetValue(document.Values(), "EnableBreadcrumbs", true);
}

void CrashReportInitializer::InitializeModule()
{
	m_Configuration = Configurations::DynamicConfiguration::Create<CrashReportSettingsConfiguration>();
	m_Configuration->ServerResponseReceived.Add(this, &CrashReportInitializer::ServerResponseReceived);
	m_Configuration->Load();
	if (m_Configuration->Enabled) InitializeCrashReports();
	OnSuccess();
}

void CrashReportInitializer::ServerResponseReceived(Configurations::DynamicConfiguration&)
{
	m_Configuration->ServerResponseReceived.RemoveAllOf(this); // only the first answer counts
	if (m_Configuration->Enabled) InitializeCrashReports();
}

void CrashReportInitializer::InitializeCrashReports()
{
	const auto client = std::make_shared<LocalClient>(m_Configuration->ReportsPerMinute, m_Configuration->EnableBreadcrumbs);
	if (const auto& waiting = CrashReportWrapper::QueuedAttributes()) client->SetAttributes(*waiting);
	if (client->RecordsBreadcrumbs())
	{
		for (const BreadcrumbData& each : CrashReportWrapper::QueuedBreadcrumbs()) client->RecordBreadcrumb(each.Message(), each.LogType(), each.Attributes());
		CrashReportWrapper::QueuedBreadcrumbs().clear();
	}
	CrashReportWrapper::SetClient(client);
	Log::AddListener([weak = std::weak_ptr(client)](LogType type, std::string_view, std::string_view text)
	{
		if (const auto listening = weak.lock(); listening && IsError(type)) listening->Report(text);
	});
}

}
