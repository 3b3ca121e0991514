#pragma once
#include "../Services/AdService.h"
#include "../AdConfig.h"
#include <Radaz.Patterns/Singleton/Singleton.h>
#include <deque>
#include <set>

namespace Radaz::Advertising::Helpers
{

// What a screen has asked the mediator for.
struct AdRequest
{
	enum class eType { PRELOAD_AD, PRELOAD_REWARD_AD, SHOW_AD, SHOW_REWARD_AD };

	eType Type;
	std::string Location;
	std::string LocationPrefix;
	float Reward = 0;
	bool IgnoreTimers = false;
	std::string Service;      // not for a place: all that this one has
	Callback<bool> OnServicePreloaded;
	bool IsRefresh = false;   // also what is loaded already; nobody waits for its result
	std::string ViewLocation; // the screen that was on top then
	bool HasResult = false;   // it is being told

	bool IsPreload() const { return Type == eType::PRELOAD_AD || Type == eType::PRELOAD_REWARD_AD; }
	bool IsForReward() const { return Type == eType::PRELOAD_REWARD_AD || Type == eType::SHOW_REWARD_AD; }
};

// Serves one request after the other, in the order in which they came. Each is offered to the services in turn until one has
// an ad; its result is told through the events of the AdvertisementHelper.
class AdRequestQueue : public Object, public Patterns::Singleton::Singleton<AdRequestQueue>
{
public:
	void Add(AdRequest request);
	void Abandon(); // the one that is served, whatever becomes of its ad
	void OnAdRewardResult(Services::AdRewardInfo::RewardResult result, const Services::AdRewardInfo& reward) const;

	Services::AdService* CurrentService() const { return m_Service; } // that works on the request
	bool IsAttemptingToShowAd() const { return m_Request && !m_Request->IsPreload(); }
	const std::string& LocationBeingShown() const;
	double LastShownTime() const { return m_LastShownTime; }
	const AdConfig::AdEntry& LastCachedRewardAd() const { return m_LastCachedRewardAd; }

	int AttemptsAt(const std::string& location) const; // to show an ad there, in all runs
	void ResetAttemptCount();

private:
	void ProcessQueue();
	Services::AdService* NextService();
	void Preload();
	void OnPreloaded(bool isLoaded);
	void Display();
	void OnDisplayed(bool isShown);
	void IncreaseAttempt();
	void TellOfSuccess();
	AdRequest EndRequest();

	std::deque<AdRequest> m_Waiting;
	std::optional<AdRequest> m_Request;
	std::deque<std::string> m_UntriedServices;
	Ref<Services::AdService> m_Service;
	std::set<std::string> m_CountedLocations;
	double m_LastShownTime = 0;
	AdConfig::AdEntry m_LastCachedRewardAd;
};

}
