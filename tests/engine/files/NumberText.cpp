#include <doctest/doctest.h>
#include <engine/files/NumberText.h>
#include <tuple>

TEST_CASE("Numbers are written by their format")
{
	const std::tuple<TextArgument, std::string_view, std::string_view> cases[] = {
		{7, "D2", "07"}, {-7, "D2", "-07"}, {1234, "D2", "1234"}, {42, "000000", "000042"},
		{1.25, "0.0", "1.3"}, {0.0, "0.0", "0.0"}, {-0.04, "0.0", "0.0"}, {999.96, "0.0", "1000.0"}, {1234.5, "0.", "1235"},
		{2.5, "F0", "3"}, {2.675, "f2", "2.68"}, {0.004, "F2", "0.00"}, {12345.678, "N1", "12,345.7"}, {1234567, "#,##0", "1,234,567"},
		{1.5, "0.##", "1.5"}, {2, "0.##", "2"}, {3, "0%", "3%"}, {255, "X", "FF"}, {10, "x2", "0a"}, {-1, "X", "FFFFFFFF"},
		{0.1f, "", "0.1"}, {1 / 3., "", "0.333333333333333"}, {1e15, "", "1E+15"}, {0.1f, "R", "0.10000000149011612"}, {true, "", "True"},
		{1 / 0., "F0", "Infinity"}, {int64_t(9007199254740993), "", "9007199254740993"},
	};
	for (const auto& [value, format, text] : cases)
	{
		CAPTURE(format);
		CHECK(NumberText(value, format) == text);
	}
}

TEST_CASE("Texts have places for values")
{
	CHECK(NumberText(-1e300, "F0") == "-1" + std::string(300, '0'));
	CHECK(FormatText("{0:0.0} of {1}, {{{0}}}", 2.25, "three") == "2.3 of three, {2.25}");
	CHECK_THROWS_WITH(FormatText("{1}", 1), doctest::Contains("no value for {1}"));
	CHECK_THROWS(FormatText("{0", 1));
}

TEST_CASE("Only whole numbers are read from texts")
{
	const std::pair<std::string_view, std::optional<double>> cases[] = {
		{" 0.5 ", 0.5}, {"+3", 3.}, {"5-", -5.}, {"1,000.5", 1000.5}, {".5", 0.5}, {"1E-05", 0.00001}, {"0.0000000001e-400", 0.},
		{"", {}}, {"-", {}}, {"--1", {}}, {"-5-", {}}, {"1e", {}}, {"1.2.3", {}}, {"1e400", {}}, {"1e99999999999999999999", {}}, {"inf", {}}, {"nan", {}}, {"0x10", {}}, {"12 a", {}},
	};
	for (const auto& [text, number] : cases)
	{
		CAPTURE(text);
		CHECK(ReadNumber(text) == number);
	}
	CHECK(ReadInt("2147483647") == 2147483647);
	CHECK(!ReadInt("2147483648"));
	CHECK(!ReadInt("4.0"));
	CHECK(ReadBool(" TRUE ") == true);
	CHECK(!ReadBool("yes"));
	CHECK(RoundToInt(2.5) == 2);
	CHECK(RoundToInt(-3.5) == -4);
	CHECK(!RoundToInt(1e10));
}

TEST_CASE("Dates are read and written in the forms that documents have")
{
	using namespace std::chrono;
	const Date noon = sys_days(2026y / 6 / 1) + 12h + 30min + 5s;
	const std::pair<std::string_view, std::optional<Date>> cases[] = {
		{"2026-06-01T12:30:05Z", noon}, {"2026-06-01T14:30:05+02:00", noon}, {"06/01/2026 12:30:05", noon}, {"2026-06-01T12:30:05.25", noon + 250ms},
		{"2026-06-01", noon - 12h - 30min - 5s}, {"9999-12-31T23:59:59", sys_days(10000y / 1 / 1) - 1s}, {"0001-01-01", sys_days(1y / 1 / 1)},
		{"2026-02-30", {}}, {"2026-06-01T25:00:00", {}}, {"2026-6", {}}, {"", {}}, {"soon", {}}, {"2026-06-01 and more", {}},
	};
	for (const auto& [text, date] : cases)
	{
		CAPTURE(text);
		CHECK(ReadDate(text) == date);
	}
	CHECK(IsoText(noon + 250ms) == "2026-06-01T12:30:05.25Z");
	CHECK(ReadDate(IsoText(noon)) == noon);
	CHECK(IsoText(Date::min()) == "0001-01-01T00:00:00Z");
	CHECK(IsoText(Date::max()) == "9999-12-31T23:59:59.9999999Z");
	CHECK(DateText(noon, "yyyy/MM/dd hh:mm:ss tt 'of the day'") == "2026/06/01 12:30:05 PM of the day");
	CHECK(ReadDate("01.06.26", "dd.MM.yy") == sys_days(2026y / 6 / 1));
}
