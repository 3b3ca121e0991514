/*
 * Checks the path of a line from Devorla through the engine's log, with and without a
 * ConsoleLogger in between, then the texts that tags are stored as and the data queued for crash
 * reports. The logger, the switch and the filter are set through static calls, so they hold for
 * the lines written after them and not for one test object.
 */
#include "TestRun.h"
#include <Radaz.Debugging/ConsoleLogger.h>

using namespace Radaz::Debugging;
using Radaz::CrashReports::Wrapper::CrashReportWrapper;

TEST_CASE("Every line has a tag; exceptions wait for a logger that knows tags")
{
	TestRun run;
	Devorla::Log("hello");
	Devorla::LogFormat("Flow", "{0} of {1:0.0}", 3, 2.5f);
	Devorla::LogException("Flow", std::runtime_error("not written"));
	CHECK(run.Logged("[DEFAULT] hello"));
	CHECK(run.Logged("[Flow] 3 of 2.5"));
	CHECK_FALSE(run.Logged("not written"));

	// From here on the engine's logger knows tags, so the next exception is written, unlike the
	// one above.
	ConsoleLogger::SetEngineLogger(std::make_shared<ConsoleLogger>());
	Devorla::LogExceptionFormat("Flow", "written {0} times", 1);
	CHECK(run.Logged("written 1 times"));
}

TEST_CASE("The console logger leaves out disabled tags, in any letter case")
{
	TestRun run;
	const auto logger = std::make_shared<ConsoleLogger>();
	std::string log;
	logger->TagAdded.Add([&](ConsoleLogger&, const std::string& tag) { log += "+" + tag; });
	logger->TagDisabled.Add([&](ConsoleLogger&, const std::string& tag) { log += "-" + tag; });
	logger->TagRemoved.Add([&](ConsoleLogger&, const std::string& tag) { log += "!" + tag; });
	ConsoleLogger::SetEngineLogger(logger);
	logger->SetTagEnabled("flow", false);
	// The tag is already known as "flow" and disabled, so this call must raise no event: the log
	// begins with "+flow-flow" once. The unknown tag further down is added by its first line, and
	// enabled.
	logger->SetTagEnabled("Flow", false);
	Devorla::LogWarning("FLOW", "left out");
	Devorla::LogWarning("Radaz.Saving.Files", "let through");
	CHECK_FALSE(run.Logged("left out"));
	CHECK(run.Logged("let through"));
	logger->RemoveTag(*logger->Tags().rbegin());
	CHECK(log == "+flow-flow+Radaz.Saving.Files!Radaz.Saving.Files");

	ConsoleLogger::ResetEngineLogger();
	Devorla::LogWarning("FLOW", "back again");
	CHECK(run.Logged("back again"));
}

TEST_CASE("The log's switch and filter hold for every line, and for those who ask before they write one")
{
	TestRun run;
	int heard = 0;
	Engine::Log::AddListener([&](auto...) { ++heard; });
	// A filter lets its own kind and the graver ones through: Warning drops only plain lines, and
	// Error drops warnings too. Exceptions pass every filter, but not a log that is switched off.
	const struct { bool isEnabled; LogType filter; std::string written; } cases[] = {{true, LogType::Log, "error warning log exception "},
		{true, LogType::Warning, "error warning exception "}, {true, LogType::Error, "error exception "}, {true, LogType::Exception, "exception "}, {false, LogType::Log, ""}};
	int number = 0;
	for (const auto& [isEnabled, filter, written] : cases)
	{
		ConsoleLogger::SetLogEnabled(isEnabled);
		ConsoleLogger::SetFilterLogType(filter);
		std::string allowed, logged;
		for (const auto& [type, name] : {std::pair(LogType::Error, "error "), {LogType::Warning, "warning "}, {LogType::Log, "log "}, {LogType::Exception, "exception "}})
		{
			// The running number makes each line unique, so a line from an earlier case can't be
			// mistaken for this one.
			const std::string line = name + std::to_string(++number);
			Engine::Log::Write(type, "", line);
			if (run.Logged(line)) logged += name;
			if (ConsoleLogger::IsLogTypeAllowed(type)) allowed += name;
		}
		CHECK(logged == written);
		CHECK(allowed == written);
	}
	// Listeners hear all 20 lines, four in each of five cases, including those that the switch or
	// filter keeps out of the log.
	CHECK(heard == number);
}

TEST_CASE("Tags as text")
{
	// Tags are trimmed, empty ones are left out, and a comma follows even the last.
	CHECK(Devorla::Serialize({" A ", "", "B"}) == "A,B,");
	// Commas, semicolons and spaces all separate, and several in a row make no empty tag.
	CHECK(Devorla::Deserialize("A, B;C  D") == std::vector<std::string>{"A", "B", "C", "D"});
}

TEST_CASE("What goes along with crash reports waits for the client")
{
	TestRun run;
	Devorla::SetCrashReportAttributes("a", "1");
	Devorla::SetCrashReportAttributes("a", "2");
	Devorla::LogCrashReportBreadcrumb("opened");
	// The queue keeps one value for each name, so the second call replaces the first.
	CHECK(CrashReportWrapper::QueuedAttributes()->at("a") == "2");
	CHECK(CrashReportWrapper::QueuedBreadcrumbs().front().Message() == "opened");
}
