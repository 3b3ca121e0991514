/*
 * Checks events that reach their receivers by name: Register looks for a method on the object that
 * is called like the event, and Fire calls it with the sender and a list of arguments.
 * Registrations are shared between calls, so the first case depends on the order of its steps.
 */
#include "TestRun.h"
#include <Radaz.Patterns/GameEvents/GameEvents.h>
#include <Radaz.Types/Errors.h>
#include <engine/core/Class.h>

using Radaz::Patterns::GameEvents::EventArguments;
using Radaz::Patterns::GameEvents::GameEvents;

namespace
{

class GameEvent : public Radaz::Patterns::GameEvents::GameEvent
{
public:
	using Radaz::Patterns::GameEvents::GameEvent::GameEvent;
	static const GameEvent OnDoorOpened, OnDoorClosed, OnBellRung;
};
TYPE_SAFE_VALUE(GameEvent, OnDoorOpened)
TYPE_SAFE_VALUE(GameEvent, OnDoorClosed)
TYPE_SAFE_VALUE(GameEvent, OnBellRung)

class Guard : public Component
{
public:
	std::string heard;

private:
	// The cast needs the exact type: a literal arrives as const char*, and a std::string would
	// throw.
	void OnDoorOpened(Object*, const EventArguments& args) { heard += std::any_cast<const char*>(args.at(0)); }
	void OnBellRung(int) {}

	FIELDS()
	METHODS(OnDoorOpened, OnBellRung)
};
REGISTER(Guard)

}

TEST_CASE("Firing an event calls the method of its name, once for each registration")
{
	TestRun run;
	auto* guard = SceneObject::New("guard")->Add<Guard>();
	GameEvents::Register(GameEvent::OnDoorOpened, guard);
	GameEvents::Register(GameEvent::OnDoorOpened, guard);
	GameEvents::Fire(GameEvent::OnDoorOpened, nullptr, {"hi"});
	CHECK(guard->heard == "hihi");
	// Removes one of the two registrations, so the next Fire still calls the guard once.
	GameEvents::Unregister(GameEvent::OnDoorOpened, guard);
	GameEvents::Fire(GameEvent::OnDoorOpened, nullptr, {"!"});
	CHECK(guard->heard == "hihi!");
	DestroyNow(guard);
	// A registration is still left for the destroyed guard, and firing must cope with that.
	GameEvents::Fire(GameEvent::OnDoorOpened, nullptr, {"?"});
}

TEST_CASE("Whoever registers without a fitting method is told so")
{
	TestRun run;
	auto* guard = SceneObject::New("guard")->Add<Guard>();
	// Guard has no method OnDoorClosed, which is only logged. A method with the right name but
	// other parameters throws.
	GameEvents::Register(GameEvent::OnDoorClosed, guard);
	CHECK(run.Logged("Object Guard doesn't handle the game event OnDoorClosed"));
	CHECK_THROWS_AS(GameEvents::Register(GameEvent::OnBellRung, guard), Radaz::ArgumentError); // it takes something else
}
