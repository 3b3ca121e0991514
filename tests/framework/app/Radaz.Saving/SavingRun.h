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
	explicit SavingRun(const std::filesystem::path& device, const std::string& identifier = "test-device-0123456789") : TestRun(device)
	{
		AddFile("empty", ""); // the app's own content stays away
		if (!identifier.empty()) Device::SetUniqueIdentifier(identifier); // otherwise the device finds its own
		Preferences::Open(device / "persistent/preferences");
	}

	Radaz::Saving::SaveManager& Saves() { return Radaz::Saving::SaveManager::Instance(); }
	void Write()
	{
		Saves().Save();
		Saves().WaitUntilWritten();
	}
};

struct TestDevice : TemporaryFolder
{
	std::filesystem::path SaveFile() const { return path / "persistent/files/SaveManager/appSaveFile.ssf"; }
};
