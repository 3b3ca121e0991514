/*
 * Turns colours from red, green and blue into hue, saturation and lightness and back, and builds
 * the changes on that. Darken, Lighten, Desaturate and Saturate convert, move one value towards an
 * end and convert back through HSLColor's implicit conversions. The byte versions go through the
 * float ones. Averages treat hue as an angle, since 0 and 360 are the same red.
 */
#include "HSLColor.h"
#include <charconv>
#include <cmath>
#include <engine/core/Log.h>
#include <engine/core/Numbers.h>
#include <fmt/format.h>
#include <stdexcept>

namespace Radaz::Colors
{

namespace
{

HSLColor WithLTowards(float end, HSLColor hsl, float amount)
{
	// Covers a share of the way that is left: a lightness of 0.4 going towards 1 by 0.5 becomes
	// 0.7.
	hsl.SetL(hsl.L() + (end - hsl.L()) * amount);
	return hsl;
}

HSLColor WithSTowards(float end, HSLColor hsl, float amount)
{
	hsl.SetS(hsl.S() + (end - hsl.S()) * amount);
	return hsl;
}

Color ToFloats(ColorExtensions::Color32 color) { return Color::From(glm::vec4(color) / 255.f); }
ColorExtensions::Color32 ToBytes(const Color& color) { return glm::roundEven(glm::clamp(color.Vector(), 0.f, 1.f) * 255.f); }

}

HSLColor::HSLColor(float h, float s, float l, float a)
{
	SetH(h);
	SetS(s);
	SetL(l);
	SetA(a);
}

HSLColor HSLColor::FromRGBA(const Color& color)
{
	const auto [r, g, b, a] = color;
	const float low = std::min({r, g, b}), high = std::max({r, g, b}), l = (low + high) * 0.5f;
	// A grey has no hue, and both divisions below would be by zero for black or white.
	if (low == high) return {0, 0, l, a};
	const float d = high - low, s = l <= 0.5f ? d / (low + high) : d / (2 - high - low);
	// Counts in sixths of the circle from the strongest channel. (1, 0.5, 0) gives 0.5, so 30
	// degrees; (1, 0, 0.5) gives -0.5, which Repeat turns from -30 into 330.
	const float h = r == high ? (g - b) / d : g == high ? (b - r) / d + 2 : (r - g) / d + 4;
	return {Repeat(h * 60, 360), s, l, a};
}

Color HSLColor::ToRGBA() const
{
	if (m_S == 0) return {m_L, m_L, m_L, m_A};
	// q is the strongest channel and p the weakest; lightness 0.5 at full saturation gives 1 and
	// 0.
	const float q = m_L <= 0.5f ? m_L * (1 + m_S) : m_L + m_S - m_L * m_S, p = 2 * m_L - q;
	const auto channel = [&](float h)
	{
		// One curve serves all three channels, shifted by 120 degrees. For hue 30 with q = 1 and p
		// = 0, red reads 150 and gets 1, green reads 30 and gets 0.5, blue reads 270 and gets 0.
		h = Repeat(h, 360);
		if (h < 60) return p + (q - p) * h / 60;
		if (h < 180) return q;
		return h < 240 ? p + (q - p) * (240 - h) / 60 : p;
	};
	return {channel(m_H + 120), channel(m_H), channel(m_H - 120), m_A};
}

Color ColorExtensions::ToLuminosity(const Color& c)
{
	const float y = 0.21f * c.r + 0.71f * c.g + 0.07f * c.b;
	return {y, y, y, c.a};
}

Color ColorExtensions::Darken(const Color& c, float amount) { return WithLTowards(0, c, amount); }
Color ColorExtensions::Lighten(const Color& c, float amount) { return WithLTowards(1, c, amount); }
ColorExtensions::Color32 ColorExtensions::Darken(Color32 c32, float amount) { return ToBytes(Darken(ToFloats(c32), amount)); }
ColorExtensions::Color32 ColorExtensions::Lighten(Color32 c32, float amount) { return ToBytes(Lighten(ToFloats(c32), amount)); }
Color ColorExtensions::Desaturate(const Color& c, float amount) { return WithSTowards(0, c, amount); }
Color ColorExtensions::Saturate(const Color& c, float amount) { return WithSTowards(1, c, amount); }

Color ColorExtensions::Parse(std::string_view colorString)
{
	// Keeps what follows the bracket. Without one the start falls on the end of the text and
	// nothing is left; for an empty text the sum wraps round to 0.
	std::string inner(colorString.substr(std::min(colorString.find('('), colorString.size() - 1) + 1));
	if (!inner.empty()) inner.pop_back();
	std::replace(inner.begin(), inner.end(), ',', ' ');
	Color color;
	try
	{
		// Writes four floats in a row from r on, so Color has to keep r, g, b and a together in
		// this order.
		ReadNumbers(&color.r, 4, TextSource(inner));
		return color;
	}
	catch (const std::runtime_error&)
	{
		Log::Warning("Invalid color from parsing: " + std::string(colorString) + " returning white instead.");
		return Color::White;
	}
}

Color ColorExtensions::FromHex(std::string_view hex, float alpha)
{
	if (hex.size() != 6)
	{
		Log::Error("ColorExtensions FromHex: string passed in is not 6 characters long!");
		return Color::Clear;
	}
	uint32_t rgb = 0;
	// Parsing stops at the first character that is no hex digit, so all six must be used up. A
	// wrong digit throws, while a wrong length only logs and answers clear.
	if (std::from_chars(hex.data(), hex.data() + 6, rgb, 16).ptr != hex.data() + 6)
		throw std::invalid_argument("\"" + std::string(hex) + "\" is no colour");
	return Color::FromHex(rgb, alpha);
}

// Cuts fractions off instead of rounding: 0.5 becomes 127, written 7F. Channels have to lie
// between 0 and 1 to take two digits each.
std::string ColorExtensions::ToHex(const Color& c) { return fmt::format("{:02X}{:02X}{:02X}", int(c.r * 255), int(c.g * 255), int(c.b * 255)); }

HSLColor HSLUtility::Average(const HSLColor& color1, const HSLColor& color2, float t)
{
	float h1 = color1.H(), h2 = color2.H();
	// Takes the shorter way round: for 350 and 10, the second becomes 370, the middle is 360, and
	// fmod brings that back to 0.
	if (std::abs(h1 + 360 - h2) < std::abs(h1 - h2)) h1 += 360;
	else if (std::abs(h1 - (h2 + 360)) < std::abs(h1 - h2)) h2 += 360;
	return {std::fmod(h1 + (h2 - h1) * t, 360.f), glm::mix(color1.S(), color2.S(), t), glm::mix(color1.L(), color2.L(), t),
		glm::mix(color1.A(), color2.A(), t)};
}

HSLColor HSLUtility::Average(const std::vector<HSLColor>& colors)
{
	float sine = 0, cosine = 0, s = 0, l = 0, a = 0;
	for (const HSLColor& color : colors)
	{
		// Hues are added as directions, so 350 and 10 average to 0 and not to 180.
		sine += std::sin(glm::radians(color.H()));
		cosine += std::cos(glm::radians(color.H()));
		s += color.S();
		l += color.L();
		a += color.A();
	}
	const float count = float(colors.size()), hue = std::fmod(glm::degrees(std::atan2(sine / count, cosine / count)), 360.f);
	// atan2 answers from -180 to 180 degrees; the negative half is moved up into the range that
	// HSLColor keeps.
	return {hue < 0 ? hue + 360 : hue, s / count, l / count, a / count};
}

Color HSLUtility::AverageColor(const std::vector<Color>& colors)
{
	// An empty list is answered here, because the average would divide by a count of zero.
	return colors.empty() ? Color::White : Average(std::vector<HSLColor>(colors.begin(), colors.end())).ToRGBA();
}

}
