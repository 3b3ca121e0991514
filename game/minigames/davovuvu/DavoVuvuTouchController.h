#pragma once
#include <Radaz.TouchInput/Components/TouchableComponent.h>
#include <engine/core/Event.h>

namespace RadazTrovapark::DavoVuvu
{

// Swipes, anywhere on the picture. A finger that stays down can go on to the next one.
class DavoVuvuTouchController : public Component, public Radaz::TouchInput::ITouchable
{
public:
	using TouchEvent = Radaz::TouchInput::TouchEvent;
	static constexpr float SWIPE_DISTANCE = 20; // units

	void Initialize(Callback<glm::ivec2> startMove);
	bool OnTouchBegan(const TouchEvent& touch) override;
	void OnTouchMoved(const TouchEvent& touch) override;
	void OnTouchEnded(const TouchEvent&) override {}
	void UpdateLastTouchPosition() { m_LastTouchPosition = m_TouchPosition; } // the next swipe begins where the finger is now
	void CancelTouch() { m_TouchComponent->GetTouchHandler().CancelAllTouches(); }

protected:
	void OnDestroy() override { m_TouchComponent.reset(); }

private:
	std::unique_ptr<Radaz::TouchInput::Components::TouchableComponent> m_TouchComponent;
	Callback<glm::ivec2> m_StartMove;
	glm::vec2 m_LastTouchPosition{0}, m_TouchPosition{0};

	FIELDS()
};

}
