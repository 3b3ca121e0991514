/*
 * Loads fonts from their files and gives texts what they share: the main font, its texture and one
 * plain material, made when first asked for.
 */
#include "Font.h"
#include "FontFile.h"
#include <engine/core/PerRun.h>

namespace Engine
{

namespace
{

std::unique_ptr<Font> LoadFont(std::string_view path)
{
	const auto file = AssetFiles::Find(path, {".font"});
	if (file.empty()) return nullptr;
	return std::make_unique<Font>(FontFile::Read(file));
}

const AssetLoader<Font> s_Loader(&LoadFont, Broken::IsNone);

}

Font::Font(FontFile letters) : m_Letters(std::make_unique<FontFile>(std::move(letters))) {}
// Stands here because deleting the letters needs the whole FontFile, which the header only
// declares.
Font::~Font() = default;

Font* Font::Main()
{
	static PerRun<Ref<Font>> s_Main;
	if (!*s_Main) *s_Main = Resources::Load<Font>("Fonts/Main");
	return *s_Main;
}

Texture* Font::GetTexture() const { return Resources::Load<Texture>(Path()); }

Material* Font::GetMaterial() const
{
	if (!m_Material) m_Material = Material::New(nullptr, GetTexture());
	return m_Material;
}

}
