/*
 * Hands telemetry the user properties of this launch, then logs the launch's own events.
 * Properties that may change go over as functions, while the app's version and build number are
 * read once and go over as finished text. The day count rests on a date in the saves that is
 * overwritten as it is counted, so its result is kept for the rest of the run. After the
 * properties are set, a change of the store's locale is wired through TelemetryLocationInfo to a
 * renewed update of them.
 */
#include "LaunchTelemetryAction.h"
#include "TelemetryLocationInfo.h"
#include <Radaz.ABTesting/ABTestConfiguration.h>
#include <Radaz.Advertisements/PlayTimeTracker.h>
#include <Radaz.Analytics/RadazTelemetry.h>
#include <Radaz.Authentication/Services/IAuthenticationService.h>
#include <Radaz.Core/CoreServices.h>
#include <Radaz.Hardware/HardwareService.h>
#include <Radaz.Localization/Services/ILocalizationService.h>
#include <Radaz.Ntp/ValidatedTime.h>
#include <Radaz.Platforms/Applications/IApplicationService.h>
#include <Radaz.Purchasing.Localization/StoreLocalization.h>
#include <Radaz.Saving/SaveManager.h>
#include <Radaz.Settings/Configurations/UserPreferences.h>
#include <Radaz.Settings/Telemetry/RadazSettingsEvents.h>
#include <cstdio>
#include <engine/core/Time.h>
#include <engine/files/NumberText.h>
#include <fmt/format.h>

namespace Radaz::Initialization::Launch::Analytics
{

REGISTER(LaunchTelemetryAction)

using Core::CoreServices;
using Radaz::Analytics::RadazTelemetry;
using Saving::SaveManager;
using Settings::Configurations::UserPreferences;

namespace
{

// Empty means not counted yet. It is text and not a number because "0" is a valid count.
PerRun<std::string> s_DaysSinceLastLaunch;

std::string Written(bool value) { return value ? "True" : "False"; }

std::string Language()
{
	const auto* localization = CoreServices::Get<Localization::Services::ILocalizationService>();
	// "Unknown" stands both for a missing service and for a service that has no locale yet.
	return localization && localization->Locale() ? localization->Locale()->ID() : "Unknown";
}

bool IsInternalDevice()
{
	const auto* authentication = CoreServices::Get<Authentication::Services::IAuthenticationService>();
	return authentication && authentication->IsAuthenticated();
}

// Reads one measure of the display through the given function. A "0" means that there is no
// display to ask, so it shouldn't be taken for a measured size.
template <class Read> std::string OfDisplay(Read read)
{
	const auto display = Hardware::HardwareService::DisplayIfThere();
	return display ? NumberText(read(*display)) : "0";
}

}

std::string LaunchTelemetryAction::DaysSinceLastLaunch()
{
	using namespace std::chrono;
	std::string& days = *s_DaysSinceLastLaunch;
	// A second count in the same run would find today's date, saved by the first one, and give 0.
	if (!days.empty()) return days;
	const auto today = Time::LocalToday();
	const year_month_day date(today);
	int month = 0, day = 0, year = 0, count = 0;
	const std::string last = SaveManager::Instance().Load(LastLaunchDateKey, "");
	// An empty or malformed text doesn't yield three numbers, so a first launch counts as 0 days.
	// With "02/27/2024" saved and today the 1st of March 2024, the count is 3, as the 29th of
	// February is included.
	if (std::sscanf(last.c_str(), "%d/%d/%d", &month, &day, &year) == 3)
	{
		const year_month_day then = std::chrono::year(year) / month / day;
		// Dates that don't exist, such as 02/30, leave the count at 0. So does a clock that was
		// set back: a date two days ahead of today would give -2.
		if (then.ok()) count = std::max(int((today - sys_days(then)).count()), 0);
	}
	// Month first and padded, in the order in which it is read above. It is written even when the
	// old text couldn't be read, so that the next launch has a date to count from.
	SaveManager::Instance().Save(LastLaunchDateKey, fmt::format("{:02}/{:02}/{:04}", unsigned(date.month()), unsigned(date.day()), int(date.year())));
	return days = std::to_string(count);
}

void LaunchTelemetryAction::Invoke()
{
	RadazTelemetry::SetUserProperty("DEVICE_LOCATION", &TelemetryLocationInfo::GetNativeCountryCode);
	RadazTelemetry::SetUserProperty("INTERNAL_DEVICE", [] { return Written(IsInternalDevice()); });
	RadazTelemetry::SetUserProperty("IS_USING_VALIDATED_TIME", [] { return Written(Ntp::ValidatedTime::IsTrusted()); });
	RadazTelemetry::SetUserProperty("IS_MUSIC_ENABLED", [] { return Written(UserPreferences::MusicEnabled()); });
	RadazTelemetry::SetUserProperty("IS_VOICEOVER_ENABLED", [] { return Written(UserPreferences::VoiceoversEnabled()); });
	RadazTelemetry::SetUserProperty("LANGUAGE", &Language);
	RadazTelemetry::SetUserProperty("NB_DAYS_SINCE_LAST_LOGIN", &DaysSinceLastLaunch);
	RadazTelemetry::SetUserProperty("PLATFORM", [] { return std::string("Google"); });
	RadazTelemetry::SetUserProperty("DEVICE_DISPLAY_WIDTH", [] { return OfDisplay([](const auto& display) { return int(display.Resolution().x); }); });
	RadazTelemetry::SetUserProperty("DEVICE_DISPLAY_HEIGHT", [] { return OfDisplay([](const auto& display) { return int(display.Resolution().y); }); });
	RadazTelemetry::SetUserProperty("DEVICE_DISPLAY_DPI", [] { return OfDisplay([](const auto& display) { return display.DensityDpi(); }); });
	RadazTelemetry::SetUserProperty("DEVICE_DISPLAY_SIZE", [] { return OfDisplay([](const auto& display) { return display.PhysicalSize(); }); });
	Advertisements::Telemetry::PlayTimeTrackerEvents::Initialize(); // which reports what it counts

	const auto* application = CoreServices::Get<Platforms::Applications::IApplicationService>();
	RadazTelemetry::SetUserProperty("APP_VERSION", std::string(Device::Version));
	RadazTelemetry::SetUserProperty("BUILD_NUMBER", application ? application->Revision() : "dev");

	TelemetryLocationInfo::InfoChanged().Add(&RadazTelemetry::UpdateUserProperties);
	// Goes through InfoChanged and not straight to telemetry, so that other listeners of that
	// event hear of the new locale too.
	Purchasing::Localization::StoreLocalization::LocaleChanged().Add([](const auto&) { TelemetryLocationInfo::OnInfoChanged(); });

	RadazTelemetry::StartTimedEvent("Timer.AppLaunchToHome");
	RadazTelemetry::LogEvent("Settings.Settings_Language", {{"result", Language()}});
	// These events say "On" and "Off", whereas the user properties above say "True" and "False"
	// for the same switches.
	const auto logSwitch = [](const char* event, bool isOn) { RadazTelemetry::LogEvent(event, {{"result", std::string(isOn ? "On" : "Off")}}); };
	logSwitch("Settings.Settings_Music", UserPreferences::MusicEnabled());
	logSwitch("Settings.Settings_SoundEffects", UserPreferences::SoundEffectsEnabled());
	logSwitch("Settings.Settings_VoiceOvers", UserPreferences::VoiceoversEnabled());
	if (auto* tests = ABTesting::ABTest::Configuration())
	{
		// Set whether or not the event below is due. Without a configuration, neither happens.
		tests->LaunchTelemetryWasTriggered = true;
		if (tests->DetailsUpdatedEventRequired) RadazTelemetry::LogEvent("ABTest_DetailsUpdated", {}, true);
	}
	Settings::Telemetry::RadazSettingsEvents::LogRemovalStatusUserProperty();
}

}
