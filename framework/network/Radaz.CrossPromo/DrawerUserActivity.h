#pragma once
#include <string>

namespace Radaz::CrossPromo
{

// What is reported about the tray and its landing page. Each party adds what it knows to one bag; the page's closing reports
// all of it and empties the bag.
//
//     DrawerUserActivity::AddTelemetry(DrawerUserActivity::EntryPoint, "LandingPage");
class DrawerUserActivity
{
public:
	static constexpr const char *AppName = "app_name", *AppNameDetails = "app_name_details", *AppPosition = "app_position", *CloseReason = "close_reason",
		*DrawerDisplayed = "drawer_displayed", *Duration = "duration", *EntryPoint = "entry_point", *ListIconsDisplayed = "list_icons_displayed",
		*NbIconsDisplayed = "nb_icons_displayed";

	static void AddTelemetry(const std::string& key, const std::string& value);
	static void IconTapped(const std::string& icon, const std::string& filename);
	static void AddDrawerAppTappedPosition(const std::string& appPosition);
	static void PromptStore(const std::string& campaignToken);

	static void OpenQXDrawer();
	static void OpenQXPromptDrawer();
	static void CloseQXLandingPage();
};

}
