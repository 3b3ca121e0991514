/*
 * Writes preferences to a temporary folder, harms or hides the file, and opens it again to see
 * what survives. Open reads the file or falls back on the backup beside it, the setters change
 * values in memory, and Save brings them to the disk. Opening the same path again stands for a new
 * start of the app.
 */
#include "TestRun.h"
#include <engine/core/Preferences.h>
#include <engine/files/FileAccess.h>
#include <engine/files/Hashes.h>

TEST_CASE("Preferences keep their types and survive a restart")
{
	const TemporaryFolder folder;
	const auto file = folder.path / "preferences";
	WriteFile(file, "trovapark-preferences 1\ninteger old 7\nend\n"); // of the first version
	{
		TestRun run;
		Preferences::Open(file);
		Preferences::SetInt("A key%", -5);
		Preferences::SetFloat("", 0.1f);
		Preferences::SetText("name", "Fuzzy\nPickle 100% é");
		Preferences::SetInt("gone", 1);
		Preferences::Delete("gone");
	}
	// The first run has ended without a call of Save, yet its values must be on the disk.
	TestRun run;
	CHECK_FALSE(Preferences::Has("name"));
	Preferences::Open(file);
	CHECK(Preferences::GetInt("old") == 7);
	CHECK(Preferences::GetInt("A key%") == -5);
	// The key holds an integer, so asking for a float gives the default.
	CHECK(Preferences::GetFloat("A key%", 7) == 7);
	CHECK(Preferences::GetFloat("") == 0.1f);
	CHECK(Preferences::GetText("name") == "Fuzzy\nPickle 100% é");
	CHECK_FALSE(Preferences::Has("gone"));
}

TEST_CASE("Damage to the preferences costs nothing as long as their backup is whole")
{
	const TemporaryFolder folder;
	const auto file = folder.path / "preferences", backup = folder.path / "preferences.backup";
	TestRun run;
	Preferences::Open(file);
	Preferences::SetInt("coins", 1200);
	Preferences::Save();
	const std::string good = ReadFile(file);
	for (size_t i = 0; i < good.size(); ++i)
	{
		std::string bad = good;
		bad[i] ^= 1;
		// Goes through every position: odd ones get a flipped bit, even ones cut the file off
		// there, starting with an empty file.
		WriteFile(file, i % 2 ? bad : good.substr(0, i));
		Preferences::Open(file);
		CHECK(Preferences::GetInt("coins") == 1200);
		Preferences::Save();
		// Saving must mend the damaged file, although no value has changed since it was opened.
		CHECK(ReadFile(file) == good);
	}
	for (const auto& each : {file, backup}) WriteFile(each, "rubbish");
	Preferences::Open(file);
	CHECK(run.Logged("could not be read"));
	CHECK_FALSE(Preferences::Has("coins"));
	// What can't be understood is put aside under another name, not thrown away.
	CHECK(ReadFile(file.string() + ".broken") == "rubbish");
}

TEST_CASE("Preferences that can't be read for a while are taken over later, and win over what was begun anew")
{
	const TemporaryFolder folder;
	const auto file = folder.path / "preferences", hidden = folder.path / "hidden";
	TestRun run;
	Preferences::Open(file);
	Preferences::SetInt("coins", 1200);
	Preferences::Save();
	// Without this the values would simply come from the backup.
	std::filesystem::remove(file.string() + ".backup");
	std::filesystem::rename(file, hidden);
	std::filesystem::create_directory(file); // reading a folder fails, whoever tries it
	Preferences::Open(file);
	CHECK(run.Logged("can't be read now"));
	Preferences::SetInt("coins", 5);
	Preferences::SetInt("lives", 3);
	Preferences::Save();
	std::filesystem::remove(file);
	std::filesystem::rename(hidden, file);
	// The old file can be read again, so this save merges: coins go back to 1200, and lives, which
	// the old file lacks, stay 3.
	Preferences::Save();
	Preferences::Open(file);
	CHECK(Preferences::GetInt("coins") == 1200);
	CHECK(Preferences::GetInt("lives") == 3);
}

TEST_CASE("What couldn't be written to the preferences lies in their backup, and those of a later version are left alone")
{
	const TemporaryFolder folder;
	const auto file = folder.path / "preferences";
	TestRun run;
	Preferences::Open(file);
	// A folder that isn't empty now stands at the file's path, so no file can take its place.
	std::filesystem::create_directories(file / "in the way");
	Preferences::SetInt("coins", 1200);
	Preferences::Save();
	CHECK(run.Logged("could not be written"));
	std::filesystem::remove_all(file);
	Preferences::Open(file);
	CHECK(Preferences::GetInt("coins") == 1200);

	// The last line holds the first 32 hex digits of the SHA-256 of all the text before it.
	const std::string text = "trovapark-preferences 3\nspecial coins 7\n", later = text + "end " + ToHex(Sha256(text)).substr(0, 32) + "\n";
	WriteFile(file, later);
	Preferences::Open(file);
	CHECK(run.Logged("later version"));
	Preferences::SetInt("coins", 1);
	Preferences::Save();
	CHECK(ReadFile(file) == later);
}
