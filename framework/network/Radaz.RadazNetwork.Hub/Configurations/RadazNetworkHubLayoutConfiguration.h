#pragma once
#include <Radaz.Advertising/AdConfig.h>

namespace Radaz::RadazNetwork::Hub::Configurations
{

enum class eLayout { VideoPopup, ImagePopup, LargeIcons };

// What the popup holds, by the kind of ad.
class RadazNetworkHubLayoutConfiguration
{
public:
	struct Layout
	{
		eLayout Name;
		std::vector<std::string> Sections; // their templates
	};
	using AdType = Advertising::AdConfig::AdType;

	static const Layout& GetLayout(AdType adType);
	static bool IsValidLayout(const Layout& layout, AdType adType) { return &layout == &GetLayout(adType); }
};

}
