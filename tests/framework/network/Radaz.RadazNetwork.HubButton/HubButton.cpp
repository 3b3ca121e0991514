/*
 * Follows the hub button through the statuses its manager reports. HubButtonRun starts the flow
 * and the modules, and AfterShowing asks for the button on MainMenu and returns what was reported
 * within a second. The tests switch the button off, take its apps away, filter its screens or put
 * it on a canvas, and compare the words or the visibility.
 */
#include <Radaz.Flow/FlowManager.h>
#include <Radaz.Initialization/ModuleInitializer.h>
#include <Radaz.RadazNetwork.HubButton/RadazNetworkHubButtonManager.h>
#include <Radaz.Saving/SaveManager.h>
#include <Radaz.UI/VUIButton.h>
#include <TestRun.h>
#include <engine/canvas/Canvas.h>
#include <engine/core/EnumNames.h>

using Radaz::RadazNetwork::Hub::Button::RadazNetworkHubButtonManager;
using Radaz::RadazNetwork::Hub::Button::RadazNetworkHubButtonStatus;

namespace
{

// The app's own sibling apps and their button, over an empty screen.
struct HubButtonRun : TestRun
{
	std::string heard;

	HubButtonRun()
	{
		Scenes::Register("gallery-round", [] { SceneObject::New("gallery-round")->Add<Radaz::Flow::View>(); });
		Radaz::Flow::FlowManager::Instance().Launch("XML/Flow", {}, "GALLERY_ROUND");
		for (const char* module : {"Configurations", "Hardware", "Platforms", "Cameras", "UI", "AgeGates", "RadazNetwork", "CrossPromotion"})
			Resources::Need<Radaz::Initialization::ModuleInitializer<>>(std::string("Initialization/") + module).Initialize();
		// The listener is added after this second, so reports from the start don't get into heard.
		Seconds(1);
		Manager().RadazNetworkHubButtonStatusChanged.Add([this](RadazNetworkHubButtonStatus status) { heard += std::string(EnumName(status)) + " "; });
	}

	static RadazNetworkHubButtonManager& Manager() { return RadazNetworkHubButtonManager::Instance(); }

	std::string AfterShowing()
	{
		heard.clear();
		Manager().ShowHubButton("MainMenu");
		Seconds(1);
		return heard;
	}
};

}

TEST_CASE_FIXTURE(HubButtonRun, "The hub button tells what becomes of it, and stays away while it is switched off or has no guest")
{
	CHECK(AfterShowing() == "WILL_DISPLAY SLIDING_IN DISPLAYED ");
	CHECK(Manager().IsRadazNetworkHubButtonVisible());
	auto& button = Scenes::FindObject("HubButton")->Need<Radaz::UI::Components::UIButton>();
	button.SetEnabled(false);
	// The disabled button is turned down before it slides in; once enabled, the next showing runs
	// the full way again.
	CHECK(AfterShowing() == "IN_ACTIVE HIDDEN ");
	button.SetEnabled(true);
	CHECK(AfterShowing() == "WILL_DISPLAY SLIDING_IN DISPLAYED ");
	Manager().Configuration()->Apps = {"nobody"};
	// The button was still up from the showing before, so it has to slide out before it is hidden.
	// The app nobody has no icon, and the log names it.
	CHECK(AfterShowing() == "NO_APP_ICONS_FOUND SLIDING_OUT HIDDEN ");
	CHECK(Manager().CurrentStatus() == RadazNetworkHubButtonStatus::HIDDEN);
	CHECK(Logged("nobody"));
}

TEST_CASE_FIXTURE(HubButtonRun, "The hub button goes at once when a filter takes it from all screens")
{
	// When Quiet is 1, the filter puts an empty Locations in place of the table, which leaves
	// MainMenu without a button.
	Manager().Configuration()->LoadFromJsonString(R"({"Apps": ["LUM"], "Locations": {"MainMenu": {"EnabledForPaidUser": true}}, "Filters": {"SaveManagerFilter": {"Content": [
		{"AnyKeyValuePairs": [{"Key": "Quiet", "ExpectedValue": 1}], "Overrides": {"Locations": {}}}]}}})");
	AfterShowing();
	REQUIRE(Manager().IsRadazNetworkHubButtonVisible());
	Radaz::Saving::SaveManager::Instance().Save("Quiet", 1);
	// No frame passes between this call and the check, so the button has to be gone when the call
	// returns, without sliding out.
	Radaz::Configurations::FilterStatusHandler::UpdateFilterStatuses();
	CHECK_FALSE(Manager().IsRadazNetworkHubButtonVisible());
}

TEST_CASE_FIXTURE(HubButtonRun, "A screen on a canvas has a hub button that stands on it")
{
	// The roots are taken before AddFile, which puts the run's own folder in their place.
	// Afterwards both are set, so the template that was added and the app's prefab that it copies
	// can be found together.
	auto files = AssetFiles::Roots();
	AddFile("templates/RadazNetworkHubButton/MainMenuIcon_Sparkle.xml", R"(<template><copy of="Prefabs/RadazNetworkHubButton/Canvas"/></template>)");
	files.push_back(AssetFiles::Roots().front());
	AssetFiles::SetRoots(files);
	SceneObject* canvas = SceneObject::New("Canvas");
	canvas->Add<Canvas>();
	int taps = 0;
	Manager().RadazNetworkHubButtonTapped.Add([&taps] { ++taps; });
	Manager().ShowHubButton("MainMenu", canvas);
	Seconds(1);
	REQUIRE(Manager().IsRadazNetworkHubButtonVisible());
	CHECK(Manager().RadazNetworkHubButtonWidth() == doctest::Approx(124 * 0.92f));
	auto& button = Scenes::FindObject("HubButton")->Need<Radaz::UI::VUIButton>();
	button.Released(button);
	CHECK(taps == 1);
}
