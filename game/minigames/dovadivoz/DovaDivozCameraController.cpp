#include "DovaDivozCameraController.h"
#include <engine/core/Numbers.h>
#include <engine/core/Time.h>

namespace RadazTrovapark::DovaDivoz
{

REGISTER(DovaDivozCameraController)

namespace
{

constexpr glm::vec3 DEFAULT_CAMERA_POSITION{0, 1.1f, 80};
constexpr float DEFAULT_CAMERA_ZOOM = 5;
constexpr float CAMERA_BOTTOM_LIMIT = -2.614f;      // the lower edge of the picture never gets below
constexpr float CAMERA_CENTER_BOTTOM_LIMIT = 2.46f; // nor its middle
constexpr float CAMERA_TARGET_DEPTH = 98.08f;       // of the tower's front
constexpr float BACKGROUND_DEPTH_OFFSET = 1;
constexpr float BACKGROUND_CAMERA_HEIGHT_OFFSET = -0.33f;
constexpr float BACKGROUND_CAMERA_RATIO = 1 / 6.f;

}

void DovaDivozCameraController::OnWake()
{
	FollowCamera::OnWake();
	m_Camera = &Need<Camera>();
	m_SkyScale = m_Sky->LocalScale();
	SetLimits({-1e9f, CAMERA_CENTER_BOTTOM_LIMIT, -1e9f}, glm::vec3(1e9f));
}

void DovaDivozCameraController::ResetCamera()
{
	m_TargetHeight = DEFAULT_CAMERA_POSITION.y;
	m_TargetDepth = DEFAULT_CAMERA_POSITION.z;
	m_TargetZoom = DEFAULT_CAMERA_ZOOM;
	ShowBackground(DEFAULT_CAMERA_ZOOM);
	SetMovementSpeedMultiplier(1);
	m_IsZooming = false;
	Jump();
	PlaceBackground();
}

std::optional<glm::vec3> DovaDivozCameraController::Goal() const { return glm::vec3(Start().x, m_TargetHeight, m_TargetDepth); }

void DovaDivozCameraController::OnPhysicsStep()
{
	FollowCamera::OnPhysicsStep();
	PlaceBackground();
}

// Not in steps, between which nobody shows it.
void DovaDivozCameraController::OnFrame() { ShowBackground(glm::mix(m_TargetZoom, m_BackgroundCamera->orthographicSize, std::exp(-m_CameraZoomSpeed * Time::Frame()))); }

// The sky is so far away that it fills the picture from wherever one looks.
void DovaDivozCameraController::ShowBackground(float size)
{
	m_BackgroundCamera->orthographicSize = size;
	m_Sky->SetLocalScale(m_SkyScale * size / DEFAULT_CAMERA_ZOOM);
}

void DovaDivozCameraController::PlaceBackground()
{
	glm::vec3 place = Owner().Position();
	if (m_IsZooming) place.y += (m_KillHeight - place.y) * BACKGROUND_CAMERA_RATIO;
	place.y += BACKGROUND_CAMERA_HEIGHT_OFFSET;
	m_BackgroundCamera->Owner().SetPosition(place);
	m_BackgroundCamera->viewport = m_Camera->viewport; // the window may have another shape now
}

void DovaDivozCameraController::SetZoomToShowFloor(float height)
{
	const float slope = std::tan(glm::radians(m_Camera->fieldOfView / 2)); // of the picture's upper and lower edge
	const float depth = Owner().Position().z;
	m_IsZooming = true;
	if (CAMERA_TARGET_DEPTH - depth < height / 2 / slope) m_TargetDepth = CAMERA_TARGET_DEPTH - height / 2 / slope;
	const float lowerEdge = m_TargetHeight - slope * (CAMERA_TARGET_DEPTH - m_TargetDepth);
	m_TargetHeight += std::max(CAMERA_BOTTOM_LIMIT - lowerEdge, 0.f);
	m_KillHeight = Owner().Position().y;
	m_TargetZoom = std::max(DEFAULT_CAMERA_ZOOM, slope * (CAMERA_TARGET_DEPTH - BACKGROUND_DEPTH_OFFSET - m_TargetDepth) * BACKGROUND_CAMERA_RATIO);
}

}
