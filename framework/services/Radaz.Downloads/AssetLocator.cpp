#include "AssetLocator.h"
#include "Settings/AssetDownloaderConfiguration.h"
#include <Radaz.Platforms/PlatformDirectoryResolver.h>
#include <engine/files/Uri.h>
#include <engine/web/WebRequest.h>

namespace Radaz::Downloads
{

using Settings::AssetDownloaderConfiguration;

namespace
{

std::string BundleDirectory() { return "Bundles/" + Platforms::PlatformDirectoryResolver::GetPlatformName() + "/"; }

}

std::string AssetLocator::RemoteHost()
{
	const auto* configuration = AssetDownloaderConfiguration::Instance();
	return configuration ? configuration->RemoteHost() : "";
}

std::string AssetLocator::GetRemoteUri(const std::string& path)
{
	if (RemoteHost().empty()) return {};
	std::string uri = fmt::format("https://{}/{}/dev", RemoteHost(), Device::Version);
	for (const auto& part : std::filesystem::path(path)) uri += "/" + EscapeUri(part.string());
	return uri;
}

std::string AssetLocator::GetBundlePath(const std::string& path) { return path.find(BundleDirectory()) == path.npos ? BundleDirectory() + path : path; }
bool AssetLocator::BundleIsForCurrentPlatform(const std::string& filename) { return filename.starts_with(BundleDirectory()); }

void AssetLocator::AddContentHeaders(WebRequest& request)
{
	const auto* configuration = AssetDownloaderConfiguration::Instance();
	if (configuration && !configuration->SignedCookiePairs().empty()) request.SetHeader("Cookie", fmt::format("{}", fmt::join(configuration->SignedCookiePairs(), ";")));
}

void AssetLocator::RequestHead(const std::string& uri, Callback<WebRequest&> callback)
{
	const auto head = WebRequest::Head(uri);
	AddContentHeaders(*head);
	head->Send(std::move(callback));
}

}
