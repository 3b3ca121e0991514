#pragma once
#include "../Requests/BulkRequest.h"
#include "Manifest.h"
#include <Radaz.Events/EachOnce.h>

namespace Radaz::Downloads::Manifest
{

// Keeps the device's files as the server has them:
//
//     ManifestManager::InitializeManifest();                       fetches the server's list if that has changed
//     co_await ManifestManager::WaitForInitialization();
//     ManifestManager::UpdateAllOutdated();
//     co_await ManifestManager::WaitForFileSynchronization();
//
// Without a network the last list counts.
class ManifestManager
{
public:
	using OnFileStart = Callback<Requests::AssetDownloadRequest&>;

	static void InitializeManifest();
	static bool IsInitialized();
	static bool IsInitializing();
	static Wait WaitForInitialization(); // if one is under way
	static Wait WaitForFileSynchronization();
	static Events::EachOnce<>& OnInitialized();
	static Event<>& DownloadComplete(); // an update has ended, or had nothing to do

	static std::shared_ptr<Downloads::Manifest::ServerManifest> ServerManifest(); // none before the first initialization
	static std::shared_ptr<Downloads::Manifest::LocalManifest> LocalManifest();
	static std::vector<std::string> OutdatedFiles(); // of those that this device wants
	static void UpdateFiles(const std::vector<std::string>& filePaths, const OnFileStart& onFileStartDownload = {});
	static void UpdateFile(const std::string& path, const OnFileStart& onFileStartDownload = {}) { UpdateFiles({path}, onFileStartDownload); }
	static void UpdateAllOutdated() { UpdateFiles(OutdatedFiles()); }
	static void DownloadAll(); // all that the server has for this platform; only for developers

	static std::shared_ptr<Requests::BulkRequest> BulkRequest(); // the last update
	static float UpdateProgress(); // 0 to 1
	static bool IsUpdating();
};

}
