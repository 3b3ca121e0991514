#pragma once
#include "TestRun.h"
#include <Radaz.Saving/EncryptedPreferences.h>
#include <Radaz.Saving/SaveManager.h>
#include <engine/core/Preferences.h>
#include <engine/device/Device.h>
#include <engine/files/FileAccess.h>

// A run of the app on a device with a memory of its own: make a second one to see what survives a restart.
class SavingRun : public TestRun
{
public:
	explicit SavingRun(const std::filesystem::path& device, const std::string& identifier = "test-device-0123456789")
	{
		AddFile("data/Saving/SaltTokens.xml", "<SaltTokens Prefix=\"abcd\" Suffix=\"efgh\" KeyPrefix=\"ijkl\" KeySuffix=\"mnop\"/>");
		AppFolders::Set({device / "shipped", device / "persistent", device / "cache"});
		Device::SetUniqueIdentifier(identifier);
		Preferences::Open(device / "persistent/preferences");
	}

	Radaz::Saving::SaveManager& Saves() { return Radaz::Saving::SaveManager::Instance(); }
	void Write()
	{
		Saves().Save();
		Saves().WaitUntilWritten();
	}
};

struct TestDevice
{
	std::filesystem::path path;

	TestDevice()
	{
		std::string name = std::filesystem::temp_directory_path() / "trovapark-device-XXXXXX";
		path = mkdtemp(name.data());
	}
	~TestDevice() { std::filesystem::remove_all(path); }
	std::filesystem::path SaveFile() const { return path / "persistent/files/SaveManager/appSaveFile.ssf"; }
};
