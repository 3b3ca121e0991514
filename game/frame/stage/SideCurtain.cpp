/*
 * Keeps the curtain's camera at the picture's scale, once on waking and then at every change of
 * the screen's size.
 */
#include "SideCurtain.h"
#include <Radaz.Cameras/CameraManager.h>
#include <engine/core/Scenes.h>
#include <engine/device/Device.h>

namespace RadazTrovapark
{

REGISTER(SideCurtain)

using Radaz::Cameras::CameraManager;

void SideCurtain::Init() { Scenes::KeepAcrossLoads(*Copy(Resources::Need<SceneObject>("Prefabs/frame/SideCurtain"))); }

void SideCurtain::OnWake()
{
	CameraManager::Init(); // whose cameras know the picture's new size first
	Screen::SizeChanged().Add(this, &SideCurtain::Arrange);
	Arrange();
}

void SideCurtain::Arrange()
{
	const Camera& picture = *CameraManager::Instance().GUICamera();
	// A picture of size 600 that fills 0.5 of the window's height needs 1200 for the whole.
	m_Camera->orthographicSize = picture.orthographicSize / picture.viewport.height;
	m_Camera->SetEnabled(picture.viewport.width < 1 || picture.viewport.height < 1);
}

}
