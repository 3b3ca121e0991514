/*
 * Hands out a copy of the points, brought into world space if they are local.
 */
#include "TweenPath.h"

namespace Radaz::Tweening
{

REGISTER(TweenPath)

std::vector<glm::vec3> TweenPath::GetWorldSpaceNodes() const
{
	std::vector<glm::vec3> nodes = _pathPoints;
	if (_isLocal) for (glm::vec3& node : nodes) node = Owner().ToWorld(node);
	return nodes;
}

}
