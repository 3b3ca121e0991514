/*
 * Gathers the device's parts into one service and brings it up with the app. Most parts ask the
 * engine directly, but the speaker and the storage go through Plugins, by class names for which
 * this code also registers the methods that answer. HardwareInitializer limits the display and
 * then publishes the service in CoreServices. StorageInitializer takes the storage from there, so
 * it can only check the disk once the service is published.
 */
#include "HardwareService.h"
#include <Radaz.Cameras/CameraAspect.h>
#include <Radaz.Core/CoreServices.h>
#include <Radaz.Initialization/ModuleInitializer.h>
#include <Radaz.Platforms/IPlatformService.h>
#include <engine/audio/Audio.h>
#include <engine/core/Log.h>
#include <engine/device/Plugins.h>
#include <engine/drawing/Drawing.h>
#include <engine/files/FileAccess.h>
#include <engine/scripts/Script.h>
#include <fstream>

namespace Radaz::Hardware
{

using Core::CoreServices;

namespace
{

// Both names are used twice, to register the methods below and to call them from AndroidSpeaker
// and AndroidStorage. The method names have to match in the same way.
constexpr const char* SpeakerClass = "com.radaz.hardware.AndroidSpeaker";
constexpr const char* StorageClass = "com.radaz.hardware.AndroidStorage";

struct SpeakerOfTheDevice : Plugin
{
	SpeakerOfTheDevice()
	{
		Method("getMusicStreamVolume", [](auto&) { return Engine::Audio::Volume(); });
		Method("getMusicStreamVolumeRatio", [](auto&) { return Engine::Audio::Volume(); });
		Method("getDeviceAudioSource", [](auto&) { return std::string("Speaker"); });
	}
};

struct StorageOfTheDevice : Plugin
{
	StorageOfTheDevice()
	{
		Method("getAvailableFreeSpace", [](auto&) { return int64_t(Space().available); });
		Method("getTotalDeviceSpace", [](auto&) { return int64_t(Space().capacity); });
	}

	// Of the disk that saved games lie on. What can't be found out stops nobody.
	static std::filesystem::space_info Space()
	{
		std::error_code error;
		// The folder may not exist yet, and the space of a missing path can't be asked for. So
		// this climbs to the nearest parent that exists, and the root, which has no relative path,
		// ends the climb.
		auto folder = AppFolders::Get().persistent;
		while (!std::filesystem::exists(folder, error) && folder.has_relative_path()) folder = folder.parent_path();
		const auto space = std::filesystem::space(folder, error);
		// The largest number that survives the cast to int64_t in the methods above. The maximum
		// of uintmax_t would become -1 there and look like a full disk.
		constexpr uintmax_t unknown = std::numeric_limits<int64_t>::max();
		return error ? std::filesystem::space_info{unknown, unknown, unknown} : space;
	}
};

const PluginClass<SpeakerOfTheDevice> s_Speaker(SpeakerClass);
const PluginClass<StorageOfTheDevice> s_Storage(StorageClass);

// Sets the answer of the method that AndroidStorage calls. After "free 1000", HasDiskSpace
// compares 1000 with the required 50,000,000 and is false, which is how a script gets to the
// failing branch of StorageInitializer.
Routine SetFreeSpace(Script&, ScriptLine& line)
{
	Plugins::SetAnswer(StorageClass, "getAvailableFreeSpace", int64_t(line.Number()));
	co_return;
}
const ScriptCommand s_Free("free", "free 1000: so many bytes are left on the disk", &SetFreeSpace);

struct Battery : IBattery
{
	float Level() const override { return Device::BatteryLevel(); }
	BatteryStatus Status() const override { return Device::BatteryStatus(); }
};

struct Cpu : ICpu
{
	int Count() const override { return Device::ProcessorCount(); }
	int Frequency() const override { return Device::ProcessorMegahertz(); }
	std::string Name() const override { return Device::Processor(); }
};

struct Gpu : IGpu
{
	std::optional<int> ID() const override { return OfCard("device", 1); }
	bool IsMultiThreaded() const override { return false; }
	// The file gives bytes, and dividing by 1 << 20 makes megabytes: 8589934592 becomes 8192.
	std::optional<int> MemorySize() const override { return OfCard("mem_info_vram_total", 1 << 20); }
	std::string Name() const override { return Drawing::Processor(); }
	int ShaderLevel() const override { return Drawing::ShaderLanguageVersion(); }
	std::string Type() const override { return "OpenGL ES 3"; }
	bool UvStartsAtTop() const override { return false; }
	std::string Vendor() const override { return Drawing::ProcessorVendor(); }
	std::optional<int> VendorID() const override { return OfCard("vendor", 1); }
	std::string Version() const override { return Drawing::LibraryVersion(); }

	// Of several cards nobody says which one draws.
	static std::optional<int> OfCard(const char* file, int64_t unit)
	{
		// With an error code the iterator doesn't throw when the folder can't be opened. The list
		// then stays empty and the answer is none.
		std::error_code none;
		std::vector<std::filesystem::path> cards;
		// The folder also lists connectors and other nodes of the same card. Counting only the
		// render nodes keeps one card from looking like several.
		for (const auto& each : std::filesystem::directory_iterator("/sys/class/drm", none)) if (each.path().filename().string().starts_with("renderD")) cards.push_back(each);
		if (cards.size() != 1 || !Drawing::IsProcessorACard()) return {};
		std::string number;
		std::ifstream(cards[0] / "device" / file) >> number; // "0x1002", or in tens
		// Base 0 lets the prefix decide, so "0x1002" gives 4098 and "4098" gives the same. A file
		// that can't be read leaves the string empty, hence none. The division comes before the
		// cast to int, because a memory size in bytes wouldn't fit.
		return number.empty() ? std::nullopt : std::optional(int(std::strtoll(number.c_str(), nullptr, 0) / unit));
	}
};

struct NetworkAdapter : INetworkAdapter
{
	Engine::Reachability Reachability() const override { return Device::ConnectedNetwork(); }
};

struct AndroidSpeaker : ISpeaker
{
	float Volume() const override { return Plugins::CallStatic<float>(SpeakerClass, "getMusicStreamVolume"); }
	float VolumeRatio() const override { return Plugins::CallStatic<float>(SpeakerClass, "getMusicStreamVolumeRatio"); }
	std::string AudioSource() const override { return Plugins::CallStatic<std::string>(SpeakerClass, "getDeviceAudioSource"); }
};

struct AndroidStorage : IStorage
{
	int64_t AvailableFreeSpace() const override { return Plugins::CallStatic<int64_t>(StorageClass, "getAvailableFreeSpace"); }
	int64_t TotalSize() const override { return Plugins::CallStatic<int64_t>(StorageClass, "getTotalDeviceSpace"); }
};

}

HardwareService::HardwareService() : m_SystemMemorySize(Device::MemoryMegabytes())
{
	// The interface has to be named. Left to deduction, T would be Battery, and
	// GetDevice<IBattery> would find nothing.
	AddDevice<IBattery>(std::make_shared<Battery>());
	AddDevice<ICpu>(std::make_shared<Cpu>());
	AddDevice<IGpu>(std::make_shared<Gpu>());
	AddDevice<INetworkAdapter>(std::make_shared<NetworkAdapter>());
	AddDevice<IDisplay>(std::make_shared<Display>());
	AddDevice<ISpeaker>(std::make_shared<AndroidSpeaker>());
	AddDevice<IStorage>(std::make_shared<AndroidStorage>());
}

std::shared_ptr<IDisplay> HardwareService::DisplayIfThere()
{
	const auto* hardware = CoreServices::Get<HardwareService>();
	return hardware ? hardware->GetDevice<IDisplay>() : nullptr;
}

std::string HardwareService::DeviceModel() const { return Device::Model(); }
std::string HardwareService::DeviceName() const { return Device::Name(); }

class HardwareSettings : public Initialization::ModuleSettings
{
public:
	Ref<Cameras::CameraAspect> ContentAspect; // what the cameras fill; none: the whole screen

	FIELDS(ContentAspect)
};
REGISTER(HardwareSettings)

class HardwareInitializer : public Initialization::ModuleInitializer<HardwareSettings>
{
protected:
	void InitializeModule() override
	{
		const auto hardware = std::make_shared<HardwareService>();
		// The limits are set before the service is published, so whoever gets the display from
		// CoreServices finds its content area already limited.
		ConfigureDisplay(*hardware->GetDevice<IDisplay>(), *GetSettings());
		CoreServices::Set<HardwareService>(hardware);
		OnSuccess();
	}
	bool IsModuleInitialized() const override { return CoreServices::Get<HardwareService>(); }

private:
	// Its content ends where the cameras' picture does, not with the window: or a wide one would show upright things lying.
	static void ConfigureDisplay(IDisplay& display, const HardwareSettings& settings)
	{
		// Without an aspect the display keeps its own limits, 0 and the largest float, and the
		// content fills the whole window.
		if (!settings.ContentAspect) return;
		float min = 0, max = 0;
		settings.ContentAspect->Get(min, max);
		display.SetMinAspectRatio(min);
		display.SetMaxAspectRatio(max);
	}

	FIELDS()
};
REGISTER(HardwareInitializer)

// The app doesn't start where its saved games have no room, and says so.
class StorageInitializer : public Initialization::ModuleInitializer<>
{
protected:
	void InitializeModule() override
	{
		bool hasSpace = true; // a disk that can't tell stops nobody
		const auto* hardware = CoreServices::Get<HardwareService>();
		// No service or no storage gives null, which counts as enough space below.
		const auto storage = hardware ? hardware->GetDevice<IStorage>() : nullptr;
		Log::Guard(nullptr, [&] { hasSpace = !storage || storage->HasDiskSpace(); });
		if (hasSpace) return OnSuccess();
		if (auto* platform = CoreServices::Get<Platforms::IPlatformService>())
		{
			const auto dialog = platform->CreateNativeDialog();
			dialog->SetIsLocalized(true);
			dialog->SetTitle("ERROR_STORAGE_01");
			dialog->SetMessage("ERROR_STORAGE_02");
			dialog->SetIsCancellable(false);
			dialog->Show();
		}
		// The dialog has to be shown before this, since the throw leaves the method. OnSuccess
		// isn't reached on this path.
		throw std::runtime_error("Insufficient disk space.");
	}
	bool IsModuleInitialized() const override { return CoreServices::Get<HardwareService>(); }

	FIELDS()
};
REGISTER(StorageInitializer)

}
