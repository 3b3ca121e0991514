/*
 * Finds a language's own name by turning its tag into a key of the string tables and looking up
 * the text.
 */
#include "LanguageData.h"
#include <Radaz.UI/VUIText.h>
#include <engine/files/Unicode.h>

namespace Radaz::Settings::Languages
{

namespace
{

// Languages of two letters are LANGUAGE_NAME_ and these; all others have keys of their own.
constexpr std::string_view TwoLetters = " af ar be bg ca cs da de el en es et eu fi fo fr he hi hr hu id is it ja ko lt lv ms nb nl pl pt ro ru sk sl sr sv th tl tr uk vi zh ";

const std::map<std::string, std::string, std::less<>> s_Keys{{"en-gb", "LANGUAGE_EN_GB"}, {"en-us", "LANGUAGE_EN_US"}, {"es-419", "LANGUAGE_ES_LA"}, {"fr-fr", "LANGUAGE_FR_EU"},
	{"fr-ca", "LANGUAGE_FR_CA"}, {"pt-br", "LANGUAGE_NAME_PT"}, {"zh-hans", "LANGUAGE_NAME_ZH"}, {"zh-hant", "LANGUAGE_NAME_ZH_HANT"}};

// "fr-ca" is in the map and gives LANGUAGE_FR_CA; "de" is in the list and gives LANGUAGE_NAME_DE;
// "fil" is in neither and gives an empty key.
std::string KeyOf(const std::string& tag)
{
	if (const auto found = s_Keys.find(tag); found != s_Keys.end()) return found->second;
	// The blanks round the tag keep "a" from matching inside "af".
	if (TwoLetters.find(" " + tag + " ") == TwoLetters.npos) return "";
	return "LANGUAGE_NAME_" + ToUpper(tag);
}

}

std::string LanguageData::GetEndonym(const Localization::Locales::Locale& locale, bool isQualified)
{
	const std::string key = KeyOf(ToLower(isQualified ? locale.ID() : locale.Language().GetTag()));
	return key.empty() ? "" : Radaz::UI::VUIText::GetLocalizedText(key, "");
}

}
