#pragma once
#include "../TelemetryEvent.h"
#include <Radaz.Types/IDisposable.h>
#include <engine/core/Event.h>
#include <memory>
#include <optional>

namespace Radaz::Analytics::Events
{

class IEvent
{
public:
	Engine::Event<> DelayComplete;

	virtual ~IEvent() = default;
	virtual const TelemetryEvent* GetTelemetryEvent() const = 0; // none before Create
	virtual void Create() = 0;
	virtual void AddProperty(const std::string& key, const std::string& value) = 0;
	virtual void DelayBy(float duration) = 0;
	virtual void Build() = 0;
};

// An event with a class of its own, which knows its name and fills in its properties when it is sent:
//
//     class OpenSettingsEvent : public Event
//     {
//         std::string EventName() const override { return "OpenSettings"; }
//         void Build() override { AddProperty("LANGUAGE", language); }
//     };
//
// Callers collect more of them on the one that waits in the event service.
class Event : public Object, public IEvent, public Types::IDisposable
{
public:
	virtual std::string EventName() const = 0;
	const TelemetryEvent* GetTelemetryEvent() const override { return m_Event ? &*m_Event : nullptr; }
	void Create() override; // throws without a name
	void AddProperty(const std::string& key, const std::string& value) override;
	void DelayBy(float duration) override;
	void Build() override {}
	void Dispose() override;

private:
	void OnDelayComplete() { DelayComplete(); }

	std::optional<TelemetryEvent> m_Event;
	int m_DelayID = 0;
};

}
