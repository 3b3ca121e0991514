/*
 * Reads JSON into nested records and writes them back, comparing whole texts and whole error
 * messages. The records list their fields with FIELDS, and Level takes in those of its Base, which
 * are written first.
 */
#include <doctest/doctest.h>
#include <engine/core/JsonMapper.h>

namespace
{

enum class eKind { Fish, Whale = 5 };

struct Gate
{
	int Height = 0;
	std::optional<float> Gap;
	FIELDS(Height, Gap)
};

struct Base
{
	std::string Name = "reef";
	FIELDS(Name)
};

struct Level : Base
{
	float Speed = 3;
	bool IsOpen = false;
	eKind Kind = eKind::Fish;
	Date Start{};
	std::vector<Gate> Gates;
	std::map<eKind, int> Counts;
	std::shared_ptr<Gate> Last;
	FIELDS(Speed, IsOpen, Kind, Start, Gates, Counts, Last)
};

}

TEST_CASE("Records are filled by name and written in the order of their fields")
{
	// Most entries bend a rule: 2.5 goes into an int as 2, a null gate becomes a default one,
	// "Other" is ignored, and the text "true" counts as a bool. A null Speed keeps its default of
	// 3, and "speed" is a different name.
	const auto level = FromJson<Level>(JsonValue::Read(R"({"Gates":[{"Height":2.5, "Gap":0.1}, {"Other":[]}, null], "IsOpen":"true", "Kind":"Whale",
		"Speed":null, "speed":9, "Start":"2026-06-01", "Counts":{"Whale":3, "0":1}})"));
	CHECK(level.Speed == 3);
	// An enum is read by name or number but written as a number, except as a key of a map, where
	// its name is used.
	CHECK(ToJson(level).Write() == R"({"Name":"reef", "Speed":3, "IsOpen":true, "Kind":5, "Start":"2026-06-01T00:00:00Z", )"
		R"("Gates":[{"Height":2, "Gap":0.1}, {"Height":0, "Gap":null}, {"Height":0, "Gap":null}], "Counts":{"Fish":1, "Whale":3}, "Last":null})");
	CHECK(ToJson(FromJson<Level>(ToJson(level))) == ToJson(level));
}

TEST_CASE("A value of the wrong kind is an error that names its place")
{
	const std::pair<std::string_view, std::string_view> cases[] = {
		{R"({"Gates":[{}, {"Height":"high"}]})", "Gates: 1: Height: expected a number, found \"high\""},
		{R"({"Gates":[{"Height":1e10}]})", "Gates: 0: Height: expected a smaller number, found 10000000000"},
		{R"({"Kind":"Eel"})", "Kind: expected eKind, found \"Eel\""},
		{R"({"Start":"soon"})", "Start: expected a date, found \"soon\""},
		{R"({"Gates":{}})", "Gates: expected a list, found {}"},
		{R"({"Name":[]})", "Name: expected a text, found []"},
		{"[]", "expected a table, found []"},
	};
	for (const auto& [text, message] : cases) CHECK_THROWS_WITH_AS(FromJson<Level>(JsonValue::Read(text)), std::string(message).c_str(), JsonError);
}
