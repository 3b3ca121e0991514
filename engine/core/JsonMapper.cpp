/*
 * Reads and writes the simple JSON values and words the errors for the whole mapper. Numbers of
 * all kinds go through NumberIn, whole ones also through WholeIn, which rounds and checks the
 * range before it converts. A value that does not fit ends in FailJson, and FailJsonIn puts the
 * member's name in front while the error passes outwards.
 */
#include "JsonMapper.h"
#include <fmt/format.h>
#include <limits>

namespace Engine
{

namespace
{

// Truth values count as 1 and 0, and texts must hold a number. Null, lists and tables fail.
double NumberIn(const JsonValue& json)
{
	if (json.IsBool()) return json.BoolOr(false);
	const auto number = json.IsText() ? ReadNumber(json.Text()) : json.IsNumber() ? std::optional(json.NumberOr(0)) : std::nullopt;
	if (!number) FailJson("a number", json);
	return *number;
}

template <class Whole> Whole WholeIn(const JsonValue& json)
{
	const double number = std::nearbyint(NumberIn(json)); // halves to the even number
	// One past the largest value, built from a power of two so that a double holds it exactly. The
	// largest int64_t itself would be rounded up. For uint8_t it is (127 + 1) * 2 = 256, so 255.4
	// passes as 255 and 255.5 fails as 256.
	constexpr double AfterLast = double(std::numeric_limits<Whole>::max() / 2 + 1) * 2;
	// Asked the negative way round so that NaN, for which every comparison is false, fails too.
	if (!(number >= double(std::numeric_limits<Whole>::min()) && number < AfterLast)) FailJson("a smaller number", json);
	return Whole(number);
}

}

void FailJson(std::string_view expected, const JsonValue& found)
{
	std::string text = found.Write();
	if (text.size() > 40) text = text.substr(0, 40) + "...";
	throw JsonError(fmt::format("expected {}, found {}", expected, text));
}

// Each level adds its own name, so a nested error reads like "Gates: 2: Height: expected a number,
// found [...]".
void FailJsonIn(std::string_view member, const JsonError& error) { throw JsonError(fmt::format("{}: {}", member, error.what())); }

void JsonMapping<int>::Read(int& value, const JsonValue& json) { value = WholeIn<int>(json); }
void JsonMapping<int64_t>::Read(int64_t& value, const JsonValue& json) { value = WholeIn<int64_t>(json); }
void JsonMapping<uint8_t>::Read(uint8_t& value, const JsonValue& json) { value = WholeIn<uint8_t>(json); }
void JsonMapping<float>::Read(float& value, const JsonValue& json) { value = float(NumberIn(json)); }
void JsonMapping<double>::Read(double& value, const JsonValue& json) { value = NumberIn(json); }
void JsonMapping<JsonValue>::Read(JsonValue& value, const JsonValue& json) { value = json; }

void JsonMapping<bool>::Read(bool& value, const JsonValue& json)
{
	const auto truth = json.IsText() ? ReadBool(json.Text()) : json.IsNumber() ? std::optional(json.NumberOr(0) != 0) : json.IsBool() ? std::optional(json.BoolOr(false)) : std::nullopt;
	if (!truth) FailJson("true or false", json);
	value = *truth;
}

void JsonMapping<std::string>::Read(std::string& value, const JsonValue& json)
{
	// Numbers and truth values are taken as their JSON text, so 12 becomes "12".
	if (json.IsList() || json.IsTable()) FailJson("a text", json);
	value = json.IsText() ? json.Text() : json.Write();
}

void JsonMapping<Date>::Read(Date& value, const JsonValue& json)
{
	const auto date = ReadDate(json.Text());
	if (!date) FailJson("a date", json);
	value = *date;
}

JsonValue JsonMapping<bool>::Write(const bool& value) { return value; }
JsonValue JsonMapping<int>::Write(const int& value) { return value; }
JsonValue JsonMapping<int64_t>::Write(const int64_t& value) { return value; }
JsonValue JsonMapping<uint8_t>::Write(const uint8_t& value) { return value; }
// The shortest text that gives the float back is read again as a double. If ReadNumber makes
// nothing of it, the value is widened as it is.
JsonValue JsonMapping<float>::Write(const float& value) { return ReadNumber(fmt::format("{}", value)).value_or(value); } // 0.1, not 0.10000000149011612
JsonValue JsonMapping<double>::Write(const double& value) { return value; }
JsonValue JsonMapping<std::string>::Write(const std::string& value) { return value; }
JsonValue JsonMapping<Date>::Write(const Date& value) { return IsoText(value); }
JsonValue JsonMapping<JsonValue>::Write(const JsonValue& value) { return value; }

}
