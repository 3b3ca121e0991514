#include "AndroidFileStorage.h"
#include <engine/core/Log.h>
#include <engine/device/Plugins.h>
#include <engine/files/FileAccess.h>

namespace Radaz::Saving::Android
{

namespace
{

constexpr int PermissionGranted = 0;

template <class Result> Result Ask(const char* className, const char* method, const PluginArguments& arguments = {})
{
	Result result{};
	Log::Guard(nullptr, [&] { result = Plugins::CallStatic<Result>(className, method, arguments); });
	return result;
}

// ---- what the device answers on a desktop: everything lies below the app's own folder ----

std::string Persistent() { return AppFolders::Get().persistent.string(); }

struct FilesOfTheApp : Plugin
{
	FilesOfTheApp()
	{
		Method("getFilesDir", [](auto&) { return Persistent() + "/files"; });
		Method("getExternalFilesDir", [](auto&) { return Persistent() + "/external"; });
	}
};

struct LegacySaving : Plugin
{
	LegacySaving()
	{
		Method("getPersistentDataPath", [](auto&) { return Persistent(); });
		Method("createLocalFile", [](const PluginArguments& arguments)
		{
			const auto text = [&](size_t i) { return std::any_cast<std::string>(arguments.at(i)); };
			const auto file = PathBelow(AppFolders::Get().persistent / "external", text(0) + "/" + text(1));
			if (file) WriteFile(*file, text(2));
			return file.has_value();
		});
	}
};

struct Activity : Plugin
{
	Activity() { Method("getDataDir", [](auto&) { return Persistent(); }); }
};

struct Permissions : Plugin
{
	Permissions() { Method("checkSelfPermission", [](auto&) { return PermissionGranted; }); }
};

struct File : Plugin
{
	File() { Method("exists", [](const PluginArguments& arguments) { return std::filesystem::exists(std::any_cast<std::string>(arguments.at(0))); }); }
};

const PluginClass<FilesOfTheApp> s_Files("com.radaz.saving.AndroidFileStorage");
const PluginClass<LegacySaving> s_Legacy("com.radaz.saving.Saving");
const PluginClass<Activity> s_Activity("android.content.pm.ApplicationInfo");
const PluginClass<Permissions> s_Permissions("androidx.core.content.ContextCompat");
const PluginClass<File> s_File("java.io.File");

}

std::string AndroidFileStorage::GetDataDirectoryPath() { return Ask<std::string>("android.content.pm.ApplicationInfo", "getDataDir"); }
std::string AndroidFileStorage::GetExternalFilesPath() { return Ask<std::string>("com.radaz.saving.AndroidFileStorage", "getExternalFilesDir"); }
std::string AndroidFileStorage::GetPreferredFilesPath() { return Ask<std::string>("com.radaz.saving.AndroidFileStorage", "getFilesDir"); }
bool AndroidFileStorage::FileExists(const std::string& path) { return Ask<bool>("java.io.File", "exists", {path}); }

std::string AndroidFileStorage::GetInternalFilesPath()
{
	const std::string data = GetDataDirectoryPath();
	return data.empty() ? "" : data + "/files";
}

bool AndroidFileStorage::IsPermissionGranted(const std::string& name)
{
	return Ask<int>("androidx.core.content.ContextCompat", "checkSelfPermission", {name}) == PermissionGranted;
}

}
