/*
 * Brings one file of the content server onto the device and puts it in place only after it has
 * been looked at. The queue runs Send, which passes through Begin, the comparison with the
 * server's list, Transfer, TakeIntoPlace and End. The steps pass their result on in m_Outcome, and
 * a step that leaves it other than None keeps the file from being taken. Transfer writes to a part
 * in the working folder, with the server's mark beside it, so that a later start can go on from
 * there. Checksums and the move run on a background thread, while the routine waits for them.
 */
#include "AssetDownloadRequest.h"
#include "../AssetDownloader.h"
#include "../AssetLocator.h"
#include "../CryptographyHelper.h"
#include "../FileIO/Files.h"
#include "../Manifest/ManifestManager.h"
#include "../Utilities/Background.h"
#include "../Utilities/FreeSpace.h"
#include <Radaz.Debugging/Devorla.h>
#include <Radaz.Networking/RadazInternetReachability.h>
#include <Radaz.Pausing/PauseManager.h>
#include <cstring>
#include <engine/core/EnumNames.h>
#include <engine/core/Time.h>
#include <engine/files/FileAccess.h>
#include <engine/web/WebRequest.h>
#include <fstream>

namespace Radaz::Downloads::Requests
{

using Debugging::Devorla;
using FileIO::Files;
using Reason = Downloads::FailReason;
using ::Radaz::Downloads::Manifest::ManifestManager;
using Utilities::Background;

namespace
{

constexpr const char* RequestTag = "AssetDownloadRequest";
// WatchTransfer compares this with the average since the answer began: after 60 seconds, 307200
// bytes or fewer count as slow.
constexpr float LeastSpeed = 5 * 1024; // bytes a second

// The mark that the server has given to the version of which there is a part. Only that one can go on.
std::filesystem::path VersionFileOf(const std::filesystem::path& part) { return part.string() + ".version"; }

// Both go together, for a mark without its part, or a part without its mark, can't be continued.
// Errors are dropped because there may be nothing to remove.
void Forget(const std::filesystem::path& part)
{
	std::error_code ignored;
	std::filesystem::remove(part, ignored);
	std::filesystem::remove(VersionFileOf(part), ignored);
}

// A mark that can't be read counts as none, and Transfer then begins from the first byte.
std::string VersionOf(const std::filesystem::path& part)
{
	try { return ReadFileIfThere(VersionFileOf(part)).value_or(""); }
	catch (const FileError&) { return {}; }
}

}

// ---- from outside ----

std::shared_ptr<AssetDownloadRequest> AssetDownloadRequest::StartDownload()
{
	const auto self = shared_from_this();
	// One that has ended well isn't queued again; one that failed or was aborted is.
	if (m_IsDownloading || IsComplete()) return self;
	m_FailReason = Reason::None;
	// An end from an earlier run must not count, or whoever waits now would go on at once.
	m_HasStarted = m_HasEnded = false;
	AssetDownloader::Instance().Download(self);
	return self;
}

AssetDownloadRequest::operator Wait() const
{
	// The condition shares ownership, so the request lives as long as somebody waits for it.
	const auto hasEnded = [self = shared_from_this()] { return self->HasEnded(); };
	return Until(hasEnded);
}

bool AssetDownloadRequest::AbortRequest()
{
	// A listener may let go of the last other reference while End is telling it.
	const auto self = shared_from_this();
	const bool wasDownloading = m_IsDownloading;
	// The routine is stopped before the transfer, so that it doesn't wake to the aborted request
	// and end a second time with another reason.
	m_Routine.Stop();
	if (m_Web) m_Web->Abort();
	m_HasStarted = false;
	// This happens even if nothing was under way, so those who listen to a request that is still
	// queued hear of Cancelled too.
	End(Reason::Cancelled);
	return wasDownloading;
}

std::string AssetDownloadRequest::GetRemoteUri() const { return AssetLocator::GetRemoteUri(m_RelativePath); }

void AssetDownloadRequest::RequestHeaders(Callback<const Headers&> callback) const
{
	AssetLocator::RequestHead(GetRemoteUri(), [callback = std::move(callback)](WebRequest& answer) { callback(answer.Result() == WebResult::Success ? answer.Headers() : Headers()); });
}

void AssetDownloadRequest::RequestHeader(const std::string& name, Callback<const std::string&> callback) const
{
	AssetLocator::RequestHead(GetRemoteUri(), [name, callback = std::move(callback)](WebRequest& answer) { callback(answer.Result() == WebResult::Success ? answer.Header(name) : ""); });
}

void AssetDownloadRequest::RequestHeader(Downloads::RequestHeader header, Callback<const std::string&> callback) const
{
	// The order is that of the enum, whose value is the index: ETag is 6 in both. A new header has
	// to be put at the same place in each.
	static constexpr const char* s_Names[] = {"Accept-Ranges", "Cache-Control", "Connection", "Content-Length", "Content-Type", "Date", "ETag", "Last-Modified", "Server", "Via", "X-Amz-Cf-Id"};
	RequestHeader(s_Names[int(header)], std::move(callback));
}

void AssetDownloadRequest::RequestContentLength(Callback<std::optional<int64_t>> callback) const
{
	AssetLocator::RequestHead(GetRemoteUri(), [callback = std::move(callback)](WebRequest& answer)
	{
		// A length of 0 is a known one; only a negative length or a failed answer gives nothing.
		const bool isKnown = answer.Result() == WebResult::Success && answer.ContentLength() >= 0;
		callback(isKnown ? std::optional(answer.ContentLength()) : std::nullopt);
	});
}

void AssetDownloadRequest::CombineCallbacks(AssetDownloadRequest& combineInto, const AssetDownloadRequest& combineFrom)
{
	// Each lambda holds a copy of the event as it is now, so what is added to combineFrom later
	// isn't heard through combineInto. The listeners are handed the request that combineInto tells
	// of, not their own.
	for (const auto listeners : {&AssetDownloadRequest::OnFailed, &AssetDownloadRequest::OnSucceeded, &AssetDownloadRequest::OnCompleted, &AssetDownloadRequest::OnProgressUpdated})
		(combineInto.*listeners).Add([from = combineFrom.*listeners](AssetDownloadRequest& request) { from(request); });
}

// ---- its course ----

void AssetDownloadRequest::Begin()
{
	m_HasStarted = m_IsDownloading = true;
	m_HasEnded = false;
	m_FailReason = m_Outcome = Reason::None;
	// SetProgress only lets the value rise, so a new run has to start from 0 here.
	m_Progress = 0;
}

// The state is settled before anybody is told, so listeners already see a request that isn't
// downloading. Success or failure is told first, then the completion, which also clears the lists.
void AssetDownloadRequest::End(Reason reason)
{
	m_Web = nullptr;
	m_IsDownloading = false;
	m_HasEnded = true;
	if (reason == Reason::None) m_Progress = 1;
	reason == Reason::None ? OnSuccess() : OnFail(reason);
	OnComplete();
}

void AssetDownloadRequest::Join(AssetDownloadRequest& other)
{
	m_HasStarted = m_HasEnded = false;
	// It copies the state of the other request, whichever way that ended, and keeps this one alive
	// until the other forgets its listeners.
	const auto follow = [self = shared_from_this()](AssetDownloadRequest& ended)
	{
		if (std::exchange(self->m_HasEnded, true)) return;
		self->m_HasStarted = ended.m_HasStarted;
		self->m_FailReason = ended.m_FailReason;
		self->m_Progress = ended.m_Progress;
	};
	for (Listeners* each : {&other.OnFailed, &other.OnSucceeded, &other.OnCompleted}) each->Add(follow); // the first one counts: by the last it may have begun anew
	CombineCallbacks(other, *this);
	// The listeners now hang on the other request; left here as well, they could be told twice.
	OnDisposed();
}

void AssetDownloadRequest::OnFail(Reason reason)
{
	Devorla::LogWarningFormat(RequestTag, "Download failed ({0}): {1}", m_RelativePath, std::string(EnumName(reason)));
	// It is set before the telling, so that listeners can ask for FailReason.
	m_FailReason = reason;
	Tell(OnFailed);
}

void AssetDownloadRequest::OnComplete()
{
	// The copy lets the lists be cleared before the calls, so that what a listener adds for a new
	// run isn't wiped afterwards.
	const Listeners completed = OnCompleted;
	OnDisposed(); // first, for one of them may start it again
	Tell(completed);
}

void AssetDownloadRequest::OnDisposed() { for (Listeners* each : {&OnCompleted, &OnFailed, &OnProgressUpdated, &OnSucceeded}) each->Clear(); }

void AssetDownloadRequest::SetProgress(float progress)
{
	// When a transfer has to begin again from the first byte, the shown value stays where it was
	// until the new bytes have passed it.
	if (progress <= m_Progress) return;
	m_Progress = progress;
	Tell(OnProgressUpdated);
}

Routine AssetDownloadRequest::Send()
{
	Begin();
	if (Destination().empty()) co_return End(Reason::InvalidRequest);
	// Skipping this leaves m_ServerHash as it was, empty on a first run, and TakeIntoPlace then
	// compares no checksum.
	if (!IsFetchedAnyway) co_await FindOutWhetherCurrent();
	if (m_IsCurrent)
	{
		// The local list may lack the entry although the file is right, so it is brought up to
		// date without a transfer.
		UpdateManifests();
		co_return End(Reason::None);
	}
	// Without an address there is nothing to ask, and it is reported as if the server hadn't
	// answered.
	if (GetRemoteUri().empty()) co_return End(ReasonOfNoAnswer());
	co_await Transfer();
	if (m_Outcome == Reason::None) co_await TakeIntoPlace();
	End(m_Outcome);
}

std::filesystem::path AssetDownloadRequest::Destination() const { return Files::PersistentAssets().RelativeToAbsolutePath(m_RelativePath); }
std::filesystem::path AssetDownloadRequest::LocalPath() const { return Files::GetLocalPath(m_RelativePath); }

// What comes with the app is as it should be, and so is what the server doesn't list.
Routine AssetDownloadRequest::FindOutWhetherCurrent()
{
	if (m_RelativePath == Manifest::ServerManifest::Filename) // only the server knows, and the manager may be waiting for it
	{
		// The answer is shared with the callback, which may come after this routine has been
		// stopped.
		const auto isOutdated = std::make_shared<std::optional<bool>>();
		AssetDownloader::ValidateUpToDate(m_RelativePath, [isOutdated](bool answer) { *isOutdated = answer; });
		const auto isAnswered = [isOutdated] { return isOutdated->has_value(); };
		co_await Until(isAnswered);
		m_IsCurrent = !**isOutdated;
		co_return;
	}
	co_await ManifestManager::WaitForInitialization();
	const auto server = ManifestManager::ServerManifest();
	// Without a server's list each file counts as one that isn't listed.
	m_ServerHash = server ? server->GetHash(m_RelativePath) : "";
	const auto location = Files::GetAssetLocationOnDisk(m_RelativePath);
	// A shipped file is current without a look at its hash. A downloaded one is current at once
	// only if the list has no hash for it; otherwise its checksum decides below. A file that is
	// nowhere is never current.
	m_IsCurrent = location == FileIO::DownloadAssetLocation::StreamingAssets || (location != FileIO::DownloadAssetLocation::None && m_ServerHash.empty());
	if (m_IsCurrent || location == FileIO::DownloadAssetLocation::None) co_return;
	// Reading a large file would hold up the frame, so it is done in the background, with a copy
	// of the path.
	const std::function<std::string()> sum = [file = LocalPath()] { return CryptographyHelper::Md5(file); };
	const auto hash = Background::Start(sum);
	co_await Background::UntilDone(hash);
	m_IsCurrent = hash.get() == m_ServerHash;
}

// ---- the transfer ----

Routine AssetDownloadRequest::Transfer()
{
	// The part lies below the working folder as the file does below the persistent one:
	// Images/a.png there is Images/a.png here.
	m_Part = Files::WorkingFolder() / Destination().lexically_relative(Files::PersistentAssets().Path());
	std::error_code ignored; // it shows when the file is written
	std::filesystem::create_directories(m_Part.parent_path(), ignored);
	const std::string version = VersionOf(m_Part);
	// Bytes of an unknown version can't be joined to new ones.
	if (version.empty()) Forget(m_Part);
	const auto size = std::filesystem::file_size(m_Part, ignored);
	// A part that isn't there gives an error, which counts as size 0.
	m_PartSize = ignored ? 0 : int64_t(size);
	m_BytesReceived = 0;
	m_Silence = m_Slowness = m_TransferTime = 0;

	m_Web = WebRequest::Get(GetRemoteUri());
	AssetLocator::AddContentHeaders(*m_Web);
	// With this header the server sends the rest as 206 if its version is still the same, and
	// otherwise the whole file as 200.
	if (m_PartSize > 0) m_Web->SetHeader("If-Range", version);
	m_Web->SetFile(m_Part);
	m_Web->SetPatience(0); // WatchTransfer knows better
	m_Web->Send();
	while (!m_Web->IsDone() && m_Outcome == Reason::None)
	{
		co_await NextFrame();
		// While the game is paused the watch stands still, so a pause doesn't add to the
		// time-outs. A frame of an hour counts as one second.
		if (!Pausing::PauseManager::IsAnyPaused()) m_Outcome = WatchTransfer(std::min(Time::UnscaledFrame(), 1.f)); // the computer may have slept
	}
	// The answer may have come and ended before the watch has seen it, and then the mark hasn't
	// been noted yet.
	if (m_TransferTime == 0) NoteVersion();
	if (m_Web->ResponseCode() == 416) Forget(m_Part); // nothing is missing, or it is no part of what is there now
	// Once the part is gone, m_PartSize is 0 in the second round, and another 416 ends the request
	// instead of repeating it.
	if (m_Web->ResponseCode() == 416 && m_PartSize > 0 && m_Outcome == Reason::None) co_return co_await Transfer();
	if (m_Outcome == Reason::None) m_Outcome = ReasonOfEnd();
	else m_Web->Abort();
}

void AssetDownloadRequest::NoteVersion() const
{
	// Only a 200 starts the file from its first byte; a 206 goes on with the version already
	// noted.
	if (m_Web->ResponseCode() != 200) return;
	// This removes the old mark but not the part, so that new bytes never lie beside the mark of
	// an older version.
	Forget(VersionFileOf(m_Part));
	const std::string version = m_Web->Header("ETag");
	// A weak mark such as W/"abc" doesn't promise equal bytes and isn't allowed in If-Range, so
	// none is kept and the next start begins anew.
	if (!version.starts_with('"')) return;
	try { WriteFile(VersionFileOf(m_Part), version); }
	catch (const FileError&) {} // on a full disk the part can't go on later; the transfer itself tells of it
}

// Called for each frame that isn't paused, with the seconds it took; None means that the transfer
// may go on.
Reason AssetDownloadRequest::WatchTransfer(float passed)
{
	if (!Networking::RadazInternetReachability::Instance().IsInternetReachable()) return Reason::CannotConnectToInternet;
	const bool hasAnswer = m_Web->ResponseCode() > 0;
	if (hasAnswer && m_TransferTime == 0)
	{
		NoteVersion();
		// For a 206 the length is that of the rest alone, which is just what still needs room.
		if (m_Web->ContentLength() >= Utilities::GetAvailableFreeSpace()) return Reason::DiskFull;
	}
	// The least step makes the time positive even after a frame of 0 seconds, so that the block
	// above runs once for each transfer.
	if (hasAnswer) m_TransferTime += std::max(passed, 0.001f);
	m_Silence = m_Web->Received() > m_BytesReceived ? 0 : m_Silence + passed;
	m_BytesReceived = m_Web->Received();
	// Slow time adds up and isn't taken back when the speed recovers. Before the answer both sides
	// are 0, so waiting counts as slow too.
	if (float(m_BytesReceived) <= LeastSpeed * m_TransferTime) m_Slowness += passed;
	if (m_Silence > TimeoutDuration || m_Slowness > TimeoutDuration) return Reason::TimeOut;

	// With a part of 600 bytes, a 206 that announces 400 and 100 of them received, here is 700 and
	// all is 1000, which gives 0.7. After a 200 the old part doesn't count.
	const int64_t before = m_Web->ResponseCode() == 206 ? m_PartSize : 0, here = before + m_BytesReceived, all = before + m_Web->ContentLength();
	// What has come is measured as well as what was announced, so an answer without a length is
	// bounded too.
	if (std::max(all, here) > LargestSize()) return Reason::InvalidResponse;
	if (m_Web->ContentLength() > 0) SetProgress(std::min(float(double(here) / double(all)), 0.99f)); // whole when it is in its place
	return Reason::None;
}

Reason AssetDownloadRequest::ReasonOfEnd() const
{
	// Another good status, such as 204, brings no file and is an invalid response.
	const bool hasContent = m_Web->ResponseCode() == 200 || m_Web->ResponseCode() == 206;
	if (m_Web->Result() == WebResult::Success && hasContent) return Reason::None;
	if (m_Web->Result() != WebResult::ConnectionError) return Reason::InvalidResponse;
	Devorla::LogWarning(RequestTag, m_Web->Error());
	// The system's reason is known here only as the end of the message, so it is compared as text.
	if (m_Web->Error().ends_with(std::strerror(ENOSPC))) return Reason::DiskFull;
	return ReasonOfNoAnswer();
}

// While there is internet, it is the server that is missing.
Reason AssetDownloadRequest::ReasonOfNoAnswer() { return Networking::RadazInternetReachability::Instance().IsInternetReachable() ? Reason::TimeOut : Reason::CannotConnectToInternet; }

void AssetDownloadRequest::Check(const std::filesystem::path& file) const
{
	std::error_code missing; // an empty answer makes no file
	const auto size = std::filesystem::file_size(file, missing);
	if (missing || size == 0) throw FileError("it is empty");
	std::string start(std::min<uintmax_t>(size, 4096), 0);
	std::ifstream(file, std::ios::binary).read(start.data(), std::streamsize(start.size()));
	// Such a page can come with a good status. Both signs are needed, so that an XML file that is
	// really wanted passes.
	if (start.starts_with("<?xml") && start.find("<Error>") != start.npos) throw FileError("it is the server's page about an error");
}

Routine AssetDownloadRequest::TakeIntoPlace()
{
	// The task owns the request and copies of the paths and the hash, because an abort can stop
	// the routine while the task is still running.
	const std::function<std::string()> take = [self = shared_from_this(), part = m_Part, destination = Destination(), hash = m_ServerHash]() -> std::string
	{
		std::string error;
		try
		{
			self->Check(part);
			// The comparison comes before the move, so the old file stays if the new one is
			// refused.
			if (!hash.empty() && CryptographyHelper::Md5(part) != hash) throw FileError("it isn't the one of the server's list");
			MoveIntoPlace(part, destination);
		}
		catch (const std::exception& problem)
		{
			error = problem.what();
		}
		// After a success only the mark is left to remove. After a refusal the part has to go too,
		// or the next start would go on with bad bytes.
		Forget(part);
		return error;
	};
	const auto error = Background::Start(take);
	co_await Background::UntilDone(error);
	if (error.get().empty()) co_return UpdateManifests();
	Devorla::LogWarningFormat(RequestTag, "{0} is refused: {1}", m_RelativePath, error.get());
	m_Outcome = Reason::InvalidResponse;
}

void AssetDownloadRequest::UpdateManifests() const
{
	const auto server = ManifestManager::ServerManifest();
	const auto* entry = server ? server->Find(m_RelativePath) : nullptr;
	// The local list takes over the server's entry; without an entry, or without a local list,
	// nothing changes.
	if (entry && ManifestManager::LocalManifest()) ManifestManager::LocalManifest()->Update(m_RelativePath, *entry);
}

}
