/*
 * Starts crash reporting from its settings and writes the reports. Once enabled, the initializer
 * makes one LocalClient for the run, hands it the settings and what has waited in
 * CrashReportWrapper, and then sends it the log lines. An error that passes the limit becomes a
 * line of JSON on the device and, with a server set, a second text without folder names and
 * breadcrumb attributes for the sender. The client has no locks, so log lines from other threads
 * go to the main thread first.
 */
#include "CrashReportInitializer.h"
#include "AppWatch.h"
#include "ReportSender.h"
#include <Radaz.Extensions/DictionaryExtensions.h>
#include <engine/core/App.h>
#include <engine/core/Errors.h>
#include <engine/core/TypeName.h>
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
using Wrapper::BreadcrumbKind;
using Wrapper::IRadazDynamicAttributeProvider;
using Wrapper::CrashReportWrapper;

namespace
{

// One bit for each level; what is not named here counts as 16. The default mask of 31 is 1 + 2 + 4
// + 8 + 16 and so lets all of them through.
int LevelOf(LogType type) // as the settings count them
{
	return type == LogType::Warning ? 2 : type == LogType::Log ? 4 : type == LogType::Exception ? 8 : 16;
}

std::string WithoutFolders(std::string text)
{
	const char* home = std::getenv("HOME");
	// The app's own folders come before HOME: were that cut to ~ first, a persistent folder below
	// it would no longer be found, and the rest of its path would stay. Folders of fewer than two
	// characters are skipped, since an empty one would be found at the same place without end, and
	// a lone slash would change every path.
	for (const std::string& folder : {AppFolders::Get().persistent.string(), AppFolders::Get().cache.string(), std::string(home ? home : "")})
		for (size_t at = folder.size() > 1 ? text.find(folder) : text.npos; at != text.npos; at = text.find(folder, at)) text.replace(at, folder.size(), "~");
	return text;
}

class LocalClient : public Wrapper::ICrashReportClient
{
public:
	LocalClient()
	{
		for (const Class* each : Class::AllWith<IRadazDynamicAttributeProvider>()) if (each->make) m_Providers.push_back(each->make());
	}

	void Follow(const CrashReportSettingsConfiguration& settings)
	{
		m_ReportsPerMinute = settings.ReportsPerMinute;
		m_ReportsFullMemory = settings.SendOutOfMemoryExceptions;
		m_RecordsBreadcrumbs = settings.EnableBreadcrumbs;
		m_Kinds = settings.BreadcrumbLogType;
		m_Levels = settings.BreadcrumbLogLevel;
		// Turning breadcrumbs off also drops those already kept, so that later reports go without
		// them.
		if (!m_RecordsBreadcrumbs) m_Breadcrumbs.clear();
		m_Sender.SetServer(settings.ServerAddress, settings.ReportsPerMinute);
	}

	void SetAttributes(const Attributes& attributes) override { for (const auto& [name, value] : attributes) m_Attributes[name] = value; }
	bool RecordsBreadcrumbs() const override { return m_RecordsBreadcrumbs; }

	void RecordBreadcrumb(const std::string& message, LogType type, const std::optional<Attributes>& attributes, BreadcrumbKind kind) override
	{
		if (!(m_Kinds & int(kind)) || !(m_Levels & LevelOf(type))) return;
		// Only the last breadcrumb is compared: touch, touch, network, touch leaves three.
		if (kind == BreadcrumbKind::User && !m_Breadcrumbs.empty() && m_Breadcrumbs.back().Kind() == kind) return; // one for many touches
		m_Breadcrumbs.emplace_back(message, type, attributes, kind);
		if (m_Breadcrumbs.size() > CrashReportWrapper::MostBreadcrumbs) m_Breadcrumbs.pop_front();
	}

	void OnLogged(LogType type, const std::string& text)
	{
		// A failed allocation is known only by its text, which has to begin with the type's name.
		const bool isFullMemory = type == LogType::Exception && text.starts_with(SimpleName<std::bad_alloc>());
		if (IsError(type) && (m_ReportsFullMemory || !isFullMemory)) Report(text);
		// Comes after the report, so that an error is not among its own breadcrumbs, but can be
		// among those of the next.
		if (m_RecordsBreadcrumbs) RecordBreadcrumb(text, type, {}, BreadcrumbKind::Log);
	}

	bool IsOnItsThread() const { return std::this_thread::get_id() == m_Thread; }

	void Report(const std::string& text)
	{
		// What is over the limit is dropped altogether, from the file as well as from the server.
		if (!m_Limit.Allows(m_ReportsPerMinute)) return;
		std::ofstream(AppFolders::Get().persistent / CrashReportInitializer::FileName, std::ios::app) // a disk that is full loses the report, no more
			<< Written(text, false) << '\n';
		if (m_Sender.HasServer()) m_Sender.Send(Written(text, true));
	}

private:
	// What leaves the device says nothing about who plays: neither the names of folders, which are often the player's, nor what
	// was handed from screen to screen.
	std::string Written(const std::string& text, bool leavesDevice) const
	{
		const auto clean = [&](const std::string& words) { return leavesDevice ? WithoutFolders(words) : words; };
		JsonTable attributes;
		for (const auto& [name, value] : m_Attributes) attributes[name] = clean(value);
		// Filled in after the attributes that were handed over, so a provider's value wins where
		// both use the same name. The cast to a reference would throw for another type, but the
		// constructor takes only classes with this interface.
		for (const auto& provider : m_Providers)
			for (const auto& [name, value] : dynamic_cast<const IRadazDynamicAttributeProvider&>(*provider).GetAttributes()) attributes[name] = clean(value);
		std::vector<JsonValue> breadcrumbs;
		for (const BreadcrumbData& breadcrumb : m_Breadcrumbs)
		{
			JsonTable parameters;
			if (!leavesDevice) for (const auto& [name, value] : breadcrumb.Attributes().value_or(Attributes())) parameters[name] = value;
			breadcrumbs.emplace_back(JsonTable{{"message", clean(breadcrumb.Message())}, {"type", EnumName(breadcrumb.LogType())}, {"attributes", parameters}});
		}
		return JsonValue(JsonTable{{"error", clean(text)}, {"version", Device::Version}, {"attributes", attributes}, {"breadcrumbs", breadcrumbs}}).Write();
	}

	// The thread that made the client; log lines from this one are handled without a detour.
	const std::thread::id m_Thread = std::this_thread::get_id();
	std::vector<std::unique_ptr<Object>> m_Providers;
	ReportSender m_Sender;
	MinuteLimit m_Limit;
	int m_ReportsPerMinute = 0;
	bool m_ReportsFullMemory = true, m_RecordsBreadcrumbs = false;
	int m_Kinds = 0, m_Levels = 0;
	Attributes m_Attributes;
	std::deque<BreadcrumbData> m_Breadcrumbs;
};

PerRun<std::shared_ptr<LocalClient>> s_Client; // started again, it follows other settings and keeps what it knows

}

void CrashReportSettingsConfiguration::LoadFromJsonFile(const JsonFile& document)
{
	// Reports stay off unless the settings turn them on; the other defaults matter only then.
	Enabled = IDictionaryExtensions::GetValue(document.Values(), "Enabled", false);
	ServerAddress = IDictionaryExtensions::GetValue(document.Values(), "ServerAddress", "");
	SendAnrExceptions = IDictionaryExtensions::GetValue(document.Values(), "SendAnrExceptions", true);
	ReportsPerMinute = IDictionaryExtensions::GetValue(document.Values(), "ReportsPerMinute", 50);
	SendOutOfMemoryExceptions = IDictionaryExtensions::GetValue(document.Values(), "SendOutOfMemoryExceptions", true);
	EnableBreadcrumbs = IDictionaryExtensions::GetValue(document.Values(), "EnableBreadcrumbs", true);
	// The default 125 is 1 + 4 + 8 + 16 + 32 + 64, every kind but Log (2), so log lines leave no
	// breadcrumbs unless the settings add 2.
	BreadcrumbLogType = IDictionaryExtensions::GetValue(document.Values(), "BreadcrumbLogType", 125);
	BreadcrumbLogLevel = IDictionaryExtensions::GetValue(document.Values(), "BreadcrumbLogLevel", 31);
}

void CrashReportInitializer::InitializeModule()
{
	m_Configuration = Configurations::DynamicConfiguration::Create<CrashReportSettingsConfiguration>();
	// Added before Load, so that an answer that comes during the call is heard too.
	m_Configuration->ServerResponseReceived.Add(this, &CrashReportInitializer::ServerResponseReceived);
	m_Configuration->Load();
	// Starts with what is loaded by now; the server's answer can still start the client later, or
	// give a running one new settings.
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
	// Has to come before SetClient, because with a client set the next SetAttributes empties this
	// queue. A second start may hand over the same ones again without harm, since any newer
	// attribute would have emptied it.
	if (const auto& waiting = CrashReportWrapper::QueuedAttributes()) client->SetAttributes(*waiting);
	if (client->RecordsBreadcrumbs())
	{
		// Takes the usual way in, so the filters and the limit hold for what has waited too. The
		// queue is cleared afterwards, or a second start would record it twice.
		for (const BreadcrumbData& each : CrashReportWrapper::QueuedBreadcrumbs()) client->RecordBreadcrumb(each.Message(), each.LogType(), each.Attributes(), each.Kind());
		CrashReportWrapper::QueuedBreadcrumbs().clear();
	}
	AppWatch::Instance().SetNoticesHangs(m_Configuration->SendAnrExceptions);
	// The rest happens once in a run: a second listener would report each error twice.
	if (!isFirstStart) return;
	CrashReportWrapper::SetClient(client);
	// Holds the client weakly, so that the log does not keep it alive.
	Log::AddListener([weak = std::weak_ptr(client)](LogType type, std::string_view, std::string_view line)
	{
		// Takes a copy of the line, whose view may be gone by the time this runs on the main
		// thread, and looks again whether the client still exists.
		const auto tell = [weak, type, text = std::string(line)] { if (const auto listening = weak.lock()) listening->OnLogged(type, text); };
		const auto listening = weak.lock();
		// On the client's own thread the line is handled at once, so an error is on the disk
		// before the call that logged it goes on.
		if (listening && listening->IsOnItsThread()) tell();
		else if (listening) App::RunOnMainThread(tell);
	});

	const std::filesystem::path lastCrash = AppFolders::Get().persistent / LastCrashName;
	// Left by an earlier run, for instance by AppWatch when no frame came after a hang. It is read
	// and removed before KeepCrashIn gets the same path, and so is not reported at each start.
	if (std::filesystem::exists(lastCrash)) client->Report(ReadFile(lastCrash));
	std::error_code none;
	std::filesystem::remove(lastCrash, none);
	KeepCrashIn(lastCrash);
}

}
