/*
 * Checks versions, rounding, dates, stream search and addresses, mostly at the points where a
 * result could go either way: ties, missing parts and negative values.
 */
#include <Radaz.Extensions/SystemExtensions.h>
#include <doctest/doctest.h>
#include <sstream>

using namespace Radaz::Extensions;
using Radaz::Types::Version;

TEST_CASE("Versions go on")
{
	const auto version = [](std::string_view text) { return *Version::Parse(text); };
	CHECK(VersionExtensions::NextMajor(version("1.2.3"), 1) == version("2.0.0"));
	CHECK(VersionExtensions::NextMinor(version("1.2"), 2) == version("1.4"));
	// Even a step of 0 adds the missing build. With NextRevision below, the missing build is
	// filled with 0 too.
	CHECK(VersionExtensions::NextBuild(version("1.2"), 0) == version("1.2.0"));
	CHECK(VersionExtensions::NextBuild(version("1.2.3.4"), 1) == version("1.2.4.0"));
	CHECK(VersionExtensions::NextRevision(version("1.2"), 1) == version("1.2.0.1"));
	// WithStep counts a missing part from -1, so a step of 1 makes the build 0. A revision can't
	// be added while the build is missing.
	CHECK(VersionExtensions::WithStep(version("1.2"), 0, 0, 1, 0) == version("1.2.0"));
	CHECK_THROWS_AS(VersionExtensions::WithStep(version("1.2"), 0, 0, 0, 1), Radaz::ArgumentOutOfRangeError);
	CHECK(version("1.2") < version("1.2.0"));
	for (const std::string_view text : {"7", "1.2.3.4.5", "1.-2", "a.b", "1.", ""}) CHECK_FALSE(Version::Parse(text));
}

TEST_CASE("Numbers go to the nearest multiple, power or value")
{
	CHECK(SingleExtensions::ToNearestMultiple(-2.5f, 1) == -3);
	CHECK(SingleExtensions::ToNearestPower(10, 2) == 8);
	// 12 is equally far from 8 and 16 and goes up, whereas 5 below goes to the 4, the first of two
	// equally near values.
	CHECK(SingleExtensions::ToNearestPower(12, 2) == 16);
	CHECK(SingleExtensions::ToNearestValue(5, {4, 6}) == 4);
}

TEST_CASE("Dates are counted in whole seconds, spans in whole months and years")
{
	// Half a second before the epoch gives 0, not -1.
	CHECK(DateTimeExtensions::ToUnixTime(DateTimeExtensions::FromUnixTimeInMilliseconds(-500)) == 0);
	CHECK(TimeSpanExtensions::GetTotalMonths(std::chrono::days(31)) == 1);
	CHECK(TimeSpanExtensions::GetTotalYears(std::chrono::days(365)) == 0);
	CHECK(TimeSpanExtensions::GetTotalYears(std::chrono::days(366)) == 1);
}

TEST_CASE("Bytes are found in a stream, from where it stands on")
{
	std::istringstream stream("xAAB");
	stream.get();
	// The position counts from the start of the stream, including the x already read. The search
	// then leaves the stream behind the match, so a second one finds nothing.
	CHECK(StreamExtensions::IndexOf(stream, "AB") == 2);
	CHECK(StreamExtensions::IndexOf(stream, "AB") == -1);
}

TEST_CASE("Addresses are combined like links on a page")
{
	// Each part is resolved against the result so far: "c/" leads to /b/c/, and "../d" from there
	// to /b/d.
	CHECK(UriExtensions::Combine(Uri("https://a/b/"), {"c/", "../d"}).Text() == "https://a/b/d");
	CHECK(UriExtensions::Combine(Uri("https://a/b/c"), {"/e"}).Text() == "https://a/e");
}
