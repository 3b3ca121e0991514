#pragma once
#include <glm/glm.hpp>
#include <string_view>
#include <vector>

// A line through corners, "x y" each and with commas between them. A third number rounds the corner off, beginning so far
// from it; with a fourth one the rounding ends at another distance: "0 1, 2 1 0.5, 2 0". Rounded right angles are parts of
// circles and ellipses.
std::vector<glm::vec2> ReadOutline(std::string_view text, int steps, bool isClosed, float tolerance = 0); // steps for each rounded corner

// Of so many steps of a rounded corner those that are needed where a difference so large doesn't count; 0: it may be sharp.
int StepsNeeded(int steps, float radius, float tolerance);
