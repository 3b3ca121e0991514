/*
 * Checks the text helpers through tables of inputs and expected results: the case of names,
 * cutting and searching, colour codes, and reading enumerations. None of it needs a running
 * engine.
 */
#include <Radaz.Extensions/StringExtensions.h>
#include <Radaz.Types/Errors.h>
#include <doctest/doctest.h>

using namespace Radaz::Extensions;

TEST_CASE("Names change their case")
{
	struct Names { std::string_view name, camel, pascal, title, snake, constant; };
	// A new word begins after a separator, at a capital behind a small letter, and where letters
	// and digits meet. In a run of capitals the last one belongs to the next word, so HTMLParser
	// splits into HTML and Parser. A leading underscore leaves an empty first word, which is why
	// "_abc" gives " Abc" as a title and a capital even in camel case.
	const Names cases[] = {
		{"DIZU_ZIDID", "dizuZidid", "DizuZidid", "Dizu Zidid", "dizu_zidid", "DIZU_ZIDID"},
		{"RIRO_Z_ARAR_SCENE", "riroZArarScene", "RiroZArarScene", "Riro Z Arar Scene", "riro_z_arar_scene", "RIRO_Z_ARAR_SCENE"},
		{"HTMLParser", "htmlParser", "HtmlParser", "Html Parser", "html_parser", "HTML_PARSER"},
		{"JSONData2", "jsonData2", "JsonData2", "Json Data 2", "json_data_2", "JSON_DATA_2"},
		{"version2beta", "version2Beta", "Version2Beta", "Version 2 Beta", "version_2_beta", "VERSION_2_BETA"},
		{"_abc", "Abc", "Abc", " Abc", "_abc", "_ABC"},
		{"ABC", "abc", "Abc", "Abc", "abc", "ABC"},
		{"\u00e9t\u00e9 - 1", "\u00e9t\u00e91", "\u00c9t\u00e91", "\u00c9t\u00e9 1", "\u00e9t\u00e9_1", "\u00c9T\u00c9_1"},
		{"__", "", "", "", "", ""},
	};
	for (const Names& names : cases)
	{
		CHECK(StringExtensions::ToCamelCaseInvariant(names.name) == names.camel);
		CHECK(StringExtensions::ToPascalCaseInvariant(names.name) == names.pascal);
		CHECK(StringExtensions::ToTitleCaseInvariant(names.name, ' ') == names.title);
		CHECK(StringExtensions::ToSnakeCaseInvariant(names.name) == names.snake);
		CHECK(StringExtensions::ToConstantCaseInvariant(names.name) == names.constant);
	}
	CHECK(StringExtensions::AssetNameToEnum("MyAssetName1") == "MY_ASSET_NAME_1");
	CHECK(StringExtensions::EnumToAssetName("MY_ASSET__NAME") == "MyAssetName");
}

TEST_CASE("Texts are cut, searched and coloured")
{
	// The limit of 8 includes the suffix: five letters and three dots. A limit of 2 has no room
	// for the dots and throws.
	CHECK(StringExtensions::Truncate("Hello world", 8, "...") == "Hello...");
	CHECK(StringExtensions::Truncate("Hello", 5, "...") == "Hello");
	CHECK_THROWS_AS(StringExtensions::Truncate("Hello", 2, "..."), Radaz::ArgumentOutOfRangeError);
	CHECK(StringExtensions::ContainsAny("Hello", {"x", "ELL"}, StringComparison::OrdinalIgnoreCase));
	CHECK_FALSE(StringExtensions::StartsWithAny("Hello", {"h"}));
	CHECK(StringExtensions::TrimSuffix("menu.xml", ".xml") == "menu");
	CHECK(StringExtensions::ConvertAnsiColorToRichText("[91mError") == "<color=red>Error</color>");
	// The last code decides the colour, here white, and the earlier one stays in the text.
	CHECK(StringExtensions::ConvertAnsiColorToRichText("[91mError[0m") == "<color=white>[91mError</color>");
	CHECK(StringExtensions::TrimEndAnsiColors("Error[91m[0m") == "Error");
}

TEST_CASE("Enumerations are read from names and numbers")
{
	enum class Side { None, Left, Right };
	struct Case { std::string_view text; bool ignoresCase, isRead; int value; };
	// Names are combined by value, Left 1 and Right 2 giving 3. A number is accepted even if no
	// name belongs to it, such as 7.
	for (const Case& each : {Case{"Left", false, true, 1}, Case{"left", false, false, 0}, Case{"left", true, true, 1}, Case{"Left, Right", false, true, 3},
		Case{"7", false, true, 7}, Case{"Up", true, false, 0}, Case{" ", true, false, 0}})
	{
		// Starting from Right shows that a failed read resets the result to 0 instead of leaving
		// it alone.
		Side side = Side::Right;
		CHECK(StringExtensions::TryParse(each.text, each.ignoresCase, side) == each.isRead);
		CHECK(int(side) == each.value);
	}
}
