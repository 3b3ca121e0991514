#include "VideoResource.h"
#include <Radaz.Downloads/FileIO/Files.h>
#include <Radaz.Platforms/PlatformDirectoryResolver.h>
#include <engine/bundles/Bundle.h>

namespace Radaz::Videos::Assets
{

// A film that came later than the app, in a bundle, which is opened for it and stays open.
//
//     <AssetBundleVideoResource _assetBundlePath="Bundles/${Application.platform}/films" _assetKey="Trailer"/>
class AssetBundleVideoResource : public VideoResource
{
protected:
	void OnWake() override
	{
		constexpr std::string_view Platform = "${Application.platform}";
		std::string path = _assetBundlePath;
		if (const size_t at = path.find(Platform); at != path.npos) path.replace(at, Platform.size(), Platforms::PlatformDirectoryResolver::GetPlatformName());
		const Bundle* bundle = Bundle::FindOpen(std::filesystem::path(path).filename().string());
		if (const auto file = Downloads::FileIO::Files::FindBundle(path); !bundle && !file.empty()) bundle = Bundle::Open(file);
		if (bundle) SetClip(bundle->Load<VideoClip>(_assetKey));
	}

private:
	std::string _assetBundlePath, _assetKey;

	FIELDS(_assetBundlePath, _assetKey)
};
REGISTER(AssetBundleVideoResource)

}
