/*
 * Gives event classes their telemetry data and a restartable delay.
 */
#include "Event.h"
#include <Radaz.Utilities/DelayCall.h>
#include <stdexcept>

namespace Radaz::Analytics::Events
{

void Event::Create()
{
	if (EventName().empty()) throw std::logic_error("EventName cannot be null or empty");
	// A second call keeps the event and its parameters.
	if (!m_Event) m_Event.emplace(EventName());
}

// Before Create, properties are dropped silently.
void Event::AddProperty(const std::string& key, const std::string& value) { if (m_Event) m_Event->AddParameter(key, value); }

void Event::DelayBy(float duration)
{
	// A new delay replaces the pending one instead of adding another.
	Utilities::DelayCall::CancelWithID(m_DelayID);
	m_DelayID = Utilities::DelayCall::BySeconds(duration, {this, &Event::OnDelayComplete});
}

void Event::Dispose()
{
	Utilities::DelayCall::CancelWithID(m_DelayID);
	DelayComplete.Clear();
}

}
