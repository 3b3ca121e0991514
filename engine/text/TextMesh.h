#pragma once
#include "Font.h"
#include "IShownText.h"
#include "TextFit.h"
#include <engine/drawing/MeshRenderer.h>

namespace Engine
{

// A text in the world.
//
//     <TextMesh text="PLAY" fontSize="56" anchor="MiddleCenter" color="#1A0F3C"/>
//     <TextMesh text="+50" fontSize="84" color="#F9B700" outlineColor="#1A0F3C" outlineWidth="11"/>
//
// All fields may be written at any time. The renderer's WorldBounds are right in the same moment: as wide as the letters'
// advances and as high as the lines, whatever rim the text has. While the object is hidden they are empty.
//
// Its height in the world is fontSize x characterSize, whatever the window. The renderer's material colours letters and
// rim alike; one that a game has put there stays and needs the font's texture.
class TextMesh : public Component, public IMeshSource, public IShownText
{
public:
	std::string text;
	Ref<Font> font;             // none: the main one
	float fontSize = 50;
	float characterSize = 1;
	float lineSpacing = 1;
	TextAnchor anchor = TextAnchor::UpperLeft;
	TextAlignment alignment = TextAlignment::Left;
	bool richText = true;       // see TextLayout for the tags
	Engine::Color color;
	Engine::Color outlineColor;
	float outlineWidth = 0;     // beyond the letters; at most a fifth of their size can be drawn

	Engine::MeshRenderer* Renderer() const { return Get<Engine::MeshRenderer>(); }

	// How another text or size would look here, without showing it. Hidden texts answer, too.
	glm::vec2 SizeOf(std::string_view otherText, float otherCharacterSize) const;
	std::string Wrap(std::string_view otherText, float otherCharacterSize, float width, bool keepsPhrases = false) const; // see TextLayout
	TextFit Fit(std::string_view otherText, const TextBox& box) const; // its factor is a character size

	const std::string& ShownText() const override { return text; }
	const Mesh* MeshToDraw() const override;
	Bounds MeshBounds() const override;

protected:
	void AddNeeded() override;
	void OnWake() override;

private:
	struct Written // what the mesh shows
	{
		std::string text;
		Ref<Font> font;
		TextStyle style;
		Engine::Color outlineColor;
		float outlineWidth = -1;
	};

	Font* UsedFont() const { return font ? font.Get() : Font::Main(); }
	TextStyle Style(float usedCharacterSize) const;
	void Update() const;
	void Write(const TextLayout& layout) const;

	mutable Written m_Written;
	mutable Mesh m_Mesh;
	mutable Rectangle m_Bounds;

	FIELDS(text, font, fontSize, characterSize, lineSpacing, anchor, alignment, richText, color, outlineColor, outlineWidth)
};

}
