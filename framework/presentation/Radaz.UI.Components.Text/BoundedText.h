#pragma once
#include <engine/text/TextMesh.h>

namespace Radaz::UI::Components::Text
{

// Keeps the text on its object inside a box, whatever it says and in whatever language: it breaks lines, then makes the letters
// smaller. Texts that code writes go through UpdateText; one that is written into the TextMesh is noticed in the same frame.
//
//     <TextMesh text="PLAY" fontSize="76" anchor="MiddleCenter"/><BoundedText Box="300 90"/>
//
// The box has the text's anchor: with MiddleCenter the object's place is its middle.
class BoundedText : public Component
{
public:
	Event<> OnTextRefreshed; // after every fit

	glm::vec2 Box{0};          // in units of the object; without one, the text is as large as it likes
	bool IsMultiline = false;  // or it stays on one line, whose line feeds become blanks
	float CharacterSizeMin = 0.02f;
	float MultilineCharacterSizeStep = 0.05f; // by which the letters get smaller until all lines have room

	const std::string& CurrentText() const { return m_CurrentText; } // as it was fitted, with its line feeds
	float DefaultCharacterSize() const { return m_DefaultCharacterSize; } // what each new text begins with
	void SetDefaultCharacterSize(float size);
	void UpdateText(const std::string& text);
	void ForceRefresh(); // after the box or the font has changed

	// Of the text, or of its renderer's own material, which colours the rim too.
	void SetTextColor(const Color& color, bool useMaterialColor = false);
	const Color& TextColor() const { return m_TextColor; }

protected:
	void AddNeeded() override;
	void OnStart() override { Initialize(); }
	void OnLateFrame() override;

	void Initialize(); // whoever comes first: the start, or somebody with a text
	virtual std::string ParseAndReplaceText(const std::string& text) const { return text; }
	TextMesh& Mesh() const { return *m_TextMesh; }

private:
	void Refresh();

	Ref<TextMesh> m_TextMesh;
	std::string m_Text; // as it was handed over
	std::string m_CurrentText;
	Color m_TextColor;
	float m_DefaultCharacterSize = 1;

	FIELDS(Box, IsMultiline, CharacterSizeMin, MultilineCharacterSizeStep)
};

}
