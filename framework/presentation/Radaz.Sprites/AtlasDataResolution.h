#pragma once
#include "SpriteData.h"

namespace Radaz::Sprites
{

// All sprites of an atlas at one scale: how many pixels there are to a unit.
class AtlasDataResolution
{
public:
	AtlasDataResolution() = default;
	explicit AtlasDataResolution(float scale) : _scale(scale) {}

	float Scale() const { return _scale; }
	void SetScale(float scale) { _scale = scale; }
	DictionaryStringSpriteData& SpriteDataList() { return _spriteDataList; }
	const DictionaryStringSpriteData& SpriteDataList() const { return _spriteDataList; }
	void ClearData() { _spriteDataList.Clear(); }
	std::string ToString() const { return fmt::format("@{}x", _scale); }

private:
	float _scale = 0;
	DictionaryStringSpriteData _spriteDataList;

	FIELDS(_scale, _spriteDataList)
};

}
