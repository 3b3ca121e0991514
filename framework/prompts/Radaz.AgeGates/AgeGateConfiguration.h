#pragma once
#include "AgeGateTypes.h"
#include <Radaz.Configurations/FilterableConfiguration.h>
#include <map>

namespace Radaz::AgeGates
{

// What gates ask, and where: assets/Configs/AgeGate.json.
//
//     {"DefaultAgeGateChallengeType": "Sequence", "AgeGateOverrides": {"Drawer": "ExitGate"}}
class AgeGateConfiguration : public Radaz::Configurations::FilterableConfiguration
{
public:
	int MinimumAge = 0, MaximumAge = 114;
	bool ShowESRBLogoInExitGate = true;       // the rating board's, where an app is about to be downloaded
	bool ShowCloseButton = true;
	bool FullScreenCloseButtonEnabled = true; // for gates that ads open
	float AgeEnteredDelay = 0;                // seconds until an age that was typed looks complete
	AgeGates::AgeGateChallengeType AgeGateChallengeType = AgeGates::AgeGateChallengeType::Default;
	std::vector<std::string> ExitGateImages = DefaultImages();

	std::string Key() const override { return "AgeGate"; }
	AgeGates::AgeGateChallengeType GetLocationOverride(const std::string& location) const; // else the default one

	static std::vector<std::string> DefaultImages() { return {"APPLE", "CLOUD", "FLOWER", "HEART", "HOUSE", "LEAF", "AIRPLANE", "STAR", "SUN"}; }

protected:
	void LoadFromJsonFile(const JsonFile& document) override;

private:
	std::map<std::string, AgeGates::AgeGateChallengeType> _overridenChallengeLocations;
};

// Holds the configuration from start-up on.
class AgeGateInitializer
{
public:
	static AgeGateConfiguration* Configuration(); // none before the package has started
};

}
