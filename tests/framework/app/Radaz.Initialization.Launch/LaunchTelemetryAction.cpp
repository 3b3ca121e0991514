/*
 * Checks what start-up reports about the player: days since the last launch, the sound settings,
 * and a change of the store's country. The date goes through the save manager, while the rest
 * needs LaunchTelemetryAction invoked first, after which changes are followed without another
 * call.
 */
#include "TestRun.h"
#include <Radaz.Analytics/Services/TelemetryServiceManager.h>
#include <Radaz.Settings/Configurations/UserPreferences.h>
#include <Radaz.Initialization.Launch/LaunchTelemetryAction.h>
#include <Radaz.Initialization.Launch/TelemetryLocationInfo.h>
#include <Radaz.Purchasing.Localization/StoreLocalization.h>
#include <Radaz.Saving/SaveManager.h>

using Radaz::Initialization::Launch::Analytics::LaunchTelemetryAction;
using Radaz::Saving::SaveManager;

TEST_CASE("Days since the last launch are counted once a run")
{
	// From May 30th to June 1st are 2 days; an empty, future or unreadable date counts as 0.
	const std::pair<const char*, const char*> launches[] = {{"", "0"}, {"05/30/2026", "2"}, {"06/05/2026", "0"}, {"nonsense", "0"}};
	for (const auto& [last, days] : launches) // today is June 1st
	{
		TestRun run;
		SaveManager::Instance().Save(LaunchTelemetryAction::LastLaunchDateKey, last);
		CHECK(LaunchTelemetryAction::DaysSinceLastLaunch() == days);
		// The first call has already replaced the stored date with today's, so working it out
		// again would give 0 instead of 2. The answer has to be kept for the run.
		CHECK(LaunchTelemetryAction::DaysSinceLastLaunch() == days);
		CHECK(SaveManager::Instance().Load(LaunchTelemetryAction::LastLaunchDateKey, "") == "06/01/2026");
	}
}

TEST_CASE("Telemetry hears when the player turns the music off, and the voices")
{
	using Radaz::Analytics::Services::TelemetryServiceManager;
	using Radaz::Settings::Configurations::UserPreferences;
	TestRun run;
	LaunchTelemetryAction().Invoke();
	// Both properties are joined into one text, so each check also shows that the other setting
	// stayed as it was.
	const auto heard = [] { return TelemetryServiceManager::GetUserProperty("IS_MUSIC_ENABLED") + TelemetryServiceManager::GetUserProperty("IS_VOICEOVER_ENABLED"); };
	CHECK(heard() == "TrueTrue");
	UserPreferences::SetMusicEnabled(false);
	CHECK(heard() == "FalseTrue");
	UserPreferences::SetVoiceoversEnabled(false);
	CHECK(heard() == "FalseFalse");
}

TEST_CASE("What is true of the player is told again when the store names another country")
{
	using namespace Radaz::Purchasing::Localization;
	using Radaz::Initialization::Launch::Analytics::TelemetryLocationInfo;
	struct Canada : DefaultLocalizationInterop
	{
		std::string GetCountryCode() const override { return "CA"; }
	};
	TestRun run;
	LaunchTelemetryAction().Invoke();
	int changes = 0;
	TelemetryLocationInfo::InfoChanged().Add([&] { ++changes; });
	StoreLocalization::Initialize<Canada>();
	StoreLocalization::Refresh();
	// Initialize and Refresh together may tell of the new country just once.
	CHECK(changes == 1);
}
