/*
 * Reads document values as plain types and gives none where they don't fit. Numbers and truth
 * values reach float, int and bool by way of double. For texts, int and bool have parsers of their
 * own, while float takes what double makes of them.
 */
#include "Conversion.h"

namespace Radaz::Types
{

template <> std::optional<double> ConvertTo(const JsonValue& value)
{
	if (value.IsText()) return ReadNumber(value.Text());
	if (value.IsBool()) return value.BoolOr(false);
	return value.IsNumber() ? std::optional(value.NumberOr(0)) : std::nullopt;
}

template <> std::optional<float> ConvertTo(const JsonValue& value)
{
	const auto number = ConvertTo<double>(value);
	return number ? std::optional(float(*number)) : std::nullopt;
}

template <> std::optional<int> ConvertTo(const JsonValue& value)
{
	if (value.IsText()) return ReadInt(value.Text());
	const auto number = ConvertTo<double>(value);
	// RoundToInt gives an optional too, so a number can still end as none here.
	return number ? RoundToInt(*number) : std::nullopt;
}

template <> std::optional<bool> ConvertTo(const JsonValue& value)
{
	if (value.IsText()) return ReadBool(value.Text());
	const auto number = ConvertTo<double>(value);
	// Anything but 0 is true, so the number 0.5 is as well.
	return number ? std::optional(*number != 0) : std::nullopt;
}

template <> std::optional<std::string> ConvertTo(const JsonValue& value)
{
	if (value.IsNumber()) return NumberText(value.NumberOr(0));
	if (value.IsBool()) return value.BoolOr(false) ? "True" : "False";
	return value.IsText() || value.IsNone() ? std::optional(value.Text()) : std::nullopt;
}

template <> std::optional<JsonTable> ConvertTo(const JsonValue& value)
{
	return value.IsTable() || value.IsNone() ? std::optional(value.Table()) : std::nullopt;
}

template <> std::optional<std::vector<JsonValue>> ConvertTo(const JsonValue& value)
{
	return value.IsList() || value.IsNone() ? std::optional(value.List()) : std::nullopt;
}

}
