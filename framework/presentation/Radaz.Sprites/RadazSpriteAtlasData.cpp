#include "RadazSpriteAtlasData.h"
#include "RadazSprite.h"

namespace Radaz::Sprites
{

REGISTER(RadazSpriteAtlasData)

int RadazSpriteAtlasData::GetCurrentResolutionIndex() const
{
	int result = int(_resolutions.size()) - 1;
	for (int i = result; i >= 0; --i)
	{
		if (RadazSprite::ScreenScale() < _resolutions[i]->Scale()) return result;
		result = i;
	}
	return result;
}

std::shared_ptr<SpriteData> RadazSpriteAtlasData::GetCurrentResolutionSpriteDataByIndex(int index)
{
	if (_currentResolutionIndex == InvalidResolutionIndex) _currentResolutionIndex = GetCurrentResolutionIndex();
	return GetSpriteDataByIndex(_currentResolutionIndex, index);
}

std::vector<std::shared_ptr<SpriteData>> RadazSpriteAtlasData::GetCurrentResolutionSpriteDatas() const
{
	if (_resolutions.empty()) return {};
	return _resolutions[GetCurrentResolutionIndex()]->SpriteDataList().Values();
}

std::shared_ptr<SpriteData> RadazSpriteAtlasData::GetSpriteDataByIndex(int resolution, int index) const
{
	if (_resolutions.empty()) return std::make_shared<SpriteData>();
	return _resolutions.at(resolution)->SpriteDataList()[_sprites.at(index)];
}

std::shared_ptr<SpriteData> RadazSpriteAtlasData::GetSpriteDataByIndex(int index) const
{
	return GetSpriteDataByIndex(int(_resolutions.size()) - 1, index);
}

}
