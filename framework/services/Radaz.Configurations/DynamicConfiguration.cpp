/*
 * Leads documents from the device and the server through Reload into the fields of a derived
 * class. Load and OnDataServerClientInitialized fetch the copy at hand, and OnDataServerResponse
 * brings the server's answer. Reload hands a document to Take, which lets Preprocess change it,
 * compares it with the one in force and has LoadFromJsonFile read it. Reload raises Updated only
 * when the values differ, and goes back to the earlier document when reading throws.
 */
#include "DynamicConfiguration.h"
#include "Analytics/IUserProperties.h"
#include "DataServerClient.h"
#include "Extensions/JsonFileExtensions.h"
#include "RecordNumbers.h"
#include <Radaz.Authentication/Services/IAuthenticationService.h>
#include <Radaz.Core/CoreServices.h>
#include <Radaz.CrashReports.Wrapper/CrashReportWrapper.h>
#include <Radaz.Debugging/Devorla.h>
#include <engine/files/Unicode.h>

namespace Radaz::Configurations
{

using Authentication::Services::IAuthenticationService;
using CrashReports::Wrapper::BreadcrumbKind;
using CrashReports::Wrapper::CrashReportWrapper;
using Debugging::Devorla;
using Extensions::JsonFileExtensions;

namespace
{

constexpr const char* ConfigurationTag = "DynamicConfiguration";

PerRun<std::shared_ptr<Analytics::IUserProperties>> s_UserProperties;
PerRun<std::set<std::string>> s_Reported;

}

DynamicConfiguration::DynamicConfiguration() = default;
DynamicConfiguration::~DynamicConfiguration() = default;

// Raises the event that OnEnable subscribes to, so each enabled configuration fetches its document
// again.
void DynamicConfiguration::LoadAllAgain() { DataServerClient::OnDataServerInitialized()(); }
void DynamicConfiguration::SetUserProperties(std::shared_ptr<Analytics::IUserProperties> userProperties) { *s_UserProperties = std::move(userProperties); }

std::string_view DynamicConfiguration::NameOf(Location location)
{
	return location == Location::Local ? "local" : location == Location::DataServer ? "dataServer" : location == Location::AbTest ? "abTest" : "";
}

bool DynamicConfiguration::IsDeviceAuthenticated()
{
	const auto* service = Core::CoreServices::Get<IAuthenticationService>();
	return service && service->IsAuthenticated();
}

void DynamicConfiguration::InvokeUpdatedEvent(DynamicConfiguration& configuration) { Updated(configuration); }
void DynamicConfiguration::OnFieldsModified() { Updated(*this); }
// Reads the fields from the document in force once more. Without a document nothing happens, and
// Updated isn't raised.
void DynamicConfiguration::TakeBackChanges() { if (m_Configuration) LoadFromJsonFile(*m_Configuration); }
std::vector<RecordNumber> DynamicConfiguration::Numbers() { return {}; }
void DynamicConfiguration::ReportOnce(const std::string& problem) { if (s_Reported->insert(problem).second) Devorla::LogError(ConfigurationTag, problem); }

void DynamicConfiguration::Share(DynamicConfiguration& configuration, DynamicConfiguration*& place)
{
	// The place is filled before Load, so that a call of Loaded for the same type during the load
	// finds this object and doesn't make a second one.
	place = &configuration;
	configuration.m_SharedPlace = &place;
	configuration.Load();
}

void DynamicConfiguration::OnEnable()
{
	// Kept in a member because OnDisable needs the same callback to remove it.
	m_OnDataServerClientInitialized = [this] { OnDataServerClientInitialized(); };
	DataServerClient::OnDataServerInitialized().Add(m_OnDataServerClientInitialized);
	m_Metadata.VersionChanged.Add([this](const Types::Version& previous, const Types::Version& current) { OnVersionChanged(previous, current); });
}

void DynamicConfiguration::OnDisable()
{
	DataServerClient::OnDataServerInitialized().Remove(m_OnDataServerClientInitialized);
	// Otherwise Loaded would go on handing out a pointer to an object that is gone. After this it
	// makes a new one.
	if (m_SharedPlace) *m_SharedPlace = nullptr;
}

void DynamicConfiguration::Load(const std::string& key)
{
	// Remembered for OnDataServerClientInitialized, which may run much later and must ask for this
	// key, not for Key(), when the two differ.
	m_LoadedKey = key;
	if (!IsCacheEnabled()) DataServerClient::DeleteFromCache(key);
	// Without a cache the local copy is of no use, so the request is made even when there is no
	// client yet.
	if (!DataServerClient::IsInstanceNull() || !IsCacheEnabled()) OnDataServerClientInitialized();
	else Reload(DataServerClient::ReadLocalDocument(key)); // the client asks the server as soon as it is there
}

void DynamicConfiguration::OnDataServerClientInitialized()
{
	m_IsGdprComplianceRequired = DataServerClient::IsGdprComplianceRequired(Key());
	const auto document = DataServerClient::GetJsonFileForKey(m_LoadedKey.empty() ? Key() : m_LoadedKey, {this, &DynamicConfiguration::OnDataServerResponse});
	// Without a cache the copy at hand is dropped, and the fields wait for OnDataServerResponse.
	if (IsCacheEnabled()) Reload(document);
}

void DynamicConfiguration::OnDataServerResponse(DataServerRequest& request)
{
	m_DidReceiveDataServerCallback = true;
	m_IsGdprComplianceRequired = request.IsGdprComplianceRequired;
	if (request.DidError() || request.Data.empty())
	{
		OnServerResponseError(request);
		return;
	}
	// Set before Reload, because Take reports the location on its way.
	m_Location = Location::DataServer;
	if (!Reload(request.ProcessedJsonFile())) // or the next start would read it again
	{
		DataServerClient::DeleteFromCache(request.Key);
		OnServerResponseError(request);
		return;
	}
	m_DidReceiveDataFromServer = true;
	if (!DataServerClient::IsOffline()) CrashReportWrapper::LogBreadcrumb(Key() + " from the server", LogType::Log, {}, BreadcrumbKind::Configuration);
	ServerResponseReceived(*this);
}

void DynamicConfiguration::OnServerResponseError(DataServerRequest&) { ErrorReceived(*this); }

void DynamicConfiguration::LoadFromJsonString(std::string_view json)
{
	if (json.empty()) return;
	const auto document = std::make_shared<JsonFile>();
	document->SetFileKey(Key());
	document->ParseFromString(json);
	Reload(document);
}

bool DynamicConfiguration::Reload(std::shared_ptr<JsonFile> document)
{
	// True means "not unreadable", so having nothing to do counts as success. A document already
	// in force stops here and isn't filtered again.
	if (!document || document->Values().IsEmpty() || document == m_Configuration) return true;
	const auto earlier = m_Configuration;
	try
	{
		// Equal values raise no Updated, but the result is still true: OnDataServerResponse then
		// counts the answer as a good one.
		if (!Take(document)) return true;
	}
	catch (const std::exception& error)
	{
		ReportOnce(fmt::format("The document \"{}\" can't be read, so the earlier values stay: {}", Key(), error.what()));
		// Take may have put the new document in force before LoadFromJsonFile threw, so both the
		// pointer and the fields go back.
		m_Configuration = earlier;
		if (earlier) LoadFromJsonFile(*earlier); // some fields may have been read
		return false;
	}
	Devorla::LogFormat(ConfigurationTag, "Updated configuration: \"{0}\".", Key());
	if (IsDeviceAuthenticated()) WriteDebugCopy();
	Updated(*this);
	return true;
}

bool DynamicConfiguration::Take(const std::shared_ptr<JsonFile>& document)
{
	// Comes before the comparison, so that values replaced by filters count. If Speed is 1 in both
	// documents but a filter now makes it 2, the new one differs and is taken.
	Preprocess(*document);
	ReportLocation();
	if (JsonFileExtensions::IsEqualByValue(document.get(), m_Configuration.get())) return false;
	m_Configuration = document;
	// Read before the fields, so that in the call below Metadata() already belongs to the new
	// document.
	m_Metadata.Load(document->Values());
	LoadFromJsonFile(*document);
	return true;
}

void DynamicConfiguration::ReportLocation()
{
	// exchange returns the location told last. It begins as None, so the first document sets
	// "CONFIG_ENERGY" to "local" for the key "Energy", and a later one from the server sets it to
	// "dataServer".
	if (std::exchange(m_PreviousLocation, m_Location) != m_Location && *s_UserProperties)
		(*s_UserProperties)->Set("CONFIG_" + ToUpper(Key()), std::string(NameOf(m_Location)));
}

void DynamicConfiguration::WriteDebugCopy() const
{
	Log::Guard(this, [&] { JsonFileExtensions::WriteFile(*m_Configuration, DataServerClient::GetDebugFilePath(Key())); });
}

}
