/*
 * Turns bytes into Base64 text and back, three bytes against four digits of 6 bits, with one table
 * for both ways.
 */
#include "Base64.h"
#include <cstdint>

namespace Engine
{

namespace
{

constexpr std::string_view Digits = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";

}

std::string ToBase64(std::string_view bytes)
{
	std::string text;
	text.reserve((bytes.size() + 2) / 3 * 4);
	for (size_t i = 0; i < bytes.size(); i += 3)
	{
		uint32_t three = 0;
		for (size_t n = 0; n < 3; ++n) three = three << 8 | (i + n < bytes.size() ? static_cast<unsigned char>(bytes[i + n]) : 0);
		// A last group of one byte passes the test for n = 0 and 1, so it gives two digits and two
		// fillers.
		for (size_t n = 0; n < 4; ++n) text += i + n <= bytes.size() ? Digits[three >> (18 - 6 * n) & 63] : '=';
	}
	return text;
}

std::optional<std::string> FromBase64(std::string_view text)
{
	std::string bytes;
	uint32_t bits = 0;
	size_t digits = 0, fillers = 0;
	for (const char c : text)
	{
		if (c == ' ' || c == '\n' || c == '\r' || c == '\t') continue;
		const size_t value = Digits.find(c);
		if (c == '=') ++fillers;
		else if (value == Digits.npos || fillers) return {};
		bits = bits << 6 | (c == '=' ? 0 : uint32_t(value));
		if (++digits % 4) continue;
		// Older digits stay in the upper bits of the number; the casts to char cut them off.
		bytes += {char(bits >> 16), char(bits >> 8), char(bits)};
	}
	// A filler has counted as six zero bits, and for each one a byte is taken off the end.
	if (digits % 4 || fillers > 2) return {};
	for (; fillers > 0 && !bytes.empty(); --fillers) bytes.pop_back();
	return bytes;
}

}
