/*
 * Picks one of three fixed layouts; other kinds of ad than Interstitial and HubButton get the
 * film. The layouts are static, because IsValidLayout compares addresses: an equal copy doesn't
 * pass.
 */
#include "RadazNetworkHubLayoutConfiguration.h"

namespace Radaz::RadazNetwork::Hub::Configurations
{

const RadazNetworkHubLayoutConfiguration::Layout& RadazNetworkHubLayoutConfiguration::GetLayout(AdType adType)
{
	static const Layout Film{eLayout::VideoPopup, {"VideoPopupTrigger"}}, Picture{eLayout::ImagePopup, {"ImagePopup"}}, Icons{eLayout::LargeIcons, {"LargeIcons"}};
	return adType == AdType::Interstitial ? Picture : adType == AdType::HubButton ? Icons : Film;
}

}
