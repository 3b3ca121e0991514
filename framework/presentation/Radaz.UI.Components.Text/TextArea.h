#pragma once
#include <engine/text/TextMesh.h>

namespace Radaz::UI::Components::Text
{

// A longer text, such as a page of help, laid out word by word below its object, so that it can scroll behind clipping edges.
// The first character of a word may ask for something:
//
//     Hello / world      a new line
//     ^Once upon a time  a line that stands further right
//     @Bravo             a bold word
//     Tap #0 to play     the first of the TextObjects, as a picture in the line
class TextArea : public Component
{
public:
	std::string DefaultText;
	float Width = 600;        // of a line
	float LineHeight = 50;
	float CharacterSize = 1;
	Color LetterColor = Color::Black;
	glm::vec3 BoldTextOffset{0};
	float TextObjectOffsetY = 0;
	bool ShouldAlignCenter = false;

	void SetText(const std::string& newText);
	const std::string& GetText() const { return m_Text; }
	std::vector<std::string_view> Words() const; // of the text as it is now, with the characters that ask for something
	const std::vector<Ref<SceneObject>>& TextMeshes() const { return m_TextMeshes; } // the words that are seen, in order
	int LineCount() const { return int(m_Lines.size()); }
	float GetFlowTextHeight() const { return LineHeight * float(LineCount()); }

protected:
	void OnWake() override;
	virtual std::string ParseAndReplaceText(const std::string& text) const { return text; }
	virtual void LoadDefaultText() { m_Text = DefaultText; }
	virtual float GetLineBreakIndentation() const { return 0; }
	virtual void Build();

	std::string m_Text;

private:
	struct Line
	{
		Ref<SceneObject> object;
		float indent = 0, width = 0; // without the blank behind the last word
	};

	void NewLine(float indent);
	void AddWord(std::string_view word);
	void AddPicture(std::string_view number);
	void Place(SceneObject& object, float width, glm::vec3 offset);
	void Clip(Renderer& renderer, const std::string& shader);

	Ref<SceneObject> NormalTextPrefab, BoldTextPrefab; // each with a TextMesh
	std::vector<Ref<SceneObject>> TextObjects;
	std::string ClippingTextMeshShader, ClippingImageShader; // none: nothing is clipped
	Ref<SceneObject> ClippingShaderTop, ClippingShaderBottom; // at whose heights

	std::vector<Line> m_Lines;
	std::vector<Ref<SceneObject>> m_TextMeshes;
	float m_WordSpacing = 0;

	FIELDS(DefaultText, Width, LineHeight, CharacterSize, LetterColor, BoldTextOffset, TextObjectOffsetY, ShouldAlignCenter, NormalTextPrefab, BoldTextPrefab,
		TextObjects, ClippingTextMeshShader, ClippingImageShader, ClippingShaderTop, ClippingShaderBottom)
};

// The same with a text of the string tables.
class LocalizedTextArea : public TextArea
{
public:
	std::string LocalizedKey;

protected:
	void OnWake() override;
	void LoadDefaultText() override;

private:
	FIELDS(LocalizedKey)
};

}
