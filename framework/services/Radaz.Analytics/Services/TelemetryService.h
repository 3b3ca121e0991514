#pragma once
#include "../TelemetryEvent.h"
#include <deque>
#include <optional>

namespace Radaz::Saving::Analytics { struct TelemetryEvent; }

namespace Radaz::Analytics::Services
{

// Something that takes the app's events: derive, and register with TelemetryServiceManager::Add. Until it is ready, the first
// events wait; LogInitEvents hands them over.
class TelemetryService
{
public:
	static constexpr size_t MostQueuedEvents = 21; // those after them are lost

	// For developers: the log names the events that it takes, and those that it refuses. The telemetry configuration can say so
	// for all services.
	bool LoggingEnabled = false, DebugEnabled = false;

	virtual ~TelemetryService() = default;

	virtual std::string Name() const = 0;
	virtual void Initialize(const std::string& saveManagerKey);
	bool IsEnabled() const { return m_IsEnabled; }
	virtual void SetEnabled(bool isEnabled) { m_IsEnabled = isEnabled; }
	bool IsListening() const { return m_IsEnabled || (m_QueuedEvents && m_QueuedEvents->size() < MostQueuedEvents); }
	const std::string& SaveManagerKey() const { return m_SaveManagerKey; }

	void TakeEvent(const std::string& eventName, const TelemetryParameters& parameters); // if it can
	virtual void QueueEvent(const std::string& eventName, const TelemetryParameters& parameters);
	virtual void LogInitEvents(); // once its own client is ready
	virtual bool CanQueueEvents() const = 0;
	virtual bool CanLogEvent(const std::string& eventName) const = 0;
	virtual void LogEvent(const std::string& eventName, const TelemetryParameters& parameters) = 0;
	virtual void StartTimedEvent(const std::string& eventName, const TelemetryParameters& parameters) = 0;
	virtual void EndTimedEvent(const std::string& eventName, const TelemetryParameters& parameters) = 0;

	virtual void SetUserProperty(const std::string& key, const std::string& value) = 0;
	virtual void RemoveUserProperty(const std::string& key) = 0;
	virtual void AddUserProperty(const std::string& key, const TelemetryParameters& parameters) = 0;
	virtual void AppendUserProperty(const std::string& key, const TelemetryParameters& parameters) = 0;
	virtual void UpdateUserProperties() = 0; // all have been set

	static bool IsEventListed(const std::string& eventName, const std::vector<std::string>& eventList);

protected:
	bool HasQueue() const { return m_QueuedEvents.has_value(); }

private:
	using QueuedEvent = std::pair<std::string, TelemetryParameters>;

	void LogPendingEventAndFlush();
	static void MarkFirstLaunch();
	static void Flush(std::deque<Radaz::Saving::Analytics::TelemetryEvent>& events);
	static void OnSaveManagerEventQueued();

	bool m_IsEnabled = true;
	bool m_IsInitialized = false;
	std::string m_SaveManagerKey;
	std::optional<std::vector<QueuedEvent>> m_QueuedEvents{std::in_place}; // none any more once it was ready
};

}
