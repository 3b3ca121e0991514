#include "AssetDeliveryConfiguration.h"
#include <Radaz.Debugging/Devorla.h>
#include <Radaz.Json/RadazJson.h>
#include <engine/core/EnumNames.h>
#include <engine/core/Resources.h>
#include <engine/files/Unicode.h>

namespace Radaz::AssetDelivery::Configuration
{

namespace
{

JsonValue ReadDocument(std::string_view path)
{
	const auto* document = Resources::Load<TextAsset>(path);
	return document ? Json::RadazJson::JSONDecode(document->text) : JsonValue();
}

}

AssetDeliveryConfiguration::AssetDeliveryConfiguration()
{
	const JsonValue packs = ReadDocument("Configs/PlayAssetPackConfig"), groups = ReadDocument("Configs/PlayAddressableAssets");
	for (const char* list : {"assetBundles", "assetPacks"})
		for (const JsonValue& pack : packs[list].List())
		{
			const std::string name = pack["name"].Text();
			const auto mode = EnumValue<BundleMode>(pack["deliveryMode"].Text());
			if (!name.empty() && mode && !HasPack(name)) m_AssetPacks.emplace_back(name, *mode);
			else if (pack.IsTable()) Debugging::Devorla::LogWarningFormat("AssetDelivery", "the pack \"{0}\" is left out: it has no name or delivery mode, or is there twice", name);
		}
	for (const JsonValue& group : groups.List()) m_AddressableGroups.insert(ToLower(group.Text()));
}

bool AssetDeliveryConfiguration::HasPack(std::string_view name) const { return std::ranges::any_of(m_AssetPacks, [&](const auto& pack) { return pack.first == name; }); }

std::vector<std::string> AssetDeliveryConfiguration::GetPacksOfDeliveryMode(BundleMode deliveryMode) const
{
	std::vector<std::string> names;
	for (const auto& [name, mode] : m_AssetPacks) if (mode == deliveryMode) names.push_back(name);
	return names;
}

std::string AssetDeliveryConfiguration::GroupOf(const std::string& bundleName)
{
	const std::string name = ToLower(bundleName);
	size_t end = 0; // the later one counts: a group may be called "ui_assets_menu"
	for (const char* kind : {"_assets", "_scenes"})
		if (const size_t at = name.find(kind); at != name.npos) end = std::max(end, at);
	return name.substr(0, end);
}

}
