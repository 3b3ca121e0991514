/*
 * Checks work that is put off to a later point in the frame loop: calls after some seconds or a
 * frame, and steps hung into a phase under a key. A call can have an owner and a tag; the tests
 * let owners go, cancel calls, and add new ones from within calls. Strings collect what ran, in
 * order.
 */
#include "TestRun.h"
#include <Radaz.Utilities/DelayCall.h>
#include <Radaz.Utilities/FrameLoopHooks.h>
#include <Radaz.Utilities/UpdateRunner.h>

using namespace Radaz::Utilities;

TEST_CASE("Delayed calls run at the end of the update phase, in scaled time")
{
	TestRun run;
	std::string log;
	SceneObject* owner = SceneObject::New("owner");
	CHECK(DelayCall::BySeconds(0.04f, {owner, [&] { log += "a"; }}) == 1);
	DelayCall::BySeconds(0, {owner, [&] { log += "b"; DelayCall::BySeconds(0, {owner, [&] { log += "c"; }}); }});
	// Not due in the next frame's pass but in the one after: d comes behind b and c.
	DelayCall::ByOneFrame({owner, [&] { log += "d"; }});
	run.Frame();
	CHECK(log == "bc"); // the inner one was appended, and so visited in the same pass
	run.Frame();
	CHECK(log == "bcd");
	Time::SetScale(0);
	run.Frames(5);
	CHECK(log == "bcd");
	Time::SetScale(1);
	run.Frames(2);
	CHECK(log == "bcda");
	// Nothing is waiting any more, and after one more frame the step of DelayCall has left the
	// loop.
	run.Frame();
	const auto steps = FrameLoop::Current().Steps(FramePhase::Update);
	CHECK(std::none_of(steps.begin(), steps.end(), [](auto& step) { return step.key == typeid(DelayCall); }));
}

TEST_CASE("Delayed calls are cancelled by id or tag, and never reach an owner that has gone")
{
	TestRun run;
	std::string log;
	SceneObject *owner = SceneObject::New("owner"), *other = SceneObject::New("other");
	DelayCall::BySeconds(0.01f, {other, [&] { log += "a"; }}, "HINT");
	DelayCall::BySeconds(0.01f, {other, [&] { log += "b"; }}, "HINT");
	const int id = DelayCall::BySeconds(0.01f, {other, [&] { log += "c"; }});
	DelayCall::BySeconds(0.01f, {other, [&] { log += "d"; }});
	CHECK(DelayCall::CancelWithTag("HINT"));
	CHECK_FALSE(DelayCall::CancelWithTag(""));
	CHECK(DelayCall::CancelWithID(id));
	CHECK_FALSE(DelayCall::CancelWithID(id));
	// Both calls lose their owner before they are due. They are dropped, and a message in the log
	// says so.
	DelayCall::BySeconds(0.01f, {owner, [&] { log += "e"; }});
	DelayCall::ByOneFrame({owner, [&] { log += "f"; }});
	DestroyNow(owner);
	run.Frames(2);
	CHECK(log == "d");
	CHECK(run.Logged("Delayed call has been destroyed. Make sure you cancel any requests that you don't need before cleaning up."));
}

// Stands outside the test because the log names the calling function and its file; renaming either
// breaks the checks.
void ExplodeLater() { DelayCall::BySeconds(0, [] { throw std::runtime_error("bang"); }); }

TEST_CASE("A delayed call that fails is logged with the place that asked for it")
{
	TestRun run;
	ExplodeLater();
	run.Frame();
	CHECK(run.Logged("Unable to invoke delayed call 'DelayCall.cpp:"));
	CHECK(run.Logged(":ExplodeLater()' as an exception was thrown."));
	CHECK(run.Logged("bang"));
}

TEST_CASE("A delayed call may cancel all of its kind and ask for the next")
{
	TestRun run;
	SceneObject* owner = SceneObject::New("owner");
	int blinks = 0;
	std::function<void()> blink = [&]
	{
		++blinks;
		// Cancels while its own call is being run; the one asked for next, under the same tag, has
		// to survive that. One direct call and one in each of three frames make 4.
		DelayCall::CancelWithTag("BLINK");
		DelayCall::BySeconds(0.01f, {owner, blink}, "BLINK");
	};
	blink();
	run.Frames(3);
	CHECK(blinks == 4);
}

TEST_CASE("Steps are added and removed by key, and the update runner calls services each frame")
{
	TestRun run;
	struct Key {};
	std::string log;
	const auto add = [&](const char* text) { FrameLoopHooks::AddSubsystem<FramePhase::Update>(typeid(Key), [&log, text] { log += text; }); };
	add("a");
	add("b");
	SceneObject* owner = SceneObject::New("owner");
	// A key may be used again: a and b both run. This third step loses its owner and stays silent.
	FrameLoopHooks::AddSubsystem<FramePhase::Update>(typeid(Key), {owner, [&] { log += "!"; }});
	DestroyNow(owner);
	UpdateRunner::UpdateCallback().Add([&] { log += "u"; });
	UpdateRunner::LateFrameCallback().Add([&] { log += "l"; });
	run.Frame();
	// Takes off one step, the older: the first frame gives uabl, the second ubl.
	FrameLoopHooks::RemoveSubsystem<FramePhase::Update>(typeid(Key));
	run.Frame();
	CHECK(log == "uablubl");
	CHECK_THROWS(FrameLoopHooks::InsertSubsystem<FramePhase::Update>(typeid(Key), -1, [] {}));
}
