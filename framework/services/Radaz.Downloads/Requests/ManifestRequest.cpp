/*
 * Fetches a small version file to a path beside the one in use, compares the two entries, and
 * leaves the rest to a second request for the large file. OnSuccess and OnFail both go through
 * StartContent when there is content to hand on. The new version file takes the old one's name
 * only after that content has succeeded, so an interrupted download is noticed at the next
 * comparison.
 */
#include "ManifestRequest.h"
#include "../FileIO/Files.h"
#include "RequestFactory.h"
#include <engine/files/FileAccess.h>

namespace Radaz::Downloads::Requests
{

using Reason = Downloads::FailReason;

// Not transitive: an entry without EngineVersion equals one with "1" and one with "2", which
// differ from each other. So it can't serve as a key's equality.
bool ManifestRequest::Entry::operator==(const Entry& other) const
{
	return RelativePath == other.RelativePath && AssetFileHash == other.AssetFileHash
		&& (EngineVersion.empty() || other.EngineVersion.empty() || EngineVersion == other.EngineVersion);
}

std::filesystem::path ManifestRequest::Destination() const
{
	const auto current = CurrentFile();
	return current.empty() ? current : std::filesystem::path(current.string() + "__NEW");
}

std::optional<ManifestRequest::Entry> ManifestRequest::Load(const std::filesystem::path& file)
{
	try
	{
		const auto text = ReadFileIfThere(file);
		const Entry entry = text ? FromJson<Entry>(JsonValue::Read(*text)) : Entry();
		const bool isContent = RequestFactory::IsSupported(entry.RelativePath) && !entry.RelativePath.ends_with(".manifest"); // or it might name itself, without end
		return isContent ? std::optional(entry) : std::nullopt;
	}
	catch (const std::exception&)
	{
		return {};
	}
}

// After OnFail the new version file has been removed, so the success handler finds nothing to
// rename and the current one stays.
void ManifestRequest::StartContent(const Entry& wanted, bool isFetchedAnyway)
{
	const auto content = RequestFactory::CreateRequest(wanted.RelativePath);
	content->IsChild = true;
	content->IsFetchedAnyway = isFetchedAnyway;
	// The version counts from when its content is in place.
	content->OnSucceeded.Add([from = Destination(), to = CurrentFile()](AssetDownloadRequest&) { if (std::filesystem::exists(from)) std::filesystem::rename(from, to); });
	Join(*content);
	m_IsHandedOver = true;
	content->StartDownload();
}

void ManifestRequest::OnSuccess()
{
	const auto wanted = Load(Destination()), current = Load(CurrentFile());
	if (!wanted) return OnFail(Reason::ManifestOfflineRequiresDownload);
	StartContent(*wanted, !current || !(*current == *wanted) || !FileIO::Files::Exists(wanted->RelativePath));
}

void ManifestRequest::OnFail(Reason reason)
{
	if (reason == Reason::Cancelled) return AssetDownloadRequest::OnFail(reason); // its content may still be on the way, and needs the version
	std::error_code missing;
	std::filesystem::remove(Destination(), missing); // an earlier start's, whose content may never have come
	const auto current = Load(CurrentFile());
	if (current && FileIO::Files::Exists(current->RelativePath)) StartContent(*current, false);
	else AssetDownloadRequest::OnFail(reason == Reason::CannotConnectToInternet ? Reason::ManifestOfflineRequiresDownload : reason);
}

// The flag is cleared as it is read, so one handover silences one completion.
void ManifestRequest::OnComplete() { if (!std::exchange(m_IsHandedOver, false)) AssetDownloadRequest::OnComplete(); }

}
