#pragma once
#include <Radaz.AgeGates/AgeGateTypes.h>
#include <Radaz.Configurations/FilterableConfiguration.h>
#include <map>

namespace Radaz::Advertising::Configurations
{

class AdvertisementAdConfig
{
public:
	enum class eWarningViewAction { NONE, AGE_GATE, MESSAGE_BOX, MESSAGE_BOX_AGE_GATE, AGE_GATE_MESSAGE_BOX };

	// Once an ad was shown at one of the first places, the others get only entries that are white-listed.
	struct ConditionalRule
	{
		std::vector<std::string> LocationsCheckedForCondition{"LocationName1"};
		std::vector<std::string> SkipDisplayForTheseLocations{"LocationName2"};
		std::vector<std::string> ServicesToCheck{"DefaultService1", "DefaultService2"}; // empty: all

		static ConditionalRule FromHashtable(const JsonTable& table);
	};
};

// Whether there are ads at all, from which services, and how long they stay away after one: assets/Configs/AdvertisementHelper.json.
// Without it there are none.
class AdvertisementHelperConfiguration : public Radaz::Configurations::FilterableConfiguration
{
public:
	enum class PriorityType
	{
		NONE,
		CYCLE,    // each time another service begins
		WATERFALL // the first one, and the next only if it has nothing
	};

	bool Enabled = false;
	PriorityType AdPriorityType = PriorityType::WATERFALL;
	std::vector<std::string> AdServices; // in capitals
	std::vector<std::string> ListOfDisabledLocations = DefaultDisabledLocations();
	std::vector<std::string> ListOfEnabledTelemetryLocations; // reports at which an ad may come
	std::vector<AdvertisementAdConfig::ConditionalRule> ConditionalLocations;
	int IntroAdvertisementTimeOutTime = 5; // seconds

	// The notice about ads, and the gate before them.
	bool AdvertisementWarningEnabled = false, AdvertisementWarningShowOnce = false;
	int AdvertisementWarningFrequency = 1;
	AdvertisementAdConfig::eWarningViewAction WarningViewAction = AdvertisementAdConfig::eWarningViewAction::NONE;
	AgeGates::AgeGateChallengeType ChallengeType = AgeGates::AgeGateChallengeType::Default;
	bool ExitOnAdvertisementAgeGateFail = false, RemoveAdvertisementOnAgeGateFail = false;
	int AdulthoodAge = 14;

	std::string Key() const override { return "AdvertisementHelper"; }
	bool IsCacheEnabled() const override { return false; }
	int SecondsBetweenInterstitials() const; // the more often the app was started, the less, or as the document says
	int TimedAdInterval() const { return m_BaseTimedAdCooldown + SecondsBetweenInterstitials(); }
	std::vector<std::string> CountriesFilteredByAction(const std::string& action) const;

protected:
	void LoadFromJsonFile(const JsonFile& document) override;

private:
	static std::vector<std::string> DefaultDisabledLocations() { return {"Parent", "Generic_AllTabs", "Generic_Settings", "Generic_StoreBanner", "Generic_Store", "Generic_FAQ"}; }
	void LoadServices(const JsonTable& values);

	std::map<int, int> m_CooldownIntervals; // seconds, from so many launches on
	int m_BaseTimedAdCooldown = 60;
	JsonTable m_FilterActions;
};

}
