/*
 * Rewrites names between naming styles, compares texts with or without case, and trims, shortens
 * and recolours them. The case conversions share one loop that finds where words begin and is
 * steered by a small set of rules; the asset name conversions have simpler rules of their own. The
 * comparisons all go through one template that lowers both sides if needed and then applies a
 * test. Letters are handled as whole characters, not bytes, wherever their case is changed one by
 * one.
 */
#include "StringExtensions.h"
#include <Radaz.Types/Errors.h>
#include <algorithm>

namespace Radaz::Extensions
{

namespace
{

struct AnsiColor
{
	std::string_view code, name;
};

// The order matters: ConvertAnsiColorToRichText takes the first entry found anywhere in the text,
// and TrimEndAnsiColors goes through them once in this order.
constexpr AnsiColor AnsiColors[] = {{"[0m", "white"}, {"[90m", "grey"}, {"[91m", "red"}, {"[92m", "green"}, {"[93m", "yellow"}, {"[94m", "blue"}};

std::u32string Characters(std::string_view text)
{
	std::u32string characters;
	while (!text.empty()) characters += TakeCharacter(text);
	return characters;
}

enum class Letters { Small, Capital, CapitalFirst };

struct Words
{
	Letters first, others;  // of the first word and of those after it
	std::string_view between;
	bool breaksBeforeDigits;
};

// Goes through the characters once, drops what is neither letter nor digit, and decides for each
// one left whether it begins a word. From that follow the text put in between and the case.
std::string Joined(std::string_view self, const Words& words)
{
	const std::u32string text = Characters(self);
	std::string result;
	bool isAfterSeparator = false;
	for (size_t i = 0; i < text.size(); ++i)
	{
		// 0 stands for a missing neighbour at either end.
		const char32_t c = text[i], before = i > 0 ? text[i - 1] : 0, after = i + 1 < text.size() ? text[i + 1] : 0;
		if (!IsLetter(c) && !IsDigit(c))
		{
			// Remembered rather than written at once, so several separators in a row give one, and
			// those at the end give none: "a--b-" becomes a_b in snake case.
			isAfterSeparator = true;
			continue;
		}
		// In "HTMLParser" the P begins a word because a small letter follows, while T, M and L
		// have capitals on both sides. "level2Boss" becomes level_2_boss in snake case; camel case
		// doesn't break before the 2 and gives level2Boss.
		const bool isWordStart = i > 0 && (isAfterSeparator || (IsUpper(c) && (IsLower(before) || IsLower(after)))
			|| (IsLetter(c) && IsDigit(before)) || (words.breaksBeforeDigits && IsDigit(c) && IsLetter(before)));
		isAfterSeparator = false;
		if (isWordStart) result += words.between;
		// The rule for the first word is asked for the very first character alone; the rest of
		// that word follows the other rule. That suits the pairs used below, but Capital with
		// Small would give one capital letter, not a word of them.
		const Letters letters = i == 0 ? words.first : words.others;
		const bool isCapital = letters == Letters::Capital || (letters == Letters::CapitalFirst && (isWordStart || i == 0));
		AppendCharacter(result, isCapital ? ToUpper(c) : ToLower(c));
	}
	return result;
}

// Relies on the order of StringComparison, where the values that ignore case are the odd ones: 1,
// 3 and 5. A new value must keep to that.
bool IgnoresCase(StringComparison comparison) { return int(comparison) % 2 == 1; }

// Whether one of the texts has the property, with the case of both sides taken away if it doesn't count.
template <class Test> bool Any(std::string_view self, const StringExtensions::Texts& texts, StringComparison comparison, Test test)
{
	const bool ignoresCase = IgnoresCase(comparison);
	const std::string lower = ignoresCase ? ToLower(self) : std::string(self);
	// No texts at all give false, while an empty text among them is found in, before and after
	// everything.
	return std::any_of(texts.begin(), texts.end(), [&](const std::string& text) { return test(lower, ignoresCase ? ToLower(text) : text); });
}

bool IsIn(const std::string& self, const std::string& text) { return self.find(text) != self.npos; }
bool IsAtStart(const std::string& self, const std::string& text) { return self.starts_with(text); }
bool IsAtEnd(const std::string& self, const std::string& text) { return self.ends_with(text); }

}

std::string StringExtensions::ToCamelCaseInvariant(std::string_view self) { return Joined(self, {Letters::Small, Letters::CapitalFirst, "", false}); }
std::string StringExtensions::ToPascalCaseInvariant(std::string_view self) { return Joined(self, {Letters::CapitalFirst, Letters::CapitalFirst, "", false}); }
std::string StringExtensions::ToSnakeCaseInvariant(std::string_view self) { return Joined(self, {Letters::Small, Letters::Small, "_", true}); }
std::string StringExtensions::ToKebabCaseInvariant(std::string_view self) { return Joined(self, {Letters::Small, Letters::Small, "-", true}); }
std::string StringExtensions::ToConstantCaseInvariant(std::string_view self) { return Joined(self, {Letters::Capital, Letters::Capital, "_", true}); }

std::string StringExtensions::ToTitleCaseInvariant(std::string_view self, char separator)
{
	// The view points at the parameter itself, which lives until Joined has returned its own
	// string.
	return Joined(self, {Letters::CapitalFirst, Letters::CapitalFirst, {&separator, 1}, true});
}

std::string StringExtensions::AssetNameToEnum(std::string_view self)
{
	std::string result;
	char32_t before = 0;
	for (const char32_t c : Characters(self))
	{
		// Simpler than in Joined: after a letter, each capital and each character that isn't a
		// letter begins a word. "Level2" becomes LEVEL_2 and "HTML" becomes H_T_M_L.
		const bool isWordStart = IsLetter(before) && (!IsLetter(c) || IsUpper(c));
		if (isWordStart) result += '_';
		// At a word start the character is already a capital or no letter, so it is taken as it
		// is.
		AppendCharacter(result, isWordStart ? c : ToUpper(c));
		before = c;
	}
	return result;
}

std::string StringExtensions::EnumToAssetName(std::string_view self)
{
	std::string result;
	// As if an underscore came before the text, so that the first letter becomes a capital:
	// MY_ASSET_NAME gives MyAssetName.
	char32_t before = '_';
	for (const char32_t c : Characters(self))
	{
		if (c != '_') AppendCharacter(result, before == '_' ? ToUpper(c) : ToLower(c));
		before = c;
	}
	return result;
}

bool StringExtensions::Contains(std::string_view self, std::string_view substring, StringComparison comparison) { return Any(self, {std::string(substring)}, comparison, IsIn); }
bool StringExtensions::ContainsAny(std::string_view self, const Texts& substrings, StringComparison comparison) { return Any(self, substrings, comparison, IsIn); }
bool StringExtensions::ContainsAnyOf(std::string_view self, const Texts& substrings, StringComparison comparison) { return Any(self, substrings, comparison, IsIn); }
bool StringExtensions::StartsWithAny(std::string_view self, const Texts& prefixes, StringComparison comparison) { return Any(self, prefixes, comparison, IsAtStart); }
bool StringExtensions::StartsWithAnyOf(std::string_view self, const Texts& prefixes, StringComparison comparison) { return Any(self, prefixes, comparison, IsAtStart); }
bool StringExtensions::EndsWithAny(std::string_view self, const Texts& suffixes, StringComparison comparison) { return Any(self, suffixes, comparison, IsAtEnd); }
bool StringExtensions::EndsWithAnyOf(std::string_view self, const Texts& suffixes, StringComparison comparison) { return Any(self, suffixes, comparison, IsAtEnd); }

// Takes the prefix away once, and the case counts: "aab" without "a" is "ab".
std::string StringExtensions::TrimPrefix(std::string_view self, std::string_view prefix) { return std::string(self.substr(self.starts_with(prefix) ? prefix.size() : 0)); }
std::string StringExtensions::TrimSuffix(std::string_view self, std::string_view suffix) { return std::string(self.substr(0, self.size() - (self.ends_with(suffix) ? suffix.size() : 0))); }

std::string StringExtensions::Truncate(std::string_view self, int length, std::string_view suffix)
{
	// Lengths are in UTF-16 units, not bytes. Compared as int, so that a negative length isn't
	// taken for a huge one and ends in the error below. A text that fits gets no suffix.
	if (length >= int(Utf16Length(self))) return std::string(self);
	// "Hello world" cut to 8 with "..." keeps 8 - 3 = 5 units: "Hello...". A suffix longer than
	// the length is an error, but only for a text that has to be cut.
	const int kept = length - int(Utf16Length(suffix));
	if (kept < 0) throw ArgumentOutOfRangeError("length");
	return Utf16Part(self, 0, size_t(kept)) + std::string(suffix);
}

std::string StringExtensions::ConvertAnsiColorToRichText(std::string_view self)
{
	std::string text(self);
	for (const AnsiColor& color : AnsiColors)
	{
		if (text.find(color.code) == text.npos) continue;
		// After an erase the rest has moved up, so the search goes on at the same place and also
		// finds a code that followed directly.
		for (size_t at = text.find(color.code); at != text.npos; at = text.find(color.code, at)) text.erase(at, color.code.size());
		// "[91mHot" becomes <color=red>Hot</color>. A text of nothing but this code becomes empty,
		// without tags.
		return text.empty() ? text : "<color=" + std::string(color.name) + ">" + text + "</color>";
	}
	return text;
}

std::string StringExtensions::TrimEndAnsiColors(std::string_view self)
{
	// One pass in the order of the list: "a[91m[0m" loses both codes, while "a[0m[91m" loses the
	// last one and keeps [0m, whose turn is over by then.
	for (const AnsiColor& color : AnsiColors) if (self.ends_with(color.code)) self.remove_suffix(color.code.size());
	return std::string(self);
}

}
