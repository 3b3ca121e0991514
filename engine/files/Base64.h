#pragma once
#include "Namespace.h"
#include <optional>
#include <string>
#include <string_view>

namespace Engine
{

std::string ToBase64(std::string_view bytes);
std::optional<std::string> FromBase64(std::string_view text); // blanks and line ends may stand in it; none when it is broken

}
