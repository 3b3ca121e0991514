#pragma once
#include "Namespace.h"
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace Engine
{

// An address in its parts: "https://play.example:8080/games/list?page=2#top". Any text has a reading; what is missing is
// empty.
struct Uri
{
	std::string scheme;    // "https"
	std::string authority; // "play.example:8080", with a user's name and "@" before it if there is one
	std::string path;      // "/games/list"
	std::string query;     // "page=2"
	std::string fragment;  // "top"
	bool hasAuthority = false, hasQuery = false, hasFragment = false;

	Uri() = default;
	explicit Uri(std::string_view text);

	std::string Text() const;
	std::string Host() const;              // in lower case
	Uri Resolve(std::string_view reference) const; // an address as it stands in a document that lies here

	// The query's names and values, unescaped.
	std::vector<std::pair<std::string, std::string>> Parameters() const;
};

std::string EscapeUri(std::string_view text); // all but letters, digits and -._~ of English
std::string UnescapeUri(std::string_view text);

}
