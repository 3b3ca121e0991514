#pragma once
#include <engine/drawing/Mesh.h>

namespace RadazTrovapark::Rider
{

// A road as it is seen: bright above, dark below, with dashes. It follows the points of a RiderBezierPath, of which three
// stand side by side: the middle, the upper edge and the lower one.
Mesh* PaintedRoad(const std::vector<glm::vec3>& path);

}
