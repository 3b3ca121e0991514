/*
 * Turns the camera's pivot as far as the finger drags, and lets it run on afterwards. Touch events
 * only gather degrees in m_RotationMovement; OnLateFrame takes them once a frame, works out the
 * speed and turns pivot and background together through TurnBy. Automatic rotation goes before
 * both.
 */
#include "CameraRotator.h"
#include <engine/core/Time.h>

namespace RadazTrovapark
{

REGISTER(CameraRotator)

namespace
{

constexpr float TURN_DEGREE_FACTOR = 0.5f;     // degrees for each unit that the finger goes
constexpr float MAX_SCROLLER_MOMMENTUM = 50;   // degrees in a frame
constexpr float SCROLLER_SLEEP_THRESHOLD = 6;  // degrees a second
constexpr float AUTO_ROTATE_SPEED = 30;
constexpr float Remembers = 0.05f;             // seconds of the finger's way by which it goes on

}

void CameraRotator::OnWake()
{
	m_InputController->TouchBeginCallback.Add(this, &CameraRotator::OnTouchBegan);
	m_InputController->TouchMovedCallback.Add(this, &CameraRotator::OnTouchMoved);
	m_InputController->TouchEndedCallback.Add(this, &CameraRotator::OnTouchEnded);
}

void CameraRotator::StopAutoRotation()
{
	// What the finger has gathered during automatic rotation goes too, or the tower would jump
	// afterwards.
	m_IsAutoRotating = m_HasFingerDown = false;
	m_RotationMovement = m_Speed = 0;
}

void CameraRotator::OnTouchBegan(TouchEvent)
{
	m_HasFingerDown = IsActiveAndEnabled();
	m_RotationMovement = m_Speed = 0;
}

void CameraRotator::OnTouchMoved(TouchEvent touch)
{
	m_HasFingerDown = IsActiveAndEnabled(); // another one may have tapped meanwhile
	if (!m_HasFingerDown) return;
	const float way = DiveruVivar::DiveruVivarGameplayButton::ScreenUnits(touch.DeltaPosition.x);
	// Each event is bounded by itself: 200 units would be 100 degrees and count as 50.
	m_RotationMovement += std::clamp(way * TURN_DEGREE_FACTOR, -MAX_SCROLLER_MOMMENTUM, MAX_SCROLLER_MOMMENTUM);
}

void CameraRotator::OnLateFrame()
{
	const float seconds = Time::Frame();
	if (seconds <= 0) return;
	if (m_IsAutoRotating) return TurnBy(AUTO_ROTATE_SPEED * seconds);
	float degrees = std::exchange(m_RotationMovement, 0.f);
	// With frames of 0.01 seconds the newest speed counts for a fifth. A finger that rests brings
	// 0 degrees, so the speed fades before it lets go.
	if (m_HasFingerDown || degrees != 0) m_Speed = glm::mix(m_Speed, degrees / seconds, std::min(seconds / Remembers, 1.f));
	else
	{
		const float after = m_Speed * std::exp(-m_MommentumDampened * seconds);
		// The way is the sum of the fading speed over the frame, whatever its length. At a
		// dampening of 0.1 a speed of 100 falls to about 90.5 in a second, which makes about 95
		// degrees. The dampening must not be 0.
		degrees = (m_Speed - after) / m_MommentumDampened;
		m_Speed = std::abs(after) < SCROLLER_SLEEP_THRESHOLD ? 0 : after;
	}
	if (degrees == 0) return;
	TurnBy(degrees);
	Turned();
}

void CameraRotator::TurnTo(float degrees) { TurnBy(degrees - m_CameraPivot->LocalAngles().y); }

void CameraRotator::TurnBy(float degrees)
{
	m_CameraPivot->SetLocalRotation(m_CameraPivot->LocalRotation() * RotationFromAngles({0, degrees, 0}));
	m_BackgroundController->PanBackground(degrees);
}

}
