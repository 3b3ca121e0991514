#include "TestRun.h"
#include <Radaz.CrossPromo/CrossPromoConfiguration.h>
#include <Radaz.Saving/SaveManager.h>

using Radaz::Configurations::DynamicConfiguration;
using Radaz::CrossPromo::CrossPromoConfiguration;
using Radaz::Downloads::Requests::Configurations::RadazNetworkCreativesConfiguration;

namespace
{

std::string Guests(const CrossPromoConfiguration& tray)
{
	std::string guests;
	for (const auto& app : tray.AppDetails()) guests += (guests.empty() ? "" : " ") + app.AppAcronym();
	return guests;
}

}

TEST_CASE("Those who sit in the tray change places from start to start")
{
	TestRun run;
	const Ref<RadazNetworkCreativesConfiguration> apps = DynamicConfiguration::Create<RadazNetworkCreativesConfiguration>();
	apps->LoadFromJsonString(R"({"Creatives": {"A": {}, "B": {}, "C": {}, "D": {}, "E": {}, "QXM": {}}})");
	const Ref<CrossPromoConfiguration> tray = DynamicConfiguration::Create<CrossPromoConfiguration>();
	struct Case { const char *document, *guests; };
	for (const Case& each : {Case{R"({"AppDetails": ["A", "B", "unknown", 7, "C", "B"]})", "A B C"},
		Case{R"({"AppDetails": ["A", "unknown", "B", "C"], "MaxNbIconToShow": 2})", "A B"},
		Case{R"({"AppDetails": ["QXM", "A", "B", "C", "D", "E"]})", "A B C D QXM E"},
		Case{R"({"AppDetails": ["QXM", "A", "B"]})", "A B QXM"},
		Case{R"({"AppDetails": ["A", "B", "C"], "CycleType": "ResumeCycle"})", "C A B"},
		Case{R"({"AppDetails": ["A", "B"], "CycleType": "ResumeCycle"})", "A B"},      // the third place is gone
		Case{R"({"AppDetails": "none", "CycleType": 3, "Locations": ["?"], "TrayPopUpTime": {}})", ""}})
	{
		CAPTURE(each.document);
		Radaz::Saving::SaveManager::Instance().Save("RadazNetworkDrawerAppPosition", 2);
		tray->LoadFromJsonString(each.document);
		CHECK(Guests(*tray) == each.guests);
	}
}

TEST_CASE("A new document leaves the counts of a place alone, and a place that it doesn't name")
{
	TestRun run;
	const Ref<CrossPromoConfiguration> tray = DynamicConfiguration::Create<CrossPromoConfiguration>();
	tray->LoadFromJsonString(R"({"Locations": {"LandingPage": {"MaxCountTrayOpenPerSession": 1}, "Other": {}, "broken": 3}})");
	REQUIRE(tray->Location("LandingPage"));
	CHECK(!tray->Location("broken"));
	CHECK(tray->Location("LandingPage")->TrayCanStartOpen());
	tray->Location("LandingPage")->CurrentCountTrayStartedOpen = 1;
	tray->LoadFromJsonString(R"({"Locations": {"LandingPage": {"MaxCountTrayOpenPerSession": 1, "AllowTrayToClose": true}}})");
	CHECK(!tray->Location("LandingPage")->TrayCanStartOpen());
	CHECK(tray->Location("LandingPage")->AllowTrayToClose);
	CHECK(tray->Location("Other"));
}
