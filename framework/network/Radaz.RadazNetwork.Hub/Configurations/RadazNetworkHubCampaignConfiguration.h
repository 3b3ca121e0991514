#pragma once
#include "../RadazNetworkHubCycle.h"
#include <Radaz.Configurations/FilterableConfiguration.h>
#include <Radaz.RadazNetwork.Creatives/RadazNetworkCreativesConfiguration.h>

namespace Radaz::RadazNetwork::Hub::Configurations
{

using Radaz::Downloads::Requests::Configurations::RadazNetworkCreativesConfiguration;

// Which sibling apps the popup shows, and on which occasions:
//
//     {"Campaigns": {"Interstitial": {"Locations": ["ReplayButton"], "Apps": ["ZUP", "RON"]}, "Hub": {...}}}
//
// "Interstitial" shows one app at a time, "Hub" all of them.
class RadazNetworkHubCampaignConfiguration : public Radaz::Configurations::FilterableConfiguration
{
public:
	struct LocationEntry
	{
		std::vector<std::string> Apps, Locations;
		std::string Type;
		int MaxNbIconToShow = 0; // 0: all of them
		RadazNetworkHubCycle::eType CycleType = RadazNetworkHubCycle::eType::ResumeCycle;
		int AppIndex = 0;               // whose turn it is
		bool SuppressExitGate = true;   // a grown-up who has passed the gate isn't asked again until the popup closes

		static std::shared_ptr<LocationEntry> FromHashtable(const std::string& type, const JsonTable& table, const RadazNetworkHubCampaignConfiguration& config);
		std::string GetApp(); // there must be one
		void SetNextIndex();
		void LoadAppCyclePosition();
		void SaveAppCyclePosition(); // it has been shown, or can't be: the next one's turn

	private:
		std::string SaveKey() const { return Type + "_RADAZ_NETWORK_CAMPAIGN_INDEX"; }
	};

	std::vector<std::shared_ptr<LocationEntry>> Locations; // those who hold one keep it when the next document comes

	std::string Key() const override { return "RadazNetworkHubCampaign"; }

	std::shared_ptr<LocationEntry> GetLocationByType(const std::string& locationType) const;
	std::shared_ptr<RadazNetworkCreativesConfiguration::AppMetadata> GetAppMetadata(const std::string& appName) const { return RadazNetworkCreativesConfiguration::GetAppMetadata(appName); }

	// Without those that the child has already or that can't be had where she lives.
	static std::vector<std::string> FilterApps(std::vector<std::string> apps, const RadazNetworkHubCampaignConfiguration& config);

protected:
	void LoadFromJsonFile(const JsonFile& document) override;

private:
	bool m_RePrioritizeInstalledApps = true, m_ShowInstalledApps = false;
};

}
