#pragma once
#include "CrossPromoLocation.h"
#include <Radaz.Configurations/FilterableConfiguration.h>
#include <Radaz.RadazNetwork.Creatives/RadazNetworkCreativesConfiguration.h>
#include <Radaz.RadazNetwork.Hub/RadazNetworkHubCycle.h>

namespace Radaz::CrossPromo
{

// One guest in the tray. All that is shown of him stands in the document about the sibling apps.
class CrossPromoAppData
{
public:
	using Metadata = Downloads::Requests::Configurations::RadazNetworkCreativesConfiguration::AppMetadata;

	explicit CrossPromoAppData(std::string appAcronym) : m_AppAcronym(std::move(appAcronym)) {}

	const std::string& AppAcronym() const { return m_AppAcronym; }
	std::shared_ptr<Metadata> AppMetadata() const; // none when that document has lost him
	std::string StoreKey() const;
	std::string AppFullTitle() const;
	std::string TrayIconImagePath() const;         // of the icon that was chosen last
	void CalculateWeightedCreative() const;        // chooses another icon, if he has several

private:
	std::string m_AppAcronym;
};

// The tray of sibling apps: who sits in it, in which order, and on which screens it is.
//
//     {"AppDetails": ["LUM", "BOL"], "Locations": {"LandingPage": {"SkipUntilSessionCount": 3, "AllowTrayToClose": true}}}
class CrossPromoConfiguration : public Configurations::FilterableConfiguration
{
public:
	enum class eAdTextPosition { LEFT, RIGHT };

	static constexpr const char* DefaultLocation = "LandingPage";

	bool Enabled = true;
	bool SkipLandingPage = false;
	bool ShowAgeGate = false;           // a grown-up is asked before the store opens
	bool ShowAgeGateImage = true;       // with the icon that was tapped
	float AgeGateMessageDisplayDelay = 1;
	bool SuppressExitGate = false;      // and only once as long as the tray is there
	float AutoOpenTime = 15;            // seconds after which it opens by itself; 0: never
	float CrossPromoSceneFadeInTime = 1;
	float TrayTargetAspectRatio = 4 / 3.f, TrayScaler = 1; // so large it is in a window of that shape, and smaller in lower ones
	std::string AdTextLocalizationKey = "AD_WORD", AdText = "AD";
	eAdTextPosition AdTextPosition = eAdTextPosition::LEFT;
	std::string MaskImagePath, HighlightImagePath; // pictures that lie on every icon
	bool HideTrayIfNoContent = false;   // as long as no icon is there
	float TrayPopUpTime = 0.3f;
	bool ReprioritizeInstalledApps = true, ShowInstalledApps = false; // those that the player has already: last, or not at all
	bool AutoScrollingEnabled = false;
	bool DestroyCrossPromoOnDisable = true;

	std::string Key() const override { return "RadazNetworkDrawer"; }
	const std::vector<CrossPromoAppData>& AppDetails() const { return m_AppDetails; } // as they sit
	const CrossPromoAppData* Item(std::string_view appAcronym) const;
	CrossPromoLocation* Location(const std::string& name); // none: the tray isn't there

	std::vector<std::string> GetRemoteTextureUris() const; // of all pictures that it may show
	void SaveAppCycleSettings(); // he who sits first now has had his turn

protected:
	void LoadFromJsonFile(const JsonFile& document) override;

private:
	void AddLocationEntries(const JsonTable& locations);
	void AddApps(const std::vector<std::string>& codes);
	void FilterAppsByCycleType(std::vector<std::string>& apps);

	std::vector<CrossPromoAppData> m_AppDetails;
	std::map<std::string, CrossPromoLocation> m_Locations;
	int m_MaxNbIconInTray = 0; // 0: all
	RadazNetwork::Hub::RadazNetworkHubCycle::eType m_CycleType = RadazNetwork::Hub::RadazNetworkHubCycle::eType::NoCycle;
	int m_AppIndex = 0; // of him who sits first
};

}
