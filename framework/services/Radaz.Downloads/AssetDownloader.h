#pragma once
#include "Requests/AssetDownloadRequest.h"
#include <Radaz.Patterns/Singleton/SingletonComponent.h>

namespace Radaz::Downloads
{

namespace Requests
{

class BulkRequest;
enum class AssetDownloadState { NoState = 0, NotStarted = 2, Cached = 4, Queued = 8, Yielded = 16, Downloading = 32 };

}

// Runs all downloads. A second request for a file that is on its way joins the first. When the app is sent to the
// background all are aborted; whoever needs them starts them again.
class AssetDownloader : public Patterns::Singleton::SingletonComponent<AssetDownloader>
{
public:
	using AssetDownloadRequest = Requests::AssetDownloadRequest;
	using Shared = std::shared_ptr<AssetDownloadRequest>;

	void Download(const Shared& request);
	bool AbortRequest(const Shared& request); // true if it was under way
	void AbortAllRequests();

	// At most so many at a time, the others wait in their order; -1 for all at once.
	void SetMaxConcurrentRequests(int maxConcurrentRequests);
	int MaxConcurrentRequests() const { return m_MaxConcurrentRequests; }
	void ClearRequestQueue() { m_Pending.clear(); } // nobody is told
	bool RemoveQueuedRequest(const Shared& request) { return std::erase(m_Pending, request) > 0; }

	// While the network is needed for something else, new ones are held back.
	void YieldNewRequests() { m_IsYielding = true; }
	void ResumeYieldedRequests();
	bool IsYieldingRequests() const { return m_IsYielding; }

	const std::vector<Shared>& ActiveDownloadRequests() const { return m_Active; }
	const std::vector<Shared>& PendingRequests() const { return m_Pending; }
	bool IsDownloading() const { return m_Slots > 0; }
	Shared GetRequest(std::string_view relativePath) const; // none when nobody has asked for it
	std::shared_ptr<Requests::BulkRequest> GetBulkDownloadRequest(std::string_view tag) const;
	Requests::AssetDownloadState GetRequestState(std::string_view assetPath) const;

	static void DeleteBundle(const std::string& bundleName);
	static bool FileExists(const std::string& filePath);
	static std::string GetLocalizedBundleName(const std::string& bundleName, std::string_view locale); // "voice.txt" is "voice_fr-ca.txt"
	static std::string GetLocalizedBundleName(const std::string& bundleName);

	// What the server says of a file: the sum of its bytes, empty when it doesn't tell; none when it doesn't answer.
	static void RequestServerHash(const std::string& uri, Callback<std::optional<std::string>> callback);
	// Whether the file has to be fetched: it isn't here, or the server has another one.
	static void ValidateUpToDate(const std::string& relativePath, Callback<bool> callback);

protected:
	void OnAppPause(bool isPaused) override { if (isPaused) AbortAllRequests(); }
	void Clear() override;

private:
	template <class Is> Shared FindInRequests(Is is) const
	{
		const auto isGoingOn = [&](const Shared& each) { return each->IsDownloading() && is(each); }; // one that has just ended is still there
		if (const auto found = std::ranges::find_if(m_Active, isGoingOn); found != m_Active.end()) return *found;
		for (const auto* requests : {&m_Pending, &m_Yielded})
			if (const auto found = std::ranges::find_if(*requests, is); found != requests->end()) return *found;
		return nullptr;
	}
	Routine RequestWrapperRoutine(Shared request);
	bool HasFreeSlot() const { return m_MaxConcurrentRequests < 1 || m_Slots < m_MaxConcurrentRequests; }
	void StartPending();

	std::vector<Shared> m_Active, m_Pending, m_Yielded; // each is in one of them
	int m_Slots = 0; // taken by those that run
	int m_MaxConcurrentRequests = -1;
	bool m_IsYielding = false;

	FIELDS()
};

}
