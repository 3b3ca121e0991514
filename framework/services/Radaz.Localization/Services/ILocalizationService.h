#pragma once
#include "../Assets/Localized.h"
#include <engine/core/Event.h>

namespace Radaz::Localization::Services
{

// The language that the app speaks, and its texts. Without the service everybody shows the default texts.
//
//     title = ILocalizationService::TextOf("APP_TITLE", "Trovapark");
class ILocalizationService
{
public:
	static Event<const Locales::Locale&>& LocaleUpdated(); // also when the texts have changed; can be heard before there is a service

	static std::string CurrentLocaleID();                          // "en" without the service
	static std::string TextOf(std::string_view key, std::string_view defaultValue); // that one without the service, too
	virtual ~ILocalizationService() = default;

	virtual const std::optional<Locales::Locale>& Locale() const = 0;
	virtual void SetLocale(const Locales::Locale& locale) = 0; // or the nearest that the app speaks
	virtual std::optional<Locales::Locale> DefaultLocale() const = 0;
	virtual void SetPreferredLocale(const std::optional<Locales::Locale>& locale) = 0; // for the next start; SetLocale changes it now
	virtual const std::vector<Locales::Locale>& SupportedLocales() const = 0;
	virtual std::optional<Locales::Locale> SystemLocale() const = 0;

	virtual std::string FormatCurrency(const Locales::Locale& locale, double value) const = 0;
	virtual std::vector<Locales::Locale> GetFallbacks(const Locales::Locale& locale) const = 0;
	virtual const Assets::LocalizedFont* GetFont(const Locales::Locale& locale, const Font* font) const = 0; // none: the text keeps its own
	virtual std::string GetText(std::string_view key, std::string_view defaultValue) const = 0;
};

}
