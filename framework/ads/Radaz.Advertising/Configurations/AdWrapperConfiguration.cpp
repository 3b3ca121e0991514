/*
 * Fills the configuration of an ad service from its JSON document, with a default for what is left
 * out, and builds the list of entries by place. The simple values are read first, because
 * LoadLocations then copies ShowExitGate into the entries. It can also turn all of them into plain
 * interstitials, depending on the client's country.
 */
#include "AdWrapperConfiguration.h"
#include <Radaz.Configurations/DataServerClient.h>
#include <Radaz.Debugging/Devorla.h>
#include <Radaz.Extensions/DictionaryExtensions.h>

namespace Radaz::Advertising::Configurations
{

using Extensions::IDictionaryExtensions;
using Radaz::Debugging::Devorla;

namespace { constexpr const char* AdWrapperTag = "AdWrapperConfiguration"; }

void AdWrapperConfiguration::LoadFromJsonFile(const JsonFile& document)
{
	const JsonTable& values = document.Values();
	// A missing key sets the value to `otherwise`, not to what it was before, so reading again
	// leaves no old value behind.
	const auto read = [&]<class T>(const char* key, T& value, T otherwise) { value = IDictionaryExtensions::GetValue(values, key, otherwise); };
	read("Enabled", Enabled, false);
	read("PreloadRequired", PreloadRequired, true);
	read("PreloadOnInitialize", PreloadOnInitialize, false);
	read("MinutesBeforeFirstAd", MinutesBeforeFirstAd, 0);
	read("SecondsBeforeFirstAdForSession", SecondsBeforeFirstAdForSession, 0);
	read("ShowExitGate", ShowExitGate, true);
	// The misspelt key is still read when the right one is missing. The warning also comes when
	// the document has neither, and the value is then false.
	const bool isSpeltRight = values.Contains("InterstitialsFirstRun");
	read(isSpeltRight ? "InterstitialsFirstRun" : "IntersitialsFirstRun", InterstitialsFirstRun, false);
	if (!isSpeltRight) Devorla::LogWarning(AdWrapperTag, fmt::format("The document \"{}\" doesn't say \"InterstitialsFirstRun\"; as \"IntersitialsFirstRun\" it is old", Key()));
	read("AdHandlerWaitTime", AdHandlerWaitTime, 10);
	read("AdHandlerCleanupTimer", AdHandlerCleanupTimer, 30);
	read("SDKPrimaryID", SDKPrimaryID, std::string());
	read("SDKSecondaryID", SDKSecondaryID, std::string());
	read("TestModeEnabled", TestModeEnabled, false);
	read("UseAdvertisementButton", UseAdvertisementButton, false);
	// Unlike the values above, a list whose key is missing keeps its present content, since that
	// is passed as the default.
	for (auto [key, list] : {std::pair("IgnoreTimeLocations", &IgnoreTimeLocations), {"IgnoreFrequencies", &IgnoreFrequencies}, {"Parameters", &Parameters}})
		*list = IDictionaryExtensions::GetArray(values, key, *list);
	LoadLocations(values);
}

void AdWrapperConfiguration::LoadLocations(const JsonTable& values)
{
	const JsonValue* locations = values.Find("Locations");
	// If the key is missing or holds something other than a list or null, the present entries stay
	// untouched, and the steps for all entries below are skipped too. Null puts in one default
	// entry.
	if (!locations || !(locations->IsNone() || locations->IsList())) return;
	Locations.clear();
	if (locations->IsNone()) Locations.emplace_back();
	for (const JsonValue& location : locations->List()) Locations.push_back(AdEntry::FromHashtable(location));

	const auto countries = IDictionaryExtensions::GetArray(values, "ShowStaticInterstitialsOnly", std::vector<std::string>());
	const std::string country = Radaz::Configurations::DataServerClient::ClientCountryCode();
	// Only the document's codes are brought to capitals, so "us" there matches a client's "US".
	const bool hasNoFilms = std::any_of(countries.begin(), countries.end(), [&](const std::string& code) { return ToUpper(code) == country; });
	for (AdEntry& entry : Locations)
	{
		entry.ShowExitGate = ShowExitGate;
		entry.EntryPoint = EnumName(AdConfig::AdType::Interstitial);
		// This replaces the type of rewarded entries as well, so the daily limit, which looks for
		// "Reward", no longer applies to them.
		if (hasNoFilms) entry.Type = EnumName(AdConfig::AdType::Interstitial);
	}
}

// Only the name of the place is compared. The new entry goes to the end just as it is given: the
// exit gate and the country rule are applied when the document is loaded, not here.
void AdWrapperConfiguration::AddLocation(const AdEntry& newLocation)
{
	const bool isThere = std::any_of(Locations.begin(), Locations.end(), [&](const AdEntry& entry) { return entry.Location == newLocation.Location; });
	if (isThere) Devorla::Log(AdWrapperTag, "An AdEntry already exists for location " + newLocation.Location);
	else Locations.push_back(newLocation);
}

}
