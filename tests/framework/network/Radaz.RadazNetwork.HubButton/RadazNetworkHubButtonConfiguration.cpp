/*
 * Checks how the hub button's document is read: the app list with its order and length, and the
 * table of locations. Both tests keep the app's own content out with an empty file, so the results
 * come from the JSON given here. The first also needs the network service, whose telemetry tells
 * which apps are installed.
 */
#include "../../app/Radaz.Saving/SavingRun.h"
#include <Radaz.RadazNetwork.HubButton/RadazNetworkHubButtonConfiguration.h>
#include <Radaz.RadazNetwork/Services/RadazNetworkService.h>

using Radaz::Configurations::DynamicConfiguration;
using Radaz::RadazNetwork::Hub::Button::RadazNetworkHubButtonConfiguration;
using Radaz::RadazNetwork::Services::RadazNetworkService;

TEST_CASE("The hub button shows those apps first that the child doesn't have")
{
	// With B and D installed, B_2 counts as B and goes to the end. If 2 other icons are enough, A
	// and C remain and B is dropped. Without reordering, the limit 2 just cuts after B. A text in
	// place of the list, or a limit of -1, leaves no apps.
	const std::pair<const char*, std::vector<std::string>> documents[] = {
		{R"({"Apps": ["A", "B_2", "C"]})", {"A", "C", "B_2"}},
		{R"({"Apps": ["A", "B", "C"], "IconCountToReprioritizeInstalledApps": 2})", {"A", "C"}},
		{R"({"Apps": ["A", "B", "C"], "ReprioritizeInstalledApps": false, "MaxNbIconToShow": 2})", {"A", "B"}},
		{R"({"Apps": "A", "MaxNbIconToShow": "many"})", {}},
		{R"({"Apps": [{"A": 1}, null, "C"], "MaxNbIconToShow": -1})", {}}};
	TestRun run;
	run.AddFile("empty", "");
	RadazNetworkService network;
	network.LoadProfile();
	network.Initialize();
	// Has to be set before the documents are read, because the order is settled while loading.
	RadazNetworkService::UserTelemetry().ListOfInstalledApps = "B,D";
	for (const auto& [document, apps] : documents)
	{
		INFO(document);
		auto* configuration = DynamicConfiguration::Create<RadazNetworkHubButtonConfiguration>();
		configuration->LoadFromJsonString(document);
		CHECK(configuration->Apps == apps);
	}
}

TEST_CASE("A screen has a hub button when its document says so in a table")
{
	TestRun run;
	run.AddFile("empty", "");
	auto* configuration = DynamicConfiguration::Create<RadazNetworkHubButtonConfiguration>();
	configuration->LoadFromJsonString(R"({"CycleType": "Sometimes", "Locations": {"MainMenu": {"EnabledForPaidUser": true, "AppCycleTimeInSecs": 12, "ButtonOffsetPercentage": "10,-5"},
		"InGame": true, "Settings": {"ButtonOffsetPercentage": "near"}}})");
	CHECK(run.Logged("Sometimes"));
	// InGame holds true instead of a table and so gets no entry.
	REQUIRE(configuration->Locations.size() == 2);
	const auto& menu = configuration->Locations.at("MainMenu");
	CHECK(menu.EnabledForPaidUser);
	CHECK(menu.AppCycleTimeInSecs == 12);
	CHECK(menu.ButtonOffsetPercentage == glm::vec2(10, -5));
	// The text near can't be read as two numbers, so the offset is zero.
	CHECK(configuration->Locations.at("Settings").ButtonOffsetPercentage == glm::vec2(0));
}
