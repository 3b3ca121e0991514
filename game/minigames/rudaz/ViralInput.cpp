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

float InThisFrame(float part) { return 1 - std::pow(1 - part, Time::Frame() * 60); }

}

void ViralInput::Init()
{
	m_IsStarted = m_HasSteered = false;
	m_Finger = -1;
}

void ViralInput::OnInput()
{
	if (!m_IsStarted) return;
	const auto place = [](const Touch& touch) { return glm::vec2(Radaz::Cameras::CameraManager::Instance().GUICamera()->PlaceAt(touch.position)); };
	for (const Touch& touch : Touches::All())
	{
		const bool isNew = touch.phase == TouchPhase::Began || (m_Finger < 0 && touch.phase <= TouchPhase::Stationary);
		if (isNew && !Radaz::TouchInput::TouchManager::Instance().IsHeld(touch.id)) Begin(touch.id, place(touch)); // one on the home button is held
	}
	if (m_Finger < 0) return;
	const Touch* touch = Touches::Find(m_Finger);
	if (touch && touch->phase == TouchPhase::Moved) Drag(place(*touch));
	if (!touch || touch->phase >= TouchPhase::Ended) m_Finger = -1;
}

void ViralInput::Begin(int finger, glm::vec2 place)
{
	m_Finger = finger;
	m_JoyStickPosition = place;
}

void ViralInput::Drag(glm::vec2 place)
{
	const glm::vec2 way = place - m_JoyStickPosition;
	const float distance = glm::length(way);
	if (distance > m_JoyStickRadius * Outside)
	{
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
