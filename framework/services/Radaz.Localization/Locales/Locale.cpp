/*
 * Reads language tags, completes their parts from the reference data and writes them in one
 * uniform way. Parse splits and checks a text, and the constructor looks up all codes and builds
 * the ID from them. LegacyLocaleUtility turns the older spelling into text that Parse can read.
 */
#include "Locale.h"
#include "ReferenceData.h"
#include <Radaz.Types/Errors.h>
#include <engine/files/Unicode.h>

namespace Radaz::Localization::Locales
{

namespace
{

// Gives at least one part, an empty one for an empty text, so callers may use parts[0] without a
// check.
std::vector<std::string> SplitInCapitals(std::string_view text, char separator)
{
	std::vector<std::string> parts;
	for (;; text.remove_prefix(text.find(separator) + 1))
	{
		parts.push_back(ToUpper(text.substr(0, text.find(separator))));
		if (text.find(separator) == text.npos) return parts;
	}
}

bool IsNumber(std::string_view text) { return std::all_of(text.begin(), text.end(), [](char each) { return each >= '0' && each <= '9'; }); }

// Accepts three digits, as "419", or two characters, as "BR". IsNumber is true for an empty text,
// so the size is tested first.
std::optional<Region> FindRegion(const std::string& code)
{
	Region region;
	if (code.size() == 3 && IsNumber(code)) region.Numeric = code;
	else if (code.size() == 2) region.Alpha2 = code;
	else return {};
	return ReferenceData::Get().IsKnown(region) ? std::optional(region) : std::nullopt;
}

}

// The ID is built from the members, after the lookup, so m_ID has to stay declared behind them. A
// language given only by its three-letter code gets the two-letter ID if the data has one.
Locale::Locale(const Locales::Language& language, const Locales::Region& region, const Locales::Script& script)
	: m_Language(ReferenceData::Get().GetLanguage(language)), m_Region(ReferenceData::Get().GetRegion(region)), m_Script(ReferenceData::Get().GetScript(script)),
	  m_ID(FormatLanguageTag(m_Language, m_Region, m_Script))
{
	if (m_Language.GetTag().empty()) throw ArgumentError("a locale needs a language", "language");
}

// Wants a known language of two letters in front. "zh-hans-cn" is split into ZH, HANS and CN; the
// second is a script, the third a region, and the ID becomes "zh-Hans-CN".
std::optional<Locale> Locale::Parse(std::string_view value)
{
	const auto parts = SplitInCapitals(value, '-');
	const Locales::Language language{parts[0]};
	if (parts[0].size() != 2 || !ReferenceData::Get().IsKnown(language)) return {};
	Locales::Region region;
	Locales::Script script;
	for (size_t i = 1; i < parts.size(); ++i)
	{
		const Locales::Script asScript{parts[i]};
		// The first known script and the first known region win. A part that is neither leaves the
		// region empty, so a later part can still fill it.
		if (script.Alpha4.empty() && parts[i].size() == 4 && ReferenceData::Get().IsKnown(asScript)) script = asScript;
		else if (region.GetTag().empty()) region = FindRegion(parts[i]).value_or(Locales::Region());
	}
	return Locale(language, region, script);
}

std::string Locale::FormatLanguageTag(const Locales::Language& language, const Locales::Region& region, const Locales::Script& script)
{
	std::string tag = language.GetTag();
	for (const std::string& part : {script.GetTag(), region.GetTag()}) if (!part.empty()) tag += "-" + part;
	return tag;
}

// "PT_BR" becomes "pt-BR" and "EN" becomes "en"; parts after the second are dropped. Latin
// American Spanish and Chinese are found by pieces of the text and so must be handled before the
// split.
std::string LegacyLocaleUtility::GetProperLanguageString(std::string_view oldLanguageId)
{
	const std::string id = ToLower(TrimBlanks(oldLanguageId));
	const auto has = [&](const char* part) { return id.find(part) != id.npos; };
	if (has("es") && has("la")) return "es-419";
	if (has("zh")) return has("hans") ? "zh-Hans" : has("hant") ? "zh-Hant" : "zh";
	const auto parts = SplitInCapitals(id, '_');
	return ToLower(parts[0]) + (parts.size() > 1 ? "-" + parts[1] : "");
}

// Capitals tell the old form from the new one: "PT_BR" passes, "en" doesn't. Only what stands
// before the "_" is checked.
bool LegacyLocaleUtility::IsLegacyLanguageCode(std::string_view language)
{
	const std::string code(language.substr(0, language.find('_')));
	return code.size() == 2 && code == ToUpper(code) && ReferenceData::Get().IsKnown(Language{code});
}

}
