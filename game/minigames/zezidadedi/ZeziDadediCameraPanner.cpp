/*
 * Gives the camera a goal that follows the target but stays within a set distance of the centre;
 * without a centre there is none.
 */
#include "ZeziDadediCameraPanner.h"

namespace RadazTrovapark::ZeziDadedi
{

REGISTER(ZeziDadediCameraPanner)

void ZeziDadediCameraPanner::Reset(const SceneObject& transform)
{
	SetUpdatePosition(false);
	Owner().SetPosition(transform.Position());
	Owner().SetRotation(transform.Rotation());
}

std::optional<glm::vec3> ZeziDadediCameraPanner::Goal() const
{
	if (!m_CenterPointReference) return {};
	const glm::vec3 center = m_CenterPointReference->Position(), way = Target()->Position() - center;
	const float distance = glm::length(way);
	// At distance 1.3 the way is scaled by 0.25, down to 0.325.
	return center + way * (distance > m_MaxCameraDistance ? m_MaxCameraDistance / distance : 1);
}

}
