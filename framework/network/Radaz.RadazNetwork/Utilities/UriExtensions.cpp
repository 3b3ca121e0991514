#include "UriExtensions.h"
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

bool AppFilter::IsAppInstalled(const std::string& app)
{
	return !app.empty() && RadazNetworkService::IsReady() && ("," + RadazNetworkService::UserTelemetry().ListOfInstalledApps + ",").find("," + app + ",") != std::string::npos;
}

Event<bool>& PauseEventHelper::OnApplicationPaused()
{
	static PerRun<Event<bool>> s_OnApplicationPaused;
	return *s_OnApplicationPaused;
}

}
