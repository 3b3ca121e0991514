#pragma once
#include <set>
#include <string>
#include <vector>

namespace Radaz::AssetDelivery::Configuration
{

enum class BundleMode { DoNotPackage, InstallTime, FastFollow, OnDemand };

// Which packs the store has for the app, Configs/PlayAssetPackConfig.json:
//
//     {"assetPacks": [{"name": "films", "deliveryMode": "OnDemand"}]}
//
// and which groups of bundles in the pack AddressableAssets have addresses, Configs/PlayAddressableAssets.json: ["films"]
class AssetDeliveryConfiguration
{
public:
	AssetDeliveryConfiguration();

	std::vector<std::string> GetPacksOfDeliveryMode(BundleMode deliveryMode) const;
	bool HasPack(std::string_view name) const;
	bool IsAddressableGroup(const std::string& groupName) const { return m_AddressableGroups.contains(groupName); } // in small letters

	// "films_assets_all_0123.bundle" is of the group "films". Empty for other files.
	static std::string GroupOf(const std::string& bundleName);

private:
	std::vector<std::pair<std::string, BundleMode>> m_AssetPacks;
	std::set<std::string> m_AddressableGroups;
};

}
