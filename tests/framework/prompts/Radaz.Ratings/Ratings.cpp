/*
 * Checks when players are asked to rate the app, and what the asking code learns from it. The
 * first test counts rounds through TriggerPopup on the shared manager, whose counters carry over
 * from one check to the next. The second opens the request as a dialog in a running flow and waits
 * for its Closed callback.
 */
#include "TestRun.h"
#include <Radaz.Flow/FlowManager.h>
#include <Radaz.Initialization/ModuleInitializer.h>
#include <Radaz.Purchasing.Localization/StoreLocalization.h>
#include <Radaz.Ratings/RateThisAppDialogBuilder.h>
#include <Radaz.Ratings/RateThisAppManager.h>
#include <Radaz.Saving/SaveManager.h>
#include <engine/device/Device.h>

using Radaz::Ratings::RateThisAppManager;

TEST_CASE("Players are asked after their fifth round, once in a run, and never again when they have rated")
{
	TestRun run;
	Resources::Need<Radaz::Initialization::ModuleInitializer<>>("Initialization/Platforms").Initialize();
	auto& manager = RateThisAppManager::Instance();
	run.Frames(2);
	// Plays that many rounds and writes one character for each, x where the player was asked and a
	// dot where not, so "....x" means asked in the fifth.
	const auto rounds = [&](int count) { std::string asked; while (count--) asked += manager.TriggerPopup() ? 'x' : '.'; return asked; };
	manager.ShowPlatformRatings = true;
	CHECK(rounds(5) == "....x");
	manager.TriggerPlatformRatings(); // as the happy face does
	CHECK(rounds(7) == ".......");
	manager.TriggersThisSession = 0; // another run
	manager.HandleRateItPressed();
	REQUIRE(Links::Opened().size() == 1);
	CHECK(Links::Opened().front().ends_with("/store/apps/details?id=com.radaz.trovapark"));
	CHECK(rounds(7) == ".......");
}

TEST_CASE("Whoever has the player asked hears when that is over, and knows the country of the store")
{
	TestRun run;
	Scenes::Register("gallery-round", [] { SceneObject::New("gallery-round")->Add<Radaz::Flow::View>(); });
	auto& flow = Radaz::Flow::FlowManager::Instance();
	flow.Launch("XML/Flow", {}, "GALLERY_ROUND");
	run.Frames(5);
	int timesClosed = 0;
	{
		Radaz::Ratings::RateThisAppDialogBuilder request;
		request.Closed.Add([&] { ++timesClosed; });
		request.Show();
	}
	run.Seconds(1);
	REQUIRE(flow.CurrentView()->Key == "DIALOG_PROMPT");
	CHECK(timesClosed == 0);
	flow.TriggerAction("CLOSE");
	run.Seconds(1);
	CHECK(timesClosed == 1);

	CHECK(RateThisAppManager::GetStoreRegionCode().empty());
	Radaz::Purchasing::Localization::StoreLocalization::SetLocale({"CA", "CAD"});
	CHECK(RateThisAppManager::GetStoreRegionCode() == "ca");
}
