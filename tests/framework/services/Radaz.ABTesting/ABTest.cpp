/*
 * Follows one player's test group through three runs on the same device. Each run loads the saves
 * before ABTest::Initialize, and the first two write them at the end, so the next one can tell
 * what is new from what is known.
 */
#include "../../app/Radaz.Saving/SavingRun.h"
#include <Radaz.ABTesting/ABTestConfiguration.h>
#include <Radaz.Analytics/Services/TelemetryServiceManager.h>

using Radaz::ABTesting::ABTest;
using Radaz::ABTesting::ABTestConfiguration;
using Radaz::Analytics::Services::TelemetryServiceManager;

TEST_CASE("The player's test group is told to the server, reported, and remembered")
{
	const TestDevice device;
	{
		SavingRun run(device.path);
		run.AddFile("Configs/ABTest.json", "{}");
		run.Saves().Load();
		ABTest::Initialize();
		ABTestConfiguration& state = *ABTest::Configuration();
		CHECK(state.InitialDataServerRequestReceived);
		CHECK(state.IsUserEligible());
		CHECK(ABTest::ParameterJsonContent(false, true) == R"({"IsInternal":false, "IsUserEligible":true, "IsUserNew":true, "IsUserReinstall":false, )"
			R"("Language":"XX", "StoreLocation":"XXX", "UserGroups":[]})");

		state.LoadFromJsonString(R"({"StoreLocation": "XX", "IsUserEligible": true, "IsUserNew": false,
			"UserGroups": [{"Name": "NoVariant", "Configs": ["A"]}, {"Name": "Speed", "Variant": "fast", "Configs": ["Energy", "Wheel"]}]})");
		// The store location in the document doesn't replace the one on the device, which stays
		// XXX.
		CHECK(state.StoreLocation() == "XXX");
		CHECK(state.DetailsUpdatedEventRequired);
		// The group without a variant is passed over along with its config A, so only those of
		// Speed are listed.
		CHECK(TelemetryServiceManager::GetUserProperty("ABTEST_AFFECTED_CONFIGS") == "Energy,Wheel");
		CHECK(TelemetryServiceManager::GetUserProperty("CONFIG_ENERGY") == "abTest");
		run.Write();
	}
	{
		SavingRun run(device.path);
		run.AddFile("Configs/ABTest.json", R"({"UserGroups": [{"Name": "Speed", "Variant": "fast", "Configs": ["Energy"]}]})");
		run.Saves().Load();
		ABTest::Initialize();
		CHECK_FALSE(ABTest::Configuration()->DetailsUpdatedEventRequired); // known from last time
		ABTest::Configuration()->LoadFromJsonString(R"({"UserGroups": [], "IsUserEligible": false})");
		CHECK(TelemetryServiceManager::GetUserProperty("ABTEST_NAME") == "N/A");
		run.Write();
	}
	SavingRun run(device.path);
	run.Saves().Load();
	ABTest::Initialize(); // and no document: that is an error
	// The first run began with true for both without a save, so these answers rest on what the
	// earlier runs have left on the device.
	CHECK_FALSE(ABTest::Configuration()->IsUserEligible());
	CHECK_FALSE(ABTest::Configuration()->IsUserNew());
}
