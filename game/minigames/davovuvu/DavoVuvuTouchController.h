#pragma once
#include <Radaz.TouchInput/Components/TouchArea.h>
#include <engine/core/Event.h>

namespace RadazTrovapark::DavoVuvu
{

// Swipes, anywhere on the picture. A finger that stays down can go on to the next one.
class DavoVuvuTouchController : public Radaz::TouchInput::Components::TouchArea
{
public:
	static constexpr float SWIPE_DISTANCE = 20; // units

	void Initialize(Callback<glm::ivec2> startMove);
	bool OnTouchBegan(const TouchEvent& touch) override;
	void OnTouchMoved(const TouchEvent& touch) override;
	void OnTouchEnded(const TouchEvent&) override {}
	void UpdateLastTouchPosition() { m_LastTouchPosition = m_TouchPosition; } // the next swipe begins where the finger is now

private:
	glm::ivec2 DirectionTo(glm::vec2 place) const; // (0, 0) as long as it is too near

	Callback<glm::ivec2> m_StartMove;
	glm::vec2 m_LastTouchPosition{0}, m_TouchPosition{0};

	FIELDS()
};

}
