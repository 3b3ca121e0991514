#include "TestRun.h"
#include <engine/core/Event.h>

namespace
{

struct Listener : Object
{
	std::string heard;
	Event<int>* event = nullptr;

	void Hear(int value) { heard += std::to_string(value); }
	void HearOnce(int value)
	{
		Hear(value);
		event->Remove(this, &Listener::HearOnce);
		event->Add(this, &Listener::Hear);
	}
};

}

TEST_CASE("An event raises over the list as it was, and skips owners that are gone")
{
	Event<int> event;
	Listener stays;
	stays.event = &event;
	auto goes = std::make_unique<Listener>();
	event.Add(&stays, &Listener::HearOnce);
	event.Add(goes.get(), &Listener::Hear);
	event(1);
	CHECK(stays.heard == "1"); // the new handler counts from the next raise
	CHECK(goes->heard == "1");
	goes.reset();
	event(2);
	CHECK(stays.heard == "12");

	event.Add(&stays, &Listener::Hear); // the same one twice
	event(3);
	event.Remove(&stays, &Listener::Hear);
	event(4);
	CHECK(stays.heard == "12334");
	event.Remove(&stays, &Listener::Hear);
	CHECK_FALSE(event.HasHandlers());
}

TEST_CASE("An error ends the raise and reaches the caller")
{
	Event<> event;
	Listener owner;
	int calls = 0;
	event.Add(&owner, [&] { ++calls; throw std::runtime_error("no"); });
	event.Add(&owner, [&] { ++calls; });
	CHECK_THROWS(event());
	CHECK(calls == 1);
	event.RemoveAllOf(&owner);
	event();
	CHECK(calls == 1);
}
