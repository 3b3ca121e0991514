#include <cmath>
#include <doctest/doctest.h>
#include <engine/files/Json.h>
#include <limits>

namespace
{

std::string Again(std::string_view text)
{
	std::optional<size_t> brokenAt;
	const JsonValue value = JsonValue::Read(text, brokenAt);
	return brokenAt ? "broken at " + std::to_string(*brokenAt) : value.Write();
}

}

TEST_CASE("JSON is read leniently and written in one form")
{
	const std::pair<std::string_view, std::string_view> cases[] = {
		{R"({"b":[1, "x"], "a":true})", R"({"b":[1, "x"], "a":true})"},
		{R"({,"a":1 "b":2,,})", R"({"a":1, "b":2})"},
		{R"({"a":1, "b":2, "a":3})", R"({"a":3, "b":2})"},
		{R"({12":5})", R"({"2":5})"},
		{"[1 2,,3,]", "[1, 2, 3]"},
		{"{}x", "{}"},
		{"null", "null"},
		{"\xEF\xBB\xBF[]", "[]"},
		// numbers
		{"[-0.5e-3, 1E+15, 5-, 1., 3, -0, 1e-400]", "[-0.0005, 1E+15, -5, 1, 3, 0, 0]"},
		// texts
		{R"(["\u00e9\t\/\q\u001f\ud83d\ude00"])", R"(["\u00e9\t/\u001f\ud83d\ude00"])"},
		{"[\"\xF0\x9F\x98\x80\x7F\"]", R"(["\ud83d\ude00\u007f"])"},
		{R"(["\ud83d", "\ude00x"])", R"(["\ud83d", "\ude00x"])"}, // halves that stand alone
		{"[\"a\xFF\xC3\"]", R"(["a\ufffd\ufffd"])"},              // bytes that are no text
		// what is broken
		{"", "broken at 0"},
		{"{", "broken at 1"},
		{"[1,x]", "broken at 3"},
		{R"({"a":[1,x],"b":2})", "broken at 8"},
		{"[\"\xC3\xA9\xF0\x9F\x98\x80\", x]", "broken at 8"}, // counted in UTF-16 units
		{"[nullx]", "broken at 5"},
		{"[1,2", "broken at 4"},
		{R"(["open)", "broken at 6"},
		{R"(["\)", "broken at 3"},
		{R"(["\u00)", "broken at 4"},
		{"[1e]", "broken at 3"},
		{"[1e400]", "broken at 6"},
		{"{a:1}", "broken at 1"},
	};
	for (const auto& [text, written] : cases)
	{
		CAPTURE(text);
		CHECK(Again(text) == written);
	}
}

TEST_CASE("Numbers in JSON read back as the same numbers")
{
	const std::pair<double, std::string_view> cases[] = {
		{5, "5"}, {-12.5, "-12.5"}, {0.0001, "0.0001"}, {0.00001, "1E-05"}, {1e15, "1E+15"}, {123456789012345, "123456789012345"},
		{1 / 3., "0.33333333333333331"}, {0.1f, "0.10000000149011612"}, {6.38e17, "6.38E+17"}, {9007199254740993, "9007199254740992"},
		{1234567890123456, "1234567890123456"}, {0.1 + 0.2, "0.30000000000000004"}, {1e-310, "9.99999999999997E-311"},
		{std::numeric_limits<double>::max(), "1.7976931348623157E+308"}, {std::numeric_limits<double>::denorm_min(), "4.94065645841247E-324"},
	};
	for (const auto& [number, text] : cases)
	{
		CHECK(JsonValue(number).Write() == text);
		CHECK(JsonValue::Read(text).NumberOr(0) == number);
	}
	CHECK(JsonValue(std::vector<JsonValue>{std::nan(""), HUGE_VAL, 3}).Write() == "[null, null, 3]"); // the rest can still be read
}

TEST_CASE("Nesting without end is a failure, not a crash")
{
	for (const std::string_view opening : {"[", "{\"a\":", "[{\"a\":"})
	{
		std::string text;
		for (int i = 0; i < 500000; ++i) text += opening;
		CHECK_THROWS_WITH_AS(JsonValue::Read(text), doctest::Contains("expected fewer levels of brackets"), JsonError);
	}
	CHECK_THROWS_WITH_AS(JsonValue::Read("{\n\"a\" 1}"), "line 2: expected a colon, found \"1}\"", JsonError);
}

TEST_CASE("Large tables keep order and find their members, also after changes")
{
	JsonTable table;
	for (int i = 0; i < 1000; ++i) table["key" + std::to_string(i)] = i;
	for (int i = 0; i < 1000; i += 2) CHECK(table.Remove("key" + std::to_string(i)));
	table["key0"] = "again";

	const JsonTable copy = table;
	CHECK(copy.Count() == 501);
	CHECK(copy.begin()->name == "key1");
	CHECK(copy.Find("key999")->NumberOr(0) == 999);
	CHECK(copy.Find("key0")->Text() == "again");
	CHECK(!copy.Contains("key998"));
	CHECK(JsonValue(copy) == JsonValue::Read(JsonValue(copy).Write(JsonValue::Order::Sorted)));
}

TEST_CASE("Members and entries that are missing read as none")
{
	const JsonValue level = JsonValue::Read(R"({"gates":[{"y":2.5}], "name":"reef"})");
	CHECK(level["gates"][0]["y"].NumberOr(0) == 2.5);
	CHECK(level["gates"][1]["y"].NumberOr(7) == 7);
	CHECK(level["name"]["first"].IsNone());
	CHECK(level["name"].List().empty());

	std::string names; // the whole value is gone before the loop begins
	for (const auto& [name, value] : JsonValue::Read(R"({"a":{"a long name for a member":1}})")["a"].Table()) names += name;
	CHECK(names == "a long name for a member");
}

TEST_CASE("Indented JSON has a line for each value")
{
	CHECK(JsonValue::Read(R"({"a":[1, "x, {\" \\"], "b":{}})").WriteIndented() ==
		"{\n    \"a\": [\n        1,\n        \"x, {\\\" \\\\\"\n    ],\n    \"b\": {\n        \n    }\n}");
}
