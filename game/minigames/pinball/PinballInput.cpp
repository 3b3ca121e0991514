/*
 * Turns button presses into flags and, in each physics step of a running round, the flags into two
 * angles that others read.
 */
#include "PinballInput.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/core/Numbers.h>
#include <engine/core/Time.h>
#include <game/frame/haptics/HapticFeedbackGenerator.h>

namespace RadazTrovapark::Pinball
{

REGISTER(PinballInput)

namespace
{

constexpr float PADDLE_ROTATION_SPEED = 1200; // degrees a second
constexpr float PADDLE_MAX_ANGLE = 60;

}

void PinballInput::OnWake()
{
	Listen(*m_LeftButton, m_IsLeftDown);
	Listen(*m_RightButton, m_IsRightDown);
}

void PinballInput::Listen(Radaz::UI::Components::UIButton& button, bool& isDown)
{
	button.Pressed.Add(this, [this, &isDown]
	{
		// A press before the start is dropped, so a finger already down then must press again.
		if (!m_HasStarted) return;
		isDown = true;
		Radaz::Audio::AudioManager::Instance().PlaySFX("pinball/pin_flip");
		Vibrate(Impact::LIGHT);
	});
	button.Released.Add(this, [&isDown] { isDown = false; });
}

void PinballInput::OnPhysicsStep()
{
	if (!m_HasStarted) return;
	// At a physics step of 0.02 seconds the angle may change by 24 degrees; the full 60 take 0.05
	// seconds.
	const float step = PADDLE_ROTATION_SPEED * Time::PhysicsStep();
	m_LeftRotation = MoveAngleTowards(m_LeftRotation, m_IsLeftDown ? PADDLE_MAX_ANGLE : 0, step);
	m_RightRotation = MoveAngleTowards(m_RightRotation, m_IsRightDown ? -PADDLE_MAX_ANGLE : 0, step);
}

}
