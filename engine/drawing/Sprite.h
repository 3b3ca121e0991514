#pragma once
#include "Material.h"
#include "Mesh.h"

namespace Engine
{

// A picture that has a size in the world: a mesh round its pivot, and the material that shows it. Canvas images are given
// one, and code hands them round as values.
//
//     Resources::Load<Sprite>("ui/sign")     a drawing of the app, as Radaz.Sprites/AtlasSprite.h cuts it for this screen
//     Sprite::New(texture)                   a whole texture, its middle at (0, 0): pictures that come while the app runs
//
// A window of another size may change mesh, material and borders of the same sprite: whoever copies the mesh looks at its
// Version().
class Sprite : public Asset
{
public:
	using Kind = Sprite;

	static Sprite* New(Texture* texture, float pixelsPerUnit = 100); // has the texture's name

	Texture* GetTexture() const { return m_Material ? m_Material->GetTexture() : nullptr; }
	Mesh* GetMesh() const { return m_Mesh; }
	Material* GetMaterial() const { return m_Material; } // shared with others that lie on the same texture

	// Left, right, top, bottom, in units: what keeps its size when the sprite is pulled larger. Half of the mesh's points lie
	// left of (above) the part that is pulled. Without borders it is pulled as a whole.
	const glm::vec4& Borders() const { return m_Borders; }

protected:
	void OnEnd() override;

	Ref<Mesh> m_Mesh;
	Ref<Material> m_Material;
	glm::vec4 m_Borders{0};
};

}
