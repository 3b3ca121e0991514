/*
 * Lowers the camera's anchor as the top of the tower sinks, and leaves turning to the rotator.
 * OnFrame takes the target height from the controller, but at least 7.5. OnLateFrame glides down
 * to it once SetCanChangeHeight allows, and tells the controller of each step.
 */
#include "DiveruVivarCameraController.h"
#include "DiveruVivarController.h"
#include <engine/core/Time.h>

namespace RadazTrovapark::DiveruVivar
{

REGISTER(DiveruVivarCameraController)

namespace
{

constexpr float CAMERA_MIN_HEIGHT = 7.5f;
constexpr float MAX_FALL_SPEED = 10, MIN_HEIGHT_TO_MOVE = 1;

}

void DiveruVivarCameraController::OnWake() { m_Rotator->Turned.Add(this, [this] { m_GameController->CameraRotated(); }); }

void DiveruVivarCameraController::ResetGame()
{
	m_HasSetupHeight = false;
	SetCanChangeHeight(false);
}

void DiveruVivarCameraController::SetCanChangeHeight(bool canChange)
{
	m_CanChangeHeight = canChange;
	m_Rotator->SetEnabled(canChange);
}

void DiveruVivarCameraController::OnFrame() { m_TargetHeight = std::max(m_GameController->TopOfTower(), CAMERA_MIN_HEIGHT); }

// Only down, and not for every single block.
void DiveruVivarCameraController::OnLateFrame()
{
	if (!m_CanChangeHeight) return;
	const float height = m_GameCameraAnchor->LocalPosition().y, above = height - m_TargetHeight;
	// The first pass after a reset jumps to the target, upwards too, and the controller isn't
	// told.
	if (!std::exchange(m_HasSetupHeight, true)) return SetHeight(m_TargetHeight);
	if (above < MIN_HEIGHT_TO_MOVE) return;
	// With 1.1 to go and a frame of 0.02 seconds it drops 0.2; the 0.9 left is under the minimum,
	// so it rests there.
	SetHeight(height - std::min(MAX_FALL_SPEED * Time::Frame(), above));
	m_GameController->CameraMoved(m_GameCameraAnchor->LocalPosition().y);
}

void DiveruVivarCameraController::SetHeight(float height) { m_GameCameraAnchor->SetLocalPosition({0, height, 0}); }

void DiveruVivarCameraController::SetCameraHeightRotation(float height, float yaw)
{
	SetHeight(height);
	m_Rotator->TurnTo(yaw);
}

void DiveruVivarCameraController::SetDepth(float depth)
{
	const glm::vec3 place = m_Camera->Owner().LocalPosition();
	m_Camera->Owner().SetLocalPosition({place.x, place.y, depth});
}

}
