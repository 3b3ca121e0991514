/*
 * Runs several downloads one after the other and reports them as one request. Send walks through
 * the paths, with the number of finished ones as its index, and gets a child for each from
 * RequestFor. It waits for that child before it takes the next. The progress of the child is
 * blended into that of the whole, and its failure either ends the run or is only told.
 */
#include "BulkRequest.h"
#include "../AssetDownloader.h"
#include "RequestFactory.h"
#include <Radaz.Pausing/PauseManager.h>

namespace Radaz::Downloads::Requests
{

// The base gets an empty path, which its own Send would refuse; the Send of this class replaces
// it.
BulkRequest::BulkRequest(std::string tag, const std::vector<std::string>& bundleRelativePaths) : AssetDownloadRequest(""), Tag(std::move(tag))
{
	for (const std::string& path : bundleRelativePaths) Enqueue(path);
}

void BulkRequest::Enqueue(const std::string& bundleRelativePath)
{
	if (IsComplete()) throw std::logic_error("You are trying to enqueue a request to a bulk download request that has already finished.");
	// Empty and repeated paths are dropped silently. Send reads the size anew in each round, so a
	// path added under way is still fetched.
	if (!bundleRelativePath.empty() && std::ranges::find(m_Paths, bundleRelativePath) == m_Paths.end()) m_Paths.push_back(bundleRelativePath);
}

std::shared_ptr<BulkRequest> BulkRequest::CreateOrGetRequest(const std::string& tag, const std::vector<std::string>& bundleRelativePaths)
{
	// It is made first so that both lists have lost their duplicates before they are compared: a,
	// a, b matches b, a.
	const auto created = std::make_shared<BulkRequest>(tag, bundleRelativePaths);
	const auto held = AssetDownloader::Instance().GetBulkDownloadRequest(tag);
	return held && std::ranges::is_permutation(held->m_Paths, created->m_Paths) ? held : created;
}

std::shared_ptr<AssetDownloadRequest> BulkRequest::RequestFor(const std::string& path)
{
	if (const auto held = AssetDownloader::Instance().GetRequest(path))
	{
		if (!held->IsDownloading()) held->IsChild = true; // or it would wait until this one has ended
		// Send starts it itself, so it must not wait in the queue as well.
		AssetDownloader::Instance().RemoveQueuedRequest(held);
		return held;
	}
	const auto created = RequestFactory::IsSupported(path) ? RequestFactory::CreateRequest(path) : std::make_shared<AssetDownloadRequest>(path); // a file can be fetched that nobody can read
	created->IsChild = true;
	return created;
}

Routine BulkRequest::Send()
{
	Begin();
	m_RequestsCompleted = 0;
	m_RequestThatFailed = nullptr;
	while (m_RequestsCompleted < m_Paths.size())
	{
		co_await Pausing::WaitIfPaused();
		m_Active = RequestFor(m_Paths[m_RequestsCompleted]);
		Log::Guard(this, [&] { OnFileStartDownload(*m_Active); });
		m_Active->OnProgressUpdated.Add(this, &BulkRequest::OnChildProgress);
		m_Active->StartDownload();
		co_await *m_Active;
		// The child is kept here while its end is told, though it is no longer the active one.
		const auto child = std::exchange(m_Active, nullptr);
		if (child->Failed() && !m_RequestThatFailed)
		{
			m_RequestThatFailed = child;
			if (AbortOnChildRequestFailed) co_return End(child->FailReason());
			// Only the event is told, without OnFail, so m_FailReason stays None and the run can
			// still end well.
			Tell(OnFailed);
		}
		++m_RequestsCompleted;
		// A failed child counts as done too. With four paths, two done and the third half way,
		// OnChildProgress has given 0.625; here it becomes 0.75.
		SetProgress(float(m_RequestsCompleted) / float(m_Paths.size()));
		if (!child->Failed()) Log::Guard(this, [&] { OnChildRequestSucceeded(*child); });
	}
	// An empty list gets here at once and ends well.
	End(Downloads::FailReason::None);
}

bool BulkRequest::AbortRequest()
{
	// The member is emptied first, so that whoever hears of the child's end finds no active
	// request.
	if (const auto child = std::exchange(m_Active, nullptr)) AssetDownloader::Instance().AbortRequest(child);
	return AssetDownloadRequest::AbortRequest();
}

void BulkRequest::OnDisposed()
{
	AssetDownloadRequest::OnDisposed();
	OnFileStartDownload.Clear();
	OnChildRequestSucceeded.Clear();
}

}
