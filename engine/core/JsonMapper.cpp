#include "JsonMapper.h"
#include <fmt/format.h>
#include <limits>

namespace Engine
{

namespace
{

double NumberIn(const Json& json)
{
	if (json.IsBool()) return json.BoolOr(false);
	const auto number = json.IsText() ? ReadNumber(json.Text()) : json.IsNumber() ? std::optional(json.NumberOr(0)) : std::nullopt;
	if (!number) FailJson("a number", json);
	return *number;
}

template <class Whole> Whole WholeIn(const Json& json)
{
	const double number = std::nearbyint(NumberIn(json)); // halves to the even number
	constexpr double AfterLast = double(std::numeric_limits<Whole>::max() / 2 + 1) * 2;
	if (!(number >= double(std::numeric_limits<Whole>::min()) && number < AfterLast)) FailJson("a smaller number", json);
	return Whole(number);
}

}

void FailJson(std::string_view expected, const Json& found)
{
	std::string text = found.Write();
	if (text.size() > 40) text = text.substr(0, 40) + "...";
	throw JsonError(fmt::format("expected {}, found {}", expected, text));
}

void FailJsonIn(std::string_view member, const JsonError& error) { throw JsonError(fmt::format("{}: {}", member, error.what())); }

void JsonValue<int>::Read(int& value, const Json& json) { value = WholeIn<int>(json); }
void JsonValue<int64_t>::Read(int64_t& value, const Json& json) { value = WholeIn<int64_t>(json); }
void JsonValue<uint8_t>::Read(uint8_t& value, const Json& json) { value = WholeIn<uint8_t>(json); }
void JsonValue<float>::Read(float& value, const Json& json) { value = float(NumberIn(json)); }
void JsonValue<double>::Read(double& value, const Json& json) { value = NumberIn(json); }
void JsonValue<Json>::Read(Json& value, const Json& json) { value = json; }

void JsonValue<bool>::Read(bool& value, const Json& json)
{
	const auto truth = json.IsText() ? ReadBool(json.Text()) : json.IsNumber() ? std::optional(json.NumberOr(0) != 0) : json.IsBool() ? std::optional(json.BoolOr(false)) : std::nullopt;
	if (!truth) FailJson("true or false", json);
	value = *truth;
}

void JsonValue<std::string>::Read(std::string& value, const Json& json)
{
	if (json.IsList() || json.IsTable()) FailJson("a text", json);
	value = json.IsText() ? json.Text() : json.Write();
}

void JsonValue<Date>::Read(Date& value, const Json& json)
{
	const auto date = ReadDate(json.Text());
	if (!date) FailJson("a date", json);
	value = *date;
}

Json JsonValue<bool>::Write(const bool& value) { return value; }
Json JsonValue<int>::Write(const int& value) { return value; }
Json JsonValue<int64_t>::Write(const int64_t& value) { return value; }
Json JsonValue<uint8_t>::Write(const uint8_t& value) { return value; }
Json JsonValue<float>::Write(const float& value) { return ReadNumber(fmt::format("{}", value)).value_or(value); } // 0.1, not 0.10000000149011612
Json JsonValue<double>::Write(const double& value) { return value; }
Json JsonValue<std::string>::Write(const std::string& value) { return value; }
Json JsonValue<Date>::Write(const Date& value) { return IsoText(value); }
Json JsonValue<Json>::Write(const Json& value) { return value; }

}
