#pragma once
#include <glm/glm.hpp>

namespace RadazTrovapark::Rudaz
{

// Whoever swims has a heading: degrees, 0 to the right, 90 up.
inline glm::vec2 WayOf(float heading) { return {std::cos(glm::radians(heading)), std::sin(glm::radians(heading))}; }
inline float HeadingOf(glm::vec2 way) { return glm::degrees(std::atan2(way.y, way.x)); }

}
