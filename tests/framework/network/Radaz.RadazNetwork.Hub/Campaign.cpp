/*
 * Reads small campaign documents and checks the order of their apps and whose turn it is.
 * ReadCampaign makes a document from a cycle name and an app list, and the tests look at its one
 * location. The turn test reads the document again after positions were saved, which stands for
 * the next start of the app.
 */
#include <Radaz.RadazNetwork.Hub/Configurations/RadazNetworkHubCampaignConfiguration.h>
#include <TestRun.h>

using Radaz::Configurations::DynamicConfiguration;
using Radaz::RadazNetwork::Hub::Configurations::RadazNetworkHubCampaignConfiguration;

namespace
{

std::string Listed(const std::vector<std::string>& apps) { return fmt::format("{}", fmt::join(apps, " ")); }

Ref<RadazNetworkHubCampaignConfiguration> ReadCampaign(const std::string& cycle, const std::string& apps)
{
	const Ref document = DynamicConfiguration::Create<RadazNetworkHubCampaignConfiguration>();
	// Drawer is empty and gives no location, so Locations[0] is the Interstitial. The doubled
	// braces come out of fmt as single ones.
	document->LoadFromJsonString(fmt::format(R"({{"Campaigns": {{"Drawer": {{}}, "Interstitial": {{"CycleType": "{}", "Apps": {}}}}}}})", cycle, apps));
	REQUIRE(document->Locations.size() == 1);
	return document;
}

}

TEST_CASE("One app always stands fifth, or last in a short list")
{
	TestRun run;
	CHECK(Listed(ReadCampaign("", R"(["A", "B", "QXM", "C", "D", "E"])")->Locations[0]->Apps) == "A B C D QXM E");
	CHECK(Listed(ReadCampaign("", R"(["A", "QXM", "B"])")->Locations[0]->Apps) == "A B QXM");
	CHECK(Listed(ReadCampaign("", R"("A")")->Locations[0]->Apps).empty());
}

TEST_CASE("Whose turn it is, now and in the next run of the app")
{
	struct Case { const char *cycle, *seen, *seenLater; };
	// After ABCA, sessioncycle starts again at A while ResumeCycle goes on with B. Case doesn't
	// matter in the name, and the unknown Sideways behaves like NoCycle.
	for (const Case& each : {Case{"NoCycle", "AAAA", "AA"}, Case{"sessioncycle", "ABCA", "AB"}, Case{"ResumeCycle", "ABCA", "BC"}, Case{"Sideways", "AAAA", "AA"}})
	{
		CAPTURE(each.cycle);
		TestRun run;
		const auto show = [&](size_t times)
		{
			std::string seen;
			const auto document = ReadCampaign(each.cycle, R"(["A", "B", "C"])");
			for (; times > 0; --times)
			{
				seen += document->Locations[0]->GetApp();
				document->Locations[0]->SaveAppCyclePosition();
			}
			return seen;
		};
		CHECK(show(4) == each.seen);
		CHECK(show(2) == each.seenLater);
	}
}
