#pragma once
#include "Color.h"
#include "Texture.h"

namespace Engine
{

// A texture that cameras and shaders draw into.
class RenderTexture : public Texture
{
public:
	RenderTexture(int width, int height, bool hasDepth = true);
	static RenderTexture* New(int width, int height, bool hasDepth = true, std::string name = {});

	bool HasDepth() const { return m_HasDepth; }
	void SetSize(int width, int height); // what it showed is lost

	void Clear(Color color = Color::Clear); // at once; each camera clears the depth for itself

private:
	bool m_HasDepth;
};

}
