/*
 * Keeps the counts and dates of one player as a JSON text in the user data and hands them to
 * telemetry as user properties. The constructor reads the text, InitializeUserTelemetry counts the
 * start and works out the days, and BuildUserProperties sends the results, so it has to come after
 * the other two. Whatever changes the numbers here saves the whole text again.
 */
#include "RadazNetworkUser.h"
#include "../Telemetry/RadazNetworkTelemetry.h"
#include <Radaz.Analytics/RadazTelemetry.h>
#include <Radaz.Debugging/Devorla.h>
#include <Radaz.Downloads/Requests/Timestamp.h>
#include <Radaz.Saving/SaveManager.h>
#include <Radaz.UserData/RadazUserData.h>
#include <engine/core/JsonMapper.h>
#include <engine/device/Device.h>
#include <engine/files/Unicode.h>

namespace Radaz::RadazNetwork::Data
{

using Debugging::Devorla;
using Radaz::UserData::RadazUserData;
using Radaz::UserData::UserDataManager;
using Saving::SaveManager;
using Telemetry::RadazNetworkTelemetry;
using Telemetry::RadazNetworkTracking;

namespace
{

constexpr const char* FirstInstallKey = "RadazNetworkFirstInstall";
constexpr const char* NetworkUserTag = "RadazNetwork";

bool IsUnknown(const std::string& day) { return day.empty() || ToLower(day) == "unknown"; }

// Counts whole days, so 2026-06-01 seen from 2026-06-11 gives 10. Without a readable date the
// count keeps its former value.
void CountDaysSince(const std::string& day, Date today, int& days)
{
	if (const auto date = day.empty() ? std::nullopt : ReadDate(day)) days = int(std::chrono::floor<std::chrono::days>(today - *date).count());
}

}

RadazNetworkUser::RadazNetworkUser()
{
	const std::string text = UserDataManager::LoadString(TelemetrySaveKey);
	try { if (!text.empty()) UserTelemetry = FromJson<RadazNetworkTracking>(JsonValue::Read(text)); }
	catch (const JsonError& error)
	{
		// Reading may have failed halfway, so everything goes back to its defaults. The next
		// SaveTelemetry then replaces the unreadable text.
		UserTelemetry = {};
		Devorla::LogWarning(NetworkUserTag, std::string("What was known of the player can't be read: ") + error.what());
	}
}

void RadazNetworkUser::SaveTelemetry() const { UserDataManager::SaveString(TelemetrySaveKey, ToJson(UserTelemetry).Write()); }
void RadazNetworkUser::SetUserProperty(const std::string& key, const std::string& value) { Analytics::RadazTelemetry::SetUserProperty(key, value); }

void RadazNetworkUser::InitializeUserTelemetry(const std::string& projectID)
{
	UserTelemetry.ProjectID = projectID;
	LoadTelemetryData();
	SaveTelemetry();
}

// The save manager forgets when the app is removed; what belongs to the player may come back with the platform's backup.
void RadazNetworkUser::LoadTelemetryData()
{
	SaveManager& saves = SaveManager::Instance();
	const Date today = Downloads::Requests::Timestamp::GetDateTime();
	const std::string todayText = DateText(today, "yyyy-MM-dd");
	RadazNetworkTracking& user = UserTelemetry;
	// The missing key marks a new installation. If the player's data came back with a count of 1,
	// it becomes 2 here, and the dates below depend on the count being raised first.
	if (!saves.ContainsKey(FirstInstallKey))
	{
		saves.Save(FirstInstallKey, true);
		user.TotalNbInstall++;
	}
	if (IsUnknown(user.InitialInstallDate)) user.InitialInstallDate = todayText;
	// On the first installation both dates are the same. From the second on, a first date that is
	// still unknown becomes today, while a known one stays.
	if (IsUnknown(user.FirstTimeInstallDate)) user.FirstTimeInstallDate = user.TotalNbInstall < 2 ? user.InitialInstallDate : todayText;
	if (saves.IsFirstLaunch() && user.TotalNbInstall > 1) user.ReInstallDate = todayText;
	// The days are counted only after the dates above are settled, so a date set just now gives 0.
	CountDaysSince(user.FirstTimeInstallDate, today, user.NbDaysSinceInitialInstall);
	CountDaysSince(user.ReInstallDate, today, user.NbDaysSinceReInstall);
	user.TotalNbLaunch++;
	user.iCloudEnabled = saves.IsCloudEnabled();
}

void RadazNetworkUser::BuildUserProperties()
{
	const RadazNetworkTracking& user = UserTelemetry;
	const std::string& apps = user.ListOfInstalledApps;
	SetUserProperty("list_app_current", apps);
	// There is one comma fewer than there are apps: "ZUP,RON" gives 2. An empty list would give 1,
	// so it sends no number.
	if (!apps.empty()) SetUserProperty("nb_app_current", std::to_string(1 + std::count(apps.begin(), apps.end(), ',')));
	if (!user.ProjectID.empty()) SetUserProperty("project_name", user.ProjectID);
	if (const std::string& id = RadazUserData::Instance().PrivateId(); !id.empty()) SetUserProperty("radaz_id", id);
	SetUserProperty("NB_DAYS_SINCE_INITIAL_INSTALL", std::to_string(user.NbDaysSinceInitialInstall));
	SetUserProperty("NB_DAYS_SINCE_REINSTALL", std::to_string(user.NbDaysSinceReInstall));
	SetUserProperty("total_ads_seen", std::to_string(user.TotalAdsSeen));
	// This relies on the order of the enumeration: LandscapeLeft and whatever follows it count as
	// landscape.
	SetUserProperty("app_orientation", Screen::CurrentOrientation() >= Screen::Orientation::LandscapeLeft ? "Landscape" : "Portrait");
	SaveTelemetry();
}

void RadazNetworkUser::LogInitEvents()
{
	RadazNetworkTelemetry::LogInstall();
	RadazNetworkTelemetry::Launch();
	SaveTelemetry(); // another installation may have been counted
	Telemetry::ResumeLaunch::Init();
}

void RadazNetworkUser::OnAdSeenByUser()
{
	// Sent and saved at once, so that the count doesn't wait for the next start.
	UserTelemetry.TotalAdsSeen++;
	SetUserProperty("total_ads_seen", std::to_string(UserTelemetry.TotalAdsSeen));
	SaveTelemetry();
}

}
