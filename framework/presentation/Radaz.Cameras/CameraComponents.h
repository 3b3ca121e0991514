#pragma once
#include <engine/core/Class.h>
#include <engine/drawing/Camera.h>

// What stands on a scene's own camera. One that names no _camera means that of its object.
namespace Radaz::Cameras
{

// Registers it under a name, fitted to the screen, for as long as it is there.
class ManagedCamera : public Component
{
public:
	std::string CameraName;

protected:
	void OnWake() override;
	void OnDestroy() override;

private:
	Ref<Camera> _camera;

	FIELDS(CameraName, _camera)
};

// Lets fingers touch what it sees.
class CameraSetup : public Component
{
public:
	bool AddToTouchManager = false;

protected:
	void OnStart() override;
	void OnDestroy() override;

	FIELDS(AddToTouchManager)
};

// Lets it draw above all registered cameras each time it is switched on.
class DepthModifier : public Component
{
protected:
	void OnEnable() override;

private:
	Ref<Camera> _camera;

	FIELDS(_camera)
};

}

namespace Radaz::Cameras::Effects
{

// Shows a texture in place of what the camera has seen.
class CameraRenderTextureRenderer : public Component, public IAfterRender
{
public:
	void SetRenderTexture(RenderTexture* target); // the one before is released
	void OnRendered(Texture& picture, RenderTexture* target) override;

private:
	Ref<RenderTexture> _renderTexture;

	FIELDS(_renderTexture)
};

}
