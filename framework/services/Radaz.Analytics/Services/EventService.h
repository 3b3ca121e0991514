#pragma once
#include "../Events/Event.h"
#include <typeindex>

namespace Radaz::Analytics::Services
{

// Keeps one waiting event of each class, to which everybody may add until it is sent:
//
//     auto* events = CoreServices::Get<IEventService>();
//     events->Create<CloseSettingsEvent>()->AddProperty("MUSIC", "off");
//     events->LogEvent<CloseSettingsEvent>();
class IEventService
{
public:
	virtual ~IEventService() = default;

	template <class T> std::shared_ptr<T> Create() { return std::static_pointer_cast<T>(Create(typeid(T), [] { return std::shared_ptr<Events::Event>(std::make_shared<T>()); })); }
	template <class T> std::shared_ptr<T> Get() { return Create<T>(); }
	template <class T> void LogEvent() { LogEvent(typeid(T)); } // nothing when none is waiting
	template <class T> void LogEventWithDelay(float duration) { LogEventWithDelay(typeid(T), duration); }

protected:
	using Make = std::shared_ptr<Events::Event> (*)();
	virtual std::shared_ptr<Events::Event> Create(std::type_index type, Make make) = 0;
	virtual void LogEvent(std::type_index type) = 0;
	virtual void LogEventWithDelay(std::type_index type, float duration) = 0;
};

class EventService : public Object, public IEventService
{
protected:
	std::shared_ptr<Events::Event> Create(std::type_index type, Make make) override;
	void LogEvent(std::type_index type) override;
	void LogEventWithDelay(std::type_index type, float duration) override;

private:
	std::map<std::type_index, std::shared_ptr<Events::Event>> m_Events;
};

}
