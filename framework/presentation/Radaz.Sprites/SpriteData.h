#pragma once
#include "RadazSpriteAnchor.h"
#include "RadazSpriteDictionary.h"
#include <engine/drawing/Color.h>
#include <glm/glm.hpp>
#include <memory>
#include <string>
#include <vector>

namespace Radaz::Sprites
{

// A finished sprite at one resolution, as the tools wrote it: a mesh round the sprite's pivot, and where its picture lies.
struct SpriteData
{
	std::string Name;
	std::vector<glm::vec3> Vertices;
	std::vector<glm::vec2> Uvs;
	std::vector<uint32_t> Indices{0, 3, 1, 2, 3, 0};
	std::string Material;                  // its path in the resource files; in a bundle, the asset named by the path's end
	std::string MaterialAssetReferenceGuid;
	std::string SourceTextureGuid;
	RadazSpriteAnchor Anchor = RadazSpriteAnchor::TopLeft;

	std::vector<uint32_t> SolidIndices;    // triangles through which nothing shines, for faster drawing
	std::vector<Engine::Color> Colors;     // of each point, when the sprite is a gradient and needs no picture; else none
	glm::vec4 Borders{0};                  // left, right, top, bottom: what keeps its size when a plate is pulled larger

	FIELDS(Name, Vertices, Uvs, Indices, Material, MaterialAssetReferenceGuid, SourceTextureGuid, Anchor, SolidIndices, Colors, Borders)
};

class DictionaryStringSpriteData : public RadazSpriteDictionary<std::string, std::shared_ptr<SpriteData>>
{
	FIELDS()
};

}

template <> struct Engine::Value<Radaz::Sprites::DictionaryStringSpriteData> : SpriteDictionaryValue<Radaz::Sprites::DictionaryStringSpriteData> {};
