#include "TestRun.h"
#include <Radaz.Debugging/ConsoleLogger.h>

using namespace Radaz::Debugging;
using Radaz::CrashReports::Wrapper::CrashReportWrapper;

TEST_CASE("The facade writes tags; the console logger leaves some out")
{
	TestRun run;
	Devorla::Log("hello");
	Devorla::LogFormat("Flow", "{0} of {1:0.0}", 3, 2.5f);
	Devorla::LogException("Flow", std::runtime_error("not written"));
	CHECK(run.Logged("[DEFAULT] hello"));
	CHECK(run.Logged("[Flow] 3 of 2.5"));
	CHECK_FALSE(run.Logged("not written"));

	const auto logger = std::make_shared<ConsoleLogger>();
	int added = 0, disabled = 0;
	logger->TagAdded.Add([&](ConsoleLogger&, const std::string&) { ++added; });
	logger->TagDisabled.Add([&](ConsoleLogger&, const std::string&) { ++disabled; });
	ConsoleLogger::SetEngineLogger(logger);
	logger->SetTagEnabled("flow", false);
	logger->SetTagEnabled("Flow", false);
	Devorla::LogWarning("FLOW", "left out");
	Devorla::LogException("Saving", std::runtime_error("written now"));
	CHECK(run.Logged("written now"));
	CHECK_FALSE(run.Logged("left out"));
	CHECK(added == 2);
	CHECK(disabled == 1);
	ConsoleLogger::ResetEngineLogger();
	Devorla::LogWarning("FLOW", "back again");
	CHECK(run.Logged("back again"));
}

TEST_CASE("Tags as text")
{
	CHECK(Devorla::Serialize({" A ", "", "B"}) == "A,B,");
	CHECK(Devorla::Deserialize("A, B;C  D") == std::vector<std::string>{"A", "B", "C", "D"});
}

TEST_CASE("What goes along with crash reports waits for the client")
{
	TestRun run;
	Devorla::SetCrashReportAttributes("a", "1");
	Devorla::SetCrashReportAttributes("a", "2");
	Devorla::LogCrashReportBreadcrumb("opened");
	CHECK(CrashReportWrapper::QueuedAttributes()->at("a") == "2");
	CHECK(CrashReportWrapper::QueuedBreadcrumbs().front().Message() == "opened");
}
