/*
 * Reports installs, launches and long returns from the background as analytics events, and sets
 * facts about the device as user properties. LogInstall decides whether this is a first install
 * and leaves the answer in s_IsFirstInstall, which Launch reads, so LogInstall has to run first.
 * The three events share Identity and SetConnectionStatus; the counters come from the network's
 * UserTelemetry, so a User must be there before any of them is sent. ResumeLaunch stands apart:
 * Init hooks it to the pause event, and it measures the time between going away and coming back.
 */
#include "RadazNetworkTelemetry.h"
#include "../Services/RadazNetworkService.h"
#include "../Utilities/PauseEventHelper.h"
#include "../Utilities/RadazNetworkNativeUtilities.h"
#include <Radaz.AgeGates/Telemetry/AgeGateTelemetry.h>
#include <Radaz.Analytics/RadazTelemetry.h>
#include <Radaz.Core/CoreServices.h>
#include <Radaz.Downloads/Requests/Timestamp.h>
#include <Radaz.Extensions/SystemExtensions.h>
#include <Radaz.Flow/FlowManager.h>
#include <Radaz.Hardware/HardwareService.h>
#include <Radaz.Ntp/ValidatedTime.h>
#include <Radaz.Platforms/IPlatformService.h>
#include <Radaz.RadazNetwork.Hub.Utilities/RadazNetworkHardwareSettings.h>
#include <Radaz.Saving/SaveManager.h>
#include <Radaz.UserData/RadazUserData.h>
#include <fstream>

namespace Radaz::RadazNetwork::Telemetry
{

using Analytics::RadazTelemetry;
using Analytics::TelemetryParameters;
using Core::CoreServices;
using Downloads::Requests::Timestamp;
using Saving::SaveManager;
using Services::RadazNetworkService;

namespace
{

constexpr double LongEnough = 3600; // seconds away, for a return that is reported

PerRun<bool> s_IsFirstInstall;
PerRun<double> s_ToBackgroundTime; // 0: it isn't there

const char* Written(bool value) { return value ? "true" : "false"; }
std::string NetworkToday() { return DateText(Timestamp::GetDateTime(), "yyyy-MM-dd"); }
// Cuts off instead of rounding: 0.876 gives "87%".
std::string Percent(float ratio) { return std::to_string(int(ratio * 100)) + "%"; }

// Null when the hardware service is missing as well as when it has no speaker, so callers need
// just one check.
std::shared_ptr<Hardware::ISpeaker> SpeakerIfThere()
{
	const auto* hardware = CoreServices::Get<Hardware::HardwareService>();
	return hardware ? hardware->GetDevice<Hardware::ISpeaker>() : nullptr;
}

// Takes the state from the battery file that Linux keeps. If it can't be opened, the line stays
// empty and the answer is "Unknown"; words not handled here, such as "Discharging", pass through
// as they are.
std::string BatteryState(float level)
{
	std::ifstream stream("/sys/class/power_supply/BAT0/status");
	std::string state;
	std::getline(stream, state);
	// A battery at 100% that is still on the charger may be called "Charging"; only a level of
	// exactly 1 turns that into "Full".
	if (state == "Charging" && level == 1) return "Full";
	return state.empty() ? "Unknown" : state == "Not charging" ? "NotCharging" : state;
}

TelemetryParameters Identity()
{
	return {{"projectID", RadazNetworkService::UserTelemetry().ProjectID}, {"radazID", Radaz::UserData::RadazUserData::Instance().PrivateId()}};
}

// Not a pure read: asking for the initial launch date saves today's date if none is stored yet.
void AddCounts(TelemetryParameters& parameters)
{
	const RadazNetworkTracking& user = RadazNetworkService::UserTelemetry();
	parameters["initial_launch_date"] = RadazNetworkTelemetry::InitialLaunchDate();
	parameters["total_nb_install"] = std::to_string(user.TotalNbInstall);
	parameters["total_nb_launch"] = std::to_string(user.TotalNbLaunch);
}

// The sign is written by itself because whole-number division would lose it: -30 minutes have 0
// hours. -300 gives "UTC-05:00:00"; offsets from zero up get no sign, so 330 gives "UTC05:30:00".
std::string TimeZone() // "UTC-05:00:00"
{
	const int minutes = int(Time::LocalOffset().count());
	return fmt::format("UTC{}{:02}:{:02}:00", minutes < 0 ? "-" : "", std::abs(minutes) / 60, std::abs(minutes) % 60);
}

// Asks whether there is a FlowManager before touching its instance. No manager, no view and any
// view not named here all count as "GameLoop".
std::string ResumeEntryPoint()
{
	const Flow::View* view = Flow::FlowManager::IsInstanceNull() ? nullptr : Flow::FlowManager::Instance().CurrentView();
	const std::string key = view ? view->Key : "";
	return key == "CROSS_PROMO_DRAWER" || key == "LANDING_PAGE" ? "LandingPage" : key == "SETTINGS" ? "Settings" : key == "AGE_GATE" ? "AgeGate" : "GameLoop";
}

// Takes seconds but reports minutes: 5430 become 90.5.
void LogResume(double seconds)
{
	TelemetryParameters parameters = Identity();
	AddCounts(parameters);
	parameters["duration_minimized"] = NumberText(seconds / 60, "0.##");
	RadazNetworkTelemetry::SetConnectionStatus(parameters);
	parameters["resume_entry_point"] = ResumeEntryPoint();
	RadazTelemetry::LogEvent("ResumeLaunch", parameters);
}

}

void RadazNetworkTelemetry::LogInstall()
{
	if (!SaveManager::Instance().IsFirstLaunch()) return;
	RadazNetworkTracking& user = RadazNetworkService::UserTelemetry();
	// A known player on a fresh install with a count of 1 goes to 2 here, before the total is
	// reported below. A player created in this run isn't counted up.
	if (!user.RadazIDCreated && user.TotalNbInstall <= 1) user.TotalNbInstall++; // only the player's name came back
	*s_IsFirstInstall = user.RadazIDCreated && user.TotalNbInstall <= 1 && user.TotalNbLaunch <= 1;
	user.InitialInstallDate = NetworkToday();

	TelemetryParameters parameters = Identity();
	// "True" and "False" here, but lower case from Written for "reinstall" below; using one helper
	// for both would change the values sent.
	parameters["icloud_enabled"] = user.iCloudEnabled ? "True" : "False";
	parameters["total_nb_install"] = std::to_string(user.TotalNbInstall);
	parameters["reinstall"] = Written(!*s_IsFirstInstall);
	parameters["install_date"] = user.InitialInstallDate;
	SetConnectionStatus(parameters);
	RadazTelemetry::LogEvent(*s_IsFirstInstall ? "FirstInstall" : "Reinstall", parameters);
}

void RadazNetworkTelemetry::Launch()
{
	RadazTelemetry::SetUserProperty("OS_VERSION", GetRuntimeOSVersion());
	RadazNetworkTracking& user = RadazNetworkService::UserTelemetry();
	// Whoever launches has installed at least once, so 0 becomes 1 before AddCounts reports it;
	// higher counts stay.
	user.TotalNbInstall = std::max(user.TotalNbInstall, 1);
	const bool isFirst = SaveManager::Instance().IsFirstLaunch();
	TelemetryParameters parameters = Identity();
	AddCounts(parameters);
	// On the first launch exactly one of these two is "true"; on later launches both are "false",
	// whatever s_IsFirstInstall holds.
	parameters["launch_from_first_install"] = Written(isFirst && *s_IsFirstInstall);
	parameters["launch_from_reinstall"] = Written(isFirst && !*s_IsFirstInstall);
	SetConnectionStatus(parameters);
	SetHardwareInfoProperties();
	RadazTelemetry::LogEvent("Launch", parameters);
}

// The first call fixes the date for good: later calls find the key and return what was stored, not
// today.
std::string RadazNetworkTelemetry::InitialLaunchDate()
{
	SaveManager& saves = SaveManager::Instance();
	if (!saves.ContainsKey(FirstLaunchDateKey)) saves.Save(FirstLaunchDateKey, NetworkToday());
	return saves.Load(FirstLaunchDateKey, "");
}

// Overwrites these two entries if they are already there. Whatever is neither None nor Carrier is
// reported as "wifi".
void RadazNetworkTelemetry::SetConnectionStatus(TelemetryParameters& eventProperties)
{
	const Reachability reachability = Device::InternetReachability();
	eventProperties["connection_status"] = reachability == Reachability::None ? "offline" : "online";
	eventProperties["connection_type"] = reachability == Reachability::None ? "No Connection" : reachability == Reachability::Carrier ? "cellular" : "wifi";
}

// Each name gets its prefix in the helper, so "RAM" is sent as "DEVICE_RAM". Values that can't be
// had are replaced by a word, so that every property is set each time.
void RadazNetworkTelemetry::SetHardwareInfoProperties()
{
	const auto set = [](const char* name, const std::string& value) { RadazTelemetry::SetUserProperty(std::string("DEVICE_") + name, value); };
	const int memory = Device::MemoryMegabytes();
	const std::string architecture = Utilities::RadazNetworkNativeUtilities::GetAndroidDeviceArchitecture();
	// Below 0 means there is no battery and is reported as "NoBattery"; otherwise it is a ratio,
	// 0.5 for "50%".
	const float battery = Device::BatteryLevel();
	// Without a speaker the volume is reported as "0%", the same as for a muted one; VOLUME_SOURCE
	// is then "Unknown".
	const auto speaker = SpeakerIfThere();
	set("RAM", memory < 1 ? "Unknown" : std::to_string(memory));
	set("ARCHITECTURE", architecture.empty() ? "Unknown" : architecture);
	set("TIMEZONE", TimeZone());
	set("BATTERY_STATE", BatteryState(battery));
	set("BATTERY_LEVEL", battery < 0 ? "NoBattery" : Percent(battery));
	set("ASPECTRATIO", Hub::Utilities::RadazNetworkHardwareSettings::GetAspectRatio());
	set("VOLUME_SOURCE", GetAudioOutputEntry());
	set("VOLUME_LEVEL", Percent(speaker ? speaker->VolumeRatio() : 0));
}

// Only the major number is reported. "N/A" covers both a missing platform service and one that
// knows no version.
std::string RadazNetworkTelemetry::GetRuntimeOSVersion()
{
	const auto* platform = CoreServices::Get<Platforms::IPlatformService>();
	const auto version = platform ? platform->Version() : std::nullopt;
	return version ? std::to_string(version->Major) : "N/A";
}

std::string RadazNetworkTelemetry::GetAudioOutputEntry()
{
	const auto speaker = SpeakerIfThere();
	const std::string source = speaker ? speaker->AudioSource() : "";
	if (source.empty()) return "Unknown";
	// Compared as a whole, so "Bluetooth Speaker" isn't taken for the device's own and is caught
	// by the search below.
	if (source == "Speaker" || source == "Speakers") return "Device";
	// The order decides when both words occur: "Bluetooth Headphones" is reported as "Bluetooth".
	for (const char* kind : {"Bluetooth", "Headphone"}) if (source.find(kind) != source.npos) return kind;
	return source;
}

// Hands over an empty list until the network is ready, as UserTelemetry can't be asked before.
// After that it may still be the default "Unknown".
void RadazNetworkTelemetry::SetAgeGateListOfInstalledApps()
{
	AgeGates::AgeGateTelemetry::SetListOfInstalledApps(RadazNetworkService::IsReady() ? RadazNetworkService::UserTelemetry().ListOfInstalledApps : "");
}

void ResumeLaunch::Init() { Utilities::PauseEventHelper::OnApplicationPaused().Add(&ResumeLaunch::OnApplicationPaused); }

void ResumeLaunch::OnApplicationPaused(bool isPaused)
{
	const double now = double(Extensions::DateTimeExtensions::ToUnixTime(Timestamp::GetUTCDateTime()));
	// Leaving stores the moment, coming back takes it out and sets 0, so a second return without a
	// pause in between reports nothing. Away at 1000 and back at 4600 makes 3600 and is reported;
	// back at 4599 isn't.
	const double since = std::exchange(*s_ToBackgroundTime, isPaused ? now : 0);
	if (!isPaused && since > 0 && now - since >= LongEnough) LogResume(now - since);
}

}
