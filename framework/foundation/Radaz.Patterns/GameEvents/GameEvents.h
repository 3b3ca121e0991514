#pragma once
#include <Radaz.Types/TypeSafeEnum.h>
#include <any>
#include <engine/core/Object.h>
#include <vector>

namespace Radaz::Patterns::GameEvents
{

// The name of an event. Games derive classes of their own with further names.
class GameEvent : public Types::TypeSafeEnum
{
public:
	using TypeSafeEnum::TypeSafeEnum;

	static const GameEvent OnGameEventExample1;
};

using EventArguments = std::vector<std::any>;

// A hub of named events: firing `OnHostDialogueShown` calls the method of that name of every registered object. The
// handler's class lists it with METHODS:
//
//     void OnHostDialogueShown(Object* sender, const EventArguments& args);
//
// Registering twice means being called twice; handlers that have been destroyed are skipped.
class GameEvents
{
public:
	static void Register(const GameEvent& gameEvent, Object* handler);
	static void Unregister(const GameEvent& gameEvent, Object* handler);
	static void Fire(const GameEvent& gameEvent, Object* sender, const EventArguments& args = {});
};

}
