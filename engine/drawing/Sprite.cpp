/*
 * Makes a sprite of a whole texture, with a quad mesh round the origin, and destroys that mesh
 * when the sprite ends.
 */
#include "Sprite.h"
#include <engine/core/SceneObject.h>

namespace Engine
{

Sprite* Sprite::New(Texture* texture, float pixelsPerUnit)
{
	// 200 by 100 pixels at 100 per unit give a quad of 2 by 1, from (-1, -0.5).
	const glm::vec2 size = glm::vec2(texture->Width(), texture->Height()) / pixelsPerUnit;
	auto made = std::make_unique<Sprite>();
	made->SetName(texture->Name());
	made->m_Mesh = Mesh::NewQuad({-size.x / 2, -size.y / 2, size.x, size.y});
	made->m_Material = Material::New(nullptr, texture);
	return Resources::Add(std::move(made));
}

void Sprite::OnEnd() { Destroy(m_Mesh); }

}
