/*
 * Reads the settings that hold for all ad services together: which services there are and in what
 * order, where ads are barred, and how long to wait between two. Loading puts the names of
 * services into capitals and the cooldowns into a map sorted by launches, which
 * SecondsBetweenInterstitials searches later. Most settings fall back to a default when their key
 * is missing, but conditional rules from an earlier reading stay if the document brings none.
 */
#include "AdvertisementHelperConfiguration.h"
#include <Radaz.Debugging/Devorla.h>
#include <Radaz.Extensions/DictionaryExtensions.h>
#include <Radaz.RadazNetwork/Services/RadazNetworkService.h>

namespace Radaz::Advertising::Configurations
{

using Extensions::IDictionaryExtensions;
using RadazNetwork::Services::RadazNetworkService;

AdvertisementAdConfig::ConditionalRule AdvertisementAdConfig::ConditionalRule::FromHashtable(const JsonTable& table)
{
	ConditionalRule rule;
	// A list that the table leaves out keeps the names that a new rule starts with.
	for (auto [key, list] : {std::pair("LocationsCheckedForCondition", &rule.LocationsCheckedForCondition), {"SkipDisplayForTheseLocations", &rule.SkipDisplayForTheseLocations},
		{"ServicesToCheck", &rule.ServicesToCheck}}) *list = IDictionaryExtensions::GetArray(table, key, *list);
	// IsConditionMet looks for a service's module key among these; AdServices is kept in capitals
	// as well.
	for (std::string& service : rule.ServicesToCheck) service = ToUpper(service);
	return rule;
}

void AdvertisementHelperConfiguration::LoadFromJsonFile(const JsonFile& document)
{
	const JsonTable& values = document.Values();
	const auto read = [&]<class T>(const char* key, T& value, T otherwise) { value = IDictionaryExtensions::GetValue(values, key, otherwise); };
	read("Enabled", Enabled, false);
	read("BaseTimedAdCooldown", m_BaseTimedAdCooldown, 60);
	read("AdvertisementWarningEnabled", AdvertisementWarningEnabled, false);
	read("ChallengeType", ChallengeType, AgeGates::AgeGateChallengeType::Default);
	read("ExitOnAdvertisementAgeGateFail", ExitOnAdvertisementAgeGateFail, false);
	read("RemoveAdvertisementOnAgeGateFail", RemoveAdvertisementOnAgeGateFail, false);
	read("AdvertisementWarningShowOnce", AdvertisementWarningShowOnce, false);
	read("AdvertisementWarningFrequency", AdvertisementWarningFrequency, 1);
	read("FilterActions", m_FilterActions, JsonTable());
	read("AdulthoodAge", AdulthoodAge, 14);
	read("IntroAdvertisementTimeOutTime", IntroAdvertisementTimeOutTime, 5);
	read("WarningViewAction", WarningViewAction, AdvertisementAdConfig::eWarningViewAction::NONE);
	// Small letters will do: "cycle" becomes CYCLE. A missing or unknown word gives WATERFALL.
	AdPriorityType = EnumValue<PriorityType>(ToUpper(IDictionaryExtensions::GetValue(values, "PriorityType", ""))).value_or(PriorityType::WATERFALL);
	// The document's list replaces the default one and isn't added to it, so a document that bars
	// one more place must repeat the defaults it wants to keep.
	ListOfDisabledLocations = IDictionaryExtensions::GetArray(values, "ListOfDisabledLocations", DefaultDisabledLocations());
	ListOfEnabledTelemetryLocations = IDictionaryExtensions::GetArray(values, "ListOfEnabledTelemetryLocations", std::vector<std::string>());

	// Without this, steps from an earlier reading would mix with the new ones.
	m_CooldownIntervals.clear();
	// JSON keys are text, so the launches have to be turned into numbers for the map to sort them
	// properly. What can't be read counts as 0.
	for (const auto& [launches, seconds] : IDictionaryExtensions::GetValue(values, "CooldownIntervals", JsonTable{{"1", 60}}))
		m_CooldownIntervals[ReadInt(launches).value_or(0)] = Types::ConvertTo<int>(seconds).value_or(0);

	LoadServices(values);
	const auto rules = IDictionaryExtensions::GetArray(values, "ConditionalLocations", std::vector<JsonTable>());
	if (rules.empty()) return; // the earlier ones hold
	ConditionalLocations.clear();
	for (const JsonTable& rule : rules) ConditionalLocations.push_back(AdvertisementAdConfig::ConditionalRule::FromHashtable(rule));
}

void AdvertisementHelperConfiguration::LoadServices(const JsonTable& values)
{
	AdServices.clear();
	// The order of the document is kept, for WATERFALL begins with the first service.
	for (const std::string& name : IDictionaryExtensions::GetArray(values, "ListOfAdServices", std::vector<std::string>{"DefaultService"}))
	{
		const std::string service = ToUpper(name);
		// Two former names still work: they are reported as an error, but go into the list as
		// CROSSPROMO.
		const bool isOld = service == "VORLANETWORKHUB" || service == "RADAZNETWORKHUB";
		if (isOld) Radaz::Debugging::Devorla::LogError("Please check ListOfAdServices and change RadazNetworkHub to CrossPromo inside AdvertisementHelper.json");
		AdServices.push_back(isOld ? "CROSSPROMO" : service);
	}
}

// By the number of starts, of which this is one.
int AdvertisementHelperConfiguration::SecondsBetweenInterstitials() const
{
	// Until the network service is ready, this counts as the first launch.
	const int launches = RadazNetworkService::IsReady() ? RadazNetworkService::UserTelemetry().TotalNbLaunch : 1;
	// Finds the first step beyond the launches, so the one before it is in force. With 60 seconds
	// from launch 1 and 30 from launch 5, launch 3 gives 60 and launch 5 gives 30. If no step has
	// been reached, or there are none, the wait is 0.
	const auto next = m_CooldownIntervals.upper_bound(launches);
	return next == m_CooldownIntervals.begin() ? 0 : std::prev(next)->second;
}

// An action that the document doesn't name gives an empty list, just like one without "Countries".
std::vector<std::string> AdvertisementHelperConfiguration::CountriesFilteredByAction(const std::string& action) const
{
	const JsonValue* filter = m_FilterActions.Find(action);
	return filter ? IDictionaryExtensions::GetArray(filter->Table(), "Countries", std::vector<std::string>()) : std::vector<std::string>();
}

}
