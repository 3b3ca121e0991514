#pragma once
#include <engine/core/Asset.h>
#include <engine/core/Calls.h>
#include <engine/core/Class.h>
#include <engine/core/Component.h>

namespace Radaz::Events
{

class IEvent
{
public:
	virtual ~IEvent() = default;
	virtual void Invoke() = 0;
};

// An event as a data asset: any code can raise it, and components that refer to the asset answer. ScriptableEvent<> is
// the face for those who don't know the argument; derive a class for each kind of argument and register it.
template <class T = void> class ScriptableEvent;

template <> class ScriptableEvent<void> : public DataAsset, public IEvent
{
};

template <class T>
class ScriptableEvent : public ScriptableEvent<void>
{
public:
	Event<const T&> Invoked;

	void Invoke() override { Invoke(T()); }
	virtual void Invoke(const T& arguments) { Invoked(arguments); }
};

// Answers an event asset with the calls that the scene lists, while it is enabled.
template <class T>
class ScriptableEventHandler : public Component
{
public:
	ScriptableEvent<T>* Event() const { return _event; }
	void SetEvent(ScriptableEvent<T>* event) // listens to the new one at once
	{
		StopListening();
		_event = event;
		Listen();
	}

protected:
	void OnEnable() override { Listen(); }
	void OnDisable() override { StopListening(); }

private:
	void Listen()
	{
		StopListening(); // never twice
		if (_event) _event->Invoked.Add(this, &ScriptableEventHandler::Respond);
	}
	void StopListening() { if (_event) _event->Invoked.Remove(this, &ScriptableEventHandler::Respond); }
	void Respond(const T& arguments) { _response.Invoke(arguments); }

	Ref<ScriptableEvent<T>> _event;
	Calls _response;

	FIELDS(_event, _response)
};

// Raises an event asset on request.
template <class T>
class ScriptableEventInvoker : public Component
{
public:
	void Invoke(const T& arguments) { if (_event) _event->Invoke(arguments); }

private:
	Ref<ScriptableEvent<T>> _event;

	FIELDS(_event)
};

}
