/*
 * Takes what the app reports and hands it on: an event goes to the active services first and then
 * to the event handlers, while timed events and user properties go through the
 * TelemetryServiceManager before their own handlers hear of them. One state for the run holds the
 * handlers, the configuration, the collected names and the stack of contexts. The configuration
 * loads at first use, so it needs no Initialize before it. The one-time part of Initialize runs
 * once; later calls only look after the console and the package versions. A context keeps its
 * events until it ends and then sends them through LogEvent.
 */
#include "RadazTelemetry.h"
#include "Configurations/RadazTelemetryWrapperConfiguration.h"
#include "Debugging/TelemetryConsole.h"
#include "GooglePlay/GooglePlayInstallReferrerClient.h"
#include "Services/EventService.h"
#include <Radaz.Configurations/DataServerClient.h>
#include <Radaz.Core/CoreServices.h>
#include <Radaz.Localization/Services/ILocalizationService.h>
#include <Radaz.Projects/ProjectMetadata.h>
#include <Radaz.Saving/SaveManager.h>
#include <Radaz.Types/Errors.h>
#include <engine/core/App.h>
#include <engine/core/JsonMapper.h>
#include <engine/core/Log.h>
#include <engine/files/FileAccess.h>

namespace Radaz::Analytics
{

using Configurations::RadazTelemetryWrapperConfiguration;
using Core::CoreServices;
using Localization::Services::ILocalizationService;
using Radaz::Configurations::DataServerClient;
using Radaz::Configurations::DataServerClientLocale;
using Services::TelemetryServiceManager;

namespace
{

// Handlers in the order in which they were added, none of them twice; adding a null one throws.
template <class Handler> struct Handlers
{
	std::vector<Ref<Handler>> all;

	void Add(Handler* handler)
	{
		if (!handler) throw ArgumentNullError("handler");
		if (std::find(all.begin(), all.end(), handler) == all.end()) all.push_back(handler);
	}
	template <class Call> void Tell(const Call& call) const
	{
		// Goes over a copy, so a handler may add another one while it is told; the new one hears
		// from the next call on. A Ref that has become empty is skipped.
		for (const Ref<Handler>& handler : std::vector(all)) if (handler) call(*handler);
	}
};

struct State
{
	// 1 when the name was last logged with ignoreWhitelist, otherwise 0.
	std::map<std::string, int> eventNames;
	Handlers<IEventHandler> eventHandlers;
	Handlers<ISavedEventHandler> savedEventHandlers;
	Handlers<ITimedEventHandler> timedEventHandlers;
	Handlers<IUserPropertyHandler> userPropertyHandlers;
	Ref<RadazTelemetryWrapperConfiguration> configuration;
	std::vector<std::shared_ptr<TelemetryContext>> contexts; // the innermost last
	bool isInitialized = false;
	Event<const std::string&> attributionTokenReceived;
	std::shared_ptr<GooglePlay::GooglePlayTelemetry> installReferrer;
};

PerRun<State> s_State;

// Looks at the state and not at Configuration(), so that asking does not load it. Until something
// else has loaded the configuration, no names are collected.
bool CollectsNames() { return s_State->configuration && s_State->configuration->IsEventNameCollectionEnabled; }

// Counts active services only. A disabled service still listens while its queue has room, so the
// first events are not dropped before it is ready.
bool IsAnybodyListening()
{
	const auto& services = TelemetryServiceManager::ListOfServices();
	return !s_State->eventHandlers.all.empty() || CollectsNames() || std::any_of(services.begin(), services.end(), [](const auto& each) { return each->IsListening(); });
}

void SaveEventName(std::string_view eventName, bool ignoreWhitelist)
{
	if (!CollectsNames()) return;
	// The name is kept as the caller wrote it, before empty parts are filled in, and the latest
	// flag replaces an earlier one. The whole file is written anew with each call.
	s_State->eventNames[std::string(eventName)] = ignoreWhitelist;
	WriteFile(RadazTelemetry::GetTelemetryEventsFilePath(), ToJson(s_State->eventNames).WriteIndented());
}

// Without a file the names in memory stay as they are; with one they are replaced. Saved event
// handlers hear of the loaded names here, so they have to be added before the first Initialize.
void LoadEventNames()
{
	const auto text = ReadFileIfThere(RadazTelemetry::GetTelemetryEventsFilePath());
	if (!text) return;
	s_State->eventNames.clear();
	std::optional<size_t> brokenAt;
	for (const auto& [name, flag] : JsonValue::Read(*text, brokenAt).Table()) s_State->eventNames[name] = int(flag.NumberOr(0));
	for (const auto& [name, flag] : s_State->eventNames)
		s_State->savedEventHandlers.Tell([&](ISavedEventHandler& handler) { handler.OnEventLoaded(name, {}, true); });
}

std::string Normalised(std::string_view eventName)
{
	// Only two dots in a row lead to the slow way, so "Menu." and ".Open" stay unchanged.
	if (eventName.find("..") == eventName.npos) return std::string(eventName);
	std::string name;
	for (;; eventName.remove_prefix(eventName.find('.') + 1))
	{
		// "Menu..Open" gives the parts "Menu", "" and "Open", and so "Menu.UNKNOWN.Open"; "A.."
		// gives "A.UNKNOWN.UNKNOWN".
		const std::string_view part = eventName.substr(0, eventName.find('.'));
		name += part.empty() ? "UNKNOWN" : part;
		// The last part is as long as all that is left. Any other part has a dot behind it, which
		// the loop's step relies on to move forward.
		if (part.size() == eventName.size()) return name;
		name += '.';
	}
}

void OnLocaleUpdated(DataServerClientLocale& locale)
{
	RadazTelemetry::SetCustomUserProperty("DATA_SERVER_COUNTRY", locale.GetCountryCode());
	RadazTelemetry::SetCustomUserProperty("DATA_SERVER_REGION", locale.GetRegionCode());
}

void ReportVersions()
{
	const auto* metadata = Projects::ProjectMetadata::Instance();
	if (!metadata) return;
	// The list comes from the configuration, which is why this runs again after each update of it.
	// Packages without metadata or without a version are left out.
	for (const std::string& package : RadazTelemetry::Configuration().PackagesUserProperties)
		if (const auto* module = package.empty() ? nullptr : metadata->GetModuleMetadata(package); module && !module->Version().Value().empty())
		{
			const std::string sdk = module->SdkVersion().Value();
			// An SDK version "7.1" and a module version "2.0" are reported as "7.1_2.0", without
			// an SDK version just as "2.0". The name is put in capitals because a custom property
			// with small letters in its key throws.
			RadazTelemetry::SetCustomUserProperty("PACKAGE_" + ToUpper(module->Name()), (sdk.empty() ? "" : sdk + "_") + module->Version().Value());
		}
}

// To be called once a run, since a second call would add the listeners again.
void ListenToOthers()
{
	DataServerClient::LocaleUpdated().Add(&OnLocaleUpdated);
	DataServerClient::RsaVerificationSucceeded().Add([] { RadazTelemetry::SetCustomUserProperty("DATA_SERVER_RSA_VERIFICATION", "succeeded"); });
	DataServerClient::RsaVerificationFailed().Add([] { RadazTelemetry::SetCustomUserProperty("DATA_SERVER_RSA_VERIFICATION", "failed"); });
	// Sends the properties again, so that those given as functions are asked for their value in
	// the new language.
	ILocalizationService::LocaleUpdated().Add([](const Localization::Locales::Locale&) { RadazTelemetry::UpdateUserProperties(); });
	// This comes back into Initialize, where isInitialized keeps the listeners from being added a
	// second time.
	RadazTelemetry::Configuration().Updated.Add([](Radaz::Configurations::DynamicConfiguration&) { RadazTelemetry::Initialize(); });
}

}

void RadazTelemetry::Initialize()
{
	if (App::IsDebugBuild() && IsConsoleEnabled()) Debugging::TelemetryConsole::PrewarmInstance(); // first, so that it hears of everything
	// The flag is set before the work begins, so a call of Initialize from within this block
	// passes over it.
	if (!std::exchange(s_State->isInitialized, true))
	{
		CoreServices::Set<Services::IEventService>(std::make_shared<Services::EventService>());
		ListenToOthers();
		// The listener added above only hears of later changes, so the present locale is reported
		// by hand.
		OnLocaleUpdated(DataServerClient::Locale());
		LoadEventNames();
		// Kept in the state, so that it outlives this call.
		s_State->installReferrer = std::make_shared<GooglePlay::GooglePlayTelemetry>();
		Log::Guard(nullptr, [] { s_State->installReferrer->LogInstallReferrerDetails(); }); // telemetry goes on without the store
		const bool isCloudEnabled = !Radaz::Saving::SaveManager::IsInstanceNull() && Radaz::Saving::SaveManager::Instance().IsCloudEnabled();
		SetCustomUserProperty("ICLOUD_ENABLED", isCloudEnabled ? "True" : "False");
	}
	ReportVersions();
}

RadazTelemetryWrapperConfiguration& RadazTelemetry::Configuration()
{
	if (!s_State->configuration)
	{
		// Stored before it is loaded, so that anyone who asks for it during Load gets this one and
		// does not start another.
		s_State->configuration = Radaz::Configurations::DynamicConfiguration::Create<RadazTelemetryWrapperConfiguration>();
		s_State->configuration->Load();
	}
	return *s_State->configuration;
}

std::string RadazTelemetry::AppName() { return ILocalizationService::TextOf(Configuration().AppNameLocalizationKey, ""); }

// These ask the configuration each time, so an update counts from the next call on.
std::string RadazTelemetry::EmailRecipient() { return Configuration().EmailRecipient; }
bool RadazTelemetry::IsConsoleEnabled() { return Configuration().IsConsoleEnabled; }
int RadazTelemetry::TimerCutoffThreshold() { return Configuration().TimerCutoff; }

// ---- events ----

void RadazTelemetry::LogEvent(std::string_view eventName, ParameterList parameters, bool ignoreWhitelist)
{
	// The parameters are only copied into a TelemetryParameters when somebody listens; until then
	// they are views of the caller's text.
	if (IsAnybodyListening()) LogEvent(eventName, TelemetryParameters(parameters.begin(), parameters.end()), ignoreWhitelist);
}

// Names are collected first, then the services get the event, then the handlers. Handlers are told
// even if no service takes it.
void RadazTelemetry::LogEvent(std::string_view eventName, const TelemetryParameters& parameters, bool ignoreWhitelist)
{
	if (!IsAnybodyListening()) return;
	SaveEventName(eventName, ignoreWhitelist);
	const std::string name = Normalised(eventName);
	// Walks through a copy of the active list, because a service may cause others to be added or
	// removed while it handles the event.
	for (const auto& service : TelemetryServiceManager::List(TelemetryServiceManager::ListOfServices()))
	{
		// A disabled service, or one that says it can queue, gets the event for its queue; the
		// others decide in TakeEvent whether to let it through.
		if (!service->IsEnabled() || service->CanQueueEvents()) service->QueueEvent(name, parameters);
		else service->TakeEvent(name, parameters);
	}
	s_State->eventHandlers.Tell([&](IEventHandler& handler) { handler.OnEventLogged(name, parameters, true); });
}

void RadazTelemetry::LogDebug(const std::string& typeName, TelemetryParameters parameters)
{
	parameters.emplace("TYPE", typeName);
	LogEvent("DEBUG", parameters, true);
}

void RadazTelemetry::StartTimedEvent(const std::string& eventName, const TelemetryParameters& parameters, bool ignoreWhitelist)
{
	// Timed events are passed on whether or not anybody listens, and with their name as written:
	// empty parts are not filled in here.
	SaveEventName(eventName, ignoreWhitelist);
	TelemetryServiceManager::StartTimedEvent(eventName, parameters);
	s_State->timedEventHandlers.Tell([&](ITimedEventHandler& handler) { handler.OnTimedEventStarted(eventName, parameters, true); });
}

void RadazTelemetry::EndTimedEvent(const std::string& eventName, const TelemetryParameters& parameters, bool ignoreWhitelist)
{
	SaveEventName(eventName, ignoreWhitelist);
	TelemetryServiceManager::EndTimedEvent(eventName, parameters);
	s_State->timedEventHandlers.Tell([&](ITimedEventHandler& handler) { handler.OnTimedEventEnded(eventName, parameters, true); });
}

// ---- contexts ----

void TelemetryContext::AddEvent(TelemetryEvent event)
{
	// A unique event drops those before it but not those after it: A, B, unique C, D leaves C and
	// D.
	if (event.IsUniqueEvent()) m_Events.clear();
	m_Events.push_back(std::move(event));
}

// The events stay in the context, so calling this twice sends them twice.
void TelemetryContext::LogEvents() const { for (const TelemetryEvent& event : m_Events) RadazTelemetry::LogEvent(event); }

void RadazTelemetry::StartContext(std::shared_ptr<TelemetryContext> context) { s_State->contexts.push_back(std::move(context)); }

void RadazTelemetry::EndContext()
{
	if (s_State->contexts.empty()) return;
	const auto context = s_State->contexts.back();
	// Taken off the stack before it sends, so GetFullContext no longer names it meanwhile, and
	// whoever hears of the events may start a context of their own.
	s_State->contexts.pop_back();
	context->LogEvents();
}

void RadazTelemetry::ClearContext() { s_State->contexts.clear(); }

std::shared_ptr<TelemetryContext> RadazTelemetry::GetCurrentContext()
{
	if (!s_State->contexts.empty()) return s_State->contexts.back();
	Log::Error("There is no context on the stack");
	return nullptr;
}

std::string RadazTelemetry::GetFullContext()
{
	// Goes from the outermost to the innermost; without a context the result is empty.
	std::string names;
	for (const auto& context : s_State->contexts) names += context->ContextName() + ".";
	return names;
}

// ---- user properties ----

void RadazTelemetry::SetUserProperty(const std::string& key, const std::string& value)
{
	// The manager stores the key in capitals, while the handlers get it as the caller wrote it.
	TelemetryServiceManager::SetUserProperty(key, value);
	s_State->userPropertyHandlers.Tell([&](IUserPropertyHandler& handler) { handler.OnUserPropertyUpdated(key, value); });
}

void RadazTelemetry::SetUserProperty(const std::string& key, ValueFunction value)
{
	TelemetryServiceManager::SetUserProperty(key, value);
	// Handlers get a value and not the function, so it is called here once for each of them. A
	// missing function reads "null", as it does in UserProperties.
	s_State->userPropertyHandlers.Tell([&](IUserPropertyHandler& handler) { handler.OnUserPropertyUpdated(key, value ? value() : "null"); });
}

void RadazTelemetry::SetCustomUserProperty(const std::string& key, const std::string& value)
{
	// Throws on a key with small letters, before anything is stored or a handler is told.
	TelemetryServiceManager::SetCustomUserProperty(key, value);
	s_State->userPropertyHandlers.Tell([&](IUserPropertyHandler& handler) { handler.OnUserPropertyUpdated(key, value); });
}

void RadazTelemetry::AddUserProperty(const std::string& key, const TelemetryParameters& parameters)
{
	// Added and appended values are passed to the services without being stored, so a service that
	// is registered later does not get them.
	TelemetryServiceManager::AddUserProperty(key, parameters);
	s_State->userPropertyHandlers.Tell([&](IUserPropertyHandler& handler) { handler.OnUserPropertyUpdated(key, parameters); });
}

void RadazTelemetry::AppendUserProperty(const std::string& key, const TelemetryParameters& parameters)
{
	TelemetryServiceManager::AppendUserProperty(key, parameters);
	s_State->userPropertyHandlers.Tell([&](IUserPropertyHandler& handler) { handler.OnUserPropertyUpdated(key, parameters); });
}

void RadazTelemetry::SetUserProperties(const std::map<std::string, std::string>& properties)
{
	// The whole map is stored and sent in one go; only then do the handlers hear of its keys, one
	// at a time.
	TelemetryServiceManager::SetUserProperties(properties);
	for (const auto& [key, value] : properties)
		s_State->userPropertyHandlers.Tell([&](IUserPropertyHandler& handler) { handler.OnUserPropertyUpdated(key, value); });
}

// ---- those who watch ----

void RadazTelemetry::AddEventHandler(IEventHandler* handler) { s_State->eventHandlers.Add(handler); }
void RadazTelemetry::AddSavedEventHandler(ISavedEventHandler* handler) { s_State->savedEventHandlers.Add(handler); }
void RadazTelemetry::AddTimedEventHandler(ITimedEventHandler* handler) { s_State->timedEventHandlers.Add(handler); }
void RadazTelemetry::AddUserPropertyHandler(IUserPropertyHandler* handler) { s_State->userPropertyHandlers.Add(handler); }
Event<const std::string&>& RadazTelemetry::OnAttributionTokenReceived() { return s_State->attributionTokenReceived; }
std::filesystem::path RadazTelemetry::GetTelemetryEventsFilePath() { return AppFolders::Get().persistent / "TelemetryEvents.json"; }
// This is the live map: it changes as further names are collected.
const std::map<std::string, int>& RadazTelemetry::TelemetryEventNames() { return s_State->eventNames; }

}
