/*
 * Tells the kinds of patty apart and maps each to a fixed lowercase word.
 */
#pragma once
#include <string_view>

namespace RadazTrovapark::DirizodOvo
{

enum class ePattyType { MEAT, LETTUCE, CHEESE };

constexpr std::string_view NameOf(ePattyType type) // of its drawings
{
	return type == ePattyType::MEAT ? "meat" : type == ePattyType::LETTUCE ? "lettuce" : "cheese";
}

}
