#pragma once
#include "Color.h"
#include "Shader.h"
#include "Texture.h"
#include <engine/core/Resources.h>
#include <map>

namespace Engine
{

struct MaterialLook;

// What "_SrcBlend" and "_DstBlend" hold: how much of the new colour, and of the one that is there, goes into the picture.
// New colours are multiplied with their opacity already, so SourceAlpha counts as One for them.
enum class BlendFactor
{
	Zero, One, SourceColor, OneMinusSourceColor, TargetColor, OneMinusTargetColor, SourceAlpha, OneMinusSourceAlpha,
	TargetAlpha, OneMinusTargetAlpha
};

// A shader and the values of its properties. Several renderers may share one, and a change shows on all of them.
//
//     <Material shader="RadazTrovapark/UIGlitch" _Color="#FFFFFF80" _MainTex="Textures/Noise" _MainTex.scale="2 2"
//               keywords="USE_GLITCH"/>                  assets/data/Materials/Noise.xml
//
//     Resources::Load<Material>("Materials/Noise")       a path that leads to a texture gives the plain material with it
//
// All shaders have "_MainTex", "_Color", the blend factors "_SrcBlend" and "_DstBlend", and "_Fog" (see Lighting.h). Values outlive a change of the
// shader, also those that the new one has no use for.
class Material : public Asset
{
public:
	using Kind = Material;

	explicit Material(Engine::Shader* shader = nullptr, Texture* mainTexture = nullptr);
	static Material* New(Engine::Shader* shader = nullptr, Texture* mainTexture = nullptr);
	static Material* New(const Material& original); // a copy that goes its own way

	Engine::Shader* Shader() const;
	void SetShader(Engine::Shader* shader);

	bool HasProperty(std::string_view name) const; // the shader has it
	float Float(std::string_view name) const;      // what nobody set is as the shader says
	int Integer(std::string_view name) const { return int(Float(name)); }
	glm::vec4 Vector(std::string_view name) const;
	Engine::Color Color(std::string_view name = "_Color") const { return Engine::Color::From(Vector(name)); }
	Texture* GetTexture(std::string_view name = "_MainTex") const;
	glm::vec2 TextureScale(std::string_view name = "_MainTex") const;
	glm::vec2 TextureOffset(std::string_view name = "_MainTex") const;

	void SetFloat(std::string_view name, float value) { SetVector(name, {value, 0, 0, 0}); }
	void SetInteger(std::string_view name, int value) { SetFloat(name, float(value)); }
	void SetVector(std::string_view name, glm::vec4 value);
	void SetColor(std::string_view name, const Engine::Color& value) { SetVector(name, value.Vector()); }
	void SetColor(const Engine::Color& value) { SetColor("_Color", value); }
	void SetAlpha(float alpha) { SetColor(Color().WithAlpha(alpha)); }
	void SetTexture(std::string_view name, Texture* texture);
	void SetMainTexture(Texture* texture) { SetTexture("_MainTex", texture); }
	void SetTextureScale(std::string_view name, glm::vec2 scale);
	void SetTextureOffset(std::string_view name, glm::vec2 offset);

	bool IsKeywordEnabled(std::string_view keyword) const;
	void SetKeyword(std::string_view keyword, bool isEnabled);
	void EnableKeyword(std::string_view keyword) { SetKeyword(keyword, true); }
	const std::vector<std::string>& Keywords() const { return m_Keywords; }

	void CopyPropertiesFrom(const Material& other); // values and keywords, not the shader

	uint32_t Version() const { return m_Version; } // another number after each change

private:
	friend struct MaterialLook;

	struct Setting
	{
		std::string name;
		glm::vec4 value; // of a texture: scale and offset
		Ref<Texture> texture;
	};

	const Setting* Find(std::string_view name) const;
	Setting& Change(std::string_view name);

	Ref<Engine::Shader> m_Shader;
	std::vector<Setting> m_Settings; // few, so looking through them beats any map
	std::vector<std::string> m_Keywords;
	uint32_t m_Version = 1;

	mutable std::shared_ptr<MaterialLook> m_Look; // what drawing made of it, and when
	mutable uint32_t m_LookVersion = 0;
};

}
