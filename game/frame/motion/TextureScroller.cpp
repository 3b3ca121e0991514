#include "TextureScroller.h"
#include <engine/core/Time.h>

REGISTER(TextureScroller)

void TextureScroller::OnFrame()
{
	Material* material = m_MeshRenderer->OwnMaterial();
	const glm::vec2 by = m_ScrollDirection * m_ScrollSpeed * Time::Frame();
	material->SetTextureOffset("_MainTex", glm::fract(material->TextureOffset() + by)); // whole pictures make no difference, but rounding would
}
