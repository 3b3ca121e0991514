#pragma once
#include "BaseTouchComponent.h"

namespace Radaz::TouchInput::Components
{

enum class ButtonComponentState { ButtonIdle, ButtonDown, ButtonUp, ButtonCancel, ButtonFire };

// Makes an object a button: pressed, released while the finger is beside it, fired when it is let go on it. Of several
// fingers the last one decides.
class ButtonComponent : public BaseTouchComponent
{
public:
	template <class Button> explicit ButtonComponent(Button& button) : BaseTouchComponent(button), ButtonObj(&button) {}

	ButtonComponentState CurrentButtonState = ButtonComponentState::ButtonIdle; // written by the button
	float CancelThreshold = 0; // pixels that a finger may go before it is no press any more; 0: any way

	bool FingerBegin(const TouchEvent& touch) override;
	void FingerCancel(const TouchEvent& touch) override;
	void FingerEnd(const TouchEvent& touch) override;
	void FingerMove(const TouchEvent& touch) override;
	bool MayBeHeld() const override { return true; }

private:
	bool IsPressedByAny(int exceptFingerId) const;

	Ref<IButton> ButtonObj;
	glm::vec2 FingerBeginPosition{0};
};

}
