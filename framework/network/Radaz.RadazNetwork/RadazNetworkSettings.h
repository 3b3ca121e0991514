#pragma once
#include <Radaz.Initialization.Settings/FrameworkSettings.h>

namespace Radaz::RadazNetwork
{

// Where the network is on the web, "https://play.example" without a "/" at the end. As long as there is no content server, only
// those pictures are there that ship with the app; as long as there is no store, no page of it opens.
class RadazNetworkSettings : public Initialization::ModuleSettings
{
public:
	static std::string ContentServer() { return Find(&RadazNetworkSettings::_contentServer); }
	static std::string StoreServer() { return Find(&RadazNetworkSettings::_storeServer); }

private:
	static std::string Find(std::string RadazNetworkSettings::* server);

	std::string _contentServer, _storeServer;

	FIELDS(_contentServer, _storeServer)
};

}
