/*
 * Turns touch positions into swipe events measured in parts of the screen. A touch resets place,
 * travel and speed, each move adds its step and blends it into m_Speed, and the release reports
 * CurrentMomentum unless it was a mere tap.
 */
#include "SwipeDetector.h"
#include <engine/core/Time.h>
#include <engine/device/Device.h>

namespace RadazTrovapark::MainMenu
{

REGISTER(SwipeDetector)

namespace
{

constexpr double SwipeRests = 0.06;  // seconds without a movement, and it lets go without speed
constexpr float LeastTravel = 0.0001f;

glm::vec2 ScreenSize() { return {Screen::Width(), Screen::Height()}; }
glm::vec2 PlaceOf(const Radaz::TouchInput::TouchEvent& touch) { return touch.Position / ScreenSize(); }

}

void SwipeDetector::OnEnable() { BeginTouching({.Priority = m_Priority, .SwallowsTouches = m_SwallowsTouches, .HandleMultipleTouch = m_HandleMultipleTouch}); }

glm::vec2 SwipeDetector::CurrentMomentum() const { return Time::SinceStart() - m_MovedAt > SwipeRests ? glm::vec2(0) : m_Speed; }

bool SwipeDetector::OnTouchBegan(const TouchEvent& touch)
{
	if (!IsActive) return false;
	m_Place = PlaceOf(touch);
	m_Travel = m_Speed = {0, 0};
	SwipeBegan();
	return true;
}

void SwipeDetector::OnTouchMoved(const TouchEvent& touch)
{
	const glm::vec2 place = PlaceOf(touch), step = place - std::exchange(m_Place, place);
	// Kept between 0.004 and 0.05 so that two moves in one frame can't divide by zero. A step of
	// 0.02 in 0.01 s is 2 screens a second, and from rest m_Speed becomes 1.2.
	const float seconds = std::clamp(float(Time::SinceStart() - m_MovedAt), 0.004f, 0.05f);
	m_Speed = glm::mix(m_Speed, step / seconds, 0.6f);
	m_MovedAt = Time::SinceStart();
	m_Travel += step;
	if (step != glm::vec2(0)) SwipeMoved(step);
}

void SwipeDetector::OnTouchEnded(const TouchEvent&)
{
	const glm::vec2 momentum = CurrentMomentum(), pixels = glm::abs(momentum) * ScreenSize() / 60.f;
	if (glm::length(m_Travel) > LeastTravel || pixels.x > m_SwipeThreshold.x || pixels.y > m_SwipeThreshold.y) SwipeEnded(momentum);
}

}
