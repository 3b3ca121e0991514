#pragma once
#include <engine/core/Event.h>
#include <engine/core/PerRun.h>
#include <string>

namespace RadazTrovapark::GameEvents
{

// What happens in a game, told by its type to whoever wants to know, without either knowing the other. Where the listener
// knows who tells it, an Event as a member is simpler.
//
//     struct PieceDestroyed : BaseGameEvent { int Worth = 0; };
//     GameEventDispatcher::AddEventHandler<PieceDestroyed>({this, &Score::OnPieceDestroyed});
//     GameEventDispatcher::DispatchEvent(piece);
struct BaseGameEvent
{
	std::string Key; // a label, for events that share a type
};

struct ScoreEvent : BaseGameEvent
{
	int ScoreValue = 0;
};

class GameEventDispatcher
{
public:
	// For events of exactly this type. The same handler is told once; added again, it comes last.
	template <class T> static void AddEventHandler(const Callback<const T&>& eventHandler)
	{
		if (!eventHandler) return;
		RemoveEventHandler<T>(eventHandler);
		Listeners<T>().Add(eventHandler);
	}
	template <class T> static void RemoveEventHandler(const Callback<const T&>& eventHandler) { Listeners<T>().Remove(eventHandler); }
	template <class T> static void DispatchEvent(const T& gameEvent) { Listeners<T>()(gameEvent); }

private:
	template <class T> static Event<const T&>& Listeners()
	{
		static PerRun<Event<const T&>> s_listeners;
		return *s_listeners;
	}
};

}
