#include "TestRun.h"
#include <Radaz.Extensions/DictionaryExtensions.h>
#include <Radaz.Extensions/ListExtensions.h>

using namespace Radaz::Extensions;

namespace
{

enum class eSpeed { Slow = 0, Medium = 5, Fast = 10 };

}

TEST_CASE("Values of documents are read as the type that is asked for")
{
	const JsonTable table = JsonValue::Read(R"({"half":2.5, "odd":3.5, "huge":1e10, "42":"42", "4.0":"4.0", "true":true, "zero":0, "TRUE":" TRUE ",
		"yes":"yes", "null":null, "table":{"a":1}, "list":["a", "b"], "Fast":"Fast", "fast":"fast", "one":1, "both":"Medium, Fast", "7":"7"})").Table();
	const auto getInt = [&](std::string_view key) { return IDictionaryExtensions::GetValue(table, key, -1); };
	const std::pair<std::string_view, int> numbers[] = {{"none", -1}, {"half", 2}, {"odd", 4}, {"huge", -1}, {"42", 42}, {"4.0", -1}, {"true", 1}, {"null", -1}, {"list", -1}};
	for (const auto& [key, number] : numbers) CHECK_MESSAGE(getInt(key) == number, key);

	for (const std::string_view key : {"true", "half", "TRUE"}) CHECK(IDictionaryExtensions::GetValue(table, key, false));
	CHECK_FALSE(IDictionaryExtensions::GetValue(table, "zero", true));
	CHECK(IDictionaryExtensions::GetValue(table, "yes", true));

	CHECK(IDictionaryExtensions::GetValue(table, "null", "x") == "");
	CHECK(IDictionaryExtensions::GetValue(table, "table", "x") == "x");
	CHECK(IDictionaryExtensions::GetValue(table, "half", "x") == "2.5");
	CHECK(IDictionaryExtensions::GetValue(table, "list", JsonTable{{"b", 1}}).Contains("b"));
	CHECK(IDictionaryExtensions::GetValue(table, "null", JsonTable{{"b", 1}}).IsEmpty());
	CHECK(IDictionaryExtensions::GetArray<std::string>(table, "list", {}) == std::vector<std::string>{"a", "b"});
	CHECK_THROWS_AS(IDictionaryExtensions::GetArray<double>(table, "list", {}), Radaz::InvalidCastError);

	const std::pair<std::string_view, eSpeed> speeds[] = {{"Fast", eSpeed::Fast}, {"fast", eSpeed::Slow}, {"one", eSpeed::Medium}, {"half", eSpeed::Fast}, {"both", eSpeed(15)}, {"7", eSpeed(7)}, {"42", eSpeed(42)}, {"odd", eSpeed::Slow}};
	for (const auto& [key, speed] : speeds) CHECK_MESSAGE(IDictionaryExtensions::GetValue(table, key, eSpeed::Slow) == speed, key);
}

TEST_CASE("Dictionaries take over others, and don't replace unasked")
{
	std::map<std::string, int> map{{"b", 1}};
	CHECK_THROWS_WITH(IDictionaryExtensions::AddRange(map, {{"a", 2}, {"b", 3}, {"c", 4}}, false), doctest::Contains("An item with the same key has already been added: b"));
	CHECK(map == std::map<std::string, int>{{"a", 2}, {"b", 1}});
	IDictionaryExtensions::AddRange(map, {{"b", 3}}, true);
	CHECK(IDictionaryExtensions::GetValue(map, "b", 0) == 3);
	CHECK(ArrayListExtensions::ToCsv({1, nullptr, 3}) == "1,,3");
}

TEST_CASE("Lists are searched, cleaned, shuffled and sorted")
{
	TestRun run;
	std::vector<int> list{2, 1, 2, 3, 1};
	CHECK_FALSE(IListExtensions::ContainsInRange(list, 3, 0, 3));
	CHECK_THROWS_AS(IListExtensions::ContainsInRange(list, 3, 0, 5), Radaz::ArgumentOutOfRangeError);
	CHECK_FALSE(IListExtensions::ContainsWithin(list, 1, 0, 5));
	IListExtensions::RemoveDuplicates(list);
	CHECK(list == std::vector{2, 1, 3});
	IListExtensions::AddRangeReverse(list, list);
	CHECK(list == std::vector{3, 1, 2});
	struct { int Next(int) { return 0; } } first;
	IListExtensions::Shuffle(list, first);
	CHECK(list == std::vector{1, 2, 3});

	std::vector<int> many(100);
	for (int i = 0; i < 100; ++i) many[i] = i;
	std::vector<int> shuffled = many, again = many;
	const auto state = GlobalRandom::GetState();
	IListExtensions::Shuffle(shuffled);
	IListExtensions::Shuffle(again);
	CHECK(shuffled != again);
	CHECK(state == GlobalRandom::GetState());
	IListExtensions::Sort(shuffled);
	CHECK(shuffled == many);

	const ArrayExtensions::Array<int> columns{{3, 0}, {1, 1}, {2, 2}};
	CHECK(ArrayExtensions::WithSortedColumns(columns, 0, 0, 3) == ArrayExtensions::Array<int>{{1, 1}, {2, 2}, {3, 0}});
	CHECK(ArrayExtensions::WithSortedRows(columns, 0, 0, 2) == ArrayExtensions::Array<int>{{0, 3}, {1, 1}, {2, 2}});
}
