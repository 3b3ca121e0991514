#pragma once
#include <engine/core/EnumNames.h>
#include <engine/core/Values.h>
#include <engine/files/Unicode.h>
#include <string>
#include <string_view>
#include <vector>

namespace Radaz::Extensions
{

// Texts compare the same on every device, so the first four differ only in whether the case counts.
enum class StringComparison { CurrentCulture, CurrentCultureIgnoreCase, InvariantCulture, InvariantCultureIgnoreCase, Ordinal, OrdinalIgnoreCase };

// Words for names in code, files and keys. A word begins after anything that is neither letter nor digit, at a capital
// after a small letter, at a letter after a digit, and at the last capital of several before a small letter: HTML|Parser.
// Snake, kebab, constant and title case also begin one at a digit after a letter.
class StringExtensions
{
public:
	static std::string ToCamelCaseInvariant(std::string_view self);                  // "DIZU_ZIDID" dizuZidid
	static std::string ToPascalCaseInvariant(std::string_view self);                 // DizuZidid, as in the paths of resources
	static std::string ToTitleCaseInvariant(std::string_view self, char separator);  // Dizu Zidid
	static std::string ToSnakeCaseInvariant(std::string_view self);                  // dizu_zidid
	static std::string ToKebabCaseInvariant(std::string_view self);                  // dizu-zidid
	static std::string ToKebabCase(std::string_view self) { return ToKebabCaseInvariant(self); }
	static std::string ToConstantCaseInvariant(std::string_view self);               // DIZU_ZIDID

	static std::string AssetNameToEnum(std::string_view self); // "MyAssetName" MY_ASSET_NAME
	static std::string EnumToAssetName(std::string_view self); // and back

	using Texts = std::vector<std::string>;
	static bool Contains(std::string_view self, std::string_view substring, StringComparison comparison = StringComparison::Ordinal);
	static bool ContainsAny(std::string_view self, const Texts& substrings, StringComparison comparison = StringComparison::Ordinal);
	static bool ContainsAnyOf(std::string_view self, const Texts& substrings, StringComparison comparison = StringComparison::Ordinal);
	static bool StartsWithAny(std::string_view self, const Texts& prefixes, StringComparison comparison = StringComparison::Ordinal);
	static bool StartsWithAnyOf(std::string_view self, const Texts& prefixes, StringComparison comparison = StringComparison::Ordinal);
	static bool EndsWithAny(std::string_view self, const Texts& suffixes, StringComparison comparison = StringComparison::Ordinal);
	static bool EndsWithAnyOf(std::string_view self, const Texts& suffixes, StringComparison comparison = StringComparison::Ordinal);

	static std::string TrimPrefix(std::string_view self, std::string_view prefix); // as it is when it begins otherwise
	static std::string TrimSuffix(std::string_view self, std::string_view suffix);
	static std::string Truncate(std::string_view self, int length, std::string_view suffix = {}); // "Hello..." is 8 long with its suffix

	// The colours of a terminal, "[91m", as tags of a text mesh. Only the first code of the list that occurs counts.
	static std::string ConvertAnsiColorToRichText(std::string_view self);
	static std::string TrimEndAnsiColors(std::string_view self);

	// A name, "Left, Right" for both, or a number, also one without a name. What can't be read leaves the first value.
	template <class TEnum> static bool TryParse(std::string_view self, bool ignoreCase, TEnum& result)
	{
		static_assert(std::is_enum_v<TEnum>, "@TEnum is not an enumeration type.");
		result = {};
		const auto names = SplitAtCommas(self);
		long long combined = 0;
		for (const std::string_view name : names)
		{
			const auto value = ValueNamed<TEnum>(TrimBlanks(name), ignoreCase);
			if (!value) return false;
			combined |= static_cast<long long>(*value);
		}
		result = static_cast<TEnum>(combined);
		return !names.empty();
	}

private:
	template <class TEnum> static std::optional<TEnum> ValueNamed(std::string_view name, bool ignoreCase)
	{
		for (int i = 0; ignoreCase && i <= LastNamedValue<TEnum>; ++i)
			if (const auto value = static_cast<TEnum>(i); !EnumName(value).empty() && IsSameInAnyCase(EnumName(value), name)) return value;
		return EnumValue<TEnum>(name);
	}
};

}
