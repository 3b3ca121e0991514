#include "TestRun.h"
#include <Radaz.Advertising/Helpers/AdvertisementHelper.h>
#include <Radaz.AgeGates/AgeGate.h>
#include <Radaz.Flow/FlowManager.h>
#include <Radaz.Saving/SaveManager.h>

using Radaz::Flow::FlowManager;

TEST_CASE("Before ads, players are asked for their birth year while that is due; else they go straight on")
{
	TestRun run;
	run.AddFile("Configs/AdvertisementHelper.json", R"({"Enabled": true, "AdvertisementWarningEnabled": true, "AdvertisementWarningShowOnce": true})");
	run.KeepAppsFiles();
	for (const char* name : {"gallery-round", "MainMenu"}) Scenes::Register(name, [name] { SceneObject::New(name)->Add<Radaz::Flow::View>(); });
	FlowManager::Instance().Launch("XML/Flow", {}, "GALLERY_ROUND");
	run.Frames(5);
	Radaz::Advertising::Helpers::AdvertisementHelper::Initialize();
	auto& saved = Radaz::Saving::SaveManager::Instance();

	FlowManager::Instance().TriggerAction("GO_TO_ADVERTISEMENT_AGE_GATE");
	run.Seconds(0.5);
	REQUIRE(FlowManager::Instance().CurrentView()->Key == "ADVERTISEMENT_AGE_GATE");
	FlowManager::Instance().CurrentView()->Owner().GetBelow<Radaz::AgeGates::AgeGate>()->AttemptChallenge("2019");
	run.Seconds(2);
	CHECK(FlowManager::Instance().CurrentView()->Key == "MAIN_MENU");
	CHECK(saved.Load("BIRTHYEAR", 0) == 2019);
	CHECK(saved.Load("PASSED_ADVERTISEMENT_AGEGATE", false));

	FlowManager::Instance().TriggerAction("GO_TO_ADVERTISEMENT_AGE_GATE");
	run.Seconds(0.5);
	CHECK(FlowManager::Instance().CurrentView()->Key == "MAIN_MENU");
}
