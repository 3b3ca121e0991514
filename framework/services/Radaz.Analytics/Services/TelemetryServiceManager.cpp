/*
 * Keeps the registered services, chooses the active ones among them and stores the user properties
 * for the run. Add, Remove and UpdateActiveServices all end up in ChooseActive, which builds the
 * active list anew. Events, added and appended properties go by that list, whereas stored
 * properties and timed events reach all registered services. A changed property is stored first,
 * and then the whole set is sent again.
 */
#include "TelemetryServiceManager.h"
#include <Radaz.Types/Errors.h>
#include <engine/core/Event.h>
#include <engine/core/PerRun.h>

namespace Radaz::Analytics::Services
{

namespace
{

struct Registered
{
	std::string typeName; // "Radaz.Analytics.EventCloud.EventCloudTelemetryService"
	std::shared_ptr<TelemetryService> service;
};

struct State
{
	std::vector<Registered> services;
	TelemetryServiceManager::List active;
	// With the ending "TelemetryService", as UpdateActiveServices completes them. They stay when
	// no service fits yet, since one may be added later.
	std::vector<std::string> activeNames;
	bool usesAll = true;
	Properties::UserProperties userProperties;
	Event<TelemetryService&> serviceAdded;
};

PerRun<State> s_State;

// In the order in which the configuration names them, or else in which they came.
void ChooseActive()
{
	s_State->active.clear();
	const auto add = [](const auto& isWanted)
	{
		// Compares the end of the type name, so "EventCloudTelemetryService" finds the service in
		// the example above. One that fits two names is taken once, at the place of the first.
		for (const Registered& each : s_State->services)
			if (isWanted(each.typeName) && std::find(s_State->active.begin(), s_State->active.end(), each.service) == s_State->active.end())
				s_State->active.push_back(each.service);
	};
	if (s_State->usesAll) add([](const std::string&) { return true; });
	else for (const std::string& name : s_State->activeNames) add([&](const std::string& typeName) { return typeName.ends_with(name); });
}

}

Event<TelemetryService&>& TelemetryServiceManager::ServiceAdded() { return s_State->serviceAdded; }
const TelemetryServiceManager::List& TelemetryServiceManager::ListOfServices() { return s_State->active; }

void TelemetryServiceManager::Add(const std::string& typeName, std::shared_ptr<TelemetryService> service)
{
	// Initialized before it is listed, so the service is set up by the time others can reach it
	// through the manager.
	service->Initialize("RadazTelemetryWrapper");
	auto& all = s_State->services;
	const auto earlier = std::find_if(all.begin(), all.end(), [&](const Registered& each) { return each.typeName == typeName; });
	if (earlier == all.end()) all.push_back({typeName, service});
	else earlier->service = service;
	ChooseActive();
	SetServiceUserProperties(*service);
	// Comes last, so that listeners find the service listed and with its properties set.
	ServiceAdded()(*service);
}

std::shared_ptr<TelemetryService> TelemetryServiceManager::Find(std::string_view typeName)
{
	for (const Registered& each : s_State->services) if (each.typeName == typeName) return each.service;
	return nullptr;
}

void TelemetryServiceManager::Remove(std::string_view typeName)
{
	std::erase_if(s_State->services, [&](const Registered& each) { return each.typeName == typeName; });
	// Needed even if nothing was removed from the list by name alone: the active list holds its
	// own pointers and would keep the service in use.
	ChooseActive();
}

void TelemetryServiceManager::UpdateActiveServices(const std::vector<std::string>& activeServices, bool useAllServices)
{
	constexpr std::string_view Ending = "TelemetryService";
	s_State->usesAll = useAllServices;
	s_State->activeNames.clear();
	// "EventCloud" becomes "EventCloudTelemetryService"; a name that has the ending already stays
	// as it is.
	for (const std::string& name : activeServices) s_State->activeNames.push_back(name.ends_with(Ending) ? name : name + std::string(Ending));
	ChooseActive();
}

std::map<std::string, std::string> TelemetryServiceManager::UserProperties() { return s_State->userProperties.GetUserProperties(); }
// Keys are stored in capitals, so small letters find the same value here.
std::string TelemetryServiceManager::GetUserProperty(const std::string& key) { return s_State->userProperties.Get(ToUpper(key)); }

void TelemetryServiceManager::SetUserProperty(const std::string& key, const std::string& value)
{
	s_State->userProperties.Set(ToUpper(key), value);
	UpdateUserProperties();
}

void TelemetryServiceManager::SetUserProperty(const std::string& key, Properties::UserProperties::ValueFunction value)
{
	s_State->userProperties.Set(ToUpper(key), std::move(value));
	UpdateUserProperties();
}

void TelemetryServiceManager::SetCustomUserProperty(const std::string& key, const std::string& value)
{
	// Checked before anything is stored: "App_Mode" throws, "APP_MODE" passes.
	if (key != ToUpper(key)) throw ArgumentError("Custom user property " + key + " should be ALL_CAPS", "key");
	SetUserProperty(key, value);
}

void TelemetryServiceManager::SetUserProperties(const std::map<std::string, std::string>& properties)
{
	// Stores all values before the one update, which would otherwise run once for each key.
	for (const auto& [key, value] : properties) s_State->userProperties.Set(ToUpper(key), value);
	UpdateUserProperties();
}

void TelemetryServiceManager::RemoveUserProperty(const std::string& key)
{
	s_State->userProperties.Remove(ToUpper(key));
	// An update only sends the properties that exist, so the services have to be told of a
	// removal.
	for (const Registered& each : s_State->services) each.service->RemoveUserProperty(ToUpper(key));
}

void TelemetryServiceManager::SetServiceUserProperties(TelemetryService& service)
{
	// Reads the set anew for each service, so the functions among the properties are called again
	// each time.
	for (const auto& [key, value] : UserProperties()) service.SetUserProperty(key, value);
}

void TelemetryServiceManager::UpdateUserProperties()
{
	// Inactive services are served too, so they have the properties when they become active later.
	for (const Registered& each : s_State->services)
	{
		SetServiceUserProperties(*each.service);
		each.service->UpdateUserProperties();
	}
}

void TelemetryServiceManager::AddUserProperty(const std::string& key, const TelemetryParameters& parameters)
{
	// The key goes on as written, since nothing is stored under it here.
	for (const auto& service : s_State->active) service->AddUserProperty(key, parameters);
}

void TelemetryServiceManager::AppendUserProperty(const std::string& key, const TelemetryParameters& parameters)
{
	for (const auto& service : s_State->active) service->AppendUserProperty(key, parameters);
}

void TelemetryServiceManager::StartTimedEvent(const std::string& eventName, const TelemetryParameters& parameters)
{
	for (const Registered& each : s_State->services) each.service->StartTimedEvent(eventName, parameters);
}

void TelemetryServiceManager::EndTimedEvent(const std::string& eventName, const TelemetryParameters& parameters)
{
	// Goes to the same services as the start, whichever were made active in between.
	for (const Registered& each : s_State->services) each.service->EndTimedEvent(eventName, parameters);
}

}
