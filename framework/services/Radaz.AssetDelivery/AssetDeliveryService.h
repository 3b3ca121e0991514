#pragma once
#include "AssetDeliveryConfiguration.h"
#include "StorePacks.h"
#include <engine/bundles/Bundle.h>
#include <engine/core/Class.h>
#include <engine/core/Component.h>

namespace Radaz::AssetDelivery::Services
{

class IAssetDeliveryService
{
public:
	virtual ~IAssetDeliveryService() = default;
	virtual Routine DownloadAssetPacks() = 0; // all that the app needs
	virtual Bundle* GetAssetBundle(const std::string& packName, const std::string& bundleName) = 0; // opened; none when it isn't there
	virtual void GetAssetBundleAsync(const std::string& packName, const std::string& bundleName, Callback<Bundle*> onLoaded) = 0;
	virtual bool IsAssetPack(const std::string& bundleName) const = 0; // "films_assets_all_0123.bundle" has addresses, and comes from the store
};

// What the store delivers with the app, after it, or when it is asked for. PreloadView has it all fetched before the app
// begins; from then on the groups' assets are loaded by their addresses like all others.
class AssetDeliveryService : public Component, public IAssetDeliveryService
{
public:
	Routine DownloadAssetPacks() override;
	Bundle* GetAssetBundle(const std::string& packName, const std::string& bundleName) override;
	void GetAssetBundleAsync(const std::string& packName, const std::string& bundleName, Callback<Bundle*> onLoaded) override;
	bool IsAssetPack(const std::string& bundleName) const override { return IsAddressableAssetPack(Configuration::AssetDeliveryConfiguration::GroupOf(bundleName)); }
	bool IsAddressableAssetPack(const std::string& groupName) const { return m_Configuration->IsAddressableGroup(groupName); } // the same by the bundle's group, "films"
	bool IsNamedAssetPack(const std::filesystem::path& path) const { return m_Configuration->HasPack(path.stem().string()); } // the store has a pack with the file's name

protected:
	void OnWake() override { m_Configuration = std::make_unique<Configuration::AssetDeliveryConfiguration>(); }

private:
	void Register(const std::string& packName);
	void PutAddresses(const std::filesystem::path& folder) const;
	std::filesystem::path Find(const std::string& packName, const std::string& bundleName) const; // empty, and told, without one
	Routine LoadBundle(std::filesystem::path file, Callback<Bundle*> onLoaded);

	std::unique_ptr<Configuration::AssetDeliveryConfiguration> m_Configuration;
	std::map<std::string, std::filesystem::path> m_Packs; // those that are here

	FIELDS()
};

}

namespace Radaz::AssetDelivery::Views
{

// A scene before the first one: it has the store's packs fetched, and then goes on to the scene that the data asset
// Initialization/PreloadSettings names.
class PreloadView : public Component
{
protected:
	void OnWake() override;
	void OnStart() override { StartRoutine(Preload()); }

private:
	Routine Preload();

	Ref<Services::AssetDeliveryService> m_Service;

	FIELDS(m_Service)
};

}
