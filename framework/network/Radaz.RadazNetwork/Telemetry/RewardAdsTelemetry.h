#pragma once
#include <string>

namespace Radaz::RadazNetwork::Telemetry
{

// What is reported about ads that players watch for a reward. The totals are kept with the player; they count only once the
// network knows who that is.
class RewardAdsTelemetry
{
public:
	enum class eSkipResult { Unknown, Skipped, NotSkipped, NotSkippable };
	enum class RewardResult { None, RewardSucces, RewardFailed };

	static void CacheRewardedAd(const std::string& adResult, const std::string& adType);

	// The button that offers one. What it says stands in the report about the ad's end, too.
	static void ShowRewardedAdButton(const std::string& entryPoint, const std::string& entryPointDetails, int currencyValueRewarded);
	static void TapRewardedAdButton(const std::string& entryPoint, const std::string& entryPointDetails, int currencyValueRewarded);
	static void TapRewardedAdCTA(const std::string& entryPoint, const std::string& entryPointDetails, int currencyValueRewarded);
	static void CloseRewardedAd(RewardResult rewardResult, double duration, bool isSkippable); // seconds

	static void UpdateTotalRewardedAdsCached();
	static void UpdateTotalRewardedAdsViewed();
	static void UpdateTotalCurrencyFromRewardedAds(int currencyValue);
	static void UpdateRewardedAdsEligibility(bool eligible);
};

}
