#include "TestRun.h"
#include <Radaz.Legal/LegalRequirementsManager.h>
#include <Radaz.Localization/Services/ILocalizationService.h>
#include <Radaz.Initialization/ModuleInitializer.h>
#include <Radaz.Saving/SaveManager.h>

using Radaz::Legal::LegalRequirementsManager;

TEST_CASE("The notice comes once, and once more for each later date when that has come")
{
	TestRun run;
	for (const char* module : {"Configurations", "Localization", "Legal"})
		Resources::Need<Radaz::Initialization::ModuleInitializer<>>(std::string("Initialization/") + module).Initialize();
	auto& configuration = *LegalRequirementsManager::Configuration();
	const auto isDue = [&](const char* noticeDate)
	{
		configuration.LoadFromJsonString(std::string(R"({"Enabled": true, "UseNewPopup": true, "MessageKey": "LEGAL_POPUP_FIRST_MESSAGE", "Update": {"NoticeDate": ")") + noticeDate + "\"}}");
		return LegalRequirementsManager::ShouldShowUpdate();
	};
	using namespace std::chrono;
	run.clock->SetUtc(sys_days(2026y / 6 / 1) + 12h);
	CHECK(isDue("2026-01-01"));
	CHECK(isDue("no date"));
	CHECK_FALSE(isDue("2026-06-02"));
	CHECK(isDue("2026-01-01"));
	LegalRequirementsManager::SaveLastShown();
	CHECK_FALSE(isDue("2026-01-01"));
	CHECK_FALSE(isDue("2026-06-02"));
	run.clock->SetUtc(sys_days(2026y / 6 / 2));
	run.Frame();
	CHECK(isDue("2026-06-02"));
	configuration.LoadFromJsonString(R"({"Enabled": false})");
	CHECK_FALSE(LegalRequirementsManager::ShouldShowUpdate());
}
