/*
 * Checks which input system is switched on as systems are registered, activated and removed, among
 * them one that isn't current and one whose ID is taken. The handler is used through static calls,
 * so each step builds on the state that the steps before it have left.
 */
#include "TestRun.h"
#include <Radaz.UI/InputSystemHandler.h>

using Radaz::UI::InputSystemHandler;

namespace
{

// Starts switched off, so isOn can become true only through a call of EnableInputSystem.
struct SomeInputSystem : Radaz::UI::Interfaces::IInputSystemController
{
	explicit SomeInputSystem(std::string id) : id(std::move(id)) {}
	std::string Id() const override { return id; }
	void DisableInputSystem() override { isOn = false; }
	void EnableInputSystem() override { isOn = true; }

	std::string id;
	bool isOn = false;
};

}

TEST_CASE("Of all input systems the last one works, and gives way to the one before it that is still there")
{
	TestRun run;
	SomeInputSystem usual("usual"), a("a"), b("b");
	// Names every system that is on, so a single name in the result also proves that the other two
	// are off.
	const auto working = [&] { return std::string(usual.isOn ? "usual " : "") + (a.isOn ? "a " : "") + (b.isOn ? "b " : ""); };
	InputSystemHandler::RegisterDefaultSystem(usual);
	InputSystemHandler::RegisterSystem(a, true);
	InputSystemHandler::RegisterSystem(b, true);
	CHECK(working() == "b ");
	InputSystemHandler::ActivateSystem("b"); // is on top already
	// Removing one that isn't current changes nothing now, but b can't fall back on it later and
	// must give way to the default.
	InputSystemHandler::DeregisterSystem(a);
	CHECK(working() == "b ");
	InputSystemHandler::DeregisterSystem(b);
	CHECK(working() == "usual ");
	CHECK(InputSystemHandler::CurrentSystemId() == "usual");
	// The ID "a" is free again, since its system was removed above.
	InputSystemHandler::RegisterSystem(a, false);
	InputSystemHandler::ActivateSystem("a");
	InputSystemHandler::DisableCurrentSystemAndEnableDefault();
	CHECK(working() == "usual ");
	// The same ID while a is still registered: it is refused with a log entry, and the default
	// stays on although activation was asked for.
	SomeInputSystem other("a");
	InputSystemHandler::RegisterSystem(other, true);
	CHECK(run.Logged("Attempting to register the existing ID, a"));
	CHECK(working() == "usual ");
}
