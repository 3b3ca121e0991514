/*
 * Makes the popup an ad service of the mediator and starts the service behind it when the server's
 * configuration has come and enables it. Questions about loaded ads of the three kinds go to that
 * one service, which tells them apart by the entry.
 */
#include "RadazNetworkHubWrapper.h"
#include "Configurations/RadazNetworkHubConfiguration.h"
#include "RadazNetworkHubAdHandler.h"
#include <Radaz.Core/CoreServices.h>
#include <engine/core/PerRun.h>

namespace Radaz::RadazNetwork::Hub
{

using Configurations::RadazNetworkHubConfiguration;
using Services::RadazNetworkHubAdService;

namespace { PerRun<RadazNetworkHubWrapper::eHubTrigger> s_HubTrigger; }

// Shared with the ad service, which reads it while caching and sets it back to NONE when a popup
// opened by the hub button closes.
RadazNetworkHubWrapper::eHubTrigger RadazNetworkHubWrapper::HubTrigger() { return *s_HubTrigger; }
void RadazNetworkHubWrapper::SetHubTrigger(eHubTrigger trigger) { *s_HubTrigger = trigger; }
void RadazNetworkHubWrapper::Load() { RegisterService<RadazNetworkHubWrapper>(MODULE_KEY); }

void RadazNetworkHubWrapper::Initialize()
{
	AdWrapper::Initialize();
	// May be called again: a service that is there already is kept.
	if (RadazNetworkHubAdService::Instance() || !IsUpdatedFromServer() || !Configuration()->Enabled) return;
	const auto ads = std::make_shared<RadazNetworkHubAdService>();
	// Set before Load, because OnSDKInitializeComplete fetches the service through Instance and
	// may run within that call.
	Core::CoreServices::Set(ads);
	ads->OnIntialized.Add(this, &RadazNetworkHubWrapper::OnSDKInitializeComplete);
	ads->Load(); // as a rule all is there within this call
}

// With the first icon there is something to show.
void RadazNetworkHubWrapper::OnSDKInitializeComplete()
{
	// Later icons must not report the start a second time.
	RadazNetworkHubAdService::Instance()->OnIntialized.RemoveAllOf(this);
	SetInitComplete();
}

std::optional<bool> RadazNetworkHubWrapper::IsLoaded(const AdEntry& adEntry)
{
	auto* ads = RadazNetworkHubAdService::Instance();
	// Without a service the answer is a plain false, not an empty optional.
	return ads && ads->IsAdCached(adEntry);
}

bool RadazNetworkHubWrapper::IsAdsSDK() const
{
	if (!Configuration()) return false;
	return std::ranges::any_of(Configuration()->Locations, [](const AdEntry& entry) { return entry.Enabled && entry.Type == EnumName(Advertising::AdConfig::AdType::Reward); });
}

void RadazNetworkHubWrapper::CreateInstance() { GetHandlerInstance<RadazNetworkHubAdHandler>(); }
RadazNetworkHubWrapper::AdWrapperConfiguration* RadazNetworkHubWrapper::GetWrapperConfiguration() { return AdWrapperConfiguration::Create<RadazNetworkHubConfiguration>(); }

}
