#pragma once
#include <engine/core/Class.h>
#include <string>

namespace Radaz::RadazNetwork::Telemetry
{

// What the network of sibling apps remembers of this player, kept as JSON under these names. Days are "yyyy-MM-dd".
struct RadazNetworkTracking
{
	std::string ProjectID = "Unknown"; // this app's code
	bool RadazIDCreated = false;       // the player is new in this run
	int TotalNbInstall = 0, TotalNbLaunch = 0;
	bool iCloudEnabled = false;
	bool ReInstall = false;
	std::string FirstTimeInstallDate, InitialInstallDate, ReInstallDate;
	bool SearchAdDataAvailable = false;
	int TotalAdsSeen = 0; // of those that came by themselves
	std::string ListOfInstalledApps = "Unknown"; // siblings' codes, with commas
	int NbDaysSinceInitialInstall = 0, NbDaysSinceReInstall = 0;
	int TotalRewardedAdsCached = 0, TotalRewardedAdsViewed = 0, TotalRewardedAdButtonTaps = 0, TotalCurrencyFromRewardedAds = 0;
	bool RewardedAdsEligible = true;

	FIELDS(ProjectID, RadazIDCreated, TotalNbInstall, TotalNbLaunch, iCloudEnabled, ReInstall, FirstTimeInstallDate, InitialInstallDate, ReInstallDate, SearchAdDataAvailable,
		TotalAdsSeen, ListOfInstalledApps, NbDaysSinceInitialInstall, NbDaysSinceReInstall, TotalRewardedAdsCached, TotalRewardedAdsViewed, TotalRewardedAdButtonTaps,
		TotalCurrencyFromRewardedAds, RewardedAdsEligible)
};

}
