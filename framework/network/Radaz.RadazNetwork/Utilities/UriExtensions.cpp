/*
 * Builds the addresses of pictures and films from the network's base address, reads and orders
 * lists of sibling codes, and holds the event through which PauseEventHelper passes on pauses.
 */
#include "UriExtensions.h"
#include "../CrossPromotionService.h"
#include "../Services/RadazNetworkService.h"
#include "PauseEventHelper.h"
#include <Radaz.RadazNetwork.Creatives/ConfigURIs.h>

namespace Radaz::RadazNetwork::Utilities
{

REGISTER(PauseEventHelper)

using Services::RadazNetworkService;

std::string UriExtensions::BuildAssetUri(const std::string& assetName) { return RadazNetworkService::Uri() + "/" + assetName; }

void UriExtensions::BuildAssetUri(const std::shared_ptr<ConfigURIs>& config, std::vector<std::string>& uris)
{
	if (config) for (const auto& creative : config->Creatives) uris.push_back(BuildAssetUri(creative.URI));
}

Texture* UriExtensions::PictureAt(const std::string& assetName, float shownPixels)
{
	auto* provider = assetName.empty() ? nullptr : ICrossPromotionService::Provider();
	return provider ? provider->GetTextureForUri(BuildAssetUri(assetName), shownPixels) : nullptr;
}

bool AppFilter::IsAppInstalled(const std::string& app)
{
	// Commas are put around both the list and the code so that only whole codes match: "QX" isn't
	// found in ",QXM,".
	return !app.empty() && RadazNetworkService::IsReady() && ("," + RadazNetworkService::UserTelemetry().ListOfInstalledApps + ",").find("," + app + ",") != std::string::npos;
}

std::vector<std::string> AppFilter::TextsIn(const JsonTable& table, std::string_view key)
{
	std::vector<std::string> texts;
	if (const JsonValue* list = table.Find(key))
		for (const JsonValue& each : list->List()) if (each.IsText() && !each.Text().empty()) texts.push_back(each.Text());
	return texts;
}

void AppFilter::PutPinnedFifth(std::vector<std::string>& apps)
{
	constexpr const char* Pinned = "QXM";
	constexpr size_t Place = 4;
	// Takes out every copy and puts one back at index 4, or at the end if fewer than four others
	// remain. A list without the code stays as it is.
	if (std::erase(apps, Pinned) > 0) apps.insert(apps.begin() + std::min(Place, apps.size()), Pinned);
}

// Created on the first call, so listeners can subscribe before any helper component exists.
Event<bool>& PauseEventHelper::OnApplicationPaused()
{
	static PerRun<Event<bool>> s_OnApplicationPaused;
	return *s_OnApplicationPaused;
}

}
