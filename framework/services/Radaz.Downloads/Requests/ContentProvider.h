#pragma once
#include "CachedDownloadRequest.h"
#include <engine/drawing/PageFile.h>
#include <engine/drawing/Texture.h>
#include <future>
#include <map>
#include <set>

namespace Radaz::Downloads::Requests
{

// Pictures and films from the web. Each is fetched once and then there, also offline:
//
//     m_Provider->Download(uri, {this, &Tray::ShowIcon});      a file that is there answers within the call
//     ...
//     m_Icon->SetTexture(m_Provider->GetTextureForUri(uri));   none if it didn't come
//
// A file is known by the path of its address: hosts and queries don't count. What the app brings along lies so below
// assets/remote/, https://any.example/prod/car.png as assets/remote/prod/car.png, and is never fetched.
class ContentProvider : public Object
{
public:
	// One file that somebody still needs, of those that he has put into the folder of the base address.
	struct CleanupCacheRequestInfo
	{
		std::string BaseUri, Uri;
		explicit CleanupCacheRequestInfo(std::string baseUri, std::string uri = {}) : BaseUri(std::move(baseUri)), Uri(std::move(uri)) {}
	};
	using Cleanup = std::optional<CleanupCacheRequestInfo>;

	Event<CachedDownloadRequest&> DownloadCompleted, DownloadFailed;
	Event<> RequestCompleted; // nothing is under way any more

	// The callback runs once, whether it came or not.
	void Download(const std::string& uri, Callback<> callback = {}, Cleanup cleanupCacheRequestInfo = {});
	void QueueRequest(const std::vector<std::string>& uris, Callback<> callback = {}, Cleanup cleanupCacheRequestInfo = {}); // runs once for each

	// Shown small, a large picture has rough edges: then say how many pixels wide or high it will be.
	Texture* GetTextureForUri(const std::string& uri, float shownPixels = 0);
	Texture* GetTextureForRemoteUri(const std::string& assetUri); // the log tells when it isn't there
	Texture* LoadTexture(const std::filesystem::path& filePath);  // a new one each time

	bool IsAssetAvailable(const std::string& assetUri) const;
	std::string LocalPath(const std::string& assetUri) const; // empty when it hasn't been asked for in this run
	int TextureCount() const { return int(m_Files.size()); }

	// Files that nobody needs any more go, once all who announced themselves have named theirs. What was used within the
	// last two months stays in any case.
	void RequiresCachedAssetCleanup() { ++m_CleanupsRequired; }
	void QueueCachedAssetsCleanup(const CleanupCacheRequestInfo& cleanupCacheRequestInfo);

private:
	struct RequestInfo
	{
		std::string Uri;
		Callback<> Completed;
	};
	struct Saved
	{
		std::string error;
		std::optional<PageFile> picture;
	};

	void Add(const std::string& uri, Callback<> callback, Cleanup& cleanup);
	void Send(const std::string& uri);
	void OnRequestCompleted(CachedDownloadRequest& request);
	void OnRequestFailed(CachedDownloadRequest& request);
	bool CanSaveToDevice(const std::string& uri);
	static Saved SaveToDisk(const std::filesystem::path& file, const std::string& bytes);
	void OnSaved(CachedDownloadRequest& request, Saved saved);
	void Finish(CachedDownloadRequest& request, const Event<CachedDownloadRequest&>& event);
	void Expect(const std::filesystem::path& file, std::future<PageFile> picture);
	void CleanUp();

	std::vector<RequestInfo> m_ActiveRequestInfos;
	std::map<std::string, std::shared_ptr<CachedDownloadRequest>> m_Running;
	std::map<std::string, std::filesystem::path> m_Files; // by the addresses that came in this run
	std::map<std::filesystem::path, std::future<PageFile>> m_Pictures; // unpacked ahead on another thread, until somebody takes them
	bool m_CanSaveToDevice = true; // never again once the disk was found full
	int m_CleanupsRequired = 0, m_CleanupsNamed = 0;
	std::set<std::filesystem::path> m_CleanupFolders, m_CachedAssets;
};

}
