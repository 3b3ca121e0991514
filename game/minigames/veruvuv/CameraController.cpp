#include "CameraController.h"
#include <engine/core/Numbers.h>
#include <engine/core/Time.h>

namespace RadazTrovapark::VeruVuv
{

REGISTER(CameraController)

namespace { constexpr float UsualAspect = 9 / 16.f; }

void CameraController::OnWake()
{
	m_Camera = &Need<Camera>();
	m_Start = Owner().Position();
}

void CameraController::Reset()
{
	m_Player = nullptr;
	m_Velocity = {0, 0, 0};
	Owner().SetPosition(m_Start);
	Owner().ShowHereAtOnce();
}

void CameraController::OnPhysicsStep()
{
	if (!m_Player) return;
	const glm::vec3 ball = m_Player->Position();
	Owner().SetPosition(SmoothDamp(Owner().Position(), {ball.x, m_Start.y, ball.z + m_Start.z}, m_Velocity, m_SmoothTime, Time::PhysicsStep()));
}

// In every window as much is seen from left to right.
void CameraController::OnFrame()
{
	static const float s_Width = std::tan(glm::radians(30.f)) * UsualAspect;
	m_Camera->fieldOfView = 2 * glm::degrees(std::atan(s_Width / m_Camera->Aspect()));
}

}
