#pragma once
#include <Radaz.Events/EachOnce.h>
#include <Radaz.TouchInput/Components/TouchArea.h>

namespace RadazTrovapark::MainMenu
{

// Tells how a finger is drawn over its object's collider, in parts of the screen, to the right and up.
//
//     m_Swipe->SwipeMoved.Add(this, &Reel::OnSwipeMoved);
class SwipeDetector : public Radaz::TouchInput::Components::TouchArea
{
public:
	Radaz::Events::EachOnce<> SwipeBegan;
	Event<glm::vec2> SwipeMoved; // since the last time
	Event<glm::vec2> SwipeEnded; // how fast it let go, a second; a tap is no swipe
	bool IsActive = true;

	bool OnTouchBegan(const TouchEvent& touch) override;
	void OnTouchMoved(const TouchEvent& touch) override;
	void OnTouchEnded(const TouchEvent& touch) override;

protected:
	glm::vec2 CurrentMomentum() const; // of the finger that is drawn or has just let go
	void OnEnable() override;
	void OnDisable() override { EndTouching(); }

private:
	bool m_SwallowsTouches = true, m_HandleMultipleTouch = false;
	Radaz::TouchInput::TouchPriority m_Priority = Radaz::TouchInput::TouchPriority::Lowest;
	glm::vec2 m_SwipeThreshold{1, 1}; // pixels in a sixtieth of a second: so fast it has swiped even if it is back where it began

	glm::vec2 m_Place{0}, m_Travel{0}; // of the finger
	glm::vec2 m_Speed{0};
	double m_MovedAt = 0;

	FIELDS(m_SwallowsTouches, m_HandleMultipleTouch, m_Priority, m_SwipeThreshold)
};

}
