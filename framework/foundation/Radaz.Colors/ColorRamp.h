#pragma once
#include <engine/core/Class.h>
#include <engine/drawing/Gradient.h>
#include <engine/drawing/Renderer.h>

namespace Radaz::Colors
{

// A gradient as a small texture that materials sample.
class ColorRampResource : public DataAsset
{
public:
	const Engine::Gradient& Gradient() const { return m_Gradient; }
	void SetGradient(Engine::Gradient gradient) { m_Gradient = std::move(gradient); }
	int Width() const { return m_Width; }
	void SetWidth(int width) { m_Width = width; }
	int Height() const { return m_Height; }
	void SetHeight(int height) { m_Height = height; }

	Engine::Texture* Texture(); // drawn anew each time it is asked for; none without a gradient

protected:
	void OnDestroy() override { Destroy(m_Texture); }

private:
	Engine::Gradient m_Gradient;
	int m_Width = 256;
	int m_Height = 1;
	Ref<Engine::Texture> m_Texture;

	FIELDS(m_Gradient, m_Width, m_Height)
};

// Puts a ramp on its renderer's own material while it is enabled.
class DynamicColorRamp : public Component
{
public:
	ColorRampResource* Resource() const { return m_Resource; }
	Engine::Texture* Texture() const { return m_Resource ? m_Resource->Texture() : nullptr; }

protected:
	void OnEnable() override;
	void OnDisable() override;

private:
	Ref<ColorRampResource> m_Resource;
	std::string m_TexturePropertyName = "_RampTex";
	Ref<Renderer> m_Renderer; // the object's own when none is set
	Ref<Material> m_SourceMaterial;
	Ref<Material> m_NewMaterial;

	FIELDS(m_Resource, m_TexturePropertyName, m_Renderer)
};

}
