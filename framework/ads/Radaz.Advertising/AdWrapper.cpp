/*
 * Stands between the app's requests for ads and the handlers that carry them out for one service.
 * Register enters the wrapper and loads its configuration, and the server's answer lets Initialize
 * take effect. Requests then pick the enabled entries from Locations, sorted by Priority, and give
 * up early through the callback where nothing can be loaded or shown. What remains goes to a new
 * AdHandler, kept in m_CurrentAdHandler, which later calls the callback itself.
 */
#include "AdWrapper.h"
#include "Helpers/AdvertisementHelper.h"
#include "Telemetry/AdvertisementTelemetry.h"
#include "Utilities/AdUtils.h"
#include <Radaz.Analytics/RadazTelemetry.h>
#include <Radaz.Networking/RadazInternetReachability.h>
#include <Radaz.RadazNetwork/Services/RadazNetworkService.h>
#include <Radaz.Saving/SaveManager.h>
#include <engine/core/Scenes.h>

namespace Radaz::Advertising
{

using Debugging::AdvertisementConsole;
using Helpers::AdvertisementHelper;
using Networking::RadazInternetReachability;
using Saving::SaveManager;
using enum AdvertisementConsole::eLevel;

// ---- start ----

bool AdWrapper::CanRegister(const std::string& moduleKey)
{
	const bool isFree = AdvertisementHelper::CanRegisterService(moduleKey);
	if (!isFree) AdvertisementConsole::LogMessage(ERROR, moduleKey + " is Attempting the register twice");
	return isFree;
}

void AdWrapper::Register(std::shared_ptr<AdWrapper> wrapper, const std::string& moduleKey)
{
	// The key comes first, as OnWrapperLoaded and the handler objects build names from it. The
	// configuration comes last: its answer may arrive at once and calls InitializeServices, when
	// the wrapper should already be registered.
	wrapper->m_ModuleKey = moduleKey;
	AdvertisementHelper::RegisterAdvertisement(wrapper, moduleKey);
	wrapper->OnWrapperLoaded();
	wrapper->CreateConfiguration();
}

std::vector<AdWrapper*> AdWrapper::All()
{
	std::vector<AdWrapper*> wrappers;
	for (Services::AdService* service : AdvertisementHelper::RegisteredServices()) wrappers.push_back(&service->Advertisement());
	return wrappers;
}

void AdWrapper::OnWrapperLoaded()
{
	using RadazNetwork::Services::RadazNetworkService;
	const std::string key = m_ModuleKey + "_FirstLaunch";
	// A reinstalled app may have lost its saved key but isn't on its first launch: with nothing
	// saved, a count of 1 gives true and 2 gives false. While the network service isn't ready, the
	// saved value alone decides.
	const bool isReinstalled = RadazNetworkService::IsReady() && RadazNetworkService::UserTelemetry().TotalNbInstall >= 2;
	m_IsFirstLaunch = SaveManager::Instance().Load(key, true) && !isReinstalled;
	SaveManager::Instance().Save(key, false);
}

// The answer may come within Load.
void AdWrapper::CreateConfiguration()
{
	m_Configuration = GetWrapperConfiguration();
	m_Configuration->ServerResponseReceived.Add(this, &AdWrapper::OnResponseReceivedFromServer);
	m_Configuration->Load();
}

void AdWrapper::OnResponseReceivedFromServer(Radaz::Configurations::DynamicConfiguration&)
{
	m_IsUpdatedFromServer = true;
	AdvertisementHelper::InitializeServices();
}

// Has no effect until the server has answered; once set, the flag stays.
void AdWrapper::Initialize() { m_IsInitialized = m_IsInitialized || m_IsUpdatedFromServer; }

void AdWrapper::SetInitComplete()
{
	if (!m_Configuration->Enabled) return;
	m_InitializationTime = Utilities::AdUtils::GetUnixTimestamp();
	AdvertisementHelper::UpdateReadyStatus();
	if (m_Configuration->PreloadOnInitialize) AdvertisementHelper::PreloadService(m_ModuleKey);
}

// ---- handlers ----

SceneObject& AdWrapper::NewHandlerObject() const
{
	SceneObject* object = SceneObject::New(m_ModuleKey + AdHandler::HANDLER_PREFIX);
	Scenes::KeepAcrossLoads(*object); // an ad begins on one screen and ends on the next
	return *object;
}

void AdWrapper::KeepHandler(AdHandler& handler)
{
	m_CurrentAdHandler = &handler;
	// Has to come before the handler's first entry starts, as the handler reads its listener and
	// wait time from the service.
	handler.Serve(*AdvertisementHelper::GetAdServiceFromName(m_ModuleKey));
}

AdHandler& AdWrapper::NewHandler()
{
	CleanHandlerInstance();
	// Has to leave the new handler in m_CurrentAdHandler, as KeepHandler does, because the next
	// line dereferences it.
	CreateInstance();
	return *m_CurrentAdHandler;
}

// ---- loading ----

AdWrapper::AdEntries AdWrapper::EnabledAt(const std::string& location) const
{
	AdEntries ads;
	for (const AdEntry& entry : m_Configuration->Locations) if (entry.Enabled && entry.Location == location) ads.push_back(entry);
	// Stable, so entries of equal priority keep their order in Locations; priorities 2, 0, 0
	// become 0, 0, 2.
	std::ranges::stable_sort(ads, {}, &AdEntry::Priority);
	return ads;
}

// Places may share an ad.
AdWrapper::AdEntries AdWrapper::EachEnabledOnce() const
{
	AdEntries ads;
	for (const AdEntry& entry : m_Configuration->Locations)
	{
		// Compared only with entries already taken, which are enabled, so a disabled twin can't
		// hide an enabled one. The first enabled twin wins, even if a later one has a smaller
		// Priority.
		const bool isThere = std::any_of(ads.begin(), ads.end(), [&](const AdEntry& ad) { return ad.Id == entry.Id && ad.Type == entry.Type; });
		if (entry.Enabled && !isThere) ads.push_back(entry);
	}
	std::ranges::stable_sort(ads, {}, &AdEntry::Priority);
	return ads;
}

bool AdWrapper::CanPreload(const std::string& what) const
{
	const bool isOnline = RadazInternetReachability::Instance().IsInternetReachable();
	LogService(INFO, "Preload " + what + (!m_Configuration->Enabled ? ": Modules disabled, Cannot Preload" : !isOnline ? ": Internet not Reachable" : ""));
	return m_Configuration->Enabled && isOnline;
}

void AdWrapper::PreloadService(const Callback<bool>& callback)
{
	const AdEntries ads = CanPreload("everything") ? EachEnabledOnce() : AdEntries();
	if (ads.empty()) return callback(false);
	// No answer isn't true, so a service that can't tell loads again.
	if (CheckAdLoadStatus(ads) == true) return callback(true);
	HandlePreloadAdvertisement(ads, callback);
}

void AdWrapper::PreloadAdvertisement(const std::string& location, const Callback<bool>& callback)
{
	const AdEntries ads = CanPreload(location) ? EnabledAt(location) : AdEntries();
	// Also false for an empty list, so a disabled or offline service ends here too.
	const bool isEverShown = std::any_of(ads.begin(), ads.end(), [](const AdEntry& ad) { return ad.PaidFrequency != 0; });
	if (!isEverShown) return callback(false);
	if (CheckAdLoadStatus(ads) == true) return callback(true);
	// Comes after the check above, so ads that are already loaded still answer true at the daily
	// limit.
	if (MaxAdsPerDayShown(ads)) return callback(false);
	HandlePreloadAdvertisement(ads, callback);
}

void AdWrapper::HandlePreloadAdvertisement(const AdEntries& sortedAds, const Callback<bool>& callback)
{
	NewHandler().ManagePreloadAd(sortedAds, callback, {this, &AdWrapper::OnCacheSuccess});
}

void AdWrapper::RefreshCache(const Callback<bool>& callback)
{
	HandlePreloadAdvertisement(EachEnabledOnce(), callback);
	// Not too late: ManagePreloadAd only stores the request, and the first entry starts with a
	// later OnFrame.
	m_CurrentAdHandler->CacheRefreshed.Add(this, &AdWrapper::OnCacheRefreshCompleted);
}

AdWrapper::eCacheStatus AdWrapper::CacheStatus(const AdEntry& entry) const
{
	const auto found = m_CacheMap.find({entry.Id, entry.Type});
	return found == m_CacheMap.end() ? eCacheStatus::UNKNOWN : found->second;
}

// Yes when all are there, no when one isn't, no answer when the service can't tell.
std::optional<bool> AdWrapper::CheckAdLoadStatus(const AdEntries& sortedAds)
{
	std::optional<bool> answer;
	for (const AdEntry& entry : sortedAds)
	{
		switch (AdExtensions::AdType(entry))
		{
			case AdConfig::AdType::Interstitial: answer = IsInterstitialLoaded(entry); break;
			case AdConfig::AdType::Video: answer = IsVideoAdLoaded(entry); break;
			case AdConfig::AdType::Reward: answer = IsRewardAdLoaded(entry); break;
			case AdConfig::AdType::HubButton: answer = IsHubButtonAdLoaded(entry); break;
			default: break;
		}
		// One missing ad settles it; an empty list leaves no answer, which ShowLoaded treats like
		// a yes.
		if (answer == false) return answer;
	}
	return answer;
}

// ---- showing ----

void AdWrapper::ShowAd(const std::string& location, float reward, const Callback<bool>& callback) { ShowLoaded(EnabledAt(location), reward, callback); }

void AdWrapper::ShowInterstitial(const std::string& location, const std::string& locationPrefix, float reward, int frequency, const Callback<bool>& callback)
{
	AdEntries ads;
	const int result = CanShowInterstitial(location, locationPrefix, ads, frequency, false);
	// A failure for any other reason still counts as eligible here, although only SUCCESS shows
	// the ad.
	const bool isEligible = !(result & (FIRST_LAUNCH_CHECK_FAILED | SHOW_MINUTES_BEFORE_FIRST_AD_FAILED | FREQUENCY_CHECK_FAILED));
	Analytics::RadazTelemetry::SetUserProperty("AD_INTERSTITIAL_ELIGIBLE", std::string(isEligible ? "True" : "False"));
	if (result == SUCCESS) ShowLoaded(ads, reward, callback);
	else callback(false);
}

void AdWrapper::ShowLoaded(const AdEntries& sortedAds, float reward, const Callback<bool>& callback)
{
	using Telemetry::AdvertisementTelemetry;
	m_AdRewardInfo.Amount = reward;
	AdvertisementHelper::MoveToNextService();
	// Only a plain no stops a service that needs preloading; the others load within HandleAd.
	if (!m_Configuration->PreloadRequired || CheckAdLoadStatus(sortedAds) != false) return HandleAd(sortedAds, callback);
	for (const AdEntry& ad : sortedAds)
	{
		auto event = AdvertisementTelemetry::MediationEvent({"ADDISPLAYREQUEST", ad, m_ModuleKey});
		event.AddParameter("error_code", "NO_AD_CACHED");
		AdvertisementTelemetry::LogEvent(event);
	}
	LogService(ERROR, "No ads cached");
	callback(false);
}

void AdWrapper::HandleAd(const AdEntries& sortedAds, const Callback<bool>& callback)
{
	if (m_Configuration->PreloadRequired) NewHandler().ManageAd(sortedAds, callback);
	else NewHandler().ManagePreloadAd(sortedAds, {this, [this, sortedAds, callback](bool isLoaded)
	{
		// Runs as the loading handler goes; a second handler then starts at the top of the same
		// list. List and callback are captured by value, as HandleAd has returned by then.
		if (isLoaded) NewHandler().ManageAd(sortedAds, callback);
		else callback(false);
	}});
	// Stamped at the request, before it is known whether an ad appears.
	for (const AdEntry& ad : sortedAds) if (!IsTimeIgnoredAt(ad.Location)) m_LocationTimer[ad.Location] = Utilities::AdUtils::GetUnixTimestamp();
}

void AdWrapper::LogService(AdvertisementConsole::eLevel level, const std::string& text) const { AdvertisementConsole::LogMessage(level, m_ModuleKey + " : " + text); }

}
