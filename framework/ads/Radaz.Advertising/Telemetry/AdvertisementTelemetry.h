#pragma once
#include "../AdConfig.h"
#include <Radaz.Analytics/TelemetryEvent.h>

namespace Radaz::Advertising::Telemetry
{

struct AdTelemetryData
{
	std::string EventName;
	AdConfig::AdEntry AdEntry;
	std::string ServiceName;
	std::string AdDuration; // seconds on the screen; none before
};

// What is reported about ads, and how many the player has seen of each kind.
class AdvertisementTelemetry
{
public:
	static constexpr const char* AD_PROMPT = "ADPROMPT";

	static Analytics::TelemetryEvent DottedEvent(const AdTelemetryData& data);    // "StartAd.INTERSTITIAL.REPLAYBUTTON.CROSSPROMO"
	static Analytics::TelemetryEvent MediationEvent(const AdTelemetryData& data); // "StartAd", and the same as parameters
	static void LogEvent(const Analytics::TelemetryEvent& event);
	static void SaveAdCount(AdConfig::AdType type);
};

}
