#include "Files.h"
#include "../Settings/AssetDownloaderConfiguration.h"
#include <Radaz.Debugging/Devorla.h>
#include <engine/bundles/Bundle.h>
#include <engine/core/PerRun.h>
#include <engine/files/FileAccess.h>
#include <fnmatch.h>
#include <unistd.h>

namespace Radaz::Downloads::FileIO
{

namespace
{

constexpr const char* OfOthers = "other copies of the app";
PerRun<std::shared_ptr<FolderLock>> s_WorkingLock;

}

std::filesystem::path AssetDirectory::Path() const
{
	const auto* configuration = Settings::AssetDownloaderConfiguration::Instance();
	return PathBelow(m_Root, configuration ? configuration->ContentDirectory() : "Content").value_or(m_Root / "Content");
}

std::filesystem::path AssetDirectory::RelativeToAbsolutePath(const std::string& path) const { return PathBelow(Path(), path).value_or(""); }

bool AssetDirectory::Exists(const std::string& relativePath) const
{
	std::error_code missing;
	return std::filesystem::is_regular_file(RelativeToAbsolutePath(relativePath), missing);
}

std::string AssetDirectory::ReadAllText(const std::string& relativePath) const { return ReadTextFile(RelativeToAbsolutePath(relativePath)); }

std::vector<std::filesystem::path> AssetDirectory::GetFileListing(const std::string& relativePath, const std::string& pattern, bool recursive) const
{
	std::vector<std::filesystem::path> files;
	const auto add = [&](auto entries)
	{
		for (const auto& entry : entries)
			if (entry.is_regular_file() && fnmatch(pattern.c_str(), entry.path().filename().c_str(), 0) == 0) files.push_back(entry.path());
	};
	const auto folder = relativePath.empty() ? Path() : RelativeToAbsolutePath(relativePath);
	std::error_code missing;
	if (recursive) add(std::filesystem::recursive_directory_iterator(folder, missing));
	else add(std::filesystem::directory_iterator(folder, missing));
	std::ranges::sort(files);
	return files;
}

void AssetDirectory::Delete(const std::string& relativePath) const
{
	const auto file = RelativeToAbsolutePath(relativePath);
	std::error_code error;
	const bool wasThere = !file.empty() && std::filesystem::remove(file, error);
	if (error) Debugging::Devorla::LogError("PersistentAssets", error.message());
	else if (!wasThere) Debugging::Devorla::LogWarningFormat("PersistentAssets", "Trying to delete File which doesn't exist! ({0})", file.string());
}

AssetDirectory Files::PersistentAssets() { return AssetDirectory(AppFolders::Get().persistent); }
AssetDirectory Files::StreamingAssets() { return AssetDirectory(AppFolders::Get().shipped); }

DownloadAssetLocation Files::GetAssetLocationOnDisk(const std::string& relativePath)
{
	if (PersistentAssets().Exists(relativePath)) return DownloadAssetLocation::PersistentData;
	return StreamingAssets().Exists(relativePath) ? DownloadAssetLocation::StreamingAssets : DownloadAssetLocation::None;
}

std::filesystem::path Files::GetLocalPath(const std::string& relativePath)
{
	const DownloadAssetLocation location = GetAssetLocationOnDisk(relativePath);
	if (location == DownloadAssetLocation::None) return {};
	return (location == DownloadAssetLocation::PersistentData ? PersistentAssets() : StreamingAssets()).RelativeToAbsolutePath(relativePath);
}

std::filesystem::path Files::FindBundle(const std::string& path)
{
	const auto file = GetLocalPath(path);
	return file.empty() ? Bundle::Find(path) : file;
}

std::filesystem::path Files::WorkingFolder()
{
	const auto folder = PersistentAssets().Path() / "Temp";
	if (!*s_WorkingLock)
	{
		*s_WorkingLock = std::make_shared<FolderLock>(folder);
		std::error_code ignored;
		if (!(*s_WorkingLock)->IsTaken()) std::filesystem::remove_all(folder / OfOthers, ignored);
	}
	return (*s_WorkingLock)->IsTaken() ? folder / OfOthers / std::to_string(getpid()) : folder;
}

}
