/*
 * Checks text and system helpers together: the case of names, cutting and searching, enumerations,
 * versions, and a few small conversions. Most cases are tables or single calls with fixed results,
 * and what they pin down is the behaviour at the edges, such as empty words, ties, missing version
 * parts and failed reads. The stream is the exception, as its two searches depend on each other.
 */
#include "TestRun.h"
#include <Radaz.Extensions/StringExtensions.h>
#include <Radaz.Extensions/SystemExtensions.h>
#include <sstream>

using namespace Radaz::Extensions;
using Radaz::Types::Version;

TEST_CASE("Names change their case")
{
	struct Names { std::string_view name, camel, pascal, title, snake, constant; };
	// Each row gives one name and its five forms. Digits are words of their own, so version2beta
	// has three. Signs and spaces between words collapse into one separator, as " - " does in the
	// row with accents, and those accented letters change case as well. A name of nothing but
	// separators gives an empty text in all forms.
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
	// The double underscore leaves no trace, as the empty word between the two adds nothing.
	CHECK(StringExtensions::EnumToAssetName("MY_ASSET__NAME") == "MyAssetName");
}

TEST_CASE("Texts are cut, searched and coloured")
{
	CHECK(StringExtensions::Truncate("Hello world", 8, "...") == "Hello...");
	CHECK(StringExtensions::Truncate("Hello", 5, "...") == "Hello");
	// The suffix alone has three characters, so a limit of 2 can't be met.
	CHECK_THROWS_AS(StringExtensions::Truncate("Hello", 2, "..."), Radaz::ArgumentOutOfRangeError);
	CHECK(StringExtensions::ContainsAny("Hello", {"x", "ELL"}, StringComparison::OrdinalIgnoreCase));
	// Without a comparison argument case matters, so "h" doesn't match "H".
	CHECK_FALSE(StringExtensions::StartsWithAny("Hello", {"h"}));
	CHECK(StringExtensions::TrimSuffix("menu.xml", ".xml") == "menu");
	CHECK(StringExtensions::ConvertAnsiColorToRichText("[91mError") == "<color=red>Error</color>");
	CHECK(StringExtensions::ConvertAnsiColorToRichText("[91mError[0m") == "<color=white>[91mError</color>");
	// All codes at the end are removed, not just the last one.
	CHECK(StringExtensions::TrimEndAnsiColors("Error[91m[0m") == "Error");
}

TEST_CASE("Enumerations are read from names and numbers")
{
	enum class Side { None, Left, Right };
	struct Case { std::string_view text; bool ignoresCase, isRead; int value; };
	// The value expected after a failed read is 0. An unknown name and a blank text both fail,
	// even when case is ignored.
	for (const Case& each : {Case{"Left", false, true, 1}, Case{"left", false, false, 0}, Case{"left", true, true, 1}, Case{"Left, Right", false, true, 3},
		Case{"7", false, true, 7}, Case{"Up", true, false, 0}, Case{" ", true, false, 0}})
	{
		// Set to something other than 0, so that the reset after a failure can be seen.
		Side side = Side::Right;
		CHECK(StringExtensions::TryParse(each.text, each.ignoresCase, side) == each.isRead);
		CHECK(int(side) == each.value);
	}
}

TEST_CASE("Versions go on")
{
	const auto version = [](std::string_view text) { return *Version::Parse(text); };
	// Raising a part sets those behind it to 0 and keeps their number: 1.2.3 has three parts, and
	// so has 2.0.0.
	CHECK(VersionExtensions::NextMajor(version("1.2.3"), 1) == version("2.0.0"));
	CHECK(VersionExtensions::NextMinor(version("1.2"), 2) == version("1.4"));
	CHECK(VersionExtensions::NextBuild(version("1.2"), 0) == version("1.2.0"));
	// The fourth part is kept but starts again at 0.
	CHECK(VersionExtensions::NextBuild(version("1.2.3.4"), 1) == version("1.2.4.0"));
	CHECK(VersionExtensions::NextRevision(version("1.2"), 1) == version("1.2.0.1"));
	CHECK(VersionExtensions::WithStep(version("1.2"), 0, 0, 1, 0) == version("1.2.0"));
	CHECK_THROWS_AS(VersionExtensions::WithStep(version("1.2"), 0, 0, 0, 1), Radaz::ArgumentOutOfRangeError);
	// A missing part sorts before a part of 0, so the two versions are not equal.
	CHECK(version("1.2") < version("1.2.0"));
	// A version has two to four parts, each a whole number that isn't negative.
	for (const std::string_view text : {"7", "1.2.3.4.5", "1.-2", "a.b", "1.", ""}) CHECK_FALSE(Version::Parse(text));
}

TEST_CASE("Small helpers keep their edge cases")
{
	std::istringstream stream("xAAB");
	stream.get();
	// AB begins at index 2, behind an A that looks like a start but isn't followed by B.
	CHECK(StreamExtensions::IndexOf(stream, "AB") == 2);
	CHECK(StreamExtensions::IndexOf(stream, "AB") == -1);
	// -2.5 lies halfway and goes away from zero, to -3.
	CHECK(SingleExtensions::ToNearestMultiple(-2.5f, 1) == -3);
	CHECK(SingleExtensions::ToNearestPower(10, 2) == 8);
	CHECK(SingleExtensions::ToNearestPower(12, 2) == 16);
	CHECK(SingleExtensions::ToNearestValue(5, {4, 6}) == 4);
	CHECK(DateTimeExtensions::ToUnixTime(DateTimeExtensions::FromUnixTimeInMilliseconds(-500)) == 0);
	// 365 days don't yet make a year, while 31 days do make a month.
	CHECK(TimeSpanExtensions::GetTotalYears(std::chrono::days(365)) == 0);
	CHECK(TimeSpanExtensions::GetTotalMonths(std::chrono::days(31)) == 1);
	CHECK(UriExtensions::Combine(Uri("https://a/b/"), {"c/", "../d"}).Text() == "https://a/b/d");
}
