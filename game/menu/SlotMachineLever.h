#pragma once
#include "SwipeDetector.h"
#include <Radaz.Animations/RadazAnimator.h>
#include <Radaz.UI.Components/UIButton.h>

namespace RadazTrovapark::MainMenu
{

// A lever that is pulled down with a finger, or tapped. Its animator has the clips Lever_Idle, Lever_Pressed and Lever_Pull.
//
//     <SlotMachineLever m_RandomizeButton="#ball" m_RandomizeSwipe="#way" m_LeverAnimation="#lever"/>
//
// Its ball is a button with SwallowsTouches="false", and the way down an object of its own: only one of an object's components
// hears of fingers.
class SlotMachineLever : public Component
{
public:
	static constexpr const char* LEVER_BUTTON_UP_ANIM_NAME = "Lever_Idle";
	static constexpr const char* LEVER_BUTTON_DOWN_ANIM_NAME = "Lever_Pressed";
	static constexpr const char* LEVER_SWIPED_ANIM_NAME = "Lever_Pull";

	Radaz::Events::EachOnce<> OnLeverPulled;

	void SetTouchesEnabled(bool isEnabled);

protected:
	void OnWake() override;

private:
	void OnButtonDown();
	void OnSwiped(glm::vec2 momentum);
	void OnLeverTriggered();

	Ref<Radaz::UI::Components::UIButton> m_RandomizeButton;
	Ref<SwipeDetector> m_RandomizeSwipe;
	Ref<Radaz::Animations::RadazAnimator> m_LeverAnimation;
	float m_SwipeViewportThreshold = -0.1f; // screens a second; negative: downwards

	int m_PulledInFrame = -1; // whoever draws the ball down and lets go on it has pulled once

	FIELDS(m_RandomizeButton, m_RandomizeSwipe, m_LeverAnimation, m_SwipeViewportThreshold)
};

}
