/*
 * Holds an atlas's sprite names and resolutions, and finds sprite data by index or for the present
 * screen. An index leads through _sprites to a name, and the name to the data in the chosen
 * resolution. The resolutions must run from the largest scale to the smallest, as the searches
 * start at the end.
 */
#include "RadazSpriteAtlasData.h"
#include "AtlasDataResolution.h"
#include "Legacy/LegacySpriteData.h"
#include "RadazSprite.h"
#include <set>

namespace Radaz::Sprites
{

REGISTER(RadazSpriteAtlasData)

RadazSpriteAtlasData::RadazSpriteAtlasData() = default;
// Defined here because the header only declares LegacySpriteData, and a vector needs the whole
// type to destroy its elements.
RadazSpriteAtlasData::~RadazSpriteAtlasData() = default;
void RadazSpriteAtlasData::SetSprites(std::vector<std::string> sprites) { _sprites = std::move(sprites); }
void RadazSpriteAtlasData::SetResolutions(ResolutionList resolutions) { _resolutions = std::move(resolutions); }
void RadazSpriteAtlasData::SetLegacySpriteDataList(std::vector<Legacy::LegacySpriteData> list) { _spriteDataList = std::move(list); }
std::vector<std::shared_ptr<SpriteData>> RadazSpriteAtlasData::SpriteDataList() const { return GetCurrentResolutionSpriteDatas(); }

int RadazSpriteAtlasData::GetCurrentResolutionIndex() const
{
	int result = int(_resolutions.size()) - 1;
	for (int i = result; i >= 0; --i)
	{
		// With scales 1.40625, 0.703125 and 0.46875 and a screen at 0.703125, indices 2 and 1 pass
		// and 0 is too large, so 1 is returned. If even the smallest is too large it is taken all
		// the same; an empty list gives -1.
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
	// The order is that of the stored dictionary, so an index into Sprites() need not fit.
	return _resolutions[GetCurrentResolutionIndex()]->SpriteDataList().Values();
}

Wait RadazSpriteAtlasData::LoadLater(const std::vector<std::string>& sprites) const
{
	// A set, so that sprites on one page load it once. Names that the resolution lacks are
	// skipped.
	std::set<std::string> pages;
	const auto& known = _resolutions.at(GetCurrentResolutionIndex())->SpriteDataList();
	for (const std::string& name : sprites) if (known.ContainsKey(name)) pages.insert(known[name]->Material);
	std::vector<Wait> waits;
	for (const std::string& page : pages) waits.push_back(Texture::LoadLater(page));
	// Holds its own copy of the waits, as it is asked after this method has returned. With no
	// pages it is true at once.
	const auto areThere = [waits] { return std::all_of(waits.begin(), waits.end(), [](const Wait& wait) { return wait.IsOver(); }); };
	return Until(areThere);
}

std::shared_ptr<SpriteData> RadazSpriteAtlasData::GetSpriteDataByIndex(int resolution, int index) const
{
	if (_resolutions.empty()) return std::make_shared<SpriteData>();
	// A wrong resolution or index throws.
	return _resolutions.at(resolution)->SpriteDataList()[_sprites.at(index)];
}

std::shared_ptr<SpriteData> RadazSpriteAtlasData::GetSpriteDataByIndex(int index) const
{
	return GetSpriteDataByIndex(int(_resolutions.size()) - 1, index);
}

}
