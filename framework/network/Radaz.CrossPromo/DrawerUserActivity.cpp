/*
 * Gathers facts about the tray during a run and sends them as events. Callers put single values
 * into a shared bag under fixed keys, while tapped positions and campaign tokens pile up in lists
 * beside it. The two opening events copy a few keys and leave the bag as it is, so later events
 * can use the same values. CloseQXLandingPage takes everything out, fills the gaps with defaults
 * and starts the next page with an empty record.
 */
#include "DrawerUserActivity.h"
#include <Radaz.Analytics/RadazTelemetry.h>
#include <Radaz.RadazNetwork.Hub/UserActivity.h>
#include <Radaz.RadazNetwork/Telemetry/RadazNetworkTelemetry.h>
#include <Radaz.RadazNetwork/Utilities/UriExtensions.h>
#include <Radaz.Ratings/RateThisAppManager.h>
#include <engine/core/PerRun.h>

namespace Radaz::CrossPromo
{

using Analytics::RadazTelemetry;
using Analytics::TelemetryParameters;
using RadazNetwork::Hub::UserActivity;
using RadazNetwork::Utilities::AppFilter;

namespace
{

constexpr const char *NoApps = "NoApps", *NoTap = UserActivity::NoTap;

struct Activity
{
	TelemetryParameters bag;
	std::vector<std::string> campaignTokens, tappedPositions;
	std::string tappedIcon, tappedPicture; // the last ones
};
PerRun<Activity> s_Activity;

std::string YesOrNo(bool value) { return value ? "true" : "false"; }

void AddInstalledApps(TelemetryParameters& to)
{
	// Asked for anew at each call, so the closing report doesn't depend on what the opening one
	// left in the bag.
	const std::string apps = UserActivity::ListOfInstalledApps();
	to["nb_apps_owned"] = std::to_string(SplitAtCommas(apps).size());
	to["list_apps_owned"] = apps.empty() ? NoApps : apps;
}

void AddNoIcons(TelemetryParameters& to)
{
	to[DrawerUserActivity::ListIconsDisplayed] = NoApps;
	to[DrawerUserActivity::NbIconsDisplayed] = "0";
}

// A key that the bag lacks is left out of the event. Looking it up with find keeps the bag from
// gaining empty entries.
void LogCopied(std::string_view event, std::initializer_list<const char*> keys)
{
	TelemetryParameters properties;
	for (const char* key : keys) if (const auto known = s_Activity->bag.find(key); known != s_Activity->bag.end()) properties.insert(*known);
	RadazTelemetry::LogEvent(event, properties);
}

void AddUserProperties(TelemetryParameters& properties, const Ratings::RateThisAppConfiguration& configuration)
{
	properties["rta_maxpersession"] = std::to_string(configuration.MaxPerSession);
	properties["rta_minloopslifetime"] = std::to_string(configuration.MinLoopsLifetime);
	properties["rta_minloopssession"] = std::to_string(configuration.MinLoopsSession);
	properties["rta_showratingspopup"] = YesOrNo(configuration.ShowRatingsPopup);
	properties["rta_showratingspopuponcelifetime"] = YesOrNo(configuration.ShowRatingsPopupOnceLifetime);
	properties["rta_showtofree"] = YesOrNo(configuration.ShowToFree);
	properties["rta_showtopaid"] = YesOrNo(configuration.ShowToPaid);
	properties["rta_showtotrial"] = YesOrNo(configuration.ShowToTrial);
}

}

// A second value under the same key replaces the first, which is how the running duration is kept
// up to date.
void DrawerUserActivity::AddTelemetry(const std::string& key, const std::string& value) { s_Activity->bag[key] = value; }
// Positions and tokens are appended instead, so repeated taps all stay until the closing report
// joins them.
void DrawerUserActivity::AddDrawerAppTappedPosition(const std::string& appPosition) { s_Activity->tappedPositions.push_back(appPosition); }
void DrawerUserActivity::PromptStore(const std::string& campaignToken) { s_Activity->campaignTokens.push_back(campaignToken); }

// Only the last tap is kept, so the closing report can tell whether an icon was tapped, but not
// how often.
void DrawerUserActivity::IconTapped(const std::string& icon, const std::string& filename)
{
	s_Activity->tappedIcon = icon;
	s_Activity->tappedPicture = filename;
}

void DrawerUserActivity::OpenQXDrawer()
{
	// The placeholders go into the bag itself and stay there until a real list replaces them.
	if (!s_Activity->bag.contains(ListIconsDisplayed)) AddNoIcons(s_Activity->bag);
	AddInstalledApps(s_Activity->bag);
	LogCopied("OpenQXDrawer", {EntryPoint, "list_apps_owned", ListIconsDisplayed, "nb_apps_owned", NbIconsDisplayed});
}

void DrawerUserActivity::OpenQXPromptDrawer()
{
	// Needs the name that the tap has put into the bag. The answer is stored there too, because
	// LogCopied reads only from the bag.
	AddTelemetry("app_currently_installed", YesOrNo(AppFilter::IsAppInstalled(s_Activity->bag[AppName])));
	LogCopied("OpenQXPromptDrawer", {AppName, "app_currently_installed", AppNameDetails, AppPosition, EntryPoint, ListIconsDisplayed, NbIconsDisplayed});
}

void DrawerUserActivity::CloseQXLandingPage()
{
	// Taken out in one step, so nothing of this page gets into the next one's report. A second
	// call in a row would report defaults.
	const Activity activity = std::exchange(*s_Activity, {});
	// These stand unless the bag has its own value for the key, as with a close reason of
	// "CloseApp".
	TelemetryParameters properties{{CloseReason, "Play"}, {"early_concept_response", "N/A"}, {Duration, "0"}, {DrawerDisplayed, "false"}};
	for (const char* key : {CloseReason, Duration, DrawerDisplayed, EntryPoint, ListIconsDisplayed, NbIconsDisplayed})
		if (const auto known = activity.bag.find(key); known != activity.bag.end()) properties[key] = known->second;
	// Icons count only if the tray was really seen. With six in the bag but no DrawerDisplayed,
	// the report says "NoApps" and "0".
	if (!properties.contains(ListIconsDisplayed) || properties[DrawerDisplayed] == "false") AddNoIcons(properties);

	const bool hasTapped = !activity.tappedIcon.empty();
	AddInstalledApps(properties);
	properties["position_game_tapped"] = UserActivity::Joined(activity.tappedPositions, NoTap);
	properties["campaign_name"] = UserActivity::Joined(activity.campaignTokens, NoTap);
	// Either "0" or "1": after three taps it is still "1", with the last icon named below, while
	// the campaign names hold every token added.
	properties["nb_icons_tapped"] = hasTapped ? "1" : "0";
	properties["list_icons_tapped"] = hasTapped ? activity.tappedIcon : NoTap;
	properties["list_icons_tapped_details"] = hasTapped ? activity.tappedPicture : NoTap;
	properties["nb_icons_tapped_owned"] = AppFilter::IsAppInstalled(activity.tappedIcon) ? "1" : "0";
	RadazNetwork::Telemetry::RadazNetworkTelemetry::SetConnectionStatus(properties);
	// Without a rating manager these properties are missing from the event, not set to defaults.
	if (!Ratings::RateThisAppManager::IsInstanceNull()) AddUserProperties(properties, Ratings::RateThisAppManager::Instance().Config());
	RadazTelemetry::LogEvent("CloseLandingPage", properties);
}

}
