/*
 * Turns two opposite world corners into an upright rectangle, sorted so that mirroring leaves no
 * negative size.
 */
#include "RectMask.h"

namespace Engine
{

REGISTER(RectMask)

Rectangle RectMask::WorldPart() const
{
	const auto corners = Rect().WorldCorners();
	const glm::vec2 low(glm::min(corners[0], corners[2])), high(glm::max(corners[0], corners[2]));
	return {low.x, low.y, high.x - low.x, high.y - low.y};
}

}
