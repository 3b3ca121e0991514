/*
 * Provides files of the web by their address, keeps them in the cache folder and makes textures of
 * the pictures. Each call adds a waiting entry, and one running request for an address answers all
 * entries that name it. A finished request is either noted as a copy that is there, or checked and
 * saved in the background; both ways end in Finish. That calls those who wait and, when nobody
 * waits any more, cleans the cache and tells RequestCompleted. m_Files leads from an address to
 * its file, and m_Pictures holds pictures decoded ahead until a texture takes them.
 */
#include "ContentProvider.h"
#include "../Utilities/Background.h"
#include "../Utilities/FreeSpace.h"
#include <Radaz.Analytics/RadazTelemetry.h>
#include <Radaz.Debugging/Devorla.h>
#include <Radaz.Types/Errors.h>
#include <engine/drawing/Picture.h>
#include <engine/files/FileAccess.h>
#include <engine/files/Unicode.h>
#include <mutex>

namespace Radaz::Downloads::Requests
{

using Analytics::RadazTelemetry;
using Debugging::Devorla;

namespace
{

constexpr const char* ProviderTag = "ContentProvider";
constexpr int64_t LeastFreeSpace = 1'000'000; // bytes
constexpr size_t MostUnpacked = 32;
constexpr auto KeptUnused = std::chrono::days(60);
std::mutex s_SavingLock; // two addresses may name one file

bool IsPicture(const std::filesystem::path& file)
{
	const std::string extension = ToLower(file.extension().string());
	return extension == ".png" || extension == ".jpg" || extension == ".jpeg";
}

bool IsFilm(const std::filesystem::path& file) { return ToLower(file.extension().string()) == ".ogv"; }

// Half as wide and high, as often as enough pixels are left.
Picture Shrunk(Picture picture, float shownPixels)
{
	// Averaging has to weigh colours by their opacity, or the hidden colour of clear pixels would
	// show at the edges.
	picture.Multiply();
	// For 200 shown pixels, 1000 x 600 becomes 500 x 300 and then 250 x 150, where it stops
	// because 250 is below 400.
	while (float(std::max(picture.width, picture.height)) >= 2 * shownPixels)
	{
		Picture half(picture.width / 2, picture.height / 2);
		for (int y = 0; y < half.height; ++y)
			for (int x = 0; x < half.width; ++x)
			{
				// Starting at 2 rounds the division by 4 to the nearest: a sum of 10 gives 3 and
				// not 2.
				glm::uvec4 sum(2);
				for (const auto& [right, down] : {std::pair(0, 0), {1, 0}, {0, 1}, {1, 1}}) sum += glm::uvec4(picture.At(2 * x + right, 2 * y + down));
				half.Set(x, y, glm::u8vec4(sum / 4u));
			}
		picture = std::move(half);
	}
	picture.Unmultiply();
	return picture;
}

PageFile Decode(std::string_view bytes) { return PageOf(Picture::Decode({reinterpret_cast<const uint8_t*>(bytes.data()), bytes.size()})); }

}

void ContentProvider::Add(const std::string& uri, Callback<> callback, Cleanup& cleanup)
{
	if (uri.empty()) throw ArgumentNullError("uri");
	if (cleanup)
	{
		// The caller's object is written to, so when several addresses share one, it holds the
		// last of them afterwards.
		cleanup->Uri = uri;
		QueueCachedAssetsCleanup(*cleanup);
	}
	m_ActiveRequestInfos.push_back({uri, std::move(callback)});
}

void ContentProvider::Download(const std::string& uri, Callback<> callback, Cleanup cleanupCacheRequestInfo)
{
	Add(uri, std::move(callback), cleanupCacheRequestInfo);
	Send(uri);
}

void ContentProvider::QueueRequest(const std::vector<std::string>& uris, Callback<> callback, Cleanup cleanupCacheRequestInfo)
{
	// All are entered before the first is sent. A file in the cache completes within Send, and
	// Finish would otherwise find nobody waiting and tell RequestCompleted too early.
	for (const std::string& uri : uris) Add(uri, callback, cleanupCacheRequestInfo);
	// It goes through a copy, since a callback that runs within Send may change the caller's list.
	for (const std::string& uri : std::vector(uris)) Send(uri);
}

void ContentProvider::Send(const std::string& uri)
{
	if (m_Running.contains(uri)) return; // it answers all who wait for it
	const auto request = std::make_shared<CachedDownloadRequest>(uri);
	request->Completed.Add(this, &ContentProvider::OnRequestCompleted);
	request->Failed.Add(this, &ContentProvider::OnRequestFailed);
	// It is entered before it is sent, because Finish may remove it within that call.
	m_Running[uri] = request;
	request->Send();
}

void ContentProvider::OnRequestCompleted(CachedDownloadRequest& request)
{
	const std::filesystem::path file = request.LocalUri;
	if (request.LoadedFromCache)
	{
		std::error_code ignored;
		const bool isOurs = file.native().starts_with(CachedDownloadRequest::CachePath().native()); // not one that came with the app
		// CleanUp reads the time of writing as the time of last use.
		if (isOurs) std::filesystem::last_write_time(file, std::filesystem::file_time_type::clock::now(), ignored); // as used
		// Decoding begins now on another thread, so that LoadTexture finds the picture done or
		// nearly so.
		if (IsPicture(file) && !m_Pictures.contains(file)) Expect(file, std::async(std::launch::async, [file] { return PageOf(Picture::Read(file)); }));
		m_Files[request.RemoteUri] = file;
		return Finish(request, DownloadCompleted);
	}
	if (!CanSaveToDevice(request.RemoteUri))
	{
		request.Error = "DiskFull";
		return Finish(request, DownloadFailed);
	}
	// Finish hasn't run yet, but the task needs the address and the bytes until the saving is
	// over, so it holds the request itself.
	const auto held = request.shared_from_this();
	Utilities::Background::Run<Saved>(this, [held] { return SaveToDisk(held->LocalUri, held->DownloadedBytes); },
		[this, held](const std::shared_future<Saved>& saved) { OnSaved(*held, saved.get()); });
}

// What was the first to find no room is reported, the others fail quietly.
bool ContentProvider::CanSaveToDevice(const std::string& uri)
{
	// Once room was lacking, the answer stays false without another look at the disk.
	if (!m_CanSaveToDevice || Utilities::GetAvailableFreeSpace() > LeastFreeSpace) return m_CanSaveToDevice;
	RadazTelemetry::LogDebug("RadazNetworkHubImageDiskWriteFail", {{"Error", "DiskFull"}, {"Filename", uri}});
	return m_CanSaveToDevice = false;
}

// A page of text in a picture's or film's place would be kept for ever, so it is looked at first.
ContentProvider::Saved ContentProvider::SaveToDisk(const std::filesystem::path& file, const std::string& bytes)
{
	// This runs on a background thread and so touches no member of the provider; what goes wrong
	// is returned as text.
	try
	{
		if (bytes.empty()) return {"the file is empty"};
		if (IsFilm(file) && !bytes.starts_with("OggS")) return {"it is no film"};
		Saved saved;
		// Decoding proves that it is a picture, and the result is kept so that it needn't be read
		// again. It is done outside the lock, which covers only the writing.
		if (IsPicture(file)) saved.picture = Decode(bytes);
		const std::lock_guard lock(s_SavingLock);
		RemoveUnfinished(file);
		WriteFile(file, bytes);
		return saved;
	}
	catch (const std::exception& error)
	{
		return {error.what()};
	}
}

void ContentProvider::OnSaved(CachedDownloadRequest& request, Saved saved)
{
	if (!saved.error.empty())
	{
		Devorla::LogFormat(ProviderTag, "Error writing to file '{0}': {1}", request.RemoteUri, saved.error);
		request.Error = saved.error;
		return Finish(request, DownloadFailed);
	}
	Devorla::LogFormat(ProviderTag, "Saved {0}", request.RemoteUri);
	if (saved.picture)
	{
		// m_Pictures holds futures, so the finished picture is wrapped in one that is ready at
		// once.
		std::promise<PageFile> picture;
		picture.set_value(std::move(*saved.picture));
		Expect(request.LocalUri, picture.get_future());
	}
	// The address has to be known before Finish, for the callbacks may ask for the texture
	// straight away.
	m_Files[request.RemoteUri] = request.LocalUri;
	Finish(request, DownloadCompleted);
}

void ContentProvider::OnRequestFailed(CachedDownloadRequest& request)
{
	Devorla::LogWarning(ProviderTag, request.RemoteUri);
	RadazTelemetry::LogDebug("RadazNetworkHubImageDownloadFailed",
		{{"Error", request.Error}, {"ErrorCode", std::to_string(request.ResponseCode)}, {"Filename", request.RemoteUri}});
	Finish(request, DownloadFailed);
}

void ContentProvider::Finish(CachedDownloadRequest& finished, const Event<CachedDownloadRequest&>& event)
{
	// Removing it from m_Running may drop the last other reference.
	const auto request = finished.shared_from_this();
	// It is removed before the callbacks, so that one of them can ask for the same address again
	// and get a new request.
	m_Running.erase(request->RemoteUri);
	const auto isOfIt = [&](const RequestInfo& info) { return info.Uri == request->RemoteUri; };
	std::vector<RequestInfo> answered;
	std::ranges::copy_if(m_ActiveRequestInfos, std::back_inserter(answered), isOfIt);
	// The entries leave the list before they are called, since a callback may add others to it.
	std::erase_if(m_ActiveRequestInfos, isOfIt);
	const WeakLife self(this); // any of those who hear of it may end this
	for (const RequestInfo& info : answered) Log::Guard(this, info.Completed);
	if (!self.IsOver()) event(*request);
	// With two addresses queued, the first to finish stops here and the second goes on. A callback
	// that has asked for more puts the end off too.
	if (self.IsOver() || !m_ActiveRequestInfos.empty()) return;
	CleanUp();
	RequestCompleted();
}

// ---- pictures ----

void ContentProvider::Expect(const std::filesystem::path& file, std::future<PageFile> picture)
{
	// The one that goes is the first in the order of the container, not the oldest; LoadTexture
	// reads it from its file if it is wanted after all.
	if (m_Pictures.size() >= MostUnpacked) m_Pictures.erase(m_Pictures.begin());
	m_Pictures.insert_or_assign(file, std::move(picture));
}

// An address that hasn't been completed yet gives null. With a size given, the picture is read
// back and made smaller.
Texture* ContentProvider::GetTextureForUri(const std::string& uri, float shownPixels)
{
	if (uri.empty()) throw ArgumentNullError("uri");
	const auto file = m_Files.find(uri);
	Texture* texture = file == m_Files.end() ? nullptr : LoadTexture(file->second);
	if (texture && shownPixels > 0) texture->SetPicture(Shrunk(texture->Read(), shownPixels));
	return texture;
}

// Unlike GetTextureForUri this doesn't throw for an empty address, but returns null.
Texture* ContentProvider::GetTextureForRemoteUri(const std::string& assetUri)
{
	Texture* texture = assetUri.empty() ? nullptr : GetTextureForUri(assetUri);
	if (!texture && !assetUri.empty()) Devorla::LogWarning(ProviderTag, assetUri);
	return texture;
}

Texture* ContentProvider::LoadTexture(const std::filesystem::path& filePath)
{
	if (filePath.empty()) throw ArgumentNullError("filePath");
	// The picture is taken out and used up, so a second texture of the same file is read from
	// disk.
	auto ahead = m_Pictures.extract(filePath);
	try
	{
		// This waits if the decoding isn't over, and an error from the other thread is thrown
		// here.
		auto texture = std::make_unique<Texture>(ahead ? ahead.mapped().get() : PageOf(Picture::Read(filePath)));
		texture->SetName(filePath.filename().string());
		return Resources::Add(std::move(texture));
	}
	catch (const std::exception& error)
	{
		Devorla::LogWarningFormat(ProviderTag, "{0} is no picture: {1}", filePath.string(), std::string(error.what()));
		// Only a file in the cache may be removed; others are left as they are.
		if (!filePath.native().starts_with(CachedDownloadRequest::CachePath().native())) return nullptr;
		// The parameter may refer to an entry of m_Files, which the loop below overwrites, so the
		// path is copied.
		const std::filesystem::path damaged = filePath, shipped = CachedDownloadRequest::ShippedFile(damaged.lexically_relative(CachedDownloadRequest::CachePath()));
		std::error_code ignored;
		std::filesystem::remove(damaged, ignored); // it is fetched anew, unless the app has one
		if (shipped.empty()) return nullptr;
		// Several addresses can lead to the same file, so each of them is turned to the shipped
		// one.
		for (auto& [uri, file] : m_Files) if (file == damaged) file = shipped;
		return LoadTexture(shipped);
	}
}

bool ContentProvider::IsAssetAvailable(const std::string& assetUri) const
{
	const auto file = m_Files.find(assetUri);
	// The disk is asked as well, since a damaged file may have been removed while its address is
	// still listed.
	return file != m_Files.end() && std::filesystem::exists(file->second);
}

std::string ContentProvider::LocalPath(const std::string& assetUri) const
{
	const auto file = m_Files.find(assetUri);
	return file == m_Files.end() ? "" : file->second.string();
}

// ---- what nobody needs any more ----

void ContentProvider::QueueCachedAssetsCleanup(const CleanupCacheRequestInfo& cleanupCacheRequestInfo)
{
	const auto pathOf = [](const std::string& uri) { return uri.empty() ? std::filesystem::path() : CachedDownloadRequest::ToLocalUri(CachedDownloadRequest::CachePath(), uri); };
	++m_CleanupsNamed;
	m_CachedAssets.insert(pathOf(cleanupCacheRequestInfo.Uri));
	// The folder is found through the name of an imagined file in it: for a base that ends in img,
	// the path is img/any below the cache, and its parent is kept.
	if (const auto folder = pathOf(cleanupCacheRequestInfo.BaseUri + "/any"); !folder.empty()) m_CleanupFolders.insert(folder.parent_path());
}

void ContentProvider::CleanUp()
{
	// Nothing is removed until enough cleanups have been named, for until then files still in use
	// may be missing from m_CachedAssets.
	if (m_CleanupsNamed == 0 || m_CleanupsNamed < m_CleanupsRequired) return;
	const auto oldest = std::filesystem::file_time_type::clock::now() - KeptUnused;
	std::error_code ignored;
	// The folders are taken out, so each is gone through once unless it is named again. Only files
	// directly in them are removed, and only if nobody has named them and their last use is more
	// than 60 days ago.
	for (const auto& folder : std::exchange(m_CleanupFolders, {}))
		for (const auto& entry : std::filesystem::directory_iterator(folder, ignored))
			if (entry.is_regular_file(ignored) && !m_CachedAssets.contains(entry.path()) && entry.last_write_time(ignored) < oldest)
				std::filesystem::remove(entry.path(), ignored);
}

}
