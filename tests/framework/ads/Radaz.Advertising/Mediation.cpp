#include "TestRun.h"
#include <Radaz.Advertisements/PlayTimeTracker.h>
#include <Radaz.Advertising/Helpers/AdvertisementHelper.h>
#include <Radaz.Analytics.EventCloud/EventCloudWrapper.h>
#include <Radaz.Analytics/RadazTelemetry.h>
#include <Radaz.Flow/FlowManager.h>
#include <Radaz.Networking/RadazInternetReachability.h>
#include <Radaz.Ntp/ValidatedTime.h>
#include <Radaz.Saving/SaveManager.h>
#include <Radaz.Settings/Configurations/UserPreferences.h>
#include <engine/device/Device.h>
#include <engine/device/Touches.h>
#include <engine/text/TextMesh.h>

using namespace Radaz::Advertising;
using Debugging::AdvertisementConsole;
using Helpers::AdvertisementHelper;
using Radaz::Flow::FlowManager;
using Radaz::Saving::SaveManager;
using Services::AdvertisementServiceStatus;

namespace
{

std::string s_Loaded; // the ad that is ready
int s_TimesLoaded = 0;

// An ad service whose ads do what their names say: one that is "broken", one that is "silent", all others are good.
class PosterHandler : public AdHandler
{
public:
	static PosterHandler* Find(const std::string& service) { SceneObject* object = Scenes::FindObject(service + "AdHandler"); return object ? object->Get<PosterHandler>() : nullptr; }
	void Close() { AdShowSuccess(RewardResult::None); }

protected:
	void LoadInterstitialAd(const std::string& id) override
	{
		if (id == "broken") return CacheFailed("");
		if (id == "silent") return;
		++s_TimesLoaded;
		s_Loaded = id;
		CacheSuccess();
	}
	void LoadRewardedAd(const std::string& id) override { LoadInterstitialAd(id); }
	void CallService() override
	{
		AdHandler::CallService();
		const std::string& id = AdBeingProcessed().Id;
		if (id == "torn") AdShowFailed(RewardResult::None);
		else if (id != "silent") Listener().SendServiceStatus(AdvertisementServiceStatus::AdDisplayed);
	}
};

class PosterConfiguration : public Configurations::AdWrapperConfiguration
{
public:
	std::string Key() const override { return "Posters"; }
};

class Posters : public AdWrapper
{
public:
	void Initialize() override
	{
		AdWrapper::Initialize();
		SetInitComplete();
	}
	std::optional<bool> IsInterstitialLoaded(const AdEntry&) override { return !s_Loaded.empty(); }
	std::optional<bool> IsRewardAdLoaded(const AdEntry&) override { return !s_Loaded.empty(); }

protected:
	void CreateInstance() override { GetHandlerInstance<PosterHandler>(); }
	AdWrapperConfiguration* GetWrapperConfiguration() override { return Radaz::Configurations::DynamicConfiguration::Create<PosterConfiguration>(); }
};

// Somebody plays a game, and all who want can hang up posters.
struct AdRun : TestRun, Object, Radaz::Analytics::IEventHandler
{
	std::string heard, reports;

	explicit AdRun(const std::string& locations = R"({"Location": "Again", "Type": "Interstitial", "Id": "good", "Enabled": true, "PaidFrequency": 1})",
		const std::string& posters = R"("InterstitialsFirstRun": true)", const std::string& services = R"("Posters")", bool areTherePosters = true)
	{
		s_Loaded.clear();
		s_TimesLoaded = 0;
		AddFile("XML/Flow.xml", R"(<flow><action key="HOME" view="HOME"/><view key="GAME" name="Game"/><view key="HOME" name="Home"/></flow>)");
		AddFile("Configs/AdvertisementHelper.json", R"({"Enabled": true, "CooldownIntervals": {"1": 100}, "ListOfAdServices": [)" + services + "]}");
		WritePosters(areTherePosters, posters + ", \"Locations\": [" + locations + "]");
		for (const char* name : {"Game", "Home"}) Scenes::Register(name, [name] { SceneObject::New(name)->Add<Radaz::Flow::View>(); });
		FlowManager::Instance().Launch("XML/Flow", {}, "GAME");
		Frames(5);
		AdvertisementHelper::Initialize();
		AdWrapper::RegisterService<Posters>("POSTERS");
		AdvertisementHelper::OnPreloadResult().Add(this, [this](bool isLoaded, const std::string& location) { heard += location + (isLoaded ? " loaded. " : " not loaded. "); });
		AdvertisementHelper::OnAdSuccess().Add(this, [this] { heard += "Seen. "; });
		AdvertisementHelper::OnAdFailure().Add(this, [this] { heard += "Nothing. "; });
	}

	void WritePosters(bool areThere, const std::string& rest) { AddFile("Configs/Posters.json", fmt::format(R"({{"Enabled": {}, {}}})", areThere, rest)); }
	void Preload(const std::string& location = "Again")
	{
		AdvertisementHelper::PreloadAdvertisement(location, false);
		Frames(5);
	}
	void Show(const std::string& location = "Again")
	{
		AdvertisementHelper::ShowAdvertisement(location, 0, "", false);
		Frames(5);
	}
	void Close()
	{
		REQUIRE(AdvertisementHelper::IsAdBeingDisplayed());
		PosterHandler::Find("POSTERS")->Close();
		Frames(5);
	}
	std::string Heard() { return std::exchange(heard, {}); }
	void OnEventLogged(const std::string& name, const Radaz::Analytics::TelemetryParameters& parameters, bool) override
	{
		const auto error = parameters.find("error_code");
		reports += name + (error == parameters.end() ? "" : "=" + error->second) + " ";
	}
};

}

TEST_CASE("An ad is loaded, shown, and then there is none for a while")
{
	AdRun run;
	run.Show();
	CHECK(run.Heard() == "Nothing. "); // that was never loaded
	run.Seconds(1);
	run.Preload();
	CHECK(run.Heard() == "Again loaded. ");
	run.Show();
	CHECK(run.Heard() == "");
	run.Preload("Elsewhere"); // waits
	run.Close();
	CHECK(run.Heard() == "Seen. Elsewhere not loaded. ");
	CHECK_FALSE(PosterHandler::Find("POSTERS"));
	AdvertisementHelper::OnAdFailure().Add([] { throw std::runtime_error("a screen's mistake"); });
	run.Show();
	CHECK(run.Heard() == "Nothing. ");
	CHECK(run.Logged("a screen's mistake"));
	run.Seconds(101);
	run.Show();
	run.Close();
	CHECK(run.Heard() == "Seen. ");
}

TEST_CASE("Who has seen all rewarded ads of a day gets new ones the next day")
{
	AdRun run(R"({"Location": "Again", "Type": "Reward", "Id": "good", "Enabled": true, "PaidFrequency": 1, "MaxAdsPerDay": 1})");
	run.Preload();
	run.Show();
	run.Close();
	run.Seconds(101);
	run.Preload();
	CHECK(run.Heard() == "Again loaded. Seen. Again not loaded. ");
	Radaz::Ntp::ValidatedTime::Travel(std::chrono::hours(25));
	run.Preload();
	CHECK(run.Heard() == "Again loaded. ");
	run.Show();
	run.Close();
	Radaz::Ntp::ValidatedTime::Travel(-std::chrono::hours(1000)); // the clock was wrong
	run.Preload();
	CHECK(run.Heard() == "Seen. Again loaded. ");
}

TEST_CASE("A service that is switched off when the app starts stays away until the next start")
{
	AdRun run("", R"("InterstitialsFirstRun": true)", R"("Posters")", false);
	run.WritePosters(true, R"("InterstitialsFirstRun": true, "Locations": [{"Location": "Again", "Type": "Interstitial", "Id": "good", "Enabled": true, "PaidFrequency": 1}])");
	Resources::ForgetAll();
	Radaz::Configurations::DynamicConfiguration::LoadAllAgain();
	run.Preload();
	CHECK(run.Heard() == "Again not loaded. ");
}

TEST_CASE("What a service loads at its start or anew, and what a screen asks for meanwhile, come one after the other")
{
	AdRun run(R"({"Location": "Again", "Type": "Interstitial", "Id": "good", "Enabled": true, "PaidFrequency": 1})", R"("InterstitialsFirstRun": true, "PreloadOnInitialize": true)");
	run.Preload();
	CHECK(run.Heard() == " loaded. Again loaded. ");
	CHECK(s_TimesLoaded == 1);
	s_Loaded.clear();
	AdvertisementHelper::RefreshCache();
	run.Preload();
	CHECK(run.Heard() == "Again loaded. ");
	CHECK(s_TimesLoaded == 2);
}

TEST_CASE("After all ads were loaded anew each tells how that went, and who has a service loaded hears whether there is one")
{
	AdRun run(R"({"Location": "Again", "Type": "Interstitial", "Id": "broken", "Enabled": true, "PaidFrequency": 1}, {"Location": "Later", "Type": "Interstitial", "Id": "good", "Enabled": true},
		{"Location": "Never", "Type": "Interstitial", "Id": "never"})");
	std::string answers;
	const auto answer = [&](bool isLoaded) { answers += isLoaded ? "yes " : "no "; };
	for (const char* service : {"", "nobody", "posters"}) AdvertisementHelper::PreloadService(service, answer);
	run.Frames(5);
	CHECK(answers == "no no yes ");
	const auto& posters = *AdvertisementHelper::GetAdWrapper<Posters>();
	const auto statuses = [&]
	{
		std::string all;
		for (const auto& entry : posters.Configuration()->Locations) all += std::string(EnumName(posters.CacheStatus(entry))) + " ";
		return all;
	};
	CHECK(statuses() == "UNKNOWN UNKNOWN UNKNOWN ");
	AdvertisementHelper::RefreshCache();
	run.Frames(5);
	CHECK(statuses() == "FAILED SUCCESS UNKNOWN ");
}

TEST_CASE("Who gets something for an ad hears what, from the service or else from its document")
{
	AdRun run(R"({"Location": "Again", "Type": "Reward", "Id": "good", "Enabled": true, "PaidFrequency": 1, "CurrencyType": "Coins"})");
	std::string given;
	AdvertisementHelper::OnAdRewardResult().Add([&](auto, const Services::AdRewardInfo& reward) { given += fmt::format("{} {} for {}. ", reward.Amount, reward.CurrencyType, reward.AdvertisementID); });
	AdvertisementHelper::PreloadRewardAdvertisement("Again", true);
	for (const char* currency : {"", "Time"})
	{
		AdvertisementHelper::GetAdWrapper<Posters>()->SetAdRewardInfo({.CurrencyType = currency});
		AdvertisementHelper::ShowAdvertisement("Again", 5, "", true);
		run.Frames(5);
		run.Close();
	}
	CHECK(given == "5 Coins for good. 5 Time for good. ");
}

TEST_CASE("Developers see what ads did before they opened the console, and one level by itself")
{
	AdRun run;
	run.Show();
	AdvertisementConsole::Instance().Show();
	const auto isShown = [](std::string_view text)
	{
		return std::ranges::any_of(Scenes::FindAll<TextMesh>(), [&](const TextMesh* each) { return each->IsActiveAndEnabled() && each->text.find(text) != std::string::npos; });
	};
	run.Frames(3);
	CHECK((isShown("SHOW_AD at Again") && isShown("No ads cached")));
	const glm::vec2 errors(Screen::Width() - 50, Screen::Height() - 84 - 600 * 4.5f / 7);
	Touches::Press(0, errors);
	run.Frame();
	Touches::Release(0);
	run.Frames(3);
	CHECK((!isShown("SHOW_AD at Again") && isShown("No ads cached")));
}

TEST_CASE("When all ads are given up, whoever waits for one hears that there is none, until they begin anew")
{
	AdRun run;
	run.Preload();
	run.Show();
	run.Preload("Elsewhere");
	AdvertisementHelper::ResetAll();
	run.Frames(5);
	CHECK(run.Heard() == "Again loaded. Nothing. Elsewhere not loaded. ");
	CHECK_FALSE(PosterHandler::Find("POSTERS"));
	AdvertisementHelper::Initialize();
	run.Show();
	AdvertisementHelper::OnAdSuccess().Add(&AdvertisementHelper::ResetAll); // as soon as one was seen
	AdvertisementHelper::OnAdFailure().Add(&AdvertisementHelper::ResetAll);
	run.Close();
	run.Show();
	CHECK(run.Heard() == "Seen. Nothing. ");
}

TEST_CASE("The notice about ads comes once, or every so many times")
{
	AdRun run;
	auto& document = *AdvertisementHelper::Configuration();
	const auto sixTimes = []
	{
		std::string times;
		for (int i = 0; i < 6; ++i) times += AdvertisementHelper::ShouldShowAdvertisementWarning() ? 'x' : '.';
		return times;
	};
	CHECK(sixTimes() == "......");
	document.AdvertisementWarningEnabled = document.AdvertisementWarningShowOnce = true;
	CHECK(sixTimes() == "x.....");
	document.AdvertisementWarningShowOnce = false;
	document.AdvertisementWarningFrequency = 3;
	CHECK(sixTimes() == "..x..x");
}

TEST_CASE("While the app wants none, no ad comes but the one that a player has asked for")
{
	AdRun run;
	AdvertisementHelper::CanShowAdvertisements() = [] { return false; };
	run.Preload();
	run.Show();
	CHECK(run.Heard() == "Again not loaded. Nothing. ");
	AdvertisementHelper::PreloadAdvertisement("Again", true);
	AdvertisementHelper::ShowAdvertisement("Again", 0, "", true);
	run.Frames(5);
	run.Close();
	CHECK(run.Heard() == "Again loaded. Seen. ");
}

TEST_CASE("What one screen has asked for isn't shown on the next")
{
	AdRun run(R"({"Location": "Again", "Type": "Interstitial", "Id": "silent", "Enabled": true, "PaidFrequency": 1})");
	run.Preload();
	AdvertisementHelper::ShowAdvertisement("Again", 0, "", false);
	FlowManager::Instance().TriggerAction("HOME");
	run.Seconds(10.5);
	CHECK(run.Heard() == "Again not loaded. Nothing. "); // nobody waits for a silent service for ever
}

TEST_CASE("When an ad fails, the next one at the place comes, and each step is reported")
{
	AdRun run(R"({"Location": "Again", "Type": "Interstitial", "Id": "good", "Enabled": true, "PaidFrequency": 1, "Priority": 2},
		{"Location": "Again", "Type": "Interstitial", "Id": "torn", "Enabled": true, "PaidFrequency": 1, "Priority": 1})", R"("InterstitialsFirstRun": true)", R"("Nobody", "Posters")");
	run.Preload();
	Radaz::Analytics::RadazTelemetry::AddEventHandler(&run);
	run.Show();
	run.Close();
	CHECK(run.Heard() == "Again loaded. Seen. ");
	const std::string request = "ADDISPLAYREQUEST.INTERSTITIAL.AGAIN.POSTERS ADDISPLAYREQUEST=NONE StartAd.INTERSTITIAL.AGAIN.POSTERS StartAd.POSTERS StartAd ";
	CHECK(run.reports == request + "ADFAILED=AdDisplayFailed " + request + "ADIMPRESSION.INTERSTITIAL.AGAIN.POSTERS ADIMPRESSION.POSTERS ADIMPRESSION "
		"CompleteAd.INTERSTITIAL.AGAIN.POSTERS CompleteAd.POSTERS CompleteAd ");
}

TEST_CASE("Whoever switches reports on gets those of ads, too")
{
	TestRun run;
	const auto& reported = Radaz::Analytics::EventCloud::EventCloudWrapper::Configuration().TelemetryWhitelist;
	for (const char* step : {"ADDISPLAYREQUEST", "StartAd", "ADFAILED", "ADIMPRESSION", "CompleteAd"}) CHECK(std::ranges::count(reported, step) == 1);
}

TEST_CASE("Ads stay away when a rule says so")
{
	const auto at = [](const std::string& more) { return R"({"Location": "Again", "Type": "Interstitial", "Id": "good", "Enabled": true, "PaidFrequency": 1)" + more + "}"; };
	const auto nothing = [] {};
	const auto tap = [] { SaveManager::Instance().Save("IsBrave", true); };
	const struct { std::string locations, service; std::function<void()> before; std::string reason; } cases[] = {
		{at(""), R"("InterstitialsFirstRun": true)", nothing, "SUCCESS"},
		{at(""), R"("InterstitialsFirstRun": false)", nothing, "FIRST_LAUNCH_CHECK_FAILED"},
		{at(""), R"("InterstitialsFirstRun": true, "MinutesBeforeFirstAd": 1, "SecondsBeforeFirstAdForSession": 60)", nothing,
			"SHOW_MINUTES_BEFORE_FIRST_AD_FAILED, SESSION_PLAY_TIME_BEFORE_FIRST_AD_FAILED"},
		{at(""), R"("InterstitialsFirstRun": true)", [] { Radaz::Networking::RadazInternetReachability::Instance().SetNetworkReachability(Reachability::None); }, "INTERNET_UNREACHABLE"},
		{at(""), R"("InterstitialsFirstRun": true)", [] { Radaz::Settings::Configurations::UserPreferences::SetAdvertisementsEnabled(false); }, "PROMO_TOGGLE_DISABLED"},
		{at(R"(, "PaidFrequency": 3)"), R"("InterstitialsFirstRun": true)", nothing, "FREQUENCY_CHECK_FAILED"},
		{at(R"(, "RequiredKeys": {"IsBrave": true})"), R"("InterstitialsFirstRun": true)", nothing, "REQUIRED_KEY_CHECK_FAILED"},
		{at(R"(, "RequiredKeys": {"IsBrave": true})"), R"("InterstitialsFirstRun": true)", tap, "SUCCESS"},
		{at(R"(, "Type": "Poster")"), R"("InterstitialsFirstRun": true)", nothing, "NO_ADS_IN_LOCATION_ENABLED"},
		{"7", R"("InterstitialsFirstRun": true)", nothing, "NO_ADS_IN_LOCATION_ENABLED"},
	};
	for (const auto& each : cases)
	{
		CAPTURE(each.reason);
		AdRun run(each.locations, each.service);
		each.before();
		CHECK(AdWrapper::NamesOf(AdvertisementHelper::GetAdWrapper<Posters>()->CanShowInterstitial("Again", "", 1, false)) == each.reason);
	}
}
