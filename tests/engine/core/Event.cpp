/*
 * Changes the handlers of an Event while it is being raised, and lets owners vanish or handlers
 * throw. EventListener writes down the values it hears, so its text shows both how often and in
 * which order it was called.
 */
#include "TestRun.h"
#include <engine/core/Event.h>

namespace
{

struct EventListener : Object
{
	std::string heard;
	Event<int>* event = nullptr;

	void Hear(int value) { heard += std::to_string(value); }
	void HearOnce(int value)
	{
		// Swaps its own handler in the middle of the raise: Hear must not get the same value
		// again.
		Hear(value);
		event->Remove(this, &EventListener::HearOnce);
		event->Add(this, &EventListener::Hear);
	}
};

}

TEST_CASE("An event raises over the list as it was, and skips owners that are gone")
{
	Event<int> event;
	EventListener stays;
	stays.event = &event;
	auto goes = std::make_unique<EventListener>();
	event.Add(&stays, &EventListener::HearOnce);
	event.Add(goes.get(), &EventListener::Hear);
	event(1);
	CHECK(stays.heard == "1"); // the new handler counts from the next raise
	CHECK(goes->heard == "1");
	goes.reset();
	event(2);
	CHECK(stays.heard == "12");

	event.Add(&stays, &EventListener::Hear); // the same one twice
	event(3);
	event.Remove(&stays, &EventListener::Hear);
	event(4);
	// 3 was heard twice, 4 once: each Remove takes away one registration of a pair.
	CHECK(stays.heard == "12334");
	event.Remove(&stays, &EventListener::Hear);
	// The handler of the destroyed owner doesn't count either.
	CHECK_FALSE(event.HasHandlers());
}

TEST_CASE("An error ends the raise and reaches the caller")
{
	Event<> event;
	EventListener owner;
	int calls = 0;
	event.Add(&owner, [&] { ++calls; throw std::runtime_error("no"); });
	event.Add(&owner, [&] { ++calls; });
	CHECK_THROWS(event());
	CHECK(calls == 1);
	event.RemoveAllOf(&owner);
	event();
	CHECK(calls == 1);
}
