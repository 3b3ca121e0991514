/*
 * Moves the camera between its home and a flying arrow, and blends its field of view. OnArrowFired
 * starts the chase, Follow ends it after FollowTime with FollowDone, and from then on OnFrame
 * brings the camera home. Both ways share m_Velocity, so the change from one to the other is
 * smooth.
 */
#include "ShootingCamera.h"
#include <engine/animation/Ease.h>
#include <engine/core/Numbers.h>
#include <engine/core/Time.h>

namespace RadazTrovapark::Direde
{

REGISTER(ShootingCamera)

namespace { constexpr float HomeTime = 0.12f; } // it is back in about three times that

void ShootingCamera::OnWake()
{
	m_Camera = &Need<Camera>();
	m_Home = Owner().Position();
	m_InitialFOV = m_Camera->fieldOfView;
}

void ShootingCamera::Reset()
{
	m_Arrow = nullptr;
	m_IsZooming = false;
	m_Zoom = 0;
	m_Velocity = {0, 0, 0};
	Owner().SetPosition(m_Home);
}

void ShootingCamera::OnArrowFired(SceneObject& arrow)
{
	m_IsZooming = false;
	m_Arrow = &arrow;
	m_FollowedFor = 0;
}

void ShootingCamera::OnFrame()
{
	// A zoom broken off at 0.4 goes back from 0.4, without a jump.
	m_Zoom = std::clamp(m_Zoom + (m_IsZooming ? 1.f : -1.f) * Time::Frame() / m_ZoomTime, 0.f, 1.f);
	m_Camera->fieldOfView = glm::mix(m_InitialFOV, m_ZoomedFOV, Eased(Ease::OutQuad, m_Zoom));
	if (m_Arrow) Follow();
	else Owner().SetPosition(SmoothDamp(Owner().Position(), m_Home, m_Velocity, HomeTime, Time::Frame()));
}

void ShootingCamera::Follow()
{
	glm::vec3 goal = m_Arrow->Position() + m_Behind;
	goal.y = std::clamp(goal.y, m_Lowest, m_Highest);
	goal.z = std::min(goal.z, m_NearestToTarget);
	const float followTime = ArrowsConfig::Values().FollowTime, part = std::min(m_FollowedFor / followTime, 1.f);
	Owner().SetPosition(SmoothDamp(Owner().Position(), goal, m_Velocity, glm::mix(m_SmoothTime.x, m_SmoothTime.y, part), Time::Frame()));
	m_FollowedFor += Time::Frame();
	if (m_FollowedFor < followTime) return;
	// Cleared before the event, so that an arrow fired by a listener isn't forgotten.
	m_Arrow = nullptr;
	FollowDone();
}

}
