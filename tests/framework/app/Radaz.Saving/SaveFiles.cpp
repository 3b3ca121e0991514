/*
 * Checks how saves survive on disk: signed files, awkward values, and the move from the older
 * encrypted format with its separate hash. Most tests write through one object and load through
 * another, so that nothing is merely remembered. Between the two, the file may be edited by hand
 * to see which changes the signature or hash allows. Loading has to come before a file counts as
 * trusted or can be taken over.
 */
#include "SavingRun.h"
#include <Radaz.Saving/Analytics/SaveManagerTelemetry.h>
#include <Radaz.Saving/FileStorage/EncryptedSaveFile.h>
#include <engine/files/Json.h>

using namespace Radaz::Saving;
using Analytics::SaveManagerTelemetry;
using FileStorage::EncryptedSaveFile;
using FileStorage::SignedSaveFile;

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

	JsonValue content = JsonValue::Read(ReadFile(file));
	// The same members, but "a" before "b" and under the old signature, which therefore can't
	// depend on the order of saving.
	content.MakeTable()["Signed"].MakeTable()["Data"] = JsonTable{{"a", "x"}, {"b", 5}};
	WriteFile(file, content.Write());
	SignedSaveFile again(file, {"device"});
	again.Load();
	CHECK(again.IsTrusted());
	CHECK(again.Load("b", 0) == 5);
	// The same file with another device's name must not load.
	CHECK_THROWS_AS(SignedSaveFile(file, {"other"}).Load(), Exceptions::InvalidSignatureException);

	content.MakeTable()["Signed"].MakeTable()["Version"] = 1; // the first version could not sign its numbers
	WriteFile(file, content.Write());
	SignedSaveFile old(file, {"device"});
	old.Load();
	CHECK(old.IsTrusted());
	CHECK(old.Version() == 2);

	// Puts the content of version 1 back, so that this load has to bring it up to date as well.
	WriteFile(file, content.Write());
	const auto unwritable = device.path / std::string(250, 'x'); // no room for the name under which it would be written
	std::filesystem::rename(file, unwritable);
	SignedSaveFile onFullDisk(unwritable, {"device"});
	onFullDisk.Load();
	// Writing the new version fails, but the values read must still be there.
	CHECK(onFullDisk.Load("b", 0) == 5);
}

TEST_CASE("No value can make the file unreadable")
{
	const TestDevice device;
	SavingRun run(device.path);
	SignedSaveFile file(device.path / "file.ssf", {"device"});
	file.Save("Coins", 12);
	// Each text is key and value at once: bytes that aren't UTF-8, halves of a surrogate pair
	// alone and together, control characters and text that is JSON itself.
	for (const char* text : {"", "\xFF\xC3", "half \xED\xA0\xBD", "two halves \xED\xA0\xBD\xED\xB8\x80", "\x01\t\\\"", "{\"a\":1}"}) file.Save(text, text);
	for (const float number : {NAN, INFINITY, -0.f, 1e-45f, 3.4e38f}) file.Save("number " + std::to_string(number), number);
	file.Save();
	SignedSaveFile again(device.path / "file.ssf", {"device"});
	again.Load();
	CHECK(again.Load("Coins", 0) == 12);
	// The two halves, D83D and DE00, have been joined to the one character U+1F600.
	CHECK(again.Load("two halves 😀", "") == "two halves 😀");
}

TEST_CASE("The save file of old versions is taken over whole, and only then deleted")
{
	const TestDevice device;
	SavingRun run(device.path);
	EncryptedSaveFile old("SaveManager", "appSaveFile");
	old.Save("Coins", 7);
	old.Save("Name", "Éclair");
	SignedSaveFile file(device.SaveFile(), {"device"});
	const auto result = [] { return SaveManagerTelemetry::QueuedEvents().back().Parameters.at("eventType"); };

	const auto found = SaveManager::LoadEncryptedSaveFile();
	REQUIRE(found);
	// Fails without deleting the old file, or the Load below would have nothing to read.
	SaveManager::AttemptFileFormatUpgrade(found.get(), &file); // nothing has been read yet
	CHECK(result() == "ModuleUpdateFailure");
	found->Load();
	SaveManager::AttemptFileFormatUpgrade(found.get(), &file);
	CHECK(result() == "ModuleUpdateSuccess");
	CHECK(file.Load("Coins", 0) == 7);
	CHECK(file.Load("Name", "") == "Éclair");
	// Gone once its values have been taken over.
	CHECK(SaveManager::LoadEncryptedSaveFile() == nullptr);
}

TEST_CASE("An old save file has to match its hash, if it has one")
{
	const TestDevice device;
	SavingRun run(device.path);
	EncryptedSaveFile old("SaveManager", "appSaveFile");
	old.Save("Coins", 8);
	// Changes the content behind the hash's back, so the two no longer match.
	WriteFile(old.FilePath(), "{\"Coins\":9999}");
	CHECK_THROWS_AS(old.Load(), Exceptions::InvalidSignatureException);
	// With the hash gone there is nothing to compare with, and the same content loads.
	std::filesystem::remove(std::filesystem::path(old.FilePath()).replace_extension(EncryptedSaveFile::HashFileExtension));
	old.Load();
	CHECK(old.Load("Coins", 0) == 9999);
}
