/*
 * Starts the engine several times on one device folder and checks that the identifier stays the
 * same while either of its two files can be read. Every step works on what the one before has left
 * on the disk, so their order matters. With both files out of reach a new identifier is given, but
 * the second file isn't written.
 */
#include "TestRun.h"
#include <engine/device/Device.h>
#include <engine/files/FileAccess.h>

TEST_CASE("An installation keeps its name, and has one even while the disk is full")
{
	const std::filesystem::path device = NewFolder(), folder = device / "persistent";
	WriteFile(folder, "a file stands where the folder should be");
	std::string first;
	{
		TestRun run(device);
		first = Device::UniqueIdentifier();
		CHECK(first.size() >= 10);
		CHECK(run.Logged("the name of this installation is not safe yet"));
		std::filesystem::remove(folder);
		CHECK(Device::UniqueIdentifier() == first); // kept from here on
	}
	for (const char* damaged : {"installation", "installation.copy", "installation"}) // each is mended from the other
	{
		std::string text = ReadFile(folder / damaged);
		// One flipped bit leaves the length as it was, so the damage can be found only by checking
		// the contents.
		text[3] ^= 1;
		WriteFile(folder / damaged, text);
		TestRun run(device);
		CHECK(Device::UniqueIdentifier() == first);
	}
	std::filesystem::remove(folder / "installation");
	std::filesystem::create_directory(folder / "installation"); // can't be read, nor written
	{
		TestRun run(device);
		CHECK(Device::UniqueIdentifier() == first);
		std::filesystem::remove(folder / "installation.copy");
	}
	TestRun run(device);
	CHECK(Device::UniqueIdentifier() != first);
	CHECK(Device::IsIdentifierUnread());
	CHECK_FALSE(std::filesystem::exists(folder / "installation.copy")); // or the first name would be lost
	std::filesystem::remove_all(device);
}
