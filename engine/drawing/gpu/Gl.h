#pragma once
#include <GLES3/gl3.h>

namespace Engine
{

// A framebuffer object of one layer of an array texture, for as long as it is needed: to read it, clear it or draw into it.
class LayerTarget
{
public:
	LayerTarget(uint32_t arrayTexture, int layer)
	{
		glGenFramebuffers(1, &m_Name);
		glBindFramebuffer(GL_FRAMEBUFFER, m_Name);
		glFramebufferTextureLayer(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, arrayTexture, 0, layer);
	}
	~LayerTarget()
	{
		glBindFramebuffer(GL_FRAMEBUFFER, 0);
		glDeleteFramebuffers(1, &m_Name);
	}
	LayerTarget(const LayerTarget&) = delete;
	LayerTarget& operator=(const LayerTarget&) = delete;

private:
	uint32_t m_Name = 0;
};

}
