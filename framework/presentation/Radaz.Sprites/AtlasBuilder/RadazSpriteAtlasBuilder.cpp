/*
 * Readies a builder's settings, either as they stand or from its inherited ones, and marks them so
 * that the latter are taken just once.
 */
#include "RadazSpriteAtlasBuilder.h"

namespace Radaz::Sprites::AtlasBuilder
{

REGISTER(RadazSpriteAtlasBuilder)

void RadazSpriteAtlasBuilder::Initialize()
{
	if (_resolutions.empty()) _resolutions.emplace_back();
	_settings.IsInitialized = true;
}

void RadazSpriteAtlasBuilder::CheckSettingsFormat()
{
	if (_settings.IsInitialized) return;
	// The cast limits the assignment to the inherited part; dithering, discard color and the
	// others added later keep their values.
	static_cast<LegacyBuildSettings&>(_settings) = *this;
	_settings.IsInitialized = true;
}

}
