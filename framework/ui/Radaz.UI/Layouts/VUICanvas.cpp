/*
 * Sees to it that its object has a canvas and a canvas group, and hands the canvas its camera on
 * waking. Enabling it sets the render mode again and puts the depth back to 0.
 */
#include "VUICanvas.h"
#include <Radaz.Cameras/CameraManager.h>

namespace Radaz::UI
{

REGISTER(VUICanvas)

using Cameras::CameraManager;

void VUICanvas::AddNeeded()
{
	if (!Get<Canvas>()) Add<Canvas>();
	if (!Get<CanvasGroup>()) Add<CanvasGroup>();
}

void VUICanvas::OnWake() { Need<Canvas>().SetCamera(GetCamera()); }

void VUICanvas::OnEnable()
{
	SetRenderMode(_renderModeOnEnable);
	SetDepth(0);
}

Camera* VUICanvas::GetCamera() const
{
	if (_renderCamera) return _renderCamera;
	return CameraManager::IsInstanceNull() ? nullptr : CameraManager::Instance().GUICamera();
}

void VUICanvas::DestroyCamera()
{
	// The GUI camera of the manager is left alone, even when GetCamera gives it out.
	if (_renderCamera) Destroy(&_renderCamera->Owner());
}

void VUICanvas::SetDepth(float depth)
{
	const glm::vec3 place = Owner().LocalPosition();
	Owner().SetLocalPosition({place.x, place.y, depth});
}

}
