/*
 * Reads the telemetry document into fields and tells the service manager which services are to be
 * active. Each reading sets these fields afresh, from the document or from a default, so nothing
 * carries over from an earlier document.
 */
#include "RadazTelemetryWrapperConfiguration.h"
#include "../Services/TelemetryServiceManager.h"
#include <Radaz.Extensions/DictionaryExtensions.h>

namespace Radaz::Analytics::Configurations
{

const std::vector<std::string>& RadazTelemetryWrapperConfiguration::Defaults::PackagesUserProperties()
{
	static const std::vector<std::string> s_Packages{"com.radaz.ab-testing", "com.radaz.age-gates", "com.radaz.analytics.eventcloud", "com.radaz.analytics",
		"com.radaz.vorlanetwork", "com.radaz.configurations", "com.radaz.initialization.launch", "com.radaz.initialization", "com.radaz.legal",
		"com.radaz.platforms", "com.radaz.ratings", "com.radaz.settings"};
	return s_Packages;
}

void RadazTelemetryWrapperConfiguration::LoadFromJsonFile(const JsonFile& document)
{
	using Extensions::IDictionaryExtensions;
	IsConsoleEnabled = document.GetBoolValue("ShowConsoleWindow", false);
	IsServiceDebuggingEnabled = document.GetBoolValue("EnableServiceDebug", false);
	IsServiceLoggingEnabled = document.GetBoolValue("EnableServiceLogging", false);
	AppNameLocalizationKey = document.GetStringValue("AppTitleLocalizationKey", "APP_TITLE");
	EmailRecipient = document.GetStringValue("EmailRecipient", "");
	// Without an entry the cutoff is 60 * 24 * 60 * 60 = 5,184,000 seconds, which is 60 days.
	TimerCutoff = document.GetIntValue("TimerCutoff", Defaults::TimerCutoff);
	IsEventNameCollectionEnabled = false;

	ListOfServices = IDictionaryExtensions::GetArray(document.Values(), "ListOfServices", std::vector<std::string>());
	// Starting again from the defaults keeps a second reading from appending the document's
	// packages twice. Entries that repeat a default are not filtered out.
	PackagesUserProperties = Defaults::PackagesUserProperties();
	for (const std::string& package : IDictionaryExtensions::GetArray(document.Values(), "ModulesUserProperties", std::vector<std::string>()))
		PackagesUserProperties.push_back(package);
	// The second argument tells a missing list from an empty one, as ListOfServices is empty in
	// both cases. It must come after ListOfServices has been filled.
	Services::TelemetryServiceManager::UpdateActiveServices(ListOfServices, !document.ContainsKey("ListOfServices"));
}

}
