#pragma once
#include "Namespace.h"
#include <concepts>
#include <initializer_list>
#include <memory>
#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <utility>
#include <variant>
#include <vector>

namespace Engine
{

class JsonValue;
struct JsonMember;

// The members of a table, each name once, in the order in which they were added.
class JsonTable
{
public:
	JsonTable();
	JsonTable(std::initializer_list<JsonMember> members);
	JsonTable(const JsonTable& other);
	JsonTable(JsonTable&& other) noexcept;
	JsonTable& operator=(JsonTable other) noexcept;
	~JsonTable();

	const JsonValue* Find(std::string_view name) const;
	JsonValue* Find(std::string_view name);
	bool Contains(std::string_view name) const { return Find(name); }
	JsonValue& operator[](std::string_view name); // added as none when it is missing
	bool Remove(std::string_view name);
	void Clear();

	bool IsEmpty() const;
	size_t Count() const;
	const JsonMember* begin() const;
	const JsonMember* end() const;
	bool operator==(const JsonTable& other) const; // whatever the order

private:
	size_t IndexOf(std::string_view name) const;
	void Index(size_t member);
	void IndexAll();

	std::vector<JsonMember> m_Members;
	std::unique_ptr<std::vector<uint32_t>> m_Slots; // large tables only: where a name's hash leads, 0 for nowhere
};

// Any JSON value: none (null), a truth value, a number, a text, a list or a table whose members keep their order.
//
//     const JsonValue level = JsonValue::Read(ReadFile(path));
//     const double speed = level["easy"]["speed"].NumberOr(3);     // missing members read as none
//     for (const JsonValue& gate : level["gates"].List()) ...
//     for (const auto& [name, value] : level["colors"].Table()) ...
//
// All numbers are doubles. The reader is lenient, because what is stored and what servers send has to go on working:
// commas may be missing or too many, and what follows the first whole value is ignored. It is never led into a crash:
// what is nested too deeply counts as broken.
class JsonValue
{
public:
	JsonValue();
	JsonValue(std::nullptr_t) : JsonValue() {}
	JsonValue(std::same_as<bool> auto value) : JsonValue() { SetBool(value); }
	template <class Number> requires (std::is_arithmetic_v<Number> && !std::same_as<Number, bool>) JsonValue(Number value) : JsonValue() { SetNumber(double(value)); }
	JsonValue(std::string text);
	JsonValue(std::string_view text) : JsonValue(std::string(text)) {}
	JsonValue(const char* text) : JsonValue(std::string(text)) {}
	JsonValue(std::vector<JsonValue> list);
	JsonValue(JsonTable table);
	JsonValue(const JsonValue& other);
	JsonValue(JsonValue&& other) noexcept;
	JsonValue& operator=(const JsonValue& other);
	JsonValue& operator=(JsonValue&& other) noexcept;
	~JsonValue();

	bool IsNone() const { return m_Value.index() == 0; }
	bool IsBool() const;
	bool IsNumber() const;
	bool IsText() const;
	bool IsList() const;
	bool IsTable() const;

	bool BoolOr(bool otherwise) const;
	double NumberOr(double otherwise) const;
	std::string TextOr(std::string_view otherwise) const;

	// Empty when it is something else.
	const std::string& Text() const&;
	const std::vector<JsonValue>& List() const&;
	const JsonTable& Table() const&;

	// None when it has no such member or entry.
	const JsonValue& operator[](std::string_view name) const&;
	const JsonValue& operator[](const char* name) const& { return (*this)[std::string_view(name)]; }
	const JsonValue& operator[](std::integral auto index) const& { return Entry(size_t(index)); }

	// Of a value that nobody keeps they are handed over, so that a loop over Read(text).List() has something to run over.
	std::string Text() &&;
	std::vector<JsonValue> List() &&;
	JsonTable Table() &&;
	JsonValue operator[](std::string_view name) && { return std::as_const(*this)[name]; }
	JsonValue operator[](const char* name) && { return std::as_const(*this)[name]; }
	JsonValue operator[](std::integral auto index) && { return std::as_const(*this)[index]; }

	// For building and changing: makes it a list or a table if it is none yet.
	std::vector<JsonValue>& MakeList();
	JsonTable& MakeTable();

	bool operator==(const JsonValue& other) const;

	static JsonValue Read(std::string_view text); // throws JsonError
	// None when the text is broken; then `brokenAt` says where reading stopped, in UTF-16 units. Otherwise it stays.
	static JsonValue Read(std::string_view text, std::optional<size_t>& brokenAt);

	enum class Order { AsItStands, Sorted };
	std::string Write(Order order = Order::AsItStands) const;         // {"a":[1, "x"], "b":true}
	std::string WriteIndented(Order order = Order::AsItStands) const; // a line for each value, 4 spaces a level

private:
	friend class JsonReader;
	void SetBool(bool value);
	void SetNumber(double value);
	const JsonValue& Entry(size_t index) const;

	std::variant<std::monostate, bool, double, std::string, std::vector<JsonValue>, JsonTable> m_Value;
};

struct JsonMember
{
	std::string name;
	JsonValue value;
};

class JsonError : public std::runtime_error
{
public:
	using std::runtime_error::runtime_error;
};

// Puts written JSON into lines, without reading it: blanks outside of texts go, brackets and commas end a line.
std::string IndentedJson(std::string_view json);

}
