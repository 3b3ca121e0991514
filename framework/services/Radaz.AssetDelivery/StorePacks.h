#pragma once
#include <engine/core/Routine.h>
#include <filesystem>

namespace Radaz::AssetDelivery
{

enum class AssetDeliveryErrorCode { NoError, PackUnavailable };

// The store's large files. On a desktop each pack is a folder of bundles beside the app's data, AssetPacks/films/.
class StorePacks
{
public:
	struct Request
	{
		std::filesystem::path folder;
		AssetDeliveryErrorCode error = AssetDeliveryErrorCode::NoError;
	};

	static bool IsDownloaded(const std::string& packName);
	static Request Retrieve(const std::string& packName);
};

}
