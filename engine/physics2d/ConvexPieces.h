#pragma once
#include <glm/glm.hpp>
#include <vector>

namespace Engine
{

// Cuts an outline into convex pieces of at most eight corners, counter-clockwise each. Together they cover exactly what
// the outline encloses; corners that lie on one another or on a straight line are left out.
std::vector<std::vector<glm::vec2>> ConvexPieces(std::vector<glm::vec2> outline);

}
