/*
 * Keeps the whole record of an atlas build in one component: what went in, at which scales, with
 * which settings, and the size and wastage of the result. Most of it is handed out by reference,
 * so callers edit the stored lists and settings directly, while the final figures can only be read
 * here.
 */
#pragma once
#include "../RadazSpriteAtlasData.h"
#include "AtlasBuilderResolution.h"
#include "RadazSpriteAtlasBuildSettings.h"
#include "RadazSpriteAtlasBuilderTextureListContainer.h"
#include <engine/drawing/Material.h>
#include <engine/drawing/Texture.h>

namespace Radaz::Sprites::AtlasBuilder
{

// Remembers how an atlas was put together by hand: its source textures, the scales, the settings and what came out.
class RadazSpriteAtlasBuilder : public Component, public LegacyBuildSettings
{
public:
	std::vector<Ref<Material>> AtlasMaterials;
	std::vector<Ref<Texture>> AtlasTextures;

	RadazSpriteAtlasBuilderTextureListContainer& TextureInfoContainer() { return _textureInfoContainer; }
	std::vector<RadazSpriteAtlasBuilderTextureListContainer>& TextureGroupInfoContainers() { return _textureGroupInfoContainers; }
	std::vector<AtlasBuilderResolution>& Resolutions() { return _resolutions; }
	// Not the fields that the builder inherits under the same names: Settings().ShaderType and
	// ShaderType are two values, and only CheckSettingsFormat carries one over to the other.
	RadazSpriteAtlasBuildSettings& Settings() { return _settings; }
	int FinalAtlasWidth() const { return _finalAtlasWidth; }
	int FinalAtlasHeight() const { return _finalAtlasHeight; }
	float FinalAtlasWastage() const { return _finalAtlasWastage; }
	RadazSpriteAtlasData* AtlasData() const { return _atlasData; }
	int NumberOfAtlases() const { return int(AtlasTextures.size()); }

	// Adds a default scale if there is none. It also marks the settings as initialized, so for a
	// builder of the first format CheckSettingsFormat has to run before it, or the old values are
	// never taken over.
	void Initialize();
	void CheckSettingsFormat(); // takes the settings of the first format over, once

private:
	RadazSpriteAtlasBuilderTextureListContainer _textureInfoContainer;
	// The 1 is a count: there is one empty group from the start.
	std::vector<RadazSpriteAtlasBuilderTextureListContainer> _textureGroupInfoContainers{1};
	std::vector<AtlasBuilderResolution> _resolutions;
	RadazSpriteAtlasBuildSettings _settings;
	int _finalAtlasWidth = 0;
	int _finalAtlasHeight = 0;
	float _finalAtlasWastage = 0;
	Ref<RadazSpriteAtlasData> _atlasData;

	FIELDS(_textureInfoContainer, _textureGroupInfoContainers, _resolutions, _settings, _finalAtlasWidth, _finalAtlasHeight,
		_finalAtlasWastage, _atlasData, AtlasMaterials, AtlasTextures)
};

}
