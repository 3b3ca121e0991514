/*
 * Follows the bike at a fixed offset and widens the picture with its height, scaling sky and land
 * to match.
 */
#include "RiderCameraController.h"

namespace RadazTrovapark::Rider
{

REGISTER(RiderCameraController)

std::optional<glm::vec3> RiderCameraController::Goal() const { return m_CarController->Position() + CAMERA_OFFSET; }

void RiderCameraController::ResetCamera()
{
	JumpTo(*Goal());
	// Must precede Zoom, which keeps the old value while the bike is low.
	m_TargetZoom = BASE_ZOOM;
	Zoom();
}

void RiderCameraController::OnLateFrame() { Zoom(); }

void RiderCameraController::Zoom()
{
	const float height = std::abs(m_CarController->DrawnMatrix()[3].y), rise = (height - PLAYER_HEIGHT) / PLAYER_MAX_HEIGHT;
	// At height 21.5 rise is 0.5, which gives a zoom of 28.5; from 41.5 on it stays at 40.
	if (height > PLAYER_HEIGHT) m_TargetZoom = glm::mix(BASE_ZOOM, MAX_ZOOM, glm::clamp(rise, 0.f, 1.f));
	m_Camera->orthographicSize = m_TargetZoom;

	const float zoom = m_TargetZoom / BASE_ZOOM, background = (zoom - 1) * glm::clamp(rise * m_BackgroundZoomMultiplier, 0.f, 1.f) + 1;
	const glm::vec3 place = m_BackgroundParent->Position();
	m_BackgroundParent->SetPosition({Owner().DrawnMatrix()[3].x, place.y, place.z});
	m_BackgroundParent->SetLocalScale({background, background, 1});
	m_Sky->SetLocalScale({zoom, zoom, 1});
}

}
