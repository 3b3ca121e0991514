#include "BoundedText.h"

namespace Radaz::UI::Components::Text
{

REGISTER(BoundedText)

void BoundedText::AddNeeded()
{
	if (!Get<TextMesh>()) Add<TextMesh>();
}

void BoundedText::Initialize()
{
	if (m_TextMesh) return;
	m_TextMesh = &Need<TextMesh>();
	m_DefaultCharacterSize = m_TextMesh->characterSize;
	m_TextColor = m_TextMesh->color;
	m_Text = m_TextMesh->text;
	Refresh();
}

void BoundedText::UpdateText(const std::string& text)
{
	Initialize();
	if (text == m_Text) return;
	m_Text = text;
	Refresh();
}

void BoundedText::ForceRefresh()
{
	Initialize();
	Refresh();
}

void BoundedText::SetDefaultCharacterSize(float size)
{
	Initialize();
	m_DefaultCharacterSize = size;
	Refresh();
}

void BoundedText::SetTextColor(const Color& color, bool useMaterialColor)
{
	Initialize();
	m_TextColor = color;
	if (useMaterialColor) m_TextMesh->Renderer()->OwnMaterial()->SetColor("_Color", color);
	else m_TextMesh->color = color;
}

void BoundedText::OnLateFrame()
{
	if (m_TextMesh->text == m_CurrentText) return;
	m_Text = m_TextMesh->text;
	Refresh();
}

void BoundedText::Refresh()
{
	std::string text = ParseAndReplaceText(m_Text);
	m_TextMesh->characterSize = m_DefaultCharacterSize;
	if (IsMultiline && Box.x > 0) FitLines(text);
	else
	{
		if (Box.x > 0) std::replace(text.begin(), text.end(), '\n', ' ');
		m_TextMesh->text = text;
	}
	const float width = Box.x > 0 ? m_TextMesh->SizeOf(m_TextMesh->text, m_TextMesh->characterSize).x : 0;
	if (width > Box.x) m_TextMesh->characterSize = std::min(m_TextMesh->characterSize, std::max(CharacterSizeMin, m_TextMesh->characterSize * Box.x / width));
	m_CurrentText = m_TextMesh->text;
	OnTextRefreshed();
}

void BoundedText::FitLines(const std::string& text)
{
	float& size = m_TextMesh->characterSize;
	const float step = std::max(MultilineCharacterSizeStep, 0.001f); // none would never end
	bool keepsPhrases = true; // if it costs no size
	std::string wrapped = m_TextMesh->Wrap(text, size, Box.x, keepsPhrases);
	while (Box.y > 0 && size > CharacterSizeMin && m_TextMesh->SizeOf(wrapped, size).y > Box.y)
	{
		if (!keepsPhrases) size = std::max(size - step, CharacterSizeMin);
		keepsPhrases = !keepsPhrases;
		wrapped = m_TextMesh->Wrap(text, size, Box.x, keepsPhrases);
	}
	m_TextMesh->text = Balanced(text, std::move(wrapped), keepsPhrases);
}

// As many lines, but all about as long: no word is left alone in the last one.
std::string BoundedText::Balanced(const std::string& text, std::string wrapped, bool keepsPhrases) const
{
	constexpr int Attempts = 5;
	const auto lines = std::count(wrapped.begin(), wrapped.end(), '\n');
	for (float shortest = Box.x / 2, width = Box.x, i = 0; lines > 0 && i < Attempts; ++i)
	{
		const float middle = (shortest + width) / 2;
		std::string narrower = m_TextMesh->Wrap(text, m_TextMesh->characterSize, middle, keepsPhrases);
		if (std::count(narrower.begin(), narrower.end(), '\n') > lines) shortest = middle;
		else
		{
			width = middle;
			wrapped = std::move(narrower);
		}
	}
	return wrapped;
}

}
