/*
 * Adds a script command that shows the popup without waiting for the game to ask for it.
 * ShowSiblings takes the kind of ad and perhaps a film, makes an entry of its own, lets the hub's
 * ad service cache and play it, and fails the script when no popup is up afterwards.
 */
#include "RadazNetworkHubWrapper.h"
#include "Services/RadazNetworkHubAdService.h"
#include <Radaz.RadazNetwork.Creatives/RadazNetworkCreativesConfiguration.h>
#include <engine/scripts/Script.h>

namespace Radaz::RadazNetwork::Hub
{

namespace
{

using Advertising::AdConfig;
using Downloads::Requests::CachedDownloadRequest;
using Downloads::Requests::Configurations::RadazNetworkCreativesConfiguration;
using Services::RadazNetworkHubAdService;

// All apps have this film from now on.
void UseFilm(const std::filesystem::path& film)
{
	// The copy lies in the download cache under its bare file name, the same that the list below
	// gives as its URI.
	const std::filesystem::path file = CachedDownloadRequest::CachePath() / "prod" / film.filename();
	std::filesystem::create_directories(file.parent_path());
	std::filesystem::copy_file(film, file, std::filesystem::copy_options::overwrite_existing);
	const auto films = std::make_shared<ConfigURIs>();
	films->Creatives.push_back({film.filename().string()});
	// One list is shared by all apps, so a choice made for one holds for the others. It replaces
	// what the document gave them.
	for (const auto& app : RadazNetworkCreativesConfiguration::AppNames()) app->VideoURIInfo = films;
}

Routine ShowSiblings(Script&, ScriptLine& line)
{
	const std::string type = line.Text("the kind of ad");
	RadazNetworkHubAdService* ads = RadazNetworkHubAdService::Instance();
	if (!ads) Script::Fail("there are no sibling apps");
	if (!line.AtEnd()) UseFilm(line.Text("a film"));
	AdConfig::AdEntry entry;
	entry.Type = type;
	entry.Location = type == "HubButton" ? "MainMenuHubButton" : "ReplayButton";
	if (type == "Video") entry.CloseButtonTimer = 5;
	ads->CacheAd(entry);
	// Waits 300 frames at most. The ad is played even if it isn't cached by then, and the check
	// after it tells whether that worked.
	for (int frame = 0; frame < 300 && !ads->IsAdCached(entry); ++frame) co_await NextFrame();
	ads->PlayAd(AdExtensions::AdType(entry));
	if (!ads->MoreRadazHubIsShowing()) Script::Fail("no app has what is needed for it");
}
const ScriptCommand s_Siblings("siblings", "siblings HubButton: the popup with the sibling apps, whatever the rules say; also Interstitial, and Video with a film's path", &ShowSiblings);

}

}
