/*
 * Turns the camera pivot about its vertical axis and pans the background by the same angle. The
 * touch callbacks just gather movement and state; OnLateFrame does the turning, once a frame, and
 * picks between steady automatic turning, following the finger and coasting after it is let go.
 */
#include "DovozOdevoCameraRotator.h"
#include <engine/core/Time.h>

namespace RadazTrovapark::DovozOdevo
{

REGISTER(DovozOdevoCameraRotator)

namespace
{

constexpr float TURN_DEGREE_FACTOR = 0.5f;     // degrees for each unit that the finger goes
constexpr float MAX_SCROLLER_MOMMENTUM = 50;   // degrees in a frame
constexpr float SCROLLER_SLEEP_THRESHOLD = 6;  // degrees a second
constexpr float AUTO_ROTATE_SPEED = 30;
constexpr float Remembers = 0.05f;             // seconds of the finger's way by which it goes on

}

void DovozOdevoCameraRotator::OnWake()
{
	m_InputController->TouchBeginCallback.Add(this, &DovozOdevoCameraRotator::OnTouchBegan);
	m_InputController->TouchMovedCallback.Add(this, &DovozOdevoCameraRotator::OnTouchMoved);
	m_InputController->TouchEndedCallback.Add(this, &DovozOdevoCameraRotator::OnTouchEnded);
}

void DovozOdevoCameraRotator::StopAutoRotation()
{
	m_IsAutoRotating = m_HasFingerDown = false;
	m_RotationMovement = m_Speed = 0;
}

void DovozOdevoCameraRotator::OnTouchBegan(TouchEvent)
{
	m_HasFingerDown = true;
	m_RotationMovement = m_Speed = 0;
	m_Hint->StopHint();
}

void DovozOdevoCameraRotator::OnTouchMoved(TouchEvent touch)
{
	const float way = DiveruVivar::DiveruVivarGameplayButton::ScreenUnits(touch.DeltaPosition.x);
	// Each event is clamped by itself before it is added: 160 units would make 80 degrees and
	// count as 50.
	m_RotationMovement += std::clamp(way * TURN_DEGREE_FACTOR, -MAX_SCROLLER_MOMMENTUM, MAX_SCROLLER_MOMMENTUM);
}

void DovozOdevoCameraRotator::OnTouchEnded(TouchEvent)
{
	m_HasFingerDown = false;
	m_Hint->StartHint(true);
}

void DovozOdevoCameraRotator::OnLateFrame()
{
	const float seconds = Time::Frame();
	if (seconds <= 0) return;
	// Automatic turning goes before the finger. What the finger adds meanwhile is dropped by
	// StopAutoRotation.
	if (m_IsAutoRotating) return Turn(AUTO_ROTATE_SPEED * seconds);
	// Movement that came just before the finger was lifted is still carried out, though the finger
	// is up by now.
	if (m_HasFingerDown || m_RotationMovement != 0)
	{
		// A frame of 0.02 s takes 0.4 of the new speed. A finger that rests feeds in zeros, so the
		// tower doesn't run on after a pause.
		m_Speed = glm::mix(m_Speed, m_RotationMovement / seconds, std::min(seconds / Remembers, 1.f));
		return Turn(std::exchange(m_RotationMovement, 0.f));
	}
	// The exponent makes the slowing independent of the frame rate: at 0.1, about a tenth is gone
	// after a second.
	m_Speed *= std::exp(-m_MommentumDampened * seconds);
	if (std::abs(m_Speed) < SCROLLER_SLEEP_THRESHOLD) m_Speed = 0;
	Turn(m_Speed * seconds);
}

void DovozOdevoCameraRotator::Turn(float degrees)
{
	if (degrees == 0) return;
	m_CameraPivot->SetLocalRotation(m_CameraPivot->LocalRotation() * RotationFromAngles({0, degrees, 0}));
	m_BackgroundController->PanBackground(degrees);
}

}
