/*
 * Filters events for one service and keeps the early ones until it is ready. QueueEvent fills the
 * queue, and LogInitEvents empties it through TakeEvent and gives it up for good. After that the
 * events waiting in the save manager go out through RadazTelemetry, and so to all active services.
 */
#include "TelemetryService.h"
#include "../Configurations/RadazTelemetryWrapperConfiguration.h"
#include "../RadazTelemetry.h"
#include <Radaz.Saving/Analytics/SaveManagerTelemetry.h>
#include <Radaz.Saving/SaveManager.h>
#include <engine/core/Log.h>
#include <engine/device/Device.h>

namespace Radaz::Analytics::Services
{

using Radaz::Saving::SaveManager;
using Radaz::Saving::Analytics::SaveManagerTelemetry;

void TelemetryService::Initialize(const std::string& saveManagerKey)
{
	SetUserProperty("PLATFORM", "Google");
	SetUserProperty("APP_VERSION", std::string(Device::Version));
	// Only the first call sets the key, so a later one with another prefix changes nothing.
	if (!std::exchange(m_IsInitialized, true)) m_SaveManagerKey = saveManagerKey + Name();
	SetEnabled(m_IsEnabled);
	MarkFirstLaunch();
}

// The whole first run counts as the first launch, so its mark is only taken away in the next one.
void TelemetryService::MarkFirstLaunch()
{
	static PerRun<bool> s_IsMarked;
	// The save manager is looked for first, so that the mark is not used up while there is none.
	if (SaveManager::IsInstanceNull() || std::exchange(*s_IsMarked, true)) return;
	auto& saves = SaveManager::Instance();
	// Without the key this saves true, with it false. Once a run is enough: a second service would
	// turn the true into false.
	if (saves.IsFirstLaunch()) saves.Save("FirstLaunch", !saves.ContainsKey("FirstLaunch"));
}

void TelemetryService::TakeEvent(const std::string& eventName, const TelemetryParameters& parameters)
{
	const auto& configuration = RadazTelemetry::Configuration();
	const bool isTaken = CanLogEvent(eventName);
	if (isTaken && (LoggingEnabled || configuration.IsServiceLoggingEnabled)) Log::Info("takes " + eventName, Name());
	if (!isTaken && (DebugEnabled || configuration.IsServiceDebuggingEnabled)) Log::Info("refuses " + eventName, Name());
	if (isTaken) LogEvent(eventName, parameters);
}

void TelemetryService::QueueEvent(const std::string& eventName, const TelemetryParameters& parameters)
{
	if (m_QueuedEvents && m_QueuedEvents->size() < MostQueuedEvents) m_QueuedEvents->emplace_back(eventName, parameters);
}

void TelemetryService::LogInitEvents()
{
	// Removed before it is added, because several services come through here and one listener
	// serves them all.
	SaveManagerTelemetry::EventQueued().Remove(&TelemetryService::OnSaveManagerEventQueued);
	SaveManagerTelemetry::EventQueued().Add(&TelemetryService::OnSaveManagerEventQueued);
	LogPendingEventAndFlush();
	OnSaveManagerEventQueued();
}

void TelemetryService::LogPendingEventAndFlush()
{
	if (!m_QueuedEvents) return;
	const auto waiting = std::move(*m_QueuedEvents);
	// The queue is gone before the first event is sent, so nothing can join it meanwhile. If the
	// service is disabled, the waiting events are dropped.
	m_QueuedEvents.reset();
	for (const auto& [name, parameters] : waiting) if (m_IsEnabled) TakeEvent(name, parameters);
}

void TelemetryService::OnSaveManagerEventQueued() { Flush(SaveManagerTelemetry::QueuedEvents()); }

void TelemetryService::Flush(std::deque<Radaz::Saving::Analytics::TelemetryEvent>& events)
{
	while (!events.empty())
	{
		const auto event = std::move(events.front());
		// Taken out before it is logged, so that a Flush started by the logging does not send it
		// again.
		events.pop_front();
		RadazTelemetry::LogEvent(event.Name, TelemetryParameters(event.Parameters.begin(), event.Parameters.end()), event.IsWhitelistIgnored);
	}
}

bool TelemetryService::IsEventListed(const std::string& eventName, const std::vector<std::string>& eventList)
{
	return std::find(eventList.begin(), eventList.end(), eventName) != eventList.end();
}

}
