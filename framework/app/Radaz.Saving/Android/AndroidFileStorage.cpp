/*
 * Asks the device for its folders, permissions and files through static methods of Java classes,
 * which are called by name. On a desktop, plugins registered under the same names answer instead,
 * so the callers need no second path. Paths are put together from the answers, and an empty one
 * means that the folder isn't known.
 */
#include "AndroidFileStorage.h"
#include <engine/core/Log.h>
#include <engine/device/Plugins.h>
#include <engine/files/FileAccess.h>

namespace Radaz::Saving::Android
{

namespace
{

constexpr int PermissionGranted = 0;
constexpr const char* FilesClass = "com.radaz.saving.AndroidFileStorage";
constexpr const char* SavingClass = "com.radaz.saving.Saving";
constexpr const char* ActivityClass = "android.app.Activity"; // the app's current one
constexpr const char* PermissionsClass = "androidx.core.content.ContextCompat";
constexpr const char* FileClass = "java.io.File";

// The result starts out empty, and the call runs inside the guard: if it throws, a text stays
// empty, a bool false and a pointer null.
template <class Result> Result Ask(const char* className, const char* method, const PluginArguments& arguments = {})
{
	Result result{};
	Log::Guard(nullptr, [&] { result = Plugins::CallStatic<Result>(className, method, arguments); });
	return result;
}

// ---- what the device answers on a desktop: everything lies below the app's own folder ----

std::string Persistent() { return AppFolders::Get().persistent.string(); }
std::string Internal() { return Persistent() + "/files"; }
std::string External() { return Persistent() + "/external"; }

struct FilesOfTheApp : Plugin
{
	FilesOfTheApp()
	{
		Method("getFilesDir", [](auto&) { return Internal(); });
		Method("getExternalFilesDir", [](auto&) { return External(); });
	}
};

struct LegacySaving : Plugin
{
	LegacySaving()
	{
		Method("getPersistentDataPath", [](auto&) { return Internal(); });
		// Takes folder, name and text. Without a path from PathBelow nothing is written and the
		// answer is false.
		Method("createLocalFile", [](const PluginArguments& arguments)
		{
			// The cast needs exactly a std::string. A caller has to wrap a constant of type const
			// char* in one, or this throws.
			const auto text = [&](size_t i) { return std::any_cast<std::string>(arguments.at(i)); };
			const auto file = PathBelow(External(), text(0) + "/" + text(1));
			if (file) WriteFile(*file, text(2));
			return file.has_value();
		});
	}
};

struct ApplicationInfo : Plugin
{
	// With "/p" as the persistent folder, GetInternalFilesPath makes "/p/files" of this, the same
	// folder that getFilesDir answers.
	ApplicationInfo() { fields["dataDir"] = Persistent(); }
};

struct Activity : Plugin
{
	// The return type is spelled out because GetDataDirectoryPath asks for a pointer to Plugin,
	// not to ApplicationInfo.
	Activity() { Method("getApplicationInfo", [](auto&) -> std::shared_ptr<Plugin> { return std::make_shared<ApplicationInfo>(); }); }
};

struct Permissions : Plugin
{
	// Grants whatever is asked for, so that code behind a permission runs on a desktop too.
	Permissions() { Method("checkSelfPermission", [](auto&) { return PermissionGranted; }); }
};

struct File : Plugin
{
	File() { Method("exists", [](const PluginArguments& arguments) { return std::filesystem::exists(std::any_cast<std::string>(arguments.at(0))); }); }
};

const PluginClass<FilesOfTheApp> s_Files(FilesClass);
const PluginClass<LegacySaving> s_Saving(SavingClass);
const PluginClass<Activity> s_Activity(ActivityClass);
const PluginClass<Permissions> s_Permissions(PermissionsClass);
const PluginClass<File> s_File(FileClass);

}

std::string AndroidFileStorage::GetDataDirectoryPath()
{
	const auto info = Ask<std::shared_ptr<Plugin>>(ActivityClass, "getApplicationInfo");
	// The field has to hold a std::string: the cast stands outside of the guard in Ask and would
	// throw to the caller.
	return info ? std::any_cast<std::string>(info->fields["dataDir"]) : "";
}

std::string AndroidFileStorage::GetExternalFilesPath() { return Ask<std::string>(FilesClass, "getExternalFilesDir"); }
std::string AndroidFileStorage::GetPreferredFilesPath() { return Ask<std::string>(FilesClass, "getFilesDir"); }
bool AndroidFileStorage::FileExists(const std::string& path) { return Ask<bool>(FileClass, "exists", {path}); }

std::string AndroidFileStorage::GetInternalFilesPath()
{
	const std::string data = GetDataDirectoryPath();
	// An unknown folder stays empty. Otherwise it would become "/files", which looks like a real
	// path.
	return data.empty() ? "" : data + "/files";
}

bool AndroidFileStorage::IsPermissionGranted(const std::string& name)
{
	return Ask<int>(PermissionsClass, "checkSelfPermission", {name}) == PermissionGranted;
}

}
