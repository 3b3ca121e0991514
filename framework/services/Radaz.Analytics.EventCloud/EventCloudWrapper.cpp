/*
 * Connects the telemetry system to an analytics client, steered by a configuration document that
 * may arrive more than once. Load creates the configuration and the service, registers the service
 * and listens for documents; the first enabled document starts the client, and later ones just
 * switch the service on or off. Configuration, service, client and the started flag share one
 * state per run. Events pass the allow and deny lists in the service, which hands the client the
 * current user properties before each event. Until the client has started, events are dropped,
 * while plain user properties are kept and handed over at the start.
 */
#include "EventCloudWrapper.h"
#include <Radaz.Analytics/RadazTelemetry.h>
#include <Radaz.Core/CoreServices.h>
#include <Radaz.Extensions/DictionaryExtensions.h>
#include <Radaz.Initialization/ModuleInitializer.h>
#include <Radaz.Platforms/IPlatformService.h>
#include <Radaz.UserData/RadazUserData.h>
#include <engine/core/PerRun.h>
#include <engine/core/Time.h>

namespace Radaz::Analytics::EventCloud
{

using Extensions::IDictionaryExtensions;
using Radaz::Configurations::DynamicConfiguration;
using Services::TelemetryServiceManager;

namespace
{

// The client begins as the local file, so Client() has something to return even when SetClient was
// not called. A replacement has to be set before the first enabled document, because StartClient
// runs once and sets up just the client it finds then.
struct State
{
	Ref<EventCloudConfiguration> configuration;
	std::shared_ptr<EventCloudTelemetryService> service;
	std::shared_ptr<IAnalyticsClient> client = std::make_shared<LocalFileClient>();
	bool isInitialized = false;
};

PerRun<State> s_State;

}

EventCloudConfiguration::EventCloudConfiguration()
{
	// These options are on before a document is read, so a document has to name one to turn it
	// off.
	for (const char* option : {"disableADID", "disableCarrier", "disableCity", "disableDMA", "disableIDFA", "disableIPAddress", "disableLatLng", "disableRegion"})
		TrackingOptions[option] = true;
}

void EventCloudConfiguration::LoadFromJsonFile(const JsonFile& document)
{
	const JsonTable& values = document.Values();
	// A missing list becomes an empty one, so without "TelemetryWhitelist" no event gets through.
	const auto list = [&](const char* key) { return IDictionaryExtensions::GetArray(values, key, std::vector<std::string>()); };
	Enabled = IDictionaryExtensions::GetValue(values, "Enabled", true);
	SearchAdAttributesEnabled = IDictionaryExtensions::GetValue(values, "EnableSearchAdsAttributes", true);
	TelemetryEnabled = IDictionaryExtensions::GetValue(values, "TelemetryEnabled", true);
	TrackSessionEvents = IDictionaryExtensions::GetValue(values, "TrackSession", false);
	DebugLogging = IDictionaryExtensions::GetValue(values, "DebugLogging", false);
	UseId = IDictionaryExtensions::GetValue(values, "UseID", true);
	ApiKey = IDictionaryExtensions::GetValue(values, "ApiKey", "");
	InternalDevApiKey = IDictionaryExtensions::GetValue(values, "InternalDevApiKey", "");
	ServerUrlOverride = IDictionaryExtensions::GetValue(values, "ServerUrlOverride", "");
	TelemetryWhitelist = list("TelemetryWhitelist");
	TelemetryBlacklist = list("TelemetryBlacklist");
	// Options are merged into the map, not replaced: {"disableCity": false} turns off that one and
	// leaves the other defaults on. A value that can't be converted to a bool counts as true, so
	// the option stays on.
	for (const auto& [option, value] : IDictionaryExtensions::GetValue(values, "TrackingOptions", JsonTable()))
		if (!option.empty()) TrackingOptions[option] = Types::ConvertTo<bool>(value).value_or(true);
}

// ---- the service ----

bool EventCloudTelemetryService::CanLogEvent(const std::string& eventName) const
{
	const auto& configuration = EventCloudWrapper::Configuration();
	// The deny-list wins: a name on both lists is refused.
	return IsEventListed(eventName, configuration.TelemetryWhitelist) && !IsEventListed(eventName, configuration.TelemetryBlacklist);
}

void EventCloudTelemetryService::LogEvent(const std::string& eventName, const TelemetryParameters& parameters)
{
	if (!EventCloudWrapper::Initialized()) return;
	// The properties go first, so that the client already knows the player's current state when
	// the event reaches it.
	UpdateUserProperties();
	EventCloudWrapper::Client().LogEvent(eventName, parameters);
}

void EventCloudTelemetryService::UpdateUserProperties() { if (EventCloudWrapper::Initialized()) EventCloudWrapper::Client().SetUserProperties(m_UserProperties); }

void EventCloudTelemetryService::AddUserProperty(const std::string& key, const TelemetryParameters& parameters)
{
	// Unlike SetUserProperty, which stores its value in the service, this keeps nothing: a call
	// before the client has started is lost. AppendUserProperty behaves the same way.
	if (EventCloudWrapper::Initialized()) EventCloudWrapper::Client().AddUserProperty(key, parameters);
}

void EventCloudTelemetryService::AppendUserProperty(const std::string& key, const TelemetryParameters& parameters)
{
	if (EventCloudWrapper::Initialized()) EventCloudWrapper::Client().AppendUserProperty(key, parameters);
}

// ---- what holds them together ----

bool EventCloudWrapper::Initialized() { return s_State->isInitialized; }
IAnalyticsClient& EventCloudWrapper::Client() { return *s_State->client; }
void EventCloudWrapper::SetClient(std::shared_ptr<IAnalyticsClient> client) { s_State->client = std::move(client); }

EventCloudConfiguration& EventCloudWrapper::Configuration()
{
	// Whoever asks first triggers the loading, so callers need not care whether the module
	// initializer has run yet.
	Load();
	return *s_State->configuration;
}

// Runs its body once per run. The configuration is stored before anything else happens, so a call
// to Configuration() from within the steps below returns at the guard instead of starting over.
// The service must exist before the handlers are added, since InitializeSDK uses it without a
// check, and the handlers come before the configuration's Load so that a document announced during
// that call is not missed.
void EventCloudWrapper::Load()
{
	if (s_State->configuration) return;
	s_State->configuration = DynamicConfiguration::Create<EventCloudConfiguration>();
	s_State->service = std::make_shared<EventCloudTelemetryService>();
	TelemetryServiceManager::Add(s_State->service);
	s_State->configuration->Updated.Add(&EventCloudWrapper::InitializeSDK);
	s_State->configuration->ServerResponseReceived.Add(&EventCloudWrapper::InitializeSDK);
	s_State->configuration->Load();
}

void EventCloudWrapper::InitializeSDK(DynamicConfiguration&)
{
	// Both events lead here, and the state's own configuration is read instead of the argument.
	const EventCloudConfiguration& configuration = *s_State->configuration;
	if (!configuration.Enabled) return;
	s_State->service->SetEnabled(configuration.TelemetryEnabled);
	// The flag goes up before the client is started, because the service's calls to the client
	// check it. It also makes a document that arrives during the start return here, so the client
	// is not started twice.
	if (std::exchange(s_State->isInitialized, true)) return;
	StartClient(configuration);
	// Hands over what was set while the client was not yet running.
	s_State->service->UpdateUserProperties();
	s_State->service->LogInitEvents();
}

void EventCloudWrapper::StartClient(const EventCloudConfiguration& configuration)
{
	IAnalyticsClient& client = Client();
	// Tracking options, the children's mode and session tracking must be set before Initialize:
	// the local file client, for one, decides there whether to write "session_start".
	client.SetTrackingOptions(configuration.TrackingOptions);
	client.EnableCoppaControl();
	client.TrackSessionEvents(configuration.TrackSessionEvents);
	// An authenticated device reports under the internal key, which keeps its events apart from
	// those of players whenever the two keys differ.
	client.Initialize(DynamicConfiguration::IsDeviceAuthenticated() ? configuration.InternalDevApiKey : configuration.ApiKey,
		configuration.UseId ? UserData::RadazUserData::Instance().PrivateId() : "");
	client.SetServerUrl(configuration.ServerUrlOverride);
	client.SetLogging(configuration.DebugLogging);
	if (auto* platform = Core::CoreServices::Get<Platforms::IPlatformService>())
	{
		RadazTelemetry::SetCustomUserProperty("DEVICE_FAMILY", platform->GetDeviceFamily());
		RadazTelemetry::SetCustomUserProperty("DEVICE_TYPE", platform->GetDeviceType());
	}
	// Passed at each start, but the client keeps the first date it was given, so the day of the
	// first start stands.
	client.SetOnceUserProperty("INSTALL_DATE", DateText(Time::Utc(), "yyyy-MM-dd"));
	// StartClient runs once per run, so this adds one for each run in which the service was
	// enabled.
	client.AddUserProperty("TOTAL_NB_SESSIONS", 1);
}

// Switched off, no report leaves the app, whatever the document says.
class EventCloudSettings : public Radaz::Initialization::ModuleSettings
{
	FIELDS()
};

// Ready once a document has switched the service on.
class EventCloudInitializer : public Radaz::Initialization::ModuleInitializer<EventCloudSettings>
{
protected:
	void InitializeModule() override
	{
		EventCloudWrapper::Load();
		// Success is reported as soon as loading has been set going. IsModuleInitialized can still
		// be false at this point and turns true when an enabled document arrives.
		OnSuccess();
	}
	bool IsModuleInitialized() const override { return EventCloudWrapper::Initialized(); }

	FIELDS()
};

REGISTER(EventCloudSettings)
REGISTER(EventCloudInitializer)

}
