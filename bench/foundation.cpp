/*
 * Times a pool, running timers and the saving of values, one after another in one app on one
 * virtual clock. The timers are dropped before the saving starts, and the folder for the saves is
 * set before the SaveManager is first asked for.
 */
#include "Measure.h"
#include <Radaz.Patterns/Pooling/Pool.h>
#include <Radaz.Saving/SaveManager.h>
#include <Radaz.Timing/ITimer.h>
#include <engine/core/App.h>
#include <engine/core/Preferences.h>
#include <engine/files/FileAccess.h>
#include <filesystem>

using namespace Radaz;

int main()
{
	const auto clock = std::make_shared<VirtualClock>();
	App::Begin(clock);
	const auto frame = [&] { clock->Advance(1 / 60.); App::Frame(); };

	Patterns::Pooling::Generic::Pool<int*> pool([] { return new int; });
	pool.Fill(100);
	// A run makes 1000 rounds, so its milliseconds are the microseconds of one round.
	Print("a pool hands out an object and takes it back", Median(Times(200, [&]
	{
		for (int i = 0; i < 1000; ++i) pool.Release(pool.Get());
	})), "us", "1");

	std::vector<std::unique_ptr<Timing::AutoTimer>> timers;
	// A frame without timers is timed first and subtracted below, so only the timers' own share is
	// printed. Their duration of 1e6 is far beyond the few seconds that the clock runs on.
	const double idle = Median(Times(200, frame));
	for (int i = 0; i < 10000; ++i)
	{
		timers.push_back(std::make_unique<Timing::AutoTimer>(1e6f));
		timers.back()->Start();
	}
	Times(5, frame);
	Print("10,000 running timers, a frame", Median(Times(200, frame)) - idle, "ms", "0.3");
	timers.clear();

	const auto device = std::filesystem::temp_directory_path() / "trovapark-bench-device";
	AppFolders::Set({device, device, device});
	auto& saves = Saving::SaveManager::Instance();
	for (int i = 0; i < 1000; ++i)
	{
		saves.AddEncryptedKey("value" + std::to_string(i));
		saves.Save("value" + std::to_string(i), i);
	}
	const auto times = Times(100, [&] { saves.Save("value1", int(clock->Seconds())); saves.Save(); });
	Print("a save of 1,000 values holds the frame up for (median)", Median(times), "ms", "1");
	Print("... and at worst", times.back(), "ms");
	// Waits, outside the timing, for the writing to end, so the folder is not removed under a save
	// still going on.
	saves.WaitUntilWritten();
	App::End();
	std::filesystem::remove_all(device);
}
