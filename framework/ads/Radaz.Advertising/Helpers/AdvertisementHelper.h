#pragma once
#include "../AdWrapper.h"
#include "../Configurations/AdvertisementHelperConfiguration.h"
#include <Radaz.Events/EachOnce.h>
#include <deque>

namespace Radaz::Advertising::Helpers
{

// All ads of the app come by way of this. A screen says where one could be; whether there is one, and whose, is decided here
// and by the services:
//
//     AdvertisementHelper::PreloadAdvertisement("ReplayButton", false);           // a while before
//     AdvertisementHelper::ShowAdvertisement("ReplayButton", 0, "", false);       // it comes a frame later, or not at all
//
// One request is served at a time, the others wait. What is asked for on one screen isn't shown on the next.
class AdvertisementHelper
{
public:
	using AdvertisementHelperConfiguration = Advertising::Configurations::AdvertisementHelperConfiguration;
	using AdRewardInfo = Services::AdRewardInfo;
	using AdService = Services::AdService;
	template <class... Arguments> using EachOnce = Events::EachOnce<Arguments...>;

	// ---- for screens ----
	static void PreloadAdvertisement(const std::string& location, bool ignorePlaytimeTimer);
	static void PreloadRewardAdvertisement(const std::string& location, bool ignorePlaytimeTimer);
	static void ShowAdvertisement(const std::string& location, float reward, const std::string& locationPrefix, bool ignoreTimers);
	static void ShowRewardAdvertisement(const std::string& location, bool ignoreTimers);
	static void ShowTelemetryInterstitial(const std::string& eventName, const std::string& locationPrefix); // at reports that the document names

	static EachOnce<>& OnAdSuccess();                             // it was shown to its end
	static EachOnce<>& OnAdFailure();
	static EachOnce<>& OnAdResult();                              // after either
	static EachOnce<bool, const std::string&>& OnPreloadResult(); // with the location
	static EachOnce<bool, const std::string&>& OnRewardPreloadResult();
	static EachOnce<AdRewardInfo::RewardResult, const AdRewardInfo&>& OnAdRewardResult();

	static bool AreAdvertisementsEnabled(); // by the document and by the settings
	static std::function<bool()>& CanShowAdvertisements(); // the app's own word on those that nobody has asked for; it sets it
	static bool& RewardedAdFailedToShow(); // whoever sets it spares the player further offers in this run
	static bool CanShowAdvertisement(const std::string& location, bool ignoreTimer); // the next time that somebody asks for one there
	static bool IsAdBeingDisplayed();
	static bool IsAttemptingToShowAd(); // from the request to its result
	static const std::string& LocationBeingShown();
	static int GetRewardCurrencyValue(const std::string& location);
	static std::string GetRewardCurrencyType(const std::string& location);
	static void OnAdPromptShown(const std::string& location); // the player was offered one

	// ---- start-up ----
	static void Initialize();
	static bool Initialized(); // and its document was there
	static void ResetAll();    // until the next Initialize: whoever waits for an ad hears that there is none
	static EachOnce<>& OnServerResponseReceivedCallback(); // for that document
	static EachOnce<>& AdvertisementsReady(); // all services are
	static const Ref<AdvertisementHelperConfiguration>& Configuration();
	static void StartPlaytimeTracker();

	// ---- for the services ----
	static bool CanRegisterService(const std::string& serviceName) { return !GetAdServiceFromName(serviceName); }
	static void RegisterAdvertisement(std::shared_ptr<AdWrapper> advertisement, const std::string& serviceName);
	static std::vector<AdService*> RegisteredServices();
	static AdService* GetAdServiceFromName(std::string_view serviceName); // none when it hasn't registered
	template <class T> static T* GetAdWrapper()
	{
		for (AdService* service : RegisteredServices()) if (auto* wrapper = dynamic_cast<T*>(&service->Advertisement())) return wrapper;
		return nullptr;
	}
	static bool IsUsing3rdPartySDK(); // some of the ads are somebody else's
	static AdService* CurrentProcessingAdService();
	static AdService* LastSuccessfulAdService();
	static const std::string& LastServedService(); // its name, also from an earlier run
	static void SetLastServedService(AdService& service);
	static double LastShownTime(); // seconds since 1970; 0 before the first ad of this run
	static AdConfig::AdType CurrentAdType();
	static void SetCurrentAdType(AdConfig::AdType type);
	static std::string CurrentViewName(); // empty when there is none
	static void InitializeServices();
	static void UpdateReadyStatus();
	static std::deque<std::string> ServicesInOrder(); // in which the next request tries them
	static void MoveToNextService();
	static void AdRewardResult(AdRewardInfo::RewardResult result, const AdRewardInfo& reward);
	static void PreloadService(const std::string& serviceName, const Callback<bool>& onPreloaded = {}); // all ads that it has, when its turn comes
	static void PreloadAllServices();
	static void RefreshCache(); // all that is loaded is loaded anew
	static bool IsCacheRefreshing();

	// ---- the notice about ads, and the gate before them; what else they want to know says Configuration() ----
	static bool ShouldShowAdvertisementWarning(); // counts how often it could have come
	static bool IsAdvertisementMixedAudienceGateEnabledByCountry();
	static bool IsUnderage(); // by the birth year that a gate has saved; without one everybody is
	static std::string GetFlowAction();
	static bool FullScreenCloseButtonEnabled();

private:
	static bool IsConfigured(const AdService& service);
	static void OnResponseReceivedFromServer(Radaz::Configurations::DynamicConfiguration& configuration);
	static void CheckCountryChange(const std::string& newCountry);
};

}
