#pragma once
#include <Radaz.TouchInput/Components/TouchArea.h>
#include <engine/core/Event.h>

namespace RadazTrovapark::DiveruVivar
{

// The play area of a game in which one drags sideways and taps: it tells one from the other.
//
//     <copy of="Prefabs/frame/TurningArea" id="area"/>
//     m_Area->ButtonFiredCallback.Add(this, &Thrower::Throw);          // void Throw(TouchEvent touch): a tap
//     m_Area->TouchMovedCallback.Add(this, &Turner::Turn);             // ScreenUnits(touch.DeltaPosition.x) is how far
//
// Only ways to the side count, there and back: who wipes down a little has tapped. All fingers share one count.
class DiveruVivarGameplayButton : public Radaz::TouchInput::Components::TouchArea
{
public:
	Event<TouchEvent> TouchBeginCallback, TouchMovedCallback;
	Event<TouchEvent> ButtonFiredCallback; // a tap has ended, also one that was cancelled
	Event<TouchEvent> TouchEndedCallback;  // whatever it was; after the one above

	static float ScreenUnits(float pixels); // in a picture 540 units wide, so that a drag does the same in every window

	bool OnTouchBegan(const TouchEvent& touch) override;
	void OnTouchMoved(const TouchEvent& touch) override;
	void OnTouchEnded(const TouchEvent& touch) override;

protected:
	void OnWake() override;

private:
	Radaz::TouchInput::TouchPriority m_TouchPriority = Radaz::TouchInput::TouchPriority::Interface6;
	float m_MoveThreshold = 15; // screen units: the longest way that is still a tap

	glm::vec2 m_ButtonLastPos{0};
	float m_MoveAmount = 0;

	FIELDS(m_TouchPriority, m_MoveThreshold)
};

}
