/*
 * Keeps a list of handlers for each event and calls them in the order of registration. Register
 * looks the method up by the event's name and stores the bound call, so Fire needs no lookup by
 * name. The lists are shared by the whole program through one static map.
 */
#include "GameEvents.h"
#include <engine/core/Class.h>
#include <engine/core/Log.h>
#include <engine/core/PerRun.h>
#include <engine/files/NumberText.h>

namespace Radaz::Patterns::GameEvents
{

TYPE_SAFE_VALUE(GameEvent, OnGameEventExample1)

namespace
{

using OnEvent = std::function<void(Object* sender, const EventArguments& args)>;

struct Handler
{
	Ref<Object> object;
	OnEvent call;
};

// The key is the event's address, not its name: two GameEvent objects with equal names have
// separate lists, and an event has to stay where it is while registered.
PerRun<std::unordered_map<const GameEvent*, std::vector<Handler>>> s_handlersByGameEvent;

OnEvent GetEventHandler(const GameEvent& gameEvent, Object& handler)
{
	OnEvent found = FindByName<Object*, const EventArguments&>(handler, gameEvent.Value());
	// A method of that name with other parameters throws; having no such method only brings a
	// warning.
	if (!found && Class::Of(handler).FindMethod(gameEvent.Value()))
		throw ArgumentError("the method " + gameEvent.Value() + " has to take (Object* sender, const EventArguments& args)", "handler");
	if (!found) Log::Warning(FormatText("Object {0} doesn't handle the game event {1}", SimpleName(typeid(handler)), gameEvent.Value()));
	return found;
}

}

void GameEvents::Register(const GameEvent& gameEvent, Object* handler)
{
	if (!handler) return;
	auto& handlers = (*s_handlersByGameEvent)[&gameEvent];
	if (OnEvent call = GetEventHandler(gameEvent, *handler)) handlers.push_back({handler, std::move(call)});
}

void GameEvents::Unregister(const GameEvent& gameEvent, Object* handler)
{
	const auto found = s_handlersByGameEvent->find(&gameEvent);
	if (!handler || found == s_handlersByGameEvent->end() || !GetEventHandler(gameEvent, *handler)) return;
	auto& handlers = found->second;
	// Searched from the back, so of several registrations the newest goes, one for each call.
	const auto last = std::find_if(handlers.rbegin(), handlers.rend(), [&](const Handler& each) { return each.object == handler; });
	// base() of a reverse iterator points one element further on, hence the step before it.
	if (last != handlers.rend()) handlers.erase(std::next(last).base());
}

void GameEvents::Fire(const GameEvent& gameEvent, Object* sender, const EventArguments& args)
{
	const auto found = s_handlersByGameEvent->find(&gameEvent);
	if (found == s_handlersByGameEvent->end()) return;
	std::erase_if(found->second, [](const Handler& each) { return !each.object; });
	const auto handlers = found->second; // as it is now: handlers may come and go meanwhile
	// Checked again, since an earlier handler in this pass may have destroyed this one. One
	// unregistered meanwhile is still called, as it stands in the copy.
	for (const Handler& each : handlers) if (each.object) each.call(sender, args);
}

}
