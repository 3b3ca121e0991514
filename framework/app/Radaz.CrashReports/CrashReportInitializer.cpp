#include "CrashReportInitializer.h"
#include <Radaz.Configurations/DataServerClient.h>
#include <Radaz.Core/CoreServices.h>
#include <Radaz.Extensions/DictionaryExtensions.h>
#include <Radaz.Flow/FlowManager.h>
#include <Radaz.Localization/Services/ILocalizationService.h>
#include <engine/core/Errors.h>
#include <engine/core/Time.h>
#include <engine/device/Device.h>
#include <engine/files/FileAccess.h>
#include <fstream>
#include <sys/utsname.h>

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

int LevelOf(LogType type) // as the settings count them
{
	return type == LogType::Warning ? 2 : type == LogType::Log ? 4 : type == LogType::Exception ? 8 : 16;
}

std::string KernelVersion() // 6.1
{
	utsname names{};
	uname(&names);
	const std::string release = names.release;
	return release.substr(0, release.find_first_not_of("0123456789", release.find('.') + 1));
}

class LocalClient : public Wrapper::ICrashReportClient
{
public:
	enum Kind { Manual = 1, LogLine = 2 };

	void Follow(const CrashReportSettingsConfiguration& settings)
	{
		m_ReportsPerMinute = settings.ReportsPerMinute;
		m_RecordsBreadcrumbs = settings.EnableBreadcrumbs;
		m_Kinds = settings.BreadcrumbLogType;
		m_Levels = settings.BreadcrumbLogLevel;
		if (!m_RecordsBreadcrumbs) m_Breadcrumbs.clear();
	}

	void SetAttributes(const Attributes& attributes) override { for (const auto& [name, value] : attributes) m_Attributes[name] = value; }
	bool RecordsBreadcrumbs() const override { return m_RecordsBreadcrumbs; }

	void RecordBreadcrumb(const std::string& message, LogType logType, const std::optional<Attributes>& attributes) override { Record(Manual, message, logType, attributes); }

	void OnLogged(LogType type, std::string_view text)
	{
		if (IsError(type)) Report(text);
		if (m_RecordsBreadcrumbs) Record(LogLine, std::string(text), type, {});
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
		for (const BreadcrumbData& breadcrumb : m_Breadcrumbs)
		{
			JsonTable parameters;
			for (const auto& [name, value] : breadcrumb.Attributes().value_or(Attributes())) parameters[name] = value;
			breadcrumbs.emplace_back(JsonTable{{"message", breadcrumb.Message()}, {"type", EnumName(breadcrumb.LogType())}, {"attributes", parameters}});
		}
		std::ofstream(AppFolders::Get().persistent / CrashReportInitializer::FileName, std::ios::app) // a disk that is full loses the report, no more
			<< JsonValue(JsonTable{{"error", text}, {"attributes", attributes}, {"breadcrumbs", breadcrumbs}}).Write() << '\n';
	}

private:
	void Record(Kind kind, const std::string& message, LogType type, const std::optional<Attributes>& attributes)
	{
		if (!(m_Kinds & kind) || !(m_Levels & LevelOf(type))) return;
		m_Breadcrumbs.emplace_back(message, type, attributes);
		if (m_Breadcrumbs.size() > CrashReportWrapper::MostBreadcrumbs) m_Breadcrumbs.pop_front();
	}

	int m_ReportsPerMinute = 0, m_Minute = 0, m_ReportsInMinute = 0;
	bool m_RecordsBreadcrumbs = false;
	int m_Kinds = 0, m_Levels = 0;
	Attributes m_Attributes;
	std::deque<BreadcrumbData> m_Breadcrumbs;
};

PerRun<std::shared_ptr<LocalClient>> s_Client; // started again, it follows other settings and keeps what it knows

}

Attributes FrameworkAttributes()
{
	using Configurations::DataServerClient;
	Attributes attributes{{"radaz.hardware.kernel_version", KernelVersion()}, {"radaz.configurations.data_country", DataServerClient::ClientCountryCode()},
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
	BreadcrumbLogType = IDictionaryExtensions::GetValue(document.Values(), "BreadcrumbLogType", 125);
	BreadcrumbLogLevel = IDictionaryExtensions::GetValue(document.Values(), "BreadcrumbLogLevel", 31);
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
	const bool isFirstStart = !*s_Client;
	if (isFirstStart) *s_Client = std::make_shared<LocalClient>();
	const auto client = *s_Client;
	client->Follow(*m_Configuration);
	if (const auto& waiting = CrashReportWrapper::QueuedAttributes()) client->SetAttributes(*waiting);
	if (client->RecordsBreadcrumbs())
	{
		for (const BreadcrumbData& each : CrashReportWrapper::QueuedBreadcrumbs()) client->RecordBreadcrumb(each.Message(), each.LogType(), each.Attributes());
		CrashReportWrapper::QueuedBreadcrumbs().clear();
	}
	if (!isFirstStart) return;
	CrashReportWrapper::SetClient(client);
	Log::AddListener([weak = std::weak_ptr(client)](LogType type, std::string_view, std::string_view text)
	{
		if (const auto listening = weak.lock()) listening->OnLogged(type, text);
	});

	const std::filesystem::path lastCrash = AppFolders::Get().persistent / LastCrashName;
	if (std::filesystem::exists(lastCrash)) client->Report(ReadFile(lastCrash));
	std::error_code none;
	std::filesystem::remove(lastCrash, none);
	KeepCrashIn(lastCrash);
}

}
