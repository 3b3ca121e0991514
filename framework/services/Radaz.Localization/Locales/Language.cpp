/*
 * Compares languages and regions by their codes and writes the codes as parts of a language tag.
 * Both types are turned into three pointers to codes first, so that the same two functions serve
 * them.
 */
#include "Language.h"
#include <engine/files/Unicode.h>

namespace Radaz::Localization::Locales
{

namespace
{

using Codes = std::array<const std::string*, 3>;

// Codes are compared place by place, and empty ones don't count as equal. A value without any code
// equals only another without any.
bool HaveOneInCommon(const Codes& a, const Codes& b)
{
	const auto isEmpty = [](const std::string* code) { return code->empty(); };
	if (std::all_of(a.begin(), a.end(), isEmpty)) return std::all_of(b.begin(), b.end(), isEmpty);
	for (size_t i = 0; i < a.size(); ++i) if (!a[i]->empty() && *a[i] == *b[i]) return true;
	return false;
}

std::string FirstOf(const Codes& codes)
{
	for (const std::string* code : codes) if (!code->empty()) return *code;
	return {};
}

// The order matters to FirstOf: the two-letter code comes first, so a region is "US" rather than
// "USA", and "419" is used only where there are no letters.
Codes CodesOf(const Language& language) { return {&language.Alpha2, &language.Alpha3B, &language.Alpha3T}; }
Codes CodesOf(const Region& region) { return {&region.Alpha2, &region.Alpha3, &region.Numeric}; }

}

std::string Language::GetTag() const { return ToLower(FirstOf(CodesOf(*this))); }
std::string Region::GetTag() const { return FirstOf(CodesOf(*this)); }
// "HANS" becomes "Hans". The empty case needs its own answer because substr(1) throws on an empty
// string.
std::string Script::GetTag() const { return Alpha4.empty() ? "" : Alpha4.substr(0, 1) + ToLower(Alpha4.substr(1)); }
bool Language::operator==(const Language& other) const { return HaveOneInCommon(CodesOf(*this), CodesOf(other)); }
bool Region::operator==(const Region& other) const { return HaveOneInCommon(CodesOf(*this), CodesOf(other)); }

}
