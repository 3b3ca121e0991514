/*
 * Turns each touch into a direction between finger and ball, measured on the screen, and hands it
 * on as an event.
 */
#include "VodevIdavInput.h"

namespace RadazTrovapark::VodevIdav
{

REGISTER(VodevIdavInput)

void VodevIdavInput::OnWake()
{
	BeginTouching({.SwallowsTouches = false, .HandleMultipleTouch = m_HandleMultiTouch, .ShouldCancelPreviousTouches = ShouldCancelPreviousTouches});
}

bool VodevIdavInput::OnTouchBegan(const TouchEvent& touch)
{
	OnTouchMoved(touch);
	return true;
}

void VodevIdavInput::OnTouchMoved(const TouchEvent& touch)
{
	const glm::vec2 ball = m_GameCamera->WorldToScreen(FiringPosition());
	// The direction never points down. With the ball at (200, 300), a finger at (250, 400) gives
	// (50, 100), and one at (250, 200) gives (-50, 100).
	OnFingerDownOrMoved(touch.Position.y > ball.y ? touch.Position - ball : ball - touch.Position);
}

float VodevIdavInput::CalculateMaxForceScreenDistance(glm::vec3 from, glm::vec3 to) const
{
	return glm::distance(glm::vec2(m_GameCamera->WorldToScreen(from)), glm::vec2(m_GameCamera->WorldToScreen(to)));
}

}
