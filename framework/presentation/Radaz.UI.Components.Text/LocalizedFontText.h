#pragma once
#include "BoundedText.h"
#include <Radaz.Localization/Locales/Locale.h>
#include <Radaz.Sprites/RadazSprite.h>

namespace Radaz::UI::Components
{

// Gives the text on its object the font of the language, where that has one of its own: see LocalizedFont.
class LocalizedFontText : public Component
{
public:
	glm::vec3 DefaultObjectScale{1}; // of its object, in every language

	void ForceRefresh();
	void SetCharacterSize(float characterSize); // times the language's scale, and never smaller to fit; only where the language has a font

protected:
	void OnWake() override;

private:
	void OnLocaleUpdated(const Localization::Locales::Locale&) { ForceRefresh(); }

	Ref<TextMesh> m_TextMesh;
	Ref<Font> m_InitialFont;
	glm::vec3 m_OriginalPosition{0};
	float m_CharacterSize = 1, m_CharacterSizeMin = 0;
	bool m_HasEntry = false; // in the language's fonts

	FIELDS(DefaultObjectScale)
};

// Shows the sprite that is drawn for the language: of "Title_" the sprite "Title_ES_LA", "Title_es-419", else the one for the
// fallback language. The case of the language doesn't count.
class LocalizedSprite : public Component
{
public:
	const std::string& SpriteBaseName() const { return _spriteBaseName; }
	void Localize(const std::string& spriteName = {}); // as the new base, if there is one
	static std::string GetLocalizedName(const std::string& spriteBaseName, bool useOldLocale);

protected:
	void OnWake() override;

private:
	void OnLocaleUpdated(const Localization::Locales::Locale&) { Localize(); }

	std::string _spriteBaseName;
	std::string _fallbackLanguage = "en";

	FIELDS(_spriteBaseName, _fallbackLanguage)
};

}
