#pragma once
#include <Radaz.Configurations/FilterableConfiguration.h>
#include <Radaz.RadazNetwork.Hub/RadazNetworkHubCycle.h>

namespace Radaz::RadazNetwork::Hub::Button
{

// How the button behaves on one screen.
struct LocationEntry
{
	bool EnabledForPaidUser = false;   // whether there is one at all
	int AppCycleTimeInSecs = 5;        // each guest's time; 0: the first one stays
	int CycleStartDelayInSecs = 10;    // more time for the first one
	glm::vec2 ButtonOffsetPercentage{0}; // "10,0": so much nearer to the middle of the screen than its template says

	static LocationEntry FromHashtable(const JsonTable& table);
};

// Which sibling apps the button shows one after another, and on which screens it is:
//
//     {"Apps": ["LUM", "BOL"], "CycleType": "SessionCycle", "Mask": "HubButton_Mask_256.png",
//      "Locations": {"MainMenu": {"EnabledForPaidUser": true, "AppCycleTimeInSecs": 12}}}
class RadazNetworkHubButtonConfiguration : public Radaz::Configurations::FilterableConfiguration
{
public:
	struct ButtonType
	{
		std::string Name;
		bool IsUsed = false; // all of them come once before one comes again
	};

	std::vector<std::string> Apps; // their codes; "LUM_2" is another record of LUM
	std::vector<ButtonType> SimpleAnimations{{"Icon_Sparkle"}}; // templates, one for each visit to a screen
	RadazNetworkHubCycle::eType CycleType = RadazNetworkHubCycle::eType::NoCycle;
	bool ShowExitGate = true;      // a grown-up is asked before the store
	bool UseButtonAgeGate = false; // and before the popup opens
	std::string Mask, Outline;     // pictures on the content server that lie on every icon
	std::map<std::string, LocationEntry> Locations;

	std::string Key() const override { return "RadazNetworkHubButton"; }
	std::vector<std::string> GetRemoteTextureUris() const; // of all pictures that it may show
	static std::string CodeOf(const std::string& app) { return app.substr(0, app.find('_')); }

protected:
	void LoadFromJsonFile(const JsonFile& document) override;
	void ApplyOverrides(JsonFile& document, const JsonTable& overrides) override;
};

}
