#pragma once
#include <Radaz.Analytics/TelemetryEvent.h>

namespace Radaz::RadazNetwork::Telemetry
{

// What is reported when the app starts: whether it was installed just now, how often before, and on which device.
class RadazNetworkTelemetry
{
public:
	static constexpr const char* FirstLaunchDateKey = "RadazNetworkFirstLaunchDate"; // "yyyy-MM-dd"

	static void LogInstall(); // on the first launch only
	static void Launch();
	static std::string InitialLaunchDate();
	static void SetConnectionStatus(Analytics::TelemetryParameters& eventProperties);
	static void SetHardwareInfoProperties();
	static std::string GetRuntimeOSVersion();
	static std::string GetAudioOutputEntry();

	static void UpdateAppInstallationStatus(const std::string& appName, bool isInstalled); // since when a sibling is there, and since when not any more
	static void SetAgeGateListOfInstalledApps();
};

// The player comes back after an hour or more.
class ResumeLaunch
{
public:
	static void Init();
	static void OnApplicationPaused(bool isPaused);
};

}
