/*
 * Looks up texts by keys in any case, leaving the fallback as written, and tells the year by the
 * player's local date.
 */
#include "AgeGateTypes.h"
#include <Radaz.UI/VUIText.h>
#include <engine/core/Time.h>
#include <engine/files/Unicode.h>

namespace Radaz::AgeGates
{

std::string AgeGateUtilities::GetLocalizedText(std::string_view key, std::string_view defaultValue)
{
	return Radaz::UI::VUIText::GetLocalizedText(ToUpper(key), defaultValue);
}

int AgeGateUtilities::CurrentYear()
{
	return int(std::chrono::year_month_day(Time::LocalToday()).year());
}

}
