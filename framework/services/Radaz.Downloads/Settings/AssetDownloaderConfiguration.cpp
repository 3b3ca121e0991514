/*
 * Registers the configuration class with the engine; its logic is in the header.
 */
#include "AssetDownloaderConfiguration.h"

namespace Radaz::Downloads::Settings
{

REGISTER(AssetDownloaderConfiguration)

}
