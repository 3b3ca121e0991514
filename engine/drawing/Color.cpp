/*
 * Turns colours into text and back, and compares and blends them. Reading takes four numbers or a
 * hex code; writing chooses the hex code as long as every channel lies between 0 and 1 and four
 * numbers otherwise, so that brighter colours aren't cut off.
 */
#include "Color.h"
#include <charconv>
#include <engine/core/Numbers.h>
#include <fmt/format.h>

namespace Engine
{

const Color Color::White{1, 1, 1, 1};
const Color Color::Black{0, 0, 0, 1};
const Color Color::Clear{0, 0, 0, 0};

Color Color::FromHex(uint32_t rgb, float alpha)
{
	return {float(rgb >> 16 & 255) / 255, float(rgb >> 8 & 255) / 255, float(rgb & 255) / 255, alpha};
}

std::optional<Color> Color::FromHex(std::string_view text)
{
	uint32_t hex = 0;
	if (!text.starts_with('#') || (text.size() != 7 && text.size() != 9)) return {};
	// The digits have to reach the end of the text: "#12G456" stops at the G and gives none. Eight
	// digits just fill the 32 bits.
	if (std::from_chars(text.data() + 1, text.data() + text.size(), hex, 16).ptr != text.data() + text.size()) return {};
	return text.size() == 7 ? FromHex(hex) : FromHex(hex >> 8, float(hex & 255) / 255);
}

bool operator==(const Color& x, const Color& y) { return AboutEqual(x.Vector(), y.Vector()); }

Color Blend(const Color& from, const Color& to, float t)
{
	return Color::From(glm::mix(from.Vector(), to.Vector(), glm::clamp(t, 0.f, 1.f)));
}

void Value<Color>::Read(Color& value, const ValueSource& source)
{
	const std::string_view text = source.Text();
	if (Words(text).size() == 4)
	{
		glm::vec4 numbers(0);
		Value<glm::vec4>::Read(numbers, source);
		value = Color::From(numbers);
		return;
	}
	const auto color = Color::FromHex(text);
	if (!color) source.Fail("\"" + std::string(text) + "\" is no colour; write #RRGGBB or #RRGGBBAA");
	value = *color;
}

std::string Value<Color>::Write(const Color& value)
{
	const glm::vec4 clamped = glm::clamp(value.Vector(), 0.f, 1.f);
	if (clamped != value.Vector()) return Value<glm::vec4>::Write(value.Vector());
	// Adding a half rounds to the nearest byte: 0.5 becomes 127.5, then 128, written as 80.
	const glm::ivec4 bytes(clamped * 255.f + 0.5f);
	return fmt::format("#{:02X}{:02X}{:02X}{:02X}", bytes.r, bytes.g, bytes.b, bytes.a);
}

}
