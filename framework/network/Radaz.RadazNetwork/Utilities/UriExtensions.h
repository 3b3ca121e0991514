#pragma once
#include <engine/drawing/Texture.h>
#include <engine/files/Json.h>
#include <memory>

struct ConfigURIs;

namespace Radaz::RadazNetwork::Utilities
{

// Where pictures and films lie on the content server. Without one the addresses have no host: then only those are there that
// came with the app.
class UriExtensions
{
public:
	static std::string BuildAssetUri(const std::string& assetName);
	static void BuildAssetUri(const std::shared_ptr<ConfigURIs>& config, std::vector<std::string>& uris); // appends all variants; none do nothing
	static Texture* PictureAt(const std::string& assetName, float shownPixels = 0); // a new one, as ContentProvider makes it; none when it isn't on the device
};

// For documents that list siblings by their codes.
class AppFilter
{
public:
	static bool IsAppInstalled(const std::string& app);
	static std::vector<std::string> TextsIn(const JsonTable& table, std::string_view key); // what else stands in the list is left out
	static void PutPinnedFifth(std::vector<std::string>& apps); // one of them always stands there, or last in a shorter list
};

}
