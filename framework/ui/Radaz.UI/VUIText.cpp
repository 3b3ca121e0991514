/*
 * Looks up a key in the current language, shows what it finds, and picks the style and font that
 * suit that language. OnWake() keeps the scene's own text and style before a translation replaces
 * them. From then on Localize() runs at each enabling and, while the text is enabled and has a
 * key, at each change of locale. A disabled text doesn't listen and catches up when it is enabled.
 */
#include "VUIText.h"
#include <Radaz.Core/CoreServices.h>
#include <Radaz.Localization/Services/ILocalizationService.h>
#include <engine/files/Unicode.h>

namespace Radaz::UI
{

REGISTER(VUIText)

using Localization::Services::ILocalizationService;

namespace
{

constexpr std::string_view ZeroWidthSpace = "\u200B";

const ILocalizationService* Localisation() { return Core::CoreServices::Get<ILocalizationService>(); }

bool HasBlanksBetweenWords()
{
	const std::string locale = ILocalizationService::CurrentLocaleID();
	return locale != "zh" && locale != "zh-Hant";
}

bool HasUprightLettersOnly(const Localization::Locales::Locale& locale)
{
	const std::string tag = locale.Language().GetTag();
	return tag == "zh" || tag == "ja" || tag == "ko";
}

}

std::string VUIText::GetLocalizedText(std::string_view key, std::string_view defaultValue) { return ILocalizationService::TextOf(key, defaultValue); }

void VUIText::OnWake()
{
	_fontStyle = Style();
	_defaultValue = Text();
}

void VUIText::OnEnable()
{
	FollowLanguage();
	Localize();
}

void VUIText::OnDisable() { ILocalizationService::LocaleUpdated().Remove(this, &VUIText::OnLocaleUpdated); }

void VUIText::SetLocalizationKey(const std::string& key)
{
	_localizationKey = key;
	FollowLanguage();
	if (IsActiveAndEnabled()) Localize(); // else when it is shown
}

void VUIText::FollowLanguage()
{
	// Removed first, so that a second call doesn't make it listen twice and a key that was emptied
	// stops it.
	ILocalizationService::LocaleUpdated().Remove(this, &VUIText::OnLocaleUpdated);
	if (IsLocalized() && IsActiveAndEnabled()) ILocalizationService::LocaleUpdated().Add(this, &VUIText::OnLocaleUpdated);
}

void VUIText::SetValue(const std::string& value)
{
	std::string shown = _isUppercase ? ToUpper(value) : value;
	// The zero-width space is three bytes in UTF-8 and the blank is one, so the length replaced
	// must be that of ZeroWidthSpace.
	if (HasBlanksBetweenWords()) for (size_t at = 0; (at = shown.find(ZeroWidthSpace, at)) != std::string::npos;) shown.replace(at, ZeroWidthSpace.size(), " ");
	SetText(shown);
}

void VUIText::SetStyle(Engine::FontStyle style)
{
	if (style == Style()) return;
	_fontStyle = style;
	CanvasText::SetStyle(style);
}

void VUIText::SetLanguage(const Localization::Locales::Locale& language)
{
	_language = language;
	if (IsActiveAndEnabled()) UseLettersOfLanguage(); // else when it is shown
}

void VUIText::Localize()
{
	// A result that equals the key counts as untranslated and brings back the scene's text; an
	// empty one leaves what is shown.
	if (const std::string text = IsLocalized() ? GetLocalizedText(_localizationKey, {}) : ""; !text.empty()) SetValue(text == _localizationKey ? _defaultValue : text);
	UseLettersOfLanguage();
}

void VUIText::UseLettersOfLanguage()
{
	if (!Localisation()) return;
	const auto& language = _language ? _language : Localisation()->Locale();
	// Goes past its own SetStyle(), so _fontStyle keeps the wanted style for the next language
	// that allows it.
	CanvasText::SetStyle(language && HasUprightLettersOnly(*language) ? FontStyle::Normal : _fontStyle);
	// Its own font comes back first, so that the replacement is looked up for that one and not for
	// the last language's.
	if (_previousFont) SetFont(_previousFont);
	const auto* localized = language ? Localisation()->GetFont(*language, GetFont()) : nullptr;
	if (!localized || !localized->Font || localized->Font == GetFont()) return;
	_previousFont = GetFont();
	SetFont(localized->Font);
}

}
