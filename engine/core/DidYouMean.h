#pragma once
#include "Namespace.h"
#include <string>
#include <string_view>
#include <vector>

namespace Engine
{

// For messages about a name that nobody knows: " (did you mean Lamp?)", or nothing when none of those known is written
// nearly so.
std::string DidYouMean(std::string_view name, const std::vector<std::string>& known);

}
