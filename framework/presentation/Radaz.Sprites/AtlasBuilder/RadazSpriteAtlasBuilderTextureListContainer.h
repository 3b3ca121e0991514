/*
 * Describes source textures and the list that a builder keeps of them. A texture is added by its
 * path, from which its name is derived; searching goes by path or predicate, sorting by name. The
 * list itself is public, so it can also be changed without these methods.
 */
#pragma once
#include "../RadazSpriteAnchor.h"
#include <engine/core/Class.h>
#include <functional>

namespace Radaz::Sprites::AtlasBuilder
{

// A source texture of an atlas.
class RadazSpriteAtlasBuilderTextureInfo
{
public:
	RadazSpriteAtlasBuilderTextureInfo() = default;
	explicit RadazSpriteAtlasBuilderTextureInfo(const std::string& texturePath) { SetTexturePath(texturePath); }

	RadazSpriteAnchor Anchor = RadazSpriteAnchor::MiddleCenter;
	float CustomAnchorX = 0;
	float CustomAnchorY = 0;
	bool OverlapVertices = false;
	bool IsEmpty = false;

	const std::string& TexturePath() const { return _texturePath; }
	void SetTexturePath(const std::string& path); // names it after its file
	const std::string& Name() const { return _name; }
	// Lasts until the next SetTexturePath, which derives the name anew.
	void SetName(std::string name) { _name = std::move(name); }

private:
	std::string _texturePath;
	std::string _name;

	FIELDS(_texturePath, _name, Anchor, CustomAnchorX, CustomAnchorY, OverlapVertices, IsEmpty)
};

class RadazSpriteAtlasBuilderTextureListContainer
{
public:
	using Info = RadazSpriteAtlasBuilderTextureInfo;
	using Predicate = std::function<bool(const Info& info)>;

	std::vector<Info> TextureInfos;

	// Throws std::out_of_range for a bad index; a negative one turns into a huge unsigned number
	// and fails as well.
	Info& operator[](int index) { return TextureInfos.at(index); }
	int Count() const { return int(TextureInfos.size()); }
	bool Contains(const std::string& path) const;
	// Doesn't look for duplicates; a caller who wants each path once asks Contains first.
	void Add(const std::string& path) { TextureInfos.emplace_back(path); }
	void AddTextureInfo(Info info) { TextureInfos.push_back(std::move(info)); }
	void Clear() { TextureInfos.clear(); }
	void RemoveRange(int index, int count);
	// Throws when there is no such entry, unlike Remove, which does nothing if none matches.
	void RemoveAt(int index) { RemoveRange(index, 1); }
	int FindIndex(const Predicate& predicate) const; // -1 when none matches
	void Remove(const Predicate& predicate);         // the first that matches
	void SortByName();
	void SetOverlapForAll(bool overlap);

	// Numbers in names count as numbers: "frame2" comes before "frame10".
	static int NaturalSort(const std::string& string1, const std::string& string2);
	// Takes a name already split into runs. Only the length of the format matters: it is the width
	// to which numbers are padded.
	static std::string GetNaturalString(const std::vector<std::string>& matches, const std::string& format);
	static int CompareTextureName(const Info* texture1, const Info* texture2); // those without a name come first

private:
	FIELDS(TextureInfos)
};

}
