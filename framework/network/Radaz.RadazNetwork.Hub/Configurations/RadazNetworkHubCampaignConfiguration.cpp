/*
 * Turns the campaign document into lists of apps that can be shown, and keeps track of whose turn
 * it is in each. LoadFromJsonFile reads the two flags, then builds a LocationEntry for each
 * campaign it knows; FilterApps settles the apps and their order before the saved position is
 * looked up. Later GetApp tells the app whose turn it is, and SaveAppCyclePosition moves on to the
 * next.
 */
#include "RadazNetworkHubCampaignConfiguration.h"
#include <Radaz.Extensions/DictionaryExtensions.h>
#include <Radaz.RadazNetwork/Distribution/RadazNetworkDistributionConfiguration.h>
#include <Radaz.RadazNetwork/Utilities/UriExtensions.h>
#include <Radaz.Saving/SaveManager.h>

namespace Radaz::RadazNetwork::Hub::Configurations
{

using Extensions::IDictionaryExtensions;
using LocationEntry = RadazNetworkHubCampaignConfiguration::LocationEntry;
using Saving::SaveManager;
using RadazNetwork::Utilities::AppFilter;
using RadazNetwork::Utilities::RadazNetworkDistributionUtility;

namespace { constexpr const char* Campaigns[] = {"Hub", "Interstitial"}; }

// ---- whose turn it is ----

std::string LocationEntry::GetApp()
{
	// An index past the end starts over at the first app. With an empty list at() throws.
	if (AppIndex >= int(Apps.size())) AppIndex = 0;
	return Apps.at(size_t(AppIndex));
}

// Three apps go 0, 1, 2 and back to 0. The empty list is caught first, because the remainder by
// zero is undefined.
void LocationEntry::SetNextIndex() { AppIndex = Apps.empty() ? 0 : (AppIndex + 1) % int(Apps.size()); }

void LocationEntry::LoadAppCyclePosition()
{
	AppIndex = CycleType == RadazNetworkHubCycle::eType::ResumeCycle ? SaveManager::Instance().Load(SaveKey(), 0) : 0;
	// The saved index may stem from a longer list: 4 no longer fits when only three apps are left.
	if (AppIndex < 0 || AppIndex >= int(Apps.size())) AppIndex = 0;
}

void LocationEntry::SaveAppCyclePosition()
{
	// Without a cycle the index isn't moved. The other types move on, but only ResumeCycle writes
	// the new index down; it is already that of the next app.
	if (CycleType == RadazNetworkHubCycle::eType::NoCycle) return;
	SetNextIndex();
	if (CycleType == RadazNetworkHubCycle::eType::ResumeCycle) SaveManager::Instance().Save(SaveKey(), AppIndex);
}

// ---- the document ----

std::shared_ptr<LocationEntry> LocationEntry::FromHashtable(const std::string& type, const JsonTable& table, const RadazNetworkHubCampaignConfiguration& config)
{
	const auto campaign = std::make_shared<LocationEntry>();
	campaign->Type = type;
	campaign->Locations = AppFilter::TextsIn(table, "Locations");
	campaign->CycleType = RadazNetworkHubCycle::CycleType(IDictionaryExtensions::GetValue(table, "CycleType", "ResumeCycle"));
	campaign->MaxNbIconToShow = IDictionaryExtensions::GetValue(table, "MaxNbIconToShow", 0);
	campaign->SuppressExitGate = IDictionaryExtensions::GetValue(table, "SuppressExitGateOnSuccess", true);
	campaign->Apps = FilterApps(AppFilter::TextsIn(table, "Apps"), config);
	// Cut after filtering, so that apps which can't be shown take up no places. A negative number
	// is raised to 0 before the conversion to size_t, where it would become huge, and leaves no
	// apps.
	if (campaign->MaxNbIconToShow != 0) campaign->Apps.resize(std::min(campaign->Apps.size(), size_t(std::max(campaign->MaxNbIconToShow, 0))));
	// Must come last: it needs Type for the key, CycleType, and the final number of apps to check
	// the index against.
	campaign->LoadAppCyclePosition();
	return campaign;
}

void RadazNetworkHubCampaignConfiguration::LoadFromJsonFile(const JsonFile& document)
{
	const JsonTable& values = document.Values();
	if (values.IsEmpty()) return;
	// Both flags are read before the campaigns, since FilterApps uses them while these are built.
	m_RePrioritizeInstalledApps = IDictionaryExtensions::GetValue(values, "ReprioritizeInstalledApps", true);
	m_ShowInstalledApps = IDictionaryExtensions::GetValue(values, "ShowInstalledApps", false);
	Locations.clear();
	const JsonValue* campaigns = values.Find("Campaigns");
	if (!campaigns) return;
	// A campaign counts only if its name is in the list above and the distribution document has it
	// available as well.
	for (const auto& [name, campaign] : campaigns->Table())
		if (std::ranges::find(Campaigns, name) != std::end(Campaigns) && RadazNetworkDistributionUtility::IsAppAvailable(name))
			Locations.push_back(LocationEntry::FromHashtable(name, campaign.Table(), *this));
}

std::vector<std::string> RadazNetworkHubCampaignConfiguration::FilterApps(std::vector<std::string> apps, const RadazNetworkHubCampaignConfiguration& config)
{
	std::erase_if(apps, [](const std::string& app) { return !RadazNetworkDistributionUtility::IsAppAvailable(app); });
	const auto isMissing = [](const std::string& app) { return !AppFilter::IsAppInstalled(app); };
	if (!config.m_ShowInstalledApps) std::erase_if(apps, [&](const std::string& app) { return !isMissing(app); });
	else if (config.m_RePrioritizeInstalledApps) std::ranges::stable_partition(apps, isMissing);
	// Done last, because removing or moving apps afterwards would shift the places.
	AppFilter::PutPinnedFifth(apps);
	return apps;
}

std::shared_ptr<LocationEntry> RadazNetworkHubCampaignConfiguration::GetLocationByType(const std::string& locationType) const
{
	for (const auto& campaign : Locations) if (campaign->Type == locationType) return campaign;
	return nullptr;
}

}
