/*
 * Gathers facts about one showing of the popup and turns them into telemetry events. Callers put
 * single values into the bag and add creatives, taps and campaign tokens to lists beside it.
 * Before an event is sent, the lists are summed up as texts in the bag, and Log then picks the
 * keys that the event names. The opening and tap events leave the state as it is, so the closing
 * event can still report it; closing then starts afresh.
 */
#include "UserActivity.h"
#include <Radaz.Analytics/RadazTelemetry.h>
#include <Radaz.Downloads/Requests/CachedDownloadRequest.h>
#include <Radaz.RadazNetwork/Services/RadazNetworkService.h>
#include <Radaz.RadazNetwork/Utilities/UriExtensions.h>
#include <engine/core/PerRun.h>
#include <engine/files/NumberText.h>

namespace Radaz::RadazNetwork::Hub
{

using Analytics::RadazTelemetry;
using RadazNetwork::Services::RadazNetworkService;

namespace
{

using Creatives = std::vector<std::pair<std::string, std::string>>; // of each app one, in the order in which they came

// What is known of the current showing; of all this only the count of interstitials outlives a
// closing event.
struct State
{
	std::map<std::string, std::string> bag;
	Creatives displayed;
	std::optional<std::pair<std::string, std::string>> tapped;
	std::vector<std::string> campaignTokens, tappedPositions;
	int interstitials = 0;
};

PerRun<State> s_State;

// "ZUP_Promo_EN_1024.png" is "ZUP_Promo_EN" in the format "1024.png".
void RemoveCreativeFormat(std::vector<std::string>& names)
{
	std::vector<std::string> kept;
	for (const std::string& name : names)
	{
		// Looks for the last two separators: in "ZUP_Promo_EN_1024.png" end is the dot at 17 and
		// before the underscore at 12.
		const size_t end = name.find_last_of("_."), before = end == name.npos || end == 0 ? name.npos : name.find_last_of("_.", end - 1);
		// A third separator must stand further left. "Promo_1024.png" has only two, so it is left
		// out of the list.
		if (before == name.npos || before == 0 || name.find_last_of("_.", before - 1) == name.npos) continue; // has no format
		// Each name overwrites the format of the one before. As the tapped creative is handled
		// after the displayed ones, its format is the one that stays.
		s_State->bag[UserActivity::CreativeFormat] = fmt::format("{}.{}", name.substr(before + 1, end - before - 1), name.substr(end + 1));
		std::string rest = name.substr(0, before);
		// Dots left in the name become underscores too: "A.B_C_1024.png" ends up as "A_B_C".
		std::ranges::replace(rest, '.', '_');
		kept.push_back(std::move(rest));
	}
	names = std::move(kept);
}

enum class Names { Whole, WithoutFormat };

// Writes the lists into the bag without emptying them, so it can run again for each event of the
// same showing and replaces its earlier results.
void CountCreatives(Names names)
{
	State& state = *s_State;
	std::vector<std::string> apps, displayed, tapped;
	for (const auto& [app, creative] : state.displayed)
	{
		apps.push_back(app);
		displayed.push_back(creative);
	}
	if (state.tapped) tapped.push_back(state.tapped->second);
	if (names == Names::WithoutFormat)
	{
		RemoveCreativeFormat(displayed);
		RemoveCreativeFormat(tapped);
	}
	const bool isOwned = state.tapped && RadazNetwork::Utilities::AppFilter::IsAppInstalled(state.tapped->first);
	// Counts the apps, not the names, because RemoveCreativeFormat may have shortened the list of
	// names.
	state.bag[UserActivity::NbIconsDisplayed] = std::to_string(apps.size());
	state.bag[UserActivity::ListGamesDisplayed] = UserActivity::Joined(apps, UserActivity::Unknown);
	state.bag[UserActivity::ListCreativesDisplayed] = UserActivity::Joined(displayed, UserActivity::Unknown);
	state.bag[UserActivity::ListCreativeTapped] = UserActivity::Joined(tapped, UserActivity::NoTap);
	state.bag[UserActivity::ListDownloadTapped] = state.tapped ? state.tapped->first : UserActivity::NoTap;
	state.bag[UserActivity::NBIconsTappedOwned] = isOwned ? "1" : "0";
}

// A key that nobody has set is still sent, as "Unknown", so an event has the same set of
// properties every time.
void Log(const char* event, std::initializer_list<const char*> keys)
{
	Analytics::TelemetryParameters properties;
	for (const char* key : keys)
	{
		const auto found = s_State->bag.find(key);
		properties[key] = found == s_State->bag.end() ? UserActivity::Unknown : found->second;
	}
	RadazTelemetry::LogEvent(event, properties, false);
}

void SumUpShowing(Names names)
{
	CountCreatives(names);
	s_State->bag[UserActivity::CampaignName] = UserActivity::Joined(s_State->campaignTokens, UserActivity::NoTap);
	// emplace leaves an existing reason alone; "Play" is reported only when nobody has given
	// another.
	s_State->bag.emplace(UserActivity::CloseReason, "Play");
}

// Has to run after Log, which still reads the bag. The count of interstitials is carried over,
// since it goes on from one showing to the next.
void BeginAnew()
{
	const int interstitials = s_State->interstitials;
	*s_State = {};
	s_State->interstitials = interstitials;
}

}

void UserActivity::AddToHubTelemery(const std::string& key, const std::string& value) { s_State->bag[key] = value; }

std::string UserActivity::GetValueForKey(const std::string& key)
{
	// Uses find, because [] would leave an empty entry behind, and Log would send that instead of
	// "Unknown".
	const auto found = s_State->bag.find(key);
	return found == s_State->bag.end() ? "" : found->second;
}

void UserActivity::CreativesTapped(const std::string& iconName, const std::string& assetName) { s_State->tapped = {iconName, assetName}; }

void UserActivity::CreativesDisplayed(const std::string& creativeName, const std::string& assetName, bool clearCreativesList)
{
	Creatives& all = s_State->displayed;
	if (clearCreativesList) all.clear();
	// An app is listed once, with its latest creative, and moves to the end: ABC, DEF and then ABC
	// again gives DEF, ABC.
	std::erase_if(all, [&](const auto& each) { return each.first == creativeName; });
	all.emplace_back(creativeName, assetName);
}

void UserActivity::PromptStore(const std::string& campaignToken) { s_State->campaignTokens.push_back(campaignToken); }
void UserActivity::AddHubButtonAppTappedPosition(const std::string& appPosition) { s_State->tappedPositions.push_back(appPosition); }

// Without a request the figures are "0", the source is "Local" and the cache flag is "True". A
// request that was itself answered from the cache gives "True" as well, but keeps its own figures.
void UserActivity::SetCDNAnalytics(const Downloads::Requests::CachedDownloadRequest* request)
{
	AddToHubTelemery(KBTransferred, request ? std::to_string(request->KBsDownloaded) : "0");
	AddToHubTelemery(KBps, request ? NumberText(request->DataTransferSpeed) : "0");
	AddToHubTelemery(DownloadTime, request ? NumberText(request->DownloadTime) : "0");
	AddToHubTelemery(ServingInfo, request ? request->SeverInfo : "Local");
	AddToHubTelemery(ResponseTime, request ? NumberText(request->ResponseTime) : "0");
	AddToHubTelemery(LoadedFromCache, !request || request->LoadedFromCache ? "True" : "False");
}

// "ABC" and "DEF" give "ABC,DEF"; an empty list gives the text in otherwise.
std::string UserActivity::Joined(const std::vector<std::string>& texts, const char* otherwise) { return texts.empty() ? otherwise : fmt::format("{}", fmt::join(texts, ",")); }
std::string UserActivity::ListOfInstalledApps() { return RadazNetworkService::IsReady() ? RadazNetworkService::UserTelemetry().ListOfInstalledApps : ""; }
std::string UserActivity::GetCurrentSessionInterstitialCount() { return std::to_string(s_State->interstitials); }

// ---- events ----

void UserActivity::TapCTAQXHub()
{
	CountCreatives(Names::Whole);
	Log("TapCTAQXHub", {OpenReason, IconButtonTapped, EntryPoint, HubType, AppName, AppPosition, ListDownloadTapped, ListCreativesDisplayed, ListCreativeTapped, ListGamesDisplayed,
		NbIconsDisplayed, NBIconsTappedOwned, ButtonAnimation});
}

void UserActivity::OpenHub()
{
	CountCreatives(Names::Whole);
	Log("OpenHub", {OpenReason, IconButtonTapped, ButtonAnimation, NbIconsDisplayed, EntryPoint, EntryPointDetails, HubType});
}

void UserActivity::OpenInterstitial()
{
	// Counted at the opening, so the closing event of the third interstitial reports position "3".
	++s_State->interstitials;
	CountCreatives(Names::Whole);
	Log("OpenInterstitial", {OpenReason, IconButtonTapped, NbIconsDisplayed, EntryPoint, EntryPointDetails, HubType});
}

void UserActivity::CloseInterstitial()
{
	// Shortening the names also puts CreativeFormat into the bag, which this event sends; it must
	// therefore come before Log.
	SumUpShowing(Names::WithoutFormat);
	AddToHubTelemery(POSITION_NUMBER_SESSION, GetCurrentSessionInterstitialCount());
	Log("CloseInterstitial", {NBIconsTappedOwned, CreativeFormat, EntryPoint, EntryPointDetails, HubType, CloseReason, TotalDuration, NBDownloadTapped, ListGamesDisplayed,
		ListCreativesDisplayed, ListDownloadTapped, ListCreativeTapped, CampaignName, ConnectionStatus, ConnectionType, POSITION_NUMBER_SESSION, LoadedFromCache, ResponseTime,
		DownloadTime, KBTransferred, KBps, ServingInfo});
	BeginAnew();
}

void UserActivity::CloseHub()
{
	// The names stay whole here, and the event has no key for the format.
	SumUpShowing(Names::Whole);
	AddToHubTelemery(POSITION_GAME_TAPPED, Joined(s_State->tappedPositions, NoTap));
	Log("CloseHub", {NBIconsTappedOwned, IconButtonTapped, ButtonAnimation, EntryPoint, EntryPointDetails, HubType, CloseReason, TotalDuration, NbIconsDisplayed, NBDownloadTapped,
		ListGamesDisplayed, ListCreativesDisplayed, ListDownloadTapped, ListCreativeTapped, CampaignName, POSITION_GAME_TAPPED, ConnectionStatus, ConnectionType});
	BeginAnew();
}

}
