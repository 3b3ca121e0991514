#pragma once
#include "Namespace.h"
#include <array>
#include <charconv>
#include <optional>
#include <string>
#include <string_view>

// Enumerations know the names of their values, without a list anybody has to keep:
//
//     EnumName(eGemType::Diamond)          "Diamond"
//     EnumValue<eGemType>("Diamond")       eGemType::Diamond; numbers are understood too; none if there is no such value
//
// Values from 0 to 127 are found; an enumeration with others says so:
//
//     template <> inline constexpr int Engine::LastNamedValue<KeyCode> = 300;
namespace Engine
{

template <class Enum> inline constexpr int LastNamedValue = 127;

namespace EnumNames
{

// The compiler writes the value's name into this function's own: "... [with auto Value = eGemType::Diamond; ...]", or
// "(eGemType)7" for a number without a name.
template <auto Value> constexpr std::string_view Of()
{
	std::string_view text = __PRETTY_FUNCTION__;
	text = text.substr(text.find("Value = ") + 8);
	text = text.substr(0, text.find_first_of(";]"));
	if (text.front() == '(' || (text.front() >= '0' && text.front() <= '9') || text.front() == '-') return {};
	return text.substr(text.rfind(':') + 1);
}

template <class Enum, int... Numbers>
constexpr auto ListOf(std::integer_sequence<int, Numbers...>)
{
	return std::array<std::string_view, sizeof...(Numbers)>{Of<static_cast<Enum>(Numbers)>()...};
}

template <class Enum> inline constexpr auto All = ListOf<Enum>(std::make_integer_sequence<int, LastNamedValue<Enum> + 1>());

}

template <class Enum> std::string_view EnumName(Enum value)
{
	const auto number = static_cast<long long>(value);
	return number >= 0 && number <= LastNamedValue<Enum> ? EnumNames::All<Enum>[number] : std::string_view();
}

// "Left, Center, Right", for messages.
template <class Enum> std::string AllEnumNames()
{
	std::string names;
	for (const std::string_view name : EnumNames::All<Enum>) if (!name.empty()) names.append(names.empty() ? "" : ", ").append(name);
	return names;
}

template <class Enum> std::optional<Enum> EnumValue(std::string_view name)
{
	if (name.empty()) return {};
	for (int i = 0; i <= LastNamedValue<Enum>; ++i) if (EnumNames::All<Enum>[i] == name) return static_cast<Enum>(i);
	long long number = 0;
	const auto [end, error] = std::from_chars(name.data(), name.data() + name.size(), number);
	if (error != std::errc() || end != name.data() + name.size()) return {};
	return static_cast<Enum>(number);
}

}
