#pragma once
#include "../FailReason.h"
#include <engine/core/Log.h>
#include <engine/core/Routine.h>
#include <filesystem>
#include <limits>
#include <optional>

namespace Engine { class WebRequest; }

namespace Radaz::Downloads
{

class AssetDownloader;

// What a server can tell of a file.
enum class RequestHeader { AcceptRanges, CacheControl, Connection, ContentLength, ContentType, Date, ETag, LastModified, Server, Via, XAmzCfId };

}

namespace Radaz::Downloads::Requests
{

// One file of the content server, by its path there and here.
//
//     const auto request = RequestFactory::CreateRequest("Images/a.png");
//     request->OnSucceeded.Add(this, &Album::ShowPicture);        // void ShowPicture(AssetDownloadRequest& request)
//     request->StartDownload();
//
// A file that is here already, as the server's list has it, isn't fetched again. One that was interrupted goes on where it
// stopped when it is started anew. It is looked at before it takes its place; until then the old one stays. When a request
// has ended it forgets who listens; from OnCompleted on it can be started again.
class AssetDownloadRequest : public Object, public std::enable_shared_from_this<AssetDownloadRequest>
{
public:
	using Listeners = Event<AssetDownloadRequest&>;

	Listeners OnCompleted; // however it has ended
	Listeners OnFailed, OnProgressUpdated, OnSucceeded;
	float TimeoutDuration = 120; // seconds without news, or with hardly any
	bool IsChild = false;        // of a bulk request: the queue doesn't count it
	bool IsFetchedAnyway = false; // whoever asks knows that what is here is old

	explicit AssetDownloadRequest(std::string relativePath) : m_RelativePath(std::move(relativePath)) {}

	std::shared_ptr<AssetDownloadRequest> StartDownload();
	operator Wait() const; // until it has ended: `co_await *request->StartDownload()`
	virtual bool AbortRequest(); // true if it was under way

	const std::string& RelativePath() const { return m_RelativePath; }
	Downloads::FailReason FailReason() const { return m_FailReason; }
	bool Failed() const { return m_FailReason != Downloads::FailReason::None; }
	bool HasStarted() const { return m_HasStarted; }
	bool IsDownloading() const { return m_IsDownloading; }
	bool IsComplete() const { return m_HasStarted && !m_IsDownloading && !Failed(); }
	bool HasEnded() const { return m_HasEnded; } // however, and not begun anew since
	float Progress() const { return m_Progress; } // 0 to 1
	std::string GetRemoteUri() const;

	// What the server says of the file without sending it; nothing when it doesn't answer, or hasn't got it.
	using Headers = std::vector<std::pair<std::string, std::string>>;
	void RequestHeaders(Callback<const Headers&> callback) const;
	void RequestHeader(const std::string& name, Callback<const std::string&> callback) const; // "Last-Modified"
	void RequestHeader(Downloads::RequestHeader header, Callback<const std::string&> callback) const;
	void RequestContentLength(Callback<std::optional<int64_t>> callback) const;               // bytes

	virtual AssetDownloadRequest* GetFailingRequest() { return Failed() ? this : nullptr; }

	static void CombineCallbacks(AssetDownloadRequest& combineInto, const AssetDownloadRequest& combineFrom);

protected:
	friend class Downloads::AssetDownloader;
	virtual Routine Send(); // run by the queue
	virtual void OnSuccess() { Tell(OnSucceeded); }
	virtual void OnFail(Downloads::FailReason reason);
	virtual void OnComplete();
	virtual void OnDisposed(); // nobody listens any more

	virtual void Check(const std::filesystem::path& file) const; // on another thread; throws when it isn't what it should be
	virtual int64_t LargestSize() const { return std::numeric_limits<int64_t>::max(); }
	virtual std::filesystem::path Destination() const; // empty for a path that is none

	void Begin();
	void End(Downloads::FailReason reason);
	void Join(AssetDownloadRequest& other); // which brings the file for this one too
	void SetProgress(float progress);
	void Tell(const Listeners& listeners) { Log::Guard(this, [&] { listeners(*this); }); }
	std::filesystem::path LocalPath() const; // of the file that is here, downloaded or with the app

private:
	Routine FindOutWhetherCurrent();
	Routine Transfer();
	Routine TakeIntoPlace();
	void NoteVersion() const;
	Downloads::FailReason WatchTransfer(float passed);
	Downloads::FailReason ReasonOfEnd() const;
	static Downloads::FailReason ReasonOfNoAnswer();
	void UpdateManifests() const;

	const std::string m_RelativePath;
	RoutineHandle m_Routine;
	Downloads::FailReason m_FailReason = Downloads::FailReason::None;
	bool m_HasStarted = false, m_IsDownloading = false, m_HasEnded = false;
	float m_Progress = 0;

	std::shared_ptr<WebRequest> m_Web;
	Downloads::FailReason m_Outcome = Downloads::FailReason::None; // of the steps so far
	std::filesystem::path m_Part; // the file until it is whole
	std::string m_ServerHash;     // of the server's list; empty when it has none
	bool m_IsCurrent = false;
	int64_t m_PartSize = 0, m_BytesReceived = 0;
	float m_Silence = 0, m_Slowness = 0, m_TransferTime = 0; // seconds
};

}
