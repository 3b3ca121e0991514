#pragma once
#include "AssetDownloadRequest.h"
#include <engine/core/JsonMapper.h>

namespace Radaz::Downloads::Requests
{

// A small file beside a large one that names its version. It is always fetched, and then the large one if that has changed
// or is missing; the listeners hear of the large one. Without a network what is here has to do.
class ManifestRequest : public AssetDownloadRequest
{
public:
	explicit ManifestRequest(std::string relativePath) : AssetDownloadRequest(std::move(relativePath)) { IsFetchedAnyway = true; }

	struct Entry
	{
		std::string RelativePath, AssetFileHash, EngineVersion;

		bool operator==(const Entry& other) const; // versions of the engine only count where both name one
		FIELDS(RelativePath, AssetFileHash, EngineVersion)
	};

protected:
	void OnSuccess() override;
	void OnFail(Downloads::FailReason reason) override;
	void OnComplete() override;
	std::filesystem::path Destination() const override; // beside the old one until the large file is here
	int64_t LargestSize() const override { return 1 << 20; }

private:
	static std::optional<Entry> Load(const std::filesystem::path& file);
	std::filesystem::path CurrentFile() const { return AssetDownloadRequest::Destination(); }
	void StartContent(const Entry& wanted, bool isFetchedAnyway);

	bool m_IsHandedOver = false;
};

}
