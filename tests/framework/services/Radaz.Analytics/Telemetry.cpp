/*
 * Sends events and user properties through the telemetry and checks what arrives, in what form and
 * when. Most tests add a Recorder, which writes down what reaches it as one text. Others look at
 * what lies behind or beside that path: contexts, events with delays, the console, the local file,
 * the store's answers and timers. Where something has to last, several runs share one TestDevice,
 * and what the earlier run has saved is the input of the next.
 */
#include "../../app/Radaz.Saving/SavingRun.h"
#include <Radaz.Analytics.EventCloud/EventCloudWrapper.h>
#include <Radaz.Analytics/Configurations/RadazTelemetryWrapperConfiguration.h>
#include <Radaz.Analytics/Debugging/TelemetryConsole.h>
#include <Radaz.Analytics/GooglePlay/GooglePlayInstallReferrerClient.h>
#include <Radaz.Analytics/RadazTelemetry.h>
#include <Radaz.Analytics/Services/EventService.h>
#include <Radaz.Analytics/TimedEvents/TimedEventsManager.h>
#include <Radaz.Core/CoreServices.h>
#include <Radaz.Purchasing.Localization/StoreLocalization.h>
#include <engine/device/Device.h>
#include <engine/device/Plugins.h>
#include <engine/device/Touches.h>
#include <engine/files/FileAccess.h>
#include <engine/text/TextMesh.h>

using namespace Radaz::Analytics;
using Radaz::Core::CoreServices;
using Radaz::Analytics::Services::TelemetryService;
using Radaz::Analytics::Services::TelemetryServiceManager;

namespace
{

// Remembers what reaches it, and takes no event called "Refused".
class Recorder : public TelemetryService
{
public:
	std::string events;
	std::map<std::string, std::string> properties;
	bool isReady = true;

	std::string Name() const override { return "Recorder"; }
	// Queuing is offered only while the service isn't ready, so one flag switches a test from
	// waiting to sending.
	bool CanQueueEvents() const override { return !isReady; }
	bool CanLogEvent(const std::string& eventName) const override { return eventName != "Refused"; }
	void LogEvent(const std::string& eventName, const TelemetryParameters& parameters) override
	{
		events += eventName;
		for (const auto& [key, value] : parameters) events += " " + key + "=" + value;
		events += ";";
	}
	void StartTimedEvent(const std::string& eventName, const TelemetryParameters&) override { events += "start " + eventName + ";"; }
	void EndTimedEvent(const std::string& eventName, const TelemetryParameters&) override { events += "end " + eventName + ";"; }
	void SetUserProperty(const std::string& key, const std::string& value) override { properties[key] = value; }
	void RemoveUserProperty(const std::string& key) override { properties.erase(key); }
	// This and the next two do nothing, so properties holds just what came through SetUserProperty
	// and wasn't removed.
	void AddUserProperty(const std::string&, const TelemetryParameters&) override {}
	void AppendUserProperty(const std::string&, const TelemetryParameters&) override {}
	void UpdateUserProperties() override {}
};

// Name() still gives "Recorder", so the entry "Other" in the list of services can only fit the
// name of this class.
class OtherTelemetryService : public Recorder {};

class SpinEvent : public Radaz::Analytics::Events::Event
{
public:
	std::string EventName() const override { return "Spin"; }
	// Runs after the caller's own properties have been added and wins over them: a mood set to sad
	// is sent as happy.
	void Build() override { AddProperty("MOOD", "happy"); }
};

template <class T = Recorder> T& Listen()
{
	// The manager keeps the service alive after this pointer is gone, so the reference is good as
	// long as the service stays registered.
	const auto service = std::make_shared<T>();
	TelemetryServiceManager::Add(service);
	return *service;
}

}

TEST_CASE("Events reach those who listen, under a name without gaps")
{
	TestRun run;
	Recorder& recorder = Listen();
	// Empty parts become UNKNOWN, at the ends too, but only in a name with two dots in a row
	// somewhere. With a single leading dot, ".A" stays as it is.
	const struct { const char* name; const char* logged; } cases[] = {{"Menu.Open", "Menu.Open;"}, {"Menu..Open", "Menu.UNKNOWN.Open;"},
		{".Menu..Open.", "UNKNOWN.Menu.UNKNOWN.Open.UNKNOWN;"}, {"..A", "UNKNOWN.UNKNOWN.A;"}, {".A", ".A;"}, {"Refused", ""}};
	for (const auto& [name, logged] : cases)
	{
		recorder.events.clear();
		RadazTelemetry::LogEvent(name);
		CHECK(recorder.events == logged);
	}
	recorder.events.clear();
	RadazTelemetry::LogDebug("Foo");
	// A type given by the caller is kept, whatever its case, and no second TYPE is added.
	RadazTelemetry::LogDebug("Foo", {{"type", "kept"}});
	CHECK(recorder.events == "DEBUG TYPE=Foo;DEBUG type=kept;");
}

TEST_CASE("The first events wait for a service that isn't ready, with or without a network")
{
	TestRun run;
	Recorder& recorder = Listen();
	recorder.isReady = false;
	// The event at index 1 is named Refused and doesn't arrive. Those from 21 to 24 come when the
	// queue is full and are dropped, so the oldest are kept and not the latest.
	for (int i = 0; i < 25; ++i) RadazTelemetry::LogEvent(i == 1 ? "Refused" : std::to_string(i));
	CHECK(recorder.events.empty());
	recorder.isReady = true;
	// Being ready isn't enough: the waiting events are sent by this call, in the order in which
	// they came.
	recorder.LogInitEvents();
	CHECK(recorder.events.starts_with("0;2;3;"));
	CHECK(recorder.events.ends_with("19;20;")); // 21 of them
}

TEST_CASE("The configuration chooses who gets events; all get user properties")
{
	TestRun run;
	Recorder& recorder = Listen();
	OtherTelemetryService& other = Listen<OtherTelemetryService>();
	// Added before the configuration is first asked for, as it is read from this file then.
	run.AddFile("Configs/Telemetry.json", R"({"ListOfServices": ["Other"], "EnableEventNameCollection": true, "ModulesUserProperties": ["x"]})");
	CHECK(RadazTelemetry::Configuration().PackagesUserProperties.back() == "x");
	CHECK_FALSE(RadazTelemetry::Configuration().IsEventNameCollectionEnabled);
	RadazTelemetry::LogEvent("A");
	CHECK(recorder.events == "");
	CHECK(other.events == "A;");

	int level = 1;
	// Given as a function, the value is worked out again when the next property is set. By then
	// level is 2; a value taken at once would have stayed 1.
	RadazTelemetry::SetUserProperty("level", [&] { return std::to_string(level); });
	level = 2;
	RadazTelemetry::SetUserProperty("name", "Ada");
	CHECK(recorder.properties["LEVEL"] == "2");
	CHECK(TelemetryServiceManager::GetUserProperty("Name") == "Ada");
	// Other keys are put into capitals, but a custom one must come in them already, or it is
	// refused with an exception.
	CHECK_THROWS_WITH(RadazTelemetry::SetCustomUserProperty("MY_Key", "1"), doctest::Contains("should be ALL_CAPS"));
	TelemetryServiceManager::RemoveUserProperty("name");
	CHECK_FALSE(recorder.properties.contains("NAME"));
}

TEST_CASE("Developers see in the log what a service takes, and what it refuses")
{
	TestRun run;
	Recorder& recorder = Listen();
	// The name says which of the two messages are expected. Logged finds older lines as well, so
	// the calls must go from none to both and not back.
	const auto log = [&](const char* name)
	{
		for (const char* event : {"Spin", "Refused"}) RadazTelemetry::LogEvent(event);
		CHECK(run.Logged("[Recorder] takes Spin") == (name == std::string("both")));
		CHECK(run.Logged("[Recorder] refuses Refused") == (name != std::string("none")));
	};
	log("none");
	recorder.DebugEnabled = true;
	log("refused");
	RadazTelemetry::Configuration().IsServiceLoggingEnabled = true;
	log("both");
}

TEST_CASE("The versions of the app's own packages are reported")
{
	TestRun run;
	Recorder& recorder = Listen();
	RadazTelemetry::Initialize();
	for (const char* package : {"AB-TESTING", "ANALYTICS.EVENTCLOUD", "INITIALIZATION.LAUNCH", "SETTINGS"})
		CHECK_MESSAGE(recorder.properties[std::string("PACKAGE_COM.RADAZ.") + package] == "1.0.0", package);
}

TEST_CASE("A context sends its events when it ends")
{
	TestRun run;
	Recorder& recorder = Listen();
	for (const char* name : {"Menu", "Settings"}) RadazTelemetry::StartContext(std::make_shared<TelemetryContext>(name));
	CHECK(RadazTelemetry::GetFullContext() == "Menu.Settings.");
	// These go to Settings, the context on top. When it ends, only Unique is sent, the one added
	// with true; A and B are not.
	for (const char* name : {"A", "B"}) RadazTelemetry::GetCurrentContext()->AddEvent(TelemetryEvent(name));
	RadazTelemetry::GetCurrentContext()->AddEvent(TelemetryEvent("Unique", true));
	RadazTelemetry::EndContext();
	CHECK(recorder.events == "Unique;");
	CHECK(RadazTelemetry::GetCurrentContext()->ContextName() == "Menu");
	RadazTelemetry::ClearContext();
	// With no context left, ending one more is logged and does no other harm.
	RadazTelemetry::EndContext();
	CHECK_FALSE(RadazTelemetry::GetCurrentContext());
	CHECK(run.Logged("There is no context on the stack"));
}

TEST_CASE("The console shows what is new, a finger pulls earlier lines back, and moves it by its title")
{
	TestRun run;
	run.AddFile("Configs/Telemetry.json", R"({"ShowConsoleWindow": true})");
	Radaz::Analytics::Debugging::TelemetryConsole::Instance();
	for (int i = 0; i < 100; ++i) RadazTelemetry::LogEvent("Event" + std::to_string(i));
	const auto isShown = [](std::string_view text)
	{
		const auto all = Scenes::FindAll<TextMesh>();
		// Compares the whole text, since Event9 would also be found within Event99, and counts
		// only labels that are switched on.
		return std::any_of(all.begin(), all.end(), [&](const TextMesh* each) { return each->IsActiveAndEnabled() && each->text == text; });
	};
	run.Frames(3);
	CHECK((isShown("Event99") && !isShown("Event0")));
	const glm::vec2 middle(100, Screen::Height() - 300);
	Touches::Press(0, middle);
	run.Frame();
	// The finger moves much farther than the list is long, so the view has to stop at the first
	// event.
	Touches::Move(0, middle - glm::vec2(0, 5000));
	run.Frames(2);
	CHECK((isShown("Event0") && !isShown("Event99")));

	const auto height = [] { return Scenes::FindObject("Overlay1")->Position().y; };
	const float before = height();
	// The finger must be lifted first; otherwise the next touch would go on pulling the lines
	// instead of taking hold of the title.
	Touches::Release(0);
	run.Frames(2);
	const glm::vec2 title(100, Screen::Height() - 100);
	Touches::Press(0, title);
	run.Frame();
	Touches::Move(0, title - glm::vec2(0, 50));
	run.Frames(2);
	CHECK(height() == before - 50);
}

TEST_CASE("Events with a class of their own are collected, and sent once")
{
	const TestDevice device;
	SavingRun run(device.path);
	Recorder& recorder = Listen();
	RadazTelemetry::Initialize();
	auto* events = CoreServices::Get<Radaz::Analytics::Services::IEventService>();
	// No SpinEvent has been created yet, so nothing is sent, as the first check of the recorder
	// shows.
	events->LogEvent<SpinEvent>();
	events->Create<SpinEvent>()->AddProperty("TILE", "3");
	events->Get<SpinEvent>()->AddProperty("mood", "sad");
	int delays = 0;
	events->Get<SpinEvent>()->DelayComplete.Add([&] { ++delays; });
	events->LogEventWithDelay<SpinEvent>(1);
	run.Seconds(0.5);
	CHECK(recorder.events == "");
	run.Seconds(0.6);
	// The second mood has replaced nothing but the value: Build writes to the same property in
	// spite of its capitals, and the key keeps the form in which it was first added.
	CHECK(recorder.events == "Spin mood=happy TILE=3;");
	CHECK(delays == 1);
	events->Create<SpinEvent>();
	events->LogEventWithDelay<SpinEvent>(1);
	// Sends the event before its delay is over. The two seconds after it show that the delayed
	// call then finds nothing left to send.
	events->LogEvent<SpinEvent>();
	run.Seconds(2);
	CHECK(recorder.events == "Spin mood=happy TILE=3;Spin MOOD=happy;");
}

TEST_CASE("The first launch lasts the whole first run, however many services there are")
{
	const TestDevice device;
	for (const bool isFirst : {true, false})
	{
		SavingRun run(device.path);
		run.Saves();
		Listen();
		Listen<OtherTelemetryService>();
		CHECK(run.Saves().IsFirstLaunch() == isFirst);
		// The second run reads the preferences from the same device, so they have to be written
		// before this one ends.
		Preferences::Save();
	}
}

TEST_CASE("Where a document switches it on, events go to a file, one line each")
{
	const TestDevice device;
	SavingRun run(device.path);
	run.AddFile("Configs/EventCloud.json", R"({"Enabled": false, "TelemetryWhitelist": ["Spin", "Secret"], "TelemetryBlacklist": ["Secret"]})");
	EventCloud::EventCloudWrapper::Load();
	RadazTelemetry::LogEvent("Spin", {{"TILE", "3"}});
	CHECK_FALSE(std::filesystem::exists(EventCloud::LocalFileClient::FilePath()));

	// Without Enabled the default applies, and writing is on. The Spin event from before is
	// written now with its TILE, while Secret stays out, because the second list outweighs the
	// first.
	EventCloud::EventCloudWrapper::Configuration().LoadFromJsonString(R"({"TelemetryWhitelist": ["Spin", "Secret"], "TelemetryBlacklist": ["Secret"]})");
	for (const char* name : {"Secret", "spin", "Spin"}) RadazTelemetry::LogEvent(name);
	const std::string text = ReadFile(EventCloud::LocalFileClient::FilePath());
	CHECK(text.find("{\"time\":\"2026-06-01T12:00:00Z\", \"event\":\"Spin\", \"parameters\":{\"TILE\":\"3\"}}\n") != text.npos); // it has waited
	CHECK(text.find("\"TOTAL_NB_SESSIONS\":\"1\"") != text.npos);
	CHECK(text.find("Secret") == text.npos);
	CHECK(text.ends_with("\"event\":\"Spin\"}\n"));

	const auto folder = AppFolders::Get().persistent;
	std::filesystem::remove_all(folder);
	// A file where the folder should be makes writing fail, and such a failure mustn't reach the
	// code that logs an event.
	WriteFile(folder, "a file in its place");
	CHECK_NOTHROW(RadazTelemetry::LogEvent("Spin"));
	std::filesystem::remove(folder);
}

TEST_CASE("The store is asked once in an installation's life who has brought the player")
{
	constexpr const char* Store = "com.radaz.analytics.GooglePlayInstallReferrerClient";
	const TestDevice device;
	{
		SavingRun run(device.path);
		const auto client = std::make_shared<GooglePlay::GooglePlayInstallReferrerClient>();
		client->RequestDetails();
		// The answers must be set before OnServiceConnected, as the client asks for the details
		// when it hears that.
		Plugins::SetAnswer(Store, "isConnected", true);
		Plugins::SetAnswer(Store, "getReferrerDetailsJSON", std::string(R"({"InstallReferrer": "a friend", "InstallBeginTimestampSeconds": 5})"));
		client->Answer("OnServiceConnected", {});
		Preferences::Save();
	}
	SavingRun run(device.path);
	const Recorder& recorder = Listen();
	RadazTelemetry::Initialize();
	run.Frames(2);
	// The click time was missing in the store's answer and is reported as 0. The event comes from
	// what the first run has kept, for the store isn't called in this one.
	CHECK(recorder.events == "InstallReferral InstallBeginTimestampSeconds=5 InstallReferrer=a friend ReferrerClickTimestampSeconds=0;");
	for (const std::string& call : Plugins::Calls()) CHECK_FALSE(call.starts_with(Store));
}

TEST_CASE("How long an event lasts is measured over pauses and restarts")
{
	using TimedEvents::TelemetryTimer;
	using TimedEvents::TimedEventsManager;
	const TestDevice device;
	std::string ended;
	const auto report = [&](const TelemetryTimer& timer) { ended += timer.EventName + " " + NumberText(timer.AccumulatedTime, "0") + " " + timer.ParametersString() + ";"; };
	{
		SavingRun run(device.path);
		TimedEventsManager manager("Sessions");
		manager.OnEventEnded.Add(report);
		manager.StartTimedEvent("Level", {{"NUMBER", "3"}, {"WORD", "a \"b\""}});
		run.Seconds(2);
		// The timer leaves these five seconds out and ends at about 2. The clock in the file
		// counts them: just under 2 + 5 = 7 seconds after noon is written as 12:00:06.
		run.Frame(5); // the app hung
		manager.EndTimedEvent("Level");
		CHECK(ended == "Level 2 NUMBER: 3; WORD: a \"b\";");
		CHECK(ReadFile(manager.Logger().LogFilePath()).find("\"2026/06/01\",\"12:00:06\",\"Level\",\"1.99") != std::string::npos);
		// Quotes within a field are doubled, as CSV needs it.
		CHECK(ReadFile(manager.Logger().LogFilePath()).find("a \"\"b\"\"") != std::string::npos);

		ended.clear();
		manager.FlushSavedTimers(); // it has been saved while it ran
		CHECK(ended == "");
		// From here on, times under ten seconds aren't told but added up: 4 and 5.5 make 9.5,
		// which is still silent, and one more second passes the threshold while Day is running.
		manager.FlushThreshold = 10;
		manager.StartTimedEvent("Day");
		run.Seconds(4);
		manager.EndTimedEvent("Day"); // too short to be told
		manager.StartTimedEvent("Day");
		run.Seconds(5.5);
		CHECK(ended == "");
		run.Seconds(1);
		CHECK(ended == "Day 10 ;");
		run.Seconds(5.1); // it is running, and has been saved meanwhile
		Preferences::Save();
	}
	SavingRun run(device.path);
	CHECK(TimedEventsManager("Sessions").SessionId().size() == 32);
	// Counting has begun anew after the ten seconds were told, so the file has only the part saved
	// since then.
	CHECK(ReadFile(device.path / "persistent/Sessions.csv").find("\"Day\",\"4.98") != std::string::npos);
	// A save written by hand has no valid hash, so the huge time in it is refused and reported
	// instead of counted.
	run.Saves().Save("Sessions", R"({"Day": {"ACCUMULATED_TIME": 1e9}})");
	Recorder& recorder = Listen();
	TimedEventsManager("Sessions");
	CHECK(recorder.events == "DEBUG TYPE=Failed to load timed events. Invalid hash.;");
}

TEST_CASE("The store's country and currency are unknown until a store says them")
{
	using namespace Radaz::Purchasing::Localization;
	// Gives its codes in small letters, while the locale holds them in capitals.
	struct Canada : DefaultLocalizationInterop
	{
		std::string GetCountryCode() const override { return "ca"; }
		std::string GetCurrencyCode() const override { return "cad"; }
	};
	TestRun run;
	int changes = 0;
	StoreLocalization::LocaleChanged().Add([&](const StoreLocale&) { ++changes; });
	StoreLocalization::Refresh();
	CHECK(StoreLocalization::Locale() == StoreLocale{"XX", "XXX"});
	StoreLocalization::Initialize<Canada>();
	for (int i = 0; i < 2; ++i) StoreLocalization::Refresh();
	CHECK(StoreLocalization::Locale() == StoreLocale{"CA", "CAD"});
	// Neither the refresh without a store nor a repeated one with the same codes counts as a
	// change.
	CHECK(changes == 1);
}
