/*
 * Decides whether an ad service may show something at a place now, and sifts the entries of its
 * document for those that may be shown. CanShowInterstitial starts with the entries enabled at the
 * place and joins the flags of two groups of rules: ServiceRules judges the service as a whole and
 * collects its failures, while LocationRules sifts the entries and ends at the first rule that
 * fails. Asking has effects of its own: the result is logged, the eligibility for rewarded ads may
 * be reported, and the saved daily count may begin anew.
 */
#include "AdWrapper.h"
#include "Helpers/AdvertisementHelper.h"
#include "Utilities/AdUtils.h"
#include <Radaz.Advertisements/PlayTimeTracker.h>
#include <Radaz.Networking/RadazInternetReachability.h>
#include <Radaz.Saving/SaveManager.h>
#include <Radaz.Settings/Configurations/UserPreferences.h>

// When an ad service shows nothing.
namespace Radaz::Advertising
{

using Debugging::AdvertisementConsole;
using Helpers::AdvertisementHelper;
using Saving::SaveManager;
using Utilities::AdUtils;

namespace
{

constexpr double FullDay = 24 * 60 * 60;

int MinutesPlayed()
{
	// Without a record the time played counts as 0, which holds ads back as soon as
	// MinutesBeforeFirstAd is above 0.
	const auto* record = Advertisements::Telemetry::PlayTimeTrackerEvents::PlayTimeTracking();
	return record ? record->TotalPlaytime : 0;
}

}

std::string AdWrapper::NamesOf(int result)
{
	// SUCCESS is 0, so no mask can find it and it is named here. A new flag needs its pair in the
	// list below, or it goes unnamed. A result of 130, which is 2 + 128, gives
	// "INTERNET_UNREACHABLE, GLOBAL_TIMER_FAILED".
	std::string names = result == SUCCESS ? "SUCCESS" : "";
	for (const auto& [flag, name] : std::initializer_list<std::pair<int, const char*>>{{ADVERTISEMENT_DISABLED, "ADVERTISEMENT_DISABLED"}, {INTERNET_UNREACHABLE, "INTERNET_UNREACHABLE"},
		{FIRST_LAUNCH_CHECK_FAILED, "FIRST_LAUNCH_CHECK_FAILED"}, {SHOW_MINUTES_BEFORE_FIRST_AD_FAILED, "SHOW_MINUTES_BEFORE_FIRST_AD_FAILED"}, {NO_ADS_IN_LOCATION_ENABLED, "NO_ADS_IN_LOCATION_ENABLED"},
		{LOCATION_PREFIX_UNDEFINED, "LOCATION_PREFIX_UNDEFINED"}, {PROMO_TOGGLE_DISABLED, "PROMO_TOGGLE_DISABLED"}, {GLOBAL_TIMER_FAILED, "GLOBAL_TIMER_FAILED"}, {FREQUENCY_CHECK_FAILED, "FREQUENCY_CHECK_FAILED"},
		{AD_TIMER_FAILED, "AD_TIMER_FAILED"}, {REQUIRED_KEY_CHECK_FAILED, "REQUIRED_KEY_CHECK_FAILED"}, {CONDITIONAL_LOCATION_SHOWN, "CONDITIONAL_LOCATION_SHOWN"},
		{MAX_ADS_SHOWN_TODAY, "MAX_ADS_SHOWN_TODAY"}, {SESSION_PLAY_TIME_BEFORE_FIRST_AD_FAILED, "SESSION_PLAY_TIME_BEFORE_FIRST_AD_FAILED"}})
		if (result & flag) names.append(names.empty() ? "" : ", ").append(name);
	return names;
}

int AdWrapper::CanShowInterstitial(const std::string& location, const std::string& locationPrefix, int frequency, bool ignoreTimers)
{
	// For callers that want only the flags; the log and the report on rewarded ads happen all the
	// same.
	AdEntries allowed;
	return CanShowInterstitial(location, locationPrefix, allowed, frequency, ignoreTimers);
}

int AdWrapper::CanShowInterstitial(const std::string& location, const std::string& locationPrefix, AdEntries& allowed, int frequency, bool ignoreTimers)
{
	allowed = EnabledAt(location);
	// LocationRules erases from `allowed` itself. Entries can be left although the result isn't
	// SUCCESS, for instance when only the internet is missing, so callers must go by the flags and
	// not by the list.
	const int result = ServiceRules(location, ignoreTimers) | LocationRules(locationPrefix, allowed, frequency);
	LogService(result == SUCCESS ? AdvertisementConsole::eLevel::SUCCESS : AdvertisementConsole::eLevel::ERROR, location + ": " + NamesOf(result));
	if (!allowed.empty() && allowed.front().Type == "Reward") RadazNetwork::Telemetry::RewardAdsTelemetry::UpdateRewardedAdsEligibility(result == SUCCESS);
	return result;
}

// Flags add up here: a disabled service without internet gives 1 | 2 = 3. With ignoreTimers the
// waits in the second half are left out, but an entry's own timer in LocationRules still counts.
int AdWrapper::ServiceRules(const std::string& location, bool ignoreTimers) const
{
	int result = SUCCESS;
	const bool isForButton = location.find("HubButton") != std::string::npos;
	if (!m_Configuration->Enabled) result |= ADVERTISEMENT_DISABLED;
	if (!Networking::RadazInternetReachability::Instance().IsInternetReachable()) result |= INTERNET_UNREACHABLE;
	if (m_IsFirstLaunch && !m_Configuration->InterstitialsFirstRun && !isForButton) result |= FIRST_LAUNCH_CHECK_FAILED;
	if (ignoreTimers) return result;
	if (MinutesPlayed() < m_Configuration->MinutesBeforeFirstAd) result |= SHOW_MINUTES_BEFORE_FIRST_AD_FAILED;
	if (AdUtils::GetSecondsSince(m_InitializationTime) < m_Configuration->SecondsBeforeFirstAdForSession) result |= SESSION_PLAY_TIME_BEFORE_FIRST_AD_FAILED;
	// Exactly at the limit is late enough: with a cooldown of 60 seconds, 59 are too soon and 60
	// are not.
	const bool isTooSoon = AdUtils::GetSecondsSince(AdvertisementHelper::LastShownTime()) < AdvertisementHelper::Configuration()->SecondsBetweenInterstitials();
	if (isTooSoon && !IsTimeIgnoredAt(location)) result |= GLOBAL_TIMER_FAILED;
	return result;
}

// The first rule that leaves nothing.
int AdWrapper::LocationRules(const std::string& locationPrefix, AdEntries& ads, int frequency) const
{
	// Erases from the caller's list, so each rule sees only what the earlier ones left. If one of
	// two entries is stopped by its frequency and the other by its timer, the result names only
	// AD_TIMER_FAILED.
	const auto leavesNone = [&](const auto& isAllowed)
	{
		std::erase_if(ads, [&](const AdEntry& ad) { return !isAllowed(ad); });
		return ads.empty();
	};
	if (ads.empty()) return NO_ADS_IN_LOCATION_ENABLED;
	// Comes before any sifting: one rewarded entry at its limit closes the place for its other
	// entries too, and the list stays as it was.
	if (MaxAdsPerDayShown(ads)) return MAX_ADS_SHOWN_TODAY;
	if (!locationPrefix.empty() && leavesNone([&](const AdEntry& ad) { return ad.LocationPrefix.empty() || ad.LocationPrefix == locationPrefix; })) return LOCATION_PREFIX_UNDEFINED;
	const auto isWhiteListed = [](const AdEntry& ad) { return ad.IsWhiteListed; };
	const auto isWanted = [](const AdEntry& ad) { return ad.IsWhiteListed || ad.Type == "HubButton"; }; // that one the player opens himself
	if (!Settings::Configurations::UserPreferences::AdvertisementsEnabled() && leavesNone(isWanted)) return PROMO_TOGGLE_DISABLED;
	if (IsConditionMet() && leavesNone(isWhiteListed)) return CONDITIONAL_LOCATION_SHOWN;
	// A PaidFrequency of 3 lets attempts 3, 6 and 9 through, and 0 lets none through. Testing for
	// 0 first also keeps the remainder from dividing by it.
	if (leavesNone([&](const AdEntry& ad) { return ad.PaidFrequency != 0 && frequency % ad.PaidFrequency == 0; })) return FREQUENCY_CHECK_FAILED;
	if (leavesNone([&](const AdEntry& ad) { return TimerCheck(ad); })) return AD_TIMER_FAILED;
	if (leavesNone([](const AdEntry& ad) { return ad.CheckRequiredKeys(); })) return REQUIRED_KEY_CHECK_FAILED;
	return SUCCESS;
}

bool AdWrapper::IsConditionMet() const
{
	// A rule counts when it covers this service, names the place that the helper is showing now,
	// and one of its checked places has had an ad. One such rule is enough.
	const auto& rules = AdvertisementHelper::Configuration()->ConditionalLocations;
	return std::any_of(rules.begin(), rules.end(), [&](const auto& rule)
	{
		const auto& places = rule.LocationsCheckedForCondition;
		return (rule.ServicesToCheck.empty() || AdUtils::IsListed(rule.ServicesToCheck, m_ModuleKey))
			&& AdUtils::IsListed(rule.SkipDisplayForTheseLocations, AdvertisementHelper::LocationBeingShown())
			&& std::any_of(places.begin(), places.end(), [&](const std::string& place) { return Services::AdvertisementStatusHandler::DidShowAdAtLocation(place, rule.ServicesToCheck); });
	});
}

bool AdWrapper::IsTimeIgnoredAt(const std::string& location) const { return AdUtils::IsListed(m_Configuration->IgnoreTimeLocations, location); }

bool AdWrapper::TimerCheck(const AdEntry& ad) const
{
	// A place that hasn't been asked for yet has no time in the map, and so nothing to wait for.
	const auto asked = m_LocationTimer.find(ad.Location);
	return IsTimeIgnoredAt(ad.Location) || asked == m_LocationTimer.end() || AdUtils::GetSecondsSince(asked->second) >= ad.SecondsBetweenInterstitials;
}

bool AdWrapper::MaxAdsPerDayShown(const AdEntries& ads) const
{
	// This must come before the count is loaded, or yesterday's number would still block today. A
	// MaxAdsPerDay of 0 means no limit; with 5, a count of 4 passes and 5 doesn't.
	for (const AdEntry& ad : ads) UpdateMaxAdsTimeStamp(AdExtensions::AdType(ad)); // the day may be over
	const int count = SaveManager::Instance().Load(ADS_SHOWN_TODAY_COUNT, 0);
	return std::any_of(ads.begin(), ads.end(), [&](const AdEntry& ad) { return ad.Type == "Reward" && ad.MaxAdsPerDay != 0 && count >= ad.MaxAdsPerDay; });
}

// Starts a new period by saving the present time and a count of 0, when nothing has been counted
// or the stamp is at least 86400 seconds away. A stamp 90000 seconds old resets both; one 80000
// seconds old changes nothing if the count is above 0. While the count is 0 each call moves the
// stamp on, so the period doesn't run before an ad is counted. By the absolute difference, a clock
// set back by a day or more resets too.
void AdWrapper::UpdateMaxAdsTimeStamp(AdConfig::AdType type) const
{
	if (type != AdConfig::AdType::Reward) return;
	auto& saved = SaveManager::Instance();
	const double now = AdUtils::GetValidatedUnixTimestamp();
	const bool isFirst = saved.Load(ADS_SHOWN_TODAY_COUNT, 0) == 0;
	if (!isFirst && std::abs(now - saved.Load(FIRST_SHOWN_DAILY_AD, float(now))) < FullDay) return;
	saved.Save(FIRST_SHOWN_DAILY_AD, float(now));
	saved.Save(ADS_SHOWN_TODAY_COUNT, 0);
}

}
