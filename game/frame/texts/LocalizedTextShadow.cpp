/*
 * Copies text and layout to a second mesh whenever the text is refreshed, so that the shadow
 * always matches.
 */
#include "LocalizedTextShadow.h"

REGISTER(LocalizedTextShadow)

void LocalizedTextShadow::OnWake()
{
	LocalizedText::OnWake();
	OnTextRefreshed.Add(this, &LocalizedTextShadow::SetShadow);
}

void LocalizedTextShadow::SetShadow()
{
	if (!m_ShadowText) return;
	const TextMesh& original = Mesh();
	m_ShadowText->text = original.text;
	m_ShadowText->alignment = original.alignment;
	m_ShadowText->anchor = original.anchor;
	m_ShadowText->characterSize = original.characterSize;
	m_ShadowText->lineSpacing = original.lineSpacing;
	m_ShadowText->fontSize = original.fontSize;
	// The offset follows the letters' size: at half the default size, 4 becomes 2.
	m_ShadowText->Owner().SetLocalPosition(m_Offset * original.characterSize / DefaultCharacterSize());
}
