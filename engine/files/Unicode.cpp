/*
 * Turns text between UTF-8, UTF-16 and single characters, and answers questions about letters and
 * case. Most conversions run through two functions: TakeCharacter cuts one character off the front
 * of a view, and AppendCharacter writes one to the end of a string. Broken UTF-8 doesn't stop
 * them: the byte at fault becomes the replacement character and reading goes on with the next
 * byte. Counting and checking skip runs of ASCII first.
 */
#include "Unicode.h"
#include <algorithm>
#include <clocale>
#include <cstring>
#include <cwctype>

namespace Engine
{

namespace
{

constexpr char32_t Replacement = 0xFFFD;

bool IsFirstHalf(char32_t unit) { return unit >= 0xD800 && unit < 0xDC00; }
bool IsSecondHalf(char32_t unit) { return unit >= 0xDC00 && unit < 0xE000; }
// Each half carries ten bits: 0xD83D and 0xDE00 give 0x10000 + 0xF400 + 0x200 = 0x1F600.
char32_t Joined(char32_t first, char32_t second) { return 0x10000 + ((first - 0xD800) << 10) + (second - 0xDC00); }

// Reads one character of several bytes. Without one, `length` is 1 and the answer is the replacement.
char32_t ReadLong(const unsigned char* text, size_t size, size_t& length)
{
	const unsigned char first = text[0];
	const size_t wanted = first >= 0xF0 && first < 0xF5 ? 4 : first >= 0xE0 && first < 0xF0 ? 3 : first >= 0xC2 && first < 0xE0 ? 2 : 0;
	// Stays 1 unless all the checks below succeed, so a caller goes on at the very next byte.
	// IsUtf8 knows a failure by it.
	length = 1;
	if (wanted == 0 || wanted > size) return Replacement;
	// The mask leaves the first byte's own bits. For 0xE2 0x82 0xAC it is 0x0F, so 2 grows to 0x82
	// and then to 0x20AC.
	char32_t character = first & (0x7F >> wanted);
	for (size_t i = 1; i < wanted; ++i)
	{
		if ((text[i] & 0xC0) != 0x80) return Replacement;
		character = character << 6 | (text[i] & 0x3F);
	}
	// Indexed by the number of bytes. A character in more bytes than it needs is refused: 0xE0
	// 0x80 0x80 gives 0, which is below 0x800. Lone halves pass, since AppendCharacter writes them
	// in three bytes.
	constexpr char32_t Smallest[] = {0, 0, 0x80, 0x800, 0x10000};
	if (character < Smallest[wanted] || character > 0x10FFFF) return Replacement;
	length = wanted;
	return character;
}

size_t CountAscii(std::string_view text) // at the beginning
{
	size_t count = 0;
	for (uint64_t eight; count + 8 <= text.size(); count += 8)
	{
		// Copied, since the text may begin at any address. The mask tests the top bits of all
		// eight bytes at once; if one is set, the loop below finds which.
		std::memcpy(&eight, text.data() + count, 8);
		if (eight & 0x8080808080808080) break;
	}
	while (count < text.size() && static_cast<unsigned char>(text[count]) < 0x80) ++count;
	return count;
}

locale_t Alphabet()
{
	// Made at the first call and kept. It is named here so that the answers don't depend on the
	// locale the program has set.
	static const locale_t s_Alphabet = newlocale(LC_CTYPE_MASK, "C.UTF-8", locale_t(0));
	return s_Alphabet;
}

template <class Change> std::string Changed(std::string_view text, Change change)
{
	std::string changed;
	changed.reserve(text.size());
	while (!text.empty()) AppendCharacter(changed, change(TakeCharacter(text)));
	return changed;
}

}

std::string_view TrimBlanks(std::string_view text)
{
	constexpr std::string_view Blanks = " \t\r\n\v\f";
	const size_t begin = text.find_first_not_of(Blanks);
	return begin == text.npos ? std::string_view() : text.substr(begin, text.find_last_not_of(Blanks) + 1 - begin);
}

char32_t TakeCharacter(std::string_view& text)
{
	const unsigned char first = text.front();
	size_t length = 1;
	const char32_t character = first < 0x80 ? first : ReadLong(reinterpret_cast<const unsigned char*>(text.data()), text.size(), length);
	text.remove_prefix(length);
	return character;
}

void AppendCharacter(std::string& text, char32_t character)
{
	if (character < 0x80) text += char(character);
	else if (character < 0x800) text += {char(0xC0 | character >> 6), char(0x80 | (character & 0x3F))};
	else if (character < 0x10000) text += {char(0xE0 | character >> 12), char(0x80 | (character >> 6 & 0x3F)), char(0x80 | (character & 0x3F))};
	else if (character < 0x110000)
		text += {char(0xF0 | character >> 18), char(0x80 | (character >> 12 & 0x3F)), char(0x80 | (character >> 6 & 0x3F)), char(0x80 | (character & 0x3F))};
	else AppendCharacter(text, Replacement);
}

std::u16string ToUtf16(std::string_view text)
{
	std::u16string units;
	// Enough for any input: one to three bytes give one unit, four bytes give two.
	units.reserve(text.size());
	while (!text.empty())
	{
		const char32_t character = TakeCharacter(text);
		// 0xD7C0 is 0xD800 less 0x40, which takes off the 0x10000 in the same step: 0x1F600 gives
		// 0xD7C0 + 0x7D = 0xD83D and 0xDC00 + 0x200 = 0xDE00.
		if (character >= 0x10000) units += {char16_t(0xD7C0 + (character >> 10)), char16_t(0xDC00 | (character & 0x3FF))};
		else units += char16_t(character);
	}
	return units;
}

std::string ToUtf8(std::u16string_view units)
{
	std::string text;
	text.reserve(units.size());
	for (size_t i = 0; i < units.size(); ++i)
	{
		const bool isPair = IsFirstHalf(units[i]) && i + 1 < units.size() && IsSecondHalf(units[i + 1]);
		AppendCharacter(text, isPair ? Joined(units[i], units[i + 1]) : units[i]);
		i += isPair;
	}
	return text;
}

size_t Utf16Length(std::string_view text)
{
	size_t length = 0;
	while (!text.empty())
	{
		const size_t ascii = CountAscii(text);
		length += ascii;
		text.remove_prefix(ascii);
		// CountAscii stopped at a longer character or a broken byte, which counts here for as many
		// units as ToUtf16 would write.
		if (!text.empty()) length += TakeCharacter(text) >= 0x10000 ? 2 : 1;
	}
	return length;
}

std::string Utf16Part(std::string_view text, size_t begin, size_t length)
{
	const std::u16string units = ToUtf16(text);
	// substr throws when it begins past the end, but shortens a length that is too long. A cut
	// through a pair leaves a lone half.
	begin = std::min(begin, units.size());
	return ToUtf8(std::u16string_view(units).substr(begin, length));
}

bool IsUtf8(std::string_view text)
{
	while (true)
	{
		text.remove_prefix(CountAscii(text));
		if (text.empty()) return true;
		size_t length = 1;
		ReadLong(reinterpret_cast<const unsigned char*>(text.data()), text.size(), length);
		if (length == 1) return false;
		text.remove_prefix(length);
	}
}

std::string RepairedUtf8(std::string_view text) { return Changed(text, [](char32_t character) { return character; }); }

std::string DecodedText(std::string bytes)
{
	if (bytes.starts_with("\xEF\xBB\xBF")) return bytes.substr(3);
	const bool isLittleEndian = bytes.starts_with("\xFF\xFE");
	if (!isLittleEndian && !bytes.starts_with("\xFE\xFF")) return bytes;
	std::u16string units;
	// Begins behind the two bytes of the mark. An odd byte at the end is left out.
	for (size_t i = 2; i + 1 < bytes.size(); i += 2)
	{
		const unsigned char low = bytes[isLittleEndian ? i : i + 1], high = bytes[isLittleEndian ? i + 1 : i];
		units += char16_t(high << 8 | low);
	}
	return ToUtf8(units);
}

bool IsLetter(char32_t character) { return iswalpha_l(character, Alphabet()) && !IsDigit(character); }
bool IsDigit(char32_t character) { return character >= '0' && character <= '9'; }
bool IsUpper(char32_t character) { return iswupper_l(character, Alphabet()); }
bool IsLower(char32_t character) { return iswlower_l(character, Alphabet()); }
char32_t ToUpper(char32_t character) { return towupper_l(character, Alphabet()); }
char32_t ToLower(char32_t character) { return towlower_l(character, Alphabet()); }
std::string ToUpper(std::string_view text) { return Changed(text, [](char32_t character) { return ToUpper(character); }); }
std::string ToLower(std::string_view text)
{
	if (CountAscii(text) < text.size()) return Changed(text, [](char32_t character) { return ToLower(character); });
	std::string lower(text); // a key, mostly, of which thousands are compared as the app starts
	for (char& letter : lower) if (letter >= 'A' && letter <= 'Z') letter += 'a' - 'A';
	return lower;
}

// Case is changed one character at a time, so "ß" and "SS" stay different.
bool IsSameInAnyCase(std::string_view a, std::string_view b) { return ToLower(a) == ToLower(b); }

}
