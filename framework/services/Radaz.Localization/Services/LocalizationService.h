#pragma once
#include "../Configurations/LocalizationConfiguration.h"
#include "../IO/ContentProvider.h"
#include "../Interop/Interop.h"
#include "../Processors/SegmentationProcessor.h"
#include "ILocalizationService.h"

namespace Radaz::Localization::Services
{

// Chooses the locale: what the player has chosen, else the device's, else the default; of each the nearest that the app speaks.
// A text comes from the first locale in the chain of fall-backs that has it.
class LocalizationService : public Object, public ILocalizationService
{
public:
	explicit LocalizationService(const std::vector<Assets::LocalizedFont>& fonts = {});

	const std::optional<Locales::Locale>& Locale() const override { return m_Locale; }
	void SetLocale(const Locales::Locale& locale) override;
	std::optional<Locales::Locale> DefaultLocale() const override { return m_Configuration->DefaultLocale(); }
	void SetPreferredLocale(const std::optional<Locales::Locale>& locale) override { m_UserPreferences.SetPreferredLocale(locale); }
	const std::vector<Locales::Locale>& SupportedLocales() const override { return m_Configuration->SupportedLocales(); }
	std::optional<Locales::Locale> SystemLocale() const override { return m_Platform->CurrentLocale(); }
	std::string FormatCurrency(const Locales::Locale& locale, double value) const override { return m_Platform->FormatCurrency(locale, value); }
	std::vector<Locales::Locale> GetFallbacks(const Locales::Locale& locale) const override { return m_Configuration->GetFallbacks(locale); }
	const Assets::LocalizedFont* GetFont(const Locales::Locale& locale, const Font* font) const override;
	std::string GetText(std::string_view key, std::string_view defaultValue) const override;

	void Refresh(bool setPreferredLocale);

private:
	void OnConfigurationUpdated(Radaz::Configurations::DynamicConfiguration&) { Refresh(false); }
	std::optional<Locales::Locale> GetSupportedLocale(const Locales::Locale& locale) const;
	IO::Strings LoadContent(const Locales::Locale& locale) const;

	Ref<Configurations::LocalizationConfiguration> m_Configuration;
	Assets::Localized<Assets::LocalizedFont> m_Fonts;
	std::unique_ptr<Interop::IInterop> m_Platform;
	std::vector<std::unique_ptr<Processors::ITextProcessor>> m_Processors;
	std::vector<std::unique_ptr<IO::IContentProvider>> m_ContentProviders; // later ones win
	Configurations::UserPreferences m_UserPreferences;
	IO::Strings m_Content; // of the current locale and its fall-backs, as players read them
	std::optional<Locales::Locale> m_Locale;
};

}
