/*
 * Checks which guests the cross-promotion tray holds, in what order, and when it can be seen. Some
 * tests only read JSON documents into a CrossPromoConfiguration and compare the names; the others
 * build up the app around the tray with TrayRun and look for the tray's objects in the scene. The
 * creatives are filled in first, since names they lack are dropped from the tray. Saved positions
 * and counts carry over from one document to the next, and the later tests rest on that.
 */
#include "TestRun.h"
#include <Radaz.Core/CoreServices.h>
#include <Radaz.CrossPromo/CrossPromoConfiguration.h>
#include <Radaz.CrossPromo/CrossPromoController.h>
#include <Radaz.CrossPromo/CrossPromoDrawer.h>
#include <Radaz.Flow/FlowManager.h>
#include <Radaz.Initialization/ModuleInitializer.h>
#include <Radaz.RadazNetwork/CrossPromotionService.h>
#include <Radaz.RadazNetwork/Services/RadazNetworkService.h>
#include <Radaz.Saving/SaveManager.h>
#include <Radaz.UI.Components/UIButton.h>
#include <engine/device/Device.h>

using Radaz::Configurations::DynamicConfiguration;
using Radaz::Core::CoreServices;
using Radaz::CrossPromo::CrossPromoDrawer;
using Radaz::CrossPromo::CrossPromoConfiguration;
using Radaz::Downloads::Requests::Configurations::RadazNetworkCreativesConfiguration;

namespace
{

// Gives the names in the order of their places, parted by one space; an empty tray gives an empty
// string.
std::string Guests(const CrossPromoConfiguration& tray)
{
	std::string guests;
	for (const auto& app : tray.AppDetails()) guests += (guests.empty() ? "" : " ") + app.AppAcronym();
	return guests;
}

// The app's own tray, with one guest, on an empty landing page.
struct TrayRun : TestRun
{
	const Ref<RadazNetworkCreativesConfiguration> apps = DynamicConfiguration::Create<RadazNetworkCreativesConfiguration>();

	// The document is the inside of a JSON object: it is put behind other members and a comma, so
	// it must hold at least one member and no braces around the whole.
	explicit TrayRun(const std::string& document)
	{
		Scenes::Register("LandingPage", [] { SceneObject::New("LandingPage")->Add<Radaz::Flow::View>(); });
		Radaz::Flow::FlowManager::Instance().Launch("XML/Flow", {}, "LANDING_PAGE");
		for (const char* module : {"Initialization/Hardware", "Initialization/Platforms", "Initialization/Cameras", "Initialization/UI"})
			Resources::Need<Radaz::Initialization::ModuleInitializer<>>(module).Initialize();
		const auto network = std::make_shared<Radaz::RadazNetwork::Services::RadazNetworkService>();
		network->LoadProfile();
		network->Initialize();
		const auto media = std::make_shared<Radaz::RadazNetwork::CrossPromotionService>();
		media->Initialize();
		CoreServices::Set<Radaz::RadazNetwork::Services::IRadazNetworkService>(network);
		CoreServices::Set<Radaz::RadazNetwork::ICrossPromotionService>(media);
		apps->LoadFromJsonString(R"({"Creatives": {"WEB": {"Url": "https://example.com/web", "IconURI": [{"URI": "LUM_Icon_EN_256.png"}]}}})");
		CrossPromoDrawer::Instance().Load(&Resources::Need<SceneObject>("Prefabs/landing/Drawer"));
		CrossPromoDrawer::Instance().Configuration()->LoadFromJsonString(R"({"AppDetails": ["WEB"], "DestroyCrossPromoOnDisable": false, )" + document + "}");
		Frames(5);
	}

	// Returns the guest's seat, or null if the tray isn't open after 2 seconds. The wait has to be
	// longer than AutoOpenTime, which one test sets to 1.
	SceneObject* Visit()
	{
		CrossPromoDrawer::Instance().Enable("LandingPage");
		Seconds(2);
		return Scenes::FindObject("Seat");
	}
};

}

TEST_CASE("The tray stays away when it has been there often enough")
{
	TrayRun run(R"("AutoOpenTime": 1, "Locations": {"LandingPage": {"TrayHiddenUntilCount": 0, "MaxCountTrayAvailablePerSession": 1}})");
	CHECK(run.Visit());
	CrossPromoDrawer::Instance().Disable();
	CHECK_FALSE(run.Visit());
}

TEST_CASE("Others may open and close the tray where it has business")
{
	using eState = Radaz::CrossPromo::CrossPromoController::eState;
	TrayRun run(R"("AutoOpenTime": 0, "Locations": {"LandingPage": {"TrayHiddenUntilCount": 0, "TrayOpenFrequency": 0}})");
	// With these settings the tray doesn't open by itself, so a seat seen later comes from
	// ChangeState alone.
	CHECK_FALSE(run.Visit());
	auto& tray = *CrossPromoDrawer::Instance().Controller();
	tray.ChangeState(eState::SHOW);
	run.Seconds(1);
	CHECK(Scenes::FindObject("Seat"));
	tray.ChangeState(eState::HIDE_IMMEDIATE_WITH_TRAY_BUTTON);
	run.Frame();
	CHECK_FALSE(Scenes::FindObject("Seat"));
	CHECK(Scenes::FindObject("MoreGames"));
	// The controller is used once more after this, which relies on DestroyCrossPromoOnDisable
	// being false in TrayRun.
	CrossPromoDrawer::Instance().Disable();
	tray.ChangeState(eState::SHOW);
	run.Frame();
	CHECK_FALSE(Scenes::FindObject("Seat"));
}

TEST_CASE("A guest who isn't in the store leads to his page")
{
	TrayRun run(R"("Locations": {"LandingPage": {"TrayHiddenUntilCount": 0}})");
	SceneObject* seat = run.Visit();
	REQUIRE(seat);
	// Has to come before the button is fired, so that the address is noted in Opened.
	Links::SetOnlyRecorded(true);
	seat->Need<Radaz::UI::Components::UIButton>().ButtonFiredResponse();
	REQUIRE(Links::Opened().size() == 1);
	CHECK(Links::Opened()[0] == "https://example.com/web");
}

TEST_CASE("Those who sit in the tray change places from start to start")
{
	TestRun run;
	const Ref<RadazNetworkCreativesConfiguration> apps = DynamicConfiguration::Create<RadazNetworkCreativesConfiguration>();
	apps->LoadFromJsonString(R"({"Creatives": {"A": {}, "B": {}, "C": {}, "D": {}, "E": {}, "QXM": {}}})");
	const Ref<CrossPromoConfiguration> tray = DynamicConfiguration::Create<CrossPromoConfiguration>();
	struct Case { const char *document, *guests; };
	// The first case drops an unknown name, a number and the second B; in the next, the unknown
	// name uses up neither of the two places. QXM, though named first, comes fifth or, with fewer
	// others, last. ResumeCycle begins at the saved place 2, so C leads. Values of the wrong kind
	// leave the tray empty.
	for (const Case& each : {Case{R"({"AppDetails": ["A", "B", "unknown", 7, "C", "B"]})", "A B C"},
		Case{R"({"AppDetails": ["A", "unknown", "B", "C"], "MaxNbIconToShow": 2})", "A B"},
		Case{R"({"AppDetails": ["QXM", "A", "B", "C", "D", "E"]})", "A B C D QXM E"},
		Case{R"({"AppDetails": ["QXM", "A", "B"]})", "A B QXM"},
		Case{R"({"AppDetails": ["A", "B", "C"], "CycleType": "ResumeCycle"})", "C A B"},
		Case{R"({"AppDetails": ["A", "B"], "CycleType": "ResumeCycle"})", "A B"},      // the third place is gone
		Case{R"({"AppDetails": "none", "CycleType": 3, "Locations": ["?"], "TrayPopUpTime": {}})", ""}})
	{
		CAPTURE(each.document);
		// Set for each case, so that none depends on a place left by the one before.
		Radaz::Saving::SaveManager::Instance().Save("RadazNetworkDrawerAppPosition", 2);
		tray->LoadFromJsonString(each.document);
		CHECK(Guests(*tray) == each.guests);
	}
}

TEST_CASE("Each changed document lets the next guest sit first, however often it is read")
{
	TestRun run;
	const Ref<RadazNetworkCreativesConfiguration> apps = DynamicConfiguration::Create<RadazNetworkCreativesConfiguration>();
	apps->LoadFromJsonString(R"({"Creatives": {"A": {}, "B": {}, "C": {}, "D": {}}})");
	const Ref<CrossPromoConfiguration> tray = DynamicConfiguration::Create<CrossPromoConfiguration>();
	tray->LoadFromJsonString(R"({"AppDetails": ["A", "B", "C", "D"], "CycleType": "SessionCycle"})");
	// The first reading moves the front from A to B, the second on to C. The documents differ only
	// in AdText, which is enough to count as changed.
	CHECK(Guests(*tray) == "B C D A");
	tray->LoadFromJsonString(R"({"AppDetails": ["A", "B", "C", "D"], "CycleType": "SessionCycle", "AdText": "new"})");
	CHECK(Guests(*tray) == "C D A B");
}

TEST_CASE("A new document leaves the counts of a place alone, and a place that it doesn't name")
{
	TestRun run;
	const Ref<CrossPromoConfiguration> tray = DynamicConfiguration::Create<CrossPromoConfiguration>();
	tray->LoadFromJsonString(R"({"Locations": {"LandingPage": {"MaxCountTrayOpenPerSession": 1}, "Other": {}, "broken": 3}})");
	REQUIRE(tray->Location("LandingPage"));
	CHECK(!tray->Location("broken"));
	CHECK(tray->Location("LandingPage")->TrayCanStartOpen());
	// The count now equals MaxCountTrayOpenPerSession; if the next document put it back to 0, the
	// tray could start open again.
	tray->Location("LandingPage")->CurrentCountTrayStartedOpen = 1;
	tray->LoadFromJsonString(R"({"Locations": {"LandingPage": {"MaxCountTrayOpenPerSession": 1, "AllowTrayToClose": true}}})");
	CHECK(!tray->Location("LandingPage")->TrayCanStartOpen());
	CHECK(tray->Location("LandingPage")->AllowTrayToClose);
	CHECK(tray->Location("Other"));
}
