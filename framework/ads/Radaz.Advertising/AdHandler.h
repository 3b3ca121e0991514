#pragma once
#include "Configurations/AdWrapperConfiguration.h"
#include "Debugging/AdvertisementConsole.h"
#include "Services/AdService.h"
#include <engine/core/Component.h>

namespace Radaz::Advertising
{

// Carries one request of an ad service from its beginning to its end, and is gone then. It tries the entries that it was
// given one after the other: to load one, or to show one. A service derives its own and says how that is done:
//
//     class HubAdHandler : public AdHandler
//     {
//     protected:
//         void LoadInterstitialAd(const std::string& id) override;  // later: CacheSuccess or CacheFailed
//         void CallService() override;                              // the base first; later: AdShowSuccess or AdShowFailed
//     };
//
// Whoever keeps silent for too long counts as failed. The result is told once, as the handler goes.
class AdHandler : public Component
{
public:
	using AdEntry = AdConfig::AdEntry;
	using RewardResult = Services::AdRewardInfo::RewardResult;

	static constexpr const char* HANDLER_PREFIX = "AdHandler"; // ends the names of their objects

	enum class eCacheStatus { UNKNOWN, SUCCESS, FAILED };
	Event<const AdEntry&, eCacheStatus> CacheRefreshed; // for each entry, while all ads of the service are loaded anew

	void ManageAd(std::vector<AdEntry> entries, Callback<bool> callback);
	void ManagePreloadAd(std::vector<AdEntry> entries, Callback<bool> callback, Callback<const AdEntry&> onCacheSuccess = {});
	void Abandon();           // nobody wants to know its result any more
	void StartTimedCleanUp(); // for a service that may never tell how it ended
	AdConfig::AdType AdType() const { return m_AdType; }

protected:
	void OnFrame() override;
	void OnDestroy() override;
	void OnAppQuit() override;

	virtual void LoadInterstitialAd(const std::string& /*id*/) {}
	virtual void LoadVideoAd(const std::string& /*id*/) {}
	virtual void LoadRewardedAd(const std::string& /*id*/) {}
	virtual void LoadHubButtonAd(const std::string& /*id*/) {}
	virtual void CallService();
	virtual void OnCallbackReceived(Services::AdStatusListener& listener); // a status of the service
	virtual void CleanUpHandler();

	void CacheSuccess();
	void CacheFailed(const std::string& error);
	void ThirdPartyCacheFailed(const std::string& error); // also counts a rewarded ad that didn't come
	void AdShowSuccess(RewardResult result);
	void AdShowFailed(RewardResult result);
	void PauseAudio(); // as far as this kind of ad needs it
	void UnPauseAudio();
	double GetAdDuration() const; // seconds since it was asked for

	const AdEntry& AdBeingProcessed() const { return m_AdBeingProcessed; }
	const Configurations::AdWrapperConfiguration& Configuration() const; // of the service
	Services::AdStatusListener& Listener() const;

private:
	friend class AdWrapper;
	void Serve(Services::AdService& service); // first of all
	void PreLoadAdService(const std::string& id);
	void OnDisplayed();
	void AttemptNextAdEntry();
	void FinishAdCycle();
	void HandleRewardResult(RewardResult result);
	void LogTelemetry(const std::string& eventName, bool trackPreviousService);
	void LogMediation(const std::string& eventName, const std::string& errorCode);
	void LogAdStep(Debugging::AdvertisementConsole::eLevel level, const std::string& what) const;

	Ref<Services::AdService> m_Service;
	std::vector<AdEntry> m_AdEntryList;
	size_t m_CurrentAdEntryIndex = 0;
	AdEntry m_AdBeingProcessed;
	AdConfig::AdType m_AdType = AdConfig::AdType::Interstitial;
	Callback<bool> m_Callback;
	Callback<const AdEntry&> m_OnCacheSuccess;
	bool m_IsPreloadAction = false;
	bool m_IsCurrentlyProcessingAd = true; // until it is given something to do
	bool m_HasSucceeded = false;
	bool m_RewardGiven = false;
	double m_AdTimeAtStart = 0, m_AdDuration = 0;
	Timing::AutoTimer m_CleanUpTimer{0, true};
	bool m_IsMusicPaused = false, m_IsSFXPaused = false, m_IsVoicePaused = false; // by this ad

	FIELDS()
};

}
