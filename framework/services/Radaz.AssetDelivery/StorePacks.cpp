#include "StorePacks.h"
#include <engine/files/FileAccess.h>

namespace Radaz::AssetDelivery
{

StorePacks::Request StorePacks::Retrieve(const std::string& packName)
{
	const auto folder = PathBelow(AppFolders::Get().shipped / "AssetPacks", packName);
	const bool isThere = folder && std::filesystem::is_directory(*folder);
	return {isThere ? *folder : "", isThere ? AssetDeliveryErrorCode::NoError : AssetDeliveryErrorCode::PackUnavailable};
}

bool StorePacks::IsDownloaded(const std::string& packName) { return Retrieve(packName).error == AssetDeliveryErrorCode::NoError; }

}
