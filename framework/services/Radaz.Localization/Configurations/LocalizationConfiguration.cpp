/*
 * Loads the supported locales and their fallbacks, keeps texts that override others, and stores
 * the player's chosen locale with the saved data. GetFallbacks turns the two fallback maps into
 * one ordered list, working on what LoadFromJsonFile last took over.
 */
#include "LocalizationConfiguration.h"
#include "../IO/ContentProvider.h"
#include <Radaz.Saving/SaveManager.h>
#include <engine/core/JsonMapper.h>
#include <engine/files/Unicode.h>

namespace Radaz::Localization::Configurations
{

using Locales::Locale;
using Radaz::Saving::SaveManager;

namespace
{

constexpr const char* PreferredLocaleKey = "Radaz.Localization.Configurations.UserPreferences.PreferredLocale";

struct Content
{
	std::string DefaultLocale = "en";
	std::map<std::string, std::string> LocaleFallbacks, CustomFallbacks;
	// Optional, so that a missing list can be told from an empty one: the first is an error, the
	// second is accepted.
	std::optional<std::vector<std::string>> SupportedLocales;

	FIELDS(DefaultLocale, LocaleFallbacks, CustomFallbacks, SupportedLocales)
};

// In the order in which they are to be tried, each once.
struct Chain
{
	std::vector<Locale> locales;

	bool Has(const std::string& id) const { return std::any_of(locales.begin(), locales.end(), [&](const Locale& each) { return each.ID() == id; }); }
	void Add(const std::optional<Locale>& locale) { if (locale && !Has(locale->ID())) locales.push_back(*locale); }
};

}

const std::map<std::string, std::string>* OverridesConfiguration::Get(const std::string& localeID) const
{
	const auto found = m_Content.find(localeID);
	return found == m_Content.end() ? nullptr : &found->second;
}

// The removed entries stand beside the locales and would otherwise be read as such. A null text is
// skipped, so a locale with nothing but nulls gets no table and Get returns null for it. The old
// content is cleared only after the conversion, which may throw.
void OverridesConfiguration::LoadFromJsonFile(const JsonFile& document)
{
	JsonTable values = document.Values();
	values.Remove(JsonFile::HashKey);
	values.Remove("Filters");
	values.Remove("Metadata");
	const auto content = FromJson<std::map<std::string, std::map<std::string, std::optional<std::string>>>>(JsonValue(std::move(values)));
	m_Content.clear();
	for (const auto& [locale, strings] : content) for (const auto& [key, text] : strings) if (text) m_Content[locale][key] = IO::DecodeHtml(*text);
}

void LocalizationConfiguration::OnWake()
{
	m_Overrides = Create<OverridesConfiguration>();
	// Added before Load, so that an update during loading is heard.
	m_Overrides->Updated.Add(this, &LocalizationConfiguration::OnOverridesUpdated);
	m_Overrides->Load();
}

void LocalizationConfiguration::LoadFromJsonFile(const JsonFile& document)
{
	auto content = FromJson<Content>(JsonValue(document.Values()));
	// Checked before the first member changes, so the earlier settings survive this error.
	if (!content.SupportedLocales) throw JsonError("it lacks \"SupportedLocales\"");
	m_DefaultLocale = Locale::Parse(content.DefaultLocale);
	m_SupportedLocales.clear();
	for (const std::string& id : *content.SupportedLocales) if (auto locale = Locale::Parse(id)) m_SupportedLocales.push_back(*locale);
	m_LocaleFallbacks = std::move(content.LocaleFallbacks);
	m_CustomFallbacks = std::move(content.CustomFallbacks);
}

bool LocalizationConfiguration::IsSupported(const Locale& locale) const
{
	return std::any_of(m_SupportedLocales.begin(), m_SupportedLocales.end(), [&](const Locale& each) { return IsSameInAnyCase(each.ID(), locale.ID()); });
}

// With de-AT leading to de-CH in the first map and de to en in the custom one, de-AT gives de-AT,
// de-CH, de, en. The locale itself is always first.
std::vector<Locale> LocalizationConfiguration::GetFallbacks(const Locale& locale) const
{
	Chain chain{{locale}};
	std::vector<std::string> passed{locale.ID()};
	for (auto next = m_LocaleFallbacks.find(locale.ID()); next != m_LocaleFallbacks.end(); next = m_LocaleFallbacks.find(passed.back()))
	{
		if (std::find(passed.begin(), passed.end(), next->second) != passed.end()) break; // they lead in a circle
		// Holds the raw ids, also those that don't parse, so the walk goes on past them and still
		// notices a circle.
		passed.push_back(next->second);
		chain.Add(Locale::Parse(next->second));
	}
	const bool hasScript = !locale.Script().GetTag().empty(), hasRegion = !locale.Region().GetTag().empty();
	if (hasScript) chain.Add(Locale(locale.Language(), {}, locale.Script()));
	if (hasRegion) chain.Add(Locale(locale.Language(), locale.Region()));
	if (hasScript || hasRegion) chain.Add(Locale(locale.Language()));
	// The list grows while it is walked, so custom fallbacks of custom fallbacks are followed too;
	// an index stays valid where an iterator wouldn't. It ends because Add ignores ids that are
	// already there.
	for (size_t i = 0; i < chain.locales.size(); ++i)
		if (const auto custom = m_CustomFallbacks.find(chain.locales[i].ID()); custom != m_CustomFallbacks.end()) chain.Add(Locale::Parse(custom->second));
	return chain.locales;
}

std::optional<Locale> UserPreferences::PreferredLocale() const
{
	return SaveManager::IsInstanceNull() ? std::nullopt : Locale::Parse(SaveManager::Instance().Load(PreferredLocaleKey, ""));
}

// Without a save manager the choice is dropped silently. No locale is stored as an empty text.
void UserPreferences::SetPreferredLocale(const std::optional<Locale>& locale)
{
	if (SaveManager::IsInstanceNull()) return;
	SaveManager::Instance().Save(PreferredLocaleKey, locale ? locale->ID() : "");
	SaveManager::Instance().Save();
}

}
