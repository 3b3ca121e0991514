/*
 * Serves ad requests one at a time. Add puts a request in m_Waiting; ProcessQueue moves the front
 * one into m_Request, fills m_UntriedServices and starts Preload or Display. Both take a service
 * from NextService and hand its wrapper a callback to OnPreloaded or OnDisplayed. A failure with
 * services left tries the next one; otherwise the result is told, EndRequest clears the state and
 * ProcessQueue goes on.
 */
#include "AdRequestQueue.h"
#include "../Debugging/AdvertisementConsole.h"
#include "../Utilities/AdUtils.h"
#include "AdvertisementHelper.h"
#include <Radaz.Networking/RadazInternetReachability.h>
#include <Radaz.Saving/SaveManager.h>
#include <engine/core/Log.h>

namespace Radaz::Advertising::Helpers
{

using Debugging::AdvertisementConsole;
using RadazNetwork::Telemetry::RewardAdsTelemetry;
using Saving::SaveManager;
using Services::AdService;
using Status = Services::AdvertisementServiceStatus;

namespace
{

// A request made while no view was on top has an empty ViewLocation and never matches, so nothing
// is shown for it.
bool IsSameView(const AdRequest& request) { return !request.ViewLocation.empty() && request.ViewLocation == AdvertisementHelper::CurrentViewName(); }

// Why nothing is shown, whatever the services have; empty: something may be.
std::string ReasonAgainst(const AdRequest& request)
{
	if (!AdvertisementHelper::AreAdvertisementsEnabled()) return "there are no ads";
	if (!request.IgnoreTimers && !AdvertisementHelper::CanShowAdvertisements()()) return "the app wants none yet";
	if (!IsSameView(request)) return "the player is somewhere else by now";
	if (Utilities::AdUtils::IsListed(AdvertisementHelper::Configuration()->ListOfDisabledLocations, request.Location)) return "there are none at this place";
	if (!Networking::RadazInternetReachability::Instance().IsInternetReachable()) return "there is no internet";
	return "";
}

}

void AdRequestQueue::Add(AdRequest request)
{
	// Noted when the request comes, not when its turn does; Display compares it with the view of
	// that later moment.
	request.ViewLocation = AdvertisementHelper::CurrentViewName();
	AdvertisementConsole::LogMessage(AdvertisementConsole::eLevel::INFO, fmt::format("{} at {}", EnumName(request.Type), request.Location));
	m_Waiting.push_back(std::move(request));
	ProcessQueue();
}

void AdRequestQueue::Abandon()
{
	// While OnDisplayed tells its listeners, HasResult is set and m_Request still there; a second
	// result for it would end it twice.
	if (!m_Request || m_Request->HasResult) return;
	// Emptied first, or the failure reported below would send the request on to the next service.
	m_UntriedServices.clear();
	if (m_Service) m_Service->Advertisement().AbandonHandler();
	m_Request->IsPreload() ? OnPreloaded(false) : OnDisplayed(false);
}

void AdRequestQueue::ProcessQueue()
{
	if (m_Request || m_Waiting.empty()) return;
	m_Request = std::move(m_Waiting.front());
	m_Waiting.pop_front();
	if (m_Request->IsPreload())
	{
		// A refused preload leaves m_UntriedServices empty, so Preload finds no service and
		// reports failure the usual way.
		const bool isRefused = m_Request->IsForReward() && AdvertisementHelper::RewardedAdFailedToShow();
		if (isRefused) AdvertisementConsole::LogMessage(AdvertisementConsole::eLevel::ERROR, "Rewarded ad failed once already. Can't cache any more rewards this session");
		else if (!m_Request->Service.empty()) m_UntriedServices = {m_Request->Service};
		else if (AdvertisementHelper::CanShowAdvertisement(m_Request->Location, m_Request->IgnoreTimers)) m_UntriedServices = AdvertisementHelper::ServicesInOrder();
		return Preload();
	}
	const std::string reason = ReasonAgainst(*m_Request);
	if (reason.empty())
	{
		m_UntriedServices = AdvertisementHelper::ServicesInOrder();
		// Counted before Display, so that the number given to ShowInterstitial includes this
		// attempt: with 2 saved, it gets 3. A refused request isn't counted.
		IncreaseAttempt();
	}
	else AdvertisementConsole::LogMessage(AdvertisementConsole::eLevel::ERROR, fmt::format("Nothing is shown at {}: {}", m_Request->Location, reason));
	// Also called after a refusal: without untried services it ends in OnDisplayed(false), and the
	// listeners hear of it.
	Display();
}

// Those that the document names but nobody has registered, or that haven't begun, are passed over.
AdService* AdRequestQueue::NextService()
{
	while (!m_UntriedServices.empty())
	{
		AdService* service = AdvertisementHelper::GetAdServiceFromName(m_UntriedServices.front());
		// Taken off before it is judged, so a name is offered once for a request and the loop
		// comes to an end.
		m_UntriedServices.pop_front();
		// Rewarded ads are preloaded only by wrappers that are an ads SDK; a request to show one
		// may go to the others too.
		const bool isWanted = service && service->Advertisement().IsReady() && (m_Request->Type != AdRequest::eType::PRELOAD_REWARD_AD || service->Advertisement().IsAdsSDK());
		if (isWanted) return service;
	}
	return nullptr;
}

void AdRequestQueue::Preload()
{
	m_Service = NextService();
	if (!m_Service) return OnPreloaded(false);
	m_Service->Listener().RefreshRequested = m_Request->IsRefresh;
	m_Service->Listener().SendServiceStatus(Status::AdCacheRequested);
	AdWrapper& wrapper = m_Service->Advertisement();
	const Callback<bool> onPreloaded(this, &AdRequestQueue::OnPreloaded);
	// A refresh goes before the rest, since it names a service as well; an empty Service means
	// that the request is for a place.
	if (m_Request->IsRefresh) wrapper.RefreshCache(onPreloaded);
	else if (m_Request->Service.empty()) wrapper.PreloadAdvertisement(m_Request->Location, onPreloaded);
	else wrapper.PreloadService(onPreloaded);
}

void AdRequestQueue::OnPreloaded(bool isLoaded)
{
	if (!isLoaded && !m_UntriedServices.empty()) return Preload();
	const bool isForReward = m_Request->IsForReward();
	// Must come before EndRequest, which lets go of m_Service.
	if (isForReward && isLoaded) m_LastCachedRewardAd = m_Service->Advertisement().CachedAd();
	// The request is over before anybody hears of it, so a listener that calls Add gets the queue
	// moving at once.
	const AdRequest request = EndRequest();
	if (isForReward) RewardAdsTelemetry::UpdateRewardedAdsEligibility(isLoaded);
	auto& onResult = isForReward ? AdvertisementHelper::OnRewardPreloadResult() : AdvertisementHelper::OnPreloadResult();
	if (!request.IsRefresh) Log::Guard(this, [&] { onResult(isLoaded, request.Location); });
	Log::Guard(this, [&] { request.OnServicePreloaded(isLoaded); });
	ProcessQueue();
}

void AdRequestQueue::Display()
{
	// Looked at again before each service, since the player may have moved on while the last one
	// tried.
	m_Service = IsSameView(*m_Request) ? NextService() : nullptr;
	if (!m_Service)
	{
		// Without this, a changed view with names left would make OnDisplayed call Display again
		// and again.
		m_UntriedServices.clear();
		return OnDisplayed(false);
	}
	m_Service->Listener().SendServiceStatus(Status::AdDisplayRequested);
	AdWrapper& wrapper = m_Service->Advertisement();
	const Callback<bool> onDisplayed(this, &AdRequestQueue::OnDisplayed);
	// ShowAd gets neither the prefix nor the number of attempts.
	if (m_Request->IgnoreTimers) wrapper.ShowAd(m_Request->Location, m_Request->Reward, onDisplayed);
	else wrapper.ShowInterstitial(m_Request->Location, m_Request->LocationPrefix, m_Request->Reward, AttemptsAt(m_Request->Location), onDisplayed);
}

void AdRequestQueue::OnDisplayed(bool isShown)
{
	if (!isShown && !m_UntriedServices.empty()) return Display();
	m_Request->HasResult = true; // who hears it may give up all ads
	// Told while m_Service is still set, as TellOfSuccess needs it. Requests added by listeners
	// wait until EndRequest.
	Log::Guard(this, [&] { isShown ? TellOfSuccess() : AdvertisementHelper::OnAdFailure()(); }); // the next one gets its turn all the same
	EndRequest();
	AdvertisementHelper::SetCurrentAdType(AdConfig::AdType::None);
	// By now the request is gone, so listeners find IsAttemptingToShowAd false unless one of them
	// has started the next.
	Log::Guard(this, AdvertisementHelper::OnAdResult());
	ProcessQueue();
}

void AdRequestQueue::TellOfSuccess()
{
	const AdConfig::AdType type = AdvertisementHelper::CurrentAdType();
	AdvertisementHelper::SetLastServedService(*m_Service);
	if (type != AdConfig::AdType::HubButton) m_LastShownTime = Utilities::AdUtils::GetUnixTimestamp(); // that one the player has asked for
	m_Service->Advertisement().UpdateMaxAdsTimeStamp(type);
	auto& saved = SaveManager::Instance();
	if (type == AdConfig::AdType::Reward) saved.Save(AdWrapper::ADS_SHOWN_TODAY_COUNT, saved.Load(AdWrapper::ADS_SHOWN_TODAY_COUNT, 0) + 1);
	AdvertisementHelper::OnAdSuccess()();
}

AdRequest AdRequestQueue::EndRequest()
{
	// Callers make sure that m_Request is set; m_Service may be null, when no service was found.
	if (m_Service) m_Service->Advertisement().CleanHandlerInstance();
	m_Service = nullptr;
	m_UntriedServices.clear();
	return *std::exchange(m_Request, {});
}

void AdRequestQueue::OnAdRewardResult(Services::AdRewardInfo::RewardResult result, const Services::AdRewardInfo& reward) const
{
	// A reward that comes after EndRequest, with no service at work, is dropped.
	if (m_Service) AdvertisementHelper::OnAdRewardResult()(result, reward);
}

const std::string& AdRequestQueue::LocationBeingShown() const
{
	// The caller gets a reference, so the empty answer needs a string that outlives the call.
	static const std::string s_None;
	return IsAttemptingToShowAd() ? m_Request->Location : s_None;
}

// The location itself is the key in the save data; one never counted gives 0.
int AdRequestQueue::AttemptsAt(const std::string& location) const { return SaveManager::Instance().Load(location, 0); }

void AdRequestQueue::IncreaseAttempt()
{
	const std::string& location = m_Request->Location;
	if (location.empty()) return;
	SaveManager::Instance().Save(location, AttemptsAt(location) + 1);
	m_CountedLocations.insert(location);
}

void AdRequestQueue::ResetAttemptCount()
{
	// The set is emptied first and the loop walks over its old contents.
	for (const std::string& location : std::exchange(m_CountedLocations, {})) SaveManager::Instance().Remove(location);
}

}
