/*
 * Checks how a device's speed is measured, kept and turned into a quality and a frame rate. Scores
 * put into the preferences must survive the Benchmark scene; without them, a clock that moves on
 * at each look decides the result. The last test compares the picture used for measuring with an
 * ordinary scene.
 */
#include "TestRun.h"
#include <engine/core/Preferences.h>
#include <engine/drawing/Headless.h>
#include <engine/drawing/Renderer.h>
#include <game/frame/benchmark/Benchmark.h>

using RadazTrovapark::Benchmarking::Benchmark;

TEST_CASE("What was once measured holds, and slow devices draw 30 frames a second")
{
	using enum Benchmark::eBenchmarkQuality;
	// Scores on both sides of each border: up to 374 is LOW, 375 to 749 MID, and from 750 on HIGH,
	// which alone gets 60 frames.
	const struct { int score; Benchmark::eBenchmarkQuality quality; int frameRate; } devices[] = {{374, LOW, 30}, {375, MID, 30}, {749, MID, 30}, {750, HIGH, 60}};
	for (const auto& device : devices)
	{
		TestRun run;
		Headless::Begin(54, 96);
		Preferences::SetInt(Benchmark::SCORE_KEY, device.score);
		// Even a stored 750 counts as low end until the Benchmark scene has run.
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

TEST_CASE("As many pictures as a device draws in half a second, so fast it is; one that was busy then is measured again at the next launch")
{
	struct SlowClock : VirtualClock // each picture takes its time
	{
		explicit SlowClock(double seconds) : picture(seconds) {}
		double Seconds() override
		{
			// Time passes only by being asked for. With one look for each picture, half a second
			// holds 0.5 / 0.01 = 50 pictures, 0.5 / 0.0009 = 555 or 0.5 / 0.0006 = 833, which fall
			// into LOW, MID and HIGH.
			Advance(picture);
			return VirtualClock::Seconds();
		}
		const double picture;
	};
	using enum Benchmark::eBenchmarkQuality;
	const std::pair<double, Benchmark::eBenchmarkQuality> launches[] = {{0.01, LOW}, {0.0009, MID}, {0.0006, HIGH}};
	TestRun run;
	for (const auto& [picture, quality] : launches)
	{
		// The app starts anew for each clock while the TestRun stays, and an earlier, lower result
		// may not stand in the way of a new one.
		App::End();
		App::Begin(std::make_shared<SlowClock>(picture));
		Headless::Begin(54, 96);
		Scenes::Load("Benchmark");
		App::Frame();
		CHECK(Benchmark::Quality() == quality);
	}
}

// 750 trials in half a second are 12 in the time of a frame: they must cost a small part of one.
TEST_CASE("The picture that devices are measured with is far smaller than the app's, and shows far less")
{
	TestRun run;
	Headless::Begin(540, 960);
	Preferences::SetInt(Benchmark::SCORE_KEY, 750);
	Scenes::Load("Benchmark");
	run.Frames(2);
	const SceneObject& trial = *Scenes::FindObject("Trial");
	const Texture& target = *trial.GetBelow<Camera>(true)->target;
	// The screen has 540 * 960 = 518400 pixels, so the target must stay below 25920. Multiplying
	// instead of dividing keeps the numbers whole.
	CHECK(target.Width() * target.Height() * 20 < 540 * 960);
	const size_t shown = trial.GetAllBelow<Renderer>().size();
	Scenes::Load("gallery-sea");
	run.Frames(2);
	CHECK(shown * 4 < Scenes::FindAll<Renderer>().size());
}
