#include "CameraController.h"

namespace RadazTrovapark::VeruVuv
{

REGISTER(CameraController)

namespace { constexpr float UsualAspect = 9 / 16.f; }

void CameraController::OnWake()
{
	FollowCamera::OnWake();
	m_Camera = &Need<Camera>();
}

void CameraController::OnFrame()
{
	static const float s_Width = std::tan(glm::radians(30.f)) * UsualAspect;
	m_Camera->fieldOfView = 2 * glm::degrees(std::atan(s_Width / m_Camera->Aspect()));
}

}
