/*
 * Checks colour conversions, averages of hues and the reading of colours from text, including what
 * unreadable text gives.
 */
#include "TestRun.h"
#include <Radaz.Colors/HSLColor.h>

using namespace Radaz::Colors;

TEST_CASE("Colours go to hue, saturation and lightness and come back")
{
	CHECK(HSLColor(Color{0, 0, 1, 1}).H() == 240);
	CHECK(HSLColor(Color{1, 0, 1, 1}).H() == 300);
	// The 0.001 is about a quarter of a 1/255 step, so a channel that comes back a hair too low
	// still gives its own digits.
	for (const char* hex : {"F9B700", "FD6741", "3FD0BC", "1A0F3C", "808080", "0A0B0C"})
		CHECK(ColorExtensions::ToHex(HSLColor(ColorExtensions::FromHex(hex)).ToRGBA() + Color{0.001f, 0.001f, 0.001f, 0}) == hex);
	CHECK(ColorExtensions::Darken(Color::White, 0.5f) == Color{0.5f, 0.5f, 0.5f, 1});
	CHECK(ColorExtensions::Lighten(Color::Black, 3) == Color::White);
	CHECK(ColorExtensions::Darken(glm::u8vec4(255, 255, 255, 40), 0.5f) == glm::u8vec4(128, 128, 128, 40));
}

TEST_CASE("Hues are averaged the short way round")
{
	// From 350 to 10 it is 20 degrees through 0, and a quarter of that leads to 355; plain numbers
	// would give 265.
	CHECK(HSLUtility::Average({350, 1, 0.5f}, {10, 1, 0.5f}, 0.25f).H() == doctest::Approx(355));
	CHECK(HSLUtility::Average({0, 1, 0.5f}, {180, 1, 0.5f}).H() == doctest::Approx(90));
	const float mean = HSLUtility::Average({HSLColor(350, 1, 0.5f), HSLColor(10, 1, 0.5f)}).H();
	// The mean may land just below 360 or just above 0, so the distance to 0 is measured both
	// ways.
	CHECK(std::min(mean, 360 - mean) < 0.01f);
}

TEST_CASE("Texts that are no colour")
{
	TestRun run;
	CHECK(ColorExtensions::Parse("RGBA(0.5, 0.25, 0, 1)") == Color{0.5f, 0.25f, 0, 1});
	CHECK(ColorExtensions::Parse("(1, 2, 3)") == Color::White);
	CHECK(ColorExtensions::Parse("") == Color::White);
	CHECK(ColorExtensions::FromHex("#FF8000") == Color::Clear);
	CHECK(run.Logged("Invalid color from parsing: (1, 2, 3) returning white instead."));
	CHECK(run.Logged("not 6 characters long"));
	CHECK_THROWS(ColorExtensions::FromHex("FF80XX"));
}
