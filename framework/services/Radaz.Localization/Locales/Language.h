#pragma once
#include <engine/core/Class.h>

namespace Radaz::Localization::Locales
{

// The parts of a locale, with their codes in capitals; empty where there is none. Two are the same when a code that the
// first one has is the other's too: a language that is only known as FRA is French.

struct Language // ISO 639
{
	std::string Alpha2, Alpha3B, Alpha3T, Name;

	std::string GetTag() const; // "en", "fil"
	bool operator==(const Language& other) const;

	FIELDS(Alpha2, Alpha3B, Alpha3T, Name)
};

struct Region // ISO 3166-1, and UN M49 for what is larger than a country
{
	std::string Alpha2, Alpha3, Numeric, Name;

	std::string GetTag() const; // "US", "419"
	bool operator==(const Region& other) const;

	FIELDS(Alpha2, Alpha3, Numeric, Name)
};

struct Script // ISO 15924
{
	std::string Alpha4, Name;

	std::string GetTag() const; // "Hans"
	bool operator==(const Script& other) const { return Alpha4 == other.Alpha4; }

	FIELDS(Alpha4, Name)
};

}
