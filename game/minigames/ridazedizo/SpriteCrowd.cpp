/*
 * Merges many sprites into one mesh with one shared material. Show looks up the sprite data again
 * if the screen scale has changed, then writes each entry's points, already transformed, into the
 * mesh.
 */
#include "SpriteCrowd.h"
#include <Radaz.Sprites/RadazSprite.h>
#include <Radaz.Sprites/SpriteData.h>

namespace RadazTrovapark::RidazEdizo
{

REGISTER(SpriteCrowd)

using Radaz::Sprites::RadazSprite;
using Radaz::Sprites::SpriteData;

void SpriteCrowd::AddNeeded()
{
	if (!Get<MeshRenderer>()) Add<MeshRenderer>();
}

void SpriteCrowd::OnWake()
{
	m_Mesh = Mesh::New("SpriteCrowd");
	FindSprites();
}

void SpriteCrowd::FindSprites()
{
	// The cut sprites depend on the screen scale, so the pointers in m_Data hold only for the
	// scale they were found at.
	if (m_ScreenScale == RadazSprite::ScreenScale()) return;
	m_ScreenScale = RadazSprite::ScreenScale();
	m_Data.clear();
	for (const auto& sprite : m_Sprites)
	{
		m_Data.push_back(&sprite.Data());
		// One renderer draws them all with the first sprite's material, so another material cannot
		// be mixed in.
		if (m_Data.back()->Material != m_Data.front()->Material) throw std::runtime_error(fmt::format("{}: {} lies on another page than {}", Owner().Path(), sprite.name, m_Sprites.front().name));
	}
	Need<MeshRenderer>().SetSharedMaterial(&Resources::Need<Material>(m_Data.front()->Material));
}

void SpriteCrowd::Show(const std::vector<One>& all)
{
	FindSprites();
	const Mesh::Lists to = m_Mesh->Rewrite();
	for (const One& each : all)
	{
		const SpriteData& sprite = *m_Data[each.sprite];
		const auto first = uint32_t(to.points.size());
		for (const glm::vec3& point : sprite.Vertices) to.points.emplace_back(each.placed * glm::vec4(point, 1));
		for (const glm::vec2& place : sprite.Uvs) to.places.emplace_back(place, 0, 0);
		// Only the points just added get this colour; resize leaves the earlier ones alone.
		to.colors.resize(to.points.size(), each.color);
		// Sprite indices count from 0: after 8 points, index 2 becomes 10.
		for (const uint32_t index : sprite.Indices) to.triangles.push_back(first + index);
	}
}

}
