/*
 * Ties a scene's own cameras to the app-wide managers: ManagedCamera enters its camera in
 * CameraManager's table of names, CameraSetup hands it to TouchManager, and both take it back when
 * destroyed. DepthModifier reads the same table to place its camera on top, and
 * CameraRenderTextureRenderer swaps the finished picture for its own texture.
 */
#include "CameraManager.h"
#include "CameraComponents.h"
#include <Radaz.TouchInput/TouchManager.h>
#include <engine/core/Scenes.h>
#include <engine/drawing/Drawing.h>

using Radaz::TouchInput::TouchManager;

namespace Radaz::Cameras
{

REGISTER(ManagedCamera)
REGISTER(CameraSetup)
REGISTER(DepthModifier)
REGISTER(Effects::CameraRenderTextureRenderer)

void ManagedCamera::OnWake()
{
	if (!_camera) _camera = Get<Camera>();
	CameraManager::Instance().RegisterCamera(CameraName, _camera, true);
}

// When its scene is loaded again, the new one is there before this one has gone, and gets the name now.
void ManagedCamera::OnDestroy()
{
	if (CameraManager::IsInstanceNull()) return;
	CameraManager& manager = CameraManager::Instance();
	if (manager.FindCamera(CameraName) != _camera.Get()) return; // another one has it
	manager.UnregisterCamera(CameraName);
	// RegisterCamera refuses a name that is taken, so the newer component's attempt in OnWake came
	// to nothing; it is repeated here, once the name is free.
	for (const ManagedCamera* other : Scenes::FindAll<ManagedCamera>())
		if (other != this && other->CameraName == CameraName) return manager.RegisterCamera(CameraName, other->_camera, true);
}

void CameraSetup::OnStart() { if (AddToTouchManager) TouchManager::Instance().AddCamera(&Need<Camera>()); }
void CameraSetup::OnDestroy() { if (AddToTouchManager && !TouchManager::IsInstanceNull()) TouchManager::Instance().RemoveCamera(Get<Camera>()); }

void DepthModifier::OnEnable()
{
	if (!_camera) _camera = Get<Camera>();
	const CameraManager& manager = CameraManager::Instance();
	std::optional<float> highest;
	for (const std::string& name : manager.RegisteredKeys())
		if (const Camera* camera = manager.FindCamera(name)) highest = std::max(highest.value_or(camera->depth), camera->depth);
	// Registered depths of 0 and 10 give 11 here; with no registered camera the depth stays as it
	// was.
	if (highest && _camera) _camera->depth = *highest + 1;
}

namespace Effects
{

void CameraRenderTextureRenderer::SetRenderTexture(RenderTexture* target)
{
	// Setting the same texture again must not destroy it.
	if (_renderTexture && _renderTexture != target) Destroy(_renderTexture.Get());
	_renderTexture = target;
}

void CameraRenderTextureRenderer::OnRendered(Texture& picture, RenderTexture* target)
{
	Drawing::Copy(_renderTexture && IsActiveAndEnabled() ? *_renderTexture : picture, target);
}

}

}
