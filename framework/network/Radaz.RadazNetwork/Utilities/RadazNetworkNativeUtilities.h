#pragma once
#include <string>

namespace Radaz::RadazNetwork::Utilities
{

// What the platform does for the network.
class RadazNetworkNativeUtilities
{
public:
	static void OpenGoogleStore(const std::string& url);
	static std::string GetAndroidDeviceArchitecture();
};

}
