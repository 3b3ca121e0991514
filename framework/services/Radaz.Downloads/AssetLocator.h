#pragma once
#include <engine/core/Event.h>
#include <string>

namespace Engine { class WebRequest; }

namespace Radaz::Downloads
{

// Where things lie on the content server, and in the folders that are made after it.
class AssetLocator
{
public:
	static std::string RemoteHost(); // empty until one is configured
	static std::string GetRemoteUri(const std::string& path);  // https://content.example/1.0.0/dev/Images/a.png; empty without a host
	static std::string GetBundlePath(const std::string& path); // "ui" is Bundles/Android/ui
	static bool IsBundle(const std::string& filePath) { return filePath.starts_with("Bundles"); }
	static bool BundleIsForCurrentPlatform(const std::string& filename);
	static bool IsForCurrentPlatform(const std::string& path) { return !IsBundle(path) || BundleIsForCurrentPlatform(path); }

	static void AddContentHeaders(WebRequest& request); // they let us in
	static void RequestHead(const std::string& uri, Callback<WebRequest&> callback); // what the server says of a file without sending it
};

}
