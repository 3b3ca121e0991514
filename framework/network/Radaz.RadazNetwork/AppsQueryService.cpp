/*
 * Finds out which sibling apps are installed and keeps two dates for each of them, one for its
 * coming and one for its going. GetListOfInstalledApps matches the platform's packages against the
 * table of siblings, then brings both dates of every sibling up to date in the save manager and
 * reports them as user properties. Load has to run before these updates and Save after them: Load
 * copies the dates from the player's data over those in the save manager, and Save writes back
 * what Add has gathered in s_InstallationStatus meanwhile.
 */
#include "AppsQueryService.h"
#include "Telemetry/RadazNetworkTelemetry.h"
#include <Radaz.Analytics/RadazTelemetry.h>
#include <Radaz.Debugging/Devorla.h>
#include <Radaz.Projects/ProjectSettings.h>
#include <Radaz.Saving/SaveManager.h>
#include <Radaz.UserData/RadazUserData.h>
#include <engine/core/PerRun.h>
#include <engine/core/Time.h>
#include <engine/device/Device.h>
#include <engine/device/Plugins.h>
#include <engine/files/Unicode.h>
#include <sstream>

namespace Radaz::RadazNetwork
{

using Saving::SaveManager;

namespace
{

constexpr const char* SecurityClass = "com.radaz.analytics.AndroidAppSecurity";
// ReadDate meets both forms under the same key: SetToday saves the long one, while Load copies the
// short one there from the player's data.
constexpr const char *DayFormat = "yyyy-MM-dd", *SavedDateFormat = "MM/dd/yyyy HH:mm:ss";

struct Sibling
{
	const char *package, *code;
};
// Packages must be in lower case, since only the platform's name is lowered before the comparison.
// A code must not contain "_", ";" or ",", which separate the entries and lists built from it.
constexpr Sibling RadazStudiosAndroidPackageIds[] = {{"com.radaz.trovapark", "TRV"}, {"com.radaz.zuppaplop", "ZUP"}, {"com.radaz.ronfaluna", "RON"}, {"com.radaz.codapinta", "COD"},
	{"com.radaz.lumacobus", "LUM"}, {"com.radaz.bollabu", "BOL"}, {"com.radaz.polpobanda", "POL"}};

// What else has been installed on a desktop says nothing about the siblings.
struct SecurityOfTheDesktop : Plugin
{
	SecurityOfTheDesktop()
	{
		// One entry keeps the list from being empty, so the dates are brought up to date here too.
		Method("getInstalledPackageNames", [](auto&) { return std::vector<std::string>{std::string(Device::PackageIdentifier)}; });
	}
};
const PluginClass<SecurityOfTheDesktop> s_Security(SecurityClass);

PerRun<std::string> s_InstallationStatus;

// One of an app's two dates: since when it is there, or isn't.
class InstallDate
{
public:
	explicit InstallDate(std::string key) : m_Key(std::move(key)), m_Date(ReadDate(SaveManager::Instance().Load(m_Key, ""))) {}

	bool IsKnown() const { return m_Date.has_value(); }
	// A known date is after an unknown one, an unknown date is after nothing, and two equal days
	// are not after each other.
	bool IsAfter(const InstallDate& other) const { return m_Date && (!other.m_Date || *m_Date > *other.m_Date); }
	std::string TextOr(const char* otherwise) const { return m_Date ? DateText(*m_Date, DayFormat) : otherwise; }
	void SetToday()
	{
		m_Date = Time::LocalToday();
		SaveManager::Instance().Save(m_Key, DateText(*m_Date, SavedDateFormat));
	}

private:
	std::string m_Key;
	std::optional<Date> m_Date;
};

}

std::string AppsQueryService::GetListOfInstalledApps()
{
	const std::vector<std::string> packages = Analytics::Android::AndroidAppSecurity::GetInstalledPackages();
	if (packages.empty()) return {}; // then nobody knows, and what was noted before stays
	std::vector<std::string> codes;
	for (const std::string& package : packages)
		for (const Sibling& app : RadazStudiosAndroidPackageIds)
			if (ToLower(package) == app.package && std::find(codes.begin(), codes.end(), app.code) == codes.end()) codes.emplace_back(app.code);

	Telemetry::RadazNetworkAppInstallationStatus::Load();
	// Missing siblings are passed on as well, because that is how a removal gets its date.
	for (const Sibling& app : RadazStudiosAndroidPackageIds)
		Telemetry::RadazNetworkTelemetry::UpdateAppInstallationStatus(app.code, std::find(codes.begin(), codes.end(), app.code) != codes.end());
	Telemetry::RadazNetworkAppInstallationStatus::Save();
	return fmt::format("{}", fmt::join(codes, ","));
}

namespace Telemetry
{

// A date changes only when the app's state does. With install 2026-06-01 and uninstall 2026-06-10,
// an app found again on 2026-06-20 gets that day as its install date; found missing on 2026-06-25,
// it gets that as its uninstall date, since the 20th is after the 10th.
void RadazNetworkTelemetry::UpdateAppInstallationStatus(const std::string& appName, bool isInstalled)
{
	const std::string installKey = RadazNetworkAppInstallationStatus::InstallKey(appName), uninstallKey = RadazNetworkAppInstallationStatus::UninstallKey(appName);
	const bool isThisApp = appName == Projects::RadazProjectSettings::ProjectShortCode();
	InstallDate install(installKey), uninstall(uninstallKey);
	if (isInstalled)
	{
		// On a first launch of this app without a known uninstall date, today replaces even an
		// install date that Load has just brought back.
		const bool isNew = isThisApp && !uninstall.IsKnown() && SaveManager::Instance().IsFirstLaunch();
		if (isNew || !install.IsKnown() || uninstall.IsAfter(install)) install.SetToday();
	}
	else if (install.IsAfter(uninstall)) uninstall.SetToday();

	// An app that was never seen gives "NotInstalled" twice. One that is there and has never gone
	// gives "Installed" as its uninstall value, or "Unknown" if it is this app.
	const std::string installValue = install.TextOr("NotInstalled"), uninstallValue = uninstall.TextOr(!isInstalled ? "NotInstalled" : isThisApp ? "Unknown" : "Installed");
	Analytics::RadazTelemetry::SetUserProperty(installKey, installValue);
	Analytics::RadazTelemetry::SetUserProperty(uninstallKey, uninstallValue);
	RadazNetworkAppInstallationStatus::Add(appName, installValue, uninstallValue);
}

void RadazNetworkAppInstallationStatus::Load()
{
	std::istringstream entries(UserData::UserDataManager::LoadString(SaveKey));
	for (std::string entry; std::getline(entries, entry, ';');)
	{
		// In "ZUP_2026-06-01_Installed" the separators are at 3 and 14, which gives "ZUP", ten
		// characters of date and "Installed". An entry with fewer than two separators is skipped.
		const size_t first = entry.find('_'), second = entry.find('_', first + 1);
		if (first == entry.npos || second == entry.npos) continue;
		const std::string code = entry.substr(0, first);
		SaveManager::Instance().Save(InstallKey(code), entry.substr(first + 1, second - first - 1));
		SaveManager::Instance().Save(UninstallKey(code), entry.substr(second + 1));
	}
}

void RadazNetworkAppInstallationStatus::Add(const std::string& appName, const std::string& installValue, const std::string& uninstallValue)
{
	*s_InstallationStatus += (s_InstallationStatus->empty() ? "" : ";") + appName + "_" + installValue + "_" + uninstallValue;
}

// The exchange empties the gathered text, so that another query in the same run doesn't append to
// the old entries.
void RadazNetworkAppInstallationStatus::Save() { UserData::UserDataManager::SaveString(SaveKey, std::exchange(*s_InstallationStatus, {})); }

}

}

std::vector<std::string> Radaz::Analytics::Android::AndroidAppSecurity::GetInstalledPackages()
{
	try { return Plugins::CallStatic<std::vector<std::string>>(Radaz::RadazNetwork::SecurityClass, "getInstalledPackageNames"); }
	catch (const PluginError& error) { Radaz::Debugging::Devorla::LogException(error); }
	// After a failed call the empty list tells GetListOfInstalledApps to leave all dates as they
	// are.
	return {};
}
