#include "AssetDeliveryService.h"
#include <Radaz.Core/CoreServices.h>
#include <Radaz.Debugging/Devorla.h>
#include <Radaz.Initialization/AppInitializer.h>
#include <engine/bundles/Addresses.h>
#include <engine/core/EnumNames.h>
#include <engine/core/Scenes.h>
#include <engine/files/FileAccess.h>

namespace Radaz::AssetDelivery
{

using Configuration::AssetDeliveryConfiguration;
using Configuration::BundleMode;
using Debugging::Devorla;

namespace Services
{

REGISTER(AssetDeliveryService)

namespace { constexpr const char* AddressablePack = "AddressableAssets"; }

Routine AssetDeliveryService::DownloadAssetPacks()
{
	Devorla::Log("Checking and Downloading Required AssetPacks.");
	for (const BundleMode mode : {BundleMode::InstallTime, BundleMode::FastFollow, BundleMode::OnDemand})
		for (const std::string& name : m_Configuration->GetPacksOfDeliveryMode(mode))
		{
			co_await NextFrame();
			Log::Guard(this, [&] { Register(name); }); // the app begins without one that can't be read
		}
}

void AssetDeliveryService::Register(const std::string& packName)
{
	Devorla::Log("Retrieving Pack - " + packName);
	const StorePacks::Request pack = StorePacks::Retrieve(packName);
	if (pack.error != AssetDeliveryErrorCode::NoError)
		return Devorla::LogError(fmt::format("Error Downloading Pack \"{}\".\nError: {}", packName, EnumName(pack.error)));
	m_Packs[packName] = pack.folder;
	if (packName == AddressablePack) PutAddresses(pack.folder);
}

void AssetDeliveryService::PutAddresses(const std::filesystem::path& folder) const
{
	for (const auto& entry : std::filesystem::directory_iterator(folder))
		if (IsAssetPack(entry.path().filename().string()))
			Log::Guard(this, [&] { Addresses::PutAll(entry.path()); }); // a broken one keeps nobody from his game
}

std::filesystem::path AssetDeliveryService::Find(const std::string& packName, const std::string& bundleName) const
{
	const auto pack = m_Packs.find(packName);
	if (pack == m_Packs.end())
	{
		Devorla::LogError("Error Getting Asset Location for Pack: " + packName);
		return {};
	}
	const auto file = PathBelow(pack->second, bundleName);
	if (file && std::filesystem::is_regular_file(*file)) return *file;
	Devorla::LogError("Failed to load asset bundle from pack " + packName + ", bundle relative path: " + bundleName);
	return {};
}

Bundle* AssetDeliveryService::GetAssetBundle(const std::string& packName, const std::string& bundleName)
{
	const auto file = Find(packName, bundleName);
	return file.empty() ? nullptr : Bundle::Open(file);
}

void AssetDeliveryService::GetAssetBundleAsync(const std::string& packName, const std::string& bundleName, Callback<Bundle*> onLoaded)
{
	if (!m_Packs.contains(packName) && StorePacks::IsDownloaded(packName)) Register(packName);
	StartRoutine(LoadBundle(Find(packName, bundleName), std::move(onLoaded)));
}

Routine AssetDeliveryService::LoadBundle(std::filesystem::path file, Callback<Bundle*> onLoaded)
{
	co_await NextFrame();
	if (file.empty()) co_return onLoaded(nullptr);
	const Loading<Bundle> bundle = Bundle::OpenLater(file);
	co_await bundle.UntilDone();
	if (!bundle.Result()) Devorla::LogError(bundle.Error());
	onLoaded(bundle.Result());
}

}

namespace Views
{

REGISTER(PreloadView)

struct PreloadSettings : DataAsset
{
	std::string InitialScene = "Initialization";
	FIELDS(InitialScene)
};
REGISTER(PreloadSettings)

void PreloadView::OnWake() { Initialization::InitializationSceneLoader::LeaveItToFirstScene(); }

Routine PreloadView::Preload()
{
	Scenes::KeepAcrossLoads(m_Service->Owner());
	Core::CoreServices::Set<Services::IAssetDeliveryService>(Ref<Services::IAssetDeliveryService>(m_Service.Get()));
	co_await m_Service->DownloadAssetPacks();
	const auto* settings = Resources::Load<PreloadSettings>("Initialization/PreloadSettings");
	Scenes::Load(settings && !settings->InitialScene.empty() ? settings->InitialScene : "Initialization");
}

}

}
