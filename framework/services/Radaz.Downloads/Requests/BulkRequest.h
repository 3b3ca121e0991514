#pragma once
#include "AssetDownloadRequest.h"

namespace Radaz::Downloads::Requests
{

// Several files, one after the other, that report as one. Starting the same again joins what is under way.
//
//     const auto update = BulkRequest::CreateOrGetRequest("Stickers", {"a.png", "b.png"});
//     update->OnCompleted.Add(this, &Album::OnUpdated);
//     update->StartDownload();
class BulkRequest : public AssetDownloadRequest
{
public:
	const std::string Tag;
	bool AbortOnChildRequestFailed = true; // otherwise it goes on with the next, and ends well
	Listeners OnFileStartDownload, OnChildRequestSucceeded;

	BulkRequest(std::string tag, const std::vector<std::string>& bundleRelativePaths);
	static std::shared_ptr<BulkRequest> CreateOrGetRequest(const std::string& tag, const std::vector<std::string>& bundleRelativePaths);

	void Enqueue(const std::string& bundleRelativePath); // one more, also while the others are under way
	const std::vector<std::string>& RequestQueue() const { return m_Paths; } // each path once
	int ChildRequestCount() const { return int(m_Paths.size()); }
	int RequestsCompleted() const { return int(m_RequestsCompleted); }
	const std::shared_ptr<AssetDownloadRequest>& ActiveRequest() const { return m_Active; } // none between two, and before the first
	AssetDownloadRequest* GetFailingRequest() override { return m_RequestThatFailed.get(); } // the first
	bool AbortRequest() override;

protected:
	Routine Send() override;
	void OnDisposed() override;

private:
	std::shared_ptr<AssetDownloadRequest> RequestFor(const std::string& path);
	void OnChildProgress(AssetDownloadRequest& child) { SetProgress((float(m_RequestsCompleted) + child.Progress()) / float(m_Paths.size())); }

	std::vector<std::string> m_Paths;
	size_t m_RequestsCompleted = 0;
	std::shared_ptr<AssetDownloadRequest> m_Active, m_RequestThatFailed;
};

}
