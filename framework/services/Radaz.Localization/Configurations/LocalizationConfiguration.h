#pragma once
#include "../Locales/Locale.h"
#include <Radaz.Configurations/FilterableConfiguration.h>

namespace Radaz::Localization::Configurations
{

// Texts that a configuration server adds or replaces: {"pt-BR": {"MM_TILE_PLAY_BTN": "JOGAR"}}.
class OverridesConfiguration : public Radaz::Configurations::FilterableConfiguration
{
public:
	std::string Key() const override { return "LocalizationOverrides"; }
	const std::map<std::string, std::string>* Get(const std::string& localeID) const; // none when the locale has none

protected:
	void LoadFromJsonFile(const JsonFile& document) override;

private:
	std::map<std::string, std::map<std::string, std::string>> m_Content;
};

// Which languages the app speaks, and where it looks for a text that one lacks: assets/Configs/Localization.json.
class LocalizationConfiguration : public Radaz::Configurations::FilterableConfiguration
{
public:
	std::string Key() const override { return "Localization"; }
	const std::optional<Locales::Locale>& DefaultLocale() const { return m_DefaultLocale; } // none before there is a document
	const std::vector<Locales::Locale>& SupportedLocales() const { return m_SupportedLocales; }

	bool IsSupported(const Locales::Locale& locale) const;
	std::vector<Locales::Locale> GetFallbacks(const Locales::Locale& locale) const; // the locale itself first
	const std::map<std::string, std::string>* GetOverrides(const Locales::Locale& locale) const { return m_Overrides->Get(locale.ID()); }

protected:
	void OnWake() override;
	void LoadFromJsonFile(const JsonFile& document) override;

private:
	using Fallbacks = std::map<std::string, std::string>; // by locale ID
	void OnOverridesUpdated(DynamicConfiguration&) { Updated(*this); }

	std::optional<Locales::Locale> m_DefaultLocale;
	std::vector<Locales::Locale> m_SupportedLocales;
	Fallbacks m_LocaleFallbacks, m_CustomFallbacks;
	Ref<OverridesConfiguration> m_Overrides;
};

// What the player has chosen; it outlives the run.
class UserPreferences
{
public:
	std::optional<Locales::Locale> PreferredLocale() const;
	void SetPreferredLocale(const std::optional<Locales::Locale>& locale);
};

}
