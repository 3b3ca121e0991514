/*
 * Loads materials and keeps what has been set on them. A path leads to an XML file first and
 * otherwise to a texture, which gets the plain shader. The values lie in a short list of settings,
 * over the defaults of the shader; the setters of values go through Change, which adds a setting
 * on first use. Each change raises m_Version, by which others can tell that something is new.
 */
#include "Material.h"
#include "gpu/MaterialLook.h"
#include <algorithm>
#include <engine/core/Log.h>
#include <engine/core/PerRun.h>
#include <engine/files/Xml.h>
#include <fmt/format.h>
#include <set>

namespace Engine
{

namespace
{

// Reads one attribute. A dot in the name means the scale or offset of a texture; everything else
// is read as the kind that the shader gives the property. An unknown name throws, and ReadMaterial
// goes on without that attribute.
void ReadProperty(Material& material, std::string_view name, std::string_view text)
{
	if (const size_t dot = name.find('.'); dot != name.npos)
	{
		glm::vec2 pair(0);
		Value<glm::vec2>::Read(pair, TextSource(text));
		if (name.substr(dot) == ".scale") material.SetTextureScale(name.substr(0, dot), pair);
		else if (name.substr(dot) == ".offset") material.SetTextureOffset(name.substr(0, dot), pair);
		else throw std::runtime_error(fmt::format("a texture has .scale and .offset, but no \"{}\"", name));
		return;
	}
	const int index = material.Shader()->IndexOf(name);
	if (index < 0) throw std::runtime_error(fmt::format("the shader {} has no property {}", material.Shader()->Name(), name));
	switch (material.Shader()->Properties()[index].kind)
	{
	case Shader::PropertyKind::Texture:
	{
		auto* texture = Resources::Load<Texture>(text);
		if (!texture) Log::Error(fmt::format("there is no texture \"{}\"", text), "Material");
		material.SetTexture(name, texture ? texture : Texture::Missing());
		return;
	}
	case Shader::PropertyKind::Color:
	{
		Color color;
		Value<Color>::Read(color, TextSource(text));
		material.SetColor(name, color);
		return;
	}
	default:
		glm::vec4 value(0);
		// "2" becomes (2, 0, 0, 0): numbers that aren't written stay 0.
		ReadNumbers(&value.x, std::clamp(int(Words(text).size()), 1, 4), TextSource(text));
		material.SetVector(name, value);
	}
}

std::unique_ptr<Material> ReadMaterial(const std::filesystem::path& file)
{
	const XmlDocument document = XmlDocument::FromFile(file);
	const XmlElement root = document.Root();
	if (root.Name() != "Material") return nullptr; // some other asset of that path

	const std::string_view shaderName = root.Find("shader").value_or("Sprite");
	Shader* shader = shaderName == "Sprite" ? Shader::Sprite() : Shader::Find(shaderName);
	if (!shader) Log::Error(fmt::format("{}there is no shader \"{}\"", root.Where(), shaderName), "Material");
	auto material = std::make_unique<Material>(shader ? shader : Shader::Missing());
	for (const auto& [name, text] : root.Attributes())
	{
		// Without its shader nothing says how to read the properties, and the one message above is
		// enough.
		if (name == "shader" || !shader) continue;
		if (name == "keywords") for (const std::string_view keyword : Words(text)) material->EnableKeyword(keyword);
		else if (!Log::Guard(material.get(), [&] { ReadProperty(*material, name, text); }))
			Log::Error(fmt::format("{}{}=\"{}\" was left out", root.Where(), name, text), "Material");
	}
	return material;
}

std::unique_ptr<Material> LoadMaterial(std::string_view path)
{
	if (const auto file = AssetFiles::Find("data/" + std::string(path), {".xml"}); !file.empty())
	{
		if (auto material = ReadMaterial(file)) return material;
	}
	auto* texture = Resources::Load<Texture>(path);
	// No shader given means Sprite, chosen in the constructor.
	return texture ? std::make_unique<Material>(nullptr, texture) : nullptr;
}

const AssetLoader<Material> s_MaterialLoader(&LoadMaterial);

// Said once a run for each shader and property, or a frame hook would fill the log.
void ReportMissing(const Material& material, std::string_view property)
{
	static PerRun<std::set<std::string>> s_Reported;
	// The whole line is the key, so materials of different names are each reported.
	const std::string line = fmt::format("material {}: the shader {} has no property {}", material.Name(), material.Shader()->Name(), property);
	if (s_Reported->insert(line).second) Log::Error(line, "Material", &material);
}

}

Material::Material(Engine::Shader* shader, Texture* mainTexture) : m_Shader(shader ? shader : Engine::Shader::Sprite())
{
	if (mainTexture) SetMainTexture(mainTexture);
	MaterialLook::Wait(*this);
}

Material* Material::New(Engine::Shader* shader, Texture* mainTexture)
{
	return Resources::Add(std::make_unique<Material>(shader, mainTexture));
}

Material* Material::New(const Material& original)
{
	Material* copy = New(original.Shader());
	copy->SetName(original.Name());
	copy->CopyPropertiesFrom(original);
	return copy;
}

Shader* Material::Shader() const { return m_Shader ? m_Shader.Get() : Engine::Shader::Missing(); }

void Material::SetShader(Engine::Shader* shader)
{
	// The material goes on without one: Shader() then answers with Missing().
	if (!shader) Log::Error("material " + Name() + " was given no shader", "Material", this);
	m_Shader = shader;
	++m_Version;
}

bool Material::HasProperty(std::string_view name) const { return Shader()->IndexOf(name) >= 0; }

// The pointer leads into m_Settings and holds only until the next Change, which may move them all.
const Material::Setting* Material::Find(std::string_view name) const
{
	for (const Setting& setting : m_Settings) if (setting.name == name) return &setting;
	return nullptr;
}

// Counts as a change at once, so SetVector and SetTexture compare before they call it. A new
// setting starts from the shader's value: after SetTexture the scale is still the default one, and
// SetTextureScale leaves the offset alone. The reference holds until another setting is added.
Material::Setting& Material::Change(std::string_view name)
{
	++m_Version;
	for (Setting& setting : m_Settings) if (setting.name == name) return setting;
	const int index = Shader()->IndexOf(name);
	if (index < 0) ReportMissing(*this, name);
	const glm::vec4 unknown(1, 1, 0, 0); // a texture's scale and offset; all else is about to be set
	return m_Settings.emplace_back(std::string(name), index < 0 ? unknown : Shader()->Properties()[index].value, nullptr);
}

float Material::Float(std::string_view name) const { return Vector(name).x; }

// What was set here wins over the shader's default; a name that neither knows gives 0.
glm::vec4 Material::Vector(std::string_view name) const
{
	if (const Setting* setting = Find(name)) return setting->value;
	const int index = Shader()->IndexOf(name);
	return index < 0 ? glm::vec4(0) : Shader()->Properties()[index].value;
}

Texture* Material::GetTexture(std::string_view name) const
{
	const Setting* setting = Find(name);
	return setting ? setting->texture.Get() : nullptr;
}

glm::vec2 Material::TextureScale(std::string_view name) const { return glm::vec2(Vector(name)); }

glm::vec2 Material::TextureOffset(std::string_view name) const
{
	const glm::vec4 value = Vector(name);
	return {value.z, value.w};
}

void Material::SetVector(std::string_view name, glm::vec4 value)
{
	// A value that is already set costs no new version. The first one is kept even if it equals
	// the shader's default, as it has to outlive a change of shader.
	if (const Setting* setting = Find(name); !setting || setting->value != value) Change(name).value = value;
}

void Material::SetTexture(std::string_view name, Texture* texture)
{
	if (const Setting* setting = Find(name); !setting || setting->texture != texture) Change(name).texture = texture;
}

void Material::SetTextureScale(std::string_view name, glm::vec2 scale)
{
	Setting& setting = Change(name);
	setting.value.x = scale.x;
	setting.value.y = scale.y;
}

void Material::SetTextureOffset(std::string_view name, glm::vec2 offset)
{
	Setting& setting = Change(name);
	setting.value.z = offset.x;
	setting.value.w = offset.y;
}

bool Material::IsKeywordEnabled(std::string_view keyword) const
{
	return std::find(m_Keywords.begin(), m_Keywords.end(), keyword) != m_Keywords.end();
}

void Material::SetKeyword(std::string_view keyword, bool isEnabled)
{
	if (isEnabled == IsKeywordEnabled(keyword)) return;
	// Kept sorted, so the same keywords give the same list in whatever order they were switched
	// on.
	if (isEnabled) m_Keywords.insert(std::upper_bound(m_Keywords.begin(), m_Keywords.end(), keyword), std::string(keyword));
	else std::erase(m_Keywords, keyword);
	++m_Version;
}

void Material::CopyPropertiesFrom(const Material& other)
{
	// Replaces the whole list: what only this material had set falls back to its shader's
	// defaults.
	m_Settings = other.m_Settings;
	m_Keywords = other.m_Keywords;
	++m_Version;
}

}
