#pragma once
#include "AdHandler.h"
#include "Configurations/AdWrapperConfiguration.h"

namespace Radaz::Advertising
{

// A service that has ads to show: the base of each. The mediator (AdvertisementHelper) asks it; it decides by its document
// what may be shown where, and hands that to a handler of its own kind, one for each request.
//
//     class HubWrapper : public AdWrapper
//     {
//     public:
//         static void Load() { RegisterService<HubWrapper>("CROSSPROMO"); }
//         void Initialize() override;                              // the base first; when there are ads, SetInitComplete()
//         std::optional<bool> IsInterstitialLoaded(const AdConfig::AdEntry& entry) override;
//     protected:
//         void CreateInstance() override { GetHandlerInstance<HubAdHandler>(); }
//         AdWrapperConfiguration* GetWrapperConfiguration() override { return DynamicConfiguration::Create<HubConfiguration>(); }
//     };
class AdWrapper : public Object
{
public:
	using AdEntry = AdConfig::AdEntry;
	using AdEntries = std::vector<AdEntry>;
	using AdWrapperConfiguration = Advertising::Configurations::AdWrapperConfiguration;

	static constexpr const char* FIRST_SHOWN_DAILY_AD = "FirstShownDailyAd";
	static constexpr const char* ADS_SHOWN_TODAY_COUNT = "AdsShownTodayCount";

	enum class eSDKType { CrossPromo, ThirdParty };
	using eCacheStatus = AdHandler::eCacheStatus;

	// Why nothing may be shown; several can be true.
	enum eShowInterstitialResult : int
	{
		SUCCESS = 0,
		ADVERTISEMENT_DISABLED = 1,
		INTERNET_UNREACHABLE = 2,
		FIRST_LAUNCH_CHECK_FAILED = 4,
		SHOW_MINUTES_BEFORE_FIRST_AD_FAILED = 8,
		NO_ADS_IN_LOCATION_ENABLED = 16,
		LOCATION_PREFIX_UNDEFINED = 32,
		PROMO_TOGGLE_DISABLED = 64, // in the settings
		GLOBAL_TIMER_FAILED = 128,
		FREQUENCY_CHECK_FAILED = 256,
		AD_TIMER_FAILED = 512,
		REQUIRED_KEY_CHECK_FAILED = 1024,
		CONDITIONAL_LOCATION_SHOWN = 2048,
		MAX_ADS_SHOWN_TODAY = 4096,
		SESSION_PLAY_TIME_BEFORE_FIRST_AD_FAILED = 8192
	};
	static std::string NamesOf(int result); // "INTERNET_UNREACHABLE, AD_TIMER_FAILED"

	template <class T> static void RegisterService(const std::string& moduleKey)
	{
		if (CanRegister(moduleKey)) Register(std::make_shared<T>(), moduleKey);
	}
	template <class T> static bool IsInitialized()
	{
		for (const AdWrapper* wrapper : All()) if (dynamic_cast<const T*>(wrapper)) return wrapper->Initialized();
		return false;
	}

	const Ref<AdWrapperConfiguration>& Configuration() const { return m_Configuration; }
	bool Initialized() const { return m_IsInitialized; }
	bool IsReady() const { return m_InitializationTime > 0; } // never in a run that it began switched off
	const AdEntry& CachedAd() const { return m_CachedAd; } // the last one that a handler has loaded
	const Services::AdRewardInfo& AdRewardInfo() const { return m_AdRewardInfo; }
	void SetAdRewardInfo(Services::AdRewardInfo info) { m_AdRewardInfo = std::move(info); } // by the service, before it tells how its ad ended

	virtual void Initialize();
	void PreloadService(const Callback<bool>& callback);
	void PreloadAdvertisement(const std::string& location, const Callback<bool>& callback);
	void ShowAd(const std::string& location, float reward, const Callback<bool>& callback); // by no rules but the document's
	void ShowInterstitial(const std::string& location, const std::string& locationPrefix, float reward, int frequency, const Callback<bool>& callback);
	void RefreshCache(const Callback<bool>& callback); // loads everything anew; its handler ends with the list, not with the first
	eCacheStatus CacheStatus(const AdEntry& entry) const; // how that went the last time
	void CleanHandlerInstance() { m_CurrentAdHandler = nullptr; }
	void AbandonHandler() { if (m_CurrentAdHandler) m_CurrentAdHandler->Abandon(); }

	// The rules, as flags of eShowInterstitialResult. `frequency` counts the attempts at this place.
	int CanShowInterstitial(const std::string& location, const std::string& locationPrefix, int frequency, bool ignoreTimers);
	int CanShowInterstitial(const std::string& location, const std::string& locationPrefix, AdEntries& allowed, int frequency, bool ignoreTimers);
	void UpdateMaxAdsTimeStamp(AdConfig::AdType type) const; // the limit of rewarded ads is for 24 hours

	// Whether an ad is there already; no answer where the service can't tell.
	virtual std::optional<bool> IsInterstitialLoaded(const AdEntry&) { return false; }
	virtual std::optional<bool> IsVideoAdLoaded(const AdEntry&) { return false; }
	virtual std::optional<bool> IsRewardAdLoaded(const AdEntry&) { return false; }
	virtual std::optional<bool> IsHubButtonAdLoaded(const AdEntry&) { return false; }
	virtual bool IsAdsSDK() const { return true; } // somebody else's ads
	eSDKType GetSDKType() const { return IsAdsSDK() ? eSDKType::ThirdParty : eSDKType::CrossPromo; }

protected:
	virtual void CreateInstance() = 0;                              // by GetHandlerInstance
	virtual AdWrapperConfiguration* GetWrapperConfiguration() = 0; // a new one, not yet loaded

	template <class T> T* GetHandlerInstance()
	{
		if (!m_CurrentAdHandler) KeepHandler(*NewHandlerObject().template Add<T>());
		return dynamic_cast<T*>(m_CurrentAdHandler.Get());
	}
	void SetInitComplete();
	bool IsUpdatedFromServer() const { return m_IsUpdatedFromServer; }
	void TriggerTimedCleanUp() { if (m_CurrentAdHandler) m_CurrentAdHandler->StartTimedCleanUp(); }

private:
	static bool CanRegister(const std::string& moduleKey);
	static void Register(std::shared_ptr<AdWrapper> wrapper, const std::string& moduleKey);
	static std::vector<AdWrapper*> All();

	void OnWrapperLoaded();
	void CreateConfiguration();
	void OnResponseReceivedFromServer(Radaz::Configurations::DynamicConfiguration& configuration);
	SceneObject& NewHandlerObject() const;
	void KeepHandler(AdHandler& handler);
	AdHandler& NewHandler();

	AdEntries EnabledAt(const std::string& location) const;
	AdEntries EachEnabledOnce() const;
	bool CanPreload(const std::string& what) const;
	std::optional<bool> CheckAdLoadStatus(const AdEntries& sortedAds);
	void HandlePreloadAdvertisement(const AdEntries& sortedAds, const Callback<bool>& callback);
	void ShowLoaded(const AdEntries& sortedAds, float reward, const Callback<bool>& callback);
	void HandleAd(const AdEntries& sortedAds, const Callback<bool>& callback);
	void OnCacheSuccess(const AdEntry& entry) { m_CachedAd = entry; }
	void OnCacheRefreshCompleted(const AdEntry& entry, eCacheStatus status) { m_CacheMap[{entry.Id, entry.Type}] = status; }

	int ServiceRules(const std::string& location, bool ignoreTimers) const;
	int LocationRules(const std::string& locationPrefix, AdEntries& ads, int frequency) const;
	bool IsConditionMet() const;
	bool MaxAdsPerDayShown(const AdEntries& ads) const;
	bool TimerCheck(const AdEntry& ad) const;
	bool IsTimeIgnoredAt(const std::string& location) const;
	void LogService(Debugging::AdvertisementConsole::eLevel level, const std::string& text) const;

	std::string m_ModuleKey;
	Ref<AdWrapperConfiguration> m_Configuration;
	Ref<AdHandler> m_CurrentAdHandler;
	std::map<std::string, double> m_LocationTimer; // when each place was last asked for
	double m_InitializationTime = 0;
	bool m_IsFirstLaunch = true;
	bool m_IsInitialized = false;
	bool m_IsUpdatedFromServer = false;
	AdEntry m_CachedAd;
	std::map<std::pair<std::string, std::string>, eCacheStatus> m_CacheMap; // by id and type, for places may share an ad
	Services::AdRewardInfo m_AdRewardInfo;
};

}
