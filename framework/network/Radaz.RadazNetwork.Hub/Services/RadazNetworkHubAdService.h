#pragma once
#include "../UIIcon.h"
#include "CachedAd.h"
#include <Radaz.Advertising/Services/AdStatusListener.h>
#include <Radaz.AgeGates/AgeGateTypes.h>
#include <Radaz.Downloads/Requests/Timestamp.h>

namespace Radaz::RadazNetwork::Hub { class RadazNetworkHubMoreRadaz; }

namespace Radaz::RadazNetwork::Hub::Services
{

// Chooses which sibling apps the popup shows, has it prepared, and leads a tap to the gate and from there to the store. Two ads
// can wait at a time: one for an occasion, one for the hub button.
class RadazNetworkHubAdService : public Object
{
public:
	using AdEntry = Advertising::AdConfig::AdEntry;
	using AdType = Advertising::AdConfig::AdType;
	using Status = Advertising::Services::AdvertisementServiceStatus;

	Event<Status> HubAdStatusUpdated;
	Event<> OnIntialized; // an icon has come, or won't
	Event<> OnAgeGateSuccess, OnAgeGateClosed; // the way to the store's page has been opened; or a grown-up hasn't let the player pass

	static Event<>& HubButtonHubFinished(); // the popup that the hub button has opened is closed
	static RadazNetworkHubAdService* Instance(); // none before the first documents are there
	static std::string ScreenOf(const AdEntry& entry); // "MainMenu" for the place "MainMenuHubButton"

	~RadazNetworkHubAdService() override;
	void Load();

	void CacheAd(const AdEntry& entry);          // AdCacheSucess or AdCacheFailed tells how it went
	bool IsAdCached(const AdEntry& entry);       // the ad is for this place from now on
	void PlayAd(AdType type);                    // AdDisplayed, AdClickedByUser at each way to a store, and AdDismissed at its end; or AdDisplayFailed
	void ClearAdCache(AdType type);

	bool MoreRadazHubIsShowing() const { return m_ShownAd != nullptr; }

private:
	using Gate = AgeGates::AgeGateChallengeResult;

	SharedAd& SlotOf(AdType type) { return type == AdType::HubButton ? m_CachedHubButtonAd : m_CachedInterstitialAd; }
	std::shared_ptr<Configurations::RadazNetworkHubCampaignConfiguration::LocationEntry> CampaignAt(const std::string& location) const;
	void Clear(SharedAd& slot);
	void ClosePopup();

	void OnAdCacheSucceeded() { HubAdStatusUpdated(Status::AdCacheSucess); }
	void OnAdCacheFailed() { HubAdStatusUpdated(Status::AdCacheFailed); }
	void OnAdDismissed();
	void OnDownloadTapped(const UIIcon::SharedMetadata& icon);
	void ShowAgeGate();
	void CloseAgeGate();
	void OnAgeGateResult(Gate result);
	void OpenProductStorePage();

	void OnServerResponseReceived(Radaz::Configurations::DynamicConfiguration&) { InitiateCreativesDownload(); }
	void InitiateCreativesDownload();
	void OnDownloadComplete() { OnIntialized(); }

	Ref<Configurations::RadazNetworkHubCampaignConfiguration> m_Configuration;
	SharedAd m_CachedInterstitialAd, m_CachedHubButtonAd;
	SharedAd m_ShownAd;
	Ref<RadazNetworkHubMoreRadaz> m_Popup; // there is one, for the ad that was prepared last
	UIIcon::SharedMetadata m_TappedIcon;
	bool m_IsAgeGateShown = false;
	bool m_SuppressExitGate = false; // a grown-up has passed it since the popup was opened
	Downloads::Requests::DurationTracker m_AgeGateDuration;
};

}
