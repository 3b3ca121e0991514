#pragma once
#include <engine/files/Unicode.h>
#include <map>
#include <vector>

namespace Radaz::Analytics
{

struct IgnoringCase
{
	using is_transparent = void;
	bool operator()(std::string_view a, std::string_view b) const { return ToLower(a) < ToLower(b); }
};
using TelemetryParameters = std::map<std::string, std::string, IgnoringCase>; // "Score" and "SCORE" are one

// An event that is put together before it is sent.
class TelemetryEvent
{
public:
	explicit TelemetryEvent(std::string eventName, bool isUniqueEvent = false) : m_EventName(std::move(eventName)), m_IsUniqueEvent(isUniqueEvent) {}

	const std::string& EventName() const { return m_EventName; }
	bool IsUniqueEvent() const { return m_IsUniqueEvent; } // it takes the place of all that its context holds
	const TelemetryParameters& GetParameters() const { return m_Parameters; }
	void AddParameter(const std::string& key, std::string value) { m_Parameters.insert_or_assign(key, std::move(value)); }
	void RemoveParameter(const std::string& key) { m_Parameters.erase(key); }
	void ClearParameters() { m_Parameters.clear(); }

private:
	std::string m_EventName;
	bool m_IsUniqueEvent;
	TelemetryParameters m_Parameters;
};

// What the player is doing, as a rule a view that is open. Its events are sent when it ends.
class TelemetryContext
{
public:
	explicit TelemetryContext(std::string contextName, bool trackTelemetry = true) : m_ContextName(std::move(contextName)), m_TrackTelemetry(trackTelemetry) {}

	const std::string& ContextName() const { return m_ContextName; }
	bool TrackTelemetry() const { return m_TrackTelemetry; } // for the view that owns it
	void AddEvent(TelemetryEvent event);
	void ClearEvents() { m_Events.clear(); }
	void LogEvents() const;

private:
	std::string m_ContextName;
	bool m_TrackTelemetry;
	std::vector<TelemetryEvent> m_Events;
};

}
