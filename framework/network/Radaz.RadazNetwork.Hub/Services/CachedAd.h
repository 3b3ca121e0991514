#pragma once
#include "../Configurations/RadazNetworkHubCampaignConfiguration.h"
#include "../Configurations/RadazNetworkHubLayoutConfiguration.h"
#include <Radaz.Downloads/Requests/CachedDownloadRequest.h>
#include <Radaz.Videos/Assets/VideoResource.h>
#include <engine/drawing/Texture.h>

namespace Radaz::RadazNetwork::Hub::Services
{

// An ad that is prepared for the popup, or shown there.
struct CachedAd
{
	Advertising::AdConfig::AdEntry AdEntry; // the place that it is for
	std::shared_ptr<Configurations::RadazNetworkHubCampaignConfiguration::LocationEntry> CurrentServingRequest; // the campaign
	std::shared_ptr<Configurations::RadazNetworkCreativesConfiguration::AppMetadata> App; // none when its code is unknown
	const Configurations::RadazNetworkHubLayoutConfiguration::Layout* Layout = nullptr;

	std::string Creative;                  // the picture or film that has come
	std::vector<Ref<Texture>> Textures;    // that are made for it, and go with it
	Ref<Videos::Assets::VideoResource> Video;
	std::shared_ptr<const Downloads::Requests::CachedDownloadRequest> Download; // none: it was on the device

	int NbDownloadTapped = 0;
};
using SharedAd = std::shared_ptr<CachedAd>;

}
