#pragma once
#include <Radaz.Advertising/Configurations/AdWrapperConfiguration.h>

namespace Radaz::RadazNetwork::Hub::Configurations
{

// When the popup may come by itself, and where.
class RadazNetworkHubConfiguration : public Advertising::Configurations::AdWrapperConfiguration
{
public:
	std::string Key() const override { return "RadazNetworkHub"; }
};

}
