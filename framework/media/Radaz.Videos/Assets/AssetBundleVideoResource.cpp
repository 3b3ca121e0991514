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
public:
	VideoClip* Clip() const override
	{
		VideoClip* film = VideoResource::Clip();
		return film ? film : Find(); // it may have come since
	}

protected:
	void OnWake() override { if (VideoClip* film = Find()) SetClip(film); }

private:
	VideoClip* Find() const
	{
		constexpr std::string_view Platform = "${Application.platform}";
		std::string path = _assetBundlePath;
		if (const size_t at = path.find(Platform); at != path.npos) path.replace(at, Platform.size(), Platforms::PlatformDirectoryResolver::GetPlatformName());
		const Bundle* bundle = Bundle::FindOpen(std::filesystem::path(path).filename().string());
		if (const auto file = Downloads::FileIO::Files::FindBundle(path); !bundle && !file.empty()) bundle = Bundle::Open(file);
		return bundle ? bundle->Load<VideoClip>(_assetKey) : nullptr;
	}

	std::string _assetBundlePath, _assetKey;

	FIELDS(_assetBundlePath, _assetKey)
};
REGISTER(AssetBundleVideoResource)

}
