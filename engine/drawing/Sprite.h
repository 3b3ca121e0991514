#pragma once
#include "Mesh.h"
#include "Texture.h"

namespace Engine
{

// A whole texture as a picture that has a size in the world, its middle at (0, 0). For pictures that come while the app
// runs; those of the app itself lie in atlases.
class Sprite : public Asset
{
public:
	using Kind = Sprite;

	static Sprite* New(Texture* texture, float pixelsPerUnit = 100); // has the texture's name

	Texture* GetTexture() const { return m_Texture; }
	Mesh* GetMesh() const { return m_Mesh; }

protected:
	void OnEnd() override;

private:
	Ref<Texture> m_Texture;
	Ref<Mesh> m_Mesh;
};

}
