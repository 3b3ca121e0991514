/*
 * Links the general ad handler with the hub's ad service. CacheAd and CallService pass requests on
 * to the service, and its answers come back through HubAdStatusUpdated to OnAdStatusReceived,
 * which turns them into the base's calls for success and failure. Along the way it gathers what
 * telemetry is to know about the popup, from the reason for opening to the time it was shown. The
 * subscription lasts from OnEnable to OnDisable or CleanUpHandler.
 */
#include "RadazNetworkHubAdHandler.h"
#include "RadazNetworkHubMoreRadaz.h"
#include "RadazNetworkHubWrapper.h"
#include "UserActivity.h"
#include <Radaz.AgeGates/Telemetry/AgeGateTelemetry.h>
#include <Radaz.Networking/RadazInternetReachability.h>
#include <engine/files/NumberText.h>

namespace Radaz::RadazNetwork::Hub
{

REGISTER(RadazNetworkHubAdHandler)

using AgeGates::AgeGateTelemetry;
using Networking::RadazInternetReachability;

void RadazNetworkHubAdHandler::OnEnable()
{
	AdHandler::OnEnable();
	Ads().HubAdStatusUpdated.Add(this, &RadazNetworkHubAdHandler::OnAdStatusReceived);
}

void RadazNetworkHubAdHandler::OnDisable()
{
	AdHandler::OnDisable();
	Ads().HubAdStatusUpdated.RemoveAllOf(this);
}

void RadazNetworkHubAdHandler::CleanUpHandler()
{
	AdHandler::CleanUpHandler();
	Ads().HubAdStatusUpdated.RemoveAllOf(this); // its object stays until the end of the frame
}

Routine RadazNetworkHubAdHandler::CacheAd()
{
	// The pictures are waited for first, and the entry is read only after that.
	co_await RadazNetworkHubMoreRadaz::LoadPictures();
	Ads().CacheAd(AdBeingProcessed());
}

void RadazNetworkHubAdHandler::CallService()
{
	AdHandler::CallService();
	UserActivity::AddToHubTelemery(UserActivity::OpenReason, IsOfHubButton() ? "Player" : "Automatic");
	// For the hub button the trigger isn't touched here; an ad that comes by itself has to say so,
	// as no button was tapped.
	if (!IsOfHubButton())
	{
		RadazNetworkHubWrapper::SetHubTrigger(RadazNetworkHubWrapper::eHubTrigger::AUTOMATIC);
		UserActivity::AddToHubTelemery(UserActivity::IconButtonTapped, "Automatic");
	}
	Ads().PlayAd(AdType());
}

void RadazNetworkHubAdHandler::OnCallbackReceived(Advertising::Services::AdStatusListener& listener)
{
	const auto type = AdType(); // the base may go on to the next entry
	AdHandler::OnCallbackReceived(listener);
	// What was being cached for this kind is dropped after a timeout, so it doesn't linger into a
	// later try.
	if (listener.Status() == Status::AdCacheTimedOut) Ads().ClearAdCache(type);
}

void RadazNetworkHubAdHandler::OnAdStatusReceived(Status status)
{
	switch (status)
	{
		case Status::AdCacheSucess: return CacheSuccess();
		case Status::AdCacheFailed: return CacheFailed("");
		case Status::AdDisplayFailed: return AdShowFailed(RewardResult::None);
		case Status::AdDisplayed: return OnAdDisplayed();
		case Status::AdDismissed: return OnAdDismissed();
		// A click is only passed on to the listener; the ad goes on until it is dismissed.
		case Status::AdClickedByUser: return Listener().SendServiceStatus(status);
		default: return;
	}
}

void RadazNetworkHubAdHandler::OnAdDisplayed()
{
	const auto& entry = AdBeingProcessed();
	// Both the popup's telemetry and that of the age gate get the entry point, before the opening
	// is reported below.
	for (const auto& [key, value] : {std::pair(UserActivity::EntryPoint, entry.EntryPoint), std::pair(UserActivity::EntryPointDetails, Ads().ScreenOf(entry))})
	{
		UserActivity::AddToHubTelemery(key, value);
		AgeGateTelemetry::AddProperty(key, value);
	}
	PauseAudio();
	Listener().SendServiceStatus(Status::AdDisplayed);
	if (IsOfHubButton()) return UserActivity::OpenHub();
	UserActivity::OpenInterstitial();
	AgeGateTelemetry::AddProperty(AgeGateTelemetry::ParentPositionNumber, UserActivity::GetCurrentSessionInterstitialCount());
}

void RadazNetworkHubAdHandler::OnAdDismissed()
{
	// Undoes the PauseAudio of OnAdDisplayed.
	UnPauseAudio();
	auto& internet = RadazInternetReachability::Instance();
	// These values are added before the popup's closing is reported, so that they are there for
	// it.
	UserActivity::AddToHubTelemery(UserActivity::ConnectionStatus, internet.IsInternetReachable() ? "online" : "offline");
	UserActivity::AddToHubTelemery(UserActivity::ConnectionType, internet.NetworkReachability() == Reachability::LocalNetwork ? "wifi" : "cellular");
	UserActivity::AddToHubTelemery(UserActivity::TotalDuration, NumberText(GetAdDuration()));
	if (IsOfHubButton()) UserActivity::CloseHub();
	else UserActivity::CloseInterstitial();
	// Otherwise the next ad would find the entry point and number of this one.
	AgeGateTelemetry::ClearAgeGateTelemetry();
	// Comes last, because the base may go on to the next entry, while the duration and the kind
	// above belong to this one. There is no reward for having seen the popup.
	AdShowSuccess(RewardResult::None);
}

}
