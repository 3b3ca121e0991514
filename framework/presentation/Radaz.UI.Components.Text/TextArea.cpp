/*
 * Lays a text out as one object per word, hung below one object per line. Build does it all anew:
 * it cuts m_Text into words, and each word or picture goes through Place, which opens a new line
 * when the current one is full. Waking measures the blank between words and loads the text before
 * the first Build, since both are needed there. The localized kind only loads its text differently
 * and builds again when the locale changes.
 */
#include "TextArea.h"
#include "LocalizedText.h"
#include <Radaz.Localization/Services/ILocalizationService.h>
#include <engine/core/Log.h>
#include <engine/files/NumberText.h>
#include <engine/physics3d/Colliders3D.h>

namespace Radaz::UI::Components::Text
{

REGISTER(TextArea)
REGISTER(LocalizedTextArea)

namespace
{

constexpr float IndentedWords = 4; // word spacings

float WidthOf(const TextMesh& text, std::string_view word) { return text.SizeOf(word, text.characterSize).x; }

}

void TextArea::OnWake()
{
	const auto& sample = NormalTextPrefab->Need<TextMesh>();
	// Measured as a difference, since a blank alone may have no width: if "a a" is 2.5 wide and
	// "a" is 1, the blank is 0.5, times CharacterSize.
	m_WordSpacing = (WidthOf(sample, "a a") - 2 * WidthOf(sample, "a")) * CharacterSize;
	LoadDefaultText();
	Build();
}

void TextArea::SetText(const std::string& newText)
{
	m_Text = newText;
	Build();
}

std::vector<std::string_view> TextArea::Words() const
{
	std::vector<std::string_view> words;
	// The views point into m_Text and hold only until it changes. Two blanks in a row give an
	// empty word, which widens a started line by one more spacing; a separator at the very end
	// gives none. A line break in the text only separates words, as a blank does.
	for (std::string_view rest = m_Text; !rest.empty();)
	{
		const size_t end = std::min(rest.find_first_of(" \n"), rest.size());
		words.push_back(rest.substr(0, end));
		rest.remove_prefix(std::min(end + 1, rest.size()));
	}
	return words;
}

void TextArea::Build()
{
	m_Text = ParseAndReplaceText(m_Text);
	for (SceneObject* picture : TextObjects)
	{
		if (!picture) continue;
		picture->SetParent(&Owner(), Keep::Local); // or it would go with its line
		picture->SetActive(false); // unless the text asks for it again
	}
	for (const Line& line : std::exchange(m_Lines, {})) DestroyNow(line.object);
	m_TextMeshes.clear();
	// There must be a line before the first word, as the loop and Place use m_Lines.back(). So
	// even an empty text counts one line.
	NewLine(0);
	for (std::string_view word : Words())
	{
		if (word.starts_with('^'))
		{
			// Raises the indent of the current line only; a line begun by wrapping takes
			// GetLineBreakIndentation instead.
			m_Lines.back().indent += IndentedWords * m_WordSpacing;
			word.remove_prefix(1);
		}
		if (word.starts_with('/')) NewLine(0);
		else if (word.starts_with('#')) AddPicture(word.substr(1));
		else AddWord(word);
	}
	if (ShouldAlignCenter)
		for (const Line& line : m_Lines) line.object->SetLocalPosition({-(line.indent + line.width) / 2, line.object->LocalPosition().y, 0});
	if (auto* collider = Get<BoxCollider3D>())
	{
		collider->SetSize({Width, GetFlowTextHeight(), collider->Size().z});
		// The first line is centred on height 0, so the box begins half a line above it: three
		// lines of 50 reach from 25 to -125, centre -50.
		collider->SetCentre({0, LineHeight / 2 - GetFlowTextHeight() / 2, 0});
	}
}

void TextArea::NewLine(float indent)
{
	SceneObject* object = SceneObject::New("Line" + std::to_string(m_Lines.size()), &Owner());
	object->SetLocalPosition({-Width / 2, -LineHeight * float(m_Lines.size()), 0});
	m_Lines.push_back({object, indent});
}

// Behind what stands in the line, or at the beginning of the next one when there is no more room.
void TextArea::Place(SceneObject& object, float width, glm::vec3 offset)
{
	const auto pen = [&] { return m_Lines.back().width + (m_Lines.back().width > 0 ? m_WordSpacing : 0); };
	// With Width 600, a line filled to 560, a spacing of 10 and a word of 40 make 610, so the word
	// moves down. An empty line takes anything, or a word wider than Width would leave a blank
	// line above it.
	if (m_Lines.back().width > 0 && m_Lines.back().indent + pen() + width > Width) NewLine(GetLineBreakIndentation());
	// Taken only after NewLine, whose push_back may move the lines in memory.
	Line& line = m_Lines.back();
	object.SetParent(line.object, Keep::Local);
	object.SetLocalPosition(glm::vec3(line.indent + pen(), 0, 0) + offset);
	line.width = pen() + width;
}

void TextArea::AddWord(std::string_view word)
{
	const bool isBold = word.starts_with('@');
	if (isBold) word.remove_prefix(1);
	SceneObject* object = Copy(isBold ? *BoldTextPrefab : *NormalTextPrefab, &Owner());
	m_TextMeshes.emplace_back(object);
	object->SetLocalScale(CharacterSize);
	auto& text = object->Need<TextMesh>();
	text.text = word;
	text.anchor = TextAnchor::MiddleLeft;
	text.color = LetterColor;
	Clip(*text.Renderer(), ClippingTextMeshShader);
	// The mesh is measured unscaled, so the object's scale is multiplied in here. The bold offset
	// also widens the word, or the next one would run into it.
	Place(*object, WidthOf(text, word) * CharacterSize + (isBold ? BoldTextOffset.x : 0), isBold ? BoldTextOffset : glm::vec3(0));
}

void TextArea::AddPicture(std::string_view number)
{
	// Only one character is read, so "#1." shows picture 1, and no picture beyond 9 can be asked
	// for. Asking twice moves the same object to the later place.
	const auto index = ReadInt(number.substr(0, 1));
	if (!index || *index >= int(TextObjects.size()) || !TextObjects[*index])
	{
		Log::Warning(Owner().Path() + ": the text asks for picture #" + std::string(number) + ", which isn't there", "TextArea", this);
		return;
	}
	SceneObject& picture = *TextObjects[*index];
	picture.SetActive(true);
	float width = 0;
	for (Renderer* renderer : picture.GetAllBelow<Renderer>(true))
	{
		Clip(*renderer, ClippingImageShader);
		// The widest renderer counts, brought from world units into those of the area: 30 in the
		// world at an owner's scale of 0.5 are 60 here.
		width = std::max(width, renderer->WorldBounds().Size().x / Owner().WorldScale().x);
	}
	Place(picture, width, {width / 2, TextObjectOffsetY, 0});
}

void TextArea::Clip(Renderer& renderer, const std::string& shader)
{
	if (shader.empty() || !renderer.SharedMaterial()) return;
	Material* material = renderer.OwnMaterial();
	material->SetShader(Shader::Find(shader));
	// The edges' heights are read at this moment; when an edge object moves, the words follow only
	// with the next Build.
	material->SetFloat("_PositionTop", ClippingShaderTop->Position().y);
	material->SetFloat("_PositionBottom", ClippingShaderBottom->Position().y);
}

void LocalizedTextArea::OnWake()
{
	TextArea::OnWake();
	Localization::Services::ILocalizationService::LocaleUpdated().Add(this, [this](const Localization::Locales::Locale&)
	{
		LoadDefaultText();
		Build();
	});
}

void LocalizedTextArea::LoadDefaultText()
{
	// With an empty default, a missing key shows as an empty text or as the key itself, and
	// DefaultText steps in for both.
	m_Text = LocalizedTextUtility::GetLocalizedText(LocalizedKey, "");
	if (!m_Text.empty() && m_Text != LocalizedKey) return;
	m_Text = DefaultText;
	Log::Info(FormatText("LocalizedTextArea, LoadDefaultText: \"{0}\", invalid key \"{1}\", using default text string: \"{2}\"", Name(), LocalizedKey, DefaultText));
}

}
