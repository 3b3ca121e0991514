#pragma once
#include "Timestamp.h"
#include <engine/core/Event.h>
#include <filesystem>

namespace Engine { class WebRequest; }

namespace Radaz::Downloads::Requests
{

// One file of the web, or the copy of it that is on the device. Only ContentProvider keeps what comes.
class CachedDownloadRequest : public std::enable_shared_from_this<CachedDownloadRequest>
{
public:
	Event<CachedDownloadRequest&> Completed, Failed;

	const std::string RemoteUri;
	const std::filesystem::path LocalUri; // where the file lies or will lie; empty for an address that names none

	bool LoadedFromCache = false;
	std::string DownloadedBytes; // empty if it was there already
	std::string Error;
	bool IsIsHttpError = false, IsNetworkError = false;
	int ResponseCode = -1;

	// For those who watch the servers; times are milliseconds.
	uint64_t KBsDownloaded = 0;
	double DataTransferSpeed = 0; // KB a second
	double ResponseTime = 0;      // until the first bytes came
	double DownloadTime = 0;
	std::string SeverInfo = "NA";

	explicit CachedDownloadRequest(const std::string& uri, const std::filesystem::path& cachePath = CachePath());
	void Send(); // completes within the call if the file is there

	static std::filesystem::path CachePath();
	static std::filesystem::path ShippedFile(const std::filesystem::path& name); // as it is called in the cache; empty when the app has none
	static std::filesystem::path ToLocalUri(const std::filesystem::path& cachePath, const std::string& remoteUri);

private:
	struct Receiver;
	void DownloadResource();
	void OnDownloadResourceCompleted(WebRequest& web);
	void Fail(std::string error);

	DurationTracker m_Duration;
};

}
