#pragma once
#include "Graphic.h"

namespace Engine
{

// Shows a texture, or a part of it, as large as its rectangle: films, and pictures that come while the app runs.
//
//     <RawImage texture="Materials/Worlds"/>
//     <RawImage texture="Materials/Worlds" part="0 0 0.5 1"/>      its left half: corner, width and height
class RawImage : public Graphic
{
public:
	Engine::Texture* GetTexture() const { return texture; }
	void SetTexture(Engine::Texture* value);
	glm::vec4 Part() const { return part; }

	LayoutSize NaturalSize(int axis) const override;

protected:
	void Write(Mesh& mesh) const override;
	Material* UsualMaterial() const override;

private:
	Ref<Engine::Texture> texture;
	glm::vec4 part{0, 0, 1, 1};

	mutable Ref<Material> m_Material;

	FIELDS(texture, part)
};

}
