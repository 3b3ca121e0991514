/*
 * Starts the modules in a chain of events, where each step subscribes to the next event and then
 * sets off the work that raises it. The path is LoadCreativesConfig, LoadDistributionConfig,
 * OnDistributionConfigurationUpdated, InitializeCrossPromoModules. The last three unsubscribe
 * themselves first, so a later update of a document doesn't run the chain again. If an event
 * doesn't come, the steps behind it don't run.
 */
#include "RadazNetworkCrossPromotionInitializer.h"
#include "StoreNotice.h"
#include <Radaz.Advertising/Helpers/AdvertisementHelper.h>
#include <Radaz.Core/CoreServices.h>
#include <Radaz.Networking/RadazInternetReachability.h>
#include <Radaz.RadazNetwork/CrossPromotionService.h>
#include <Radaz.RadazNetwork/Distribution/AppDistributor.h>
#include <Radaz.RadazNetwork/Distribution/RadazNetworkDistributionConfiguration.h>
#include <Radaz.RadazNetwork/Services/RadazNetworkService.h>
#include <engine/device/Device.h>

namespace Radaz::RadazNetwork::CrossPromotion
{

REGISTER(RadazNetworkCrossPromotionSettings)
REGISTER(RadazNetworkCrossPromotionInitializer)

using Advertising::Helpers::AdvertisementHelper;
using Advertising::Services::AdStatusListener;
using Advertising::Services::AdvertisementServiceStatus;
using Networking::RadazInternetReachability;
using Radaz::Configurations::DynamicConfiguration;
using Utilities::RadazNetworkDistributionUtility;

namespace
{

// The player is known as one who has seen so many. Those that he has opened himself don't count.
void CountSeenAds(AdStatusListener& listener)
{
	const bool cameByItself = AdvertisementHelper::CurrentAdType() != Advertising::AdConfig::AdType::HubButton;
	// There may be no user yet, and then nothing is counted.
	if (listener.Status() == AdvertisementServiceStatus::AdDisplayed && cameByItself && Services::RadazNetworkService::User()) Services::RadazNetworkService::User()->OnAdSeenByUser();
}

}

// Without settings, or with DisabledOnLowEnd off, it is enabled everywhere. Otherwise the memory
// must be above the limit: with 512 a device of 512 megabytes is left out and one of 513 is not.
bool RadazNetworkCrossPromotionInitializer::IsEnabled() const
{
	return !GetSettings() || !GetSettings()->DisabledOnLowEnd || Device::MemoryMegabytes() > GetSettings()->UnSupportedMemory;
}

void RadazNetworkCrossPromotionInitializer::InitializeModule()
{
	m_IsStarted = true;
	const auto service = std::make_shared<CrossPromotionService>();
	service->Initialize();
	// The service is set before any document is asked for, so the modules started further down the
	// chain can find it.
	Core::CoreServices::Set<ICrossPromotionService>(service);
	Distribution::AppDistributor::StoreMissing().Add(&ShowStoreNotice);
	AdvertisementHelper::StartPlaytimeTracker();
	auto& internet = RadazInternetReachability::Instance();
	internet.ReachabilityChanged.Add(this, &RadazNetworkCrossPromotionInitializer::LoadCreativesConfig);
	// The event is for later changes; this call covers a connection that is there already.
	LoadCreativesConfig(internet.IsInternetReachable());
	// Success means only that the chain has begun. The documents and the ads may still be on their
	// way.
	OnSuccess();
}

void RadazNetworkCrossPromotionInitializer::LoadCreativesConfig(bool isReachable)
{
	// Once the configuration has been created, a connection that goes and comes back doesn't load
	// it a second time.
	if (!isReachable || _creativesConfiguration) return;
	_creativesConfiguration = DynamicConfiguration::Create<Creatives>();
	_creativesConfiguration->Updated.Add(this, &RadazNetworkCrossPromotionInitializer::LoadDistributionConfig);
	_creativesConfiguration->Load();
}

void RadazNetworkCrossPromotionInitializer::LoadDistributionConfig(DynamicConfiguration&)
{
	_creativesConfiguration->Updated.Remove(this, &RadazNetworkCrossPromotionInitializer::LoadDistributionConfig);
	// Subscribed before loading, so that an answer given within the call isn't missed.
	RadazNetworkDistributionUtility::Updated().Add(this, &RadazNetworkCrossPromotionInitializer::OnDistributionConfigurationUpdated);
	RadazNetworkDistributionUtility::LoadConfiguration();
	// The tray needs only the creatives to have been read first; it doesn't wait for the
	// distribution document to arrive.
	if (_crossPromoInitializer) _crossPromoInitializer->Initialize();
}

void RadazNetworkCrossPromotionInitializer::OnDistributionConfigurationUpdated(RadazNetworkDistributionConfiguration&)
{
	RadazNetworkDistributionUtility::Updated().Remove(this, &RadazNetworkCrossPromotionInitializer::OnDistributionConfigurationUpdated);
	AdvertisementHelper::AdvertisementsReady().Add(this, &RadazNetworkCrossPromotionInitializer::InitializeCrossPromoModules);
	if (m_AdvertisementHelperInitializer) m_AdvertisementHelperInitializer->Initialize();
}

void RadazNetworkCrossPromotionInitializer::InitializeCrossPromoModules()
{
	AdvertisementHelper::AdvertisementsReady().Remove(this, &RadazNetworkCrossPromotionInitializer::InitializeCrossPromoModules);
	// Registered before the modules start, so that their first ad is counted too.
	Advertising::Services::AdvertisementStatusHandler::RegisterAdvertisementCallbacks(&CountSeenAds);
	for (Module* module : m_CrossPromoInitializers) if (module) module->Initialize();
}

}
