/*
 * Runs the save manager on a device with a folder of its own and checks what a later run can still
 * read. In most cases a SavingRun in an inner block saves something and is ended by the block,
 * which quits the app and writes; a second SavingRun on the same path then plays the restart.
 * Kills and crashes are played by copying the folder while the run still lives, so nothing written
 * at quitting gets into the copy. Each run that loads protected values has to name their keys with
 * AddEncryptedKey first.
 */
#include "SavingRun.h"
#include <Radaz.Core/CoreServices.h>
#include <Radaz.Saving/Analytics/SaveManagerTelemetry.h>
#include <engine/device/Plugins.h>

using namespace Radaz::Saving;
using Analytics::SaveManagerTelemetry;

TEST_CASE("Values of every kind survive a restart, plain and protected")
{
	const TestDevice device;
	{
		SavingRun run(device.path);
		SaveManager& saves = run.Saves();
		CHECK(saves.IsFirstLaunch());
		saves.Save("FirstLaunch", 0);
		saves.Save("Music", true);
		saves.Save("Name", "plain first");
		// Name already has a plain value and the other two have none, so the loop covers both
		// moving a value and merely marking a key.
		for (const char* key : {"Name", "Coins", "Speed"}) saves.AddEncryptedKey(key);
		CHECK(saves.Load("Name", "") == "plain first");
		CHECK_FALSE(Preferences::Has("Name"));
		// A key that is only marked counts for ContainsKey, while ContainsEncryptedKey wants a
		// stored value; so the load after these two still gives its default, 5.
		CHECK(saves.ContainsKey("Coins"));
		CHECK_FALSE(saves.ContainsEncryptedKey("Coins"));
		CHECK(saves.Load("Coins", 5) == 5);
		saves.Save("Coins", 12);
		saves.Save("Speed", 0.1f);
		saves.Save("Name", "Éclair 冰 \"x\"");
	} // quitting writes
	SavingRun run(device.path);
	SaveManager& saves = run.Saves();
	for (const char* key : {"Name", "Coins", "Speed"}) saves.AddEncryptedKey(key);
	CHECK_FALSE(saves.IsFirstLaunch());
	CHECK(saves.Load("Music", false));
	// A plain bool can be asked for as an int: true comes back as 1.
	CHECK(saves.Load("Music", 0) == 1);
	CHECK(saves.Load("Coins", 0) == 12);
	// 0.1 has no exact binary form, so this exact comparison fails if the way through the file
	// costs even the last bit.
	CHECK(saves.Load("Speed", 0.f) == 0.1f);
	CHECK(saves.Load("Name", "") == "Éclair 冰 \"x\"");
	// Remove takes the protection off the key along with its value, which is why the next save
	// lands in the preferences under the key's own name.
	saves.Remove("Coins");
	saves.Save("Coins", 3); // plain from now on
	CHECK(Preferences::GetInt("Coins") == 3);
}

namespace
{

// Saves under another key in each hook, so a missing value tells which hook went unheard. Only
// Coins is made a protected key by the test; the other two stay plain.
class SavesLate : public Component
{
protected:
	void OnAppPause(bool isPaused) override { SaveManager::Instance().Save("paused", isPaused); }
	void OnAppQuit() override { SaveManager::Instance().Save("quit", "plain"); }
	void OnDestroy() override { SaveManager::Instance().Save("Coins", 12); }
};

}

TEST_CASE("What screens save in their last hooks reaches the disk, and what was written survives a kill")
{
	const TestDevice device, afterKill;
	{
		SavingRun run(device.path);
		run.Saves().AddEncryptedKey("Coins");
		SceneObject::New("screen")->Add<SavesLate>();
		App::SetPaused(true);
		// Taken after the pause and before quitting: the copy holds what the pause has put on the
		// disk, and the last run must find "paused" in it.
		std::filesystem::copy(device.path, afterKill.path, std::filesystem::copy_options::recursive);
	}
	{
		SavingRun run(device.path);
		run.Saves().AddEncryptedKey("Coins");
		CHECK(run.Saves().Load("quit", "") == "plain");
		CHECK(run.Saves().Load("Coins", 0) == 12);
	}
	SavingRun run(afterKill.path);
	CHECK(run.Saves().Load("paused", false));
}

TEST_CASE("Plain values move into the save file with their type, even the largest")
{
	const TestDevice device;
	SavingRun run(device.path);
	SaveManager& saves = run.Saves();
	// 2147483647 has no exact float, the nearest is 2147483648, so a move that took the int for a
	// float would show.
	constexpr int largest = std::numeric_limits<int>::max();
	saves.Save("Score", largest);
	saves.Save("Speed", std::numeric_limits<float>::max());
	for (const char* key : {"Score", "Speed"}) saves.AddEncryptedKey(key);
	CHECK(saves.Load("Score", 0) == largest);
	CHECK(saves.Load("Speed", 0.f) == std::numeric_limits<float>::max());
}

TEST_CASE("A crash doesn't bring back what a value was before it moved")
{
	const TestDevice device, afterCrash;
	{
		SavingRun run(device.path);
		run.Saves().Save("Coins", 5); // plain, as in an older version of the app
	}
	{
		SavingRun run(device.path);
		// Moves the 5 that the first run left among the plain values. If it were still on the disk
		// at the copy below, the last run would move it again, over the 100.
		run.Saves().AddEncryptedKey("Coins");
		run.Saves().Save("Coins", 100);
		run.Write();
		std::filesystem::copy(device.path, afterCrash.path, std::filesystem::copy_options::recursive);
	}
	SavingRun run(afterCrash.path);
	run.Saves().AddEncryptedKey("Coins");
	CHECK(run.Saves().Load("Coins", 0) == 100);
}

TEST_CASE("A value that has just moved is in the backup too")
{
	const TestDevice device, afterCrash;
	{
		SavingRun run(device.path);
		run.Saves().Save("Coins", 5);
		run.Saves().AddEncryptedKey("Coins");
		// No save comes between the move and this copy, so AddEncryptedKey itself must have
		// brought the 5 to the disk, and not into the save file alone, which is spoilt next.
		std::filesystem::copy(device.path, afterCrash.path, std::filesystem::copy_options::recursive);
	}
	WriteFile(afterCrash.SaveFile(), "damaged");
	SavingRun run(afterCrash.path);
	run.Saves().AddEncryptedKey("Coins");
	CHECK(run.Saves().Load("Coins", 0) == 5);
}

TEST_CASE("A move that a full disk has stopped is ended by the next save, not repeated over younger values")
{
	const TestDevice device;
	const auto folder = device.SaveFile().parent_path();
	{
		SavingRun run(device.path);
		run.Saves().Save("Coins", 5);
		run.Saves().Save("Hints", 3);
		// An ordinary file takes the folder's name, so no save file can be made beneath it and
		// both moves fail to reach the disk.
		WriteFile(folder, "a file stands where the folder should be");
		for (const char* key : {"Coins", "Hints"}) run.Saves().AddEncryptedKey(key);
		CHECK(run.Logged("Failed to write content to file"));
		// The plain value has to stay until a file holds it; a kill at this point would otherwise
		// lose the 5.
		CHECK(Preferences::Has("Coins"));
		run.Saves().Save("Coins", 100);
		// Hints leaves the protected keys while its move is still unfinished. If that move were
		// taken up again later, the old 3 would come back or the plain 4 would be gone.
		run.Saves().Remove("Hints");
		run.Saves().Save("Hints", 4); // plain from now on
		// Frees the name before the block ends, so that the write at quitting can succeed and end
		// the move of Coins.
		std::filesystem::remove(folder);
	}
	SavingRun run(device.path);
	// Loaded without naming the key as protected, so the 4 has to come from the plain values.
	CHECK(run.Saves().Load("Hints", 0) == 4);
	run.Saves().AddEncryptedKey("Coins");
	CHECK(run.Saves().Load("Coins", 0) == 100);
}

TEST_CASE("Neither a save under way nor a listener's error keeps a value from the disk")
{
	const TestDevice device;
	SavingRun run(device.path);
	// Throws whenever a save asks its listeners; the error may cost a log line, but the writing
	// must go on.
	run.Saves().SaveImpl.Add([] { throw std::runtime_error("no score yet"); });
	run.Saves().Save("Coins", 12);
	run.Saves().Save();
	run.Saves().AddEncryptedKey("Coins"); // moves into the file while an older text is being written
	// After the wait the file must hold the newer text with the 12, whichever of the two was begun
	// first.
	run.Saves().WaitUntilWritten();
	CHECK(ReadFile(device.SaveFile()).find("\"Coins\":12") != std::string::npos);
	run.Saves().Save("Coins", 13);
	run.Write();
	CHECK(ReadFile(device.SaveFile()).find("\"Coins\":13") != std::string::npos);
	CHECK(run.Logged("no score yet"));
	// Otherwise the throwing listener would still be there when the run quits and writes.
	run.Saves().SaveImpl.Clear();
}

TEST_CASE("A damaged save file is replaced by its backup, whatever byte is hit")
{
	const TestDevice device;
	{
		SavingRun run(device.path);
		run.Saves().AddEncryptedKey("Coins");
		run.Saves().Save("Coins", 12);
	}
	const std::string good = ReadFile(device.SaveFile());
	int noticed = 0;
	for (size_t i = 0; i < good.size(); i += 3)
	{
		// At every third byte, 0 flips the lowest bit, 1 cuts the file off there and 2 repeats up
		// to five bytes. With i = 3, "abcdefgh" becomes "abcefgh" with a changed d, "abc", or
		// "abcdefghdefgh"; with i = 0 the cut leaves an empty file.
		for (const int damage : {0, 1, 2})
		{
			std::string bad = good;
			if (damage == 0) bad[i] = char(bad[i] ^ 1);
			if (damage == 1) bad.resize(i);
			if (damage == 2) bad.insert(i, bad.substr(i, 5));
			WriteFile(device.SaveFile(), bad);
			SavingRun run(device.path);
			run.Saves().AddEncryptedKey("Coins");
			CHECK(run.Saves().Load("Coins", 0) == 12);
			noticed += run.Logged("its backup takes its place");
		}
	}
	// The value alone would also be right if the damage never reached the manager, so the log has
	// to show that the backup was really used.
	CHECK(noticed > 50);
}

TEST_CASE("With both files damaged the app begins anew, and keeps them for those who wonder")
{
	const TestDevice device;
	const std::filesystem::path backup = std::filesystem::path(device.SaveFile()).replace_extension(SaveManager::SignedSaveFileBackupExtension);
	for (const auto& file : {device.SaveFile(), backup}) WriteFile(file, "damaged");
	{
		SavingRun run(device.path);
		run.Saves().AddEncryptedKey("Coins");
		run.Saves().Save("Coins", 12);
		CHECK(run.Logged("Failed to read content from file"));
		CHECK(run.Logged("it is kept in " + backup.string() + ".broken"));
	}
	// By now the first run has written good files again, and the damaged text must still lie
	// beside them.
	SavingRun run(device.path);
	run.Saves().AddEncryptedKey("Coins");
	CHECK(run.Saves().ContainsEncryptedKey("Coins"));
	CHECK(ReadFile(backup.string() + ".broken") == "damaged");
}

TEST_CASE("A file that can't be read for one start wins over what that start has begun anew")
{
	const TestDevice device;
	const auto folder = device.SaveFile().parent_path(), hidden = device.path / "hidden";
	// One start of the app: checks what it finds under Coins, then leaves another value for the
	// next start to find or to ignore.
	const auto start = [&](int expected, int next)
	{
		SavingRun run(device.path);
		run.Saves().AddEncryptedKey("Coins");
		CHECK(run.Saves().Load("Coins", 0) == expected);
		run.Saves().Save("Coins", next);
		run.Logged("Failed to read content from file");
	};
	start(0, 1200);
	std::filesystem::rename(folder, hidden);
	// The folder x inside matters: an empty folder could be removed just like a file, and the
	// place would be free again.
	for (const char* extension : {"ssf", "ssfbackup"}) std::filesystem::create_directories(folder / ("appSaveFile." + std::string(extension)) / "x");
	start(0, 5);
	std::filesystem::remove_all(folder);
	// With the old files back, the last start has two candidates, the 1200 in them and the 5 saved
	// in between, and must take the 1200.
	std::filesystem::rename(hidden, folder);
	start(1200, 1201);
}

TEST_CASE("A run that can't read the name of its installation plays on, and spoils nothing of what was saved")
{
	const TestDevice device;
	const std::filesystem::path persistent = device.path / "persistent";
	const std::array names{persistent / "installation", persistent / "installation.copy"};
	const auto start = [&](int expected, int next)
	{
		// The empty identifier keeps SavingRun from setting one, so the device depends on the two
		// name files.
		SavingRun run(device.path, "");
		run.Saves().AddEncryptedKey("Coins");
		CHECK(run.Saves().Load("Coins", 0) == expected);
		run.Saves().Save("Coins", next);
		CHECK(run.Saves().Load("Coins", 0) == next);
	};
	start(0, 1200);
	// Kept in memory because both files are about to go; writing one of them back has to be enough
	// for the last start.
	const std::string name = ReadFile(names[0]);
	for (const auto& file : names)
	{
		std::filesystem::remove(file);
		std::filesystem::create_directory(file); // can't be read
	}
	start(0, 5);
	for (const auto& file : names) std::filesystem::remove(file);
	WriteFile(names[0], name);
	start(1200, 1201);
}

TEST_CASE("A backup that can't be copied does itself")
{
	const TestDevice device;
	const auto start = [&](int expected, int next)
	{
		SavingRun run(device.path);
		run.Saves().AddEncryptedKey("Coins");
		CHECK(run.Saves().Load("Coins", 0) == expected);
		run.Saves().Save("Coins", next);
	};
	start(0, 12);
	// The second start finds only the backup, with 12, and has no save file to copy when it saves
	// 13. Before the third start the folder goes too, so there is still no save file, and the 13
	// must have been kept without one.
	std::filesystem::remove(device.SaveFile());
	std::filesystem::create_directories(device.SaveFile() / "x"); // a folder stands where the file should be
	start(12, 13);
	std::filesystem::remove_all(device.SaveFile());
	start(13, 14);
}

TEST_CASE("A disk that can't be written costs a log line, not the values")
{
	const TestDevice device;
	const auto folder = device.SaveFile().parent_path();
	SavingRun run(device.path);
	run.Saves().AddEncryptedKey("Coins");
	run.Saves().Save("Coins", 12);
	WriteFile(folder, "a file stands where the folder should be");
	run.Write();
	CHECK(run.Logged("Failed to write content to file (\"" + device.SaveFile().string() + "\")"));
	CHECK(SaveManagerTelemetry::QueuedEvents().back().Parameters.at("eventType") == "SaveFileWriteException");
	// The same run tries again once the name is free; the 12 must have stayed in memory after the
	// failed write.
	std::filesystem::remove(folder);
	run.Write();
	CHECK(ReadFile(device.SaveFile()).find("\"Coins\":12") != std::string::npos);
}

TEST_CASE("A clock that has been set back is noted and costs nothing")
{
	const TestDevice device;
	{
		SavingRun run(device.path);
		run.Saves().AddEncryptedKey("Coins");
		run.Saves().Save("Coins", 12);
	}
	// A file dated a day ahead looks just like one written before the clock was set back.
	std::filesystem::last_write_time(device.SaveFile(), std::filesystem::file_time_type::clock::now() + std::chrono::hours(24));
	SavingRun run(device.path);
	run.Saves().AddEncryptedKey("Coins");
	CHECK(run.Saves().Load("Coins", 0) == 12);
	CHECK(run.Logged("clock has been set back"));
}

TEST_CASE("Without any good file values wait enciphered, and move into the next good one")
{
	const TestDevice device;
	std::filesystem::create_directories(device.SaveFile() / "x"); // a folder stands where the file should be
	{
		SavingRun run(device.path);
		run.Saves().Save("Name", "plain first");
		run.Saves().AddEncryptedKey("Name");
		CHECK(run.Saves().Load("Name", "") == "plain first");
		run.Saves().Save("Name", "Éclair");
		CHECK(run.Saves().Load("Name", "") == "Éclair");
		CHECK_FALSE(Preferences::Has("Name"));
		// The entry lies under the hash string of the key, not under the key. Deciphered, it is a
		// 4, the value and the device's identifier in one text, here
		// "4Éclairtest-device-0123456789".
		CHECK(EncryptedPreferences::Decrypt(Preferences::GetText(EncryptedPreferences::GetHashString("Name"))) == "4Éclair" + Device::UniqueIdentifier());
		CHECK(run.Logged("Failed to read content from file"));
	}
	std::filesystem::remove_all(device.SaveFile());
	SavingRun run(device.path);
	run.Saves().AddEncryptedKey("Name");
	CHECK(run.Saves().ContainsEncryptedKey("Name"));
	CHECK(run.Saves().Load("Name", "") == "Éclair");
}

TEST_CASE("A device that names no folder gets no file anywhere else")
{
	const TestDevice device;
	SavingRun run(device.path);
	// A null answer leaves the app without the object it asks for its folder.
	Plugins::SetAnswer("android.app.Activity", "getApplicationInfo", std::shared_ptr<Plugin>());
	run.Saves().AddEncryptedKey("Coins");
	run.Saves().Save("Coins", 12);
	run.Write();
	CHECK(run.Saves().Load("Coins", 0) == 12);
	CHECK(run.Logged("the device names no folder for the save file"));
}

TEST_CASE("Other threads hand values over: one is taken each frame, and all before the app ends")
{
	const TestDevice device;
	{
		SavingRun run(device.path);
		SaveManager& saves = run.Saves();
		saves.SaveThreadSafe("a", 1);
		saves.SaveThreadSafe("b", "two");
		saves.SaveThreadSafe("c", 3L); // no kind that can be saved
		saves.SaveThreadSafe("d", true);
		// The first frame takes a, so b still gives its default, and the second takes b. c and d
		// are waiting when the block ends: d reaches the disk only because the rest is taken then,
		// and c must not hold it up.
		run.Frame();
		CHECK(saves.Load("a", 0) == 1);
		CHECK(saves.Load("b", "") == "");
		run.Frame();
		CHECK(saves.Load("b", "") == "two");
	}
	SavingRun run(device.path);
	CHECK(run.Saves().Load("d", false));
}

TEST_CASE("Overrides win over what is stored, if they can be read as what is asked for")
{
	const TestDevice device;
	SavingRun run(device.path);
	SaveManager& saves = run.Saves();
	saves.Save("a", 1);
	// The text "12" is read as an int and beats the stored 1, the number 7 is given out as text,
	// and "letters" is no int, so that load falls back to its default 4 and logs a line.
	saves.Overrides = {{"a", "12"}, {"b", 7}, {"c", "letters"}};
	CHECK(saves.Load("a", 0) == 12);
	CHECK(saves.Load("b", "") == "7");
	CHECK(saves.Load("c", 4) == 4);
	CHECK(run.Logged("Override c is invalid!"));
}

namespace
{

// Strings int saves together without separators, with a star after a protected key: Coins with 3
// gives "Coins*3".
struct RecordingCloud : Cloud::ICloudSaving
{
	std::string told;
	void Save(const std::string& key, int value, bool isEncrypted) override { told += key + (isEncrypted ? "*" : "") + std::to_string(value); }
	void Save(const std::string&, float, bool) override {}
	void Save(const std::string&, const std::string&, bool) override {}
	void ValidateUser(std::function<void(bool)>) override {}
};

class LoadListener : public Object
{
public:
	int loads = 0;
	void OnLoad() { ++loads; }
};

}

TEST_CASE("Others can follow what is saved and loaded")
{
	const TestDevice device;
	SavingRun run(device.path);
	const auto cloud = std::make_shared<RecordingCloud>();
	Radaz::Core::CoreServices::Set<Cloud::ICloudSaving>(cloud);
	run.Saves().AddEncryptedKey("Coins");
	run.Saves().Save("Coins", 3);
	run.Saves().Save("Level", 4);
	CHECK(cloud->told == "Coins*3Level4");

	LoadListener listener;
	run.Saves().OnLoad.Add(&listener, &LoadListener::OnLoad);
	// Adding the same method of the same object again must not make it run twice, so one Load
	// counts as 1.
	run.Saves().OnLoad.Add(&listener, &LoadListener::OnLoad);
	run.Saves().Load();
	CHECK(listener.loads == 1);
}
