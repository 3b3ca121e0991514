#pragma once
#include "Graphic.h"
#include <engine/text/Font.h>
#include <engine/text/IShownText.h>
#include <engine/text/TextFit.h>

namespace Engine
{

enum class FontStyle { Normal, Bold, Italic, BoldAndItalic };

// A text on a canvas, wrapped into the width of its rectangle.
//
//     <CanvasText text="Do you really want to leave the show?" fontSize="44" color="#1A0F3C"/>
//     <CanvasText text="Music" fontSize="34" alignment="MiddleLeft" wraps="false"/>
//     <CanvasText text="..." fontSize="44" smallestSize="28"/>      letters get smaller rather than leave the rectangle
//
// Lines break as in all texts of the app (engine/text/TextFit.h), and the same tags work, with <link=id> among them.
class CanvasText : public Graphic, public IShownText
{
public:
	const std::string& Text() const { return text; }
	void SetText(const std::string& value) { Change(text, value); }
	const std::string& ShownText() const override { return text; }

	Engine::Font* GetFont() const { return font ? font.Get() : Font::Main(); }
	void SetFont(Engine::Font* value) { Change(font, Ref<Engine::Font>(value)); }
	float FontSize() const { return fontSize; } // the largest that is shown
	void SetFontSize(float value) { Change(fontSize, value); }
	float SmallestSize() const { return smallestSize; } // 0: letters keep their size, even if the text leaves its rectangle
	void SetSmallestSize(float value) { Change(smallestSize, value); }
	Engine::FontStyle Style() const { return fontStyle; }
	virtual void SetStyle(Engine::FontStyle value) { Change(fontStyle, value); }
	TextAnchor Alignment() const { return alignment; }
	void SetAlignment(TextAnchor value) { Change(alignment, value); }
	void SetLineSpacing(float value) { Change(lineSpacing, value); }
	void SetWraps(bool value) { Change(wraps, value); }
	void SetRich(bool value) { Change(richText, value); } // knows tags

	// The id of the link that lies there; empty when there is none.
	std::string LinkAt(glm::vec3 worldPoint) const;

	// As it is shown, round the object's place, and how it found room there: its lines, and how much smaller its letters are.
	TextLayout LaidOut() const;
	const TextFit& ShownFit() const;

	LayoutSize NaturalSize(int axis) const override;
	bool IsEmpty() const override { return text.empty(); }
	void OnFieldsAnimated() override { ForgetFit(); }

protected:
	void Write(Mesh& mesh) const override;
	Material* UsualMaterial() const override;

	TextStyle LayoutStyle() const;

private:
	struct Fitted // into a box: asked for by the layout first, then by the mesh
	{
		glm::vec2 box{-1};
		TextFit fit;
		glm::vec2 size{0};
	};

	template <class T> void Change(T& field, const T& value)
	{
		if (field == value) return;
		field = value;
		ForgetFit();
	}
	void ForgetFit();

	const Fitted& FitInto(Fitted& kept, glm::vec2 box) const;

	std::string text;
	Ref<Engine::Font> font; // none: the main one
	float fontSize = 36;
	float smallestSize = 0;
	Engine::FontStyle fontStyle = FontStyle::Normal;
	TextAnchor alignment = TextAnchor::MiddleCenter;
	float lineSpacing = 1;
	bool wraps = true;
	bool richText = true;
	Color outlineColor;
	float outlineWidth = 0;

	mutable Fitted m_Fitted, m_OneLine;

	FIELDS(text, font, fontSize, smallestSize, fontStyle, alignment, lineSpacing, wraps, richText, outlineColor, outlineWidth)
};

}
