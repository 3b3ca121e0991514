#pragma once
#include "EventHandlers.h"
#include "Services/TelemetryServiceManager.h"
#include <engine/core/Event.h>
#include <memory>

namespace Radaz::Analytics
{

namespace Configurations { class RadazTelemetryWrapperConfiguration; }

// Where every part of the app reports what happens:
//
//     RadazTelemetry::LogEvent("Menu.Spin", {{"FROM", view}, {"TILE", title}});
//
// Services that are registered with the TelemetryServiceManager take it from here. While nobody listens, an event written so
// is dropped before anything is made of it.
class RadazTelemetry
{
public:
	using ParameterList = std::initializer_list<std::pair<std::string_view, std::string_view>>;
	using ValueFunction = Services::Properties::UserProperties::ValueFunction;

	static void Initialize(); // by the package's module, and again when the configuration has changed
	static Configurations::RadazTelemetryWrapperConfiguration& Configuration();
	static std::string AppName();
	static std::string EmailRecipient();
	static bool IsConsoleEnabled();
	static int TimerCutoffThreshold(); // seconds

	// An empty part of a name, "Menu..Open", becomes UNKNOWN. The flag is only kept with the collected names: each service
	// decides by itself which events it lets through.
	static void LogEvent(std::string_view eventName, ParameterList parameters = {}, bool ignoreWhitelist = false);
	static void LogEvent(std::string_view eventName, const TelemetryParameters& parameters, bool ignoreWhitelist = false);
	static void LogEvent(const TelemetryEvent& event, bool ignoreWhitelist = false) { LogEvent(event.EventName(), event.GetParameters(), ignoreWhitelist); }
	static void LogDebug(const std::string& typeName, TelemetryParameters parameters = {});
	static void StartTimedEvent(const std::string& eventName, const TelemetryParameters& parameters = {}, bool ignoreWhitelist = false);
	static void EndTimedEvent(const std::string& eventName, const TelemetryParameters& parameters = {}, bool ignoreWhitelist = false);

	static void StartContext(std::shared_ptr<TelemetryContext> context);
	static void EndContext(); // sends its events
	static void ClearContext(); // all of them, and sends nothing
	static std::shared_ptr<TelemetryContext> GetCurrentContext(); // none, with an error line, when there is none
	static std::string GetFullContext(); // "Menu.Settings."

	// What is true of the player or the device; services send it along. Keys are written in capitals.
	static void SetUserProperty(const std::string& key, const std::string& value);
	static void SetUserProperty(const std::string& key, ValueFunction value); // asked whenever it is sent
	static void SetCustomUserProperty(const std::string& key, const std::string& value); // a key in small letters is an ArgumentError
	static void AddUserProperty(const std::string& key, const TelemetryParameters& parameters);
	static void AppendUserProperty(const std::string& key, const TelemetryParameters& parameters);
	static void SetUserProperties(const std::map<std::string, std::string>& properties);
	static void UpdateUserProperties() { Services::TelemetryServiceManager::UpdateUserProperties(); }

	static void AddEventHandler(IEventHandler* handler);
	static void AddSavedEventHandler(ISavedEventHandler* handler);
	static void AddTimedEventHandler(ITimedEventHandler* handler);
	static void AddUserPropertyHandler(IUserPropertyHandler* handler);

	static Event<const std::string&>& OnAttributionTokenReceived(); // whose advertisement has brought the player
	static void AttributionTokenReceived(const std::string& token) { OnAttributionTokenReceived()(token); }

	// Names of all events, collected for testers while the configuration's IsEventNameCollectionEnabled is switched on.
	static std::filesystem::path GetTelemetryEventsFilePath();
	static const std::map<std::string, int>& TelemetryEventNames(); // 1: logged past the allow-list
	static int GetTotalEventCounts() { return int(TelemetryEventNames().size()); }
};

}
