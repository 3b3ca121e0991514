#include "TestRun.h"
#include <Radaz.Configurations/DataServerClient.h>
#include <Radaz.CrashReports/CrashReportInitializer.h>
#include <fstream>

using namespace Radaz::CrashReports;

TEST_CASE("Errors are written down with what came before, at most so many a minute, and only where that is switched on")
{
	for (const bool isEnabled : {false, true})
	{
		TestRun run;
		run.AddFile("Configs/CrashReportSettings.json", std::string(R"({"ReportsPerMinute": 2, "BreadcrumbLogLevel": 4, "Enabled": )") + (isEnabled ? "true}" : "false}"));
		Wrapper::CrashReportWrapper::SetAttributes("level", "7");
		Wrapper::CrashReportWrapper::LogBreadcrumb("opened a door", LogType::Log, Wrapper::Attributes{{"key", "brass"}});
		Wrapper::CrashReportWrapper::LogBreadcrumb("heard a noise", LogType::Warning);
		Radaz::Configurations::DataServerClient::Locale().SetCountryCode("CA");
		std::filesystem::create_directories(AppFolders::Get().persistent);
		std::ofstream(AppFolders::Get().persistent / CrashReportInitializer::LastCrashName) << "crash: Stove.cpp:7";
		Radaz::Configurations::DataServerClient::Instance(); // its answer starts the reports a second time
		DataAsset::New<CrashReportInitializer>()->Initialize();
		for (int i = 0; i < 5; ++i) Log::Error("the lamp fell");
		CHECK(run.Logged("the lamp fell"));
		const auto file = AppFolders::Get().persistent / CrashReportInitializer::FileName;
		CHECK(std::filesystem::exists(file) == isEnabled);
		if (!isEnabled) continue;
		const std::string text = ReadFile(file);
		CHECK(std::count(text.begin(), text.end(), '\n') == 2);
		CHECK(text.find("heard a noise") == text.npos);
		for (const char* part : {"crash: Stove.cpp:7", "\"key\":\"brass\"", "the lamp fell", "\"level\":\"7\"", "opened a door", "data_country\":\"CA\"", "data_region\":\"XX\""}) CHECK_MESSAGE(text.find(part) != text.npos, part);
	}
}
