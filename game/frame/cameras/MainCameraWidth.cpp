#include "MainCameraWidth.h"
#include <Radaz.Cameras/CameraManager.h>
#include <engine/device/Device.h>

namespace RadazTrovapark
{

REGISTER(MainCameraWidth)

using Radaz::Cameras::CameraManager;

void MainCameraWidth::OnEnable()
{
	Apply();
	Screen::SizeChanged().Add(this, &MainCameraWidth::Apply); // after the cameras have been fitted to the new window
}

void MainCameraWidth::OnDisable()
{
	Screen::SizeChanged().RemoveAllOf(this);
	if (!CameraManager::IsInstanceNull()) CameraManager::Instance().RecalculateAspect();
}

void MainCameraWidth::Apply()
{
	Camera& camera = *CameraManager::Instance().MainCamera();
	camera.orthographicSize = std::max(m_Width / camera.Aspect(), m_LeastHeight) / 2;
}

}
