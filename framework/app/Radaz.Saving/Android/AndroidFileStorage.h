#pragma once
#include <filesystem>
#include <string>

namespace Radaz::Saving::Android
{

// The app's folders as the device names them, asked anew each time. What can't be answered is logged and empty or false.
class AndroidFileStorage
{
public:
	static std::string InternalFilesPath() { return GetInternalFilesPath(); }
	static std::string ExternalFilesPath() { return GetExternalFilesPath(); }
	static std::string PreferredFilesPath() { return GetPreferredFilesPath(); }
	static bool IsExternalStorageWritable() { return IsPermissionGranted("android.permission.WRITE_EXTERNAL_STORAGE"); }

	static std::string GetDataDirectoryPath();
	static std::string GetInternalFilesPath(); // "files" below it
	static std::string GetExternalFilesPath();
	static std::string GetPreferredFilesPath();
	static bool IsPermissionGranted(const std::string& name);
	static bool FileExists(const std::string& path);
};

}
