#include "OwnCamera.h"
#include <Radaz.Cameras/CameraManager.h>
#include <Radaz.TouchInput/TouchManager.h>
#include <engine/device/Device.h>
#include <fmt/format.h>

namespace RadazTrovapark
{

REGISTER(OwnCamera)

using Radaz::Cameras::CameraManager;
using Radaz::TouchInput::TouchManager;

namespace { constexpr float UsualAspect = 9 / 16.f; } // scenes are laid out for it

void OwnCamera::OnWake()
{
	m_Camera = &Need<Camera>();
	m_UsualHeight = m_Camera->isOrthographic ? m_Camera->orthographicSize : std::tan(glm::radians(m_Camera->fieldOfView / 2));
}

void OwnCamera::OnEnable()
{
	m_MainCameraOff = CameraManager::ClaimMainCameraOff();
	TouchManager::Instance().AddCamera(m_Camera);
	CameraManager::Instance().RegisterCamera(RegisteredName(), m_Camera, false); // what covers the whole screen switches it off
	Fit();
	Screen::SizeChanged().Add(this, &OwnCamera::Fit); // after the app's cameras have been fitted
}

void OwnCamera::OnDisable()
{
	Screen::SizeChanged().RemoveAllOf(this);
	if (!TouchManager::IsInstanceNull()) TouchManager::Instance().RemoveCamera(m_Camera);
	if (!CameraManager::IsInstanceNull()) CameraManager::Instance().UnregisterCamera(RegisteredName());
	m_MainCameraOff.End();
}

std::string OwnCamera::RegisteredName() const { return fmt::format("{} {}", Name(), fmt::ptr(this)); } // pages follow each other with cameras of one name

void OwnCamera::SetKeepsWidth(bool keepsWidth)
{
	m_KeepsWidth = keepsWidth;
	Fit();
}

void OwnCamera::Fit()
{
	const Camera& screen = *CameraManager::Instance().GUICamera();
	m_Camera->viewport = screen.viewport;
	m_Camera->SetAspect(screen.Aspect());
	const float height = m_KeepsWidth ? m_UsualHeight * UsualAspect / screen.Aspect() : m_UsualHeight;
	if (m_Camera->isOrthographic) m_Camera->orthographicSize = height; // another window gave it that of the app's cameras
	else if (m_KeepsWidth) m_Camera->fieldOfView = 2 * glm::degrees(std::atan(height));
}

}
