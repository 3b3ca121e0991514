#pragma once
#include <engine/core/Namespace.h>
#include <glm/glm.hpp>
#include <vector>

namespace Engine
{

// The triangles that fill an outline of any form, as the numbers of its points. It runs counter-clockwise and doesn't cross
// itself, or it is an error.
std::vector<glm::ivec3> Triangulated(const std::vector<glm::vec2>& outline);

}
