#pragma once
#include <engine/core/Values.h>
#include <glm/glm.hpp>
#include <optional>
#include <string_view>

namespace Engine
{

// Red, green, blue and how opaque, each from 0 to 1 and not multiplied with each other. Files write "#F9B700",
// "#F9B70080" or "1 0.5 0 1".
struct Color
{
	float r = 1;
	float g = 1;
	float b = 1;
	float a = 1;

	static const Color White;
	static const Color Black;
	static const Color Clear; // nothing at all

	static Color FromHex(uint32_t rgb, float alpha = 1); // FromHex(0xF9B700)
	static std::optional<Color> FromHex(std::string_view text); // "#F9B700" or "#F9B70080"; else none
	static Color From(const glm::vec4& v) { return {v.r, v.g, v.b, v.a}; }
	glm::vec4 Vector() const { return {r, g, b, a}; }

	Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }

	friend Color operator+(const Color& x, const Color& y) { return From(x.Vector() + y.Vector()); }
	friend Color operator-(const Color& x, const Color& y) { return From(x.Vector() - y.Vector()); }
	friend Color operator*(const Color& x, const Color& y) { return From(x.Vector() * y.Vector()); }
	friend Color operator*(const Color& x, float by) { return From(x.Vector() * by); }
	friend bool operator==(const Color& x, const Color& y); // closer than the eye or a rounding error could tell
};

Color Blend(const Color& from, const Color& to, float t); // t is held between 0 and 1

template <> struct Value<Color> : PlainValue<Color>
{
	static void Read(Color& value, const ValueSource& source);
	static std::string Write(const Color& value);
};

}
