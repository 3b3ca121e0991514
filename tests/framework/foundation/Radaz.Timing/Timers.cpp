#include "TestRun.h"
#include <Radaz.Pausing/PauseManager.h>
#include <Radaz.Timing/ITimer.h>
#include <Radaz.Utilities/Timer.h>
#include <engine/core/Class.h>

using namespace Radaz;
using Pausing::PauseManager;

TEST_CASE("The two timers end differently")
{
	TestRun run;
	Utilities::Timer old(1);
	Timing::Timer young(1);
	std::string log;
	old.OnUpdate.Add([&] { log += "."; });
	old.OnDone.Add([&] { log += "!"; });
	young.Completed.Add([&](Timing::ITimer&) { log += "?"; });
	old.Start();
	young.Start();
	for (int i = 0; i < 3; ++i)
	{
		run.Frame(0.4);
		old.Update();
		young.ManagedUpdate();
	}
	CHECK(log == "..!?");
	CHECK(old.TimeLeft() == 0);
	CHECK(old.DoneTimeOver() == doctest::Approx(0.2));
	CHECK(young.TimeRemaining() == doctest::Approx(-0.2));
	CHECK(young.CompletionRatio() == 1);

	old.Resume(); // starts it again
	young.Resume();
	run.Frame(0.25);
	old.Update();
	young.ManagedUpdate();
	CHECK(old.Ratio() == doctest::Approx(0.25));
	old.Stop();
	young.Stop();
	CHECK(old.TimeLeft() == 1);
	CHECK(young.TimeRemaining() == doctest::Approx(0.75));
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
	CHECK(timer.TimeElapsed() == doctest::Approx(0.5));
	timer.Dispose();
	run.Frame(0.25);
	CHECK(timer.TimeElapsed() == doctest::Approx(0.5));
}
