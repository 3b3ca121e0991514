/*
 * Holds one waiting event for each type: Create finds or makes it, and LogEvent takes it out,
 * builds it and sends it, at once or after a delay.
 */
#include "EventService.h"
#include "../RadazTelemetry.h"

namespace Radaz::Analytics::Services
{

std::shared_ptr<Events::Event> EventService::Create(std::type_index type, Make make)
{
	if (const auto found = m_Events.find(type); found != m_Events.end()) return found->second;
	const auto event = make();
	event->Create();
	return m_Events[type] = event;
}

void EventService::LogEvent(std::type_index type)
{
	const auto found = m_Events.find(type);
	if (found == m_Events.end()) return;
	const auto event = found->second; // it may be its own delay that ends
	m_Events.erase(found);
	event->Build();
	RadazTelemetry::LogEvent(*event->GetTelemetryEvent());
	event->Dispose();
}

void EventService::LogEventWithDelay(std::type_index type, float duration)
{
	const auto found = m_Events.find(type);
	if (found == m_Events.end()) return;
	// Asking again replaces this service's earlier listener, so the end of a delay does not call
	// LogEvent twice.
	found->second->DelayComplete.RemoveAllOf(this);
	found->second->DelayComplete.Add(this, [this, type] { LogEvent(type); });
	found->second->DelayBy(duration);
}

}
