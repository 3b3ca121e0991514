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
	Register();
	Fit();
	Screen::SizeChanged().Add(this, &OwnCamera::Fit); // after the app's cameras have been fitted
}

void OwnCamera::OnDisable()
{
	Screen::SizeChanged().RemoveAllOf(this);
	if (!TouchManager::IsInstanceNull()) TouchManager::Instance().RemoveCamera(m_Camera);
	Unregister();
	m_MainCameraOff.End();
}

// What covers the whole screen switches all registered cameras off, so it is one of them also without a tag.
void OwnCamera::Register()
{
	if (m_Tag.empty()) m_Tag = fmt::format("{} {}", Name(), fmt::ptr(this));
	CameraManager::Instance().RegisterCamera(m_Tag, m_Camera, false);
}

void OwnCamera::Unregister()
{
	if (CameraManager::IsInstanceNull() || CameraManager::Instance().FindCamera(m_Tag) != m_Camera.Get()) return; // the next screen's may have its tag by now
	CameraManager::Instance().UnregisterCamera(m_Tag);
}

void OwnCamera::SetTag(const std::string& tag)
{
	const bool isRegistered = IsActiveAndEnabled();
	if (isRegistered) Unregister();
	m_Tag = tag;
	if (isRegistered) Register();
}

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
