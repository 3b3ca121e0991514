/*
 * Draws a gradient into a texture, one colour for each column, and shows it through a renderer's
 * material. The component swaps the shared material for a copy before it sets the ramp, so other
 * users of that material keep their look, and puts the source back when disabled.
 */
#include "ColorRamp.h"
#include <cmath>
#include <engine/core/Resources.h>
#include <engine/drawing/Picture.h>

namespace Radaz::Colors
{

REGISTER(ColorRampResource)
REGISTER(DynamicColorRamp)

Engine::Texture* ColorRampResource::Texture()
{
	if (m_Gradient.keys.empty()) return nullptr;
	Picture picture(m_Width, m_Height);
	for (int x = 0; x < m_Width; ++x)
	{
		// Columns are sampled at their left edge: with a width of 256 the last one shows 255/256
		// of the way.
		const glm::u8vec4 color(glm::round(glm::clamp(m_Gradient.At(float(x) / m_Width).Vector(), 0.f, 1.f) * 255.f));
		for (int y = 0; y < m_Height; ++y) picture.Set(x, y, color);
	}
	// The same texture is filled again, so materials that already hold it show the new colours.
	if (m_Texture) m_Texture->SetPicture(picture);
	else m_Texture = Engine::Texture::New(picture, Name());
	return m_Texture;
}

void DynamicColorRamp::OnEnable()
{
	if (!m_Renderer) m_Renderer = Get<Renderer>();
	if (!m_Renderer || m_TexturePropertyName.empty() || !m_Renderer->SharedMaterial()) return;
	if (!m_NewMaterial)
	{
		m_SourceMaterial = m_Renderer->SharedMaterial();
		m_NewMaterial = Material::New(*m_SourceMaterial);
	}
	m_Renderer->SetSharedMaterial(m_NewMaterial);
	if (m_NewMaterial->HasProperty(m_TexturePropertyName)) m_NewMaterial->SetTexture(m_TexturePropertyName, Texture());
}

void DynamicColorRamp::OnDisable()
{
	if (m_Renderer && m_SourceMaterial && m_Renderer->SharedMaterial() != m_SourceMaterial) m_Renderer->SetSharedMaterial(m_SourceMaterial);
	m_NewMaterial = nullptr; // a copy of this object may still show it
	m_SourceMaterial = nullptr;
}

}
