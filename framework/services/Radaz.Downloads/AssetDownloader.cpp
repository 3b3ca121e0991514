#include "AssetDownloader.h"
#include "AssetLocator.h"
#include "CryptographyHelper.h"
#include "FileIO/Files.h"
#include "Requests/BulkRequest.h"
#include "Utilities/Background.h"
#include <Radaz.Core/CoreServices.h>
#include <Radaz.Localization/Services/ILocalizationService.h>
#include <Radaz.Types/Errors.h>
#include <engine/files/Unicode.h>
#include <engine/web/WebRequest.h>

namespace Radaz::Downloads
{

REGISTER(AssetDownloader)

using Requests::AssetDownloadState;
using Requests::BulkRequest;

void AssetDownloader::Download(const Shared& request)
{
	const bool isBulk = dynamic_cast<BulkRequest*>(request.get());
	if (!isBulk && request->RelativePath().empty()) throw ArgumentError("You can't start a request without defining it's FilePath.", "request");
	const Shared held = isBulk ? FindInRequests([&](const Shared& each) { return each == request; }) : GetRequest(request->RelativePath());
	if (!held) StartRoutine(RequestWrapperRoutine(request));
	else if (held != request)
	{
		request->Join(*held);
		if (!request->IsChild || !RemoveQueuedRequest(held)) return;
		held->IsChild = true; // or it would wait for those who wait for the child
		held->IsFetchedAnyway |= request->IsFetchedAnyway;
		StartRoutine(RequestWrapperRoutine(held));
	}
}

Routine AssetDownloader::RequestWrapperRoutine(Shared request)
{
	if (m_IsYielding) co_return m_Yielded.push_back(request);
	const bool takesSlot = !request->IsChild;
	if (takesSlot && !HasFreeSlot()) co_return m_Pending.push_back(request);
	m_Slots += takesSlot;
	if (std::ranges::find(m_Active, request) == m_Active.end()) m_Active.push_back(request);
	const RoutineHandle sending = StartRoutine(request->Send());
	request->m_Routine = sending;
	if (sending.IsRunning()) co_await sending;
	if (!request->IsDownloading()) std::erase(m_Active, request); // else it has begun anew meanwhile
	m_Slots -= takesSlot;
	StartPending();
}

void AssetDownloader::StartPending()
{
	while (!m_Pending.empty() && HasFreeSlot())
	{
		const Shared next = m_Pending.front();
		m_Pending.erase(m_Pending.begin());
		StartRoutine(RequestWrapperRoutine(next));
	}
}

bool AssetDownloader::AbortRequest(const Shared& request)
{
	const Shared held = request; // which may be an entry of these
	for (auto* requests : {&m_Active, &m_Pending, &m_Yielded}) std::erase(*requests, held);
	return held->AbortRequest();
}

void AssetDownloader::AbortAllRequests()
{
	for (auto* requests : {&m_Active, &m_Pending, &m_Yielded})
		for (const Shared& each : std::exchange(*requests, {})) each->AbortRequest();
}

void AssetDownloader::SetMaxConcurrentRequests(int maxConcurrentRequests)
{
	if (maxConcurrentRequests == 0) throw ArgumentError("The value for maxConcurrentRequests MUST be bigger then 0 or -1 for unlimited requests.", "maxConcurrentRequests");
	m_MaxConcurrentRequests = maxConcurrentRequests;
	StartPending();
}

void AssetDownloader::ResumeYieldedRequests()
{
	m_IsYielding = false;
	for (const Shared& each : std::exchange(m_Yielded, {})) StartRoutine(RequestWrapperRoutine(each));
}

void AssetDownloader::Clear()
{
	for (auto* requests : {&m_Active, &m_Pending, &m_Yielded}) for (const Shared& each : std::exchange(*requests, {})) each->OnDisposed();
	SingletonComponent::Clear();
}

AssetDownloader::Shared AssetDownloader::GetRequest(std::string_view relativePath) const
{
	return FindInRequests([&](const Shared& each) { return each->RelativePath() == relativePath; });
}

std::shared_ptr<BulkRequest> AssetDownloader::GetBulkDownloadRequest(std::string_view tag) const
{
	return std::dynamic_pointer_cast<BulkRequest>(FindInRequests([&](const Shared& each)
	{
		const auto* bulk = dynamic_cast<BulkRequest*>(each.get());
		return bulk && bulk->Tag == tag;
	}));
}

AssetDownloadState AssetDownloader::GetRequestState(std::string_view assetPath) const
{
	const Shared held = GetRequest(assetPath);
	const auto isIn = [&](const std::vector<Shared>& requests) { return std::ranges::find(requests, held) != requests.end(); };
	if (!held) return AssetDownloadState::NotStarted;
	return isIn(m_Active) ? AssetDownloadState::Downloading : isIn(m_Pending) ? AssetDownloadState::Queued : AssetDownloadState::Yielded;
}

void AssetDownloader::DeleteBundle(const std::string& bundleName) { FileIO::Files::PersistentAssets().Delete(AssetLocator::GetBundlePath(bundleName)); }
bool AssetDownloader::FileExists(const std::string& filePath) { return FileIO::Files::Exists(filePath); }

std::string AssetDownloader::GetLocalizedBundleName(const std::string& bundleName, std::string_view locale)
{
	const std::string extension = std::filesystem::path(bundleName).extension().string();
	return bundleName.substr(0, bundleName.size() - extension.size()) + "_" + ToLower(locale) + extension;
}

std::string AssetDownloader::GetLocalizedBundleName(const std::string& bundleName)
{
	const auto* localization = Core::CoreServices::Get<Localization::Services::ILocalizationService>();
	return localization && localization->Locale() ? GetLocalizedBundleName(bundleName, localization->Locale()->ID()) : bundleName;
}

void AssetDownloader::RequestServerHash(const std::string& uri, Callback<std::optional<std::string>> callback)
{
	AssetLocator::RequestHead(uri, [callback = std::move(callback)](WebRequest& answer)
	{
		std::optional<std::string> hash;
		if (answer.Result() == WebResult::Success) std::erase(hash.emplace(answer.Header("ETag")), '"');
		callback(std::move(hash));
	});
}

void AssetDownloader::ValidateUpToDate(const std::string& relativePath, Callback<bool> callback)
{
	const auto file = FileIO::Files::GetLocalPath(relativePath);
	if (file.empty()) return callback(true);
	RequestServerHash(AssetLocator::GetRemoteUri(relativePath), [file, callback = std::move(callback)](std::optional<std::string> hash)
	{
		const std::function<bool()> isOutdated = [file, hash = hash.value_or("")] { return !hash.empty() && hash != CryptographyHelper::Md5(file); };
		Utilities::Background::Run<bool>(&Instance(), isOutdated, [callback](std::shared_future<bool> answer) { callback(answer.get()); });
	});
}

}
