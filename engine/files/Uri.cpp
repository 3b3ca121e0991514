/*
 * Splits an address into its parts, puts it together again, and finds what a reference inside a
 * document points to. The constructor eats the text from left to right, each part ending where the
 * mark of a later one stands, so the order of its steps matters. The parts stay escaped as they
 * were written; only Parameters unescapes. Resolve builds on the constructor and takes from this
 * address what the reference lacks.
 */
#include "Uri.h"
#include "NumberText.h"
#include "Unicode.h"
#include <algorithm>

namespace Engine
{

namespace
{

bool IsEnglishLetter(char c) { return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z'); }

// Cuts off what stands before the first of these characters.
std::string_view TakeUntil(std::string_view& text, std::string_view characters)
{
	// Without any of the characters the whole text is taken. The character found stays in the
	// text, so callers remove it themselves.
	const std::string_view taken = text.substr(0, text.find_first_of(characters));
	text.remove_prefix(taken.size());
	return taken;
}

bool HasScheme(std::string_view text)
{
	// The colon must come before any slash, question mark or hash: "a/b:c" is a path and has no
	// scheme.
	const size_t colon = text.find_first_of(":/?#");
	const auto isAllowed = [](char c) { return IsEnglishLetter(c) || IsDigit(c) || c == '+' || c == '-' || c == '.'; };
	return colon != text.npos && text[colon] == ':' && colon > 0 && IsEnglishLetter(text[0]) && std::all_of(text.begin(), text.begin() + colon, isAllowed);
}

// "/a/b/../c/." becomes "/a/c/"; more steps up than there are folders stay at the top.
std::string WithoutDots(std::string_view path)
{
	std::string result;
	while (!path.empty())
	{
		// The search begins at 1 to pass the segment's own slash, so each round takes at least one
		// character.
		const size_t end = path.find('/', 1);
		const std::string_view segment = path.substr(0, end);
		path.remove_prefix(segment.size());
		const std::string_view name = segment.starts_with('/') ? segment.substr(1) : segment;
		if (name != "." && name != "..")
		{
			result += segment;
			continue;
		}
		// Takes back the last segment with its slash. Where there is no slash, rfind gives npos,
		// for which erase would throw; the limit makes it erase nothing.
		if (name == "..") result.erase(std::min(result.rfind('/'), result.size()));
		// A path that ends in dots means a folder: "/a/b/.." gives "/a/".
		if (path.empty()) result += '/';
	}
	return result;
}

}

Uri::Uri(std::string_view text)
{
	if (HasScheme(text))
	{
		scheme = ToLower(TakeUntil(text, ":"));
		text.remove_prefix(1);
	}
	if (text.starts_with("//"))
	{
		text.remove_prefix(2);
		hasAuthority = true;
		authority = TakeUntil(text, "/?#");
	}
	path = TakeUntil(text, "?#");
	if (text.starts_with('?'))
	{
		// The flag keeps "list?" apart from "list", so that Text can write the bare mark again.
		hasQuery = true;
		query = TakeUntil(text, "#").substr(1);
	}
	if (!text.starts_with('#')) return;
	hasFragment = true;
	fragment = text.substr(1);
}

std::string Uri::Text() const
{
	std::string text;
	if (!scheme.empty()) text += scheme + ":";
	if (hasAuthority) text += "//" + authority;
	text += path;
	if (hasQuery) text += "?" + query;
	if (hasFragment) text += "#" + fragment;
	return text;
}

std::string Uri::Host() const
{
	std::string_view host = authority;
	// Without "@" rfind gives npos, and npos + 1 is 0, so nothing is cut.
	host.remove_prefix(std::min(host.rfind('@') + 1, host.size()));
	if (host.starts_with('[')) return std::string(host.substr(0, host.find(']') + 1)); // an address with colons of its own
	return ToLower(host.substr(0, host.find(':')));
}

Uri Uri::Resolve(std::string_view reference) const
{
	Uri target(reference);
	if (!target.scheme.empty())
	{
		target.path = WithoutDots(target.path);
		return target;
	}
	target.scheme = scheme;
	if (target.hasAuthority)
	{
		target.path = WithoutDots(target.path);
		return target;
	}
	target.authority = authority;
	target.hasAuthority = hasAuthority;
	// A reference such as "#top" or "?page=3" means this same path. The old query stays only if
	// the reference brings none; the old fragment is never taken over.
	if (target.path.empty())
	{
		target.path = path;
		if (!target.hasQuery) target.query = query;
		target.hasQuery = target.hasQuery || hasQuery;
		return target;
	}
	if (!target.path.starts_with('/'))
	{
		// From "/games/list" the folder is "/games/", so "../shop" becomes "/games/../shop" and
		// then "/shop". A bare host gets "/", or its name and the path would run together.
		const std::string folder = hasAuthority && path.empty() ? "/" : path.substr(0, path.rfind('/') + 1);
		target.path = folder + target.path;
	}
	target.path = WithoutDots(target.path);
	return target;
}

std::vector<std::pair<std::string, std::string>> Uri::Parameters() const
{
	std::vector<std::pair<std::string, std::string>> parameters;
	for (std::string_view rest = query; !rest.empty(); rest.remove_prefix(std::min<size_t>(1, rest.size())))
	{
		// Cut before unescaping, so an escaped "&" or "=" stays inside its value. "a=1&b&=3" gives
		// a with "1" and b with nothing; the last has no name and is left out.
		std::string_view value = TakeUntil(rest, "&");
		const std::string_view name = TakeUntil(value, "=");
		if (!value.empty()) value.remove_prefix(1);
		if (!name.empty()) parameters.emplace_back(UnescapeUri(name), UnescapeUri(value));
	}
	return parameters;
}

std::string EscapeUri(std::string_view text)
{
	constexpr char Digits[] = "0123456789ABCDEF";
	std::string escaped;
	for (const char c : text)
	{
		// Goes byte by byte, so a longer character becomes several escapes: "é" is "%C3%A9". The &
		// 15 also drops the sign bits of a negative char.
		if (IsEnglishLetter(c) || IsDigit(c) || c == '-' || c == '.' || c == '_' || c == '~') escaped += c;
		else escaped += {'%', Digits[c >> 4 & 15], Digits[c & 15]};
	}
	return escaped;
}

std::string UnescapeUri(std::string_view text)
{
	std::string plain;
	for (size_t i = 0; i < text.size(); ++i)
	{
		const std::string_view digits = text.substr(i + 1, 2);
		// ReadHexadecimal accepts blanks round a number, so a space is ruled out here. A "%"
		// without two digits behind it stays as it is.
		const auto value = text[i] == '%' && digits.size() == 2 && digits.find(' ') == digits.npos ? ReadHexadecimal(digits) : std::nullopt;
		plain += value ? char(*value) : text[i];
		if (value) i += 2;
	}
	return plain;
}

}
