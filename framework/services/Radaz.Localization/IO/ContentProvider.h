#pragma once
#include "../Locales/Locale.h"
#include <string_view>
#include <unordered_map>

namespace Radaz::Localization::IO
{

struct TextHash
{
	using is_transparent = void;
	size_t operator()(std::string_view text) const { return std::hash<std::string_view>()(text); }
};
using Strings = std::unordered_map<std::string, std::string, TextHash, std::equal_to<>>; // texts by key

std::string DecodeHtml(std::string text); // "&amp;", "&eacute;", "&#233;" and "&#xE9;" become characters

// Reads all string files of a locale. Where two have the same key, a file "strings" wins, then the later name. A broken file is
// an error line and nothing else.
class IContentProvider
{
public:
	virtual ~IContentProvider() = default;
	virtual Strings GetStrings(const Locales::Locale& locale) const = 0;
};

// assets/Configs/Localization/pt-BR/*.json: {"MM_TILE_PLAY_BTN": "JOGAR"}
class JsonContentProvider : public IContentProvider
{
public:
	Strings GetStrings(const Locales::Locale& locale) const override;
	static Strings Read(std::string_view content); // throws JsonError
};

// assets/XML/LocalizedStrings/PT_BR/*.xml, from older games: <LocalizedString><Key>...</Key><Value>...</Value></LocalizedString>
class XmlContentProvider : public IContentProvider
{
public:
	Strings GetStrings(const Locales::Locale& locale) const override;
	static Strings Read(const std::string& content); // throws XmlError
	static std::string GetRadazLocaleID(const Locales::Locale& locale); // "EN", "PT_BR", "ES_LA", "ZH"
};

}
