#pragma once
#include "Properties/UserProperties.h"
#include "TelemetryService.h"
#include <engine/core/Event.h>
#include <engine/core/TypeName.h>
#include <memory>

namespace Radaz::Analytics::Services
{

// The services that are there, and the user properties that all of them get. The telemetry configuration chooses which ones
// get events.
class TelemetryServiceManager
{
public:
	using List = std::vector<std::shared_ptr<TelemetryService>>;

	template <class T> static void Add(std::shared_ptr<T> service) { Add(FullName<T>(), std::move(service)); }
	template <class T> static std::shared_ptr<T> GetService() { return std::dynamic_pointer_cast<T>(Find(FullName<T>())); }
	template <class T> static void DestroyService() { Remove(FullName<T>()); }
	static Event<TelemetryService&>& ServiceAdded();

	// "EventCloud" in the list chooses EventCloudTelemetryService.
	static void UpdateActiveServices(const std::vector<std::string>& activeServices, bool useAllServices);
	static const List& ListOfServices(); // the active ones

	static std::map<std::string, std::string> UserProperties();
	static std::string GetUserProperty(const std::string& key);
	static void SetUserProperty(const std::string& key, const std::string& value);
	static void SetUserProperty(const std::string& key, Properties::UserProperties::ValueFunction value);
	static void SetCustomUserProperty(const std::string& key, const std::string& value); // throws unless it is in capitals
	static void SetUserProperties(const std::map<std::string, std::string>& properties);
	static void RemoveUserProperty(const std::string& key);
	static void UpdateUserProperties(); // to all services, active or not
	static void AddUserProperty(const std::string& key, const TelemetryParameters& parameters);
	static void AppendUserProperty(const std::string& key, const TelemetryParameters& parameters);

	static void StartTimedEvent(const std::string& eventName, const TelemetryParameters& parameters);
	static void EndTimedEvent(const std::string& eventName, const TelemetryParameters& parameters);

private:
	static void Add(const std::string& typeName, std::shared_ptr<TelemetryService> service);
	static std::shared_ptr<TelemetryService> Find(std::string_view typeName);
	static void Remove(std::string_view typeName);
	static void SetServiceUserProperties(TelemetryService& service);
};

}
