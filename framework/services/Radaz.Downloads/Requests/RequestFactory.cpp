/*
 * Chooses a request class for a path and gives each class its way to check a fetched file and to
 * read it back. CreateRequest and IsSupported both ask FindKind, so they agree on what is
 * supported. The Check methods run while a file is being accepted, and GetRequestContents belongs
 * after completion, except for a picture with a fallback.
 */
#include "RequestFactory.h"
#include "../AssetLocator.h"
#include "../FileIO/Files.h"
#include "ManifestRequest.h"
#include <engine/drawing/Picture.h>
#include <engine/files/FileAccess.h>
#include <engine/files/Json.h>

namespace Radaz::Downloads::Requests
{

namespace
{

using Make = std::shared_ptr<AssetDownloadRequest> (*)(const std::string& path);
// Each kind gets a function of the same signature, so the table can hold plain pointers. T needs a
// constructor that takes the path.
template <class T> std::shared_ptr<AssetDownloadRequest> MakeOf(const std::string& path) { return std::make_shared<T>(path); }

// Sound and film are only fetched; what shall be played comes in bundles.
const std::map<std::string, Make, std::less<>> Kinds{
	{".mp3", &MakeOf<AssetDownloadRequest>}, {".mp4", &MakeOf<AssetDownloadRequest>}, {".bundle", &MakeOf<BundleDownloadRequest>}, {".manifest", &MakeOf<ManifestRequest>},
	{".txt", &MakeOf<TextDownloadRequest>}, {".xml", &MakeOf<TextDownloadRequest>}, {".yaml", &MakeOf<TextDownloadRequest>}, {".json", &MakeOf<TextDownloadRequest>},
	{".png", &MakeOf<TextureDownloadRequest>}, {".jpeg", &MakeOf<TextureDownloadRequest>}, {".jpg", &MakeOf<TextureDownloadRequest>}, {".tga", &MakeOf<TextureDownloadRequest>}, {".gif", &MakeOf<TextureDownloadRequest>}};

// The table goes first, so "x/a.json" is text even if its folder would make it a bundle.
// Extensions must match exactly, dot and case included: "a.png" is found, "a.PNG" is left to the
// bundle test.
Make FindKind(const std::string& path)
{
	const auto kind = Kinds.find(std::filesystem::path(path).extension().string());
	if (kind != Kinds.end()) return kind->second;
	return AssetLocator::IsBundle(path) ? &MakeOf<BundleDownloadRequest> : nullptr;
}

void NeedComplete(const AssetDownloadRequest& request, const char* what)
{
	if (!request.IsComplete()) throw std::logic_error(fmt::format("The request has not finished downloading; cannot get {} from {}", what, request.RelativePath()));
}

}

bool RequestFactory::IsSupported(const std::string& relativePath) { return FindKind(relativePath); }

std::shared_ptr<AssetDownloadRequest> RequestFactory::CreateRequest(const std::string& relativePath)
{
	if (const Make make = FindKind(relativePath)) return make(relativePath);
	const std::string extension = std::filesystem::path(relativePath).extension().string();
	throw std::invalid_argument(extension.empty() ? "There is no extension on the relative path " + relativePath
		: "Unsupported extension '" + extension + "'. Can't create request for type");
}

std::string TextDownloadRequest::GetRequestContents() const
{
	NeedComplete(*this, "text");
	return LocalPath().empty() ? "" : ReadTextFile(LocalPath());
}

void TextDownloadRequest::Check(const std::filesystem::path& file) const
{
	AssetDownloadRequest::Check(file);
	// The parsed value is dropped; what matters is whether reading it throws. Other kinds of text
	// aren't parsed.
	if (RelativePath().ends_with(".json")) JsonValue::Read(ReadTextFile(file));
}

// With a fallback every reason passed here, cancelling too, ends as a success, so listeners can't
// tell from it that the picture didn't come.
void TextureDownloadRequest::OnFail(Downloads::FailReason reason) { m_Fallback ? OnSuccess() : AssetDownloadRequest::OnFail(reason); }

Texture* TextureDownloadRequest::GetRequestContents() const
{
	if (!m_Fallback) NeedComplete(*this, "a picture");
	// The fetched copy goes before the one that the app brought along. If it can't be read, it is
	// deleted and the loop goes on to the second folder, then to the fallback, which may be null.
	for (const auto& directory : {FileIO::Files::PersistentAssets(), FileIO::Files::StreamingAssets()})
	{
		if (!directory.Exists(RelativePath())) continue;
		try
		{
			return Texture::New(Picture::Read(directory.RelativeToAbsolutePath(RelativePath())), RelativePath());
		}
		catch (const std::exception& error)
		{
			Log::Warning(fmt::format("{} is damaged: {}", RelativePath(), error.what()));
			// On the second pass the damaged file is the app's own, which isn't deleted; hence the
			// question whether there is a fetched one.
			if (FileIO::Files::PersistentAssets().Exists(RelativePath())) FileIO::Files::PersistentAssets().Delete(RelativePath()); // it is fetched anew
		}
	}
	return m_Fallback;
}

void TextureDownloadRequest::Check(const std::filesystem::path& file) const { Picture::Read(file); }

// The base class gets the bundle's path, so RelativePath() may differ from what the caller passed.
BundleDownloadRequest::BundleDownloadRequest(const std::string& path) : AssetDownloadRequest(AssetLocator::GetBundlePath(path)) {}

Bundle* BundleDownloadRequest::GetRequestContents() const
{
	NeedComplete(*this, "a bundle");
	return Bundle::Open(LocalPath());
}

void BundleDownloadRequest::Check(const std::filesystem::path& file) const { Bundle::List(file); }

}
