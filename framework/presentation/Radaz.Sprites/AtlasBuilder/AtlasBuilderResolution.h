#pragma once
#include <cmath>
#include <compare>
#include <engine/core/Class.h>
#include <fmt/format.h>
#include <memory>

// What somebody who packs atlases by hand decides and is told. The app itself never reads any of it.
namespace Radaz::Sprites::AtlasBuilder
{

// A scale at which an atlas is to be made.
class AssetResolution
{
public:
	static constexpr int DefaultTextureMaximumSize = 1024;
	static constexpr int DefaultDicingSize = 64;

	float Scale() const { return _scale; }
	void SetScale(float scale) { if (scale > 0) _scale = scale; }
	int MaxAtlasSize() const { return _maxAtlasSize; }
	void SetMaxAtlasSize(int size) { _maxAtlasSize = size; }
	int DicingSize() const { return _dicingSize; }
	void SetDicingSize(int size) { if (size > 1) _dicingSize = size; }
	bool IsEnabled() const { return _isEnabled; }
	void SetIsEnabled(bool isEnabled) { _isEnabled = isEnabled; }

	std::string ToString() const { return fmt::format("@{}x", _scale); }

	// Larger scales come first.
	int CompareTo(const AssetResolution& other) const { return (_scale < other._scale) - (_scale > other._scale); }
	friend bool operator==(const AssetResolution& a, const AssetResolution& b) { return a._scale == b._scale; }

private:
	float _scale = 1;
	int _maxAtlasSize = DefaultTextureMaximumSize;
	int _dicingSize = DefaultDicingSize;
	bool _isEnabled = true;

	FIELDS(_scale, _maxAtlasSize, _dicingSize, _isEnabled)
};

// One finished texture: its size, and how much of it stayed empty.
class AtlasBuilderResolutionAtlas
{
public:
	AtlasBuilderResolutionAtlas() = default;
	AtlasBuilderResolutionAtlas(float wastage, int width, int height) : _wastage(wastage), _width(width), _height(height) {}

	std::string ToString() const { return fmt::format("{} x {}, {:.2f}% of wastage", _width, _height, _wastage); }

private:
	float _wastage = 0;
	int _width = 0;
	int _height = 0;

	FIELDS(_wastage, _width, _height)
};

class AtlasBuilderResolution : public AssetResolution
{
public:
	std::vector<std::string> Textures;
	std::vector<std::vector<std::string>> TextureGroups;
	bool IsFoldout = false;

	std::vector<AtlasBuilderResolutionAtlas>& Atlases() { return _atlases; }
	float Reuse() const { return std::isnan(_reuse) ? 0 : _reuse; }
	void SetReuse(float reuse) { _reuse = reuse; }

private:
	std::vector<AtlasBuilderResolutionAtlas> _atlases;
	float _reuse = 0;

	FIELDS(_atlases, _reuse, Textures, TextureGroups, IsFoldout)
};

}
