#pragma once
#include <engine/core/Class.h>
#include <engine/core/Resources.h>
#include <engine/drawing/Material.h>

namespace Radaz::Sprites::Legacy
{

// A sprite in atlases of the first format, which knew one resolution and held the material itself.
struct LegacySpriteData
{
	std::string Name;
	std::vector<glm::vec3> Vertices;
	std::vector<glm::vec2> Uvs;
	std::vector<uint32_t> Indices{0, 3, 1, 2, 3, 0};
	Ref<Engine::Material> Material;
	std::string SourceTextureGuid;

	FIELDS(Name, Vertices, Uvs, Indices, Material, SourceTextureGuid)
};

}
