/*
 * Checks how a creative is picked from a weighted list, and what becomes of app metadata when its
 * document is read twice. The first test hands in the share itself, so nothing depends on chance.
 * The second fills one document and then asks the class's static lookups, which answer from what
 * was loaded last.
 */
#include <Radaz.Configurations/DataServerClient.h>
#include <Radaz.RadazNetwork.Creatives/RadazNetworkCreativesConfiguration.h>
#include <TestRun.h>

using Radaz::Configurations::DataServerClient;
using Radaz::Configurations::DynamicConfiguration;
using Radaz::Downloads::Requests::Configurations::RadazNetworkCreativesConfiguration;

TEST_CASE("Of several variants each comes as often as it weighs")
{
	const auto chosen = [](const char* list, float share) -> std::string
	{
		const auto all = ConfigURIs::FromArrayList(JsonValue::Read(list).List());
		const auto* creative = all->CreativeAt(share);
		return creative ? creative->URI : "none";
	};
	const char* equal = R"([{"URI": "a"}, 7, {"URI": "b"}])";
	const char* unequal = R"([{"URI": "a", "Weight": 1}, {"URI": "b", "Weight": 0}, {"URI": "c", "Weight": 3}])";
	// Entries without a Weight count alike and the bare 7 is left out, so the total is 2; half of
	// it is 1, which still belongs to a.
	CHECK(chosen(equal, 0.5f) == "a");
	CHECK(chosen(equal, 0.51f) == "b");
	// Of the total 4, a share of 0.25 is exactly a's 1; 0.26 gives 1.04, passes b, which weighs
	// nothing, and lands on c.
	CHECK(chosen(unequal, 0.25f) == "a");
	CHECK(chosen(unequal, 0.26f) == "c");
	CHECK(chosen(R"([{"URI": "a", "Weight": 0}])", 0.5f) == "none");
}

TEST_CASE("Films have the size that suits the player's country; apps that a new document doesn't name are gone, but whoever holds one keeps it")
{
	TestRun run;
	DataServerClient::Locale().SetCountryCode("FR");
	const Ref document = DynamicConfiguration::Create<RadazNetworkCreativesConfiguration>();
	document->LoadFromJsonString(R"({"Tiers": {"small": {"Countries": ["FR"], "Resolution": "480"}},
		"Creatives": {"ZUP": {"VideoURI": [{"URI": "720/clip_720.mp4"}], "ImageURI": [{"URI": "a_720.png"}], "StoreKey": "pot"}, "BAD": 3}})");
	const auto app = RadazNetworkCreativesConfiguration::GetAppMetadata("ZUP");
	REQUIRE(app);
	// FR belongs to the tier with Resolution 480, which replaces 720 in the film's folder and name
	// alike, but not in the picture's.
	CHECK(app->SetWeightSelectedURI(app->VideoURIInfo) == "480/clip_480.mp4");
	CHECK(app->SetWeightSelectedURI(app->ImageURIInfo) == "a_720.png");
	CHECK(app->SetWeightSelectedURI(app->IconURIInfo).empty());
	CHECK(RadazNetworkCreativesConfiguration::AppNames().size() == 2);

	document->LoadFromJsonString(R"({"Creatives": {"RON": {}}})");
	CHECK_FALSE(RadazNetworkCreativesConfiguration::GetAppMetadata("ZUP"));
	CHECK(app->StoreKey == "pot");
}
