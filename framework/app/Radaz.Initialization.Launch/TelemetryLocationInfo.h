#pragma once
#include <Radaz.Events/EachOnce.h>
#include <string>

namespace Radaz::Initialization::Launch::Analytics
{

// The country of the device, as telemetry tells it.
class TelemetryLocationInfo
{
public:
	static Events::EachOnce<>& InfoChanged(); // telemetry sends what is true of the player again
	static void OnInfoChanged() { InfoChanged()(); }

	static std::string DeviceLocation() { return GetNativeCountryCode(); }
	static std::string GetNativeCountryCode(); // "CA", or "Unknown"

	static void Save(const std::string& key, const std::string& value); // on disk at once; nothing is saved when one is empty
};

}
