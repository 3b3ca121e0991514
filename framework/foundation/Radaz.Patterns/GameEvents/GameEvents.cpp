#include "GameEvents.h"
#include <engine/core/Class.h>
#include <engine/core/Log.h>
#include <engine/core/PerRun.h>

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

PerRun<std::unordered_map<const GameEvent*, std::vector<Handler>>> s_handlersByGameEvent;

OnEvent GetEventHandler(const GameEvent& gameEvent, Object& handler)
{
	OnEvent found = FindByName<Object*, const EventArguments&>(handler, gameEvent.Value());
	if (!found) Log::Warning("Object " + SimpleName(typeid(handler)) + " doesn't handle the game event " + gameEvent.Value());
	return found;
}

}

void GameEvents::Register(const GameEvent& gameEvent, Object* handler)
{
	if (!handler) return;
	if (OnEvent call = GetEventHandler(gameEvent, *handler)) (*s_handlersByGameEvent)[&gameEvent].push_back({handler, std::move(call)});
}

void GameEvents::Unregister(const GameEvent& gameEvent, Object* handler)
{
	const auto found = s_handlersByGameEvent->find(&gameEvent);
	if (!handler || found == s_handlersByGameEvent->end()) return;
	auto& handlers = found->second;
	const auto last = std::find_if(handlers.rbegin(), handlers.rend(), [&](const Handler& each) { return each.object == handler; });
	if (last != handlers.rend()) handlers.erase(std::next(last).base());
}

void GameEvents::Fire(const GameEvent& gameEvent, Object* sender, const EventArguments& args)
{
	const auto found = s_handlersByGameEvent->find(&gameEvent);
	if (found == s_handlersByGameEvent->end()) return;
	std::erase_if(found->second, [](const Handler& each) { return !each.object; });
	const auto handlers = found->second; // as it is now: handlers may come and go meanwhile
	for (const Handler& each : handlers) if (each.object) each.call(sender, args);
}

}
