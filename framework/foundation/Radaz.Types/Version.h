#pragma once
#include <compare>
#include <optional>
#include <string>
#include <string_view>

namespace Radaz::Types
{

// A version of two to four numbers: "1.2", "1.2.3", "1.2.3.4". Missing ones are -1, and so come before 0.
struct Version
{
	int Major = 0, Minor = 0, Build = -1, Revision = -1;

	Version() = default;
	Version(int major, int minor, int build = -1, int revision = -1); // throws ArgumentOutOfRangeError
	static std::optional<Version> Parse(std::string_view text);

	std::string ToString() const;
	auto operator<=>(const Version&) const = default;
};

}
