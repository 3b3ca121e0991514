/*
 * Fits a film into a place and keeps its picture current there. Show asks the target for its size,
 * passes the scaled size to SetScaledSize and then calls Refresh, which later pictures call alone.
 * The mesh target draws on a quad, the camera target sizes and moves that quad to match a camera's
 * view, and the render texture target copies each picture.
 */
#include "VideoTarget.h"
#include <Radaz.Cameras/CameraManager.h>
#include <engine/core/SceneObject.h>
#include <engine/drawing/Drawing.h>

namespace Radaz::Videos::Output
{

REGISTER(MeshRendererVideoTarget)
REGISTER(CameraVideoTarget)
REGISTER(RenderTextureVideoTarget)

void VideoTarget::Show(Texture& film, Assets::VideoAspectRatio aspectRatio)
{
	SetScaledSize(film, Assets::ScaledSize(aspectRatio, {film.Width(), film.Height()}, GetTargetSize()));
	Refresh(film);
}

void MeshRendererVideoTarget::AddNeeded()
{
	if (!Get<MeshFilter>()) Add<MeshFilter>();
	if (!Get<MeshRenderer>()) Add<MeshRenderer>();
}

void MeshRendererVideoTarget::SetScaledSize(Texture& film, glm::vec2 size)
{
	// Starting at minus half the size keeps the quad centred on its object: a size of 4 by 2
	// starts at (-2, -1).
	Need<MeshFilter>().SetMesh(Mesh::NewQuad({-size.x / 2, -size.y / 2, size.x, size.y}));
	auto& screen = Need<MeshRenderer>();
	screen.OwnMaterial()->SetMainTexture(&film);
	screen.SetEnabled(true);
}

void CameraVideoTarget::OnWake()
{
	MeshRendererVideoTarget::OnWake();
	if (!_camera) _camera = Cameras::CameraManager::Instance().GUICamera();
}

// Just inside of what the camera shows.
float CameraVideoTarget::Distance() const { return _cameraPlane == CameraPlane::FarClip ? _camera->farPlane * 0.99f : _camera->nearPlane * 1.01f; }

glm::vec2 CameraVideoTarget::GetTargetSize() const
{
	// orthographicSize is half the height. In perspective the height grows with the distance: 60
	// degrees at distance 10 give 2 * 10 * tan(30°), about 11.5.
	const float height = 2 * (_camera->isOrthographic ? _camera->orthographicSize : Distance() * std::tan(glm::radians(_camera->fieldOfView) / 2));
	return {height * _camera->Aspect(), height};
}

void CameraVideoTarget::SetScaledSize(Texture& film, glm::vec2 size)
{
	MeshRendererVideoTarget::SetScaledSize(film, size);
	Need<MeshRenderer>().OwnMaterial()->SetColor({1, 1, 1, _cameraAlpha});
}

void CameraVideoTarget::OnLateFrame()
{
	if (!_camera) return;
	const SceneObject& camera = _camera->Owner();
	Owner().SetPosition(camera.Position() + camera.Rotation() * glm::vec3(0, 0, Distance()));
	Owner().SetRotation(camera.Rotation());
}

void RenderTextureVideoTarget::SetTargetTexture(RenderTexture* texture)
{
	_texture = texture;
	// Remembered before a film resizes the texture; otherwise the next film would be fitted into
	// the size of the last one.
	if (texture) m_Place = {texture->Width(), texture->Height()};
}

void RenderTextureVideoTarget::SetScaledSize(Texture&, glm::vec2 size)
{
	// Fractions are cut off, and a very flat film still gets at least one pixel each way.
	const glm::ivec2 pixels = glm::max(glm::ivec2(size), 1);
	if (_texture && pixels != glm::ivec2(_texture->Width(), _texture->Height())) _texture->SetSize(pixels.x, pixels.y);
}

void RenderTextureVideoTarget::Refresh(Texture& film) { if (_texture) Drawing::Copy(film, _texture); }

}
