/*
 * Feeds JSON documents to configurations and checks the values that come out of files, strings,
 * filters, remote flags and overrides of saved values. Loaded is the common way in: it writes
 * Configs/Energy.json, forgets the earlier text and loads a new Energy. Energy has typed fields
 * and counts its updates, while Ring keeps its values in a record and counts its own destruction.
 * Tests that need saves, a region or a system version run in a SavingRun on a TestDevice.
 */
#include "../../app/Radaz.Saving/SavingRun.h"
#include <Radaz.Authentication/Services/AuthenticationService.h>
#include <Radaz.Configurations/ConfigurationManager.h>
#include <Radaz.Configurations/DataServerClient.h>
#include <Radaz.Configurations/Extensions/JsonFileExtensions.h>
#include <Radaz.Configurations/Json/TitledList.h>
#include <Radaz.Configurations/Json/UrlMap.h>
#include <Radaz.Configurations/RecordConfiguration.h>
#include <Radaz.Configurations/Saving/SaveDataOverrides.h>
#include <Radaz.Core/CoreServices.h>

using namespace Radaz::Configurations;
using Radaz::Core::CoreServices;
using Radaz::Extensions::IDictionaryExtensions;

namespace
{

class Energy : public FilterableConfiguration
{
public:
	int Speed = 1;
	std::string Mood = "calm";
	int updates = 0;

	// Counting begins in the constructor, so the first load is in the number as well.
	Energy() { Updated.Add(this, &Energy::Count); }
	std::string Key() const override { return "Energy"; }

protected:
	void LoadFromJsonFile(const JsonFile& document) override
	{
		// Speed is already set when Mood is read. With {"Speed": 9, "Mood": 7} the throw comes
		// after Speed has become 9, and still 3 is expected afterwards, so whoever calls this has
		// to bring the earlier values back.
		Speed = IDictionaryExtensions::GetValue(document.Values(), "Speed", 1);
		Mood = document.GetStringValue("Mood", "calm"); // throws when it is none
	}

private:
	void Count(DynamicConfiguration&) { ++updates; }
};

struct RingValues
{
	float Size = 0;
	FIELDS(Size)
};

struct Ring : RecordConfiguration<Ring, RingValues>
{
	// Static, since it has to outlive the object whose destructor raises it. It is not set back,
	// so the counts 0 and 1 below hold because one test alone uses Ring.
	static inline int s_Gone = 0;
	~Ring() override { ++s_Gone; }
	std::string Key() const override { return "Ring"; }
};

// Makes a new Energy at each call, so what a test sees comes from this document or from the
// defaults and not from an earlier object. The caller gets a reference and doesn't delete it.
Energy& Loaded(TestRun& run, const std::string& document)
{
	run.AddFile("Configs/Energy.json", document);
	// Without this, a second call in the same run could be given the text that was read for the
	// first.
	Resources::Forget("Configs/Energy");
	auto* energy = DynamicConfiguration::Create<Energy>();
	energy->Load();
	return *energy;
}

}

TEST_CASE("A document that ships with the app fills its configuration, and the same one again is no news")
{
	TestRun run;
	Energy& energy = Loaded(run, R"({"Speed": 3, "Metadata": {"Version": "1.2"}})");
	CHECK(energy.Speed == 3);
	CHECK(energy.Metadata().Version() == Radaz::Types::Version(1, 2));
	// The same members in another order, with a ":hash" that doesn't count as a change, so updates
	// stays at 1. The next document differs in Speed and brings it to 2.
	energy.LoadFromJsonString(R"({"Metadata": {"Version": "1.2"}, ":hash": "x", "Speed": 3})");
	CHECK(energy.updates == 1);
	energy.LoadFromJsonString(R"({"Speed": 4})");
	CHECK(energy.Speed == 4);
	CHECK(energy.updates == 2);
}

TEST_CASE("A document that is edited while the app runs changes its values")
{
	TestRun run;
	Energy& energy = Loaded(run, R"({"Speed": 3})");
	run.AddFile("Configs/Energy.json", R"({"Speed": 4})");
	// So far only the file has changed. What was read from it has to be forgotten before the
	// configurations load again, or they could meet the old text.
	Resources::ForgetAll();
	DynamicConfiguration::LoadAllAgain();
	CHECK(energy.Speed == 4);
}

TEST_CASE("Settings are read once for all who hold them, and go with the last one")
{
	TestRun run;
	run.AddFile("Configs/Ring.json", R"({"Size": 3})");
	Ref<Ring> first = DynamicConfiguration::Loaded<Ring>(), second = DynamicConfiguration::Loaded<Ring>();
	CHECK(first == second);
	CHECK(second->Data().Size == 3);
	// An object may go only some frames after it is released, so ten pass before the count is
	// read.
	const auto goneAfterRelease = [&]
	{
		Resources::ReleaseUnused();
		run.Frames(10);
		return Ring::s_Gone;
	};
	// second still holds the same object, so the sweep has to leave it alone. Only when that is
	// cleared too does the destructor run.
	first = nullptr;
	CHECK(goneAfterRelease() == 0);
	second = nullptr;
	CHECK(goneAfterRelease() == 1);
	// No Ref is held here any more, yet the values can still be asked for.
	CHECK(Ring::Values().Size == 3);
}

TEST_CASE("A document that is missing, broken or of another shape leaves the earlier values, and is told once")
{
	TestRun run;
	auto* missing = DynamicConfiguration::Create<Energy>();
	missing->Load();
	CHECK(missing->Speed == 1);

	// The first text breaks off; the second is valid JSON but a list. Either way a new Energy
	// keeps its default of 1.
	for (const char* broken : {R"({"Speed": )", "[1, 2]"}) CHECK(Loaded(run, broken).Speed == 1);
	CHECK(run.Logged("Configs/Energy is no JSON object"));
	Loaded(run, "[1, 2]"); // no second error line

	Energy& energy = Loaded(run, R"({"Speed": 3, "Mood": "wild"})");
	energy.LoadFromJsonString(R"({"Speed": 9, "Mood": 7})");
	CHECK(run.Logged("The document \"Energy\" can't be read"));
	CHECK(energy.Speed == 3);
	CHECK(energy.Mood == "wild");
}

TEST_CASE("Filters replace members of a document")
{
	const TestDevice device;
	SavingRun run(device.path); // the clock stands at the first of June 2026, 12:00; Android 13.0
	// One number and one text, as the rows for SaveManagerFilter compare both kinds.
	run.Saves().Save("Coins", 5);
	run.Saves().Save("Name", "Ada");
	DataServerClient::Locale().SetCountryCode("CA");
	DataServerClient::Locale().SetRegionCode("Quebec");
	// Each row starts from Speed 1, which becomes 2 where the entry matches. A DateTimeFilter
	// entry without times matches, but a region entry without Countries doesn't, and neither does
	// a save entry without pairs. From "13" up to but not including "13.1" takes in 13.0, while
	// the list ["13"] doesn't. Gems was not saved, and that isn't the same as being 0.
	const struct { const char* filters; int speed; } cases[] = {
		{R"("DateTimeFilter": {"Content": [{"StartTime": "06/01/2026 11:59:00", "EndTime": "06/01/2026 12:01:00", "Overrides": {"Speed": 2}}]})", 2},
		{R"("DateTimeFilter": {"Content": [{"StartTime": "06/01/2026 12:01:00", "Overrides": {"Speed": 2}}]})", 1},
		{R"("DateTimeFilter": {"Content": [{"Overrides": {"Speed": 2}}]})", 2},
		{R"("RegionFilter": {"Content": [{"Countries": ["*"], "Overrides": {"Speed": 2}}]})", 2},
		{R"("RegionFilter": {"Content": [{"Countries": ["CA"], "Regions": ["Quebec"], "Overrides": {"Speed": 2}}]})", 2},
		{R"("RegionFilter": {"Content": [{"Countries": ["CA"], "Regions": ["Ontario"], "Overrides": {"Speed": 2}}]})", 1},
		{R"("RegionFilter": {"Content": [{"Regions": ["Quebec"], "Overrides": {"Speed": 2}}]})", 1},
		{R"("OSVersionFilter": {"Content": [{"GreaterThanOrEqual": "13", "LessThan": "13.1", "Overrides": {"Speed": 2}}]})", 2},
		{R"("OSVersionFilter": {"Content": [{"AnyOSVersion": ["13"], "Overrides": {"Speed": 2}}]})", 1},
		{R"("SaveManagerFilter": {"Content": [{"AllKeyValuePairs": [{"Key": "Coins", "ExpectedValue": 5},
			{"Key": "Name", "ValueType": "String", "ExpectedValue": "Ada"}], "Overrides": {"Speed": 2}}]})", 2},
		{R"("SaveManagerFilter": {"Content": [{"AnyKeyValuePairs": [{"Key": "Coins", "ExpectedValue": 6}, {"Key": "Gems", "ExpectedValue": 0}],
			"Overrides": {"Speed": 2}}]})", 1},
		{R"("SaveManagerFilter": {"Content": [{"Overrides": {"Speed": 2}}]})", 1},
		{R"("RegionFilter": {"Priority": 5, "Content": [{"Countries": ["*"], "Overrides": {"Speed": 2}}]},
			"DateTimeFilter": {"Priority": 4, "Content": [{"Overrides": {"Speed": 3}}]})", 2},
		{R"("RegionFilter": [{"Countries": ["*"], "Overrides": {"Speed": 2}}])", 2}, // as they were written once
	};
	// In the row with two priorities both filters match and want 2 and 3. The result is 2, so the
	// override with priority 5 stands over the one with 4.
	for (const auto& each : cases)
	{
		CAPTURE(each.filters);
		// A row holds only the inside of the Filters object; the two braces added here close
		// Filters and then the document.
		CHECK(Loaded(run, std::string(R"({"Speed": 1, "Filters": {)") + each.filters + "}}").Speed == each.speed);
	}

	// An unknown filter is told and passed over, and the RegionFilter beside it still takes Speed
	// from 4 to 5.
	CHECK(Loaded(run, R"({"Speed": 4, "Filters": {"SaveManager": {"Content": []}, "RegionFilter": {"Content": [{"Countries": ["*"], "Overrides": {"Speed": 5}}]}}})").Speed == 5);
	CHECK(run.Logged("The Filter Type 'SaveManager' could not be found. This filter was requested by the json file 'Energy'."));
}

TEST_CASE("Filters look again when somebody says that their state has changed")
{
	const TestDevice device;
	SavingRun run(device.path);
	using namespace Radaz::Authentication::Services;
	const auto service = std::make_shared<AuthenticationService>();
	// Registered before the document is loaded, so that the filter has a service to ask from its
	// first look.
	CoreServices::Set<IAuthenticationService>(service);
	Energy& energy = Loaded(run, R"({"Speed": 1, "Filters": {"InternalDeviceFilter": {"Content": [{"Overrides": {"Speed": 2}}]},
		"SaveManagerFilter": {"Content": [{"AnyKeyValuePairs": [{"Key": "Coins", "ExpectedValue": 5}], "Overrides": {"Mood": "rich"}}]}}})");
	CHECK(energy.Speed == 1);

	Preferences::SetInt(AuthenticationService::IsInternalDeviceKey, 1);
	// Refresh makes the service notice the preference, and the filter follows the service without
	// the document being loaded again.
	service->Refresh();
	CHECK(energy.Speed == 2);
	service->Refresh();

	// Saving a value tells no filter. Mood stays calm until UpdateFilterStatuses makes them look
	// again.
	run.Saves().Save("Coins", 5);
	CHECK(energy.Mood == "calm");
	FilterStatusHandler::UpdateFilterStatuses();
	CHECK(energy.Mood == "rich");
	CHECK(std::filesystem::exists(DataServerClient::GetDebugFilePath("Energy"))); // for the developer to read
}

TEST_CASE("Remote flags are read by key, each as its own type or the default")
{
	TestRun run;
	run.AddFile("Configs/Configurations.json", R"({"Lockout": true, "Games": "3", "Speed": 1.5, "Odd": [1]})");
	auto& flags = ConfigurationManager::Instance();
	CHECK(flags.GetBoolValue("Lockout", false));
	// The text "3" is read as the number 3. Odd holds a list, which can't be a number, so the
	// default 7 comes back.
	CHECK(flags.GetIntValue("Games", 1) == 3);
	CHECK(flags.GetFloatValue("Speed", 0) == 1.5f);
	CHECK(flags.GetIntValue("Odd", 7) == 7);
	CHECK(flags.GetStringValue("Missing", "none") == "none");

	// The custom document counts only while this switch is on: Games is 4 with it and 3 again
	// without. The instance is shared, so the switch is turned off at the end.
	flags.UseCustomConfigFile(true);
	flags.UpdateCustomFile(R"({"Games": 4})");
	CHECK(flags.GetIntValue("Games", 1) == 4);
	flags.UseCustomConfigFile(false);
	CHECK(flags.GetIntValue("Games", 1) == 3);
}

TEST_CASE("Links, lists and saved values come from documents")
{
	const TestDevice device;
	SavingRun run(device.path);
	using Radaz::Configurations::Json::PlatformSpecificUrl;
	const auto table = [](const char* json) { return JsonValue::Read(json).Table(); };
	// The GOOGLEPLAY link goes before DEFAULT on this device, and the unknown member X is passed
	// over.
	CHECK(PlatformSpecificUrl(table(R"({"DEFAULT": "https://a.example", "GOOGLEPLAY": "https://b.example", "X": 1})")).Url() == "https://b.example");
	CHECK(PlatformSpecificUrl(table(R"({"DEFAULT": "https://a.example"})")).Url() == "https://a.example");
	CHECK(PlatformSpecificUrl(table("{}")).Url() == "");
	CHECK(Radaz::Configurations::Json::TitledList(table(R"({"Name": "First", "Entries": [1, 2]})")).Entries.size() == 2);

	run.AddFile("Configs/SaveManager.json", R"({"SaveManagerOverrides": {"Coins": 5}})");
	Radaz::Configurations::Saving::SaveDataOverrides(run.Saves()).Apply();
	// Coins was not saved before, so a 5 in place of the default 0 shows that Apply wrote it into
	// the saves.
	CHECK(run.Saves().Load("Coins", 0) == 5);
}
