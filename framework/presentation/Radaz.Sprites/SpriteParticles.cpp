/*
 * Makes one mesh for each atlas sprite in a list and gives them all, with the sprites' material,
 * to the particle system on the same object. Waking and late frames run the same check, which goes
 * on only when the screen scale isn't the one the meshes were made for. Then the old meshes are
 * destroyed before new ones are made.
 */
#include "SpriteParticles.h"
#include "RadazSprite.h"
#include "SpriteData.h"
#include <engine/particles/ParticleSystem.h>

namespace Radaz::Sprites
{

REGISTER(SpriteParticles)

namespace
{

// Round its middle, and with a longer side of one unit, as particles want it.
Mesh* NewPicture(const SpriteData& sprite)
{
	// A sprite of 40 by 80 units ends up 0.5 wide and 1 high, from -0.5 to 0.5 in height.
	Bounds bounds;
	for (const glm::vec3& point : sprite.Vertices) bounds.Add(point);
	const float longer = std::max(bounds.Size().x, bounds.Size().y);
	std::vector<glm::vec3> points;
	for (const glm::vec3& point : sprite.Vertices) points.push_back((point - bounds.Centre()) / longer);
	Mesh* mesh = Mesh::New(sprite.Name);
	mesh->SetPoints(std::move(points));
	mesh->SetPlaces(sprite.Uvs);
	mesh->SetTriangles(sprite.Indices);
	return mesh;
}

}

void SpriteParticles::OnWake() { ShowIfChanged(); }
void SpriteParticles::OnLateFrame() { ShowIfChanged(); }
void SpriteParticles::OnDestroy() { for (const auto& each : m_Pictures) Destroy(each); }

void SpriteParticles::ShowIfChanged()
{
	auto* particles = Get<ParticleSystem>();
	if (m_ScreenScale == RadazSprite::ScreenScale() || !particles || sprites.empty()) return;
	// Noted before the work, so that sprites on different pages throw once for a screen scale and
	// not in every frame.
	m_ScreenScale = RadazSprite::ScreenScale();

	OnDestroy();
	m_Pictures.clear();
	std::string material;
	for (const SpriteName& each : sprites)
	{
		const SpriteData& sprite = each.Data();
		if (!material.empty() && material != sprite.Material) throw std::runtime_error(each.name + " lies on another page than " + sprites.front().name);
		material = sprite.Material;
		m_Pictures.push_back(NewPicture(sprite));
	}
	particles->pictures = m_Pictures;
	particles->SetSharedMaterial(Resources::Load<Material>(material));
}

}
