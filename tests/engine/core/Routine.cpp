/*
 * Runs coroutines on a component and reads their progress from its log, one mark for each stretch
 * between two waits. StartRoutine runs a routine up to its first wait, and the frames of TestRun
 * carry it on from there. The routines nest, wait for each other's handles, fail, or hide their
 * own object.
 */
#include "TestRun.h"
#include <engine/core/Class.h>

namespace
{

class Runner : public Component
{
public:
	std::string log;

	Routine Steps()
	{
		log += "a";
		co_await NextFrame();
		log += "b";
		co_await Seconds(0.1f);
		log += "c";
		co_await EndOfFrame();
		log += "d";
	}

	Routine Outer(int count)
	{
		for (int i = 0; i < count; ++i) co_await Inner();
		log += "!";
	}

	Routine Inner()
	{
		log += "(";
		co_await NextFrame();
		log += ")";
	}

	Routine WaitFor(RoutineHandle other)
	{
		co_await other;
		log += "done";
	}

	Routine Fails()
	{
		co_await NextFrame();
		throw std::runtime_error("no way on");
	}

	Routine HidesItself()
	{
		Owner().SetActive(false);
		log += "x"; // runs on to its next wait
		co_await NextFrame();
		log += "never";
	}
};

}

TEST_CASE("A routine runs at once to its first wait and goes on frame by frame")
{
	TestRun run;
	auto* runner = SceneObject::New("runner")->Add<Runner>();
	const RoutineHandle steps = runner->StartRoutine(runner->Steps());
	CHECK(runner->log == "a");
	CHECK(steps.Name() == "Steps");
	run.Frame();
	CHECK(runner->log == "ab");
	run.Frames(5);
	// The wait of 0.1 seconds is not over after five frames, but is within the next two.
	CHECK(runner->log == "ab");
	run.Frames(2);
	// The wait for the end of the frame is met in the frame that wrote "c" or the one after it.
	CHECK(runner->log == "abcd");
	CHECK_FALSE(steps.IsRunning());
}

TEST_CASE("Routines inside routines go on without losing a frame, and stop together")
{
	TestRun run;
	auto* runner = SceneObject::New("runner")->Add<Runner>();
	runner->StartRoutine(runner->Outer(3));
	run.Frames(3);
	// Each frame ends one inner routine and begins the next, so three of them take three frames.
	CHECK(runner->log == "()()()!");

	const RoutineHandle other = runner->StartRoutine(runner->Outer(2));
	runner->log.clear();
	runner->StartRoutine(runner->WaitFor(other));
	run.Frames(2);
	// The first "(" was written before the log was cleared. Whoever waits goes on in the very
	// frame in which the other ends.
	CHECK(runner->log == ")()!done");

	runner->StartRoutine(runner->Outer(9));
	runner->log.clear();
	runner->StartRoutine(runner->WaitFor(runner->StartRoutine(runner->Inner())));
	runner->StopRoutine("Outer");
	runner->StopRoutine("Inner");
	run.Frames(2);
	// Stopping the outer routine stops the inner one it waits for, so no ")" appears. The waiting
	// routine goes on, though what it waited for was stopped and not finished.
	CHECK(runner->log == "(done");
}

TEST_CASE("Routines end with their object and by their errors")
{
	TestRun run;
	auto* runner = SceneObject::New("runner")->Add<Runner>();
	const RoutineHandle fails = runner->StartRoutine(runner->Fails());
	run.Frame();
	CHECK(run.Logged("no way on"));
	CHECK_FALSE(fails.IsRunning());

	runner->StartRoutine(runner->HidesItself());
	run.Frames(2);
	CHECK(runner->log == "x");
	CHECK_FALSE(runner->StartRoutine(runner->Steps()).IsRunning()); // nothing starts on a hidden object
}
