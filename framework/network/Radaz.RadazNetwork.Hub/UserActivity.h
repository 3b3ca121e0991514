#pragma once
#include <string>
#include <vector>

namespace Radaz::Downloads::Requests { class CachedDownloadRequest; }

namespace Radaz::RadazNetwork::Hub
{

// What is reported about the popup. Several parties know a part of it: the button which icon it showed, the ad service what kind
// of popup came, each picture that it was seen or tapped. All of it waits in a bag until an event is made of it; the event of
// closing empties the bag.
//
//     UserActivity::AddToHubTelemery(UserActivity::OpenReason, "Player");
class UserActivity
{
public:
	static constexpr const char *OpenReason = "open_reason", *IconButtonTapped = "icon_button_tapped", *EntryPoint = "entry_point", *EntryPointDetails = "entry_point_details",
		*NbIconsDisplayed = "nb_icons_displayed", *HubType = "hub_type", *CloseReason = "close_reason", *TotalDuration = "total_duration", *NBDownloadTapped = "nb_download_tapped",
		*ListGamesDisplayed = "list_games_displayed", *ListCreativesDisplayed = "list_creatives_displayed", *ListDownloadTapped = "list_download_tapped",
		*ListCreativeTapped = "list_creatives_tapped", *NBIconsTappedOwned = "nb_icons_tapped_owned", *ConnectionStatus = "connection_status", *ConnectionType = "connection_type",
		*AppName = "app_name", *AppPosition = "app_postion", *VideoSkippedTime = "video_skipped_after", *StoreActionType = "cross_promo_type", *ButtonAnimation = "button_animation",
		*CampaignName = "campaign_name", *CreativeFormat = "creative_format", *POSITION_NUMBER_SESSION = "position_number_session",
		*POSITION_GAME_TAPPED = "position_game_tapped", *LoadedFromCache = "loaded_from_cache", *ResponseTime = "response_time", *DownloadTime = "download_time",
		*KBTransferred = "KB_size", *KBps = "KB_speed", *ServingInfo = "serving_info";
	static constexpr const char *Unknown = "Unknown", *NoTap = "NoTap"; // values

	static void AddToHubTelemery(const std::string& key, const std::string& value);
	static std::string GetValueForKey(const std::string& key); // empty when nobody has said it

	static void CreativesTapped(const std::string& iconName, const std::string& assetName); // only the last one counts
	static void CreativesDisplayed(const std::string& creativeName, const std::string& assetName, bool clearCreativesList);
	static void PromptStore(const std::string& campaignToken);
	static void AddHubButtonAppTappedPosition(const std::string& appPosition);
	static void SetCDNAnalytics(const Downloads::Requests::CachedDownloadRequest* request); // none: all came from the device

	static std::string Joined(const std::vector<std::string>& texts, const char* otherwise); // with commas
	static std::string ListOfInstalledApps(); // codes with commas; empty while nobody knows
	static std::string GetCurrentSessionInterstitialCount();

	static void TapCTAQXHub();
	static void OpenHub();
	static void OpenInterstitial();
	static void CloseInterstitial();
	static void CloseHub();
};

}
