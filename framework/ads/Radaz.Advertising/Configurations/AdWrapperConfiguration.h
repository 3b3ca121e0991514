#pragma once
#include "../AdConfig.h"
#include <Radaz.Configurations/FilterableConfiguration.h>

namespace Radaz::Advertising::Configurations
{

// The document of an ad service: what it shows where, and when the first ad may come. Each service derives its own, with a key.
class AdWrapperConfiguration : public Radaz::Configurations::FilterableConfiguration
{
public:
	using AdEntry = AdConfig::AdEntry;

	bool Enabled = false;
	bool InterstitialsFirstRun = false;     // also on the first day
	int MinutesBeforeFirstAd = 0;           // that the app has been played altogether
	int SecondsBeforeFirstAdForSession = 0; // since this start
	int AdHandlerWaitTime = 10;             // seconds; who hasn't answered by then has failed
	int AdHandlerCleanupTimer = 30;
	bool PreloadRequired = true;            // what isn't loaded when it is asked for isn't shown
	bool PreloadOnInitialize = false;
	bool ShowExitGate = true;               // for all entries
	std::vector<AdEntry> Locations{AdEntry()};
	std::vector<std::string> IgnoreTimeLocations; // where an ad may follow right after another

	// For the service itself, whose handlers and wrapper read them.
	std::string SDKPrimaryID, SDKSecondaryID;  // by which it knows the app
	bool TestModeEnabled = false;              // it shows samples that nobody pays for
	bool UseAdvertisementButton = false;
	std::vector<std::string> IgnoreFrequencies, Parameters;

	bool IsCacheEnabled() const override { return false; }
	void AddLocation(const AdEntry& newLocation); // until the document is read again; one that is there already stays

protected:
	void LoadFromJsonFile(const JsonFile& document) override;

private:
	void LoadLocations(const JsonTable& values);
};

}
