#include "SavingRun.h"
#include <Radaz.Saving/Analytics/SaveManagerTelemetry.h>
#include <Radaz.Saving/FileStorage/EncryptedSaveFile.h>
#include <engine/files/Json.h>

using namespace Radaz::Saving;
using Analytics::SaveManagerTelemetry;
using FileStorage::SignedSaveFile;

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
		for (const char* key : {"Name", "Coins", "Speed"}) saves.AddEncryptedKey(key);
		CHECK(saves.Load("Name", "") == "plain first");
		CHECK_FALSE(Preferences::Has("Name"));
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
	CHECK(saves.Load("Music", 0) == 1);
	CHECK(saves.Load("Coins", 0) == 12);
	CHECK(saves.Load("Speed", 0.f) == 0.1f);
	CHECK(saves.Load("Name", "") == "Éclair 冰 \"x\"");
	saves.Remove("Coins");
	saves.Save("Coins", 3); // plain from now on
	CHECK(Preferences::GetInt("Coins") == 3);
}

TEST_CASE("Neither a save under way nor a listener's error keeps a value from the disk")
{
	const TestDevice device;
	SavingRun run(device.path);
	run.Saves().SaveImpl.Add([] { throw std::runtime_error("no score yet"); });
	run.Saves().Save("Coins", 12);
	run.Saves().Save();
	run.Saves().AddEncryptedKey("Coins"); // moves into the file while an older text is being written
	run.Saves().WaitUntilWritten();
	CHECK(ReadFile(device.SaveFile()).find("\"Coins\":12") != std::string::npos);
	run.Saves().Save("Coins", 13);
	run.Write();
	CHECK(ReadFile(device.SaveFile()).find("\"Coins\":13") != std::string::npos);
	CHECK(run.Logged("no score yet"));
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
			noticed += !SaveManagerTelemetry::QueuedEvents().empty();
		}
	}
	CHECK(noticed > 50);
}

TEST_CASE("Without any good file values wait enciphered, and move into the next good one")
{
	const TestDevice device;
	std::filesystem::create_directories(device.SaveFile()); // a folder stands where the file should be
	std::filesystem::create_directories(device.SaveFile() / "x");
	{
		SavingRun run(device.path);
		run.Saves().AddEncryptedKey("Name");
		run.Saves().Save("Name", "Éclair");
		CHECK(run.Saves().Load("Name", "") == "Éclair");
		CHECK_FALSE(Preferences::Has("Name"));
		CHECK_FALSE(SaveManagerTelemetry::QueuedEvents().empty());
	}
	std::filesystem::remove_all(device.SaveFile());
	SavingRun run(device.path);
	run.Saves().AddEncryptedKey("Name");
	CHECK(run.Saves().ContainsEncryptedKey("Name"));
	CHECK(run.Saves().Load("Name", "") == "Éclair");
}

TEST_CASE("Signatures hold for any order of members, not for other devices or values")
{
	const TestDevice device;
	SavingRun run(device.path);
	const auto file = device.path / "file.ssf";
	SignedSaveFile written(file, {"device"});
	CHECK_FALSE(written.IsTrusted());
	written.Save("b", 5);
	written.Save("a", "x");
	written.Save();

	JsonValue content = JsonValue::Read(ReadFile(file).substr(3));
	content.MakeTable()["Signed"].MakeTable()["Data"] = JsonTable{{"a", "x"}, {"b", 5}};
	WriteFile(file, content.Write());
	SignedSaveFile again(file, {"device"});
	again.Load();
	CHECK(again.IsTrusted());
	CHECK(again.Load("b", 0) == 5);
	CHECK_THROWS_AS(SignedSaveFile(file, {"other"}).Load(), Exceptions::InvalidSignatureException);

	content.MakeTable()["Signed"].MakeTable()["Version"] = 1; // the first version could not sign its numbers
	WriteFile(file, content.Write());
	SignedSaveFile old(file, {"device"});
	old.Load();
	CHECK(old.IsTrusted());
	CHECK(old.Version() == 2);
}

TEST_CASE("Other threads hand values over, one is taken each frame; overrides win")
{
	const TestDevice device;
	SavingRun run(device.path);
	SaveManager& saves = run.Saves();
	saves.SaveThreadSafe("a", 1);
	saves.SaveThreadSafe("b", std::string("two"));
	saves.SaveThreadSafe("c", 3L); // no kind that can be saved
	run.Frame();
	CHECK(saves.Load("a", 0) == 1);
	CHECK(saves.Load("b", "") == "");
	run.Frames(2);
	CHECK(saves.Load("b", "") == "two");
	saves.Overrides = {{"a", "12"}, {"b", 7}, {"d", "letters"}};
	CHECK(saves.Load("a", 0) == 12);
	CHECK(saves.Load("b", "") == "7");
	CHECK(saves.Load("d", 4) == 4);
	CHECK(run.Logged("Override d is invalid!"));
}

TEST_CASE("The save file of old versions is taken over whole, and only then deleted")
{
	const TestDevice device;
	SavingRun run(device.path);
	FileStorage::EncryptedSaveFile old(device.SaveFile().parent_path(), "appSaveFile");
	old.Save("Coins", 7);
	old.Save("Name", "Éclair");
	auto found = FileStorage::EncryptedSaveFile::LoadEncryptedSaveFile();
	REQUIRE(found);
	found->Load();
	SignedSaveFile file(device.SaveFile(), {"device"});
	CHECK(FileStorage::EncryptedSaveFile::AttemptFileFormatUpgrade(*found, file));
	CHECK(file.Load("Coins", 0) == 7);
	CHECK(FileStorage::EncryptedSaveFile::LoadEncryptedSaveFile() == nullptr);

	old.Save("Coins", 8);
	WriteFile(old.FilePath(), "{\"Coins\":9999}");
	CHECK_THROWS_AS(old.Load(), Exceptions::InvalidSignatureException);
}
