#include "TestRun.h"
#include <Radaz.Initialization.Launch/LaunchTelemetryAction.h>
#include <Radaz.Saving/SaveManager.h>

using Radaz::Initialization::Launch::Analytics::LaunchTelemetryAction;
using Radaz::Saving::SaveManager;

TEST_CASE("Days since the last launch are counted once a run")
{
	const std::pair<const char*, const char*> launches[] = {{"", "0"}, {"05/30/2026", "2"}, {"06/05/2026", "0"}, {"nonsense", "0"}};
	for (const auto& [last, days] : launches) // today is June 1st
	{
		TestRun run;
		SaveManager::Instance().Save(LaunchTelemetryAction::LastLaunchDateKey, last);
		CHECK(LaunchTelemetryAction::DaysSinceLastLaunch() == days);
		CHECK(LaunchTelemetryAction::DaysSinceLastLaunch() == days);
		CHECK(SaveManager::Instance().Load(LaunchTelemetryAction::LastLaunchDateKey, "") == "06/01/2026");
	}
}
