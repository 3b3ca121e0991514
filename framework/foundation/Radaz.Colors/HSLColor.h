#pragma once
#include <algorithm>
#include <engine/drawing/Color.h>
#include <string>
#include <string_view>
#include <vector>

namespace Radaz::Colors
{

// A colour by hue (0 to 360 degrees), saturation, lightness and opacity (0 to 1). What lies outside is held at the ends.
class HSLColor
{
public:
	HSLColor(float h = 0, float s = 0, float l = 0, float a = 1);
	HSLColor(const Color& color) : HSLColor(FromRGBA(color)) {}

	float H() const { return m_H; }
	float S() const { return m_S; }
	float L() const { return m_L; }
	float A() const { return m_A; }
	void SetH(float h) { m_H = std::clamp(h, 0.f, 360.f); }
	void SetS(float s) { m_S = std::clamp(s, 0.f, 1.f); }
	void SetL(float l) { m_L = std::clamp(l, 0.f, 1.f); }
	void SetA(float a) { m_A = std::clamp(a, 0.f, 1.f); }

	static HSLColor FromRGBA(const Color& color);
	Color ToRGBA() const;
	operator Color() const { return ToRGBA(); }

private:
	float m_H, m_S, m_L, m_A;
};

// Changes to a colour; the amount goes from 0 (as it was) to 1 (all the way).
class ColorExtensions
{
public:
	using Color32 = glm::u8vec4; // a byte each

	static Color ToLuminosity(const Color& c); // grey, as bright as the eye sees it
	static Color Darken(const Color& c, float amount);
	static Color Lighten(const Color& c, float amount);
	static Color32 Darken(Color32 c32, float amount);
	static Color32 Lighten(Color32 c32, float amount);
	static Color Desaturate(const Color& c, float amount);
	static Color Saturate(const Color& c, float amount);

	static Color Parse(std::string_view colorString); // "RGBA(0.5, 0.25, 0, 1)"; white with a warning when it is none
	static Color FromHex(std::string_view hex, float alpha = 1); // "FF8000"
	static std::string ToHex(const Color& c);
};

class HSLUtility
{
public:
	static HSLColor Average(const HSLColor& color1, const HSLColor& color2, float t = 0.5f); // the short way round the hues
	static Color AverageColor(const Color& color1, const Color& color2, float t = 0.5f) { return Average(color1, color2, t); }
	static HSLColor Average(const std::vector<HSLColor>& colors);
	static Color AverageColor(const std::vector<Color>& colors); // white for none
};

}
