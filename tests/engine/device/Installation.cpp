#include "TestRun.h"
#include <engine/device/Device.h>
#include <engine/files/FileAccess.h>

TEST_CASE("An installation keeps its name, and has one even while the disk is full")
{
	std::string name = std::filesystem::temp_directory_path() / "trovapark-device-XXXXXX";
	const std::filesystem::path device = mkdtemp(name.data()), folder = device / "persistent";
	AppFolders::Set({device, folder, device});
	WriteFile(folder, "a file stands where the folder should be");
	std::string first;
	{
		TestRun run;
		first = Device::UniqueIdentifier();
		CHECK(first.size() >= 10);
		CHECK(run.Logged("the name of this installation is not safe yet"));
		std::filesystem::remove(folder);
		CHECK(Device::UniqueIdentifier() == first); // kept from here on
	}
	for (const char* damaged : {"installation", "installation.copy", "installation"}) // each is mended from the other
	{
		std::string text = ReadFile(folder / damaged);
		text[3] ^= 1;
		WriteFile(folder / damaged, text);
		TestRun run;
		CHECK(Device::UniqueIdentifier() == first);
	}
	std::filesystem::remove(folder / "installation");
	std::filesystem::create_directory(folder / "installation"); // can't be read, nor written
	{
		TestRun run;
		CHECK(Device::UniqueIdentifier() == first);
		std::filesystem::remove(folder / "installation.copy");
	}
	TestRun run;
	CHECK_THROWS_AS(Device::UniqueIdentifier(), FileError);
	std::filesystem::remove_all(device);
}
