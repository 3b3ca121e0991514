/*
 * Reads from the button's document which apps it shows, on which screens, and with which pictures
 * and animations. LoadFromJsonFile fills the fields and lets LocationEntry read each screen's
 * entry; GetRemoteTextureUris then derives from them what has to be downloaded. When overrides
 * leave no screen, the button is taken away.
 */
#include "RadazNetworkHubButtonManager.h"
#include <Radaz.Debugging/Devorla.h>
#include <Radaz.Extensions/DictionaryExtensions.h>
#include <Radaz.RadazNetwork.Creatives/RadazNetworkCreativesConfiguration.h>
#include <Radaz.RadazNetwork/Distribution/RadazNetworkDistributionConfiguration.h>
#include <Radaz.RadazNetwork/Utilities/UriExtensions.h>

namespace Radaz::RadazNetwork::Hub::Button
{

using Downloads::Requests::Configurations::RadazNetworkCreativesConfiguration;
using Extensions::IDictionaryExtensions;
using RadazNetwork::Utilities::AppFilter;
using RadazNetwork::Utilities::RadazNetworkDistributionUtility;
using RadazNetwork::Utilities::UriExtensions;

namespace
{

// Those that the child has already come last, and not at all as long as there are enough others.
void MoveInstalledToTheEnd(std::vector<std::string>& apps, int enough)
{
	// Another record such as "LUM_2" counts as installed when LUM is.
	const auto isMissing = [](const std::string& app) { return !AppFilter::IsAppInstalled(RadazNetworkHubButtonConfiguration::CodeOf(app)); };
	// Stable, so both groups keep the document's order. With enough = 5 and seven apps, two
	// installed ones are dropped since five others remain; three installed ones stay, behind the
	// other four.
	const auto installed = std::stable_partition(apps.begin(), apps.end(), isMissing);
	if (installed - apps.begin() >= enough) apps.erase(installed, apps.end());
}

}

LocationEntry LocationEntry::FromHashtable(const JsonTable& table)
{
	LocationEntry entry;
	// The entry's own defaults are passed along, so a missing key leaves them as they are.
	entry.EnabledForPaidUser = IDictionaryExtensions::GetValue(table, "EnabledForPaidUser", entry.EnabledForPaidUser);
	entry.AppCycleTimeInSecs = IDictionaryExtensions::GetValue(table, "AppCycleTimeInSecs", entry.AppCycleTimeInSecs);
	entry.CycleStartDelayInSecs = IDictionaryExtensions::GetValue(table, "CycleStartDelayInSecs", entry.CycleStartDelayInSecs);
	const std::string offset = IDictionaryExtensions::GetValue(table, "ButtonOffsetPercentage", "0,0");
	// Without a comma this is the length of the text: "10" then gives x the whole text and y an
	// empty one.
	const size_t comma = std::min(offset.find(','), offset.size());
	const auto x = ReadNumber(offset.substr(0, comma)), y = ReadNumber(comma < offset.size() ? offset.substr(comma + 1) : "");
	// Both or neither: an offset with one unreadable half is not applied.
	if (x && y) entry.ButtonOffsetPercentage = {*x, *y};
	else Debugging::Devorla::LogWarning("HubButton", "\"" + offset + "\" are no two numbers, so the button stays in its place");
	return entry;
}

std::vector<std::string> RadazNetworkHubButtonConfiguration::GetRemoteTextureUris() const
{
	std::vector<std::string> uris;
	for (const std::string& app : Apps)
		if (const auto metadata = RadazNetworkCreativesConfiguration::GetAppMetadata(app)) UriExtensions::BuildAssetUri(metadata->IconURIInfo, uris);
	// Mask and outline are of no use without an icon, so they are not fetched alone. The manager
	// takes an empty list as nothing to download.
	if (uris.empty()) return uris;
	for (const std::string& picture : {Mask, Outline}) if (!picture.empty()) uris.push_back(UriExtensions::BuildAssetUri(picture));
	return uris;
}

void RadazNetworkHubButtonConfiguration::LoadFromJsonFile(const JsonFile& document)
{
	const JsonTable& values = document.Values();
	// An empty document leaves all fields as they were, Locations too.
	if (values.IsEmpty()) return;
	const auto value = [&](const char* key, auto otherwise) { return IDictionaryExtensions::GetValue(values, key, otherwise); };
	ShowExitGate = value("ShowExitGate", true);
	UseButtonAgeGate = value("UseButtonAgeGate", false);
	CycleType = RadazNetworkHubCycle::CycleType(value("CycleType", "NoCycle"));
	Mask = value("Mask", "");
	Outline = value("Outline", "");
	// Without this key the former apps stay, whereas the simple values above go back to their
	// defaults.
	if (values.Contains("Apps"))
	{
		Apps = AppFilter::TextsIn(values, "Apps");
		// Comes before the list is cut to its length, so that the cut meets the installed apps
		// first.
		if (value("ReprioritizeInstalledApps", true)) MoveInstalledToTheEnd(Apps, value("IconCountToReprioritizeInstalledApps", 5));
		std::erase_if(Apps, [](const std::string& app) { return !RadazNetworkDistributionUtility::IsAppAvailable(app); });
		// 0 sets no limit. With 3, the first three of five apps stay; a negative number leaves
		// none.
		if (const int most = value("MaxNbIconToShow", 0); most != 0 && int(Apps.size()) > most) Apps.resize(std::max(most, 0));
	}
	if (values.Contains("SimpleAnimations"))
	{
		// The marks of what has been used go with the old list, so a new round begins.
		SimpleAnimations.clear();
		for (const std::string& name : AppFilter::TextsIn(values, "SimpleAnimations")) SimpleAnimations.push_back({name});
	}
	if (values.Contains("ComplexAnimations")) Debugging::Devorla::LogError("HubButton", "Unsupported animation type, please switch to simple animation");
	// Cleared even if the document names no screens. Pointers from the manager's CurrentLocation
	// are no longer valid after this.
	Locations.clear();
	if (const JsonValue* locations = values.Find("Locations"))
		for (const auto& [name, entry] : locations->Table()) if (entry.IsTable()) Locations[name] = LocationEntry::FromHashtable(entry.Table());
}

// A filter may begin to count while the button is there.
void RadazNetworkHubButtonConfiguration::ApplyOverrides(JsonFile& document, const JsonTable& overrides)
{
	FilterableConfiguration::ApplyOverrides(document, overrides);
	// Passing true makes the manager forget the screen as well, so a preload that ends later
	// doesn't bring the button back.
	if (Locations.empty() && !RadazNetworkHubButtonManager::IsInstanceNull()) RadazNetworkHubButtonManager::Instance().RemoveRadazNetworkHubButton(true);
}

}
