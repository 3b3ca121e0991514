#include "ZeziDadediCameraPanner.h"
#include <engine/core/Numbers.h>
#include <engine/core/Time.h>

namespace RadazTrovapark::ZeziDadedi
{

REGISTER(ZeziDadediCameraPanner)

void ZeziDadediCameraPanner::Reset(const SceneObject& transform)
{
	SetUpdatePosition(false);
	m_CameraAnchor->SetPosition(transform.Position());
	m_CameraAnchor->SetRotation(transform.Rotation());
}

void ZeziDadediCameraPanner::OnLateFrame()
{
	if (!m_UpdatePosition || !m_FollowObject || !m_CenterPointReference) return;
	const glm::vec3 center = m_CenterPointReference->Position();
	const glm::vec3 way = glm::vec3(m_FollowObject->DrawnMatrix()[3]) - center;
	const float distance = glm::length(way);
	const glm::vec3 goal = center + way * (distance > m_MaxCameraDistance ? m_MaxCameraDistance / distance : 1);
	m_CameraAnchor->SetPosition(SmoothDamp(m_CameraAnchor->Position(), goal, m_TempVel, m_SmoothTime, Time::Frame(), m_MaxSpeed));
}

}
