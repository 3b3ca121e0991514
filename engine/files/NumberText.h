#pragma once
#include "Date.h"
#include "Namespace.h"
#include <concepts>
#include <optional>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

// Numbers and dates to and from text, the same whatever the player's language: the point is ".", the groups are ",".
namespace Engine
{

// ---- reading: the whole text must be one, with blanks round it at most; none when it isn't or doesn't fit ----

std::optional<double> ReadNumber(std::string_view text); // "-12.5", "1E-05", "1,000", "5-"
std::optional<int> ReadInt(std::string_view text);
std::optional<int64_t> ReadInt64(std::string_view text);
std::optional<unsigned> ReadHexadecimal(std::string_view text);
std::optional<bool> ReadBool(std::string_view text);     // "true" or "false" in any case

// Without a format: ISO 8601, "2026-06-01", "2026-06-01T12:30:00Z" or with an offset; also "06/01/2026 12:30:00". What has
// no offset is taken as UTC.
std::optional<Date> ReadDate(std::string_view text);
std::optional<Date> ReadDate(std::string_view text, std::string_view format);

std::optional<int> RoundToInt(double value); // halves to the even number; none when it doesn't fit

// ---- writing ----

// Reads back as exactly the same number: "0.1", "1E-05", "1E+15".
std::string RoundTripText(double value);
void AppendRoundTrip(std::string& text, double value);

// One value for a text with places: see FormatText.
class TextArgument
{
public:
	TextArgument(std::same_as<bool> auto value) : TextArgument(value ? "True" : "False") {}
	template <std::integral Whole> requires (!std::same_as<Whole, bool>) TextArgument(Whole value) : TextArgument(int64_t(value)) {}
	TextArgument(int64_t value);
	TextArgument(float value);
	TextArgument(double value);
	TextArgument(Date value);
	TextArgument(std::string_view value);
	TextArgument(const std::string& value) : TextArgument(std::string_view(value)) {}
	TextArgument(const char* value) : TextArgument(std::string_view(value)) {}

	// "D2" 07, "F1" 1.5, "N0" 1,234, "X2" 0F, "000.0" 001.5, "0.##" 1.5, "#,##0" 1,234; for dates "yyyy-MM-dd HH:mm:ss".
	// Without a format a number has up to 15 digits, a float 7. Halves are rounded away from 0.
	std::string Text(std::string_view format = {}) const;

private:
	std::variant<int64_t, float, double, Date, std::string_view> m_Value;
};

inline std::string NumberText(TextArgument value, std::string_view format = {}) { return value.Text(format); }
inline std::string DateText(Date date, std::string_view format) { return TextArgument(date).Text(format); }
std::string IsoText(Date date); // "2026-06-01T12:30:00Z", with parts of a second where there are any

// FormatText("{0} of {1:0.0}", name, 2.5). Braces stand twice for themselves; a place without a value is an error.
std::string FormatText(std::string_view format, const std::vector<TextArgument>& arguments);
template <class... Arguments> std::string FormatText(std::string_view format, const Arguments&... arguments)
{
	return FormatText(format, std::vector<TextArgument>{TextArgument(arguments)...});
}

}
