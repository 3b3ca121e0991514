#pragma once
#include <engine/core/Resources.h>
#include <engine/drawing/Material.h>
#include <memory>

namespace Engine
{

struct FontFile;

// The letters that texts are written with. A character that no face of the font has shows as a box, and a warning names it.
//
//     Resources::Load<Font>("Fonts/Main")     assets/fonts/Main.xml tells what it is made of
class Font : public Asset
{
public:
	using Kind = Font;

	explicit Font(FontFile letters);
	~Font() override;
	static Font* Main(); // of texts that name none

	const FontFile& Letters() const { return *m_Letters; }
	Texture* GetTexture() const;   // the pages of its letters
	Material* GetMaterial() const; // plain, with that texture; shared by all texts that have no other

private:
	const std::unique_ptr<const FontFile> m_Letters;
	mutable Ref<Material> m_Material;
};

}
