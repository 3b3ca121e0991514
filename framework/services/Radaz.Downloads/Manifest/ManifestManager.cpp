#include "ManifestManager.h"
#include "../AssetDownloader.h"
#include "../AssetLocator.h"
#include "../CryptographyHelper.h"
#include "../FileIO/Files.h"
#include "../Requests/RequestFactory.h"
#include <Radaz.Analytics/RadazTelemetry.h>
#include <Radaz.Debugging/BuildInfo.h>
#include <Radaz.Debugging/Devorla.h>
#include <Radaz.Networking/RadazInternetReachability.h>
#include <engine/core/PerRun.h>

namespace Radaz::Downloads::Manifest
{

using Requests::AssetDownloadRequest;

namespace
{

struct State
{
	std::shared_ptr<ServerManifest> server;
	std::shared_ptr<LocalManifest> local;
	std::shared_ptr<Requests::BulkRequest> update;
	bool isInitialized = false, isInitializing = false;
	Events::EachOnce<> onInitialized;
	Event<> downloadComplete;
};

PerRun<State> s_Manifests;

void Report(const std::string& event, const Analytics::TelemetryParameters& parameters = {})
{
	Debugging::Devorla::Log("AssetDownloaderTelemetry", event);
	Analytics::RadazTelemetry::LogEvent(event, parameters);
}

void LoadServerManifest()
{
	const auto server = std::make_shared<ServerManifest>();
	server->Load();
	s_Manifests->server = server;
	s_Manifests->isInitializing = false;
	s_Manifests->isInitialized = true;
	if (!std::filesystem::exists(server->FilePath())) Report("ServerManifestMissing");
	s_Manifests->onInitialized();
}

void FetchServerManifest(std::optional<std::string> hash)
{
	if (!hash)
	{
		Report("ServerNotAvailable", {{"RemoteHost", AssetLocator::RemoteHost()}, {"RemoteUri", AssetLocator::GetRemoteUri(ServerManifest::Filename)}});
		return LoadServerManifest();
	}
	if (!hash->empty() && *hash == CryptographyHelper::Md5(ServerManifest().FilePath())) return LoadServerManifest();
	const auto request = Requests::RequestFactory::CreateRequest(ServerManifest::Filename);
	request->IsFetchedAnyway = true;
	request->IsChild = true; // those that have a place in the queue may be waiting for it
	request->OnCompleted.Add([](AssetDownloadRequest&) { LoadServerManifest(); });
	request->StartDownload();
}

void OnUpdateFailed(AssetDownloadRequest& update)
{
	if (const AssetDownloadRequest* failed = update.GetFailingRequest()) Report("ServerMissingFile", {{"RemoteUri", failed->GetRemoteUri()}});
}

void OnUpdateCompleted(AssetDownloadRequest&)
{
	s_Manifests->local->ClearDownloading(); // also of those that have failed
	s_Manifests->local->Save();
	s_Manifests->downloadComplete();
}

}

void ManifestManager::InitializeManifest()
{
	if (std::exchange(s_Manifests->isInitializing, true)) return;
	const auto local = std::make_shared<Downloads::Manifest::LocalManifest>();
	local->Load();
	if (!IsUpdating()) local->ClearDownloading(); // the app was ended in the middle of it
	local->Save();
	s_Manifests->local = local;
	if (!Networking::RadazInternetReachability::Instance().IsInternetReachable())
	{
		Report("InternetNotAvailable");
		return LoadServerManifest();
	}
	if (AssetLocator::RemoteHost().empty()) return FetchServerManifest({});
	AssetDownloader::RequestServerHash(AssetLocator::GetRemoteUri(Downloads::Manifest::ServerManifest::Filename), &FetchServerManifest);
}

bool ManifestManager::IsInitialized() { return s_Manifests->isInitialized; }
bool ManifestManager::IsInitializing() { return s_Manifests->isInitializing; }
Wait ManifestManager::WaitForInitialization() { return While([] { return IsInitializing() && !IsInitialized(); }); }
Wait ManifestManager::WaitForFileSynchronization() { return Until([] { return IsInitialized() && !IsUpdating(); }); }
Events::EachOnce<>& ManifestManager::OnInitialized() { return s_Manifests->onInitialized; }
Event<>& ManifestManager::DownloadComplete() { return s_Manifests->downloadComplete; }
std::shared_ptr<ServerManifest> ManifestManager::ServerManifest() { return s_Manifests->server; }
std::shared_ptr<LocalManifest> ManifestManager::LocalManifest() { return s_Manifests->local; }
std::shared_ptr<Requests::BulkRequest> ManifestManager::BulkRequest() { return s_Manifests->update; }
bool ManifestManager::IsUpdating() { return s_Manifests->update && !s_Manifests->update->HasEnded(); }
float ManifestManager::UpdateProgress() { return s_Manifests->update ? s_Manifests->update->Progress() : 0; }

std::vector<std::string> ManifestManager::OutdatedFiles()
{
	std::vector<std::string> outdated;
	if (!s_Manifests->local || !s_Manifests->server) return outdated;
	for (const auto& [path, entry] : s_Manifests->local->Entries())
	{
		const ManifestData* server = s_Manifests->server->Find(path);
		if (!server || !AssetLocator::IsForCurrentPlatform(path)) continue; // what the server has no more can't be fetched
		const bool isHere = entry.Downloading || (entry.Exists && FileIO::Files::Exists(path));
		if (!isHere || entry.Hash.empty() || entry.Hash != server->Hash) outdated.push_back(path);
	}
	return outdated;
}

void ManifestManager::UpdateFiles(const std::vector<std::string>& filePaths, const OnFileStart& onFileStartDownload)
{
	if (filePaths.empty() || !s_Manifests->local) return s_Manifests->downloadComplete();
	for (const std::string& path : filePaths) s_Manifests->local->SetDownloading(path, true);
	const auto update = s_Manifests->update = Requests::BulkRequest::CreateOrGetRequest("ManifestManagerBulkRequest", filePaths);
	if (onFileStartDownload) update->OnFileStartDownload.Add(onFileStartDownload);
	if (update->IsDownloading()) return; // the same one is under way
	update->AbortOnChildRequestFailed = false;
	update->OnFailed.Add(&OnUpdateFailed);
	update->OnCompleted.Add(&OnUpdateCompleted);
	update->StartDownload();
}

void ManifestManager::DownloadAll()
{
	if (!Debugging::BuildInfo::IsDevelopmentBuild() || !s_Manifests->local || !s_Manifests->server) return;
	for (const auto& [path, entry] : s_Manifests->server->Entries())
		if (AssetLocator::IsForCurrentPlatform(path)) s_Manifests->local->AddFromServerManifest(path, entry);
	UpdateAllOutdated();
}

}
