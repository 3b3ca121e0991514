/*
 * Turns one finger into a direction, which stays after the finger has gone. OnInput runs once a
 * round has started, picks the finger and puts the middle of the stick under a new one; a moving
 * one goes to Drag, which fits radius and middle to it and sets the direction.
 */
#include "ViralInput.h"
#include <Radaz.Cameras/CameraManager.h>
#include <Radaz.TouchInput/TouchManager.h>
#include <engine/core/Numbers.h>
#include <engine/core/Time.h>
#include <engine/device/Touches.h>

namespace RadazTrovapark::Rudaz
{

REGISTER(ViralInput)

namespace
{

constexpr float MIN_JOYSTICK_SIZE = 30, MAX_JOYSTICK_SIZE = 100;
constexpr float Outside = 1.05f, Inside = 0.95f;         // of the radius
constexpr float FollowsOutwards = 0.05f, FollowsInwards = 0.1f; // part of the way, in a sixtieth of a second

// Makes the following independent of the frame rate: a part of 0.1 is 0.1 at 60 frames a second
// and 1 - 0.9² = 0.19 at 30.
float InThisFrame(float part) { return 1 - std::pow(1 - part, Time::Frame() * 60); }

}

void ViralInput::Init()
{
	m_IsStarted = m_HasSteered = false;
	// With no finger remembered, one that is already down counts as new.
	m_Finger = -1;
}

void ViralInput::OnInput()
{
	if (!m_IsStarted) return;
	const Touch* touch = Radaz::TouchInput::TouchManager::Instance().FreePointer(); // one on the home button is held
	const int before = std::exchange(m_Finger, touch ? touch->id : -1);
	if (!touch) return;
	const bool isNew = touch->phase == TouchPhase::Began || touch->id != before;
	const glm::vec2 place(Radaz::Cameras::CameraManager::Instance().GUICamera()->PlaceAt(touch->position));
	if (isNew) m_JoyStickPosition = place;
	else if (touch->phase == TouchPhase::Moved) Drag(place);
}

void ViralInput::Drag(glm::vec2 place)
{
	const glm::vec2 way = place - m_JoyStickPosition;
	const float distance = glm::length(way);
	if (distance > m_JoyStickRadius * Outside)
	{
		// Outwards the radius grows first; only at its maximum does the middle follow.
		if (m_JoyStickRadius >= MAX_JOYSTICK_SIZE) m_JoyStickPosition += way * InThisFrame(FollowsOutwards);
		else m_JoyStickRadius = std::min(distance, MAX_JOYSTICK_SIZE);
	}
	else if (m_JoyStickRadius > MIN_JOYSTICK_SIZE && distance < m_JoyStickRadius * Inside)
	{
		m_JoyStickPosition += way * InThisFrame(FollowsInwards);
		m_JoyStickRadius = std::max(distance, MIN_JOYSTICK_SIZE);
	}
	m_Direction = Normalized(way);
	if (!std::exchange(m_HasSteered, true)) Steered();
}

}
