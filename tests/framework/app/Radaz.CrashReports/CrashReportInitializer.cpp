/*
 * Runs the crash reporting from its settings file to the report, which is read back from a file in
 * the persistent folder or from the body that a local server receives. Settings, the last crash
 * and the folder must be in place before Initialize is called, so each test prepares them first
 * and logs its errors afterwards. The later tests cover reports that outlive a failed sending, and
 * the watch that notices when frames stop.
 */
#include "TestRun.h"
#include <Radaz.Configurations/DataServerClient.h>
#include <Radaz.CrashReports/AppWatch.h>
#include <Radaz.CrashReports/CrashReportInitializer.h>
#include <engine/device/Device.h>
#include <engine/device/Touches.h>
#include <fstream>
#include <tests/engine/web/LocalServer.h>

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
		// A crash left by an earlier start is imitated by writing its file before Initialize, and
		// its text has to turn up in the report file.
		std::ofstream(AppFolders::Get().persistent / CrashReportInitializer::LastCrashName) << "crash: Stove.cpp:7";
		Radaz::Configurations::DataServerClient::Instance(); // its answer starts the reports a second time
		DataAsset::New<CrashReportInitializer>()->Initialize();
		for (int i = 0; i < 5; ++i) Log::Error("the lamp fell");
		CHECK(run.Logged("the lamp fell"));
		const auto file = AppFolders::Get().persistent / CrashReportInitializer::FileName;
		CHECK(std::filesystem::exists(file) == isEnabled);
		if (!isEnabled) continue;
		const std::string text = ReadFile(file);
		// Five equal errors are logged, but with ReportsPerMinute at 2 the file may hold just two
		// lines, one for each report.
		CHECK(std::count(text.begin(), text.end(), '\n') == 2);
		// With BreadcrumbLogLevel at 4 the Log breadcrumb gets into the report and the Warning is
		// left out.
		CHECK(text.find("heard a noise") == text.npos);
		for (const char* part : {"crash: Stove.cpp:7", "\"key\":\"brass\"", "the lamp fell", "\"level\":\"7\"", "opened a door", "data_country\":\"CA\"", "data_region\":\"XX\""}) CHECK_MESSAGE(text.find(part) != text.npos, part);
	}
}

TEST_CASE("Reports reach the server that the settings name, and say nothing of who plays; what can't be sent waits for a later start")
{
	// All runs of this test use this one folder, so a report that one run couldn't send is found
	// by the next.
	const TemporaryFolder device;
	std::string received;
	std::atomic<int> code = 503;
	LocalServer server([&](const LocalServer::Question& question)
	{
		// Only bodies answered with 200 are kept, so whatever is in received was delivered after
		// the first refusal with 503.
		if (code == 200) received += question.body;
		return LocalServer::Answer{code};
	}, LocalServer::Certificate, LocalServer::CertificateKey);
	const auto start = [&](TestRun& run, const std::string& address)
	{
		WebClient::AddTrustAnchor(LocalServer::Certificate);
		run.AddFile("Configs/CrashReportSettings.json", R"({"Enabled": true, "ServerAddress": ")" + address + "\"}");
		std::filesystem::create_directories(AppFolders::Get().persistent);
		DataAsset::New<CrashReportInitializer>()->Initialize();
	};
	{
		TestRun run(device.path);
		start(run, server.Address() + "/token/json");
		Wrapper::CrashReportWrapper::LogBreadcrumb("opened a door", LogType::Log, Wrapper::Attributes{{"NAME", "Ada"}});
		Log::Error("no room in " + AppFolders::Get().persistent.string() + "/files");
		CHECK(run.Logged("no room in"));
		CHECK(FramesUntil(run, [&] { return server.QuestionCount() == 1; }));
	}
	code = 200;
	{
		TestRun run(device.path);
		// Cutting the five letters of "https" leaves "://" and the rest, which makes a plain http
		// address of the same server. The report must stay in the folder, as the count checked
		// later leaves no room for another request.
		start(run, "http" + server.Address().substr(5)); // anybody could read them on their way
		CHECK(run.Logged("https"));
		run.Frames(10);
	}
	for (int i = 0; i < 2; ++i) // once
	{
		TestRun run(device.path);
		start(run, server.Address() + "/token/json");
		// The folder has to be empty as well, or the run could end after the answer but before the
		// report is removed, and the next pass would send it again. The first pass brings the
		// count from 1 to 2, and the second must leave it there.
		FramesUntil(run, [&] { return server.QuestionCount() == 2 && std::filesystem::is_empty(AppFolders::Get().persistent / "reports"); });
	}
	CHECK(server.QuestionCount() == 2);
	CHECK(received.find("no room in ~/files") != received.npos);
	CHECK(received.find("opened a door") != received.npos);
	CHECK(received.find("Ada") == received.npos);

	TestRun run(device.path);
	start(run, server.Address() + "/token/json");
	for (int i = 0; i < 40; ++i) Log::Error("the lamp fell"); // all in one frame
	CHECK(run.Logged("the lamp fell"));
	// The 2 requests so far and 40 new errors make 42, so a burst within one frame loses nothing
	// when the settings name no limit.
	CHECK(FramesUntil(run, [&] { return server.QuestionCount() == 42; }));
}

TEST_CASE("When no frame comes for long, the report says where the app stood, and what has happened to it before")
{
	TestRun run;
	run.AddFile("Configs/CrashReportSettings.json", R"({"Enabled": true, "BreadcrumbLogType": 48, "SendOutOfMemoryExceptions": false})");
	std::filesystem::create_directories(AppFolders::Get().persistent);
	DataAsset::New<CrashReportInitializer>()->Initialize();
	Device::SetInternetReachability(Reachability::None);
	for (int i = 0; i < 3; ++i)
	{
		Touches::Press(0, {10, 10});
		run.Frame();
		Touches::Release(0);
		run.Frame();
	}
	Log::Exception(std::bad_alloc());
	CHECK(run.Logged("bad_alloc"));
	AppWatch::Patience = std::chrono::milliseconds(100); // only here: on a busy machine a frame may take as long
	// Sleeping here instead of running frames is what makes the app look stuck. The loop gives up
	// after 1000 times 10 ms, so a watch that never writes its file can't hang the test.
	for (int i = 0; i < 1000 && !std::filesystem::exists(AppFolders::Get().persistent / CrashReportInitializer::LastCrashName); ++i)
		std::this_thread::sleep_for(std::chrono::milliseconds(10));
	// Patience is shared by the whole program, so it is raised again before frames go on, or a
	// slow frame later would count as a stop too.
	AppWatch::Patience = std::chrono::seconds(5);
	CHECK(FramesUntil(run, [&] { return run.Logged("no frame came"); }));
	const std::string text = ReadFile(AppFolders::Get().persistent / CrashReportInitializer::FileName);
#ifndef __SANITIZE_ADDRESS__ // which has a say of its own
	// The app stood in the sleeping loop above, so the report has to name this source file.
	CHECK(text.find("CrashReportInitializer.cpp:") != text.npos);
#endif
	CHECK(text.find("network: None") != text.npos);
	// The first and the last find agree when the word doesn't occur twice, although the screen was
	// touched three times.
	CHECK(text.find("touched") == text.rfind("touched"));
	CHECK(text.find("bad_alloc") == text.npos);
}
