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
	std::string wrapped = m_TextMesh->Wrap(text, size, Box.x);
	while (Box.y > 0 && size > CharacterSizeMin && m_TextMesh->SizeOf(wrapped, size).y > Box.y)
	{
		size = std::max(size - step, CharacterSizeMin);
		wrapped = m_TextMesh->Wrap(text, size, Box.x);
	}
	const bool keepsPhrases = KeepPhrases(text, wrapped);
	m_TextMesh->text = Balanced(text, std::move(wrapped), keepsPhrases);
}

// Chinese lines end with a phrase, if that makes the letters only a little smaller.
bool BoundedText::KeepPhrases(const std::string& text, std::string& wrapped)
{
	constexpr float Smallest = 0.84f, Step = 0.05f;
	float& size = m_TextMesh->characterSize;
	const float torn = size;
	for (; size >= torn * Smallest; size -= Step)
	{
		std::string whole = m_TextMesh->Wrap(text, size, Box.x, true);
		if (whole == wrapped) return true;
		const glm::vec2 needed = m_TextMesh->SizeOf(whole, size);
		if (needed.x > Box.x || (Box.y > 0 && needed.y > Box.y)) continue;
		wrapped = std::move(whole);
		return true;
	}
	size = torn;
	return false;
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
