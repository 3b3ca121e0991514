/*
 * Follows JSON from decoding to editing: error positions, validation and flattening, configuration
 * files with variants and defaults, and changes by path. RadazJson keeps the outcome of its last
 * decode, so each question about an error must come before the next decode. JsonFile holds the
 * values it read last, and its getters convert them on request.
 */
#include "TestRun.h"
#include <Radaz.Json/JsonFile.h>
#include <Radaz.Json/RadazJson.h>
#include <Radaz.Types/Errors.h>

using namespace Radaz::Json;

TEST_CASE("The place where a text was broken is remembered")
{
	TestRun run;
	CHECK(RadazJson::JSONDecode("[1], and what follows doesn't count").IsList());
	CHECK(RadazJson::LastDecodeSuccessful());
	CHECK(RadazJson::GetLastErrorSnippet().empty());
	CHECK(RadazJson::JSONDecode("[1,x,2,3,4]").IsNone());
	// Indices count from 0, so 3 is the x itself.
	CHECK(RadazJson::GetLastErrorIndex() == 3);
	CHECK(RadazJson::GetLastErrorSnippet() == "[1,x,2,3,4]");
	CHECK(RadazJson::JSONDecode("[" + std::string(30, ' ') + "x" + std::string(30, '.')).IsNone());
	// The snippet has up to five characters before the error and fifteen behind it. The shorter
	// text above fits in whole.
	CHECK(RadazJson::GetLastErrorSnippet() == "     x" + std::string(15, '.'));
	CHECK(RadazJson::JSONDecode("{\"a\" 1}").IsNone());
	CHECK(RadazJson::GetLastErrorIndex() == 6); // behind what stands in the colon's place
	CHECK(RadazJson::JSONDecode("  ").IsNone());
	CHECK(RadazJson::GetLastErrorIndex() == 0);
	CHECK(RadazJsonExtensions::HashtableFromJson("[1]").IsEmpty());
	CHECK(RadazJson::JSONEncode(JsonTable{{"b", 1}, {"a", 2}}, false, true) == R"({"a":2, "b":1})");
}

TEST_CASE("Whole documents are checked, flattened and cut off their signature")
{
	TestRun run;
	// The explicit length of 4 keeps the NUL and the x in the text, which still passes as valid.
	CHECK(JsonUtility::IsValid(std::string_view("{}\0x", 4)));
	CHECK_FALSE(JsonUtility::IsValid("{"));
	CHECK(run.Logged("expected }"));
	const auto flat = JsonUtility::FlattenJson(R"({"a":[{"b":1}, []], "c":{}, "d":"x"})");
	// Empty containers stay as entries of their own, so a[1] and c are counted beside a[0].b and
	// d.
	CHECK(flat.size() == 4);
	CHECK(flat.at("a[0].b") == 1);
	CHECK(flat.at("a[1]").IsList());
	CHECK(flat.at("d") == "x");
}

TEST_CASE("Configurations are found with their variant, and read with defaults")
{
	TestRun run;
	// The name holds character references in decimal and in hex, a surrogate pair that becomes one
	// character, and broken ones. "&#T;" has no number, "&#65" no semicolon and the last "&#"
	// nothing at all, so these stay as they are.
	run.AddFile("Configs/Energy_Config.json", R"({"speed":-2.9, "name":"caf&#233; &#xE9; &#xD83D;&#xDE00; AT&#T; &#65&#66;&#", "isOn":true, "nothing":null, ":hash":"5"})");
	run.AddFile("Configs/Ads.json", "{}");
	run.AddFile("Configs/Ads_GooglePlay.json", "[]");
	CHECK(JsonFile::DefaultPathWithKey("Ads", true) == "Configs/Ads_GooglePlay");
	CHECK(JsonFile::DefaultPathWithKey("Ads", false) == "Configs/Ads");
	// Only the plain file exists, so its path is returned and the missing variant is logged.
	CHECK(JsonFile::DefaultPathWithKey("Energy_Config", true) == "Configs/Energy_Config");
	CHECK(run.Logged("[JsonFile] Could not find file for Energy_Config at default path for _GooglePlay. Using default. (iOS)."));
	CHECK_FALSE(JsonFile::DefaultPathWithKey("None", true));

	auto* file = DataAsset::New<JsonFile>();
	CHECK(file->ToJson(false).empty());
	file->Initialize("Configs/Energy_Config");
	CHECK(file->FileKey() == "Energy");
	CHECK(file->GetStringValue("name", "") == "caf\u00e9 \u00e9 \U0001f600 AT&#T; &#65B&#");
	// The fraction is cut off, so -2.9 gives -2 and not -3.
	CHECK(file->GetIntValue("speed", 0) == -2);
	CHECK(file->GetIntValue("other", 7) == 7);
	// A null that is present doesn't give the default: it reads as empty text here, and throws
	// when read as a boolean below.
	CHECK(file->GetStringValue("nothing", "x").empty());
	CHECK(file->GetBoolValue("isOn", false));
	CHECK(file->GetHash() == "5");
	CHECK_THROWS_AS(file->GetIntValue("name", 0), Radaz::InvalidCastError);
	CHECK_THROWS_AS(file->GetBoolValue("nothing", true), Radaz::InvalidCastError);

	file->Initialize("/nowhere/Other_1.json");
	CHECK(run.Logged("Could not Load json Data File: /nowhere/Other_1.json"));
	CHECK(file->ContainsKey("speed")); // what was there stays
	// Unlike a file that can't be loaded, a list in place of a table does clear the values.
	file->ParseFromString("[]");
	CHECK(file->Values().IsEmpty());
}

TEST_CASE("Members that are there can be changed by their path")
{
	TestRun run;
	// A new value takes on the type of the old one: the text "4.5" becomes a number, 2 becomes a
	// text, and "a,b" is split into a list. A name behind a list, as in all.x, applies to each
	// table in it and passes over the 3.
	const std::tuple<std::string_view, JsonValue, std::string_view> cases[] = {
		{"levels.easy.speed", "4.5", R"({"levels":{"easy":{"speed":4.5}}, "list":[1, "b"], "all":[{"x":1}, {"x":2}, 3]})"},
		{"list[1]", 2, R"({"levels":{"easy":{"speed":3}}, "list":[1, "2"], "all":[{"x":1}, {"x":2}, 3]})"},
		{"all.x", 9, R"({"levels":{"easy":{"speed":3}}, "list":[1, "b"], "all":[{"x":9}, {"x":9}, 3]})"},
		{"list", "a,b", R"({"levels":{"easy":{"speed":3}}, "list":["a", "b"], "all":[{"x":1}, {"x":2}, 3]})"},
	};
	const std::string before = R"({"levels":{"easy":{"speed":3}}, "list":[1, "b"], "all":[{"x":1}, {"x":2}, 3]})";
	for (const auto& [path, value, after] : cases)
	{
		JsonTable table = JsonValue::Read(before).Table();
		JsonFile::SetNestedValue(path, table, value);
		CHECK(JsonValue(table).Write() == after);
	}
	JsonTable table = JsonValue::Read(before).Table();
	// None of these paths may change the table. Missing members aren't created, and wrong indices
	// are ignored. The last two exist, but "fast" is no number and a table can't be replaced, so
	// both are logged.
	for (const std::string_view path : {"", "none", "none.speed", "list[5]", "list[-1]", "list[", "levels.easy.speed", "levels"}) JsonFile::SetNestedValue(path, table, "fast");
	CHECK(JsonValue(table).Write() == before);
	CHECK(run.Logged("Unable to convert \"fast\" to \"number\""));
	CHECK(run.Logged("Type \"table\" is unsupported"));
}
