#include "ScreenAnchor.h"
#include <Radaz.Cameras/CameraManager.h>
#include <engine/device/Device.h>

namespace Radaz::UI::Components
{

REGISTER(ScreenAnchor)

float ScreenAnchor::Remap(float place, float reference, float from, float length)
{
	return from + length * (reference > 0 ? std::clamp(place / reference + 0.5f, 0.f, 1.f) : 0);
}

void ScreenAnchor::OnFrame()
{
	const Camera* camera = Cameras::CameraManager::IsInstanceNull() ? nullptr : Cameras::CameraManager::Instance().FindCamera(_cameraID);
	if (!camera) return;
	const SceneObject* parent = Owner().Parent();
	const glm::vec3 authored = parent ? parent->ToWorld(m_InitialLocalPosition) : m_InitialLocalPosition;
	const Rectangle seen = camera->PixelRectangle();
	const bool isWide = _horizontalMode == RemapMode::Screen, isHigh = _verticalMode == RemapMode::Screen;
	const glm::vec2 pixel(Remap(authored.x, _referenceResolution.x, isWide ? 0 : seen.x, isWide ? float(Screen::Width()) : seen.width),
		Remap(authored.y, _referenceResolution.y, isHigh ? 0 : seen.y, isHigh ? float(Screen::Height()) : seen.height));
	const glm::vec3 there = camera->ScreenToWorld({pixel, authored.z - camera->Owner().Position().z});
	Owner().SetPosition({_horizontalMode == RemapMode::None ? authored.x : there.x, _verticalMode == RemapMode::None ? authored.y : there.y, authored.z});
}

}
