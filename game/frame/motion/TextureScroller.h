#pragma once
#include <engine/core/Class.h>
#include <engine/drawing/MeshRenderer.h>

// Lets the picture on a mesh run through it: water, a conveyor belt.
class TextureScroller : public Component
{
protected:
	void OnFrame() override;

private:
	float m_ScrollSpeed = 0;           // whole pictures a second
	glm::vec2 m_ScrollDirection{0};
	Ref<MeshRenderer> m_MeshRenderer;

	FIELDS(m_ScrollSpeed, m_ScrollDirection, m_MeshRenderer)
};
