/*
 * Builds the events that tell of ads, in two shapes from the same data: one packs type, location
 * and provider into the event's name, the other adds them as parameters. The builders only return
 * an event; it goes out when the caller hands it to LogEvent. Apart from that, SaveAdCount keeps a
 * count for some kinds of ads in the saved data and copies it to the user properties.
 */
#include "AdvertisementTelemetry.h"
#include "../Debugging/AdvertisementConsole.h"
#include "../Helpers/AdvertisementHelper.h"
#include <Radaz.Analytics/RadazTelemetry.h>
#include <Radaz.Saving/SaveManager.h>

namespace Radaz::Advertising::Telemetry
{

using Analytics::RadazTelemetry;
using Analytics::TelemetryEvent;
using Helpers::AdvertisementHelper;

namespace
{

// For a prompt, the service that last succeeded goes before the one in the data. Otherwise the
// data's own name counts, or UNKNOWN when it is empty.
std::string ProviderOf(const AdTelemetryData& data)
{
	const auto* last = data.EventName == AdvertisementTelemetry::AD_PROMPT ? AdvertisementHelper::LastSuccessfulAdService() : nullptr;
	return last ? last->ServiceName() : data.ServiceName.empty() ? "UNKNOWN" : data.ServiceName;
}

TelemetryEvent NewEvent(const std::string& name)
{
	TelemetryEvent event(name);
	event.AddParameter("view", AdvertisementHelper::CurrentViewName());
	event.AddParameter("custom", "True");
	return event;
}

// Null for kinds that are not counted. A renamed key would start its count again from 0, as
// nothing is saved under the new name.
const char* WatchedSaveKey(AdConfig::AdType type)
{
	switch (type)
	{
		case AdConfig::AdType::Reward: return "REWARD_WATCHED_COUNT";
		case AdConfig::AdType::Interstitial: return "INTERSTITIAL_WATCHED_COUNT";
		case AdConfig::AdType::Video: return "VIDEO_WATCHED_COUNT";
		case AdConfig::AdType::HubButton: return "HUB_BUTTON_WATCHED_COUNT";
		default: return nullptr;
	}
}

}

TelemetryEvent AdvertisementTelemetry::DottedEvent(const AdTelemetryData& data)
{
	return NewEvent(fmt::format("{}.{}.{}.{}", data.EventName, ToUpper(data.AdEntry.Type), ToUpper(data.AdEntry.Location), ProviderOf(data)));
}

TelemetryEvent AdvertisementTelemetry::MediationEvent(const AdTelemetryData& data)
{
	TelemetryEvent event = NewEvent(data.EventName);
	event.AddParameter("ad_type", ToUpper(data.AdEntry.Type));
	event.AddParameter("provider", ProviderOf(data));
	event.AddParameter("location_name", data.AdEntry.Location);
	if (!data.AdDuration.empty()) event.AddParameter("duration", data.AdDuration);
	return event;
}

void AdvertisementTelemetry::LogEvent(const TelemetryEvent& event)
{
	Debugging::AdvertisementConsole::LogMessage(Debugging::AdvertisementConsole::eLevel::INFO, "Ad Telemetry event: " + event.EventName());
	RadazTelemetry::LogEvent(event);
}

void AdvertisementTelemetry::SaveAdCount(AdConfig::AdType type)
{
	if (const char* key = WatchedSaveKey(type))
	{
		// With 4 saved this stores 5; with nothing saved yet it stores 1.
		const int count = Saving::SaveManager::Instance().Load(key, 0) + 1;
		Saving::SaveManager::Instance().Save(key, count);
		RadazTelemetry::SetUserProperty(key, std::to_string(count));
	}
	RadazTelemetry::UpdateUserProperties();
}

}
