/*
 * Turns HTML character references in a text into the characters themselves. DecodeHtml finds each
 * "&...;", asks CharacterOf what it means and writes the answer in its place; what has no meaning
 * stays as it was written.
 */
#include "ContentProvider.h"
#include <engine/files/NumberText.h>
#include <engine/files/Unicode.h>

namespace Radaz::Localization::IO
{

namespace
{

// The characters from U+00A0 to U+00FF, in order.
constexpr std::string_view Latin =
	"nbsp iexcl cent pound curren yen brvbar sect uml copy ordf laquo not shy reg macr deg plusmn sup2 sup3 acute micro para middot cedil sup1 "
	"ordm raquo frac14 frac12 frac34 iquest Agrave Aacute Acirc Atilde Auml Aring AElig Ccedil Egrave Eacute Ecirc Euml Igrave Iacute Icirc Iuml "
	"ETH Ntilde Ograve Oacute Ocirc Otilde Ouml times Oslash Ugrave Uacute Ucirc Uuml Yacute THORN szlig agrave aacute acirc atilde auml aring "
	"aelig ccedil egrave eacute ecirc euml igrave iacute icirc iuml eth ntilde ograve oacute ocirc otilde ouml divide oslash ugrave uacute ucirc "
	"uuml yacute thorn yuml";

// The Latin names carry no numbers: the place in the list is the code. "nbsp" gets U+00A0, "iexcl"
// U+00A1 and so on, so leaving out or moving one name would shift all that follow.
std::unordered_map<std::string_view, char32_t> MakeNames()
{
	std::unordered_map<std::string_view, char32_t> names{{"amp", '&'}, {"lt", '<'}, {"gt", '>'}, {"quot", '"'}, {"apos", '\''}, {"OElig", 0x152},
		{"oelig", 0x153}, {"ndash", 0x2013}, {"mdash", 0x2014}, {"lsquo", 0x2018}, {"rsquo", 0x2019}, {"ldquo", 0x201C}, {"rdquo", 0x201D},
		{"bull", 0x2022}, {"hellip", 0x2026}, {"lsaquo", 0x2039}, {"rsaquo", 0x203A}, {"euro", 0x20AC}, {"trade", 0x2122}};
	char32_t character = 0xA0;
	for (const std::string_view name : Words(Latin)) names[name] = character++;
	return names;
}

// Takes what is between "&" and ";". "#233" is read as decimal and "#xE9" as hexadecimal, and both
// give 233. Names are matched with their case, since "Eacute" and "eacute" are different letters.
std::optional<char32_t> CharacterOf(std::string_view name)
{
	constexpr int64_t Last = 0x10FFFF;
	if (name.starts_with('#'))
	{
		name.remove_prefix(1);
		const bool isHexadecimal = name.starts_with('x') || name.starts_with('X');
		const std::optional<int64_t> number = isHexadecimal ? std::optional<int64_t>(ReadHexadecimal(name.substr(1))) : ReadInt64(name);
		// Zero and numbers beyond the last Unicode character are refused, and the reference then
		// stays in the text.
		return number && *number > 0 && *number <= Last ? std::optional(char32_t(*number)) : std::nullopt;
	}
	static const auto s_Names = MakeNames();
	const auto found = s_Names.find(name);
	return found == s_Names.end() ? std::nullopt : std::optional(found->second);
}

}

std::string DecodeHtml(std::string text)
{
	// The search goes on behind the character just written, so nothing is decoded twice:
	// "&amp;lt;" becomes "&lt;" and not "<".
	for (size_t at = text.find('&'); at != text.npos; at = text.find('&', at + 1))
	{
		const size_t end = text.find(';', at);
		// Without a ";" further on there is no reference, as in "you & me". The view into the text
		// is used up here, before replace changes the text.
		const auto character = end == text.npos ? std::nullopt : CharacterOf(std::string_view(text).substr(at + 1, end - at - 1));
		if (!character) continue;
		std::string written;
		AppendCharacter(written, *character);
		text.replace(at, end + 1 - at, written);
	}
	return text;
}

}
