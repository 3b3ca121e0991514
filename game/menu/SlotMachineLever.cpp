/*
 * Turns a tap on the ball or a fast enough downward swipe into one OnLeverPulled, and plays the
 * matching clip.
 */
#include "SlotMachineLever.h"
#include <engine/core/Time.h>

namespace RadazTrovapark::MainMenu
{

REGISTER(SlotMachineLever)

void SlotMachineLever::OnWake()
{
	m_RandomizeButton->Pressed.Add(this, &SlotMachineLever::OnButtonDown);
	m_RandomizeButton->ButtonFiredResponse.Add(this, &SlotMachineLever::OnLeverTriggered);
	m_RandomizeSwipe->SwipeEnded.Add(this, &SlotMachineLever::OnSwiped);
}

void SlotMachineLever::SetTouchesEnabled(bool isEnabled)
{
	m_RandomizeSwipe->IsActive = isEnabled;
	m_RandomizeButton->SetEnabled(isEnabled);
}

void SlotMachineLever::OnButtonDown() { m_LeverAnimation->Play(LEVER_BUTTON_DOWN_ANIM_NAME, {.WrapMode = Radaz::Animations::WrapMode::ClampForever}); }

void SlotMachineLever::OnSwiped(glm::vec2 momentum)
{
	// With a threshold of -0.1, a momentum of -0.3 pulls and -0.05 lets the lever go back. The
	// frame check keeps that from cutting off a pull the button has just started.
	if (momentum.y < m_SwipeViewportThreshold) OnLeverTriggered();
	else if (m_PulledInFrame != Time::FrameCount()) m_LeverAnimation->Play(LEVER_BUTTON_UP_ANIM_NAME);
}

void SlotMachineLever::OnLeverTriggered()
{
	// One release can arrive through both button and swipe; the second call in the same frame is
	// dropped.
	if (std::exchange(m_PulledInFrame, Time::FrameCount()) == Time::FrameCount()) return;
	m_LeverAnimation->Play(LEVER_SWIPED_ANIM_NAME);
	OnLeverPulled();
}

}
