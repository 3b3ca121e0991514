/*
 * Gets one file of the web, from the device if it is there and otherwise over https into memory.
 * The constructor works out the local place, and Send then chooses between the copy, a failure and
 * a download. During a download the Receiver gathers the bytes and notes the first response, and
 * the completion fills in the figures before Completed or Failed is told. Nothing is written to
 * disk here; DownloadedBytes is left for the listener.
 */
#include "CachedDownloadRequest.h"
#include <Radaz.Debugging/Devorla.h>
#include <Radaz.Types/Errors.h>
#include <engine/core/Resources.h>
#include <engine/files/FileAccess.h>
#include <engine/files/Unicode.h>
#include <engine/files/Uri.h>
#include <engine/web/WebRequest.h>

namespace Radaz::Downloads::Requests
{

namespace
{

constexpr const char* Folder = "remote"; // on the device, and below assets/ for what ships with the app
constexpr size_t LargestFile = 64 << 20;

}

// Keeps the bytes, and notes when the first of them came.
struct CachedDownloadRequest::Receiver : WebReceiver
{
	const std::shared_ptr<CachedDownloadRequest> request;

	explicit Receiver(std::shared_ptr<CachedDownloadRequest> request) : request(std::move(request)) {}

	bool OnData(std::string_view bytes) override
	{
		std::string& all = request->DownloadedBytes;
		if (all.empty())
		{
			// The end is taken on a copy, so that the member goes on measuring for DownloadTime.
			DurationTracker untilNow = request->m_Duration;
			request->ResponseTime = untilNow.EndInMilliseconds();
		}
		all += bytes;
		// The bytes are added before the check, so what is held can pass the limit of 67108864 by
		// one delivery.
		return all.size() <= LargestFile;
	}
};

// RemoteUri is declared first and so is set first: an empty address throws before a path is made
// from it.
CachedDownloadRequest::CachedDownloadRequest(const std::string& uri, const std::filesystem::path& cachePath)
	: RemoteUri(uri.empty() ? throw ArgumentNullError("uri") : uri), LocalUri(ToLocalUri(cachePath, uri)) {}

std::filesystem::path CachedDownloadRequest::CachePath() { return AppFolders::Get().persistent / Folder; }

std::filesystem::path CachedDownloadRequest::ToLocalUri(const std::filesystem::path& cachePath, const std::string& remoteUri)
{
	if (cachePath.empty()) throw ArgumentNullError("cachePath");
	// Escapes are resolved before PathBelow sees the path, so it judges the real name:
	// /img/a%20b.png becomes img/a b.png.
	std::string path = UnescapeUri(Uri(remoteUri).path);
	// With its leading slash the path would count as absolute and not as one below the cache.
	path.erase(0, path.find_first_not_of('/'));
	const auto kept = PathBelow(cachePath, path);
	if (!kept || !kept->has_filename()) return {};
	std::error_code missing;
	// A copy in the cache goes before the shipped one; if there is neither, this is where the file
	// will lie.
	if (std::filesystem::exists(*kept, missing)) return *kept;
	const auto shipped = ShippedFile(path);
	return shipped.empty() ? *kept : shipped;
}

std::filesystem::path CachedDownloadRequest::ShippedFile(const std::filesystem::path& name)
{
	// The extension is handed over apart from the name: img/a.png is looked for as remote/img/a
	// with .png.
	return AssetFiles::Find(std::string(Folder) + "/" + std::filesystem::path(name).replace_extension().string(), {name.extension().string()});
}

// Listeners have to be added before this, for a copy on the device and a refused address both
// answer within the call.
void CachedDownloadRequest::Send()
{
	std::error_code missing;
	LoadedFromCache = !LocalUri.empty() && std::filesystem::is_regular_file(LocalUri, missing);
	if (LoadedFromCache) Completed(*this);
	else if (LocalUri.empty()) Fail("the address names no file");
	else if (ToLower(Uri(RemoteUri).scheme) != "https") Fail("only https is asked");
	else DownloadResource();
}

void CachedDownloadRequest::Fail(std::string error)
{
	Error = std::move(error);
	Failed(*this);
}

void CachedDownloadRequest::DownloadResource()
{
	Debugging::Devorla::Log(RemoteUri);
	m_Duration.BeginInMilliseconds();
	const auto web = WebRequest::Get(RemoteUri);
	// The receiver and the callback below share ownership, so the request lives until the web is
	// done with it.
	web->SetReceiver(std::make_shared<Receiver>(shared_from_this()));
	web->Send([self = shared_from_this()](WebRequest& request) { self->OnDownloadResourceCompleted(request); });
}

void CachedDownloadRequest::OnDownloadResourceCompleted(WebRequest& web)
{
	// At least one millisecond, so that the division below has no zero: 300 KB in 1500 ms are 200
	// KB a second.
	DownloadTime = std::max(m_Duration.EndInMilliseconds(), 1.);
	KBsDownloaded = DownloadedBytes.size() / 1024;
	DataTransferSpeed = std::floor(double(KBsDownloaded) / (DownloadTime / 1000));
	if (const std::string server = web.Header("Server"); !server.empty()) SeverInfo = server;
	ResponseCode = web.ResponseCode();
	IsIsHttpError = web.Result() == WebResult::ProtocolError;
	IsNetworkError = web.Result() == WebResult::ConnectionError;
	if (web.Result() == WebResult::Success) return Completed(*this);
	// A broken transfer may have left some bytes, which must not pass for the file.
	DownloadedBytes.clear();
	Fail(web.Error());
}

}
