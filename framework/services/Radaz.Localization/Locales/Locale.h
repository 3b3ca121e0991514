#pragma once
#include "Language.h"
#include <optional>

namespace Radaz::Localization::Locales
{

// A language, perhaps as it is written or spoken somewhere: "en", "pt-BR", "zh-Hans", "es-419". Locales are compared by ID.
class Locale
{
public:
	Locale(const Language& language, const Region& region = {}, const Script& script = {}); // throws ArgumentError without any code

	const std::string& ID() const { return m_ID; }
	const Locales::Language& Language() const { return m_Language; }
	const Locales::Region& Region() const { return m_Region; }
	const Locales::Script& Script() const { return m_Script; }

	// In any case; what isn't understood behind the language is left out. None when it doesn't begin with one.
	static std::optional<Locale> Parse(std::string_view value);
	static std::string FormatLanguageTag(const Locales::Language& language, const Locales::Region& region, const Locales::Script& script);

private:
	Locales::Language m_Language;
	Locales::Region m_Region;
	Locales::Script m_Script;
	std::string m_ID;
};

// Locales as old versions of the app wrote them: "EN", "PT_BR", "ES_LA".
class LegacyLocaleUtility
{
public:
	static std::string GetProperLanguageString(std::string_view oldLanguageId); // "es-419"; empty for a blank one
	static bool IsLegacyLanguageCode(std::string_view language);
};

}
