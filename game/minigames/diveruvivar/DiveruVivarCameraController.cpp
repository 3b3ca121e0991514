#include "DiveruVivarCameraController.h"
#include "DiveruVivarController.h"
#include <engine/core/Time.h>

namespace RadazTrovapark::DiveruVivar
{

REGISTER(DiveruVivarCameraController)

namespace
{

constexpr float CAMERA_MIN_HEIGHT = 7.5f;
constexpr float TURN_DEGREE_FACTOR = 0.5f;      // degrees for each unit that the finger goes
constexpr float MAX_SCROLLER_MOMMENTUM = 50;    // degrees in a frame
constexpr float SCROLLER_SLEEP_THRESHOLD = 6;   // degrees a second
constexpr float Remembers = 0.05f;              // seconds of the finger's way by which it goes on
constexpr float MAX_FALL_SPEED = 10, MIN_HEIGHT_TO_MOVE = 1;

}

void DiveruVivarCameraController::OnWake()
{
	m_Button->TouchBeginCallback.Add(this, &DiveruVivarCameraController::OnTouchBegin);
	m_Button->TouchMovedCallback.Add(this, &DiveruVivarCameraController::OnTouchMoved);
	m_Button->TouchEndedCallback.Add(this, &DiveruVivarCameraController::OnTouchEnded);
}

void DiveruVivarCameraController::ResetGame()
{
	m_HasSetupHeight = m_CanChangeHeight = m_HasFingerDown = false;
	m_RotationMovement = m_Speed = 0;
	m_BackgroundCamera->PanBackground(0);
}

void DiveruVivarCameraController::OnTouchBegin(TouchEvent)
{
	m_HasFingerDown = true;
	m_RotationMovement = m_Speed = 0;
}

void DiveruVivarCameraController::OnTouchMoved(TouchEvent touch)
{
	m_RotationMovement += std::clamp(DiveruVivarGameplayButton::ScreenUnits(touch.DeltaPosition.x) * TURN_DEGREE_FACTOR, -MAX_SCROLLER_MOMMENTUM, MAX_SCROLLER_MOMMENTUM);
}

void DiveruVivarCameraController::OnFrame() { m_TargetHeight = std::max(m_GameController->TopOfTower(), CAMERA_MIN_HEIGHT); }

void DiveruVivarCameraController::OnLateFrame()
{
	if (!m_CanChangeHeight || Time::Frame() <= 0) return;
	Turn();
	ChangeHeight();
}

void DiveruVivarCameraController::Turn()
{
	const float seconds = Time::Frame();
	if (m_HasFingerDown || m_RotationMovement != 0)
	{
		m_Speed = glm::mix(m_Speed, m_RotationMovement / seconds, std::min(seconds / Remembers, 1.f));
		return TurnBy(std::exchange(m_RotationMovement, 0.f));
	}
	m_Speed *= std::exp(-m_MommentumDampened * seconds);
	if (std::abs(m_Speed) < SCROLLER_SLEEP_THRESHOLD) m_Speed = 0;
	TurnBy(m_Speed * seconds);
}

void DiveruVivarCameraController::TurnBy(float degrees)
{
	if (degrees == 0) return;
	m_CameraPivot->SetLocalRotation(m_CameraPivot->LocalRotation() * RotationFromAngles({0, degrees, 0}));
	m_BackgroundCamera->PanBackground(degrees);
	m_GameController->CameraRotated();
}

// Only down, and not for every single block.
void DiveruVivarCameraController::ChangeHeight()
{
	const float height = m_GameCameraAnchor->LocalPosition().y, above = height - m_TargetHeight;
	if (!std::exchange(m_HasSetupHeight, true)) return SetHeight(m_TargetHeight);
	if (above < MIN_HEIGHT_TO_MOVE) return;
	SetHeight(height - std::min(MAX_FALL_SPEED * Time::Frame(), above));
	m_GameController->CameraMoved(m_GameCameraAnchor->LocalPosition().y);
}

void DiveruVivarCameraController::SetHeight(float height) { m_GameCameraAnchor->SetLocalPosition({0, height, 0}); }

void DiveruVivarCameraController::SetCameraHeightRotation(float height, float yaw)
{
	SetHeight(height);
	const float before = m_CameraPivot->LocalAngles().y;
	m_CameraPivot->SetLocalAngles({0, yaw, 0});
	m_BackgroundCamera->PanBackground(yaw - before);
}

void DiveruVivarCameraController::SetDepth(float depth)
{
	const glm::vec3 place = m_Camera->Owner().LocalPosition();
	m_Camera->Owner().SetLocalPosition({place.x, place.y, depth});
}

}
