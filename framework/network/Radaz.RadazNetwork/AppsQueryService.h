#pragma once
#include <string>
#include <vector>

namespace Radaz::Analytics::Android
{

class AndroidAppSecurity
{
public:
	static std::vector<std::string> GetInstalledPackages(); // of all makers; none when the platform doesn't say
};

}

namespace Radaz::RadazNetwork
{

// Which of the sibling apps are on this device.
class AppsQueryService
{
public:
	static std::string GetListOfInstalledApps(); // their codes with commas, in the platform's order; notes what has come and gone
};

namespace Telemetry
{

// Since when each sibling has been on this device, and since when not any more. The player's data carries it from one
// installation to the next: "ZUP_2026-06-01_Installed;RON_NotInstalled_NotInstalled".
class RadazNetworkAppInstallationStatus
{
public:
	static constexpr const char* SaveKey = "DATE_INSTALL_PROXY_UNINSTALL_PROXY";

	static std::string InstallKey(const std::string& appCode) { return "DATE_" + appCode + "_INSTALL_PROXY"; }
	static std::string UninstallKey(const std::string& appCode) { return "DATE_" + appCode + "_UNINSTALL_PROXY"; }

	static void Load();
	static void Add(const std::string& appName, const std::string& installValue, const std::string& uninstallValue);
	static void Save();
};

}

}
