#pragma once
#include "Namespace.h"
#include <cstddef>
#include <string>
#include <string_view>

// Texts are UTF-8 everywhere. Some documents, saved positions and error places count in UTF-16 code units instead, where
// most characters are one unit and an emoji is two halves. A half that stands alone is kept, in the three bytes that
// UTF-8 would have for it; bytes that are no UTF-8 read as the replacement character.
namespace Engine
{

std::u16string ToUtf16(std::string_view text);
std::string ToUtf8(std::u16string_view text);

size_t Utf16Length(std::string_view text);
std::string Utf16Part(std::string_view text, size_t begin, size_t length = size_t(-1)); // both in units; held inside the text

bool IsUtf8(std::string_view text);
std::string RepairedUtf8(std::string_view text); // with each broken byte replaced
std::string DecodedText(std::string bytes);      // of a file: without its byte order mark, and from UTF-16 if that says so

std::string_view TrimBlanks(std::string_view text); // blanks, tabs and line ends at both ends

char32_t TakeCharacter(std::string_view& text); // the first one, which is cut off; the text must not be empty
void AppendCharacter(std::string& text, char32_t character);

// Of any alphabet, the same on every device.
bool IsLetter(char32_t character);
bool IsDigit(char32_t character);
bool IsUpper(char32_t character);
bool IsLower(char32_t character);
char32_t ToUpper(char32_t character);
char32_t ToLower(char32_t character);
std::string ToUpper(std::string_view text);
std::string ToLower(std::string_view text);
bool IsSameInAnyCase(std::string_view a, std::string_view b);

}
