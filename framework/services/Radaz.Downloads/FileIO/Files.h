#pragma once
#include <filesystem>
#include <string>
#include <vector>

namespace Radaz::Downloads::FileIO
{

// The content below one of the app's folders. Paths count from there, "Images/a.png"; those that lead out of it are no
// files.
class AssetDirectory
{
public:
	explicit AssetDirectory(std::filesystem::path root) : m_Root(std::move(root)) {}

	std::filesystem::path Path() const;
	std::filesystem::path RelativeToAbsolutePath(const std::string& path) const; // empty when it leads out
	bool Exists(const std::string& relativePath) const;
	std::string ReadAllText(const std::string& relativePath) const; // throws FileError
	std::vector<std::filesystem::path> GetFileListing(const std::string& relativePath, const std::string& pattern, bool recursive) const; // of a folder: "*.png"
	void Delete(const std::string& relativePath) const;

private:
	const std::filesystem::path m_Root;
};

enum class DownloadAssetLocation { None, PersistentData, StreamingAssets };

class Files
{
public:
	static AssetDirectory PersistentAssets(); // what was downloaded
	static AssetDirectory StreamingAssets();  // what came with the app

	static bool Exists(const std::string& relativePath) { return GetAssetLocationOnDisk(relativePath) != DownloadAssetLocation::None; }
	static std::filesystem::path GetLocalPath(const std::string& relativePath); // empty without one
	static DownloadAssetLocation GetAssetLocationOnDisk(const std::string& relativePath);
	static std::filesystem::path FindBundle(const std::string& path); // one that may also lie beside the content; empty without one

	// Where files lie until they are whole. Two copies of the app never write into the same one.
	static std::filesystem::path WorkingFolder();
};

}
