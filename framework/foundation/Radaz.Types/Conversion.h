#pragma once
#include <engine/core/EnumNames.h>
#include <engine/core/Values.h>
#include <engine/files/Json.h>
#include <engine/files/NumberText.h>
#include <engine/files/Unicode.h>
#include <optional>
#include <string>

namespace Radaz::Types
{

// What a value of a document is as a T: numbers, texts and truth values turn into each other where that makes sense
// (2.5 is 2, "42" is 42, 1 is true), tables and lists only into themselves. None when it can't be one. No value at all
// is an empty text, table or list, but no number.
//
// An enumeration is read from the names of its values, "Left, Right" for both, or from a text with its number. A number
// counts its values instead: 1 is the second smallest.
template <class T> std::optional<T> ConvertTo(const JsonValue& value);

template <> std::optional<bool> ConvertTo(const JsonValue& value);
template <> std::optional<int> ConvertTo(const JsonValue& value);
template <> std::optional<double> ConvertTo(const JsonValue& value);
template <> std::optional<float> ConvertTo(const JsonValue& value);
template <> std::optional<std::string> ConvertTo(const JsonValue& value);
template <> std::optional<JsonTable> ConvertTo(const JsonValue& value);
template <> std::optional<std::vector<JsonValue>> ConvertTo(const JsonValue& value);
template <> inline std::optional<JsonValue> ConvertTo(const JsonValue& value) { return value; }

template <class Enum> std::optional<Enum> EnumWithNames(std::string_view names)
{
	const auto parts = SplitAtCommas(names);
	if (parts.empty()) return {};
	long long combined = 0;
	for (const std::string_view name : parts)
	{
		const auto value = EnumValue<Enum>(TrimBlanks(name));
		if (!value) return {};
		combined |= static_cast<long long>(*value);
	}
	return static_cast<Enum>(combined);
}

template <class Enum> std::optional<Enum> EnumWithIndex(int index)
{
	for (int number = 0; number <= LastNamedValue<Enum> && index >= 0; ++number)
		if (!EnumName(static_cast<Enum>(number)).empty() && index-- == 0) return static_cast<Enum>(number);
	return {};
}

template <class T> std::optional<T> ConvertTo(const JsonValue& value)
{
	static_assert(std::is_enum_v<T>, "values of documents can't be converted to this type");
	if (value.IsText()) return EnumWithNames<T>(value.Text());
	const auto index = ConvertTo<int>(value);
	return index ? EnumWithIndex<T>(*index) : std::nullopt;
}

}
