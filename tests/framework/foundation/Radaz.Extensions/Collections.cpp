/*
 * Checks how loosely typed values become typed ones, and how the helpers for dictionaries, lists
 * and tables treat their edge cases. ReadValue feeds the first cases: it wraps a JSON text in a
 * table of one entry and asks for it with a default, whose type decides the conversion. Some cases
 * change one container step by step, so the order of their lines matters.
 */
#include "TestRun.h"
#include <Radaz.Extensions/DictionaryExtensions.h>
#include <Radaz.Extensions/ListExtensions.h>

using namespace Radaz::Extensions;

namespace
{

enum class eSpeed { Slow = 0, Medium = 5, Fast = 10 };

// What a configuration's reader gets for a value that stands in the document like this.
template <class T> T ReadValue(std::string_view json, T otherwise)
{
	const JsonTable document{{"value", JsonValue::Read(json)}};
	return IDictionaryExtensions::GetValue(document, "value", otherwise);
}

}

TEST_CASE("Values of documents are read as the type that is asked for, or as the default")
{
	CHECK(IDictionaryExtensions::GetValue(JsonTable(), "missing", 7) == 7);

	// Halves go to the even neighbour: 2.5 gives 2 and 3.5 gives 4. The default of 7 comes back
	// for 1e10, which is beyond an int, for the text "4.0", for null and for a list.
	const std::pair<std::string_view, int> numbers[] = {{"2.5", 2}, {"3.5", 4}, {"-2.5", -2}, {"1e10", 7}, {R"("42")", 42}, {R"("4.0")", 7}, {"true", 1}, {"null", 7}, {"[1]", 7}};
	for (const auto& [json, number] : numbers) CHECK_MESSAGE(ReadValue(json, 7) == number, json);

	for (const std::string_view yes : {"true", "2", R"(" TRUE ")"}) CHECK_MESSAGE(ReadValue(yes, false), yes);
	for (const std::string_view no : {"false", "0", R"("False")"}) CHECK_MESSAGE(!ReadValue(no, true), no);
	// The text "yes" stands for neither value, so the default of true comes back.
	CHECK(ReadValue(R"("yes")", true));

	// Null counts as a value and gives an empty text; only the table falls back to the default.
	const std::pair<std::string_view, std::string_view> texts[] = {{"0.5", "0.5"}, {"true", "True"}, {"null", ""}, {"{}", "default"}};
	for (const auto& [json, text] : texts) CHECK_MESSAGE(ReadValue(json, std::string("default")) == text, json);

	CHECK(ReadValue(R"({"a":1})", JsonTable()).Contains("a"));
	CHECK(ReadValue("[1]", JsonTable{{"b", 1}}).Contains("b"));
	CHECK(ReadValue("null", JsonTable{{"b", 1}}).IsEmpty());
}

TEST_CASE("An enumeration is read from the names of its values, or from a number that counts them")
{
	// A bare number is an index into the values: 1 gives Medium, although that is 5, and 2.5
	// becomes index 2, Fast. Index 3 is past the end and gives the default, as does "fast" with
	// its wrong case. In quotes a number is the value itself, and names are combined: 5 and 10
	// share no bits and give 15.
	const std::pair<std::string_view, eSpeed> speeds[] = {{R"("Fast")", eSpeed::Fast}, {R"("fast")", eSpeed::Slow}, {"1", eSpeed::Medium}, {"2.5", eSpeed::Fast}, {"3", eSpeed::Slow},
		{R"("Medium, Fast")", eSpeed(15)}, {R"("7")", eSpeed(7)}};
	for (const auto& [json, speed] : speeds) CHECK_MESSAGE(ReadValue(json, eSpeed::Slow) == speed, json);
}

TEST_CASE("Lists of documents become typed lists")
{
	const JsonTable document{{"names", std::vector<JsonValue>{"a", "b"}}};
	CHECK(IDictionaryExtensions::GetArray<std::string>(document, "names", {}) == std::vector<std::string>{"a", "b"});
	CHECK_THROWS_AS(IDictionaryExtensions::GetArray<double>(document, "names", {}), Radaz::InvalidCastError);
	// 1e10 doesn't fit an int. A list throws here, where GetValue would return its default.
	CHECK_THROWS_AS(ArrayListExtensions::ToList<int>({1, 1e10}), Radaz::InvalidCastError);
	CHECK(ArrayListExtensions::ToCsv({1, nullptr, 3}) == "1,,3");
}

TEST_CASE("A parameter of another type is as good as none")
{
	const auto parameters = Parameters::Make({{"SCORE", 120}});
	CHECK(IDictionaryExtensions::GetOrDefault<int>(*parameters, "SCORE") == 120);
	// The stored int isn't converted, so a request for a float finds nothing and gives 0.
	CHECK(IDictionaryExtensions::GetOrDefault<float>(*parameters, "SCORE") == 0);
}

TEST_CASE("Dictionaries take over others, and don't replace unasked")
{
	std::map<std::string, int> map{{"b", 1}};
	// Entries are added one after the other until one clashes: "a" is in the map by then, "b"
	// keeps its 1, and "c" is not reached.
	CHECK_THROWS_WITH(IDictionaryExtensions::AddRange(map, {{"a", 2}, {"b", 3}, {"c", 4}}, false), doctest::Contains("An item with the same key has already been added: b"));
	CHECK(map == std::map<std::string, int>{{"a", 2}, {"b", 1}});
	IDictionaryExtensions::AddRange(map, {{"b", 3}}, true);
	CHECK(IDictionaryExtensions::GetValue(map, "b", 0) == 3);
}

TEST_CASE("Lists are searched, cleaned and turned round")
{
	std::vector<int> list{2, 1, 2, 3, 1};
	// The search covers indices 0 to 2 and misses the 3 at index 3. A last argument of 5, the size
	// of the list, already throws.
	CHECK_FALSE(IListExtensions::ContainsInRange(list, 3, 0, 3));
	CHECK_THROWS_AS(IListExtensions::ContainsInRange(list, 3, 0, 5), Radaz::ArgumentOutOfRangeError);
	CHECK_FALSE(IListExtensions::ContainsWithin(list, 1, 0, 5));
	IListExtensions::RemoveDuplicates(list);
	CHECK(list == std::vector{2, 1, 3});
	// The list is source and target at once, and ends up reversed rather than doubled.
	IListExtensions::AddRangeReverse(list, list);
	CHECK(list == std::vector{3, 1, 2});
	// A source that returns 0 makes the shuffle predictable. Swapping with index 0 from the last
	// place down turns 3, 1, 2 into 2, 1, 3 and then into 1, 2, 3.
	struct { int Next(int) { return 0; } } first;
	IListExtensions::Shuffle(list, first);
	CHECK(list == std::vector{1, 2, 3});
}

TEST_CASE("Shuffling differs each time, and leaves the app's random numbers alone")
{
	TestRun run;
	std::vector<int> many(100);
	for (int i = 0; i < 100; ++i) many[i] = i;
	std::vector<int> shuffled = many, again = many;
	const auto state = GlobalRandom::GetState();
	IListExtensions::Shuffle(shuffled);
	IListExtensions::Shuffle(again);
	CHECK(shuffled != again);
	CHECK(state == GlobalRandom::GetState());
	// Sorting back to the start shows that the shuffle neither lost nor doubled a number.
	IListExtensions::Sort(shuffled);
	CHECK(shuffled == many);
}

TEST_CASE("Tables are sorted by one of their rows or columns")
{
	// Each inner list is a column. Sorting columns by row 0 moves whole inner lists, while sorting
	// rows by column 0 reorders the entries inside each one, so {3, 0} becomes {0, 3}.
	const ArrayExtensions::Array<int> columns{{3, 0}, {1, 1}, {2, 2}};
	CHECK(ArrayExtensions::WithSortedColumns(columns, 0, 0, 3) == ArrayExtensions::Array<int>{{1, 1}, {2, 2}, {3, 0}});
	CHECK(ArrayExtensions::WithSortedRows(columns, 0, 0, 2) == ArrayExtensions::Array<int>{{0, 3}, {1, 1}, {2, 2}});
}
