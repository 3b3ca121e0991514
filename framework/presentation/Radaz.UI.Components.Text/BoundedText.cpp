/*
 * Fits a text into its box and keeps apart the text as handed over, the text as fitted and the
 * size to begin with. Each refresh starts again from the first and the last, so line breaks and
 * shrinking don't pile up. Whoever sets a text, size or colour runs Initialize first, and so may
 * come before OnStart.
 */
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
	if (text == m_Text && m_TextMesh->text == m_CurrentText) return;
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
	// Compared with the fitted text, so that what Refresh itself wrote isn't taken for a new one.
	if (m_TextMesh->text == m_CurrentText) return;
	m_Text = m_TextMesh->text;
	Refresh();
}

void BoundedText::Refresh()
{
	const TextFit fit = m_TextMesh->Fit(ParseAndReplaceText(m_Text), {Box, IsMultiline, m_DefaultCharacterSize, CharacterSizeMin, MultilineCharacterSizeStep});
	m_TextMesh->text = m_CurrentText = fit.text;
	m_TextMesh->characterSize = fit.factor;
	OnTextRefreshed();
}

}
