/*
 * Places its object each frame where its authored position would lie on a screen of the reference
 * size. The local position stored on enabling goes through the parent into the world, then through
 * Remap to a pixel and back by way of the camera.
 */
#include "ScreenAnchor.h"
#include <Radaz.Cameras/CameraManager.h>
#include <engine/device/Device.h>

namespace Radaz::UI::Components
{

REGISTER(ScreenAnchor)

namespace
{

float PixelOf(float place, float reference, float from, float length)
{
	// Zero is the middle of the reference: 256 of 1024 lies at 0.75, which is pixel 1440 of 1920.
	// Places beyond the edge end at the edge.
	return from + length * (reference > 0 ? std::clamp(place / reference + 0.5f, 0.f, 1.f) : 0);
}

}

glm::vec3 ScreenAnchor::Remap(const std::string& cameraID, glm::vec2 referenceResolution, RemapMode horizontalMode, RemapMode verticalMode, glm::vec3 position)
{
	const Camera* camera = Cameras::CameraManager::IsInstanceNull() ? nullptr : Cameras::CameraManager::Instance().FindCamera(cameraID);
	if (!camera) return position;
	const Rectangle seen = camera->PixelRectangle();
	const bool isWide = horizontalMode == RemapMode::Screen, isHigh = verticalMode == RemapMode::Screen;
	const glm::vec2 pixel(PixelOf(position.x, referenceResolution.x, isWide ? 0 : seen.x, isWide ? float(Screen::Width()) : seen.width),
		PixelOf(position.y, referenceResolution.y, isHigh ? 0 : seen.y, isHigh ? float(Screen::Height()) : seen.height));
	const glm::vec3 there = camera->ScreenToWorld({pixel, position.z - camera->Owner().Position().z});
	return {horizontalMode == RemapMode::None ? position.x : there.x, verticalMode == RemapMode::None ? position.y : there.y, position.z};
}

void ScreenAnchor::OnFrame()
{
	const SceneObject* parent = Owner().Parent();
	// Starting from the stored place keeps the last frame's result from being mapped again.
	const glm::vec3 authored = parent ? parent->ToWorld(m_InitialLocalPosition) : m_InitialLocalPosition;
	Owner().SetPosition(Remap(_cameraID, _referenceResolution, _horizontalMode, _verticalMode, authored));
}

}
