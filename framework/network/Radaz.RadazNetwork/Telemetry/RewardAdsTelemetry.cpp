/*
 * Reports the steps of a rewarded ad, from the offering button to the ad's end, and keeps running
 * totals with the player. Every button event stores its button in s_RewardedAdButton, and
 * CloseRewardedAd reports from there, so the button has to be reported before the ad is closed.
 * Events go out with or without a User, but totals and eligibility are dropped without one and not
 * made up for later.
 */
#include "RewardAdsTelemetry.h"
#include "../Services/RadazNetworkService.h"
#include <Radaz.Analytics/RadazTelemetry.h>
#include <engine/core/EnumNames.h>
#include <engine/core/PerRun.h>

namespace Radaz::RadazNetwork::Telemetry
{

using Analytics::RadazTelemetry;
using Services::RadazNetworkService;

namespace
{

constexpr const char* RewardedAdType = "ThirdParty";

struct RewardedAdButton
{
	// These defaults are what CloseRewardedAd reports if no button event came before it in this
	// run.
	std::string entryPoint = "Unknown", entryPointDetails = "Unknown";
	int currencyValueRewarded = 0;

	Analytics::TelemetryParameters Parameters() const
	{
		return {{"entry_point", entryPoint}, {"entry_point_details", entryPointDetails}, {"currency_given_qty", std::to_string(currencyValueRewarded)}, {"type", RewardedAdType}};
	}
};
PerRun<RewardedAdButton> s_RewardedAdButton;

// Replaces the whole stored button, so the ad's end is reported with the values of the latest
// event, be it show, tap or CTA.
void LogRewardedAdButtonEvent(const char* eventName, RewardedAdButton button)
{
	*s_RewardedAdButton = std::move(button);
	RadazTelemetry::LogEvent(eventName, s_RewardedAdButton->Parameters());
}

// Takes the counter as a pointer to member, so one function serves all totals. With 4 stored and a
// value of 1, the property becomes "5" and the player is saved at once.
void AddToTotal(int RadazNetworkTracking::* total, const char* userProperty, int value)
{
	// Has to come first: UserTelemetry may be asked only once there is a User.
	if (!RadazNetworkService::User()) return;
	int& count = RadazNetworkService::UserTelemetry().*total;
	count += value;
	RadazTelemetry::SetUserProperty(userProperty, std::to_string(count));
	RadazNetworkService::User()->SaveTelemetry();
}

}

void RewardAdsTelemetry::CacheRewardedAd(const std::string& adResult, const std::string& adType) { RadazTelemetry::LogEvent("CacheRewardedAd", {{"result", adResult}, {"type", adType}}); }

void RewardAdsTelemetry::ShowRewardedAdButton(const std::string& entryPoint, const std::string& entryPointDetails, int currencyValueRewarded)
{
	LogRewardedAdButtonEvent("ShowRewardedAdButton", {entryPoint, entryPointDetails, currencyValueRewarded});
}

void RewardAdsTelemetry::TapRewardedAdButton(const std::string& entryPoint, const std::string& entryPointDetails, int currencyValueRewarded)
{
	LogRewardedAdButtonEvent("TapRewardedAdButton", {entryPoint, entryPointDetails, currencyValueRewarded});
	// Only this tap counts towards the total; TapRewardedAdCTA just logs its event.
	AddToTotal(&RadazNetworkTracking::TotalRewardedAdButtonTaps, "AD_REWARDED_TOTAL_TAPS", 1);
}

void RewardAdsTelemetry::TapRewardedAdCTA(const std::string& entryPoint, const std::string& entryPointDetails, int currencyValueRewarded)
{
	LogRewardedAdButtonEvent("TapRewardedAdCTA", {entryPoint, entryPointDetails, currencyValueRewarded});
}

void RewardAdsTelemetry::CloseRewardedAd(RewardResult rewardResult, double duration, bool isSkippable)
{
	auto parameters = s_RewardedAdButton->Parameters();
	// A failed reward counts as Skipped even if the ad wasn't skippable. NotSkippable needs both
	// success and an ad that can't be skipped; all else, None included, is NotSkipped.
	const eSkipResult result = rewardResult == RewardResult::RewardSucces && !isSkippable ? eSkipResult::NotSkippable
		: rewardResult == RewardResult::RewardFailed ? eSkipResult::Skipped : eSkipResult::NotSkipped;
	parameters["skippable_result"] = EnumName(result);
	// Whole seconds, cut off: 29.9 is reported as "29".
	parameters["total_duration"] = std::to_string(int64_t(duration));
	parameters["exit_reason"] = "ReturnGame";
	RadazTelemetry::LogEvent("CloseRewardedAd", parameters);
}

void RewardAdsTelemetry::UpdateTotalRewardedAdsCached() { AddToTotal(&RadazNetworkTracking::TotalRewardedAdsCached, "AD_REWARDED_TOTAL_CACHE", 1); }
void RewardAdsTelemetry::UpdateTotalRewardedAdsViewed() { AddToTotal(&RadazNetworkTracking::TotalRewardedAdsViewed, "AD_REWARDED_TOTAL_VIEWS", 1); }

void RewardAdsTelemetry::UpdateTotalCurrencyFromRewardedAds(int currencyValue)
{
	AddToTotal(&RadazNetworkTracking::TotalCurrencyFromRewardedAds, "AD_REWARDED_TOTAL_CURRENCY", currencyValue);
}

// Sets the value instead of adding to it, so it doesn't go through AddToTotal, but it keeps the
// same order: check for the User, change, report, save.
void RewardAdsTelemetry::UpdateRewardedAdsEligibility(bool eligible)
{
	if (!RadazNetworkService::User()) return;
	RadazNetworkService::UserTelemetry().RewardedAdsEligible = eligible;
	RadazTelemetry::SetUserProperty("AD_REWARDED_ELIGIBLE", eligible ? "True" : "False");
	RadazNetworkService::User()->SaveTelemetry();
}

}
