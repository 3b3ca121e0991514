/*
 * Drives the hub popup through its life: cached, shown, tapped, held up by the age gate, closed.
 * PopupRun brings up the flow, the modules and the services, then collects the reported statuses
 * in heard and the apps that found no store in store. Show opens a popup, Press taps a button and
 * AnswerGate goes through the question. The tests compare the collected words as one text, so
 * their order counts as much as their number.
 */
#include <Radaz.AgeGates/AgeGate.h>
#include <Radaz.AgeGates/AgeGateView.h>
#include <Radaz.Core/CoreServices.h>
#include <Radaz.Flow/FlowManager.h>
#include <Radaz.Hardware/HardwareService.h>
#include <Radaz.Initialization/ModuleInitializer.h>
#include <Radaz.Networking/RadazInternetReachability.h>
#include <Radaz.Platforms/Android/BackButton.h>
#include <Radaz.RadazNetwork.Hub/Services/RadazNetworkHubAdService.h>
#include <Radaz.RadazNetwork/CrossPromotionService.h>
#include <Radaz.RadazNetwork/Services/RadazNetworkService.h>
#include <Radaz.TouchInput/TouchManager.h>
#include <TestRun.h>

using Radaz::Configurations::DynamicConfiguration;
using Radaz::Core::CoreServices;
using Radaz::Downloads::Requests::Configurations::RadazNetworkCreativesConfiguration;
using Radaz::Flow::FlowManager;
using Radaz::RadazNetwork::Distribution::AppDistributor;
using Radaz::RadazNetwork::Hub::Services::RadazNetworkHubAdService;
using Radaz::TouchInput::TouchManager;
using Radaz::UI::VUIButton;
namespace Network = Radaz::RadazNetwork;

namespace
{

// The app's own popup, apps and pictures, over an empty screen.
struct PopupRun : TestRun
{
	const std::shared_ptr<RadazNetworkHubAdService> ads = std::make_shared<RadazNetworkHubAdService>();
	const Ref<RadazNetworkCreativesConfiguration> creatives = DynamicConfiguration::Create<RadazNetworkCreativesConfiguration>();
	std::string heard, store;

	// The flow and the four modules come before the network services, and these are registered
	// before ads loads. Both listeners are added before that Load too, so nothing it reports is
	// missed.
	PopupRun()
	{
		Scenes::Register("gallery-round", [] { SceneObject::New("gallery-round")->Add<Radaz::Flow::View>(); });
		FlowManager::Instance().Launch("XML/Flow", {}, "GALLERY_ROUND");
		for (const char* module : {"Initialization/Hardware", "Initialization/Platforms", "Initialization/UI", "Initialization/AgeGates"})
			Resources::Need<Radaz::Initialization::ModuleInitializer<>>(module).Initialize();
		FlowManager::Instance().SetBackButton(Radaz::Platforms::Android::BackButton::Create());
		const auto network = std::make_shared<Network::Services::RadazNetworkService>();
		network->LoadProfile();
		network->Initialize();
		const auto media = std::make_shared<Network::CrossPromotionService>();
		media->Initialize();
		CoreServices::Set<Network::Services::IRadazNetworkService>(network);
		CoreServices::Set<Network::ICrossPromotionService>(media);
		creatives->Load();
		CoreServices::Set(ads);
		ads->HubAdStatusUpdated.Add([this](RadazNetworkHubAdService::Status status) { heard += std::string(EnumName(status)) + " "; });
		AppDistributor::StoreMissing().Add([this](const std::string& app) { store += app + " "; });
		ads->Load();
		Frames(5);
	}

	static RadazNetworkHubAdService::AdEntry Entry(const std::string& type, const std::string& location)
	{
		RadazNetworkHubAdService::AdEntry entry;
		entry.Type = type;
		entry.Location = location;
		return entry;
	}

	// Caches, waits and plays, and stops the test unless exactly one success and one display were
	// reported. Words left in heard from earlier make the REQUIRE fail, so callers empty it first;
	// at the end it is cleared again, and what follows stands alone.
	void Show(const char* type, const char* location)
	{
		ads->CacheAd(Entry(type, location));
		Seconds(0.4);
		ads->PlayAd(AdExtensions::AdType(Entry(type, location)));
		Frame();
		REQUIRE(heard == "AdCacheSucess AdDisplayed ");
		heard.clear();
	}

	// Raises Released on the button itself instead of sending a touch, so it also works while the
	// TouchManager handles none.
	static void Press(const char* name)
	{
		SceneObject* found = Scenes::FindObject(name);
		REQUIRE(found);
		auto& button = found->Need<VUIButton>();
		button.Released(button);
	}

	static std::string View() { return FlowManager::Instance().CurrentView()->Key; }

	// Gives the gate 60 frames to come up, answers it, and gives the game's own view 180 frames to
	// come back. The right answer is taken from the challenge itself; otherwise the gate is closed
	// through the flow, which counts as not passed.
	void AnswerGate(bool isRight)
	{
		Frames(60);
		REQUIRE(View() == "AGE_GATE");
		CHECK_FALSE(FlowManager::Instance().CurrentView()->GetParameter(Radaz::AgeGates::AgeGateView::FlowParameterKeys::ShowNote, true)); // without a store nobody leaves
		if (isRight)
		{
			auto& gate = *FlowManager::Instance().CurrentView()->Owner().GetBelow<Radaz::AgeGates::AgeGate>();
			gate.AttemptChallenge(gate.Challenge()->Answer());
		}
		else FlowManager::Instance().TriggerAction("CLOSE");
		Frames(180);
		REQUIRE(View() == "GALLERY_ROUND");
	}
};

}

TEST_CASE_FIXTURE(PopupRun, "One tap leads back to the game, whose buttons sleep until then")
{
	Show("Interstitial", "ReplayButton");
	CHECK_FALSE(TouchManager::Instance().IsHandlingTouches());
	Press("PlayOn");
	Seconds(0.4);
	CHECK(heard == "AdDismissed ");
	CHECK(TouchManager::Instance().IsHandlingTouches());
	CHECK_FALSE(Scenes::FindObject("PlayOn"));
}

TEST_CASE_FIXTURE(PopupRun, "It closes by itself when the internet goes, the window changes or the app does")
{
	// Lost connection, changed aspect ratio, a pause with its return, and the back button. The
	// popups are opened one after another in the same run, so each closing has to leave the
	// service ready for the next.
	const std::function<void()> reasons[]{
		[] { Radaz::Networking::RadazInternetReachability::Instance().ReachabilityChanged(false); },
		[]
		{
			const auto display = CoreServices::Get<Radaz::Hardware::HardwareService>()->GetDevice<Radaz::Hardware::IDisplay>();
			display->AspectRatioChanged(*display);
		},
		[] { App::SetPaused(true); App::SetPaused(false); },
		[] { FlowManager::Instance().BackButton()->Press(); }};
	for (const auto& reason : reasons)
	{
		Show("HubButton", "MainMenuHubButton");
		reason();
		Seconds(0.4);
		CHECK(heard == "AdDismissed ");
		heard.clear();
	}
	CHECK(TouchManager::Instance().IsHandlingTouches());
}

TEST_CASE_FIXTURE(PopupRun, "Only grown-ups get to the store, and are asked each time")
{
	Show("Interstitial", "ReplayButton");
	Press("Look");
	Press("Picture"); // with another finger
	AnswerGate(false);
	CHECK(store.empty());
	Press("Picture");
	AnswerGate(true);
	// The closed gate added nothing; the right answer did. There is no store here, so StoreMissing
	// names the package instead.
	CHECK(store == "com.radaz.lumacobus ");
	Press("Look");
	AnswerGate(true);
	CHECK(store == "com.radaz.lumacobus com.radaz.lumacobus ");
	// Four presses but three clicks: the first Picture came while Look was still waiting for its
	// gate, and isn't counted.
	CHECK(heard == "AdClickedByUser AdClickedByUser AdClickedByUser ");
	// Neither the gate nor its answers close the popup, which is why heard holds no AdDismissed
	// either.
	CHECK(ads->MoreRadazHubIsShowing());
}

TEST_CASE_FIXTURE(PopupRun, "A question that is still on its way when the popup closes goes with it")
{
	const std::function<void()> reasons[]{[] { Radaz::Networking::RadazInternetReachability::Instance().ReachabilityChanged(false); }, [] { Press("PlayOn"); }};
	for (const auto& reason : reasons)
	{
		Show("Interstitial", "ReplayButton");
		Press("Picture");
		reason();
		// Three times as long as AnswerGate waits for the gate, so one that still came up would be
		// the current view by now.
		Frames(180);
		CHECK(View() == "GALLERY_ROUND");
		CHECK(TouchManager::Instance().IsHandlingTouches());
		// Clicks and dismissals aren't compared here, but they must go before the next Show.
		heard.clear();
	}
}

TEST_CASE_FIXTURE(PopupRun, "An app without a picture is passed over; where there is nothing to show, nothing is shown")
{
	// A path that climbs upwards with .. isn't taken as a picture, which the log notes as "names
	// no file"; so LUM counts as an app without one.
	RadazNetworkCreativesConfiguration::GetAppMetadata("LUM")->ImageURIInfo->Creatives[0].URI = "../../saves.png";
	ads->CacheAd(Entry("Interstitial", "ReplayButton"));
	ads->CacheAd(Entry("Interstitial", "Nowhere"));
	// The first failure is LUM's picture, the second a location that has nothing to show. With
	// nothing cached, PlayAd then reports AdDisplayFailed.
	CHECK(heard == "AdCacheFailed AdCacheFailed ");
	ads->PlayAd(RadazNetworkHubAdService::AdType::Interstitial);
	CHECK(heard == "AdCacheFailed AdCacheFailed AdDisplayFailed ");
	heard.clear();
	// The failed caching has used up LUM's turn, so the same location now succeeds with the
	// following app.
	Show("Interstitial", "ReplayButton");
	CHECK(Scenes::FindObject("About")->Need<Radaz::UI::VUIText>().Value() == "Bollabu"); // the next one
	Logged("names no file");
}
