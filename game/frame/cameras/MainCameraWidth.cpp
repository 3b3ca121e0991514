#include "MainCameraWidth.h"
#include <Radaz.Cameras/CameraManager.h>
#include <engine/core/PerRun.h>
#include <engine/device/Device.h>

namespace RadazTrovapark
{

REGISTER(MainCameraWidth)

using Radaz::Cameras::CameraManager;

namespace
{

void Show(glm::vec2 part) // so much across, and at least so much upwards; nothing: as the app's cameras do
{
	if (CameraManager::IsInstanceNull()) return;
	if (part.x <= 0) return CameraManager::Instance().RecalculateAspect();
	Camera& camera = *CameraManager::Instance().MainCamera();
	camera.orthographicSize = std::max(part.x / camera.Aspect(), part.y) / 2;
}

PerRun<Claims<glm::vec2>> s_Claims{{+[] { return glm::vec2(0); }, &Show}};

}

void MainCameraWidth::OnEnable()
{
	Apply();
	Screen::SizeChanged().Add(this, &MainCameraWidth::Apply); // after the cameras have been fitted to the new window
}

void MainCameraWidth::OnDisable()
{
	Screen::SizeChanged().RemoveAllOf(this);
	m_Shown.End();
}

void MainCameraWidth::Apply() { m_Shown = s_Claims->Add({m_Width, m_LeastHeight}); }

}
