/*
 * Whenever it is enabled, sets its canvas to camera space and gives it the chosen camera. Without
 * a camera manager only the mode is set.
 */
#include "RadazUICanvasSetup.h"
#include <Radaz.Cameras/CameraManager.h>
#include <engine/canvas/Canvas.h>

namespace Radaz::UI::CanvasSetup
{

REGISTER(RadazUICanvasSetup)

void RadazUICanvasSetup::OnEnable()
{
	auto& canvas = Need<Canvas>();
	canvas.SetMode(RenderMode::ScreenSpaceCamera);
	if (Cameras::CameraManager::IsInstanceNull()) return;
	const auto& cameras = Cameras::CameraManager::Instance();
	canvas.SetCamera(_cameraToAttachTo == CameraTypes::GUI ? cameras.GUICamera() : cameras.MainCamera());
}

}
