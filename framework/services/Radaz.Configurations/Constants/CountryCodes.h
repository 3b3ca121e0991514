/*
 * Constants for comparing countries, as two-letter codes in upper case. Unknown isn't in the GDPR
 * list, so code that wants to treat an unknown country like a listed one has to test for it
 * separately.
 */
#pragma once
#include <string_view>

namespace Radaz::Configurations::Constants
{

struct CountryCodes
{
	static constexpr std::string_view Unknown = "XX";
	static constexpr std::string_view Wildcard = "*";

	// Where European rules on personal data hold, territories overseas included.
	static constexpr std::string_view GDPR[] = {
		"AT", "BE", "BG", "CY", "CZ", "DE", "DK", "EE", "ES", "FI", "FR", "GB", "GR", "HR", "HU", "IE", "IT", "LT", "LU", "LV", "MT",
		"NL", "PL", "PT", "RO", "SE", "SI", "SK", "GF", "GP", "ME", "MF", "MQ", "RE", "YT", "AX", "GI", "AI", "AW", "BL", "BM", "CW",
		"FK", "GL", "GS", "IO", "KY", "MS", "NC", "PF", "PM", "PN", "SH", "SX", "TC", "TF", "VG", "WF", "AD", "LI", "MC", "SM", "VA",
		"GG", "JE"};
};

}
