/*
 * Tests how a score becomes a quality and a frame rate, when it is measured, and whether the
 * measuring itself is fair. The first two cases run on virtual clocks, so their results don't
 * depend on the machine; the last one compares real processor times.
 */
#include "TestRun.h"
#include <ctime>
#include <engine/core/Preferences.h>
#include <engine/drawing/Drawing.h>
#include <engine/drawing/Headless.h>
#include <engine/drawing/Picture.h>
#include <game/launch/Benchmark.h>

using RadazTrovapark::Benchmarking::Benchmark;

TEST_CASE("What was once measured holds, and slow devices draw 30 frames a second")
{
	using enum Benchmark::eBenchmarkQuality;
	// The scores stand on both sides of the two limits: 374 and 375, 749 and 750.
	const struct { int score; Benchmark::eBenchmarkQuality quality; int frameRate; } devices[] = {{374, LOW, 30}, {375, MID, 30}, {749, MID, 30}, {750, HIGH, 60}};
	for (const auto& device : devices)
	{
		TestRun run;
		Headless::Begin(54, 96);
		Preferences::SetInt(Benchmark::SCORE_KEY, device.score);
		// Until the scene has run, a device counts as a slow one, even with 750 stored.
		CHECK(Benchmark::IsLowEnd());
		Scenes::Load("Benchmark");
		run.Frames(3);
		CHECK(run.Logged("GO_TO_LEGAL"));
		CHECK(Benchmark::Quality() == device.quality);
		CHECK(Benchmark::IsLowEnd() == (device.quality == LOW));
		CHECK(Time::TargetFrameRate() == device.frameRate);
		CHECK(Preferences::GetInt(Benchmark::SCORE_KEY) == device.score);
	}
}

TEST_CASE("A device that was busy when it was measured is measured again at the next launch")
{
	struct BusyClock : VirtualClock
	{
		double Seconds() override
		{
			// Each look at the clock costs 10 ms, so whatever is timed with it seems slow.
			Advance(0.01);
			return VirtualClock::Seconds();
		}
	};
	TestRun run;
	const auto launch = [](std::shared_ptr<Clock> clock)
	{
		App::End();
		App::Begin(clock);
		Headless::Begin(54, 96);
		Scenes::Load("Benchmark");
		App::Frame();
		return Benchmark::Quality();
	};
	// The order matters: had the poor result been kept for good, the second launch would be LOW as
	// well.
	CHECK(launch(std::make_shared<BusyClock>()) == Benchmark::eBenchmarkQuality::LOW);
	CHECK(launch(run.clock) == Benchmark::eBenchmarkQuality::HIGH);
}

// A frame of the sea takes a good third of the time that a frame may take. 750 trials in half a second are 12 in that time.
TEST_CASE("A device that draws the app in time counts as a fast one")
{
	TestRun run;
	Headless::Begin(540, 960);
	const auto timeOf = [](int count, const std::function<void()>& draw)
	{
		// The first drawing isn't timed, so what is done only once doesn't count.
		draw();
		const clock_t start = clock(); // of all processors, and of this program alone
		for (int i = 0; i < count; ++i) draw();
		return double(clock() - start) / count;
	};
	Preferences::SetInt(Benchmark::SCORE_KEY, 750);
	Scenes::Load("Benchmark");
	run.Frames(2);
	Camera* camera = Scenes::FindObject("Trial")->GetBelow<Camera>(true);
	const double trial = timeOf(100, [&] { camera->Render(); camera->target->Read(); });
	Scenes::Load("gallery-sea");
	const double frame = timeOf(20, [&] { run.Frame(); Drawing::ReadScreen(); });
	// If a trial cost much compared with a frame, a device that draws the app in time would still
	// get a low score.
	CHECK(trial * 4 < frame);
}
