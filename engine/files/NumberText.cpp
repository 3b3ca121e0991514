/*
 * Turns text into numbers, truth values and dates and back again, and fills the places in format
 * texts. Readers trim blanks, must use up the whole text and return an empty optional for what
 * they can't take. Formatted numbers pass through Decimal, which rounds and lays out decimal
 * digits as text, so that no further binary rounding creeps in. Dates are read and written by
 * walking one format language with ForEachPart, which hands letters and literals to callbacks.
 * FormatText sits on top: it finds the argument of each place and lets TextArgument choose the
 * writer by the type it holds.
 */
#include "NumberText.h"
#include "Unicode.h"
#include <algorithm>
#include <charconv>
#include <cmath>
#include <fmt/format.h>
#include <limits>

namespace Engine
{

namespace
{

// Empty for anything but one whole number that fits the type: "12a", "" and a value out of range
// all fail.
template <class Whole> std::optional<Whole> ReadWhole(std::string_view text, int base = 10)
{
	text = TrimBlanks(text);
	// from_chars knows no plus, so it is taken off here. It stays in front of a minus, which makes
	// "+-5" fail instead of reading as -5.
	if (text.starts_with('+') && text.size() > 1 && text[1] != '-') text.remove_prefix(1);
	Whole value{};
	const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value, base);
	if (error != std::errc() || end != text.data() + text.size()) return {};
	return value;
}

// A number as its decimal digits: 0.DIGITS times ten to the power of `point`. No zeros stand at either end.
struct Decimal
{
	// Zero has no digits at all and a point of 0. Code that writes a sign can therefore check for
	// empty digits to avoid "-0".
	bool isNegative = false;
	std::string digits;
	int point = 0;

	Decimal(double value, int precision) : isNegative(value < 0)
	{
		char text[40];
		// Scientific form has one digit before its point, so precision - 1 decimals give
		// `precision` significant digits. The value must be finite: Take relies on finding an 'e'.
		const auto [end, error] = std::to_chars(text, text + sizeof text, std::abs(value), std::chars_format::scientific, precision - 1);
		Take({text, size_t(end - text)});
	}

	// The sign is cut from the text instead of negating the value, because the least int64_t has
	// no positive counterpart. -1200 becomes the digits "12" with a point of 4.
	explicit Decimal(int64_t value) : isNegative(value < 0), digits(std::to_string(value)), point(0)
	{
		if (isNegative) digits.erase(0, 1);
		point = int(digits.size());
		DropZeros();
	}

	void Take(std::string_view scientific) // "1.25e-05"
	{
		const size_t exponent = scientific.find('e');
		std::copy_if(scientific.begin(), scientific.begin() + exponent, std::back_inserter(digits), IsDigit);
		// A plus before the exponent is skipped since from_chars refuses it; a minus is left for
		// it to read. "1.25e-05" gives the digits 125 and -5, and one more makes the point -4, as
		// 0.125 stands one place further right than 1.25.
		std::from_chars(scientific.data() + exponent + (scientific[exponent + 1] == '+' ? 2 : 1), scientific.data() + scientific.size(), point);
		++point;
		DropZeros();
	}

	void DropZeros()
	{
		// When there are only zeros, find_last_not_of returns npos, and npos + 1 wraps to 0, so
		// everything is erased.
		digits.erase(digits.find_last_not_of('0') + 1);
		if (digits.empty()) point = 0;
	}

	void RoundTo(int decimals) // halves away from 0
	{
		// How many digits survive. It is negative when even the first digit lies beyond the last
		// decimal kept, and then the number becomes zero.
		const int kept = point + decimals;
		if (kept >= int(digits.size())) return;
		const bool isUp = kept >= 0 && digits[kept] >= '5';
		digits.resize(std::max(kept, 0));
		if (!isUp) return DropZeros();
		while (!digits.empty() && digits.back() == '9') digits.pop_back();
		// Nines that would carry are dropped, since they turn into zeros at the end, and the digit
		// before them goes up. If none is left, the carry makes a new first digit: 0.996 to 2
		// decimals keeps "99", which becomes "1" with the point moved from 0 to 1, that is 1.00.
		if (!digits.empty()) ++digits.back();
		else
		{
			digits.assign(1, '1');
			++point;
		}
	}

	// Places before the point are negative, -1 being the ones. Beyond the stored digits it answers
	// '0', which restores the zeros that DropZeros took away.
	char Digit(int place) const // 0 is the first after the point
	{
		const int at = point + place;
		return at >= 0 && at < int(digits.size()) ? digits[at] : '0';
	}

	// The digits before the point, filled with zeros up to `atLeast`. With 0 a number below 1
	// gives an empty text, so that a pattern such as "#.0" can write ".5".
	std::string Whole(int atLeast) const
	{
		std::string text;
		for (int place = -std::max(point, atLeast); place < 0; ++place) text += Digit(place);
		return text;
	}

	// Old documents hold numbers in this form, and compare them as texts.
	void AppendGeneral(std::string& text, int precision) const
	{
		if (digits.empty())
		{
			text += '0';
			return;
		}
		if (isNegative) text += '-';
		// 0.0001 has a point of -3 and is still written out, while 0.00001 has -4 and becomes
		// "1E-05". Exponents get at least two digits.
		if (point > precision || point < -3)
		{
			text += digits[0];
			if (digits.size() > 1) text.append(".").append(digits, 1);
			const int exponent = point - 1;
			text += exponent < 0 ? "E-" : "E+";
			if (std::abs(exponent) < 10) text += '0';
			text += std::to_string(std::abs(exponent));
			return;
		}
		if (point <= 0) text.append("0.").append(-point, '0').append(digits);
		else if (int(digits.size()) <= point) text.append(digits).append(point - digits.size(), '0');
		else text.append(digits, 0, point).append(".").append(digits, point);
	}
};

const char* NameOfUnusual(double value) { return std::isnan(value) ? "NaN" : value < 0 ? "-Infinity" : "Infinity"; }

std::string Grouped(std::string whole)
{
	// Going from the right keeps the positions still to come valid: 1234567 becomes 1234,567 and
	// then 1,234,567. The text must hold digits only, as a sign would be counted as one.
	for (int at = int(whole.size()) - 3; at > 0; at -= 3) whole.insert(size_t(at), 1, ',');
	return whole;
}

std::string FixedText(Decimal number, int decimals, bool isGrouped)
{
	// Rounding comes before the sign is chosen, so -0.001 with 2 decimals is "0.00" and not
	// "-0.00".
	number.RoundTo(decimals);
	std::string text = number.isNegative && !number.digits.empty() ? "-" : "";
	text += isGrouped ? Grouped(number.Whole(1)) : number.Whole(1);
	if (decimals > 0) text += '.';
	for (int place = 0; place < decimals; ++place) text += number.Digit(place);
	return text;
}

// "000.0#": zeros are places that are always filled; "," between them asks for groups; all round them stands as it is.
std::string PatternText(Decimal number, std::string_view pattern)
{
	constexpr std::string_view Places = "0#.,";
	const size_t begin = std::min(pattern.find_first_of(Places), pattern.size());
	// Without any place find_last_of gives npos, so `end` wraps to 0 while `begin` is the
	// pattern's size. The min and max below keep the substr calls in range then.
	const size_t end = pattern.find_last_of(Places) + 1;
	const std::string_view places = pattern.substr(begin, end - std::min(begin, end));
	const size_t point = std::min(places.find('.'), places.size());
	const std::string_view whole = places.substr(0, point), decimals = places.substr(point);

	const int mostDecimals = int(std::count_if(decimals.begin(), decimals.end(), [](char c) { return c == '0' || c == '#'; }));
	const size_t lastFilled = decimals.rfind('0');
	// `decimals` starts with the point, so the index of the last '0' is also the number of
	// decimals up to it: in ".0#" it is 1.
	const int fewestDecimals = lastFilled == decimals.npos ? 0 : int(lastFilled);
	const size_t firstFilled = whole.find('0');
	// From the first '0' on, each place before the point is filled, whether it is '0' or '#';
	// "#,##0" asks for one digit, "000" for three.
	const int fewestDigits = firstFilled == whole.npos ? 0 : int(std::count_if(whole.begin() + firstFilled, whole.end(), [](char c) { return c != ','; }));

	number.RoundTo(mostDecimals);
	std::string text = number.isNegative && !number.digits.empty() ? "-" : "";
	// The sign goes before the text that leads the pattern: -5 with "$0" gives "-$5".
	text += pattern.substr(0, begin);
	const std::string digits = number.Whole(fewestDigits);
	text += whole.find(',') != whole.npos ? Grouped(digits) : digits;
	// Digits behind the point that are left after rounding, but no fewer than the pattern fills.
	// 1.5 with "000.0#" has one and gives "001.5"; for 1200 the difference is -2, and the minimum
	// wins.
	const int shown = std::max(fewestDecimals, int(number.digits.size()) - number.point);
	for (int place = 0; place < shown; ++place) (text += place == 0 ? "." : "") += number.Digit(place);
	return text += pattern.substr(std::max(begin, end));
}

// A letter of "DFNG" in either case, alone or with a number from 0 to 99, is a standard format;
// anything else is a pattern. `format` must not be empty, since its first character is read at
// once.
std::string FormattedNumber(const Decimal& number, std::string_view format, int digitsOfGeneral)
{
	std::string text;
	// Clearing this bit turns a small ASCII letter into its capital.
	const char kind = char(format[0] & ~0x20);
	const auto digits = ReadWhole<int>(format.substr(1));
	const bool isStandard = std::string_view("DFNG").find(kind) != std::string_view::npos && (format.size() == 1 || (digits && *digits >= 0 && *digits < 100));
	if (!isStandard) return PatternText(number, format);
	if (kind == 'D') return (number.isNegative ? "-" : "") + number.Whole(digits.value_or(1));
	if (kind != 'G') return FixedText(number, digits.value_or(2), kind == 'N');
	Decimal rounded = number;
	// "G" and "G0" both fall back to the precision that suits the argument's type.
	const int precision = digits && *digits > 0 ? *digits : digitsOfGeneral;
	// RoundTo counts decimals, so taking off the point leaves `precision` significant digits:
	// 1234.5 has a point of 4, and "G3" rounds to -1 decimals, which gives 1.23E+03.
	rounded.RoundTo(precision - rounded.point);
	rounded.AppendGeneral(text, precision);
	return text;
}

std::string NumberWithFormat(double value, int precision, std::string_view format)
{
	// This has to come first: to_chars writes infinity and NaN without an exponent, and Decimal
	// can't take those apart.
	if (!std::isfinite(value)) return NameOfUnusual(value);
	if (format == "R" || format == "r") return RoundTripText(value);
	return FormattedNumber(Decimal(value, precision), format.empty() ? "G" : format, precision);
}

std::string NumberWithFormat(int64_t value, std::string_view format)
{
	if (format.empty()) return std::to_string(value);
	const auto width = ReadWhole<int>(format.substr(1));
	if ((format[0] == 'X' || format[0] == 'x') && (format.size() == 1 || width))
	{
		// Negative values that fit an int are written as 32 bits, so -1 gives FFFFFFFF; those
		// below that range show all 64 bits.
		const uint64_t bits = value < 0 && value >= std::numeric_limits<int>::min() ? uint32_t(value) : uint64_t(value);
		return format[0] == 'X' ? fmt::format("{:0{}X}", bits, std::clamp(width.value_or(1), 1, 99)) : fmt::format("{:0{}x}", bits, std::clamp(width.value_or(1), 1, 99));
	}
	// No int64_t has more than 19 digits, so a plain "G" never rounds one.
	return FormattedNumber(Decimal(value), format, 19);
}

}

// ---- reading numbers ----

std::optional<int> ReadInt(std::string_view text) { return ReadWhole<int>(text); }
std::optional<int64_t> ReadInt64(std::string_view text) { return ReadWhole<int64_t>(text); }

std::optional<unsigned> ReadHexadecimal(std::string_view text)
{
	text = TrimBlanks(text);
	// ReadWhole would accept a plus, so it is refused here. A minus fails by itself because the
	// type is unsigned, and so does "0x", which from_chars doesn't skip.
	return text.starts_with('+') ? std::nullopt : ReadWhole<unsigned>(text, 16);
}

std::optional<double> ReadNumber(std::string_view text)
{
	text = TrimBlanks(text);
	// `text` may point into this string below, so it has to live as long as the function runs.
	std::string changed; // only for the forms that from_chars doesn't know
	if (text.find(',') != text.npos)
	{
		const size_t point = text.find('.');
		// Commas only group the digits before the point, and their distances aren't checked:
		// "1,234.5" is 1234.5 and "1,5" is 15, but "1.5,0" is refused.
		if (point != text.npos && text.find(',', point) != text.npos) return {};
		if (text.starts_with(',')) return {};
		std::copy_if(text.begin(), text.end(), std::back_inserter(changed), [](char c) { return c != ','; });
		text = changed;
	}
	bool isNegative = text.starts_with('-');
	bool hasSign = isNegative || text.starts_with('+');
	if (hasSign) text.remove_prefix(1);
	// A sign may also stand at the end, "5-" being -5, but only if there is none in front.
	if (!hasSign && (text.ends_with('-') || text.ends_with('+')))
	{
		isNegative = text.back() == '-';
		text.remove_suffix(1);
	}
	// Keeps out the "inf" and "nan" that from_chars would take, and a second sign.
	if (text.empty() || !(IsDigit(text.front()) || text.front() == '.')) return {};

	double value = 0;
	const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
	if (end != text.data() + text.size()) return {};
	if (error == std::errc::result_out_of_range)
	{
		// Too small is 0, too large is no number. Which of the two it is shows in where its first digit stands.
		const size_t exponentAt = std::min(text.find_first_of("eE"), text.size());
		const std::string_view digits = text.substr(0, exponentAt);
		// With the first digit other than 0 at `first`, point - first + exponent shows the size:
		// "1e400" gives 1 - 0 + 400, too large, and "0.001e-400" gives 1 - 4 - 400, which is 0. If
		// the exponent doesn't even fit an int64_t, its sign decides alone.
		const size_t first = digits.find_first_not_of("0."), point = std::min(digits.find('.'), digits.size());
		const auto exponent = exponentAt < text.size() ? ReadWhole<int64_t>(text.substr(exponentAt + 1)) : std::optional<int64_t>(0);
		if (exponentAt < text.size() && !exponent) value = text[exponentAt + 1] == '-' ? 0 : HUGE_VAL;
		else value = first == digits.npos || int64_t(point) - int64_t(first) + *exponent < 0 ? 0 : HUGE_VAL;
	}
	else if (error != std::errc()) return {};
	// Turns the HUGE_VAL from above into no number.
	if (!std::isfinite(value)) return {};
	return isNegative ? -value : value;
}

std::optional<bool> ReadBool(std::string_view text)
{
	const std::string lower = ToLower(TrimBlanks(text));
	if (lower == "true") return true;
	if (lower == "false") return false;
	return {};
}

std::optional<int> RoundToInt(double value)
{
	// Halves go to the even neighbor in the default rounding mode: 2.5 gives 2 and 3.5 gives 4.
	const double rounded = std::nearbyint(value);
	// NaN fails both comparisons, so the negated form refuses it too. The range has to be checked
	// before the cast, which is undefined for values that don't fit.
	if (!(rounded >= std::numeric_limits<int>::min() && rounded <= std::numeric_limits<int>::max())) return {};
	return int(rounded);
}

// ---- writing numbers ----

void AppendRoundTrip(std::string& text, double value)
{
	char digits[40];
	if (!std::isfinite(value))
	{
		text += NameOfUnusual(value);
		return;
	}
	// Below 1e15 a whole number has at most 15 digits, so this shortcut writes the same text as
	// the long way. It also writes -0.0 as "0".
	if (std::abs(value) < 1e15 && value == std::trunc(value)) // nearly all numbers in documents are whole
	{
		const auto [end, error] = std::to_chars(digits, digits + sizeof digits, int64_t(value));
		text.append(digits, end);
		return;
	}
	// 15 digits where they suffice, else 17: never 16, and never more than the number needs of the 15.
	const Decimal shorter(value, 15);
	double back = 0;
	std::string scientific;
	shorter.AppendGeneral(scientific, 15);
	std::from_chars(scientific.data(), scientific.data() + scientific.size(), back);
	// 0.1 reads back from its 15 digits. 0.1 + 0.2 doesn't, since those give "0.3", so it is
	// written as 0.30000000000000004.
	if (back == value) text += scientific;
	else Decimal(value, 17).AppendGeneral(text, 17);
}

std::string RoundTripText(double value)
{
	std::string text;
	AppendRoundTrip(text, value);
	return text;
}

// ---- dates ----

namespace
{

using namespace std::chrono;

// The fields of a date while it is read or written. The defaults stand for whatever a format
// doesn't mention; TakePart fills them without checking ranges, and Whole does that at the end.
struct DateParts
{
	int year = 1, month = 1, day = 1, hour = 0, minute = 0, second = 0;
	int64_t nanoseconds = 0;
	int offsetMinutes = 0;
	bool isAfternoon = false, hasHalf = false;

	explicit DateParts(Date date)
	{
		constexpr Date First = sys_days(std::chrono::year(1) / 1 / 1), End = sys_days(std::chrono::year(10000) / 1 / 1);
		// The clamp keeps the year within 1 to 9999, which four digits can hold.
		date = std::clamp(date, First, End - Date::duration(1)); // the least and the largest Date stand for "never"
		// floor instead of a cast, so that times before 1970 also belong to the day they are in
		// and the clock part isn't negative.
		const auto midnight = floor<days>(date);
		const year_month_day calendar(midnight);
		const hh_mm_ss clock(date - midnight);
		year = int(calendar.year());
		month = int(unsigned(calendar.month()));
		day = int(unsigned(calendar.day()));
		hour = int(clock.hours().count());
		minute = int(clock.minutes().count());
		second = int(clock.seconds().count());
		nanoseconds = duration_cast<std::chrono::nanoseconds>(clock.subseconds()).count();
	}
	DateParts() = default;

	std::optional<Date> Whole() const
	{
		const year_month_day calendar{std::chrono::year(year), std::chrono::month(month), std::chrono::day(day)};
		// On a 12-hour clock 12 counts as 0: 12 AM is hour 0, 12 PM is 12 and 1 PM is 13.
		const int wholeHour = hasHalf ? hour % 12 + (isAfternoon ? 12 : 0) : hour;
		if (!calendar.ok() || wholeHour > 23 || minute > 59 || second > 59 || (hasHalf && (hour < 1 || hour > 12))) return {};
		// The offset is subtracted to get to UTC: 14:30 at +02:00 is 12:30. The minutes may turn
		// negative here, which the durations carry over into hours and days.
		const auto sinceEpoch = sys_days(calendar).time_since_epoch() + hours(wholeHour) + minutes(minute - offsetMinutes) + seconds(second);
		return Date(duration_cast<Date::duration>(sinceEpoch) + duration_cast<Date::duration>(std::chrono::nanoseconds(nanoseconds)));
	}
};

// Calls `part(letter, how often it stands there)` and `literal(character)` for what a date's format is made of.
template <class Part, class Literal> bool ForEachPart(std::string_view format, Part part, Literal literal)
{
	for (size_t i = 0; i < format.size();)
	{
		if (format[i] == '\'' || format[i] == '"') // as it stands, up to the next quote
		{
			// A quote that is never closed reaches to the end of the format.
			const size_t end = std::min(format.find(format[i], i + 1), format.size());
			for (++i; i < end; ++i) if (!literal(format[i])) return false;
			++i;
			continue;
		}
		size_t count = 1;
		while (i + count < format.size() && format[i + count] == format[i]) ++count;
		const bool isPart = std::string_view("yMdHhmsftz").find(format[i]) != std::string_view::npos;
		if (isPart && !part(format[i], int(count))) return false;
		for (size_t n = 0; !isPart && n < count; ++n) if (!literal(format[i])) return false;
		i += count;
	}
	return true;
}

constexpr int64_t PowersOfTen[] = {1, 10, 100, 1000, 10000, 100000, 1000000, 10000000, 100000000, 1000000000};

std::string WriteDate(Date date, std::string_view format)
{
	const DateParts parts(date);
	std::string text;
	const auto writePart = [&](char letter, int count)
	{
		const auto number = [&](int value) { text += fmt::format("{:0{}}", value, count); };
		switch (letter)
		{
			case 'y': number(count == 2 ? parts.year % 100 : parts.year); break;
			case 'M': number(parts.month); break;
			case 'd': number(parts.day); break;
			case 'H': number(parts.hour); break;
			// Hours 0 and 12 both show as 12, and 13 as 1.
			case 'h': number((parts.hour + 11) % 12 + 1); break;
			case 'm': number(parts.minute); break;
			case 's': number(parts.second); break;
			// Cuts the nanoseconds down to `count` digits without rounding: "fff" divides by
			// 1000000, which leaves milliseconds.
			case 'f': number(int(parts.nanoseconds / PowersOfTen[9 - std::min(count, 9)])); break;
			case 't': text += std::string_view(parts.hour < 12 ? "AM" : "PM").substr(0, count); break;
			// Dates are kept in UTC, so the offset is fixed.
			case 'z': text += "+00:00"; break;
		}
		return true;
	};
	ForEachPart(format, writePart, [&](char c) { text += c; return true; });
	return text;
}

// Takes digits greedily, up to `most`. With fewer than `fewest` it leaves the text untouched.
std::optional<int> TakeNumber(std::string_view& text, size_t fewest, size_t most)
{
	size_t count = 0;
	while (count < std::min(most, text.size()) && IsDigit(text[count])) ++count;
	if (count < fewest) return {};
	const auto number = ReadWhole<int>(text.substr(0, count));
	text.remove_prefix(count);
	return number;
}

// In minutes, so "+02:00" is 120; the colon may be missing. The text can have moved on even when
// this fails, so callers give up on it or start again from their own copy.
std::optional<int> TakeOffset(std::string_view& text) // "Z", "+02:00"
{
	const char sign = text.empty() ? ' ' : text.front();
	if (sign == 'Z' || sign == '+' || sign == '-') text.remove_prefix(1);
	if (sign == 'Z') return 0;
	if (sign != '+' && sign != '-') return {};
	const auto hour = TakeNumber(text, 2, 2);
	if (text.starts_with(':')) text.remove_prefix(1);
	const auto minute = TakeNumber(text, 2, 2);
	if (!hour || !minute) return {};
	return (sign == '-' ? -1 : 1) * (*hour * 60 + *minute);
}

bool TakePart(std::string_view& text, char letter, int count, DateParts& parts)
{
	if (letter == 't')
	{
		parts.isAfternoon = text.starts_with('P') || text.starts_with('p');
		parts.hasHalf = true;
		if (!parts.isAfternoon && !text.starts_with('A') && !text.starts_with('a')) return false;
		text.remove_prefix(std::min<size_t>(count, text.size()));
		return true;
	}
	if (letter == 'z')
	{
		const auto offset = TakeOffset(text);
		parts.offsetMinutes = offset.value_or(0);
		return offset.has_value();
	}
	// A single letter takes one or two digits, so "d" reads both 5 and 15, while longer runs need
	// exactly as many digits as letters.
	const auto number = TakeNumber(text, count, std::max(count, 2));
	if (!number) return false;
	switch (letter)
	{
		case 'y': parts.year = count == 2 ? 2000 + *number : *number; break;
		case 'M': parts.month = *number; break;
		case 'd': parts.day = *number; break;
		case 'H': case 'h': parts.hour = *number; break;
		case 'm': parts.minute = *number; break;
		case 's': parts.second = *number; break;
		case 'f': parts.nanoseconds = *number * PowersOfTen[9 - std::min(count, 9)]; break;
	}
	return true;
}

// Moves `text` past what the format covers. What is left over is up to the caller: one ReadDate
// refuses it, the other looks for a fraction and an offset in it.
std::optional<DateParts> TakeDate(std::string_view& text, std::string_view format)
{
	DateParts parts;
	const auto takePart = [&](char letter, int count) { return TakePart(text, letter, count, parts); };
	const auto takeLiteral = [&](char c)
	{
		const bool isThere = text.starts_with(c);
		text.remove_prefix(isThere);
		return isThere;
	};
	if (!ForEachPart(format, takePart, takeLiteral)) return {};
	return parts;
}

}

std::optional<Date> ReadDate(std::string_view text, std::string_view format)
{
	text = TrimBlanks(text);
	const auto parts = TakeDate(text, format);
	return parts && text.empty() ? parts->Whole() : std::nullopt;
}

std::optional<Date> ReadDate(std::string_view text)
{
	text = TrimBlanks(text);
	std::string_view rest;
	// Each format starts again from the whole text. The first one that leaves nothing but a
	// fraction or an offset decides, even if its date turns out not to exist, such as February 30.
	for (const std::string_view format : {"yyyy-MM-dd'T'HH:mm:ss", "yyyy-MM-dd HH:mm:ss", "MM/dd/yyyy HH:mm:ss", "yyyy-MM-dd'T'HH:mm", "yyyy-MM-dd", "MM/dd/yyyy"})
	{
		rest = text;
		auto parts = TakeDate(rest, format);
		if (!parts) continue;
		if (rest.starts_with('.') && format.find('s') != format.npos)
		{
			rest.remove_prefix(1);
			int64_t unit = PowersOfTen[9];
			// Each digit is worth a tenth of the one before: ".25" adds 200000000 and 50000000
			// nanoseconds. After nine digits the unit is 0, so further ones change nothing.
			for (; !rest.empty() && IsDigit(rest.front()); rest.remove_prefix(1)) parts->nanoseconds += (rest.front() - '0') * (unit /= 10);
		}
		if (!rest.empty()) // an offset
		{
			const auto offset = TakeOffset(rest);
			if (!offset || !rest.empty()) continue;
			parts->offsetMinutes = *offset;
		}
		return parts->Whole();
	}
	return {};
}

std::string IsoText(Date date)
{
	std::string text = WriteDate(date, "yyyy-MM-dd'T'HH:mm:ss.fffffff");
	// The point stops the erasing, so zeros of the seconds survive: "12:30:00.2500000" ends as
	// "12:30:00.25", and without a fraction only the point is left to remove.
	text.erase(text.find_last_not_of('0') + 1);
	if (text.ends_with('.')) text.pop_back();
	return text + "Z";
}

// ---- places in texts ----

TextArgument::TextArgument(int64_t value) : m_Value(value) {}
TextArgument::TextArgument(float value) : m_Value(value) {}
TextArgument::TextArgument(double value) : m_Value(value) {}
TextArgument::TextArgument(Date value) : m_Value(value) {}
// Held as a view, so the characters must outlive the argument.
TextArgument::TextArgument(std::string_view value) : m_Value(value) {}

std::string TextArgument::Text(std::string_view format) const
{
	return std::visit([&]<class T>(const T& value) -> std::string
	{
		if constexpr (std::is_same_v<T, std::string_view>) return std::string(value);
		else if constexpr (std::is_same_v<T, Date>) return WriteDate(value, format.empty() ? "MM/dd/yyyy HH:mm:ss" : format);
		else if constexpr (std::is_same_v<T, int64_t>) return NumberWithFormat(value, format);
		else return NumberWithFormat(double(value), std::is_same_v<T, float> ? 7 : 15, format);
	}, m_Value);
}

// "{0:F2} of {1}" with 1.5 and 3 gives "1.50 of 3". Arguments may be used repeatedly, in any order
// or not at all; a broken place or a number without an argument throws std::invalid_argument.
std::string FormatText(std::string_view format, const std::vector<TextArgument>& arguments)
{
	const auto fail = [&](const std::string& what) { throw std::invalid_argument(fmt::format("{} in \"{}\"", what, format)); };
	std::string text;
	for (size_t i = 0; i < format.size(); ++i)
	{
		const char c = format[i];
		const bool isTwice = i + 1 < format.size() && format[i + 1] == c;
		// Skips the first of two equal braces, and the second is added below as plain text.
		if ((c == '{' || c == '}') && isTwice) ++i;
		else if (c == '}') fail("a } without its {");
		else if (c == '{')
		{
			const size_t end = format.find('}', i);
			if (end == format.npos) fail("a { without its }");
			const std::string_view place = format.substr(i + 1, end - i - 1);
			// Without a colon this is the size of the place, so all of it is the number and the
			// format passed on is empty.
			const size_t colon = std::min(place.find(':'), place.size());
			const auto number = ReadWhole<unsigned>(place.substr(0, colon));
			if (!number || *number >= arguments.size()) fail(fmt::format("no value for {{{}}}", place));
			text += arguments[*number].Text(place.substr(std::min(colon + 1, place.size())));
			i = end;
			continue;
		}
		text += c;
	}
	return text;
}

}
