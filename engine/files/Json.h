#pragma once
#include "Namespace.h"
#include <concepts>
#include <initializer_list>
#include <memory>
#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

namespace Engine
{

class Json;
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

	const Json* Find(std::string_view name) const;
	Json* Find(std::string_view name);
	bool Contains(std::string_view name) const { return Find(name); }
	Json& operator[](std::string_view name); // added as none when it is missing
	bool Remove(std::string_view name);
	void Clear();

	bool IsEmpty() const { return m_Members.empty(); }
	size_t Count() const;
	const JsonMember* begin() const;
	const JsonMember* end() const;

private:
	size_t IndexOf(std::string_view name) const;
	void Index(size_t member);
	void IndexAll();

	std::vector<JsonMember> m_Members;
	std::unique_ptr<std::vector<uint32_t>> m_Slots; // large tables only: where a name's hash leads, 0 for nowhere
};

// Any JSON value: none (null), a truth value, a number, a text, a list or a table whose members keep their order.
//
//     const Json level = Json::Read(ReadFile(path));
//     const double speed = level["easy"]["speed"].NumberOr(3);     // missing members read as none
//     for (const Json& gate : level["gates"].List()) ...
//     for (const auto& [name, value] : level["colors"].Table()) ...
//
// All numbers are doubles. The reader is lenient, because what is stored and what servers send has to go on working:
// commas may be missing or too many, and what follows the first whole value is ignored. It is never led into a crash:
// what is nested too deeply counts as broken.
class Json
{
public:
	Json() = default;
	Json(std::nullptr_t) {}
	Json(std::same_as<bool> auto value) : m_Value(value) {}
	template <class Number> requires (std::is_arithmetic_v<Number> && !std::same_as<Number, bool>) Json(Number value) : m_Value(double(value)) {}
	Json(std::string text) : m_Value(std::move(text)) {}
	Json(std::string_view text) : m_Value(std::string(text)) {}
	Json(const char* text) : m_Value(std::string(text)) {}
	Json(std::vector<Json> list);
	Json(JsonTable table);

	bool IsNone() const { return m_Value.index() == 0; }
	bool IsBool() const { return std::holds_alternative<bool>(m_Value); }
	bool IsNumber() const { return std::holds_alternative<double>(m_Value); }
	bool IsText() const { return std::holds_alternative<std::string>(m_Value); }
	bool IsList() const { return std::holds_alternative<std::vector<Json>>(m_Value); }
	bool IsTable() const { return std::holds_alternative<JsonTable>(m_Value); }

	bool BoolOr(bool otherwise) const { return IsBool() ? *std::get_if<bool>(&m_Value) : otherwise; }
	double NumberOr(double otherwise) const { return IsNumber() ? *std::get_if<double>(&m_Value) : otherwise; }
	std::string TextOr(std::string_view otherwise) const { return IsText() ? Text() : std::string(otherwise); }

	// Empty when it is something else.
	const std::string& Text() const;
	const std::vector<Json>& List() const;
	const JsonTable& Table() const;

	// None when it has no such member or entry.
	const Json& operator[](std::string_view name) const;
	const Json& operator[](const char* name) const { return (*this)[std::string_view(name)]; }
	const Json& operator[](std::integral auto index) const { return Entry(size_t(index)); }

	// For building and changing: makes it a list or a table if it is none yet.
	std::vector<Json>& MakeList();
	JsonTable& MakeTable();

	bool operator==(const Json& other) const;

	static Json Read(std::string_view text); // throws JsonError
	// None when the text is broken; then `brokenAt` says where reading stopped, in UTF-16 units. Otherwise it stays.
	static Json Read(std::string_view text, std::optional<size_t>& brokenAt);

	enum class Order { AsItStands, Sorted };
	std::string Write(Order order = Order::AsItStands) const;         // {"a":[1, "x"], "b":true}
	std::string WriteIndented(Order order = Order::AsItStands) const; // a line for each value, 4 spaces a level

private:
	friend class JsonReader;
	const Json& Entry(size_t index) const;

	std::variant<std::monostate, bool, double, std::string, std::vector<Json>, JsonTable> m_Value;
};

struct JsonMember
{
	std::string name;
	Json value;
};

class JsonError : public std::runtime_error
{
public:
	using std::runtime_error::runtime_error;
};

// Puts written JSON into lines, without reading it: blanks outside of texts go, brackets and commas end a line.
std::string IndentedJson(std::string_view json);

}
