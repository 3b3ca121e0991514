/*
 * Compares two timers that are stepped by hand and one that steps itself with the frames.
 * Listeners write into strings, which show the order of events; the time values show what becomes
 * of an overshoot, of a stop and of a pause.
 */
#include "TestRun.h"
#include <Radaz.Pausing/PauseManager.h>
#include <Radaz.Timing/ITimer.h>
#include <Radaz.Utilities/Timer.h>
#include <engine/core/Class.h>

using namespace Radaz;
using Pausing::PauseManager;

TEST_CASE("A timer of Radaz.Utilities ends at 0, and is full again when it is stopped")
{
	TestRun run;
	Utilities::Timer timer(1);
	std::string log;
	timer.OnUpdate.Add([&] { log += "."; });
	timer.OnDone.Add([&] { log += "done"; });
	timer.Start();
	for (int i = 0; i < 4; ++i)
	{
		run.Frame(0.4);
		timer.Update();
	}
	// Steps of 0.4 reach 0.4, 0.8 and 1.2: two updates, then the end, which brings no dot. The
	// fourth step does nothing, and 1.2 - 1 leaves 0.2 over.
	CHECK(log == "..done");
	CHECK(timer.TimeLeft() == 0);
	CHECK(timer.DoneTimeOver() == doctest::Approx(0.2));

	timer.Resume(); // starts it again
	run.Frame(0.25);
	timer.Update();
	CHECK(timer.Ratio() == doctest::Approx(0.25));
	timer.Stop();
	CHECK(timer.TimeLeft() == 1);
}

TEST_CASE("A timer of Radaz.Timing goes below 0, and keeps what is left when it is stopped")
{
	Timing::Timer timer(1);
	std::string log;
	timer.Started.Add([&](Timing::ITimer&) { log += "start"; });
	timer.Updated.Add([&](Timing::ITimer&) { log += "."; });
	timer.Resumed.Add([&](Timing::ITimer&) { log += " resume "; });
	timer.Completed.Add([&](Timing::ITimer& each) { log += each.IsCompleted() ? "done" : "?"; });
	timer.Start();
	for (int i = 0; i < 4; ++i) timer.ManagedUpdate(0.4f);
	CHECK(log == "start..done");
	// 1 - 1.2: the third step is counted in full, the fourth not at all.
	CHECK(timer.TimeRemaining() == doctest::Approx(-0.2));
	CHECK(timer.CompletionRatio() == 1);

	timer.Resume();
	timer.ManagedUpdate(0.25f);
	// Resuming a completed timer starts it afresh, so both events are heard, and 1 - 0.25 is left
	// after the stop.
	CHECK(log == "start..done resume start.");
	timer.Stop();
	CHECK(timer.TimeRemaining() == doctest::Approx(0.75));
}

TEST_CASE("An automatic timer steps itself until it is put away, and follows the pause manager")
{
	TestRun run;
	Timing::AutoTimer timer(1);
	timer.SetIsHandlingPauseManager(true);
	timer.Start();
	run.Frame(0.25);
	PauseManager::Instance().Pause();
	run.Frame(0.25);
	PauseManager::Instance().Resume();
	run.Frame(0.25);
	// Of three frames the middle one was paused, hence 2 x 0.25.
	CHECK(timer.TimeElapsed() == doctest::Approx(0.5));
	timer.Dispose();
	run.Frame(0.25);
	CHECK(timer.TimeElapsed() == doctest::Approx(0.5));
}

TEST_CASE("An automatic timer steps on beside one whose listener fails")
{
	TestRun run;
	Timing::AutoTimer failing(1), timer(1);
	failing.Updated.Add([](Timing::ITimer&) { throw std::runtime_error("the bulb is missing"); });
	failing.Start();
	timer.Start();
	run.Frame(0.25);
	CHECK(run.Logged("the bulb is missing"));
	CHECK(timer.TimeElapsed() == 0.25f);
}
