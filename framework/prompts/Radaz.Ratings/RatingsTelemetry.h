#pragma once
#include <engine/core/Class.h>
#include <string>

namespace Radaz::Ratings
{

// What players did with the two faces, over the app's whole life.
struct RateThisAppTracking
{
	int CloseButtonPopupCount = 0, HappyFacePopupCount = 0, NeutralFacePopupCount = 0;

	FIELDS(CloseButtonPopupCount, HappyFacePopupCount, NeutralFacePopupCount)
};

class RatingsTelemetry
{
public:
	static constexpr const char* SaveKey = "RatingsTrackingTelemetry";

	static void Initialize(bool isPopupShown);
	static const RateThisAppTracking& RatingsTracking();
	static void Count(int RateThisAppTracking::*what);
	static void Reset(); // as if the player had never been asked

	static void LogRequest();     // the player is about to be asked
	static void LogRateThisApp(); // the store is about to be opened
	static void LogClosed(const std::string& entryPoint, const std::string& closeReason);
};

}
