/*
 * Fits a text's font, size and place, and a sprite's name, to the current language. Both
 * components do their work once on waking and again at each change of locale. The text stores its
 * font, position and sizes before the first refresh, and every refresh starts from the stored
 * values, so that offsets and scales don't pile up. The sprite composes names from a base and
 * looks them up in its atlas.
 */
#include "LocalizedFontText.h"
#include <Radaz.Core/CoreServices.h>
#include <Radaz.Localization/IO/ContentProvider.h>
#include <Radaz.Localization/Services/ILocalizationService.h>
#include <Radaz.Sprites/RadazSpriteAtlasData.h>
#include <engine/core/Log.h>
#include <engine/files/Unicode.h>

namespace Radaz::UI::Components
{

REGISTER(LocalizedFontText)
REGISTER(LocalizedSprite)

using Localization::Services::ILocalizationService;

namespace
{

const ILocalizationService* ServiceWithLocale()
{
	const auto* service = Core::CoreServices::Get<ILocalizationService>();
	return service && service->Locale() ? service : nullptr;
}

}

void LocalizedFontText::OnWake()
{
	m_TextMesh = &Need<TextMesh>();
	m_InitialFont = m_TextMesh->font;
	m_CharacterSize = m_TextMesh->characterSize;
	if (const auto* bounded = Get<Text::BoundedText>()) m_CharacterSizeMin = bounded->CharacterSizeMin;
	m_OriginalPosition = Owner().LocalPosition();
	ILocalizationService::LocaleUpdated().Add(this, &LocalizedFontText::OnLocaleUpdated);
	ForceRefresh();
}

void LocalizedFontText::ForceRefresh()
{
	const auto* service = ServiceWithLocale();
	// A text without a font of its own is looked up as the main font, but gets its empty
	// m_InitialFont back when the language has no other.
	const Font* initial = m_InitialFont ? m_InitialFont.Get() : Font::Main();
	const auto* entry = service ? service->GetFont(*service->Locale(), initial) : nullptr;
	m_HasEntry = entry && entry->Font;
	// An entry may name the same font again: then only its scale counts, 1.2 turning size 10 into
	// 12, while font and position stay as they were.
	const bool isOther = m_HasEntry && entry->Font != initial;
	m_TextMesh->font = isOther ? entry->Font : m_InitialFont;
	Owner().SetLocalPosition(m_OriginalPosition + (isOther ? entry->Offset : glm::vec3(0)));
	if (service) Owner().SetLocalScale(DefaultObjectScale);
	const float scale = m_HasEntry ? entry->Scale : 1;
	auto* bounded = Get<Text::BoundedText>();
	if (!bounded) return void(m_TextMesh->characterSize = m_CharacterSize * scale);
	bounded->CharacterSizeMin = m_CharacterSizeMin * scale;
	bounded->SetDefaultCharacterSize(m_CharacterSize * scale);
}

void LocalizedFontText::SetCharacterSize(float characterSize)
{
	if (!m_HasEntry) return;
	m_CharacterSize = m_CharacterSizeMin = characterSize;
	ForceRefresh();
}

void LocalizedSprite::OnWake()
{
	ILocalizationService::LocaleUpdated().Add(this, &LocalizedSprite::OnLocaleUpdated);
	Localize();
}

std::string LocalizedSprite::GetLocalizedName(const std::string& spriteBaseName, bool useOldLocale)
{
	const auto* service = ServiceWithLocale();
	if (!service) return spriteBaseName;
	return spriteBaseName + (useOldLocale ? Localization::IO::XmlContentProvider::GetRadazLocaleID(*service->Locale()) : service->Locale()->ID());
}

void LocalizedSprite::Localize(const std::string& spriteName)
{
	if (!spriteName.empty()) _spriteBaseName = spriteName;
	auto& sprite = Need<Sprites::RadazSprite>();
	if (_spriteBaseName.empty() || !sprite.AtlasData()) return;
	// The first of these that the atlas has wins, in the atlas's own spelling. Without a service
	// or locale the first two are the bare base name; with no match the present sprite stays.
	for (const std::string& wanted : {GetLocalizedName(_spriteBaseName, true), GetLocalizedName(_spriteBaseName, false), _spriteBaseName + _fallbackLanguage})
		for (const std::string& name : sprite.AtlasData()->Sprites())
			if (IsSameInAnyCase(name, wanted))
			{
				sprite.SwitchSprite(name);
				return;
			}
	Log::Warning(Owner().Path() + ": the atlas has no sprite " + _spriteBaseName + _fallbackLanguage, "LocalizedSprite", this);
}

}
