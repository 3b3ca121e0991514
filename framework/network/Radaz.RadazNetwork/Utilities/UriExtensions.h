#pragma once
#include <memory>
#include <string>
#include <vector>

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
};

class AppFilter
{
public:
	static bool IsAppInstalled(const std::string& app); // a sibling, by its code
};

}
