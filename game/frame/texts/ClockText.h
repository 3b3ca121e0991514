#pragma once
#include <fmt/format.h>
#include <string>

namespace RadazTrovapark
{

// The time that a round has left: "01:09".
inline std::string ClockText(int seconds) { return fmt::format("{:02}:{:02}", seconds / 60, seconds % 60); }

}
