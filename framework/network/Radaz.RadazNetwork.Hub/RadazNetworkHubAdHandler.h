/*
 * Turns the mediator's load calls for interstitials, videos and the hub button into one and the
 * same caching routine. The ad's type, not the load method that was called, tells the button's
 * case from the others.
 */
#pragma once
#include "Services/RadazNetworkHubAdService.h"
#include <Radaz.Advertising/AdHandler.h>

namespace Radaz::RadazNetwork::Hub
{

// Carries one request of the mediator to the popup, and tells how it went.
class RadazNetworkHubAdHandler : public Advertising::AdHandler
{
protected:
	void OnEnable() override;
	void OnDisable() override;

	void LoadInterstitialAd(const std::string&) override { StartRoutine(CacheAd()); }
	void LoadVideoAd(const std::string&) override { StartRoutine(CacheAd()); }
	void LoadHubButtonAd(const std::string&) override { StartRoutine(CacheAd()); }
	void CallService() override;
	void CleanUpHandler() override;
	void OnCallbackReceived(Advertising::Services::AdStatusListener& listener) override;

private:
	using Status = Advertising::Services::AdvertisementServiceStatus;

	// Dereferences the instance without a check: the wrapper must have set the service before a
	// handler asks for it.
	static Services::RadazNetworkHubAdService& Ads() { return *Services::RadazNetworkHubAdService::Instance(); }
	bool IsOfHubButton() const { return AdType() == Advertising::AdConfig::AdType::HubButton; }
	Routine CacheAd();
	void OnAdStatusReceived(Status status);
	void OnAdDisplayed();
	void OnAdDismissed();

	FIELDS()
};

}
