#pragma once
#include "AssetDownloadRequest.h"
#include <engine/bundles/Bundle.h>
#include <engine/drawing/Texture.h>

namespace Radaz::Downloads::Requests
{

// Makes the request that can read what it fetches: by the file's extension, else, for bundles, by their folder.
//
//     const auto request = RequestFactory::CreateRequest<TextDownloadRequest>("Texts/news.json");
//     ...
//     m_News->SetText(request->GetRequestContents());
class RequestFactory
{
public:
	static std::shared_ptr<AssetDownloadRequest> CreateRequest(const std::string& relativePath); // std::invalid_argument for a file of no known kind
	static bool IsSupported(const std::string& relativePath);
	template <class T> static std::shared_ptr<T> CreateRequest(const std::string& relativePath)
	{
		if (auto request = std::dynamic_pointer_cast<T>(CreateRequest(relativePath))) return request;
		throw std::invalid_argument(relativePath + " is of another kind");
	}
};

class TextDownloadRequest : public AssetDownloadRequest
{
public:
	using AssetDownloadRequest::AssetDownloadRequest;
	std::string GetRequestContents() const; // empty when the file is gone

protected:
	void Check(const std::filesystem::path& file) const override;
	int64_t LargestSize() const override { return 16 << 20; }
};

class TextureDownloadRequest : public AssetDownloadRequest
{
public:
	using AssetDownloadRequest::AssetDownloadRequest;
	void SetFallbackTexture(Texture* fallbackTexture) { m_Fallback = fallbackTexture; } // with one it never fails
	Texture* GetRequestContents() const;

protected:
	void OnFail(Downloads::FailReason reason) override;
	void Check(const std::filesystem::path& file) const override;
	int64_t LargestSize() const override { return 64 << 20; }

private:
	Ref<Texture> m_Fallback;
};

class BundleDownloadRequest : public AssetDownloadRequest
{
public:
	explicit BundleDownloadRequest(const std::string& path);
	Bundle* GetRequestContents() const; // opened

protected:
	void Check(const std::filesystem::path& file) const override;
};

}
